using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>A grid of fixed cells at the right edge, filled row by row whenever its screen says so. <see cref="Grid"/> arranges itself.</summary>
public sealed class CustomGridLayoutGroup : Widget
{
    public Vector2 CellSize { get; set; } = new(100);

    /// <summary>Moves the whole grid to the right and down.</summary>
    public Vector2 CellSpacing { get; set; }

    public void SetLayoutPositions(Vector2 containerSize, IReadOnlyList<Widget> items)
    {
        Size = containerSize;
        int columns = Math.Max(1, (int)(containerSize.X / CellSize.X));
        int rows = (items.Count + columns - 1) / columns;
        for (int i = 0; i < items.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            items[i].Anchor = Anchor.TopLeft;
            items[i].Size = CellSize;
            items[i].Offset = containerSize - CellSize * new Vector2(columns - column, rows + row) + CellSpacing * new Vector2(1, -1);
        }
    }
}
