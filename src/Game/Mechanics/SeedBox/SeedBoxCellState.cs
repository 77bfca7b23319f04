using TessaSort.App;
using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// A crate with as many seed pouches as its cost. Each clear beside it and each hit empties one over another cell, where grass comes up:
/// on a free one if there is any, else under a stack, else under what can stand on grass. Without such a cell it counts as grass at once.
/// </summary>
sealed class SeedBoxCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.SeedBox)
    {
        Icon = new(() => GrassMeshes.Icon),
        TrailColor = GrassMeshes.Trail,
        HammerHeight = 2,
        MostCost = SeedBoxHex.MostPouches,
    };

    const float Flight = 1.1f;

    // It stands until its last seeds have landed, and never longer.
    const float LastPouch = 3;

    readonly SeedBoxHex _box;
    int _flying;

    public SeedBoxCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        _box = Show(new SeedBoxHex(Cost));
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => ThrowSeeds();

    public override void PowerUpUsed() => ThrowSeeds();

    void ThrowSeeds()
    {
        if (Cost == 0)
            return;
        Cost--;
        if (Cost == 0)
        {
            Cell.LockCellForSeconds(LastPouch);
            Cell.SetState(CellState.Open);
        }
        _flying++;
        var seeds = _box.TakeSeeds();
        if (Sow() is { } target)
            Throw(seeds, target, Flight, 3)
                .OnComplete(() =>
                {
                    SeedBoxHex.Land();
                    target.EnableGrass();
                    HaveLanded();
                });
        else
        {
            GoalTracker.ItemCollected(CellState.Grass);
            FlyToGoal(seeds.WorldPosition).OnComplete(HaveLanded);
            seeds.Destroy();
        }
    }

    // The cell is grass from now on, though that is not yet seen.
    Cell? Sow()
    {
        Cell[] cells = [.. Grid.Cells.Values.Where(cell => !cell.IsTemporaryLocked && cell.TopType != HexType.Car)];
        var open = CellUtilities.GetCellsByPriority(
            cells,
            static cell => CellUtilities.FreeCells(cell) && !cell.IsLowerLayerState,
            CellUtilities.OpenCellsWithBlock
        );
        if (open.Count > 0)
        {
            var target = open.Random();
            target.SetCellDataCurrentState(1, CellState.Grass, HexType.None, 0, "{}");
            target.UpdateCellFromCellData();
            return target;
        }
        Cell[] covered = [.. cells.Where(cell => cell is { CanHaveLowerLayerState: true, CellData.NextState: not CellState.Grass })];
        if (covered.Length == 0)
            return null;
        var beneath = covered.Random();
        beneath.SetCellDataNextState(1, CellState.Grass, HexType.None, 0, "{}");
        return beneath;
    }

    void HaveLanded()
    {
        _flying--;
        if (Cost == 0 && _flying == 0)
        {
            _box.Leave();
            Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
            Cell.ForceUnlockCell();
        }
        ReValidateSorting();
    }
}
