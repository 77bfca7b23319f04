/*
 * Keeps the totals of what rolls have brought, for analytics. Update adds one to the roll count
 * and one to a single category, chosen by card, reward type or nothing.
 */
using TessaSort.Analytics;

namespace TessaSort.Collections;

static class RollAndWinBreakdownExtensions
{
    /// <summary>Counts what a roll has brought.</summary>
    public static void Update(this RollAndWinRewardsBreakdown breakdown, RollAndWinDiceRollResult result)
    {
        breakdown.rolls_count++;
        if (result.Reward.IsCard)
            breakdown.card++;
        else if (result.Reward.RewardItem is { Amount: > 0, Type: { } type })
            CategorizeReward(breakdown, type, result.ResultType)++;
        else
            breakdown.no_reward++;
    }

    /// <summary>
    /// Returns a reference to the counter itself, so that the caller's ++ changes the breakdown and
    /// not a copy.
    /// </summary>
    static ref int CategorizeReward(RollAndWinRewardsBreakdown breakdown, string type, RollAndWinDiceRollResultType resultType)
    {
        if (Has("hammer"))
            return ref breakdown.hammer;
        if (Has("replace"))
            return ref breakdown.replace;
        if (Has("shuffle"))
            return ref breakdown.refresh;
        // Must come before the test for lives: a type such as "InfiniteLives" holds both words.
        if (Has("infinite"))
            return ref breakdown.infinite_lives;
        if (Has("lives"))
            return ref breakdown.lives;
        // A type that matches none of the words is counted under no_reward.
        if (!Has("coin"))
            return ref breakdown.no_reward;
        return ref resultType == RollAndWinDiceRollResultType.ThreeOfAKind
            ? ref breakdown.three_of_a_kind_coins
            : ref breakdown.two_of_a_kind_coins;

        bool Has(string word) => type.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}
