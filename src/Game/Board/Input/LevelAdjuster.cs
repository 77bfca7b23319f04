using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>Puts a new board into its place and works out how much the camera must show to keep all of it in sight as it turns.</summary>
public static class LevelAdjuster
{
    // A board that reaches farther than this is deep.
    const float Deep = 3.895f;
    const float CellRadius = 1.15178f;

    // For the highest screen; on a lower one a board takes the same share of the width.
    const float LeastSize = 10;
    const float MostSize = 20;
    const float Margin = 1;
    const float HighestScreen = Screen.MostHeight / Screen.Width;

    /// <param name="gridParent">What turns.</param>
    /// <param name="gridContainer">What holds the cells.</param>
    public static Curve AdjustLevel(GridSystem grid, Node gridParent, Node gridContainer)
    {
        var cells = grid.Cells.Values;
        if (cells.Count == 0)
            return new();
        float far = cells.Max(cell => cell.Position.Z);
        float near = cells.Min(cell => cell.Position.Z);
        bool isDeep = far >= Deep || near <= -Deep;
        float middle = (cells.Min(cell => cell.Position.X) + cells.Max(cell => cell.Position.X)) / 2;
        gridContainer.Position = new(-middle, gridContainer.Position.Y, isDeep ? -(near + far) / 2 : 0);
        gridParent.Position = gridParent.Position with { Z = isDeep ? -2 : -3 };
        return CalculateCurve(cells, gridContainer.Position, gridParent.World.Screen.Canvas);
    }

    static Curve CalculateCurve(IReadOnlyCollection<Cell> cells, Vector3 container, Vector2 screen)
    {
        var (rows, cols) = (cells.Select(cell => cell.Index.Row), cells.Select(cell => cell.Index.Col));
        var (minRow, maxRow, minCol, maxCol) = (rows.Min(), rows.Max(), cols.Min(), cols.Max());
        var edge = cells
            .Where(cell => cell.Index.Row == minRow || cell.Index.Row == maxRow || cell.Index.Col == minCol || cell.Index.Col == maxCol)
            .Select(cell => cell.Position + container)
            .ToList();
        float height = screen.Y / screen.X;
        float share = height / HighestScreen;
        var curve = new Curve();
        for (int i = 0; i <= 12; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(30 * i));
            float widest = edge.Max(place => MathF.Abs(place.X * cos + place.Z * sin));
            float size = (widest + CellRadius) * height;
            curve.Keys.Add(
                new()
                {
                    Time = 0.1f * i,
                    Value = Math.Clamp(size, LeastSize * share, MostSize * share) + Margin * share,
                    InSlope = 0,
                    OutSlope = 0,
                }
            );
        }
        return curve;
    }
}
