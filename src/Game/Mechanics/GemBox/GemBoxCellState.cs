using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A cart full of gems, as many as its cost. Each clear beside it and each hit throws one onto a free neighbour, where it waits to be
/// collected; where there is no room it counts at once. An empty cart goes.
/// </summary>
sealed class GemBoxCellState : ACellState<GemBoxStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.GemBox) { Icon = new(() => GemHex.Icon), HammerHeight = 1 };

    // What was cleared beside it is gone by then, and has made room.
    const float Pause = 0.9f;

    // Who comes back sees the board first.
    const float PauseAfterReturn = 1.5f;

    const float Apart = 0.15f;

    readonly GemBoxHex _box;

    public GemBoxCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        Data.GemsToThrow = Math.Min(Data.GemsToThrow, Cost);
        _box = Show(new GemBoxHex(Cost));
    }

    public override void PostInit()
    {
        if (Data.GemsToThrow > 0)
            Queue(ThrowGems(PauseAfterReturn));
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => AskForGem(Cost > 1 ? Pause : 0);

    public override void PowerUpUsed() => AskForGem(0);

    void AskForGem(float pause)
    {
        if (Data.GemsToThrow >= Cost)
            return;
        Data.GemsToThrow++;
        if (Data.GemsToThrow == 1)
            Queue(ThrowGems(pause));
    }

    IEnumerator<Wait> ThrowGems(float pause)
    {
        if (pause > 0)
        {
            _box.Rattle(pause);
            yield return Wait.Seconds(pause);
        }
        while (Data.GemsToThrow > 0)
        {
            float rest = Apart * Data.GemsToThrow;
            Data.GemsToThrow--;
            Cost--;
            ThrowGem();
            if (Cost == 0)
                Open();
            ReValidateSorting();
            yield return Wait.Seconds(rest);
        }
    }

    void ThrowGem()
    {
        var stone = _box.TakeGem(Cost);
        var free = Cell.Neighbours.Where(CellUtilities.FreeCells).ToList();
        // The last free cell of a board is never filled.
        if (free.Count == 0 || Grid.Cells.Values.Count(CellUtilities.FreeCells) < 2)
        {
            GoalTracker.CellStateChanged(CellState.Gem);
            FlyToGoal(stone);
            return;
        }
        var target = free.Random();
        var gem = Cell.Add(new GemHex { Scale = stone.Scale });
        gem.WorldPosition = stone.WorldPosition;
        stone.Destroy();
        target.UpdateCellDataCurrentState(1, CellState.Gem, HexType.None, 0, "{}");
        target.StateReAssign(gem);
    }

    void Open()
    {
        Cell.LockCellForSeconds(0.7f);
        Cell.SetState(CellState.Open);
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
        _box.Leave();
    }
}
