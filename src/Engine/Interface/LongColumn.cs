using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Interface;

/// <summary>
/// The content of a <see cref="ScrollList"/> with hundreds of rows below each other, all of one height. There are only as many as can be
/// seen: one that leaves the list comes in again at its other end, filled anew.
/// </summary>
/// <param name="make">Makes an empty row.</param>
/// <param name="fill">Shows in a row what stands at a place, counted from 0. Nothing of what it showed before may be left.</param>
public class LongColumn<TRow>(Func<TRow> make, Action<TRow, int> fill) : Widget, IFrameEnd
    where TRow : Widget
{
    // Faster than this, in canvas units a second, nobody can read a name.
    const float Unreadable = 6000;

    // Words that are seen for the first time take a moment to be drawn.
    const int MostFilledInFrame = 3;

    readonly List<Slot> _slots = [];
    float _seenPlace;
    bool _isNew = true;

    /// <summary>Fills a row that flies past too fast to be read, so that nothing needs to be drawn for it. Without it, all are filled.</summary>
    public Action<TRow, int>? Skim { get; init; }

    public required float RowHeight { get; init; }

    public float Spacing { get; init; }

    /// <summary>How many rows it seems to have.</summary>
    public int Count
    {
        get;
        set
        {
            field = value;
            Size = new(Size.X, MathF.Max(0, value * Step - Spacing));
            Refresh();
        }
    }

    /// <summary>The rows in sight, from top to bottom, with their places.</summary>
    public IEnumerable<(int Index, TRow Row)> Rows =>
        _slots.Where(static slot => slot.Index >= 0).OrderBy(static slot => slot.Index).Select(static slot => (slot.Index, slot.Row));

    float Step => RowHeight + Spacing;

    /// <summary>The list's <see cref="ScrollList.Place"/> at which a row stands first.</summary>
    public float PlaceOf(int index) => index * Step;

    /// <summary>Fills all rows anew and at once, since what they show has changed or the list was put elsewhere.</summary>
    public void Refresh()
    {
        _isNew = true;
        if (IsActive)
            Show(0);
    }

    void IFrameEnd.FrameEnd()
    {
        if (Parent is not ScrollList list)
            return;
        bool isFlying = MathF.Abs(list.Place - _seenPlace) > Unreadable * World.Clock.Delta;
        Show(
            Skim is null ? int.MaxValue
            : isFlying ? 0
            : MostFilledInFrame
        );
    }

    void Show(int mostFilled)
    {
        if (Parent is not ScrollList { ActualSize.Y: > 0 } list)
            return;
        _seenPlace = list.Place;
        float top = list.Place - list.Margin;
        int first = Math.Max(0, (int)MathF.Floor(top / Step));
        int needed = (int)MathF.Ceiling(list.ActualSize.Y / Step) + 1;
        while (_slots.Count < needed)
        {
            var row = make();
            row.Anchor = Anchor.Top;
            _slots.Add(new(Add(row)));
            _isNew = true;
        }
        if (_isNew)
            mostFilled = int.MaxValue;
        for (int index = first; index < first + _slots.Count; index++)
        {
            var slot = _slots[index % _slots.Count];
            bool isSeen = index < Count;
            if (slot.Row.Visible != isSeen)
                slot.Row.Visible = isSeen;
            if (!isSeen)
            {
                slot.Index = -1;
                continue;
            }
            bool isOther = _isNew || slot.Index != index;
            if (!isOther && !slot.IsSkimmed)
                continue;
            slot.Index = index;
            slot.Row.Offset = new(0, -PlaceOf(index));
            slot.IsSkimmed = mostFilled-- <= 0;
            if (!slot.IsSkimmed)
                fill(slot.Row, index);
            else if (isOther)
                Skim?.Invoke(slot.Row, index);
        }
        _isNew = false;
    }

    sealed record Slot(TRow Row)
    {
        public int Index { get; set; } = -1;

        public bool IsSkimmed { get; set; }
    }
}
