using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Mechanics;

namespace TessaSort.Tests.Mechanics;

/// <summary>What holds for every special cell; a new one is in it by itself.</summary>
public sealed class AllCellsTests
{
    public static TheoryData<CellState> Built
    {
        get
        {
            var cells = new CellStateFactory();
            MechanicsContent.AddTo(cells);
            return [.. cells.Known];
        }
    }

    [Theory, MemberData(nameof(Built))]
    public void Its_demonstration_runs_and_counts_for_nothing(CellState state)
    {
        BoardContent board = null!;
        using var player = new Player(device =>
        {
            Statics.Begin(device);
            var app = new AppContent(device);
            board = new LevelContent(device, new(device, app), new(device, app)).Board;
            device.World.Root.Add(new GameplayFtueAnimation(board)).Animate(state);
            return null;
        });
        int heard = 0;
        Cell.Merged += (_, _, _) => heard++;
        player.Wait(20);
        Assert.Empty(player.Errors);
        Assert.Equal((0, 0), (heard, board.LevelGoalTracker.TotalHexMerged));
    }
}
