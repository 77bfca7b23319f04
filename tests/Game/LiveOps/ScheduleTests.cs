/*
 * Checks which scheduled events become active, on which side of the menu they stand and in what
 * order they get their turn. The constructor hands the player a start function that reads
 * _schedule and _events anew, so a test fills these two first and then calls Start. FakeEvent
 * takes the place of a real event: its settings make it fail, hang, owe something or show a view,
 * and it counts its turns and wins. The clock stands at 9 December 2026 unless a test moves it.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Screens;

namespace TessaSort.Tests.LiveOps;

public sealed class ScheduleTests : IDisposable
{
    readonly Player _player;
    readonly List<FakeEvent> _events = [];
    Game _game = null!;
    string _schedule = "";

    public ScheduleTests()
    {
        // Order is static while the class is built anew for each test, so the turns of the test
        // before have to go first.
        FakeEvent.Order.Clear();
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "GameEventsConfig", _schedule);
            _game = Menus.Start(device, 30);
            // The same objects go into each game that starts, so what they count and owe outlives
            // a restart.
            foreach (var one in _events)
                _game.LiveOps.LiveOpsSystem.Add(one);
            return _game;
        });
        // A Wednesday.
        _player.Time.Calendar = new(2026, 12, 9, 10, 0, 0, default);
    }

    public void Dispose() => _player.Dispose();

    [Theory]
    // One for each type, on the right if it could be on both sides, as many as there is room for; what has nothing for the player takes none.
    [InlineData("Race:R Pinata:L Streak:RL Archery:-", "Race Streak", "Pinata")]
    [InlineData("Race:R Race:L Race:R Pinata:L", "Race", "Race Pinata")]
    [InlineData("Archery!:R Race:R Pinata:R Streak:R", "Race Pinata", "")]
    // A name that nobody knows is a race, and the dart game is archery.
    [InlineData("Party:R DartDash:L", "Party", "DartDash")]
    [InlineData("", "", "")]
    public void Each_side_has_its_events(string entries, string right, string left)
    {
        // All four types are registered for each row. A "!" marks one with nothing for the player
        // and is taken out again before the schedule is written.
        foreach (var type in new[] { GameEventType.Race, GameEventType.Pinata, GameEventType.Streak, GameEventType.Archery })
            _events.Add(new(type) { HasSomething = !entries.Contains($"{type}!") });
        _schedule = Schedule(2, entries.Replace("!", ""));
        Start();
        // With at most 2 a side, the row with "Archery!" passes over archery, takes Race and
        // Pinata and has no room left for Streak. The names compared are those of the entries, so
        // Party stays Party although it counts as a race.
        Assert.Equal(
            right.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            _game.LiveOps.GameEventsConfig.GetRightHandEvents().Select(entry => entry.Type)
        );
        Assert.Equal(
            left.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            _game.LiveOps.GameEventsConfig.GetLeftHandEvents().Select(entry => entry.Type)
        );
    }

    /// <summary>
    /// Both ends belong to the span, so 9 to 9 holds on the 9th. A weekly span may wrap: Friday (5)
    /// to Wednesday (3) takes in this Wednesday, Thursday (4) to Tuesday (2) leaves it out.
    /// </summary>
    [Theory]
    [InlineData("\"StartDay\": 9, \"EndDay\": 9", true)]
    [InlineData("\"StartDay\": 1, \"EndDay\": 31, \"StartMonth\": 12", true)]
    [InlineData("\"StartDay\": 1, \"EndDay\": 31, \"EndYear\": 2025", false)]
    // Nothing goes over the end of a month.
    [InlineData("\"StartDay\": 5, \"EndDay\": 1", false)]
    [InlineData("\"IsWeeklyEvent\": true, \"StartDayOfWeek\": 5, \"EndDayOfWeek\": 3", true)]
    [InlineData("\"IsWeeklyEvent\": true, \"StartDayOfWeek\": 4, \"EndDayOfWeek\": 2", false)]
    public void An_event_has_its_days(string days, bool isThere)
    {
        _events.Add(new(GameEventType.Race));
        _schedule = $$"""{"GameEvents": [{"Type": "Race", "IsRightSideItem": true, {{days}}}]}""";
        Start();
        Assert.Equal(isThere, _game.LiveOps.LiveOpsSystem.IsEventActive(GameEventType.Race));
        // Who runs, or owes something, stays.
        _events[0].IsOwing = true;
        Assert.True(_game.LiveOps.LiveOpsSystem.IsEventActive(GameEventType.Race));
        (_events[0].IsOwing, _events[0].IsActive) = (false, true);
        // The schedule is empty now, yet the running event still gets a place, and on one side
        // only.
        _schedule = "{}";
        Start();
        Assert.Single(_game.LiveOps.GameEventsConfig.GetRightHandEvents().Concat(_game.LiveOps.GameEventsConfig.GetLeftHandEvents()));
    }

    [Theory]
    [InlineData(GameEventType.Pinata, "2026-10-05", GameEventTheme.Halloween)]
    [InlineData(GameEventType.Pinata, "2026-11-02", GameEventTheme.Default)]
    [InlineData(GameEventType.Streak, "2026-12-28", GameEventTheme.Christmas)]
    [InlineData(GameEventType.Streak, "2026-11-23", GameEventTheme.Default)]
    public void Some_events_come_dressed_up(GameEventType type, string day, GameEventTheme theme)
    {
        _player.Time.Calendar = DateTimeOffset.Parse($"{day}T10:00Z", CultureInfo.InvariantCulture);
        _schedule = File.ReadAllText(Assets.PathOf("remote/GameEventsConfig.json"));
        // No event is registered here, so the theme has to come from the schedule and the date
        // alone.
        Start();
        Assert.Equal(theme, _game.LiveOps.GameEventsConfig.GetEventThemeForTypeIfAvailable(type));
    }

    [Fact]
    public void Ten_events_on_one_evening_each_have_their_turn_whatever_the_others_do()
    {
        // Enum gives values and names in the same order, so these ten are also the ten of the
        // schedule below, which alternate between left and right.
        foreach (var type in Enum.GetValues<GameEventType>().Take(10))
            _events.Add(
                new(type)
                {
                    Fails = type is GameEventType.Streak or GameEventType.Archery,
                    IsEndless = type is GameEventType.BattlePass or GameEventType.DonutCraze,
                    IsOwing = type == GameEventType.Pinata,
                }
            );
        _schedule = Schedule(
            10,
            string.Join(' ', Enum.GetNames<GameEventType>().Take(10).Select((name, i) => $"{name}:{(i % 2 == 0 ? 'L' : 'R')}"))
        );
        Start();
        // Reached only if an event that throws or does not end still lets the next one have its
        // turn. Turns goes up before either happens.
        _player.WaitUntil(() => _events.All(one => one.Turns > 0));
        // Pinata is the only one that owes something, and it comes first.
        Assert.Equal(["Pinata", "SpecialMeta", "TreasureQuest"], FakeEvent.Order.Take(3).Select(type => $"{type}"));
        Assert.Equal(GameEventType.Race, FakeEvent.Order[^1]);
        _player.Wait(2);
        _player.Tap(_player.Find<MainMenuPlayButton>());
        _player.WaitUntil(() => _player.World.Root.Find<GameHud>() is not null);
        // One that fails does not take the win from the others, nor its card from the player.
        _game.Level.GameState.GameLoop!.Complete();
        _player.WaitUntil(() => _player.World.Root.Find<LevelCompleteView>() is not null);
        // Wins goes up before the throw, so the two that fail count as well.
        Assert.All(_events, one => Assert.Equal(1, one.Wins));
        Assert.Single(_player.World.Root.FindAll<LevelCompleteView>());
        Assert.Contains(_player.Errors, line => $"{line}".Contains("on purpose"));
    }

    [Fact]
    public void What_waits_since_yesterday_comes_one_a_visit()
    {
        // Show reads _game only when it is called, and so opens its view in the game that Start
        // has put there.
        foreach (var type in new[] { GameEventType.Pinata, GameEventType.DonutCraze })
            _events.Add(
                new(type)
                {
                    IsOwing = true,
                    Show = () => _game.App.MainMenu.Show(() => new ComingSoonView(LocalizationKeywords.GenericPlay)),
                }
            );
        _schedule = Schedule(10, "Pinata:L DonutCraze:L");
        Start();
        _player.WaitUntil(() => _player.World.Root.Find<ComingSoonView>() is not null);
        _player.Find<ComingSoonView>().Close();
        _player.Wait(5);
        // Both owe something, but the second does not follow within the same visit, even after 5
        // more seconds in the menu.
        Assert.Equal(1, _events.Sum(one => one.Turns));
        _events.Single(one => one.Turns > 0).IsOwing = false;
        _player.Tap(_player.Find<MainMenuPlayButton>());
        _player.WaitUntil(() => _player.World.Root.Find<GameHud>() is not null);
        _player.Wait(1);
        _game.Level.GameState.LevelPauseViewClose(ViewCloseReason.Home);
        _player.WaitUntil(() => _events.All(one => one.Turns > 0));
    }

    void Start()
    {
        _player.Restart();
        // What it hears from afar.
        _player.Wait(1);
    }

    /// <summary>
    /// Turns entries such as "Race:R Pinata:L" into the config. Each entry needs its colon, since
    /// what follows is read as the sides: R, L, both, or neither as in "Archery:-". Days 1 to 31
    /// hold whatever the date, and an empty text gives an empty list.
    /// </summary>
    static string Schedule(int most, string entries) =>
        $$"""{"MaxAllowedConsecutiveEventsCount": {{most}}, "GameEvents": [{{string.Join(
            ',',
            entries
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(entry => entry.Split(':'))
                .Select(entry =>
                    $$"""{"Type": "{{entry[0]}}", "StartDay": 1, "EndDay": 31, "IsRightSideItem": {{(entry[1].Contains('R') ? "true" : "false")}}, "IsLeftSideItem": {{(entry[1].Contains('L') ? "true" : "false")}}}"""
                )
        )}}]}""";

    sealed class FakeEvent(GameEventType type) : ILiveOpsEvent
    {
        public static readonly List<GameEventType> Order = [];

        public GameEventType Type => type;

        public Picture Icon { get; } = new Portrait(PromptToys.Bell, Color.White);

        public bool HasSomething { get; init; } = true;

        public bool Fails { get; init; }

        public bool IsEndless { get; init; }

        public Func<IEnumerator<Wait>>? Show { get; init; }

        public int Turns { get; private set; }

        public int Wins { get; private set; }

        public bool IsActive { get; set; }

        public bool IsOwing { get; set; }

        public bool CanStart(bool isItsDay) => isItsDay && HasSomething;

        public MainMenuButton? MakeButton(bool isLocked) =>
            Fails ? throw new InvalidOperationException("on purpose") : new() { Toy = Icon };

        /// <summary>
        /// As an iterator it runs only when it is stepped. A turn therefore counts once it has
        /// really begun, and the exception comes out of the first step, not out of the call.
        /// </summary>
        public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
        {
            Turns++;
            Order.Add(type);
            if (Fails)
                throw new InvalidOperationException("on purpose");
            if (Show is not null)
                yield return Wait.For(Show());
            // With IsEndless the condition stays false, so the routine does not end by itself.
            yield return Wait.Until(() => !IsEndless);
        }

        public void LevelComplete()
        {
            Wins++;
            if (Fails)
                throw new InvalidOperationException("on purpose");
        }
    }
}
