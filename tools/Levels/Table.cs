/*
 * Holds the cells of a level and plays stacks on them, counting what is cleared and collected.
 * Place lays a stack, then Settle moves runs as the search proposes until none can move, and Clear
 * removes the full ones; both repeat until nothing more is cleared. Copy gives an independent
 * board, so that a move can be tried and weighed by Worth without touching this one. Availability
 * is stored in each cell, so Refresh must follow any change to tiles or locks before free places
 * are counted or searched.
 */
using TessaSort.Board;

namespace TessaSort.Levels;

/// <summary>A board without anything to look at, to play many levels on in little time. Its tiles flow by the game's own search.</summary>
sealed class Table
{
    static readonly List<HexType> NoTray = [];

    /// <summary>
    /// A cell's position in this list is its place, which callers, _locks and Copy rely on; the
    /// order must not change after construction.
    /// </summary>
    readonly List<SortingCell> _cells = [];

    // Which cells open at which number of cleared tiles.
    readonly List<(int Place, int Total)> _locks = [];
    readonly TessaSortAlgoRecursive _search;

    public Table(LevelData level, int look)
    {
        _search = new() { RecursionCountCap = look };
        foreach (var data in level.Cells)
        {
            var cell = new SortingCell { Index = data.Index, CellState = data.State };
            Put(cell, data.Types);
            if (data.State == CellState.Grass)
                cell.SelfMergesRequired = data.Cost;
            else if (data.State is CellState.Cost or CellState.LockHighRise)
            {
                cell.IsGlobalLocked = true;
                // The cell is not yet added, so the count is the place it is about to get.
                _locks.Add((_cells.Count, data.Cost));
            }
            // The lid is one step more.
            else if (data.State != CellState.Open)
                cell.NeighborMergeRequired = data.Cost + (data.State == CellState.FridgeCan ? 1 : 0);
            _cells.Add(cell);
        }
        // Neighbours need a second pass, since a cell may border on one that comes later in the
        // level.
        foreach (var cell in _cells)
        {
            var around = HexFlatTop.GetNeighbours(cell.Index);
            cell.Neighbors.AddRange(_cells.Where(other => around.Contains(other.Index)));
        }
        Refresh();
    }

    Table(Table other, int look)
    {
        _search = new() { RecursionCountCap = look };
        // The list can be shared because it is only filled while a level is read; the lock state
        // itself lies in each cell.
        _locks = other._locks;
        foreach (var cell in other._cells)
        {
            var copy = new SortingCell
            {
                Index = cell.Index,
                CellState = cell.CellState,
                NeighborMergeRequired = cell.NeighborMergeRequired,
                SelfMergesRequired = cell.SelfMergesRequired,
                IsCellAvailable = cell.IsCellAvailable,
                IsGlobalLocked = cell.IsGlobalLocked,
            };
            copy.Types.AddRange(cell.Types);
            _cells.Add(copy);
        }
        // Neighbours must be the copied cells, found by their place. With the old ones, a clear on
        // the copy would count down the locks of the board it was made from.
        for (int i = 0; i < _cells.Count; i++)
            foreach (var neighbour in other._cells[i].Neighbors)
                _cells[i].Neighbors.Add(_cells[other._cells.IndexOf(neighbour)]);
        foreach (var (state, count) in other.Collected)
            Collected[state] = count;
        Array.Copy(other.Cleared, Cleared, Cleared.Length);
    }

    /// <summary>The cleared tiles of each colour.</summary>
    public int[] Cleared { get; } = new int[8];

    public Dictionary<CellState, int> Collected { get; } = [];

    public int EmptyCells => _cells.Count(cell => cell.IsCellAvailable);

    public IEnumerable<int> FreePlaces => Enumerable.Range(0, _cells.Count).Where(place => _cells[place].IsCellAvailable);

