using TessaSort.Economy;

namespace TessaSort.Meta;

/// <summary>What the player gets when so many objects of the island stand.</summary>
public sealed class SpecialMetaReward
{
    public int ObjectNumber;
    public LiveOpsReward Rewards = new();
}
