using TessaSort.App;

namespace TessaSort.Quests;

/// <summary>What depends on the player: how much the missions of his league ask for, and what he does in the place of what he cannot do yet.</summary>
public sealed class WeeklyQuestMissionValidation
{
    const int ReplacementHeaders = 3;
    const int LeagueHeaders = 1;

    // In a row, after the name of the marker and two columns for people.
    const int FirstLeague = 3;

    /// <summary>By the mission in whose place they come.</summary>
    public IReadOnlyList<WeeklyQuestMissionData> MissionsList
    {
        get =>
            field ??= WeeklyQuestTable.Parse(
                WeeklyQuestTable.Load("WeeklyQuestMissionReplacementData"),
                ReplacementHeaders,
                rows: 1,
                static rows => WeeklyQuestMissionData.Parse(rows[0])
            );
        init;
    }

    /// <summary>From Bronze to Aurora.</summary>
    IReadOnlyDictionary<WeeklyQuestMissionSubType, int[]> LeagueTargets =>
        field ??= WeeklyQuestTable
            .Parse(
                WeeklyQuestTable.Load("WeeklyQuestLeaguesData"),
                LeagueHeaders,
                rows: 1,
                static rows =>
                    (
                        Marker: WeeklyQuestTable.WordIn<WeeklyQuestMissionSubType>(rows[0][0]),
                        Targets: rows[0].Skip(FirstLeague).Select(int.Parse).ToArray()
                    )
            )
            .ToDictionary(static row => row.Marker, static row => row.Targets);

    /// <returns>0 where nobody has written it down.</returns>
    public int GetTargetForMission(WeeklyQuestMissionSubType subType, int league) =>
        LeagueTargets.GetValueOrDefault(subType)?.ElementAtOrDefault(league) ?? 0;
}
