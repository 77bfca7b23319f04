using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Quests;

/// <summary>
/// The tables in which the missions are written: a line for each, a comma between two fields. What is empty between two commas does not count
/// as a field.
/// </summary>
static class WeeklyQuestTable
{
    const string Tag = "WeeklyQuest";

    // All others are named as they are written.
    static readonly Dictionary<string, string> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["2-card pack"] = nameof(WeeklyQuestMissionSubType.TwoCardPack),
        ["get 1st position"] = nameof(WeeklyQuestMissionSubType.GetFirstPosition),
        ["activate donut craze multiplier"] = nameof(WeeklyQuestMissionSubType.DonutCrazeMultiplier),
        ["l1"] = nameof(WeeklyQuestMissionSubType.LeagueMissionId1),
        ["l2"] = nameof(WeeklyQuestMissionSubType.LeagueMissionId2),
        ["l3"] = nameof(WeeklyQuestMissionSubType.LeagueMissionId3),
        ["l4"] = nameof(WeeklyQuestMissionSubType.LeagueMissionId4),
        ["l5"] = nameof(WeeklyQuestMissionSubType.LeagueMissionId5),
        ["l6"] = nameof(WeeklyQuestMissionSubType.LeagueMissionId6),
    };

    public static string Load(string name)
    {
        string path = Assets.PathOf($"quests/{name}.csv");
        if (File.Exists(path))
            return File.ReadAllText(path);
        Log.Error(Tag, "CSV file not found: Weekly Quest ");
        return "";
    }

    /// <summary>What is made of so many rows at a time. Where one of them cannot be read, they are left out, and the log says so.</summary>
    public static List<T> Parse<T>(string text, int headers, int rows, Func<string[][], T> make)
    {
        List<T> all = [];
        var lines = text.ReplaceLineEndings("\n").Split('\n').Skip(headers);
        foreach (var some in lines.Select(Cut).Where(static row => row.Length > 0).Chunk(rows))
            try
            {
                all.Add(some.Length == rows ? make(some) : throw new FormatException("Something is missing."));
            }
            catch (Exception exception) when (exception is FormatException or OverflowException)
            {
                Log.Error(Tag, $"\"{string.Join(',', some[0])}\" and what belongs to it cannot be read. {exception.Message}");
            }
        return all;
    }

    /// <exception cref="FormatException">Nobody knows it.</exception>
    public static T WordIn<T>(string field)
        where T : struct, Enum
    {
        string name = Names.GetValueOrDefault(field) ?? field.Replace(" ", "");
        return !int.TryParse(name, out _) && Enum.TryParse(name, ignoreCase: true, out T word)
            ? word
            : throw new FormatException($"Nobody knows \"{field}\".");
    }

    static string[] Cut(string line) => line.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
