using System.Text.Json;
using System.Text.Json.Serialization;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>The event's document: when it comes, how many donuts a win brings, and the boxes to fill.</summary>
public sealed class DonutCrazeRemoteData : GameEventRemoteData, IJsonOnDeserialized
{
    public List<DonutCrazeRemoteStageData> RemoteStageData = [];

    /// <inheritdoc cref="CollectionsStoreItemReward"/>
    public List<CollectionsStoreItemReward> CollectionRewards = [];

    // The last good one stays in force.
    void IJsonOnDeserialized.OnDeserialized()
    {
        if (FeatureEnabled && RemoteStageData.Count == 0 || RemoteStageData.Exists(static stage => stage.Probabilities.Count == 0))
            throw new JsonException("The donut craze has a stage without places, or none at all.");
    }
}
