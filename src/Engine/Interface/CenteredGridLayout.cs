using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>A <see cref="Grid"/> of fixed cells that can also begin in another corner, or fill its columns first.</summary>
public sealed class CenteredGridLayout : Grid
{
    public Vector2 CellSize { get; init; } = new(100);

    /// <summary>With 0, as many as its columns take or, if they are 0 as well, as find room.</summary>
    public int Rows { get; init; }

    public bool FillsColumns { get; init; }

    public bool StartsRight { get; init; }

    public bool StartsBelow { get; init; }

    protected override Vector2 Cell => CellSize;

    protected override void Place(Vector2 corner)
    {
        for (int i = 0; i < Children.Count; i++)
            if (IsShown(i, out var child))
                child.Size = CellSize;
        base.Place(corner);
    }

    protected override int LineOf(int count)
    {
        var (own, other) = FillsColumns ? (Rows, Columns) : (Columns, Rows);
        return own > 0 ? own
            : other > 0 ? (count + other - 1) / other
            : FillsColumns ? Fitting(ActualSize.Y, CellSize.Y)
            : Fitting(ActualSize.X, CellSize.X);
    }

    protected override Vector2 Extent(int count, int length) => Turned(base.Extent(count, length));

    protected override Vector2 SpotOf(int place, int count, int length)
    {
        int missing = Missing(place, count, length);
        var (line, index) = Math.DivRem(place, length);
        if (FillsColumns ? StartsBelow : StartsRight)
            index = Math.Min(count, length) - missing - 1 - index;
        if (FillsColumns ? StartsRight : StartsBelow)
            line = (count - 1) / length - line;
        return Turned(new(index + missing * (FillsColumns ? 1 - Align.Y : Align.X), line));
    }

    Vector2 Turned(Vector2 cells) => FillsColumns ? new(cells.Y, cells.X) : cells;
}
