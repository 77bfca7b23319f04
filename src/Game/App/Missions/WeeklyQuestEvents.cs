namespace TessaSort.App;

public delegate void MissionUpdateDelegate(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType, int count);

/// <summary>Where every feature reports what may count for a weekly mission, without knowing whether there is one.</summary>
public static class WeeklyQuestEvents
{
    public static event MissionUpdateDelegate? MissionUpdated;

    /// <summary>How many stacks one check of the board has cleared together.</summary>
    public static event MissionUpdateDelegate? StacksMergedTogetherEvent;

    public static void UpdateMission(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType, int count) =>
        MissionUpdated.Tell(listener => listener(type, subType, count));

    /// <summary>One of the player's own was used, not one that was free for a time.</summary>
    public static void BoosterUsed(BoosterType boosterType)
    {
        var subType = boosterType switch
        {
            BoosterType.Hammer => WeeklyQuestMissionSubType.Hammer,
            BoosterType.Replace => WeeklyQuestMissionSubType.Swap,
            BoosterType.Refresh => WeeklyQuestMissionSubType.Refresh,
            _ => WeeklyQuestMissionSubType.None,
        };
        if (subType != WeeklyQuestMissionSubType.None)
            UpdateMission(WeeklyQuestMissionType.UseBooster, subType, 1);
    }

    /// <summary>A won level has brought them, or a film after it.</summary>
    public static void CoinsWon(int amount) => UpdateMission(WeeklyQuestMissionType.CollectCoins, WeeklyQuestMissionSubType.None, amount);

    public static void StacksMerged(int count) =>
        StacksMergedTogetherEvent.Tell(listener =>
            listener(WeeklyQuestMissionType.MergeStacksTogether, WeeklyQuestMissionSubType.None, count)
        );
}
