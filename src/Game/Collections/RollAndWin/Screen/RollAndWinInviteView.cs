/*
 * Builds a popup from the system's current round: a decorated stage with the dice, words that
 * differ for a first invitation and a later one, the prize for the last card, and a button. The
 * button only logs the press and closes the view, so whatever comes next hangs on its closing.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>There are dice from now on. Every way out of here leads to them.</summary>
sealed class RollAndWinInviteView : UIView
{
    public RollAndWinInviteView(RollAndWinSystem system)
    {
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = RollAndWinTitle;
        HasRays = HasClose = ClosesOutside = true;
        Spacing = 40;
        var stage = new GameEventStage(Niche.Day(720), RewardTypes.DiceRoll.Icon, 480, new(0, 100));
        stage.Strew(RollAndWinToys.Card, (-320, 100, 170, -16), (322, 110, 180, 18));
        stage.Strew(RewardTypes.Coins.Icon, (-290, 250, 100, 0), (280, 270, 90, 0));
        // Read from the rules kept with the round; if its type is not found, the prize row is
        // built empty.
        var prize = system.UserData.Rules.Rewards.FinalReward;
        Content =
        [
            stage,
            new PopupWords { KeyWord = system.FirstTime ? RollAndWinInviteTxt : RollAndWinInviteAgainTxt },
            new GameEventPrizes(RewardTypes.Find(prize.Type) is { } type ? [new(prize.Amount, type)] : []),
            new GreatButton { KeyWord = TileTypeUnlockViewTxtLetsGo, Clicked = Continue },
        ];
    }

    void Continue()
    {
        LogPress(GetUIName());
        Close();
    }
}
