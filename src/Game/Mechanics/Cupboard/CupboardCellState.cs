using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// One half of a cupboard that stands on two cells. Its cost is one more than the cups in it. The first clear beside either half, or hit on
/// it, breaks the doors, and each further one takes a cup, from the other half when this one is empty.
/// </summary>
abstract class CupboardCellState(CellStateSetup setup) : ACellState<CupboardCellStateData>(setup)
{
    public int Cups => Math.Max(0, Cost - 1);

    public sealed override bool CanUsePowerUp => !IsEmpty;

    public sealed override bool CanUseFireCracker => Cups > 0 || Other is { Cups: > 1 };

    protected CupboardCellState? Other { get; private set; }

    protected Cell OtherCell => Other!.Cell;

    protected bool IsEmpty => Cups == 0 && Other is null or { Cups: 0 };

    /// <summary>Whichever half comes here first finds the other one.</summary>
    public override void PostInit()
    {
        if (Other is not null)
            return;
        Other =
            Cell.Neighbours.Select(cell => cell.ACellStateObject).OfType<CupboardCellState>().FirstOrDefault(IsOtherHalf)
            ?? throw new InvalidDataException($"No other half of the cupboard {Data.CupboardId} stands beside this one.");
        Other.Other = this;
    }

    public sealed override void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        if (SelectiveNeighborsRequired?.Contains(cell.Index) != false)
            Hit(this);
    }

    public sealed override void PowerUpUsed() => Hit(this);

    public sealed override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (IsEmpty)
            data.BecomeOpen();
    }

    public abstract void Hit(CupboardCellState half);

    bool IsOtherHalf(CupboardCellState half) => half.State != State && half.Other is null && half.Data.CupboardId == Data.CupboardId;
}

sealed class CupboardCellStateData
{
    /// <summary>The same for both halves.</summary>
    [RangeRestriction(1, 100)]
    public int CupboardId;

    /// <summary>The doors are broken. Only the first half knows.</summary>
    public bool DoorOpen;
}
