using System.Globalization;
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// The cell on which a snake lies with its head and its crown. Its cost is the snake's length in half cells; a body cell costs two less than
/// the one before it. When nothing is left the player gets the crown.
/// </summary>
sealed class SnakeTailCellState : SnakeCellState
{
    public static readonly CellStateProperties Settings = new(CellState.SnakeTail)
    {
        Icon = new(() => SnakeTailHex.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.SnakeTail, Cost = 3 },
            new()
            {
                Row = 1,
                State = CellState.SnakeBody,
                Cost = 1,
            },
        ],
    };

    // A clear takes half of the way from one cell to the next.
    const float Step = HexFlatTop.Z_DELTA;
    const float Shortest = 2.3f;

    readonly SnakeTailHex _head;
    SnakeCarpet? _carpet;

    public SnakeTailCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        _head = Show(new SnakeTailHex());
    }

    float Length => Cost == 0 ? 0 : Step * (Cost - 2) + Shortest;

    /// <summary>The carpet lies over all cells that follow one another; the level tells how long it was at first.</summary>
    public override void PostInit()
    {
        if (!int.TryParse(Cell.AdditionalParam, CultureInfo.InvariantCulture, out int whole) || whole <= 0)
            Cell.AdditionalParam = $"{whole = (int)MathF.Ceiling(Length)}";
        Vector3[] way = [.. Body().Select(cell => cell.Position - Cell.Position)];
        if (way.Length == 0)
            return;
        _head.TurnAwayFrom(way[0]);
        _carpet = Show(new SnakeCarpet(way, whole));
        _carpet.Unroll(Length);
    }

    public override void NeighborHighlighted((int Row, int Col) index, bool isOn)
    {
        base.NeighborHighlighted(index, isOn);
        _carpet?.Notice(isOn);
    }

    protected override void Shorten()
    {
        if (Cost < 1)
            return;
        Cost = Cost < 3 ? 0 : Cost - 1;
        _carpet?.RollUp(Length);
        if (Cost > 0)
        {
            _head.Flinch();
            return;
        }
        GoalTracker.CellStateChanged(CellState.SnakeTail);
        Queue(GiveCrown());
    }

    IEnumerable<Cell> Body()
    {
        for (var cell = Next(Cell); cell is not null; cell = Next(cell))
            yield return cell;

        Cell? Next(Cell last) =>
            HexFlatTop
                .GetNeighbours(last.Index)
                .Select(Grid.CellAtIndex)
                .FirstOrDefault(cell => cell is { State: CellState.SnakeBody } && IsOfThisSnake(cell) && cell.Cost == last.Cost - 2);
    }

    IEnumerator<Wait> GiveCrown()
    {
        yield return Wait.For(_head.ThrowCrown());
        FlyToGoal(_head.TakeCrown());
        _carpet?.Leave();
        _head.Leave();
        Open();
    }
}
