using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>Looks down on the island. It is as wide as the canvas leaves room for, however high that is.</summary>
sealed class MetaCamera : Camera
{
    // Half the width of what is seen, and how far below its middle the island lies.
    static readonly (float Width, float Height) Far = (5.8f, -1.5f);

    // There are no buttons at the sides while the player builds.
    static readonly (float Width, float Height) Near = (Far.Width / 1.12f, 0.4f);

    Tween? _metaZoomTween;

    // 0 leaves room for the menu, 1 is near.
    float _zoom;

    public MetaCamera() => Angles = new(38, 0, 0);

    public void ZoomIn() => ZoomTo(1, 0.7f, 0.3f);

    public void ZoomOut() => ZoomTo(0, 0.6f, 0.4f);

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    void ZoomTo(float zoom, float seconds, float delay)
    {
        _metaZoomTween?.Stop();
        if (_zoom == zoom)
            return;
        _metaZoomTween = this.Count(
                _zoom,
                zoom,
                seconds,
                value =>
                {
                    _zoom = value;
                    Fit();
                }
            )
            .Eased(Ease.InOutSine)
            .Delayed(delay);
    }

    void Fit()
    {
        Size = float.Lerp(Far.Width, Near.Width, _zoom) * World.Screen.Canvas.Y / World.Screen.Canvas.X;
        // In a high window it stays in the middle between the header and the way into the next level.
        float room = World.Screen.Canvas.Y / World.Screen.Canvas.X - 16 / 9f;
        Position =
            Vector3.Transform(new(0, 0, -40), Rotation) + new Vector3(0, float.Lerp(Far.Height + 1.6f * room, Near.Height, _zoom), 0);
    }
}
