namespace TessaSort.Quests;

public delegate void MissionUpdateDelegate(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType, int count);

/// <summary>Where every feature reports what may count for a weekly mission, without knowing whether there is one.</summary>
public static class WeeklyQuestEvents
{
    public static event MissionUpdateDelegate? MissionUpdated;

    /// <summary>How many stacks one check of the board has cleared together.</summary>
    public static event MissionUpdateDelegate? StacksMergedTogetherEvent;

    public static void UpdateMission(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType, int count) =>
        MissionUpdated.Tell(listener => listener(type, subType, count));

    public static void StacksMerged(int count) =>
        StacksMergedTogetherEvent.Tell(listener =>
            listener(WeeklyQuestMissionType.MergeStacksTogether, WeeklyQuestMissionSubType.None, count)
        );
}
