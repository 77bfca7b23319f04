namespace TessaSort.Economy;

/// <summary>What a slice brings, and how often. Those of a wheel add up to 1; what is missing goes to the first slice.</summary>
public sealed class SpinWheelReward
{
    public RewardData Reward;
    public float Probability;
}
