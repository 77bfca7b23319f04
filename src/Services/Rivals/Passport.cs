using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>Says of the people of the <see cref="Town"/> what the game's server would know of players: who they are, and what they have done so far.</summary>
sealed class Passport
{
    const int Topics = 100;

    // Who has been so far may have filled an album, and wears what it brought.
    const int AlbumLevel = 1500;
    const double AlbumShare = 0.3;
    const int Album = 4;

    const int AllWorlds = 20;
    const int MostInARow = 60;

    // What they have done: from which level on, how many won levels it takes each time, and how often it can be done in a week.
    static readonly (string Key, int Level, int Wins, double AWeek)[] Deeds =
    [
        ("RacesWon", 68, 60, 1.2),
        ("LeaguesWon", 36, 130, 0.5),
        ("ArcheryWon", 76, 110, 0.8),
        ("PinataBroken", 82, 14, 6),
        ("LifetimeWeeklyQuestMissionsCompleted", 45, 16, 6),
        ("LifetimeTessaBlazeWon", 91, 260, 0.2),
        ("LifetimeTreasureQuestWins", 31, 90, 1.5),
        ("LifetimeSetsCompleted", 40, 120, 1),
        ("LifetimeCollectionsCompleted", 40, 1500, 0.08),
        ("LifetimeSpecialMetaCompleted", 114, 320, 0.25),
        ("LifetimeDonutCrazeWins", 52, 75, 0.9),
        ("LifetimeStickerHuntWins", 60, 85, 0.9),
    ];

    public Lazy<Wardrobe> Wardrobe { get; set; } = new(static () => new([new(0, 0, IsMan: true), new(0, 0, IsMan: false)], [new(0, 0)]));

    public static string IdOf(Townsman person) => $"t{person.Chance.Seed:x16}";

    /// <summary>The record that a player's device would have sent.</summary>
    public Dictionary<string, object?> RecordOf(Townsman person, DateTime time)
    {
        int wins = person.Level(time) - 1;
        double winRate = person.WinRate;
        var record = new Dictionary<string, object?>
        {
            ["ProfileSave"] = ProfileOf(person, wins + 1),
            ["CountryCode"] = person.Country,
            ["InstallDate"] = $"{person.FirstDay:yyyy-MM-dd HH:mm:ss}",
            ["Level"] = wins + 1,
            ["MetaProgress"] = Math.Round(AllWorlds * Math.Min(1, Math.Sqrt(wins / 600.0)), 2),
            ["WinRate"] = (int)(100 * winRate),
            ["FirstTryWins"] = (int)(wins * winRate),
            ["LifetimeStacksPlaced"] = wins * (38 + person.Chance.Pick(Topics, 12)),
            ["BestWinStreak"] = (int)Math.Min(MostInARow, Math.Log(1 + wins) / -Math.Log(winRate)),
            ["CurrentWinStreak"] = Math.Min(wins, person.Chance.Pick(Topics + wins, 5)),
            ["CurrentLeagueIndex"] = Math.Clamp((int)(2.5 + 2 * person.Zeal), 0, Math.Min(6, wins / 80)),
            ["HighestStreak"] = Math.Min(100, wins / 12),
            ["AchievementsCompletedCount"] = (int)Math.Min(40, Math.Sqrt(wins) / 2),
        };
        double weeks = (time - person.FirstDay).TotalDays / 7;
        foreach (var (place, (key, level, each, aWeek)) in Deeds.Index())
            record[key] = (int)(
                Math.Min(Math.Max(0, wins - level) / (double)each, weeks * aWeek) * (0.5 + 0.5 * person.Chance.Of(Topics)[place])
            );
        return record;
    }

    /// <summary>Who he is to others, as the game itself writes it.</summary>
    public string ProfileOf(Townsman person, int level)
    {
        var chance = person.Chance.Of(-Topics);
        var (allFaces, frames) = Wardrobe.Value;
        var faces = allFaces.Where(face => face.IsMan == person.IsMan).ToArray();
        var face = faces[chance.Pick(0, faces.Length)];
        // Until it opens he has one of those that are open, and not everybody the same.
        if (face.Level > level)
            face = faces.Where(other => other.Level <= level).MinBy(other => chance.Of(Topics)[other.Place]);
        var frame = chance[1] < 0.4 ? frames[0] : frames[chance.Pick(2, frames.Count)];
        bool hasBadge = level >= AlbumLevel && chance[3] < AlbumShare;
        return Json.Write(
            new
            {
                person.Name,
                AvatarId = face.Place,
                FrameId = (frame.Level <= level ? frame : frames[0]).Place,
                CountryCode = person.Country,
                ProfileImageURL = "",
                CurrentBadgeId = hasBadge ? 0 : -1,
                UnlockedBadges = hasBadge ? new[] { new { CollectionType = Album, BadgeType = 0 } } : [],
                UnlockedFrames = Array.Empty<int>(),
            }
        );
    }
}
