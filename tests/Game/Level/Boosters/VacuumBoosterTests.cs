/*
 * Follows the vacuum booster, which takes one colour from board and tray: what it collects and
 * counts, what a killed process keeps, how a level is won with it, and which cells it refuses.
 * Begin draws a level, leaves two of the boosters in stock and presses one, so each test starts
 * with an active booster that waits for a Tap. The texts Stacks and TrayStacks show the outcome.
 */
using TessaSort.Analytics;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class VacuumBoosterTests
{
    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    [InlineData(4)]
    public void A_colour_leaves_board_and_tray_and_counts_once(int framesPerSecond)
    {
        using var level = Begin("0110 1 8 Grass2:122 . Wood2", "111", "01", "1");
        level.Player.FramesPerSecond = framesPerSecond;
        VacuumUsageBreakdownData? told = null;
        VacuumBooster.Collected += data => told = data;
        Tap(level, 1);
        level.Player.WaitUntil(() => level.Loop.Boosters.Active is null);
        Assert.Equal(("00 . 8 22 . .", ". 0 ."), (level.Stacks, level.TrayStacks));
        // Colour 1 lies in three board stacks as 2 + 1 + 1 = 4 and in three tray stacks as 3 + 1 +
        // 1 = 5. Together they are the 9 of the goal, and apart they are the four numbers told.
        Assert.Equal((9, 1, new(4, 3, 5, 3)), (level.Achieved(LevelGoalType.AnyColor), Owned(level), told));
        level.Player.Wait(2);
        Assert.Empty(level.Player.World.Root.FindAll<VacuumAnimation>());
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(0.7f, "0110 1 2", "1 1 1", 2)]
    [InlineData(1.3f, "00 . 2", "", 1)]
    public void A_killed_process_keeps_both_or_neither(float seconds, string board, string tray, int owned)
    {
        using var level = Begin("0110 1 2", "1", "1", "1");
        Tap(level, 1);
        level.Player.Wait(seconds);
        level.Player.KillAndRestart();
        level.Player.Wait(0.5f);
        Assert.Equal((board, owned, owned == 2 ? 0 : 6), (level.Stacks, Owned(level), level.Achieved(LevelGoalType.AnyColor)));
        // An emptied tray is full again.
        Assert.DoesNotContain(".", level.TrayStacks);
        // In the second case the tray is given as an empty text, which a full tray cannot equal,
        // so the comparison is false as expected.
        Assert.Equal(owned == 2, level.TrayStacks == tray);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Who_wins_with_it_sees_his_goals_met()
    {
        // Board and tray hold three pieces each of the colour tapped, exactly the six that the
        // goal asks for.
        using var level = Begin(DrawnLevel.Of(["0110 1 2"], ["1", "1", "1"], ["Green 6"]));
        Tap(level, 1);
        level.Player.WaitUntil(() => level.Heard.Contains("won with 6"));
        Assert.True(level.Player.Find<GameHud>().ShowsAllMet);
        Assert.Equal((null, 1), (level.Loop.Boosters.Active, Owned(level)));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void What_it_cannot_take_costs_nothing()
    {
        using var level = Begin("8 . Wood2 HoneyTrap2:11 1", "1");
        // Column 4 holds a 1 that lies free, and is left out. The booster must stay active and
        // unspent after the four vain taps.
        for (int col = 0; col < 4; col++)
            Tap(level, col);
        level.Player.Wait(1.5f);
        Assert.Equal(("8 . . 11 1", 2), (level.Stacks, Owned(level)));
        Assert.NotNull(level.Loop.Boosters.Active);
    }

    static PlayedLevel Begin(string row, params string[] tray) => Begin(DrawnLevel.Of([row], tray));

    /// <summary>
    /// Returns with the booster pressed and no cell chosen yet. Emptying the stock first makes the
    /// two given the only ones, so Owned is 2 before a use and 1 after it. The caller disposes the
    /// level.
    /// </summary>
    static PlayedLevel Begin(LevelConfig config)
    {
        var level = new PlayedLevel(config);
        var booster = level.Content.BoosterSystem.VacuumBooster;
        while (booster.Used()) { }
        booster.Unlock();
        level.Content.Economy.RewardHandler.GiveRewards([new(2, RewardTypes.Vacuum)]);
        level.Loop.Boosters.Press(level.Loop.Boosters.Actions.OfType<VacuumBooster>().Single());
        level.Player.Wait(0.6f);
        return level;
    }

    static void Tap(PlayedLevel level, int col) => level.Player.Tap(level.PlaceOf(0, col));

    static int Owned(PlayedLevel level) => level.Content.BoosterSystem.VacuumBooster.Count;
}
