namespace TessaSort.Quests;

/// <summary>How it stands with a mission of the week. It is kept by its number.</summary>
public enum WeeklyQuestMissionState
{
    InProgress = 0,

    /// <summary>The player has taken its stars, and they count for the chests.</summary>
    Completed = 1,

    /// <summary>It is done, and its stars wait for his tap.</summary>
    Claim = 10,
}
