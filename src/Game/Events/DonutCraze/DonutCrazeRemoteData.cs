using System.Text.Json;
using System.Text.Json.Serialization;
using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>The event's document: when it comes, how many donuts a win brings, and the boxes to fill.</summary>
public sealed class DonutCrazeRemoteData : TokenEventRules, IJsonOnDeserialized
{
    public List<DonutCrazeRemoteStageData> RemoteStageData = [];

    public override int StagesCount => RemoteStageData.Count;

    public override List<LiveOpsRewardItem>? RewardsOf(int stage) => RemoteStageData.ElementAtOrDefault(stage)?.Rewards;

    // The last good one stays in force.
    void IJsonOnDeserialized.OnDeserialized()
    {
        if (FeatureEnabled && RemoteStageData.Count == 0 || RemoteStageData.Exists(static stage => stage.Probabilities.Count == 0))
            throw new JsonException("The donut craze has a stage without places, or none at all.");
    }
}
