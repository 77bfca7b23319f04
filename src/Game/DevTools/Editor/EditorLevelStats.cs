/*
 * Lists figures of the running play-test, one row for each name. The constructor makes the rows
 * and keeps their value labels by name, and Show writes into them. Each time the column is
 * enabled, a routine waits for the grid, writes the two neighbour sums once, and then refreshes
 * tiles, time and free cells every half second.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;

namespace TessaSort.DevTools;

/// <summary>How close the board of a play-test is to being full: free neighbours at its start and at its end, free cells, tiles so far, and the time.</summary>
sealed class EditorLevelStats : Column
{
    const float UpdateInterval = 0.5f;

    readonly BoardContent _board;
    /// <summary>
    /// The names in the constructor are the keys here, and Show looks them up as they are: a name
    /// that is changed in one place only throws when it is shown.
    /// </summary>
    readonly Dictionary<string, Label> _values = [];
    float _secsSinceElapsed;

    public EditorLevelStats(BoardContent board)
    {
        _board = board;
        Spacing = 10;
        foreach (string name in new[] { "Neighbours at start", "Neighbours at end", "Free cells", "Tiles made", "Time" })
        {
            _values[name] = new() { Anchor = Anchor.Right, Style = new(46, Palette.Current.Card.Ink) };
            Add(
                new Widget
                {
                    Size = new(560, 60),
                    Children =
                    [
                        new Label
                        {
                            Anchor = Anchor.Left,
                            Text = name,
                            Style = new(42, Palette.Current.Heading) { IsHeavy = false },
                        },
                        _values[name],
                    ],
                }
            );
        }
    }

    protected override void Enabled()
    {
        _secsSinceElapsed = 0;
        this.Run(Update());
    }

    /// <summary>Each two neighbours count twice, once from either side.</summary>
    static int SumOfNeighbours(IEnumerable<Cell> cells, Func<Cell, bool> counts) =>
        cells.Where(counts).Sum(cell => cell.Neighbours.Count(counts));

    IEnumerator<Wait> Update()
    {
        var grid = _board.GridSystem;
        // The column can be there before the grid has cells, and sums taken then would stay 0,
        // since they are not taken again.
        yield return Wait.Until(() => grid.Cells.Count > 0);
        yield return Wait.Frame;
        // A pair counts only if both of its cells pass. Three such cells in a line give 1 + 2 + 1
        // = 4.
        Show("Neighbours at start", SumOfNeighbours(grid.Cells.Values, static cell => cell.IsPlaceAbleState));
        // For the end, all cells count except generators and those in state RV, whatever else they
        // hold now.
        Show("Neighbours at end", SumOfNeighbours(grid.Cells.Values, static cell => !cell.IsGeneratorState && cell.State != CellState.RV));
        while (true)
        {
            // The time is a sum of waits, not read from a clock. The cast drops the half: the
            // first pass shows 0 seconds, the second 1.
            _secsSinceElapsed += UpdateInterval;
            Show("Tiles made", _board.TotalHexCreatedInLevel.Value);
            Show("Time", CustomUtilities.TimeFromSeconds((int)_secsSinceElapsed));
            Show("Free cells", grid.EmptyCellCount);
            yield return Wait.Seconds(UpdateInterval);
        }
    }

    void Show(string name, object value) => _values[name].Text = $"{value}";
}
