namespace TessaSort.Quests;

/// <summary>The missions of a week, and for whom they are.</summary>
/// <param name="WeekMaxLevel">0 where there is no highest level.</param>
public sealed record WeekData(IReadOnlyList<WeeklyQuestMissionData> WeekMissionData, int WeekMinLevel, int WeekMaxLevel)
{
    /// <summary>How many levels the player is away from those for whom it is made; 0 for one of them.</summary>
    public int DistanceTo(int level) => Math.Max(WeekMinLevel - level, WeekMaxLevel == 0 ? 0 : Math.Max(0, level - WeekMaxLevel));
}
