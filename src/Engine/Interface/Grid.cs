using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>
/// Children in lines of equal cells, as large as the largest child. A last line that is not full rests where the whole would: in the
/// middle, unless <see cref="Arrangement.Align"/> says otherwise.
/// </summary>
public sealed class Grid : Arrangement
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

    protected override Vector2 Measure()
    {
        int count = CountShown();
        if (count == 0)
            return Vector2.Zero;
        var cell = Cell;
        int columns = ColumnsOf(cell);
        var lines = new Vector2(Math.Min(count, columns), (count + columns - 1) / columns);
        return lines * (cell + new Vector2(Spacing)) - new Vector2(Spacing);
    }

    protected override void Place(Vector2 corner)
    {
        var cell = Cell;
        var step = cell + new Vector2(Spacing);
        int count = CountShown();
        int columns = ColumnsOf(cell);
        int place = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!IsShown(i, out var child))
                continue;
            int line = place / columns;
            int missing = Math.Min(count, columns) - Math.Min(count - line * columns, columns);
            float x = place % columns + missing * Align.X;
            child.CenterAt(new(corner.X + x * step.X + cell.X / 2, corner.Y - line * step.Y - cell.Y / 2));
            place++;
        }
    }

    int ColumnsOf(Vector2 cell) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((ActualSize.X + Spacing + Slack) / MathF.Max(1, cell.X + Spacing)));

    Vector2 Cell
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
}
