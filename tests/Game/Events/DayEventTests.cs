/*
 * Checks rules that the day events share, by playing real levels around midnight. Begin collects
 * the shipped documents, sets the date to a day of the wanted event and restarts, because both are
 * read when the game starts; it then opens the event from its icon. EnterLevel and PlayLevel go
 * the way from the menu through a level, closing whatever pops up. A test moves the clock between
 * the start and the end of a level, or kills the game, and then looks at what the event has
 * counted.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Screens;

namespace TessaSort.Tests.Events;

/// <summary>What race, cloud quest and archery have in common, by the documents that ship.</summary>
public sealed class DayEventTests : IDisposable
{
    /// <summary>
    /// A Monday at eight: five hours later it is one in the morning, and nine more make it ten.
    /// </summary>
    static readonly DateTime Evening = new(2026, 12, 7, 20, 0, 0);

    readonly Player _player;
    /// <summary>
    /// Empty unless a test fills it. The delegate reads it at each start, so a change needs a
    /// restart to be seen.
    /// </summary>
    readonly Dictionary<string, string> _documents = [];
    Game _game = null!;

    public DayEventTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            foreach (var (name, text) in _documents)
                Documents.Give(device, name, text);
            return _game = Menus.Start(device, 120);
        });

    EventsContent Events => _game.Events;

    /// <summary>
    /// Taken from the configured events and looked up afresh, since a restart makes new ones.
    /// </summary>
    IGameEvent[] All => [.. _game.LiveOps.GameEventsConfig.Events.OfType<IGameEvent>()];

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// Each event is shown the same story: one level in time, then one that begins before midnight
    /// and ends after it.
    /// </summary>
    [Theory]
    [InlineData(GameEventType.Race)]
    [InlineData(GameEventType.TreasureQuest)]
    [InlineData(GameEventType.Archery)]
    public void A_level_that_began_in_time_counts_and_the_next_morning_says_how_it_has_ended(GameEventType type)
    {
        var one = Begin(type);
        one.InviteAccepted();
        CloseAll();
        // This first level gives a score to compare with. For archery it also does the joining,
        // hence the wait for the group.
        PlayLevel(lateBy: default);
        // Archery is joined with a win.
        if (type == GameEventType.Archery)
            _player.WaitUntil(() => Events.Archery.CurrentScore > 0);
        int before = Won();
        PlayLevel(lateBy: TimeSpan.FromHours(5));
        // The clock stood at about one in the morning when the level ended, so what counts is the
        // day on which it began. For the cloud quest even its two hours had passed.
        Assert.True(Won() > before);
        // The server has to say how archery has ended.
        if (type == GameEventType.Archery)
            return;
        // He leaves before he is shown anything.
        _player.Frame();
        _player.Time.Advance(TimeSpan.FromHours(9));
        _player.KillAndRestart();
        _player.WaitForMenu(0);
        _player.WaitUntil(() =>
        {
            // Before anybody invites him to what the new day has.
            Assert.Null(_player.World.Root.Find<GameEventInviteView>());
            // "Continue" belongs to the screen that tells how yesterday ended. The check above
            // runs again on each poll, so an invitation in between fails the test.
            return _player.World.Root.FindAll<Button>().Any(static button => button.IsActive && button.Text == "Continue");
        });
        _player.Wait(0.5f);
        _player.Tap("Continue");
        _player.ReturnToMenu();
        Assert.False(All.Single(other => other.Type == type).IsActive);

        int Won() =>
            type switch
            {
                GameEventType.Race => Events.Race.UserData.Score,
                GameEventType.TreasureQuest => Events.CloudQuest.UserData.StreakCount,
                _ => Events.Archery.CurrentScore,
            };
    }

    [Fact]
    public void A_level_that_was_won_in_time_counts_though_the_game_ended_before_he_saw_it()
    {
        Begin(GameEventType.Race).InviteAccepted();
        EnterLevel();
        // Fills the goals directly and has the board check itself again, so that the loop
        // completes without any moves.
        _game.Board.LevelGoalTracker.Goals.ForEach(static goal => goal.Achieved = goal.Target);
        _game.Board.ReValidateSorting.Invoke();
        _player.WaitUntil(() => _game.Level.GameState.GameLoop!.IsComplete);
        // The level is won, but the event has not been told yet. This is the gap in which the game
        // is killed.
        Assert.Equal(0, Events.Race.UserData.Score);
        _player.Frame();
        _player.Time.Advance(TimeSpan.FromHours(9));
        _player.KillAndRestart();
        _player.WaitForMenu(5);
        // Going into the level once more must bring up the finished one with its
        // LevelCompleteView, and with it the point for the race, though its day is over.
        EnterLevel();
        _player.WaitUntil(() => _player.World.Root.Find<LevelCompleteView>() is not null);
        Assert.Equal(1, Events.Race.UserData.Score);
    }

    [Fact]
    public void A_day_that_only_one_document_has_is_in_the_log()
    {
        // Against the race's own days this list has Wednesday too much and lacks Friday, and both
        // directions have to be reported. Archery's days agree, so it stays out of the log.
        _documents["GameEventsConfig"] = """
            {"GameEvents": [
              {"Type": "Race", "IsWeeklyEvent": true, "StartDayOfWeek": 2, "EndDayOfWeek": 3, "IsLeftSideItem": true},
              {"Type": "Archery", "IsWeeklyEvent": true, "StartDayOfWeek": 3, "EndDayOfWeek": 3, "IsLeftSideItem": true},
              {"Type": "Archery", "IsWeeklyEvent": true, "StartDayOfWeek": 6, "EndDayOfWeek": 6, "IsLeftSideItem": true}
            ]}
            """;
        List<string> lines = [];
        void Hear(LogLine line) => lines.Add(line.Message);
        // Hooked up before the restart, since the days are compared as the game starts, and taken
        // off again so that later lines are not collected.
        Log.Written += Hear;
        _player.KillAndRestart();
        _player.WaitForMenu(0);
        Log.Written -= Hear;
        // Cuts each line at the colon. Distinct and Order below make the check independent of how
        // often and in which order they were written.
        string[] days =
        [
            .. lines
                .Where(static line => line.StartsWith("Race does") || line.StartsWith("Archery does"))
                .Select(static line => line.Split(':')[0]),
        ];
        Assert.Equal(["Race does not come on Friday", "Race does not come on Wednesday"], days.Distinct().Order());
    }

    IGameEvent Begin(GameEventType type)
    {
        foreach (string name in (string[])["RaceEventConfig", "CloudQuestEventRemoteConfig", "ArcheryEventConfig", "GameEventsConfig"])
            _documents[name] = File.ReadAllText(Assets.PathOf($"remote/{name}.json"));
        // Tuesday for the race, Wednesday for archery and Monday itself for the cloud quest.
        int days = type switch
        {
            GameEventType.Race => 1,
            GameEventType.Archery => 2,
            _ => 0,
        };
        // Date and documents both have to be in place before the restart.
        _player.Time.Calendar = new(Evening.AddDays(days), default);
        _player.KillAndRestart();
        _player.WaitForMenu(0);
        CloseAll();
        var one = All.Single(other => other.Type == type);
        one.MainMenuIconPressed();
        return one;
    }

    void CloseAll()
    {
        // The copy lets Close take views out of the tree while the loop goes on.
        foreach (var view in _player.World.Root.FindAll<UIView>().ToArray())
            view.Close();
    }

    void EnterLevel() =>
        _player.WaitUntil(() =>
        {
            CloseAll();
            // Tried again on each poll, because a popup may cover the menu. A menu that is already
            // leaving is not pressed a second time.
            if (_player.World.Root.Find<MainMenuView>() is { IsActive: true, IsLeaving: false } menu)
                menu.PlayLevel();
            return _game.Level.GameState.GameLoop is { IsBuilt: true };
        });

    void PlayLevel(TimeSpan lateBy)
    {
        EnterLevel();
        // Moved while the level is running, so that it starts before the jump in time and ends
        // after it.
        _player.Time.Advance(lateBy);
        _game.App.DebuggerOptions.Run("LevelComplete");
        // A late level returns at once and leaves it to the test what happens next, even a kill
        // before the menu is back.
        if (lateBy != default)
            return;
        _player.WaitUntil(() =>
        {
            CloseAll();
            return _game.Level.GameState.GameLoop is null && _player.World.Root.Find<MainMenuView>() is { IsActive: true };
        });
    }
}
