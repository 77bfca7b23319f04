/*
 * Earns a photo for each clear beside the camera and each hit, and queues the steps that show it.
 * The goal is counted at once in TakePhoto, while Steps lets CameraHex focus, flash and hand over
 * the photo that flies to the goal.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>A camera that takes a photo of every clear beside it, and one for every hit.</summary>
sealed class CameraCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Camera)
    {
        Icon = new(() => new Portrait(new CameraHex(), tilt: 65)),
        HammerHeight = 2,
    };

    readonly CameraHex _camera;

    public CameraCellState(CellStateSetup setup)
        : base(setup)
    {
        _camera = Show(new CameraHex());
        if (IsGoalCompleted)
            _camera.Rest();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        if (!IsGoalCompleted)
            TakePhoto(Vector3.Normalize(cell.WorldPosition - Cell.WorldPosition), BlockColorConfig.StyleOf(type).Color);
    }

    /// <summary>
    /// A hit has no direction, so the zero vector leaves the camera facing forward.
    /// </summary>
    public override void PowerUpUsed() => TakePhoto(default, Toybox.Gold);

    public override void GoalCompleted()
    {
        // In transition, the camera is left alone; Steps lets it rest after its photo.
        if (!InTransitionState)
            _camera.Rest();
    }

    void TakePhoto(Vector3 way, Color color)
    {
        Earn();
        // A camera already in transition skips focusing, which shortens a series of photos.
        Queue(Steps(way, color, isAwake: InTransitionState));
    }

    IEnumerator<Wait> Steps(Vector3 way, Color color, bool isAwake)
    {
        if (!isAwake)
            yield return Wait.For(_camera.Focus(way));
        yield return Wait.For(_camera.Flash(way, color));
        FlyToGoal(_camera.TakePhoto());
        if (IsGoalCompleted)
            _camera.Rest();
    }
}
