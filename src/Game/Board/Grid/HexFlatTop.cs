using System.Numerics;

namespace TessaSort.Board;

/// <summary>
/// Where the cells of a board lie: a pair of row and column for each, rows going away from the viewer, odd columns half a row further.
/// </summary>
public static class HexFlatTop
{
    public const float X_DELTA = 1.6454f;
    public const float Z_DELTA = 0.95f;

    public static Vector3 Top => Neighbours[0];
    public static Vector3 Bottom => Neighbours[1];
    public static Vector3 TopLeft => Neighbours[2];
    public static Vector3 TopRight => Neighbours[3];
    public static Vector3 BottomLeft => Neighbours[4];
    public static Vector3 BottomRight => Neighbours[5];

    /// <summary>From a cell to those around it.</summary>
    public static IReadOnlyList<Vector3> Neighbours { get; } =
    [
        new(0, 0, 2 * Z_DELTA),
        new(0, 0, -2 * Z_DELTA),
        new(-X_DELTA, 0, Z_DELTA),
        new(X_DELTA, 0, Z_DELTA),
        new(-X_DELTA, 0, -Z_DELTA),
        new(X_DELTA, 0, -Z_DELTA),
    ];

    public static Vector3 GetPositionForIndex((int Row, int Col) index) =>
        new(index.Col * X_DELTA, 0, index.Row * Z_DELTA * 2 + (int.IsOddInteger(index.Col) ? Z_DELTA : 0));

    /// <summary>The cell whose middle row and column are nearest; the height does not count.</summary>
    public static (int Row, int Col) GetIndexFromPosition(Vector3 position)
    {
        int col = (int)MathF.Round(position.X / X_DELTA);
        float z = int.IsOddInteger(col) ? position.Z - Z_DELTA : position.Z;
        return ((int)MathF.Round(z / (2 * Z_DELTA)), col);
    }

    /// <summary>The cell that a player sees at a place. Rows and columns alone cut off its corners at the left and right.</summary>
    public static (int Row, int Col) GetIndexSeenAt(Vector3 position)
    {
        var near = GetIndexFromPosition(position);
        return GetNeighbours(near)
            .Prepend(near)
            .MinBy(index => Vector3.DistanceSquared(position with { Y = 0 }, GetPositionForIndex(index)));
    }

    public static (int Row, int Col)[] GetNeighbours((int Row, int Col) index)
    {
        var place = GetPositionForIndex(index);
        return [.. Neighbours.Select(offset => GetIndexFromPosition(place + offset))];
    }
}
