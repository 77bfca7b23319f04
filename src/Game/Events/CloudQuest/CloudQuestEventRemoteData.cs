using TessaSort.App;

namespace TessaSort.Events;

/// <summary>The rules of the cloud quest. A run keeps those with which it began.</summary>
public sealed class CloudQuestEventRemoteData : FirebaseJsonData
{
    /// <summary>Seconds from joining to the end of a run.</summary>
    public int EventDuration;

    /// <summary>Seconds from a lost run to the next invitation.</summary>
    public int CoolDownDuration;

    /// <summary>Shared by all who reach the end.</summary>
    public int RewardCoinsAmount;

    /// <summary>Its screens open by themselves in the main menu.</summary>
    public bool CanAutoOpenViews;

    public List<DayOfWeek> ActiveDaysOfWeek = [];

    /// <summary>One for each number of wins, from 0 on.</summary>
    public List<CloudQuestEventStep> CloudQuestEventSteps = [];

    public bool DDEnabledForAllLevels;

    /// <summary>Only for those who play the catalog again.</summary>
    public bool DDEnabledForRolodexLevels;

    /// <inheritdoc cref="DDEnabledForRolodexLevels"/>
    public bool DDEnabledForReservedDDLevels;

    /// <summary>The first level that is too high is <see cref="FirebaseJsonData.MaxLevel"/> itself.</summary>
    public bool IsFor(int level) => IsEnabled && level >= MinLevel && (MaxLevel < 1 || level < MaxLevel);

    /// <summary>How much of a level's tiles is left after so many wins. A short list ends with its last step.</summary>
    public float GetUpdatedHexPercentage(int wins) =>
        CloudQuestEventSteps.Count > 0
            ? 1 - CloudQuestEventSteps[Math.Clamp(wins, 0, CloudQuestEventSteps.Count - 1)].DDPercentage / 100f
            : 1;
}

public sealed class CloudQuestEventStep
{
    /// <summary>How few may be left after so many wins.</summary>
    public int MinPlayers;

    /// <summary>One more than how many may be left.</summary>
    public int MaxPlayers;

    /// <summary>By how much the next level is eased.</summary>
    public int DDPercentage;
}
