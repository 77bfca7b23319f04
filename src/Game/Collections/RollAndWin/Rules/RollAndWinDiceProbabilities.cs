namespace TessaSort.Collections;

/// <summary>How likely it is that no dice are alike, and that two are. What is left is for three.</summary>
public sealed class RollAndWinDiceProbabilities : RollAndWinAttempt
{
    public float ZeroSameProbability;
    public float TwoSameProbability;
}
