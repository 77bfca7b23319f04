using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// Puts a new board into its place and works out how much the camera must show for all of it to lie between the goals and the tray,
/// however it is turned.
/// </summary>
public static class LevelAdjuster
{
    // A board that reaches farther than this is deep.
    const float Deep = 3.895f;
    const float CellRadius = 1.15178f;

    // For the highest screen; on a lower one a board takes the same share of the width.
    const float LeastSize = 10;
    const float Margin = 1;
    const float HighestScreen = Screen.MostHeight / Screen.Width;

    // The input follows no curve beyond this.
    const float MostSize = 20;

    // What the goals take below the upper edge, and the tray around its middle, in canvas units.
    const float Goals = 300;
    const float TrayReach = 140;

    // Room for stacks of eight.
    const float StackHeight = 8 * Pieces.TileHeight;

    /// <param name="gridParent">What turns.</param>
    /// <param name="gridContainer">What holds the cells.</param>
    public static Curve AdjustLevel(GridSystem grid, Node gridParent, Node gridContainer, Camera camera)
    {
        // What nobody sees needs no room.
        var cells = grid.Cells.Values.Where(static cell => cell.State != CellState.Dead).ToList();
        if (cells.Count == 0)
            return new();
        float far = cells.Max(cell => cell.Position.Z);
        float near = cells.Min(cell => cell.Position.Z);
        bool isDeep = far >= Deep || near <= -Deep;
        float middle = (cells.Min(cell => cell.Position.X) + cells.Max(cell => cell.Position.X)) / 2;
        gridContainer.Position = new(-middle, gridContainer.Position.Y, isDeep ? -(near + far) / 2 : 0);
        gridParent.Position = gridParent.Position with { Z = isDeep ? -2 : -3 };
        var curve = new Curve();
        for (int i = 0; i <= 12; i++)
        {
            var turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(30 * i));
            var places = cells.Select(cell => Vector3.Transform(cell.Position + gridContainer.Position, turn)).ToList();
            float size = MathF.Max(SizeForWidth(places, camera), SizeForHeight(places, gridParent.WorldPosition, camera));
            curve.Keys.Add(
                new()
                {
                    Time = 0.1f * i,
                    Value = MathF.Min(size, MostSize),
                    InSlope = 0,
                    OutSlope = 0,
                }
            );
        }
        return curve;
    }

    static float SizeForWidth(List<Vector3> places, Camera camera)
    {
        var canvas = camera.World.Screen.Canvas;
        float height = canvas.Y / canvas.X;
        float share = height / HighestScreen;
        float widest = places.Max(place => MathF.Abs(place.X)) + CellRadius;
        return MathF.Max(widest * height, LeastSize * share) + Margin * share;
    }

    static float SizeForHeight(List<Vector3> places, Vector3 parent, Camera camera)
    {
        float half = camera.World.Screen.Canvas.Y / 2;
        float top = SeenHeight(new(0, StackHeight, places.Max(place => place.Z) + CellRadius));
        float bottom = SeenHeight(new(0, 0, places.Min(place => place.Z) - CellRadius));
        return half * MathF.Max(top / (half - Goals), -bottom / (Tray.Below - TrayReach));

        float SeenHeight(Vector3 place) => camera.ToCanvas(parent + place).Y / camera.Zoom;
    }
}
