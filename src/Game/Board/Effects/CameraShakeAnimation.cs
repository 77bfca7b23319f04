/*
 * Shakes the camera each time the event is raised while this node is enabled.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>Lets the whole picture tremble for a moment.</summary>
public sealed class CameraShakeAnimation(GameEvent cameraShakeEvent, Camera camera) : Node
{
    Tween? _shaking;

    protected override void Enabled() => cameraShakeEvent.Handler += PlayShakeAnim;

    protected override void Disabled() => cameraShakeEvent.Handler -= PlayShakeAnim;

    void PlayShakeAnim()
    {
        // Ends a shake that still runs, so that two never move the camera together.
        _shaking?.Complete();
        _shaking = camera.ShakePosition(new(0.2f), 0.3f, 15, 1);
    }
}
