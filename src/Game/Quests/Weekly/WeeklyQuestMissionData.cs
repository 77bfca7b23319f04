using TessaSort.App;

namespace TessaSort.Quests;

/// <summary>A mission as the catalog has it.</summary>
/// <param name="CountRequired">Of playing time, seconds. Below 1 it is a <see cref="WeeklyQuestMissionSubType"/>, by which the player's league decides.</param>
public sealed record WeeklyQuestMissionData(
    int StarsCount,
    int MissionId,
    WeeklyQuestMissionType MissionType,
    WeeklyQuestMissionSubType MissionSubType,
    int CountRequired,
    int TimesRequiredToComplete
)
{
    /// <exception cref="FormatException">It is none.</exception>
    public static WeeklyQuestMissionData Parse(IReadOnlyList<string> row)
    {
        if (row.Count < 8)
            throw new FormatException("It has too few fields.");
        var type = WeeklyQuestTable.WordIn<WeeklyQuestMissionType>(row[4]);
        if (!int.TryParse(row[6], out int count))
            count = (int)WeeklyQuestTable.WordIn<WeeklyQuestMissionSubType>(row[6]);
        return new(
            int.Parse(row[1]),
            int.Parse(row[2]),
            type,
            WeeklyQuestTable.WordIn<WeeklyQuestMissionSubType>(row[5]),
            type == WeeklyQuestMissionType.GameplayTime ? 60 * count : count,
            int.Parse(row[7])
        );
    }
}
