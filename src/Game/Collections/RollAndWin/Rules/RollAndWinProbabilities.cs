namespace TessaSort.Collections;

/// <summary>What chance does. Each table goes by how many rolls ago the player had three of a kind, and its last line counts for all after it.</summary>
public sealed class RollAndWinProbabilities
{
    public List<RollAndWinDiceProbabilities> DiceProbabilities = [];
    public List<RollAndWinRewardProbabilities> RewardProbabilities = [];

    /// <summary>How likely a die shows the card.</summary>
    public List<RollAndWinProbability> CardProbabilities = [];
}
