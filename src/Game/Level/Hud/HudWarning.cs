/*
 * Lets red glow fade in at the top and bottom of the screen when few cells are empty, and out
 * again when there is room. Board events do not judge the board themselves but schedule Look,
 * which counts the cells once things have settled. A merge starts that wait afresh, while other
 * changes only start one if none is running.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>The edges of the screen glow while there is hardly any room left on the board.</summary>
sealed class HudWarning : Canvas
{
    /// <summary>
    /// The glow needs fewer than this, so it comes at two empty cells and not at three.
    /// </summary>
    const int FewCells = 3;

    static readonly Color Red = Color.Rgb(0xF4485E);

    readonly BoardContent _board;
    Routine? _checking;
    Tween? _fading;

    public HudWarning(BoardContent board)
    {
        _board = board;
        Order = 9;
        FillsWindow = true;
        IsTouchable = false;
        Alpha = 0;
        Add(Edge(Anchor.FillTop, new(Red.Fade(0.8f), Red.Fade(0.25f), Red.Fade(0))));
        Add(Edge(Anchor.FillBottom, new(Red.Fade(0), Red.Fade(0.25f), Red.Fade(0.8f))));
    }

    static Widget Edge(Anchor anchor, Gradient glow) =>
        new()
        {
            Anchor = anchor,
            Size = new(0, 340),
            Picture = glow,
        };

    protected override void Enabled()
    {
        base.Enabled();
        Cell.Merged += CellMerged;
        Cell.HexPlaced += HexPlaced;
        Cell.HexAdded += HexAdded;
        _board.ReValidateSorting.Handler += CheckSoon;
        // With the second that Check adds, the first look comes after three seconds.
        Check(2);
    }

    /// <summary>
    /// The Cell events are static and would go on calling this object after it is gone, so each
    /// handler added in Enabled is removed here.
    /// </summary>
    protected override void Disabled()
    {
        Cell.Merged -= CellMerged;
        Cell.HexPlaced -= HexPlaced;
        Cell.HexAdded -= HexAdded;
        _board.ReValidateSorting.Handler -= CheckSoon;
        base.Disabled();
    }

    void CellMerged(Cell? cell, HexType type, int count) => Check(0);

    void HexPlaced(Cell cell) => CheckSoon();

    void HexAdded(Cell source, Cell destination, HexType type, int count) => CheckSoon();

    // Without putting off the look that is due, or a quick hand would never be warned.
    void CheckSoon()
    {
        // Holds when no look was ever scheduled or the last one is over.
        if (_checking is not { IsOver: false })
            Check(0);
    }

    void Check(float delay)
    {
        // Only one look is pending at a time; the newest call replaces the earlier one.
        _checking?.Stop();
        _checking = this.After(delay + 1, Look);
    }

    void Look()
    {
        // Who has won needs no more room.
        bool isTight = _board.GridSystem.EmptyCellCount < FewCells && !_board.LevelGoalTracker.IsComplete;
        // Stops a fade still under way, so that two do not pull at the same alpha.
        _fading?.Stop();
        _fading = this.FadeTo(isTight ? 0.7f : 0, 0.3f);
    }
}
