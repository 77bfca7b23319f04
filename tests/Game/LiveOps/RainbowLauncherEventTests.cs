/*
 * Plays the rainbow launcher event through a simulated player and checks what wins and losses do
 * to its progress, its view and the launcher's cell in a level. Begin hands the device a schedule
 * and a config and restarts, so it comes first wherever the event takes part. After it the tests
 * play real levels or call the event's level methods directly. They compare Progress, the pair of
 * counted wins and reached step, where -1 means no step yet.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.LiveOps;

public sealed class RainbowLauncherEventTests : IDisposable
{
    /// <summary>
    /// LevelsRequired counts from the start of the run, not from the step before: 6 wins stand on
    /// step 1 (5 wins), and 2 more lead to step 2 (8 wins).
    /// </summary>
    const string Steps =
        """[{"LevelsRequired": 3, "LaunchesAllowed": 1}, {"LevelsRequired": 5, "LaunchesAllowed": 2}, {"LevelsRequired": 8}]""";

    const int FirstLevel = 98;

    readonly Finger _finger = new(100, 0.1f, 0.1f);

    RainbowLauncherEventSystem Event => _finger.Game.LiveOps.RainbowLauncher;

    (int Wins, int Step) Progress => (Event.UserData.CurrentLevelsCompletedCount, Event.UserData.StepIndex);

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void A_launcher_is_won_flies_into_the_next_level_is_given_back_and_lost()
    {
        Begin(Steps);
        var player = _finger.Player;
        // It shows itself once, and leads into the level.
        player.WaitUntil(() => player.World.Root.Find<RainbowLauncherEventView>() is not null);
        player.Wait(1);
        player.Tap(player.Find<RainbowLauncherEventView>().FindAll<Button>().Last());
        player.WaitUntil(() => player.World.Root.Find<GameHud>() is not null);
        Assert.Equal(CellState.Dead, Launcher.State);

        // Two wins told directly and the real one below make the 3 that the first step asks for.
        Event.LevelComplete();
        Event.LevelComplete();
        _finger.Game.Level.GameState.GameLoop!.Complete();
        while (!_finger.IsInMenu)
            _finger.Step();
        player.WaitUntil(() => player.World.Root.Find<RainbowLauncherMMActivationAnim>() is not null);
        player.Wait(0.5f);
        // He taps on Play while it still flies.
        player.Tap(player.PointOf(player.Find<TessaSort.Screens.MainMenuPlayButton>()));
        player.WaitUntil(() => player.World.Root.Find<GameHud>() is not null);
        Assert.Equal((CellState.RainbowLauncher, 1), (Launcher.State, RainbowLauncherProperties.RainbowShots));

        player.KillAndRestart();
        _finger.EnterLevel();
        Assert.Equal(CellState.RainbowLauncher, Launcher.State);

        var level = _finger.Game.Level;
        level.GameState.GameLoop!.Fail(FailReason.out_of_space);
        // The loss is booked as soon as the level fails, before the player has decided, and Revive
        // brings both numbers back.
        Assert.Equal(((0, -1), "1 / 3"), (Progress, Event.Stake));
        level.GameState.Revive(FailReason.out_of_space);
        Assert.Equal((3, 0), Progress);
        player.Wait(2);
        player.KillAndRestart();
        _finger.EnterLevel();
        _finger.Game.Level.GameState.LevelResetViewClose(ViewCloseReason.Reset);
        player.Wait(2);
        Assert.Equal(((0, -1), CellState.Dead), (Progress, Launcher.State));
    }

    // w is a won level, f a full board, r another try, l a lost level.
    [Theory]
    [InlineData("LevelBased", Steps, "ww l", 2, -1)]
    [InlineData("LevelBased", Steps, "wwwwww f", 0, -1)]
    [InlineData("LevelBased", Steps, "wwwwww fr w", 7, 1)]
    [InlineData("LevelBased", Steps, "wwwww fl w", 1, -1)]
    [InlineData("LevelBased", Steps, "wwwwwwwwwww r", 8, 2)]
    [InlineData("StreakBased", Steps, "ww l", 0, -1)]
    [InlineData("StreakBased", Steps, "ww fr w", 3, 0)]
    [InlineData("LevelBased", """[{"LevelsRequired": 1}, {"LevelsRequired": 1}, {"LevelsRequired": 2}]""", "www", 2, 1)]
    [InlineData("LevelBased", "[]", "wwfrl", 0, -1)]
    public void What_levels_bring_and_cost(string type, string steps, string levels, int wins, int step)
    {
        Begin(steps, type);
        Event.InviteAccepted();
        foreach (char end in levels)
        {
            // Spaces in the rows only group the letters and fall through to the empty action.
            Action tell = end switch
            {
                'w' => Event.LevelComplete,
                'f' => Event.LevelFailStart,
                'r' => Event.LevelRevive,
                'l' => Event.LevelFail,
                _ => () => { },
            };
            tell();
        }
        // Wins stop at the last step, so 11 of them leave 8. Two wins that have reached no step
        // survive a loss in LevelBased, but not in StreakBased.
        Assert.Equal((wins, step), Progress);
    }

    [Fact]
    public void Its_bar_lights_what_it_has_reached_and_puts_it_out_on_its_way_back()
    {
        Begin("""[{"LevelsRequired": 1}, {"LevelsRequired": 2}, {"LevelsRequired": 3}, {"LevelsRequired": 4}]""");
        Event.InviteAccepted();
        for (int i = 0; i < 3; i++)
            Event.LevelComplete();
        AssertLit(3);
        // Opened again with nothing won in between, so the bar must also be right for a view
        // without news.
        AssertLit(3);
        Event.LevelFail();
        AssertLit(0);

        void AssertLit(int last)
        {
            var view = UIView.Open(() => new RainbowLauncherEventView(Event))!;
            var bar = view.Find<ProgressBar>()!;
            for (int i = 0; i < 50; i++)
            {
                _finger.Player.Wait(0.05f);
                int lit = view.FindAll<RainbowLauncherCheckpoint>().Count(static checkpoint => checkpoint.IsReached);
                // The four checkpoints stand at the quarters of the bar. The small addition keeps
                // a value such as 0.7499999 from being floored to 2 instead of 3.
                Assert.Equal((int)MathF.Floor(4 * bar.Value + 0.001f), lit);
            }
            Assert.Equal(last / 4f, bar.Value);
            view.Close();
            _finger.Player.Wait(0.5f);
        }
    }

    [Fact]
    public void A_step_that_asks_for_fewer_wins_than_the_one_before_is_none()
    {
        // An equal count is dropped as well: the second 3 goes, 5 stays, -1 goes.
        Begin("""[{"LevelsRequired": 3}, {"LevelsRequired": 3}, {"LevelsRequired": 5}, {"LevelsRequired": -1}]""");
        Assert.Equal([3, 5], Event.StepsConfigs.Select(static step => step.LevelsRequired));
    }

    [Fact]
    public void Whoever_has_a_launcher_finds_it_in_every_level_that_comes()
    {
        var levels = LevelFolder.Open(Assets.PathOf("levels/Catalog_17.0.0"))!.All.ToList();
        // The index starts at 0 and levels at 1, so i = 97 is level 98. Earlier levels are checked
        // only if they have the rolodex enabled.
        var without = levels
            .Where((level, i) => i + 1 >= FirstLevel || level.IsRolodexEnabled)
            .Where(static level => level.LevelData.Cells.Count(IsPlaceOfLauncher) != 1);
        Assert.Empty(without.Select(static level => level.Name));
    }

    static bool IsPlaceOfLauncher(CellData cell) =>
        cell.State == CellState.RainbowLauncher && cell.AdditionalParam.Contains("IsNewRainbow");

    /// <summary>
    /// Found by its place in the level's data and not by its state on the board, which is Dead
    /// while there is no launcher. Single throws if there is no such place or more than one.
    /// </summary>
    Cell Launcher =>
        _finger.Game.Board.GridSystem.Cells.Values.Single(cell =>
            _finger.Game.Level.GameState.LevelConfig!.LevelData.Cells.Exists(data => data.Index == cell.Index && IsPlaceOfLauncher(data))
        );

    void Begin(string steps, string type = "LevelBased")
    {
        var device = _finger.Player.Device;
        Documents.Schedule(device, "RainbowLauncher");
        Documents.Give(
            device,
            "RainbowLauncherEventRemoteConfig",
            $$"""{"IsEnabled": true, "FeatureEnabled": true, "MinLevel": {{FirstLevel}}, "LauncherEventType": "{{type}}", "StepsConfigs": {{steps}}}"""
        );
        // The documents are given before the restart, so that the game that comes up finds them.
        _finger.Player.Restart();
        _finger.Player.WaitForMenu(0);
    }
}
