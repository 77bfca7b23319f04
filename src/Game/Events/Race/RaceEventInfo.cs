using System.Text.Json.Serialization;
using TessaSort.Economy;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>The race of a day.</summary>
public sealed class RaceEventInfo
{
    // The length of a race whose document does not say it.
    public const int UsualLevels = 15;

    // It comes again after a week.
    const int Longest = 7 * 24 * 60 * 60;

    public DayOfWeek DayOfWeek;

    /// <summary>How many seconds it lasts for whoever joins it.</summary>
    [JsonInclude]
    public int Time
    {
        get;
        set => field = Math.Min(value, Longest);
    } = 4 * 60 * 60;

    /// <summary>How many won levels lead to the line.</summary>
    public int LevelsToComplete = UsualLevels;
    public List<RaceEventPositionRewardInfo> RewardData = [];
}

/// <summary>The chest for a place.</summary>
public sealed class RaceEventPositionRewardInfo
{
    public LiveOpsPositionType Position;
    public List<RaceEventRewardInfo> Rewards = [];

    /// <summary>The chest as it is in one race.</summary>
    public RaceEventPositionRewardInfo Roll(Random random) =>
        new() { Position = Position, Rewards = [.. Rewards.Where(reward => reward.Probability > random.NextSingle())] };
}

/// <summary>Something that may be in a chest.</summary>
/// <param name="Probability">How likely it is there, from 0 to 1.</param>
public sealed record RaceEventRewardInfo(RewardData Reward, float Probability = 1);
