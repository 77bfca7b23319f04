using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// The soft shadow under whatever stands: add it to the thing, and it stays on the ground while the thing is lifted, wider and paler
/// the higher it goes.
/// </summary>
public class Shadow : Sprite
{
    // How far it slips from under the thing, away from the light, and how much farther with each unit of height.
    static readonly Vector3 Slip = new(0.07f, 0, -0.1f);
    static readonly Vector3 SlipWithHeight = new(0.25f, 0, -0.2f);

    public Shadow(float width = 2.2f)
    {
        Picture = new Spot(0.5f);
        Size = new(width);
        Color = Color.Rgb(0x1E1250, 0.45f);
        Order = int.MinValue;
    }

    /// <summary>How high the ground lies in the world. What is lower than that stands on its shadow.</summary>
    public float Ground { get; set; }

    internal override Color Seen => Color.Fade(1 / (1 + Height));

    protected override Matrix4x4 LocalTransform
    {
        get
        {
            if (Parent is not { } parent || !Matrix4x4.Invert(parent.Transform, out var fromWorld))
                return base.LocalTransform;
            var thing = parent.Transform;
            float size = new Vector3(thing.M11, thing.M12, thing.M13).Length() * (1 + 0.15f * Height);
            var place = thing.Translation + Slip + SlipWithHeight * Height;
            place.Y = MathF.Min(Ground, place.Y);
            return Space.Place(place, Space.Turned(90, 0, 0), new(size)) * fromWorld;
        }
    }

    float Height => MathF.Max(0, (Parent?.Transform.M42 ?? Ground) - Ground);
}
