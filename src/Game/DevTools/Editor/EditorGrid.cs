/*
 * Keeps a real GridSystem in step with the editor's cells by comparing them with what was shown
 * last. Show removes cells that are now dead, collects those whose values or tiles differ, and
 * hands them to Build, which makes or sets up their nodes again. Things that stand on several
 * cells are built again together as soon as one of them changes. Between calls, _shown and the
 * grid's cells have the same indices, and Show relies on that when it looks up one by the keys of
 * the other.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.Board.CellState;

namespace TessaSort.DevTools;

/// <summary>
/// A real board on which nothing is played. It follows the designer cell by cell: what he does not touch stands still.
/// </summary>
sealed class EditorGrid : Node
{
    readonly BoardContent _content;
    readonly GridSystem _grid;
    /// <summary>
    /// The tiles are kept as text, so that a later change to the cell's own list is noticed and two
    /// stacks compare by what is in them.
    /// </summary>
    readonly Dictionary<(int Row, int Col), (CellTempRecord Values, string Blocks)> _shown = [];
    readonly Dictionary<(int Row, int Col), Model> _gaps = [];

    public EditorGrid(BoardContent content)
    {
        _content = content;
        var tracker = new LevelGoalTracker(new Int(), isTutorial: true);
        tracker.LevelStart(LevelConfig.CreateNew());
        _grid = new(content, tracker);
    }

    /// <param name="cells">All places of the board and the tray.</param>
    /// <param name="hasGaps">Whether places without a cell are seen, too.</param>
    public void Show(IEnumerable<EditorCell> cells, bool hasGaps)
    {
        var all = cells.ToList();
        var living = all.Where(cell => !cell.IsDead).ToDictionary(cell => cell.Index);
        bool isJointNew = false;
        // Copied to an array first, because the loop removes from the dictionary that the query
        // reads.
        foreach (var index in _grid.Cells.Keys.Except(living.Keys).ToArray())
        {
            isJointNew |= IsJoint(_shown[index].Values);
            _grid.Cells[index].Destroy();
            _grid.Cells.Remove(index);
            _shown.Remove(index);
        }
        List<(int Row, int Col)> changed = [];
        foreach (var (index, cell) in living)
        {
            var now = (cell.Values, DrawnLevel.Text(cell.Blocks));
            if (_shown.TryGetValue(index, out var before) && before == now)
                continue;
            // The old values count as well as the new: a snake's body that becomes a free cell
            // still has the rest of the snake built again. An index that was not shown before
            // leaves the default, which is not asked.
            isJointNew |= IsJoint(now.Values) || before != default && IsJoint(before.Values);
            _shown[index] = now;
            changed.Add(index);
        }
        // Takes in all living joint cells, not just the parts of the one that changed. Union drops
        // duplicates, so that none is built twice.
        if (isJointNew)
            changed = [.. changed.Union(living.Keys.Where(index => IsJoint(_shown[index].Values)))];
        if (changed.Count > 0)
            Build(changed.ConvertAll(index => living[index]));
        // Living cells are passed as well, so that a gap is hidden once a cell takes its place.
        foreach (var cell in all)
            ShowGap(cell, hasGaps && cell.IsDead);
    }

    protected override void Created() => _grid.Init(this, new(), null);

    // What stands on several cells changes with each of them.
    static bool IsJoint(CellTempRecord values) =>
        values.Effective.State
            is SnakeBody
                or SnakeTail
                or CupboardPrimary
                or CupboardSecondary
                or CandyMachine
                or Candy
                or Mole
                or CellState.Rabbit
                or CarParking
                or DronePad
                or DroneHandler
                or WaitingCellStack
        || values.Now.IsTopState;

    /// <summary>
    /// Snakes and candy look for their other part on the whole board, cupboards just next to
    /// themselves. A state not listed here, SnakeTail among them, counts as complete. It reads
    /// _shown, so Show has to record every change before it calls Build.
    /// </summary>
    bool HasOtherPart((int Row, int Col) index)
    {
        var part = _shown[index].Values.Now;
        return part.State switch
        {
            SnakeBody => Exists(SnakeTail, _shown.Keys),
            CupboardPrimary => Exists(CupboardSecondary, HexFlatTop.GetNeighbours(index)),
            CupboardSecondary => Exists(CupboardPrimary, HexFlatTop.GetNeighbours(index)),
            CandyMachine => Exists(Candy, _shown.Keys),
            Candy => Exists(CandyMachine, _shown.Keys),
            _ => true,
        };

        // Both have the same number, or the same id in their records.
        bool Exists(CellState state, IEnumerable<(int, int)> places) =>
            places.Any(place =>
                _shown.TryGetValue(place, out var other)
                && other.Values.Now is var found
                && found.State == state
                && found.ParamOne == part.ParamOne
                && found.Parameters.Select(number => number.Value).SequenceEqual(part.Parameters.Select(number => number.Value))
            );
    }

    /// <summary>
    /// The order matters: changed cells are initialised first, then neighbours are linked over the
    /// whole grid, and PostInit comes last, when both are there.
    /// </summary>
    void Build(List<EditorCell> changed)
    {
        foreach (var cell in changed)
        {
            if (!_grid.Cells.TryGetValue(cell.Index, out var shown))
                _grid.Cells.Add(cell.Index, shown = Add(new Cell(_content, _grid)));
            // ToData makes a new object, so putting Open in it below changes what is drawn and not
            // what the designer has chosen.
            var data = cell.ToData();
            // What the game has no thing for, or what is still without its other part, is a free cell with a name.
            if (!_content.CellStateFactory.Known.Contains(data.State) || !HasOtherPart(cell.Index))
                data.State = Open;
            shown.Init(data);
            shown.Position = cell.Place;
        }
        // Goes through unchanged cells too, since a cell that was just added is a new neighbour to
        // them.
        foreach (var cell in _grid.Cells.Values)
        {
            var around = HexFlatTop.GetNeighbours(cell.Index);
            cell.AddNeighbours([.. _grid.Cells.Values.Where(other => around.Contains(other.Index))]);
        }
        foreach (var cell in changed)
            _grid.Cells[cell.Index].PostInit();
    }

    /// <summary>
    /// The model is made the first time a gap is to be seen; after that it is just switched on and
    /// off.
    /// </summary>
    void ShowGap(EditorCell cell, bool isShown)
    {
        if (_gaps.TryGetValue(cell.Index, out var gap))
            gap.Visible = isShown;
        else if (isShown)
            _gaps[cell.Index] = Add(
                new Model
                {
                    Mesh = Pieces.Cell,
                    Color = Color.White.Fade(0.16f),
                    Position = cell.Place,
                }
            );
    }
}
