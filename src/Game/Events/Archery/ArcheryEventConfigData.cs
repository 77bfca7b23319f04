using TessaSort.App;

namespace TessaSort.Events;

/// <summary>The rules of a day of archery. Whoever joins one keeps them as they are then.</summary>
public sealed class ArcheryEventConfigData : FirebaseJsonData
{
    public bool IsFeatureEnabled = true;

    /// <summary>The points for a won level.</summary>
    public int BaseScore = 10;

    /// <summary>Without any it never comes.</summary>
    public List<DayOfWeek> DaysOfWeek = [];

    /// <summary>What these points are multiplied with, from one win in a row to the next.</summary>
    public List<int> Multipliers = [1, 2, 3, 5];

    /// <summary>By the place at the end of the day.</summary>
    public List<ArcheryEventReward> PositionRewards = [];

    /// <summary>The gifts on the way, by the points that each needs after the one before.</summary>
    public List<ArcheryEventReward> CheckpointRewards = [];

    public ArcheryEventMMRData MMRData = new();

    public int GetMultiplierAtIndex(int index) => index >= 0 && index < Multipliers.Count ? Multipliers[index] : 1;

    public ArcheryEventReward? GetPositionReward(int position) => PositionRewards.Find(reward => reward.Key == position);

    public ArcheryEventReward? GetCheckpointRewardAtIndex(int index) => CheckpointRewards.ElementAtOrDefault(index);

    /// <summary>The points with which some checkpoints are passed.</summary>
    public int GetScoreOf(int checkpoints) => CheckpointRewards.Take(checkpoints).Sum(static reward => reward.Key);
}
