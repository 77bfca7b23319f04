/*
 * Shows a two-layered star that runs by itself: it starts at scale zero, and being enabled makes
 * it pop up in 0.1 seconds, stay for 0.06 and shrink in 0.14. Then it destroys itself, so whoever
 * adds it has nothing to clean up.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>The jagged star of a comic where something hits, gone as soon as it was seen.</summary>
sealed class Bang : Node
{
    static readonly Mesh Star = Toybox.Part(() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.08f, 0, 0.05f, Outline.Star(9, 1, 0.62f)), Color.Rgb(0xFF9A2E))
            .Add(Shape.Extrude(0.1f, 0, 0.05f, Outline.Star(9, 0.74f, 0.44f)), Color.Rgb(0xFFF0A0), at: new(0, 0.04f, 0))
    );

    readonly float _size;

    public Bang(float size)
    {
        _size = size;
        Scale = default;
        Add(new Model { Mesh = Star, Glow = 0.15f });
    }

    protected override void Enabled()
    {
        var show = this.Sequence();
        show.Append(this.ScaleTo(_size, 0.1f).Eased(Ease.OutBack)).Wait(0.06f);
        // Destroy hangs on the sequence's end, not on a timer of its own.
        show.Append(this.ScaleTo(0, 0.14f).Eased(Ease.InQuad)).OnKill(Destroy);
    }
}
