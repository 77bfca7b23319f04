using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A jelly in two or three pieces, each of which lies towards some of the sides of its cell. A clear on a side takes the piece that lies there;
/// a hit takes the first one.
/// </summary>
sealed class JellyCellState : ACellState<JellyStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.Jelly)
    {
        Icon = new(() => JellyHex.Icon),
        HammerHeight = 1,
        Demonstration = [new() { State = CellState.Jelly, Cost = 2 }],
    };

    readonly JellyHex _jelly;

    public JellyCellState(CellStateSetup setup)
        : base(setup)
    {
        Data.Mend();
        int pieces = Data.Pieces;
        if (Data.JelliesStatus.Count != pieces)
            Data.JelliesStatus = [.. Enumerable.Range(0, pieces).Select(piece => piece < Math.Max(1, Cost))];
        Cost = Data.JelliesStatus.Count(isThere => isThere);
        _jelly = Show(new JellyHex(Data.Segments, Data.Rotation, Data.JelliesStatus));
    }

    public override bool CanUsePowerUp => Cost > 0;

    public override (int Row, int Col)[]? SelectiveNeighborsRequired =>
        Cost > 0 ? [.. Cell.Neighbours.Where(cell => Data.JelliesStatus[PieceTowards(cell)]).Select(cell => cell.Index)] : null;

    public override void PostInit()
    {
        if (Cost == 0)
            Open();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        if (!Cell.IsTemporaryLocked)
            Take(PieceTowards(cell));
    }

    public override void PowerUpUsed() => Take(Data.JelliesStatus.IndexOf(true));

    public override void HexPlaced(Cell cell)
    {
        if (Cell.Neighbours.Contains(cell))
            _jelly.Wobble();
    }

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (Cost == 0)
            data.BecomeOpen();
    }

    int PieceTowards(Cell cell) => Data.GetJellyIndexOnRotation(CellUtilities.GetDirection(Cell.Index, cell.Index));

    void Take(int piece)
    {
        if (piece < 0 || !Data.JelliesStatus[piece])
            return;
        Data.JelliesStatus[piece] = false;
        Cost--;
        Earn();
        Queue(Steps(piece));
    }

    IEnumerator<Wait> Steps(int piece)
    {
        yield return Wait.For(_jelly.Loosen(piece));
        FlyToGoal(_jelly.TakePiece(piece));
        // Another piece may still wait for its turn.
        if (Cost == 0 && _jelly.IsEmpty)
            Open();
    }

    void Open()
    {
        _jelly.Leave();
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        ReValidateSorting();
    }
}

sealed class JellyStateData
{
    const int Sides = 6;

    /// <summary>How many sides a piece lies towards: 2 or 3.</summary>
    [RangeRestriction(2, 3)]
    public int Segments = 3;

    /// <summary>The side at which the first piece begins, clockwise from the top.</summary>
    [RangeRestriction(0, 5)]
    public int Rotation;

    /// <summary>Which pieces are still there.</summary>
    public List<bool> JelliesStatus = [];

    public int Pieces => Sides / Segments;

    /// <summary>There are no other pieces.</summary>
    public void Mend()
    {
        if (Segments is not (2 or 3))
            Segments = 3;
    }

    /// <summary>The piece that lies in a direction.</summary>
    public int GetJellyIndexOnRotation(int direction) => ((direction - Rotation) % Sides + Sides) % Sides / Segments;
}
