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

    // What they have done, how many won levels it takes each time, and from which level on.
    static readonly (string Key, int Wins, int Level)[] Deeds =
    [
        ("RacesWon", 60, 68),
        ("LeaguesWon", 130, 36),
        ("ArcheryWon", 110, 76),
        ("PinataBroken", 14, 82),
        ("LifetimeWeeklyQuestMissionsCompleted", 16, 45),
        ("LifetimeTessaBlazeWon", 260, 91),
        ("LifetimeTreasureQuestWins", 90, 31),
        ("LifetimeSetsCompleted", 120, 40),
        ("LifetimeCollectionsCompleted", 1500, 40),
        ("LifetimeSpecialMetaCompleted", 320, 114),
        ("LifetimeDonutCrazeWins", 75, 52),
        ("LifetimeStickerHuntWins", 85, 60),
    ];

    /// <summary>What there is to show oneself with. The first of each fits everybody.</summary>
    public IReadOnlyList<Face> Faces { get; set; } = [new(0, 0, IsMan: true), new(0, 0, IsMan: false)];

    /// <summary>Which frames open at which level.</summary>
    public IReadOnlyList<(int Place, int Level)> Frames { get; set; } = [(0, 0)];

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
        foreach (var (place, (key, each, level)) in Deeds.Index())
            record[key] = (int)(Math.Max(0, wins - level) / (each * (0.7 + person.Chance.Of(Topics)[place])));
        return record;
    }

    /// <summary>Who he is to others, as the game itself writes it.</summary>
    public string ProfileOf(Townsman person, int level)
    {
        var chance = person.Chance.Of(-Topics);
        var faces = Faces.Where(face => face.IsMan == person.IsMan).ToArray();
        var face = faces[chance.Pick(0, faces.Length)];
        var frame = chance[1] < 0.4 ? Frames[0] : Frames[chance.Pick(2, Frames.Count)];
        bool hasBadge = level >= AlbumLevel && chance[3] < AlbumShare;
        return Json.Write(
            new
            {
                Name = NameOf(person),
                AvatarId = (face.Level <= level ? face : faces[0]).Place,
                FrameId = (frame.Level <= level ? frame : Frames[0]).Place,
                CountryCode = person.Country,
                ProfileImageURL = "",
                CurrentBadgeId = hasBadge ? 0 : -1,
                UnlockedBadges = hasBadge ? new[] { new { CollectionType = Album, BadgeType = 0 } } : [],
                UnlockedFrames = Array.Empty<int>(),
            }
        );
    }

    /// <summary>Letters and digits only, like every player's. Two words in one might be read as a third, so only digits are added.</summary>
    public static string NameOf(Townsman person)
    {
        var chance = person.Chance.Of(Topics + 1);
        string[] names = Names.Of(person.Country, person.IsMan);
        string name = string.Concat(names[chance.Pick(0, names.Length)].Where(char.IsLetterOrDigit));
        if (chance[1] < 0.2)
            name = name.ToLowerInvariant();
        if (!char.IsLetter(name[^1]))
            return name;
        return chance[2] switch
        {
            < 0.4 => name,
            < 0.55 => $"{name}{1 + chance.Pick(3, 9)}",
            < 0.85 => $"{name}{70 + chance.Pick(4, 17)}",
            _ => $"{name}{1960 + chance.Pick(5, 50)}",
        };
    }
}
