using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>Children in lines of equal cells, as large as the largest child; a last line that is not full stands in the middle.</summary>
public sealed class Grid : Arrangement
{
    int _columns = 3;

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
        var lines = new Vector2(Math.Min(count, Columns), (count + Columns - 1) / Columns);
        return lines * (Cell + new Vector2(Spacing)) - new Vector2(Spacing);
    }

    protected override void Place(Vector2 corner)
    {
        var cell = Cell;
        var step = cell + new Vector2(Spacing);
        int count = CountShown();
        int place = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!IsShown(i, out var child))
                continue;
            int line = place / Columns;
            int missing = Math.Min(count, Columns) - Math.Min(count - line * Columns, Columns);
            float x = place % Columns + missing / 2f;
            child.CenterAt(new(corner.X + x * step.X + cell.X / 2, corner.Y - line * step.Y - cell.Y / 2));
            place++;
        }
    }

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
