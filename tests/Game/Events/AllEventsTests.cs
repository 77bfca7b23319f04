/*
 * Plays 300 levels over two weeks of game time twice, once undisturbed and once with kills and
 * changes of device, and compares what the player owns at the end. Play drives the loop: it moves
 * the clock, lets OpenAll take what the events owe, plays a level and may kill the game. Its local
 * functions share player, game, devices and chance; a restart replaces game, so they look events
 * and views up anew instead of keeping them. Describe rewrites the shipped documents beforehand so
 * that neither chance nor rank changes the totals.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Events;
using TessaSort.LiveOps;
using TessaSort.Quests;
using TessaSort.Screens;

namespace TessaSort.Tests.Events;

/// <summary>Two weeks with all events that there are, the weekly missions and the album, by the documents that ship.</summary>
[Long]
public sealed partial class AllEventsTests
{
    const int Levels = 300;
    const int LevelsPerDay = 22;
    /// <summary>
    /// Not a multiple of the levels per day, so the device changes at different hours: before level
    /// 0, then 35, 70 and so on up to 280, nine times in all.
    /// </summary>
    const int LevelsPerDevice = 35;

    // The launcher wins nothing but itself.
    static readonly GameEventType[] Rewarding =
    [
        GameEventType.Race,
        GameEventType.Streak,
        GameEventType.BattlePass,
        GameEventType.Pinata,
        GameEventType.Archery,
        GameEventType.DonutCraze,
        GameEventType.TreasureQuest,
        GameEventType.StickerHunt,
        GameEventType.SpecialMeta,
    ];

    static readonly DateTime Monday = new(2026, 12, 14, 8, 0, 0);

    [Fact]
    public void They_bring_the_same_whenever_the_game_is_killed_between_levels_and_on_two_devices()
    {
        var calm = Play(isCalm: true);
        // Order sorts by the value of the enum, so Rewarding has to be listed in that order. The
        // check makes sure that each of these events did owe something; without it two equally
        // poor runs would pass.
        Assert.Equal(Rewarding, calm.Events.Order());
        Assert.Equal(calm.Rewards, Play(isCalm: false).Rewards);
    }

    static (int[] Rewards, HashSet<GameEventType> Events) Play(bool isCalm)
    {
        string folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
        string[] devices = [Path.Combine(folder, "desk"), Path.Combine(folder, "lap")];
        var chance = new Random(5);
        HashSet<GameEventType> events = [];
        Game game = null!;
        var player = new Player(Start, devices[0]) { FramesPerSecond = 6 };
        for (int i = 0; i < Levels; i++)
        {
            if (!isCalm && i % LevelsPerDevice == 0)
                ChangeDevice();
            // Level 45 falls on the third day (45 / 22 = 2) and is its second (45 % 22 = 1), so it
            // is played at 10 + 5 minutes past the start of the day.
            var day = Monday.AddDays(i / LevelsPerDay);
            if (i % LevelsPerDay == 0)
            {
                WakeUp(day);
                if (day.DayOfWeek == DayOfWeek.Saturday)
                    game.App.DebuggerOptions.Run("DebugAllMissionsComplete");
            }
            // His rivals must not notice that he was away.
            GoTo(day.AddMinutes(i % LevelsPerDay * 10 + 5));
            OpenAll();
            // Every ninth level is lost, 33 in all. This depends on i and not on chance, so both
            // runs win the same levels.
            PlayLevel(isWon: i % 9 < 8);
            MayBeKilled(0.04f, within: 3);
        }
        // What is over by now, he gets.
        for (int day = 20; day < 23; day++)
        {
            WakeUp(Monday.AddDays(day));
            OpenAll();
            TakePromised();
        }
        var rewards = new[] { RewardTypes.Coins, RewardTypes.Hammer, RewardTypes.Shuffle, RewardTypes.Replace };
        // What he got for cards that he had already is chance.
        int cards = game.Collections.CollectionsSystem.UserData.Cards.Sum(static card => card.Count);
        int[] counts = [.. rewards.Select(game.Economy.RewardHandler.CountOf), cards];
        Leave();
        Directory.Delete(folder, recursive: true);
        return (counts, events);

        IDisposable Start(Device device)
        {
            // game is null until the first start, so the documents are described once in each run
            // and have to last through the later starts.
            if (game is null)
                Describe(device);
            game = Menus.Start(device, 120);
            game.Events.DonutCraze.DonutCrazeTutorialSeen.SetValue(true);
            return game;
        }

        void Leave()
        {
            player.Dispose();
            Assert.Empty(player.Errors);
        }

        // It has been his from the start, when nothing was promised yet, but knows only from the cloud what he has done since he last
        // played on it.
        void ChangeDevice()
        {
            // What is still on its way to him would wait on this one until he comes back.
            TakePromised();
            // Everything has to be in the cloud and the game closed before the files are copied,
            // or the other device would miss the last progress.
            var saving = game.Remote.UserProgress.SaveAll();
            player.WaitForOthers(() => saving.IsCompleted);
            Leave();
            bool isNew = !Directory.Exists(devices[1]);
            // At the first change the new device gets all files; afterwards only the files of the
            // cloud cross over, so its own data stay as old as its last use.
            foreach (string file in Directory.GetFiles(devices[0], isNew ? "*" : "cloud.db*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(devices[1], Path.GetRelativePath(devices[0], file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy, overwrite: true);
            }
            // devices[0] is the device in hand, and the reversal swaps the two. The clock is
            // handed on below, so time continues from where it was.
            Array.Reverse(devices);
            player = new(Start, devices[0], time: player.Time) { FramesPerSecond = 6 };
            WaitForMenu();
        }

        // It comes when he stays in the menu.
        void TakePromised()
        {
            for (int seconds = 0; seconds < 8; seconds++)
            {
                player.Wait(1);
                CloseAll();
            }
        }

        void WakeUp(DateTime time)
        {
            GoTo(time);
            player.KillAndRestart();
            WaitForServer(() => game.Events.Archery.UserData is not { State: GameEventState.Active, HasTimeExpired: true });
            WaitForMenu();
        }

        void GoTo(DateTime time) => player.Time.Advance(time - player.Time.Calendar.DateTime);

        void WaitForMenu() =>
            player.WaitUntil(() =>
            {
                if (Views() is [RewardStage or CardPackViewNew, ..])
                    CloseAll();
                return Menu() is { IsActive: true } && game.App.MainMenu.IsFilled;
            });

        // It needs some time of the game's, and some of the machine's.
        void WaitForServer(Func<bool> hasAnswered) =>
            player.WaitUntil(() =>
            {
                Thread.Sleep(1);
                return hasAnswered();
            });

        void MayBeKilled(float share, float within)
        {
            // A calm run stops here before it draws from chance. Otherwise a share of 0.04 over
            // 300 levels means about twelve kills, each after a random part of the seconds in
            // within.
            if (isCalm || chance.NextSingle() >= share)
                return;
            player.Wait(within * chance.NextSingle());
            player.KillAndRestart();
            WaitForMenu();
        }

        // He joins what he can, and takes what is his.
        void OpenAll()
        {
            if (game.Collections.CollectionsSystem.InviteAccepted() is { } pack)
                player.World.Root.Run(game.Economy.RewardManager.PayRoutine(pack));
            // Events() is read again at each step, since a kill in the inner loop replaces the
            // game and with it the events.
            for (int i = 0; i < Events().Length; i++)
            {
                if (Events()[i] is { IsActive: false } one && one.CanStart(isItsDay: true))
                {
                    one.MainMenuIconPressed();
                    one.InviteAccepted();
                }
                // Twelve taps bound the loop, so an event that goes on owing cannot hold the test
                // forever; what it still owes waits for the next round.
                for (int taps = 0; Events()[i].IsOwing && taps < 12; taps++)
                {
                    events.Add(Events()[i].Type);
                    if (Views().Length == 0)
                        Events()[i].MainMenuIconPressed();
                    player.Wait(0.7f);
                    Answer();
                    // What he takes is still on its way.
                    MayBeKilled(0.2f, within: 1);
                }
                CloseAll();
            }
            TakeChests();
            FindStickers(game.Events.StickerHunt);
            LayDonuts(game.Events.DonutCraze);
            game.Meta.MetaWorldsSystem.Build(game.Meta.MetaCurrencyUnConsumed);
        }

        void TakeChests()
        {
            if (!game.Quests.WeeklyQuestSystem.SaveData.WeekUserData.Exists(IsFinished))
                return;
            var cards = UIView.Open(() => WeeklyQuestView.Create(game.Quests))!.FindAll<WeeklyQuestMissionCard>();
            player.Wait(0.7f);
            foreach (var card in cards.Where(static card => card.IsClaimable).ToArray())
                player.Tap(card);
            MayBeKilled(0.5f, within: 3);
            CloseAll();
        }

        void Answer()
        {
            // The last view in the list is answered by its last fitting button; without one, the
            // tap goes to Vector2.Zero.
            if (Views() is [.., var view])
                player.Tap(view.FindAll<Button>().LastOrDefault(IsAnswer)?.Middle ?? Vector2.Zero);
        }

        void PlayLevel(bool isWon)
        {
            game.App.DebuggerOptions.Run("RefillLives");
            player.WaitUntil(() =>
            {
                CloseAll();
                // Tried at each check until the level is built, because a view may have been in
                // the way; a menu that is already leaving is not pressed again.
                if (Menu() is { IsActive: true, IsLeaving: false } menu)
                    menu.PlayLevel();
                return game.Level.GameState.GameLoop is { IsBuilt: true } && player.World.Root.Find<Loading>() is not { IsActive: true };
            });
            game.App.DebuggerOptions.Run(isWon ? "LevelComplete" : "LevelFail");
            player.WaitUntil(() =>
            {
                CloseAll();
                return Menu() is { IsActive: true };
            });
            if (isWon)
                WaitForServer(() => game.Events.Archery.State != GameEventState.InvitePending);
        }

        IGameEvent[] Events() => [.. game.LiveOps.GameEventsConfig.Events.OfType<IGameEvent>()];

        MainMenuView? Menu() => player.World.Root.Find<MainMenuView>();

        UIView[] Views() => [.. player.World.Root.FindAll<UIView>().Where(static view => view.IsActive)];

        void CloseAll()
        {
            // Views() returns an array of its own, so closing views does not disturb the loop. A
            // RewardStage is tapped instead of closed.
            foreach (var view in Views())
                if (view is RewardStage)
                    player.Tap(Vector2.Zero);
                else
                    view.Close();
        }
    }

    static bool IsAnswer(Button button) => button is { IsActive: true, Text: "Collect" or "Collect all" or "Break it!" };

    static bool IsFinished(WeeklyQuestMissionSaveData mission) => mission.CurrentState == WeeklyQuestMissionState.Claim;

    // He always knows where they are.
    static void FindStickers(StickerHuntSystem hunt)
    {
        while (
            hunt is { State: GameEventState.Active, UserData: { CardsCount: > 0, LevelGrid: var cards } run } && !run.HasCompletedAllStages
        )
        {
            // The grid is one list, row after row: with a width of 5, cell 13 is column 3 of row
            // 2, counted from 0.
            int cell = cards.Grid.FindIndex(static type => type > 0);
            hunt.TryPieceReveal(cell % cards.Width, cell / cards.Width);
        }
    }

    // With chances of one, every row is right.
    internal static void LayDonuts(DonutCrazeSystem craze)
    {
        // Takes the lowest number not yet in the pattern, such as 3 when 1 and 2 are laid. The
        // state is read again after each piece, as that piece may have finished a board or the
        // event.
        while (craze is { State: GameEventState.Active, UserData: { DonutsCount: > 0, HasCompletedAllStages: false } run })
            craze.PiecePlaced(Enumerable.Range(1, run.BoardsData.Count).Except(run.CurrentPattern).First());
    }

    // All of them come on all of their days, and bring nothing by chance or for a while, which nobody could compare.
    internal static void Describe(Device device)
    {
        Documents.Silence(device);
        Documents.Give(device, "WeeklyQuestRemoteConfig", File.ReadAllText(Assets.PathOf("remote/WeeklyQuestRemoteConfig.json")));
        // Which cards come first is chance, and with it which sets are full.
        string album = File.ReadAllText(Assets.PathOf("remote/CollectionConfig.json"));
        // Begins the album a day, or 86,400 seconds, before the first day of play, with that
        // moment taken as UTC.
        album = Began().Replace(album, $"{new DateTimeOffset(Monday, default).ToUnixTimeSeconds() - 86_400}");
        // Boosters won by full sets would change the counted totals by chance; infinite lives are
        // not counted.
        Documents.Give(device, "CollectionConfig", Boosters().Replace(album, "InfiniteLives"));
        var schedule = Enum.GetNames<GameEventType>()
            .Select(static type => $$"""{"Type": "{{type}}", "StartDay": 1, "EndDay": 31, "IsLeftSideItem": true}""");
        Documents.Give(
            device,
            "GameEventsConfig",
            $$"""{"MaxAllowedConsecutiveEventsCount": 20, "GameEvents": [{{string.Join(", ", schedule)}}]}"""
        );
        // Each of the 50 places brings the same 30 coins, so the rank reached makes no difference.
        var places = Enumerable
            .Range(1, 50)
            .Select(static place => $$"""{"Key": {{place}}, "Rewards": [{"Type": "Coins", "Amount": 30}]}""");
        foreach (
            string name in (string[])
                [
                    "ArcheryEvent",
                    "BattlePassRemote",
                    "CloudQuestEventRemote",
                    "DonutCrazeRemote",
                    "LevelStreak",
                    "Pinata",
                    "RaceEvent",
                    "SpecialMeta",
                    "StickerHuntRemote",
                ]
        )
        {
            string rules = File.ReadAllText(Assets.PathOf($"remote/{name}Config.json"));
            rules = Fleeting().Replace(rules, rules.Contains("\"Coins\"") ? "\"Coins\"" : "\"Coin\"");
            rules = Players().Replace(rules, "\"MinPlayers\": $1, \"MaxPlayers\": $1");
            rules = Chances().Replace(rules, "1");
            Documents.Give(device, $"{name}Config", Places().Replace(rules, $"\"PositionRewards\": [{string.Join(", ", places)}]"));
        }
    }

    [GeneratedRegex("\"InfiniteLives\"")]
    private static partial Regex Fleeting();

    [GeneratedRegex("(?<=\"StartTimeEpoch\": )\\d+")]
    private static partial Regex Began();

    [GeneratedRegex("Shuffle|Replace|Hammer|Vacuum")]
    private static partial Regex Boosters();

    [GeneratedRegex("\"MinPlayers\": (\\d+), \"MaxPlayers\": \\d+")]
    private static partial Regex Players();

    /// <summary>
    /// The lookbehind lets each number inside the brackets match by itself, so a list keeps its
    /// length: 0.2, 0.5 becomes 1, 1.
    /// </summary>
    [GeneratedRegex("(?<=\"Probabilities\": \\[[^]]*)[\\d.]+")]
    private static partial Regex Chances();

    /// <summary>
    /// Ends at the first closing bracket that starts a line after two spaces. It rests on that
    /// layout of the documents: where it does not match, Replace leaves the text as it was.
    /// </summary>
    [GeneratedRegex("\"PositionRewards\": \\[.*?\\n  \\]", RegexOptions.Singleline)]
    private static partial Regex Places();
}
