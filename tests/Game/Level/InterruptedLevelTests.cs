using TessaSort.Board;

namespace TessaSort.Tests.Level;

public sealed class InterruptedLevelTests
{
    const int Interruptions = 25;

    // One for each thing that can lie on a cell.
    [Theory]
    [InlineData(5)]
    [InlineData(8)]
    [InlineData(12)]
    [InlineData(15)]
    [InlineData(18)]
    [InlineData(21)]
    [InlineData(24)]
    public void Closed_or_killed_at_any_moment_a_level_goes_on_with_nothing_lost_or_counted_twice(int level)
    {
        using var finger = new Finger(level, 0.1f, 0);
        var random = new Random(level);
        finger.EnterLevel();
        int tiles = Tiles(finger);
        for (int i = 0; i < Interruptions && !finger.IsInMenu && finger.Game.App.Level == level; i++)
        {
            for (int steps = random.Next(2, 7); steps > 0; steps--)
                finger.Step();
            finger.Player.Wait(2 * random.NextSingle());
            // A loss is decided, and a card does not come back.
            if (!finger.Game.Board.SaveSystem.IsValid)
                return;
            if (random.Next(2) == 0)
                finger.Player.Restart();
            else
                finger.Player.KillAndRestart();
            finger.EnterLevel();
            // A level that is won only has its celebration before it.
            if (finger.Game.App.Level != level || finger.Game.Board.LevelGoalTracker.IsComplete)
                return;
            Assert.Equal(tiles, Tiles(finger));
            var cells = finger.Game.Board.GridSystem.Cells.Values;
            foreach (var goal in finger.Game.Board.LevelGoalTracker.Goals)
                if (goal.Type is LevelGoalType.Wood or LevelGoalType.Ice or LevelGoalType.Grass)
                    Assert.Equal(goal.Target, goal.Achieved + cells.Count(cell => $"{cell.State}" == $"{goal.Type}"));
        }
    }

    // All that there ever were: on the board, in the tray and cleared, without those that came with the tray.
    static int Tiles(Finger finger)
    {
        var board = finger.Game.Board;
        return board.GridSystem.Cells.Values.Sum(cell => cell.Blocks.Count)
            + board.Tray!.TrayItems.Sum(item => item.PieceData.Length)
            + board.LevelGoalTracker.TotalHexMerged
            - board.TotalHexCreatedInLevel;
    }
}
