using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>Who a tap on a cell is meant for.</summary>
public interface IBoardInputListener
{
    /// <summary>A booster or a pop-up has the player's attention, and the board does not turn.</summary>
    bool CanConsumeInput { get; }

    /// <summary>The level is over.</summary>
    bool IsOver { get; }

    /// <summary>A tap on a cell, or beside the board.</summary>
    void CellTapped(Cell? cell);
}

/// <summary>
/// The board under the finger: it turns after it and rests on the nearest sixth of a turn, while the camera keeps all of it in sight.
/// A touch that does not move is a tap on a cell.
/// </summary>
public sealed class BoardInput : Node, ITouchable
{
    const float Sixth = 60;
    const float SnapTime = 0.1f;

    // What lies nearer than this belongs to the tray.
    const float NearestTouch = -8;

    static readonly Mesh Ground = Shape.Cylinder(30, 0.1f, 0);

    readonly GridSystem _grid;
    readonly Camera _camera;
    Curve _camCurve = new();
    Tween? _snapping;
    float _heading;
    bool _isStarted;
    bool _isRotating;

    public BoardInput(GridSystem grid, Camera camera)
    {
        (_grid, _camera) = (grid, camera);
        Add(
            new Model
            {
                Mesh = Ground,
                Color = Color.Clear,
                Position = new(0, -0.1f, 0),
            }
        );
    }

    public required IBoardInputListener Listener { get; init; }

    /// <summary>How much the camera shows for each angle of the board, a tenth for every 30 degrees.</summary>
    public void SetCameraCurve(Curve curve)
    {
        _camCurve = curve;
        AdjustCamera();
    }

    public void ForceEndTouch()
    {
        if (_isRotating)
            EndRotation();
        _isStarted = false;
    }

    void ITouchable.Pressed(Touch touch)
    {
        _isStarted = !Listener.CanConsumeInput && !Listener.IsOver && CanStart(touch.Point);
    }

    void ITouchable.Dragged(Touch touch)
    {
        if (!_isStarted || !touch.IsDrag)
            return;
        float heading = HeadingOf(touch.Point);
        if (!_isRotating)
        {
            _isRotating = true;
            _snapping?.Stop();
        }
        else
        {
            Turn(Angles.Y + heading - _heading);
        }
        _heading = heading;
    }

    void ITouchable.Released(Touch touch) => ForceEndTouch();

    void ITouchable.Cancelled() => ForceEndTouch();

    void ITouchable.Tapped(Touch touch)
    {
        if (!Listener.IsOver)
            Listener.CellTapped(CellAt(touch.Point));
    }

    bool CanStart(Vector2 point) => _camera.ToGround(point).Z > NearestTouch && CellAt(point) is not { State: CellState.RV };

    Cell? CellAt(Vector2 point) => _grid.CellUnder(_camera.RayAt(point));

    float HeadingOf(Vector2 point)
    {
        var way = _camera.ToGround(point) - WorldPosition;
        return float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
    }

    void EndRotation()
    {
        _isRotating = false;
        float now = Angles.Y;
        float rest = MathF.Round(now / Sixth) * Sixth;
        _snapping = this.Count(now, rest, SnapTime, Turn);
    }

    void Turn(float angle)
    {
        Angles = new(0, angle, 0);
        _grid.HasTurned();
        AdjustCamera();
    }

    void AdjustCamera()
    {
        float angle = (Angles.Y % 360 + 360) % 360;
        float size = _camCurve.At(angle * 1.2f / 360);
        if (size is >= 5 and <= 20)
            _camera.Size = size;
    }
}
