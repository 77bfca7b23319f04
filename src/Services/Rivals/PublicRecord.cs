using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>What others may see of what a player's device tells the server. Nobody needs to know what he owns or pays.</summary>
static class PublicRecord
{
    const string Profile = "ProfileSave";
    const string Missions = "LifetimeWeeklyQuestMissionsCompleted";

    static readonly string[] Hidden =
    [
        "Region",
        "BuildVersion",
        "Platform",
        "IsTester",
        "LastLevelCompleteDate",
        "Coin",
        "Hammer",
        "Replace",
        "Shuffle",
        "PremiemUser",
        "TotalSpending",
        "LifetimeAdRevenue",
        "UserProfileURL",
    ];

    public static Dictionary<string, object?> Of(Dictionary<string, object?> told) => new(told.ExceptBy(Hidden, static field => field.Key));

    /// <summary>What players call themselves. Nobody else is met under such a name.</summary>
    public static HashSet<string> NamesOf(IEnumerable<Dictionary<string, object?>> records) =>
        records
            .Select(static record => Json.TryRead<Named>(record.GetValueOrDefault(Profile) as string, out var player) ? player.Name : "")
            .ToHashSet(StringComparer.OrdinalIgnoreCase);

    /// <summary>As the rows of a list have it.</summary>
    public static Dictionary<string, object?> ToRow(Dictionary<string, object?> record, string userId, int score)
    {
        string profile = record.GetValueOrDefault(Profile) as string ?? "";
        var row = new Dictionary<string, object?>(record) { ["UserId"] = userId, ["Score"] = score };
        row.Remove(Profile);
        if (profile.StartsWith('{'))
            row["UserInfo"] = new JsonText(profile);
        return row;
    }

    /// <summary>As the documents of groups have it.</summary>
    public static Dictionary<string, object?> ToEntry(Dictionary<string, object?> record)
    {
        var entry = new Dictionary<string, object?>(record);
        if (entry.Remove(Missions, out object? missions))
            entry[$"{Missions}Count"] = missions;
        return entry;
    }

    sealed class Named
    {
        public string Name = "";
    }
}
