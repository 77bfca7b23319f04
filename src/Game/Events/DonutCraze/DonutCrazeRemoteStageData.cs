using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>A box to fill.</summary>
public sealed class DonutCrazeRemoteStageData
{
    public List<LiveOpsRewardItem> Rewards = [];

    /// <summary>
    /// One for each place of its row: the chance that the donut which comes there first is the right one, by how many lie on the row already.
    /// Below 0 the place has its donut from the start.
    /// </summary>
    public List<float> Probabilities = [];
}
