using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Looks down on the board more steeply while the player looks for a target.</summary>
sealed class BoosterCameraAnimation(Camera camera) : Node
{
    const float Duration = 0.5f;
    const float Tilt = 65;

    static readonly Vector3 Place = new(0, 26.33f, -16.24f);

    Tween? _move;
    Tween? _turn;

    public void Activate() => Go(new(0, 28.75f, -11.42f), 75);

    public void Deactivate() => Go(Place, Tilt);

    // The next level has the same camera.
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
