namespace TessaSort.Quests;

/// <summary>The catalog: one week after the other, and after the last one it begins anew.</summary>
/// <param name="name">Of its table.</param>
public sealed class WeeklyQuestMissionsList(string name)
{
    public const int WEEKLY_MISSIONS_COUNT = 6;

    const int Headers = 3;

    public IReadOnlyList<WeekData> MissionsList => field ??= Parse(WeeklyQuestTable.Load(name));

    public static IReadOnlyList<WeekData> Parse(string text) =>
        WeeklyQuestTable.Parse(
            text,
            Headers,
            WEEKLY_MISSIONS_COUNT,
            static rows =>
                rows[0].Length < 10
                    ? throw new FormatException("It does not say for which levels it is.")
                    : new WeekData([.. rows.Select(WeeklyQuestMissionData.Parse)], int.Parse(rows[0][8]), int.Parse(rows[0][9]))
        );

    public WeekData GetWeekData(int weekIndex) => MissionsList[weekIndex % MissionsList.Count];

    /// <summary>The first week from this one on that is made for the player, or where there is none, the one that comes closest.</summary>
    public int FindWeek(int weekIndex, int level) =>
        Enumerable.Range(weekIndex, MissionsList.Count).MinBy(index => GetWeekData(index).DistanceTo(level));
}
