/*
 * Plays a level in memory: Search picks a move, Sort carries it out, and SolveGrid repeats both
 * until the cells settle, then clears full stacks and starts over, for a clear can open new moves.
 * Each place is held twice, as a SimulatorCell and as its SortingCell for the search, in two lists
 * of the same order, so an index from a found move is good for both. Copied boards share the
 * goals, so progress is reported only on request. The stack must already lie on the board when
 * SolveGrid is called.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>
/// A board without a scene, which plays itself to rest after each stack. One that only tries something out reports nothing, and so can be
/// played beside others.
/// </summary>
sealed class SimulatorGrid
{
    // How many positions the game itself looks at for its next move, and how many are enough to see what a stack would be good for.
    const int RecursionCap = 1000;
    const int GlanceCap = 12;

    readonly LevelGoalTracker _goals;
    readonly Random _random;
    readonly List<SimulatorCell> _cells;
    readonly List<SortingCell> _sorting;
    readonly List<(SimulatorCell Cell, HexType Type, int Count)> _merges = [];

    public SimulatorGrid(LevelConfig level, LevelGoalTracker goals, Random random)
    {
        (_goals, _random) = (goals, random);
        // Cells of an unknown state are left out and count as gaps: Find gives null for them and
        // they are nobody's neighbours.
        _cells = [.. level.LevelData.Cells.Where(static cell => cell.State.IsKnown()).Select(cell => new SimulatorCell(cell, goals))];
        _sorting = Connect();
        SetupMovementPaths();
    }

    public SimulatorGrid(SimulatorGrid other, Random random)
    {
        (_goals, _random) = (other._goals, random);
        _cells = other._cells.ConvertAll(static cell => new SimulatorCell(cell));
        _sorting = Connect();
        Copy(other);
    }

    public IReadOnlyList<SimulatorCell> Cells => _cells;

    /// <summary>Counts how often something was cleared.</summary>
    public int Pass { get; private set; }

    public int EmptyCellsCount => _cells.Count(static cell => cell.IsAvailable);

    public SimulatorCell? Find((int Row, int Col) index) => _cells.Find(cell => cell.Index == index);

    /// <summary>Becomes what another board of the same level is now.</summary>
    public void Copy(SimulatorGrid other)
    {
        // Cells are paired by position in the list, so both boards must hold the same cells in the
        // same order.
        for (int i = 0; i < _cells.Count; i++)
        {
            _cells[i].Copy(other._cells[i]);
            var (road, from) = (_sorting[i].MovementPath, other._sorting[i].MovementPath);
            road.Clear();
            // The other road is made of the other board's cells. Each is replaced by the own cell
            // at the same position, or a car here would follow a road over there.
            foreach (var cell in from)
                road.Add(_sorting[other._sorting.IndexOf(cell)]);
            _sorting[i].MovementIndex = other._sorting[i].MovementIndex;
        }
    }

    /// <summary>Lets tiles flow and clears full stacks until nothing moves any more.</summary>
    /// <returns>What that was worth.</returns>
    public SortDataValue SolveGrid(List<HexType> topTrayTypes, (int Row, int Col) lastPlacedIndex, bool reportProgress)
    {
        var value = new SortDataValue();
        while (true)
        {
            int moves = 0;
            while (Search(topTrayTypes, lastPlacedIndex, reportProgress ? RecursionCap : GlanceCap) is { IsValid: true } best)
            {
                moves++;
                if (Sort(_cells[best.SourceIndex], _cells[best.DestinationIndex], reportProgress))
                    value.MovementDistance++;
            }
            value.IterationCount += moves;
            // Emptied before moves is tested, so a round without moves finds no merges and
            // returns. Three moves and a clear raise Pass by one, and a second round looks for
            // what that opened.
            _merges.Clear();
            if (moves > 0)
                foreach (var cell in _cells)
                    if (cell.IsMergeAble)
                        Merge(cell);
            if (_merges.Count == 0)
                return value;
            Pass++;
            // The clears are all gathered first, so that each cell reacts to the whole round and
            // not to a part of it.
            foreach (var cell in _cells)
                value += cell.HexesMerges(_merges, reportProgress, this);
        }

        void Merge(SimulatorCell cell)
        {
            var (type, count) = cell.Merge();
            _merges.Add((cell, type, count));
            value.TotalMerges += count;
            if (reportProgress)
                _goals.HexMerged(count, type);
        }
    }

    /// <summary>Where a firecracker helps most, or a fist.</summary>
    public SimulatorCell? GetCellForFireCracker(IReadOnlyList<SimulatorCell> cells)
    {
        SimulatorCell[] eligible =
        [
            .. cells.Where(static cell =>
                cell.State != CellState.FireCracker
                && !cell.IsMergeAble
                && cell.TopType != HexType.Car
                && (!cell.IsGlobalLocked || cell.State == CellState.Curtain)
            ),
        ];
        // The first group with a cell in it decides: the temporary blocker of lowest Cost, then by
        // chance a generator, grass, an open cell with tiles, or whatever is left. Null means that
        // nothing was eligible.
        return eligible.Where(static cell => cell.IsTemporaryBlocker).MinBy(static cell => cell.Cost)
            ?? Any(eligible, static cell => cell.IsGeneratorState)
            ?? Any(eligible, static cell => cell.State == CellState.Grass)
            ?? Any(eligible, static cell => cell.State == CellState.Open && cell.TypesAlgo.Count > 0)
            ?? Any(eligible, static _ => true);
    }

    /// <summary>One of them by chance; null when there is none.</summary>
    public SimulatorCell? Any(IReadOnlyList<SimulatorCell> cells, Func<SimulatorCell, bool> isOne) =>
        cells.Where(isOne).ToArray() is { Length: > 0 } some ? some[_random.Next(some.Length)] : null;

    /// <summary>
    /// Both ends are included, though Next leaves out its upper bound: Any(1, 3) gives 1, 2 or 3.
    /// </summary>
    public int Any(int least, int most) => _random.Next(least, most + 1);

    /// <summary>One of those that are in play.</summary>
    public HexType AnyColor() => HexTypes.TypeFromInt(Any(1, _goals.LevelConfig?.ThresholdAt(_goals.TotalHexMerged)?.MaxTypes ?? 3) - 1);

    /// <summary>
    /// The cheap look at the neighbours comes first, because SolveGrid asks again after each move.
    /// NoMove has to be invalid, or that loop would not end.
    /// </summary>
    SortDataValue Search(List<HexType> trayTypes, (int Row, int Col) lastPlaced, int cap) =>
        HasMatchingNeighbours()
            ? new TessaSortingAlgorithm(
                _sorting,
                trayTypes,
                prioritizeEmptyCells: EmptyCellsCount < 3,
                prioritizeEmptyCellsOverIterations: false,
                lastPlaced,
                cap,
                isTrayMatchesEnabled: true
            ).Sort()
            : SortDataValue.NoMove;

    // Most boards are at rest, which is seen at once.
    bool HasMatchingNeighbours()
    {
        // A car counts without any match. For other types only the giving cell's locks are
        // checked, so true means that a search is worthwhile, not that there is a move.
        foreach (var cell in _sorting)
        {
            var type = cell.TopType;
            if (type == HexType.Car)
                return true;
            if (type == HexType.None || cell.IsGlobalLocked || cell.NeighborMergeRequired > 0)
                continue;
            foreach (var other in cell.Neighbors)
                if (other.TopType == type)
                    return true;
        }
        return false;
    }

    // True when a car has moved.
    bool Sort(SimulatorCell source, SimulatorCell destination, bool reportProgress)
    {
        var run = source.Merge();
        bool isCar = run.Type == HexType.Car;
        if (destination.State == CellState.CarParking)
        {
            if (reportProgress)
                _goals.CellStateChanged(CellState.CarParking);
        }
        else
        {
            destination.AddTypes(run);
            if (isCar)
            {
                destination.Sorting.MovementIndex = source.Sorting.MovementIndex;
                destination.Sorting.MovementPath.AddRange(source.Sorting.MovementPath);
            }
        }
        // Only now, after the destination has taken over the road; cleared earlier, there would be
        // nothing left to copy.
        if (isCar)
            source.Sorting.MovementPath.Clear();
        return isCar;
    }

    /// <summary>
    /// Must run before roads are set or copied, since both need the list it returns, which keeps
    /// the order of _cells. Indices without a cell are skipped.
    /// </summary>
    List<SortingCell> Connect()
    {
        var byIndex = _cells.ToDictionary(static cell => cell.Index);
        foreach (var cell in _cells)
        foreach (var index in HexFlatTop.GetNeighbours(cell.Index))
            if (byIndex.TryGetValue(index, out var neighbour))
            {
                cell.Neighbours.Add(neighbour);
                cell.Sorting.Neighbors.Add(neighbour.Sorting);
            }
        foreach (var cell in _cells)
            cell.Update();
        return _cells.ConvertAll(static cell => cell.Sorting);
    }

    // A road leads straight to a parking place. Of several, a car takes the shortest, or the one on which it is the first in line.
    void SetupMovementPaths()
    {
        int given = 0;
        var queued = new HashSet<SimulatorCell>();
        foreach (var parking in _cells.Where(static cell => cell.State == CellState.CarParking))
        {
            var way = HexFlatTop.Neighbours[Math.Clamp(parking.Cost, 0, HexFlatTop.Neighbours.Count - 1)];
            var place = HexFlatTop.GetPositionForIndex(parking.Index);
            List<SortingCell> passed = [parking.Sorting];
            // Counts just the cars that took this road, so one that keeps its road to another
            // place holds nobody up here.
            int onRoad = 0;
            while (Find(HexFlatTop.GetIndexFromPosition(place += way)) is { } next)
            {
                if (next.TopType == HexType.Car)
                {
                    if (onRoad > 0)
                        queued.Add(next);
                    var road = next.Sorting.MovementPath;
                    // passed.Count is the length of the way: with two cells in between it is 3. A
                    // car takes it if it has no road, if this one is shorter, or if it is first
                    // here but stood behind another on an earlier road.
                    if (road.Count == 0 || road.Count > passed.Count || onRoad == 0 && queued.Contains(next))
                    {
                        road.Clear();
                        // The list starts at the parking place, but a car starts at the other end:
                        // P, A, B becomes the road B, A, P.
                        road.AddRange(Enumerable.Reverse(passed));
                        next.Sorting.MovementIndex = given++;
                        onRoad++;
                    }
                }
                passed.Add(next.Sorting);
            }
        }
    }
}
