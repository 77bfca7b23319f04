using System.Text.Json.Serialization;
using TessaSort.Economy;

namespace TessaSort.LiveOps;

/// <summary>A chest on the way up.</summary>
public sealed class StreakCheckPoint
{
    // The whole tower has a hundred steps.
    const int MostSteps = 100;

    /// <summary>How many levels have to be won for it since the one before.</summary>
    [JsonInclude]
    public int Count
    {
        get;
        set => field = Math.Clamp(value, 1, MostSteps);
    } = 1;

    public LiveOpsRewardItem[] Rewards = [];
}
