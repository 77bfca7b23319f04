using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Interface;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>Everything that can be drawn into a picture, by name. A new screen gets a line in its feature's pages.</summary>
public static class Pages
{
    // When there is something to be seen on pages that need more than a second, by their first letters: the player comes by way of the menu, or a
    // level's goals lie over its board. The first one that fits counts.
    static readonly (string Name, float Second)[] Seconds =
    [
        ("archery-chest", 16),
        ("archery-menu", 14),
        ("archery", 11),
        ("booster", 3),
        ("cell-", CellPage.Second),
        ("donuts-menu", 13),
        ("donuts", 4),
        ("event-rest", 1),
        ("event", 10),
        ("gift-box", 3),
        ("launcher", 11),
        ("league-won", 3),
        ("league", 10),
        ("level", 3),
        ("mail", 10),
        ("offer-bought", 10),
        ("opening-level", 14),
        ("opening-", 9),
        ("quest-menu", 13),
        ("quest", 4),
        ("race-menu", 15),
        ("race", 4),
        ("rankings", 11),
        ("slots", 3),
        ("special", 11),
        ("streak", 4),
        ("support", 10),
    ];

    static readonly string[] DevelopersPages = ["debug", "editor", "generated", "level-tests", "simulator"];

    static bool IsDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    public static readonly SortedDictionary<string, Action<Device>> All = [];

    static Pages()
    {
        AccountPages.AddTo(All);
        AdPages.AddTo(All);
        AlbumPages.AddTo(All);
        ArcheryPages.AddTo(All);
        BattlePassPages.AddTo(All);
        BoosterPages.AddTo(All);
        CloudQuestPages.AddTo(All);
        DailyPages.AddTo(All);
        DevToolsPages.AddTo(All);
        DicePages.AddTo(All);
        DonutCrazePages.AddTo(All);
        EditorLevelPages.AddTo(All);
        EditorPages.AddTo(All);
        EventPages.AddTo(All);
        GeneratedPages.AddTo(All);
        KitPages.AddTo(All);
        LauncherPages.AddTo(All);
        LeaguePages.AddTo(All);
        LevelPages.AddTo(All);
        LoadingPages.AddTo(All);
        MailPages.AddTo(All);
        MenuPages.AddTo(All);
        MetaPages.AddTo(All);
        OfferPages.AddTo(All);
        PackPages.AddTo(All);
        PiggyBankPages.AddTo(All);
        PinataPages.AddTo(All);
        ProfilePages.AddTo(All);
        PromptPages.AddTo(All);
        RacePages.AddTo(All);
        RankingsPages.AddTo(All);
        ResultPages.AddTo(All);
        RewardPages.AddTo(All);
        SpecialMetaPages.AddTo(All);
        StickerHuntPages.AddTo(All);
        StorePages.AddTo(All);
        StreakPages.AddTo(All);
        SupportPages.AddTo(All);
        WeeklyPages.AddTo(All);
    }

    /// <summary>A page by its name, or a level drawn in the words of <see cref="DrawnLevel"/>, its rows between strokes.</summary>
    /// <returns>Puts it on a device that has nothing else on it.</returns>
    public static Action<Device>? Find(string name)
    {
        if (!IsDebugBuild && DevelopersPages.Any(name.StartsWith))
            return static device => device.World.Root.Add(new Canvas { Children = [new Label { Text = "Only a debug build has this." }] });
        var page = All.GetValueOrDefault(name) ?? New(name) ?? (name.Contains(' ') ? device => Draw(device, name.Split('|')) : null);
        return page is null ? null : Show;

        void Show(Device device)
        {
            Statics.Begin(device);
            new LocalizationSystem(new Int(-1), device.Language).Init();
            page(device);
        }
    }

    /// <summary>When the picture of a page is taken if nobody says it.</summary>
    public static float SecondOf(string name) =>
        name.Contains('/') || name.Contains(' ') ? 3 : Seconds.FirstOrDefault(page => name.StartsWith(page.Name), ("", 1)).Second;

    // A special cell as it is introduced, as in "new-Pearl".
    static Action<Device>? New(string name) =>
        name.StartsWith("new-") && Enum.TryParse(name[4..], out CellState state)
            ? device => Over(device, level => new TileTypeUnlockView(level.Board, state))
            : null;
}
