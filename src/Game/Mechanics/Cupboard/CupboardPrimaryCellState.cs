/*
 * Takes the hits for a cupboard of two cells. The first hit only opens the doors; later ones lower
 * the Cost of a half and queue the throw of one cup. When the model has no cups left, both cells
 * turn to their open state and sorting is checked again. The secondary half passes its hits on to
 * this one.
 */
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>The half of a cupboard that keeps its doors, and shows all of it.</summary>
sealed class CupboardPrimaryCellState(CellStateSetup setup) : CupboardCellState(setup)
{
    public static readonly CellStateProperties Settings = new(CellState.CupboardPrimary)
    {
        Icon = new(() => CupboardHex.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.CupboardPrimary, Cost = 2 },
            new()
            {
                Row = 1,
                State = CellState.CupboardSecondary,
                Cost = 1,
            },
        ],
    };

    CupboardHex _cupboard = null!;

    public override void PostInit()
    {
        base.PostInit();
        // The order of the cups sets the sides: 0 is this cell, 1 the other, as TakeCup is told
        // below.
        _cupboard = Show(new CupboardHex(OtherCell.Position - Cell.Position, [Cups, Other!.Cups], Data.DoorOpen));
        if (IsEmpty)
            Open();
    }

    public override void Hit(CupboardCellState half)
    {
        if (IsEmpty)
            return;
        if (!Data.DoorOpen)
        {
            Data.DoorOpen = true;
            Queue(_cupboard.BreakDoors());
            return;
        }
        // A half without cups passes the hit on: with 0 cups here and 2 there, a hit here takes
        // one from there.
        if (half.Cups == 0)
            half = half == this ? Other! : this;
        // The cost falls at once, but the cup leaves only when its turn in the queue comes. That
        // is why TakeCup asks the model, not the cost, whether to open.
        half.Cost--;
        Earn();
        Queue(TakeCup(half == this ? 0 : 1));
    }

    IEnumerator<Wait> TakeCup(int side)
    {
        yield return Wait.For(_cupboard.ThrowCup(side));
        FlyToGoal(_cupboard.TakeCup(side));
        // Another cup may still wait for its turn.
        if (_cupboard.IsEmpty)
            Open();
    }

    void Open()
    {
        _cupboard.Shatter();
        foreach (var cell in new[] { OtherCell, Cell })
        {
            cell.ChangeCellDataToOpenState();
            cell.StateReAssign();
        }
        ReValidateSorting();
    }
}
