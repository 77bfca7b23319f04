using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>
/// Children in lines of equal cells, as large as the largest child. A last line that is not full rests where the whole would: in the
/// middle, unless <see cref="Arrangement.Align"/> says otherwise.
/// </summary>
public class Grid : Arrangement
{
    // Cells that fill the width exactly find room.
    const float Slack = 0.01f;

    int _columns = 3;

    /// <summary>With 0, as many as find room in a grid that is stretched by its anchor.</summary>
    public int Columns
    {
        get => _columns;
        set
        {
            _columns = value;
            Arrange();
        }
    }

    protected virtual Vector2 Cell
    {
        get
        {
            var cell = Vector2.Zero;
            for (int i = 0; i < Children.Count; i++)
                if (IsShown(i, out var child))
                    cell = Vector2.Max(cell, child.ActualSize);
            return cell;
        }
    }

    protected override Vector2 Measure()
    {
        int count = CountShown();
        return count == 0 ? Vector2.Zero : Extent(count, LineOf(count)) * (Cell + new Vector2(Spacing)) - new Vector2(Spacing);
    }

    protected override void Place(Vector2 corner)
    {
        var cell = Cell;
        var step = cell + new Vector2(Spacing);
        int count = CountShown();
        int length = LineOf(count);
        int place = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!IsShown(i, out var child))
                continue;
            var spot = SpotOf(place++, count, length) * step + cell / 2;
            child.CenterAt(new(corner.X + spot.X, corner.Y - spot.Y));
        }
    }

    /// <summary>How many cells a full line has.</summary>
    protected virtual int LineOf(int count) => Columns > 0 ? Columns : Fitting(ActualSize.X, Cell.X);

    /// <summary>How many columns and rows there are.</summary>
    protected virtual Vector2 Extent(int count, int length) => new(Math.Min(count, length), (count + length - 1) / length);

    /// <summary>The column and row of a child, counted from the upper left.</summary>
    protected virtual Vector2 SpotOf(int place, int count, int length) =>
        new(place % length + Missing(place, count, length) * Align.X, place / length);

    /// <summary>How many cells this child's line is short of the longest.</summary>
    protected static int Missing(int place, int count, int length) =>
        Math.Min(count, length) - Math.Min(count - place / length * length, length);

    protected int Fitting(float room, float cell) => Math.Max(1, (int)((room + Spacing + Slack) / MathF.Max(1, cell + Spacing)));
}
