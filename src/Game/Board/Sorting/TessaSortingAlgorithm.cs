using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace TessaSort.Board;

/// <summary>
/// One search for the best next move: cars first, then the top run of a stack that goes to a neighbour of its colour. It plays every
/// line of moves on the copies, takes it back, and prefers the move whose best line ends best; of equals the one met first.
/// </summary>
public ref struct TessaSortingAlgorithm(
    List<SortingCell> cells,
    List<HexType> trayTypes,
    bool prioritizeEmptyCells,
    bool prioritizeEmptyCellsOverIterations,
    (int Row, int Col) lastIndexPlaced,
    int recursionCountCap,
    bool isTrayMatchesEnabled
)
{
    const int MostNeighbours = 6;

    // The runtime would compile these well only after many searches, and the first ones would cost a frame each.
    const MethodImplOptions Hot = MethodImplOptions.AggressiveOptimization;

    int _recursionCount;
    bool _hasCars;

    // What the copies are worth as they stand, kept up to date with every move.
    SortDataValue _present;

    public SortDataValue Sort()
    {
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Position = i;
            _hasCars |= cells[i].IsTopTypeSpecialMoveObject;
        }
        if (_hasCars && SpecialMovement() is { IsValid: true } drive)
            return drive;
        _present = SortDataValue.NoMove;
        foreach (var cell in cells)
        {
            cell.UpdateFlow();
            Weigh(cell, 1);
        }
        return Algo(0);
    }

    // The first car whose whole road is free goes, else the one that gets farthest; of equals the one whose turn is earlier.
    readonly SortDataValue SpecialMovement()
    {
        var best = SortDataValue.NoMove;
        int farthest = 0;
        int turn = 0;
        foreach (var car in cells)
        {
            if (!car.IsTopTypeSpecialMoveObject)
                continue;
            int next = car.MovementPath.LastIndexOf(car) + 1;
            int distance = SpecialMovementDistance(car, includeMergeables: false);
            if (distance == 0)
                continue;
            if (next + distance == car.MovementPath.Count)
                distance = int.MaxValue;
            if (distance < farthest || (distance == farthest && car.MovementIndex >= turn))
                continue;
            (farthest, turn) = (distance, car.MovementIndex);
            (best.SourceIndex, best.DestinationIndex) = (car.Position, car.MovementPath[next].Position);
        }
        return best;
    }

    /// <summary>The free cells ahead of a car; those about to be cleared may count as free.</summary>
    static int SpecialMovementDistance(SortingCell car, bool includeMergeables)
    {
        var path = car.MovementPath;
        int start = path.LastIndexOf(car) + 1;
        int end = start;
        while (end < path.Count && IsPassable(path[end], includeMergeables))
            end++;
        return end - start;
    }

    static bool IsPassable(SortingCell cell, bool includeMergeables) =>
        !cell.IsGlobalLocked
        && cell.NeighborMergeRequired == 0
        && (cell.TopType == HexType.None || (includeMergeables && cell.Types[cell.Played].Count >= TessaSortMerge.MergeTarget));

    [MethodImpl(Hot)]
    SortDataValue Algo(int iteration)
    {
        var best = SortDataValue.NoMove;
        if (++_recursionCount >= recursionCountCap)
            return best;
        foreach (var source in CollectionsMarshal.AsSpan(cells))
        {
            if (source.FlowingType == HexType.None)
                continue;
            foreach (var destination in CollectionsMarshal.AsSpan(source.Neighbors))
            {
                if (destination.FlowingType != source.FlowingType)
                    continue;
                var value = ValueOf(source, destination, iteration);
                if (!best.IsValid || value.CompareTo(best, prioritizeEmptyCells, prioritizeEmptyCellsOverIterations) > 0)
                    best = value;
            }
        }
        return best;
    }

    [MethodImpl(Hot)]
    SortDataValue ValueOf(SortingCell source, SortingCell destination, int iteration)
    {
        var before = _present;
        var type = source.FlowingType;
        int count = source.Types[source.Played].Count;
        ref var below = ref CollectionsMarshal.AsSpan(destination.Types)[destination.Played];
        Weigh(source, -1);
        Weigh(destination, -1);
        source.Played++;
        source.UpdateFlow();
        below.Count += count;
        Weigh(source, 1);
        Weigh(destination, 1);

        var value = Algo(iteration + 1);
        if (!value.IsValid)
            value = CalculateValue(iteration);
        bool isFreed = source.Played < source.Types.Count;
        bool isAwaited = isFreed && isTrayMatchesEnabled && trayTypes.Contains(source.TopType) && source.HasEmptyNeighbours;
        value.SourceIndex = source.Position;
        value.DestinationIndex = destination.Position;
        value.TilesFreed = isFreed ? 1 : 0;
        value.SecondTypeTrayMatches = isAwaited ? 1 : 0;
        value.SourceLastPlaced = source.Index != lastIndexPlaced ? 1 : 0;

        below.Count -= count;
        source.Played--;
        source.FlowingType = type;
        _present = before;
        return value;
    }

    readonly SortDataValue CalculateValue(int iteration)
    {
        var value = _present;
        value.IterationCount = iteration;
        if (_hasCars)
            foreach (var cell in cells)
                if (cell.IsTopTypeSpecialMoveObject)
                    value.MovementDistance += SpecialMovementDistance(cell, includeMergeables: true);
        return value;
    }

    // Adds what a cell is worth, or takes it away. It depends on no other stack, so that only what moves is weighed again.
    [MethodImpl(Hot)]
    void Weigh(SortingCell cell, int sign)
    {
        int runs = cell.Types.Count - cell.Played;
        if (runs == 0)
        {
            if (cell.NeighborMergeRequired < 1)
                _present.TotalEmptyCells += sign;
            return;
        }
        var (type, count) = cell.Types[cell.Played];
        if (count < TessaSortMerge.MergeTarget)
            return;
        _present.TotalMerges += sign * count;
        _present.TotalNeighboursAffected += sign * NeighboursAffected(cell, type);
        if (cell.SelfMergesRequired > 0)
            _present.TotalCellsAffected += sign;
        if (runs == 1)
            _present.TotalEmptyCells += sign;
    }

    // How many of the cells around would be helped by a clear of the colour. A snake is one, however many cells it lies on.
    [MethodImpl(Hot)]
    static int NeighboursAffected(SortingCell cell, HexType type)
    {
        int affected = 0;
        Span<int> snakes = stackalloc int[MostNeighbours];
        int snakesMet = 0;
        foreach (var neighbour in CollectionsMarshal.AsSpan(cell.Neighbors))
        {
            if (neighbour.RequiredType != HexType.None && !HexTypes.HasType(neighbour.RequiredType, type))
                continue;
            if (neighbour.CellState is CellState.SnakeBody or CellState.SnakeTail)
            {
                if (!snakes[..snakesMet].Contains(neighbour.ParamOne))
                    snakes[snakesMet++] = neighbour.ParamOne;
            }
            else if (neighbour.SelectiveNeighborsRequired is { Length: > 0 } selected)
                affected += selected.Contains(cell.Index) ? 1 : 0;
            else if (neighbour.CellState != CellState.SoilBomb && neighbour.NeighborMergeRequired > 0)
                affected++;
        }
        return affected + snakesMet;
    }
}
