/*
 * Plays 300 levels over fourteen days with the shipped event documents, once undisturbed and once
 * with the game killed after about a fifth of the levels, and expects the same rewards from both
 * runs. Play builds the player, whose factory runs again at each restart, and drives the days:
 * WakeUp moves the clock, OpenAll joins and collects, PlayLevel forces a result. The local
 * functions share the captured game and player, so after a restart they talk to the new game.
 * Describe first removes from the documents whatever would make two runs differ.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Screens;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.LiveOps;

/// <summary>Two weeks with all events that there are, by the documents that ship.</summary>
[Long]
public sealed partial class AllEventsTests
{
    /// <summary>
    /// Three hundred levels at 22 a day start day 13 at level index 286, so fourteen days are
    /// played, counted from zero.
    /// </summary>
    const int Levels = 300;
    const int LevelsPerDay = 22;

    static readonly DateTime Monday = new(2026, 12, 14, 8, 0, 0);

    [Fact]
    public void They_bring_the_same_whenever_the_game_is_killed_between_levels()
    {
        // The run without kills is the measure. A reward that stayed at zero in it would make the
        // comparison below say nothing, so zeros are ruled out first.
        var calm = Play(kills: 0);
        // They have all been there.
        Assert.DoesNotContain(calm, static one => one.Value == 0);
        Assert.Equal(calm, Play(kills: 0.2f));
    }

    static Dictionary<string, int> Play(float kills)
    {
        // The fixed seed makes the kills fall after the same levels in each test run, so a failure
        // can be repeated.
        var chance = new Random(5);
        Game game = null!;
        using var player = new Player(device =>
        {
            // Only the first start finds no game yet. Restarts skip Describe and the finger and
            // just build a new Game on the device they are handed.
            bool isNew = game is null;
            if (isNew)
                Describe(device);
            game = new(device);
            if (isNew)
                Finger.Begin(game, 120);
            return game;
        })
        {
            FramesPerSecond = 10,
        };
        for (int i = 0; i < Levels; i++)
        {
            // True at level 0, 22, 44 and so on, which makes i / LevelsPerDay the number of the
            // day.
            if (i % LevelsPerDay == 0)
                WakeUp(Monday.AddDays(i / LevelsPerDay));
            OpenAll();
            // Eight of nine levels are won; indices 8, 17, 26 and so on are lost, so streaks and
            // multipliers get broken too.
            PlayLevel(isWon: i % 9 < 8);
            // With kills at 0 this holds for any number drawn, as NextSingle is never below zero,
            // so the calm run is not interrupted here.
            if (chance.NextSingle() >= kills)
                continue;
            // Between 0 and 39 frames pass before the kill, so it can hit the menu in the middle
            // of whatever follows a level.
            for (int frames = chance.Next(40); frames > 0; frames--)
                player.Frame();
            player.KillAndRestart();
        }
        // What is over by now, he gets.
        for (int day = 20; day < 23; day++)
        {
            // The last level was played on day 13. Waking up a week later and on the two days
            // after that gives events which ended meanwhile the chance to pay out.
            WakeUp(Monday.AddDays(day));
            OpenAll();
        }
        Assert.Empty(player.Errors);
        return new[] { RewardTypes.Coins, RewardTypes.Hammer, RewardTypes.Shuffle, RewardTypes.Replace }.ToDictionary(
            static type => type.Name,
            game.Economy.RewardHandler.CountOf
        );

        void WakeUp(DateTime time)
        {
            // Advances by the difference to the target, so the day begins at the same hour however
            // much game time the levels before it have used.
            player.Time.Advance(time - player.Time.Calendar.DateTime);
            player.KillAndRestart();
            // An archery run that is still active though its time has expired is waiting for its
            // result, and opening the menu before that would make the outcome depend on timing.
            WaitForServer(() => game.Archery.UserData is not { State: GameEventState.Active, HasTimeExpired: true });
        }

        // It needs some time of the game's, and some of the machine's.
        void WaitForServer(Func<bool> hasAnswered) =>
            player.WaitUntil(() =>
            {
                // Frames alone pass faster than real time. The short sleep lets work on other
                // threads finish between two checks.
                Thread.Sleep(1);
                return hasAnswered();
            });

        // He joins what he can, and takes what is his.
        void OpenAll()
        {
            player.WaitUntil(() => Menu() is { IsActive: true } && game.App.MainMenu.IsFilled);
            // The events are copied to an array first, so that joining one cannot disturb the
            // loop.
            foreach (var one in game.LiveOps.GameEventsConfig.Events.OfType<IGameEvent>().ToArray())
            {
                if (!one.IsActive && one.CanStart(isItsDay: true))
                {
                    one.MainMenuIconPressed();
                    one.InviteAccepted();
                }
                // Goes on while something is owed, but for eight taps at most, so an event that
                // does not pay ends in unequal rewards instead of an endless loop.
                for (int taps = 0; one.IsOwing && taps < 8; taps++)
                {
                    // The icon is pressed only when no view is open; otherwise the open one is
                    // answered first.
                    if (Views().Length == 0)
                        one.MainMenuIconPressed();
                    player.Wait(0.7f);
                    Answer();
                }
                CloseAll();
            }
            FindStickers(game.StickerHunt);
        }

        void Answer()
        {
            // Takes the last active view in the list, and does nothing when none is open.
            if (Views() is not [.., var view])
                return;
            var collect = view.FindAll<Button>().LastOrDefault(static one => one is { IsActive: true, Text: "Collect" or "Collect all" or "Break it!" });
            // Without a collecting button the tap goes to the origin, which is also how CloseAll
            // moves a RewardStage on.
            player.Tap(collect?.Middle ?? Vector2.Zero);
        }

        void PlayLevel(bool isWon)
        {
            // Lives are refilled before each level, so that the lost ones cannot keep the next
            // from starting.
            game.App.DebuggerOptions.Run("RefillLives");
            // The condition acts as well as asks: at each check it closes what has popped up and
            // presses play again, until the level is built and no loading screen is active.
            player.WaitUntil(() =>
            {
                CloseAll();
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
            // A win can bring the archery invitation to its answer, which the server gives later.
            // Waiting here keeps a following kill from deciding whether it arrived.
            if (isWon)
                WaitForServer(() => game.Archery.State != GameEventState.InvitePending);
        }

        MainMenuView? Menu() => player.World.Root.Find<MainMenuView>();

        UIView[] Views() => [.. player.World.Root.FindAll<UIView>().Where(static view => view.IsActive)];

        void CloseAll()
        {
            // Views returns a new array, so closing a view does not change the list being walked.
            // A RewardStage is tapped, not closed, so that it runs its own way to the end.
            foreach (var view in Views())
                if (view is RewardStage)
                    player.Tap(Vector2.Zero);
                else
                    view.Close();
        }
    }

    // He always knows where they are.
    static void FindStickers(StickerHuntSystem hunt)
    {
        // The pattern reads the state and the record afresh on each pass, so the loop ends as soon
        // as the cards run out, the hunt is no longer active or the last stage is done.
        while (hunt is { State: GameEventState.Active, UserData: { CardsCount: > 0, LevelGrid: var cards } run } && !run.HasCompletedAllStages())
        {
            int cell = cards.Grid.FindIndex(static type => type > 0);
            // The grid is stored row by row: index 7 at a width of 5 is column 2, row 1.
            hunt.TryPieceReveal(cell % cards.Width, cell / cards.Width);
        }
    }

    // All of them come on all of their days, and bring nothing by chance or for a while, which nobody could compare.
    static void Describe(Device device)
    {
        Documents.Silence(device);
        // Puts each name of GameEventType into the schedule from day 1 to day 31, so a newly added
        // type takes part without a change here.
        var schedule = Enum.GetNames<GameEventType>().Select(static type => $$"""{"Type": "{{type}}", "StartDay": 1, "EndDay": 31, "IsLeftSideItem": true}""");
        Documents.Give(device, "GameEventsConfig", $$"""{"MaxAllowedConsecutiveEventsCount": 20, "GameEvents": [{{string.Join(", ", schedule)}}]}""");
        foreach (string name in (string[])["ArcheryEvent", "BattlePassRemote", "CloudQuestEventRemote", "LevelStreak", "Pinata", "RaceEvent", "SpecialMeta", "StickerHuntRemote"])
        {
            string rules = File.ReadAllText(Assets.PathOf($"remote/{name}Config.json"));
            rules = Fleeting().Replace(rules, "\"Coin\"");
            // Makes the upper number of players equal to the lower one: a minimum of 5 and a
            // maximum of 8 become 5 and 5, which leaves no group size to chance.
            Documents.Give(device, $"{name}Config", Players().Replace(rules, "\"MinPlayers\": $1, \"MaxPlayers\": $1"));
        }
    }

    /// <summary>
    /// Matches InfiniteLives and whatever ends in CardsPack, quotes included, so the replacement
    /// has to bring its own quotes.
    /// </summary>
    [GeneratedRegex("\"(InfiniteLives|\\w*CardsPack)\"")]
    private static partial Regex Fleeting();

    [GeneratedRegex("\"MinPlayers\": (\\d+), \"MaxPlayers\": \\d+")]
    private static partial Regex Players();
}
