/*
 * Turns the rules of a round into a short list of pictured steps: roll the dice, what two alike
 * bring, and how many cards complete the round.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>What the dice bring.</summary>
sealed class RollAndWinInfoView : UIView
{
    public RollAndWinInfoView(RollAndWinTierConfig rules)
    {
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = RollAndWinTitle;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        var two = rules.Rewards.TwoSameReward;
        List<InfoStep> steps = [new(RewardTypes.DiceRoll.Icon, RollAndWinInfoViewTxt1)];
        // Left out when two alike bring nothing or their type is not found, so the list has two
        // steps instead of three.
        if (two.Amount > 0 && RewardTypes.Find(two.Type) is { } type)
            steps.Add(new(type.Icon, RollAndWinInfoViewTxt2.With(GameEventPrizes.AmountOf(new(two.Amount, type)))));
        steps.Add(new(RollAndWinToys.Card, RollAndWinInfoViewTxt3.With(rules.CardsRequiredForCompletion)));
        Content = steps;
    }
}
