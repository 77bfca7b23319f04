using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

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

    /// <summary>The levels that introduce one special cell each.</summary>
    public static TheoryData<string> Introductions =>
        [.. Directory.GetFiles(Assets.PathOf("levels/Cells"), "*.json").Select(file => Path.GetFileName(file))];

    [Theory, MemberData(nameof(Introductions))]
    public void Its_level_can_be_won_however_often_it_is_interrupted(string file)
    {
        using var level = new PlayedLevel(LevelConfig.FromFile(Assets.PathOf($"levels/Cells/{file}"))!);
        level.PlayToEnd();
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
