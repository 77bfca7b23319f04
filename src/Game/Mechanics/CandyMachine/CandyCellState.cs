/*
 * Keeps one cell of a long candy locked until its machine has eaten the units on it. The machine
 * lowers Cost from outside and calls Open when its pulling animation is over; clears and held
 * stacks beside the candy are only passed on to the machine as movement.
 */
using System.Numerics;
using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>A cell on which a long candy lies, so many units of it as its cost. Its machine shows it, and frees the cell.</summary>
sealed class CandyCellState : ACellState<CandyCellStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.Candy)
    {
        Icon = new(() => CandyMachineCandy.Icon),
        MechanicState = CellState.CandyMachine,
        Demonstration = CandyMachineCellState.Settings.Demonstration,
    };

    CandyMachineCellState? _machine;

    public CandyCellState(CellStateSetup setup)
        : base(setup)
    {
        // At least one unit, or the machine would find nothing to pull here.
        Cost = Math.Max(1, Cost);
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
    }

    public Cell Place => Cell;

    public override bool CanUsePowerUp => false;

    /// <summary>
    /// Searches the states of other cells, so it waits for PostInit. A candy without a machine
    /// could not be freed, hence the exception.
    /// </summary>
    public override void PostInit() =>
        _machine = FindMachine() ?? throw new InvalidDataException($"No candy machine has the id {Data.Id}.");

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => _machine?.PlayShakeAnimation();

    public override void NeighborHighlighted((int Row, int Col) index, bool isOn)
    {
        if (isOn)
            _machine?.CandyHighlighted();
    }

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        // Cost reaches 0 before the animation ends and Open runs, so a board kept in between
        // stores the cell as open.
        if (Cost == 0)
            data.BecomeOpen();
    }

    /// <summary>The nearest with its id.</summary>
    public CandyMachineCellState? FindMachine() =>
        Grid
            .Cells.Values.Select(cell => cell.ACellStateObject)
            .OfType<CandyMachineCellState>()
            .Where(machine => machine.Id == Data.Id)
            .MinBy(machine => DistanceTo(machine.Place));

    /// <summary>
    /// The candy picks its nearest machine by this, and the machine sorts its candies by it to eat
    /// the farthest first.
    /// </summary>
    public float DistanceTo(Cell cell) => Vector3.Distance(Cell.Position, cell.Position);

    public void Open()
    {
        var cell = Cell;
        cell.ChangeCellDataToOpenState();
        cell.StateReAssign();
        cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
    }
}
