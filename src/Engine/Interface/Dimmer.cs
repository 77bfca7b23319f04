using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>Takes light and touches from everything below it. For good news, rays turn slowly on it until they come to rest.</summary>
public sealed class Dimmer : Widget
{
    readonly Widget _rays = new()
    {
        Size = new(3200),
        Picture = new Rays(),
        Color = Palette.Current.Rays,
        Visible = false,
    };

    public Dimmer()
    {
        Anchor = Anchor.Fill;
        StopsTouches = true;
        Picture = Plain.White;
        Color = Palette.Current.Dimmer;
        Add(_rays);
    }

    public bool HasRays
    {
        get => _rays.Visible;
        set => _rays.Visible = value;
    }

    protected override void Enabled() => this.Count(0, 60, 20, angle => _rays.Angles = new(0, 0, -angle));
}
