/*
 * Checks how the splash state hands over to the level or the main menu, also when no service
 * answers or a start step throws. Start builds the content with named places instead of the real
 * states and runs the state machine on the world's root. The steps in First run at once, those in
 * Then wait for the fetch to be completed, and after that the machine moves on.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;

namespace TessaSort.Tests.App;

public sealed class SplashStateTests
{
    /// <summary>
    /// Level 1 goes straight into the level after 4 seconds, level 2 to the menu after 3. The waits
    /// look 0.1 seconds before and after that moment.
    /// </summary>
    [Theory]
    [InlineData(1, 4, "level")]
    [InlineData(2, 3, "menu")]
    public void The_game_goes_on_when_nobody_answers(int playersLevel, float patience, string place)
    {
        using var start = new Start(playersLevel);
        start.Player.Wait(patience - 0.1f);
        Assert.IsType<SplashState>(start.Machine.CurrentState);
        start.Player.Wait(0.2f);
        Assert.Equal(place, $"{start.Machine.CurrentState}");
    }

    [Fact]
    public void What_cannot_start_is_reported_and_left_out()
    {
        List<string> heard = [];
        using var start = new Start(
            2,
            new("Shop", () => throw new InvalidOperationException("closed")),
            new("Music", () => heard.Add("music"))
        );
        start.Splash.Then.Add(new("Events", () => heard.Add("events")));
        start.Player.Wait(0.1f);
        // Music starts although Shop threw before it, and Events still waits for the fetch.
        Assert.Equal(["music"], heard);
        start.App.IsFetchCompleted.SetValue(true);
        start.Player.Wait(0.1f);
        Assert.Equal(["music", "events"], heard);
        Assert.Equal("menu", $"{start.Machine.CurrentState}");
        // The message names the step that failed, and the failure is recorded only once.
        Assert.Contains("Shop does not start", Assert.Single(start.Player.Errors).Message);
    }

    sealed class Start : IDisposable
    {
        public Start(int level, params StartStep[] first) =>
            Player = new(device =>
            {
                Statics.Begin(device);
                var app = App = new(device);
                // The level and both places have to be set before the machine first ticks, because
                // the splash decides by them where to go.
                app.Level.SetValue(level);
                (app.GameState, app.MainMenuState) = (new Place("level"), new Place("menu"));
                Splash = app.Splash;
                (Splash.CanPlay, Splash.IsInGameEnable) = (static () => true, static () => false);
                Splash.First.AddRange(first);
                Machine = new(Splash, app.MainMenuState);
                device.World.Root.Run(Machine.Tick());
                return null;
            });

        public Player Player { get; }

        public AppContent App { get; private set; } = null!;

        public SplashState Splash { get; private set; } = null!;

        public AppStateMachine Machine { get; private set; } = null!;

        public void Dispose() => Player.Dispose();
    }

    sealed class Place(string name) : AppState
    {
        /// <summary>
        /// Lets the tests compare the current state by its name.
        /// </summary>
        public override string ToString() => name;
    }
}
