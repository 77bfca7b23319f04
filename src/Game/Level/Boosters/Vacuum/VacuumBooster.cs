using TessaSort.Analytics;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Takes every tile of one colour off the board and out of the tray.</summary>
sealed class VacuumBooster(BoosterPlay play, Booster booster) : BoosterAction(play, booster)
{
    /// <summary>After it, so many sets of the tray are easy ones.</summary>
    const int EASY_TRAY = 4;

    /// <summary>What it took, each time that it was used.</summary>
    public static event Action<VacuumUsageBreakdownData>? Collected;

    /// <summary>Its tiles go, too.</summary>
    public override bool HidesTray => false;

    Tray Tray => Play.Tray;

    public override bool CanExecute(Cell cell) => CanTake(cell) && !cell.IsGlobalLocked && cell.TopType != HexType.Car;

    public override IEnumerator<Wait> Execute(Cell? cell)
    {
        var type = cell!.TopType;
        var machine = Tray.Add(new VacuumAnimation(type));
        yield return Wait.For(machine.Come());
        Play.Targets.Hide();
        var stacks = Play.IsOver ? [] : Collect(type);
        if (stacks.Count > 0)
        {
            Count(stacks, type, cell);
            yield return Wait.For(machine.Swallow(stacks));
            BlockMergeParticle
                .Create(machine.MouthPlace, type)
                .OnComplete(() => cell.TellGoalView(GameHudScorePositions.ChangeHexToLevelGoalType(type)));
            Tray.CheckTrayStatus();
            Tray.VacuumUsed();
        }
        machine.Leave();
    }

    // What is about to be cleared is left alone.
    static bool CanTake(Cell cell) => cell is { IsVacuumPicked: true, Blocks.Count: > 0 } && !cell.IsMergeAble(TessaSortMerge.MergeTarget);

    List<TakenTiles> Collect(HexType type)
    {
        var cells = Board.GridSystem.Cells.Values.Where(CanTake).ToArray();
        List<TakenTiles> all =
        [
            .. cells.Select(cell => new TakenTiles(cell.BringAllBlocksOfTopAbove(type), cell)),
            .. Tray.TrayItems.Select(item => new TakenTiles(item.GetBlocks(type), null)),
        ];
        all.RemoveAll(static taken => taken.Tiles.Count == 0);
        return all;
    }

    // All in one frame, so that nobody can lose a part of it.
    void Count(List<TakenTiles> all, HexType type, Cell tapped)
    {
        int total = all.Sum(static taken => taken.Tiles.Count);
        Board.LevelGoalTracker.HexMerged(total, type);
        tapped.TellMerged(null, type, total);
        Board.SpawningAlgorithm.SetupEasyTray(easyMode: false, easyModeTemp: true, EASY_TRAY);
        Used();
        var board = all.FindAll(static taken => taken.Cell is not null);
        int tiles = board.Sum(static taken => taken.Tiles.Count);
        Collected.Tell(new VacuumUsageBreakdownData(tiles, board.Count, total - tiles, all.Count - board.Count));
    }
}

/// <summary>What one stack loses: on a cell, or in the tray when it is none.</summary>
sealed record TakenTiles(IReadOnlyList<Block> Tiles, Cell? Cell);
