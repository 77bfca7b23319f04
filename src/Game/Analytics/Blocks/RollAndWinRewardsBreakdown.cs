using TessaSort.Collections;

namespace TessaSort.Analytics;

/// <summary>What the player has got for his dice.</summary>
public sealed class RollAndWinRewardsBreakdown
{
    public int card;
    public int lives;
    public int hammer;
    public int replace;
    public int refresh;
    public int no_reward;
    public int infinite_lives;
    public int two_of_a_kind_coins;
    public int three_of_a_kind_coins;
    public int rolls_count;

    public void Update(RollAndWinDiceRollResult result)
    {
        rolls_count++;
        if (result.Reward.IsCard)
            card++;
        else if (result.Reward.RewardItem is { Amount: > 0, Type: { } type })
            CategorizeReward(type, result.ResultType)++;
        else
            no_reward++;
    }

    ref int CategorizeReward(string type, RollAndWinDiceRollResultType resultType)
    {
        if (Has("hammer"))
            return ref hammer;
        if (Has("replace"))
            return ref replace;
        if (Has("shuffle"))
            return ref refresh;
        if (Has("infinite"))
            return ref infinite_lives;
        if (Has("lives"))
            return ref lives;
        if (!Has("coin"))
            return ref no_reward;
        return ref resultType == RollAndWinDiceRollResultType.ThreeOfAKind ? ref three_of_a_kind_coins : ref two_of_a_kind_coins;

        bool Has(string word) => type.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}