    /// <summary>The colours that a stack could meet.</summary>
    public List<HexType> Meetable =>
        [
            .. _cells
                .Where(cell => cell is { Types.Count: > 0, NeighborMergeRequired: <= 0, IsGlobalLocked: false, HasEmptyNeighbours: true })
                .Select(cell => cell.TopType)
                .Distinct(),
        ];

    /// <summary>How well the board lies: room, few and long runs, and colours that can meet.</summary>
    public float Worth
    {
        // With 10 empty cells and one cell holding a run of 4 on a run of 2, this is 40 - 2 + 0.15
        // * 4 = 38.6. Only the length of the top run counts.
        get
        {
            float worth = 4 * EmptyCells;
            foreach (var cell in _cells)
            {
                worth -= cell.Types.Count;
                worth -= 2 * cell.NeighborMergeRequired;
                if (cell.Types.Count > 0)
                    worth += 0.15f * cell.Types[0].Count;
            }
            return worth;
        }
    }

    public Table Copy(int look) => new(this, look);

    public void Place(int place, IReadOnlyList<HexType> stack)
    {
        Put(_cells[place], stack);
        Refresh();
        Settle(_cells[place].Index);
    }

    static void Put(SortingCell cell, IReadOnlyList<HexType> stack)
    {
        // The last tile of the stack is its top and ends up in Types[0]: red, red, blue becomes
        // one run of 1 blue, then one of 2 red.
        for (int i = stack.Count - 1; i >= 0; i--)
        {
            if (cell.Types.Count > 0 && cell.Types[^1].Type == stack[i])
                cell.Types[^1] = (stack[i], cell.Types[^1].Count + 1);
            else
                cell.Types.Add((stack[i], 1));
        }
    }

    void Settle((int, int) last)
    {
        do
        {
            while (_search.Sort(_cells, NoTray, EmptyCells < 3, false, last) is { IsValid: true } move)
            {
                var (source, destination) = (_cells[move.SourceIndex], _cells[move.DestinationIndex]);
                var (type, count) = source.Types[0];
                source.Types.RemoveAt(0);
                // The whole top run moves: 3 tiles joining 4 make 7. The destination must hold a
                // run already.
                destination.Types[0] = (type, destination.Types[0].Count + count);
                Refresh();
            }
        } while (Clear());
    }

    bool Clear()
    {
        // The list is fixed before anything is cleared. A run that is uncovered or unlocked
        // meanwhile waits for the next round, which Settle starts because this returns true.
        var full = _cells.FindAll(cell =>
            cell is { Types.Count: > 0, NeighborMergeRequired: <= 0, IsGlobalLocked: false }
            && cell.Types[0].Count >= TessaSortMerge.MergeTarget
        );
        foreach (var cell in full)
        {
            var (type, count) = cell.Types[0];
            cell.Types.RemoveAt(0);
            Cleared[HexTypes.IntFromType(type)] += count;
            if (cell.SelfMergesRequired > 0 && --cell.SelfMergesRequired == 0)
                Collect(CellState.Grass);
            foreach (var neighbour in cell.Neighbors.Where(neighbour => neighbour.NeighborMergeRequired > 0))
            {
                neighbour.NeighborMergeRequired--;
                // A FridgeCan is collected at each step down, any other state only at the last:
                // from 3, the first gives 3 and the others 1.
                if (neighbour.CellState == CellState.FridgeCan || neighbour.NeighborMergeRequired == 0)
                    Collect(neighbour.CellState);
            }
        }
        int total = Cleared.Sum();
        // A lock with total 100 holds at 99 and opens at 100. The &= can only open it, never close
        // it again.
        foreach (var (place, opening) in _locks)
            _cells[place].IsGlobalLocked &= total < opening;
        Refresh();
        return full.Count > 0;
    }

    void Collect(CellState state) => Collected[state] = Collected.GetValueOrDefault(state) + 1;

    void Refresh()
    {
        foreach (var cell in _cells)
            cell.IsCellAvailable = cell.Types.Count == 0 && cell.NeighborMergeRequired <= 0 && !cell.IsGlobalLocked;
    }
}
