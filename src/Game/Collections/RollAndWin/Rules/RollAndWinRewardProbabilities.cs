namespace TessaSort.Collections;

/// <summary>How often a reward comes beside the others. Only what they have to each other counts.</summary>
public sealed class RollAndWinRewardProbabilities
{
    public string Type = "";
    public List<RollAndWinProbability> Probabilities = [];
}
