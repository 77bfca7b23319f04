using TessaSort.Economy;

namespace TessaSort.Daily;

/// <summary>What a slice brings, and how often. Those of a wheel add up to 1; what is missing goes to the first slice.</summary>
public sealed class SpinWheelReward
{
    public LiveOpsRewardItem Reward;
    public float Probability;
}
