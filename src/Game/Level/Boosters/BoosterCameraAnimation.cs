using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>
/// Looks down on the board more steeply while the player looks for a target, and so that the name of the booster lies over none.
/// </summary>
sealed class BoosterCameraAnimation(Camera camera, GridSystem grid) : Node
{
    const float Duration = 0.5f;
    const float Tilt = 65;
    const float SteepTilt = 75;
    const float CellRadius = 1.2f;

    static readonly Vector3 Place = new(0, 26.33f, -16.24f);
    static readonly Vector3 SteepPlace = new(0, 28.75f, -11.42f);

    Tween? _move;
    Tween? _turn;

    public void Activate()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(SteepTilt));
        float highest = grid.Cells.Values.Max(cell =>
            Vector3.Dot(
                cell.WorldPosition + new Vector3(0, (cell.Blocks.Count + 1) * Block.YDelta, CellRadius) - SteepPlace,
                new(0, cos, sin)
            )
        );
        float hidden = highest - (camera.World.Screen.Canvas.Y / 2 - BoosterOverlay.Height) / camera.Zoom;
        Go(SteepPlace + new Vector3(0, 0, MathF.Max(0, hidden) / sin), SteepTilt);
    }

    public void Deactivate() => Go(Place, Tilt);

    // Puts the camera back, since the next level has the same one.
    protected override void Disabled()
    {
        Stop();
        (camera.Position, camera.Angles) = (Place, new(Tilt, 0, 0));
    }

    void Go(Vector3 place, float tilt)
    {
        Stop();
        _move = camera.MoveTo(place, Duration).Eased(Ease.InOutSine);
        _turn = camera.RotateTo(new(tilt, 0, 0), Duration).Eased(Ease.InOutSine);
    }

    void Stop()
    {
        _move?.Stop();
        _turn?.Stop();
    }
}
