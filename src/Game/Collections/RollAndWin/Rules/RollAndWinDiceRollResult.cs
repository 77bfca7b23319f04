namespace TessaSort.Collections;

public sealed class RollAndWinDiceRollResult
{
    public RollAndWinDiceRollResultType ResultType;

    /// <summary>The face of each die, by its place in <see cref="RollAndWinUserData.RewardsOnDice"/>.</summary>
    public List<int> Results = [];
    public RollAndWinReward Reward = new();
}
