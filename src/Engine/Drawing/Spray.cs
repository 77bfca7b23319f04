using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Drawing;

/// <summary>A number that chance picks between two others.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Least, float Most) range) => new(range.Least, range.Most);

    internal float Pick(Random chance) => float.Lerp(Least, Most, chance.NextSingle());
}

/// <summary>
/// What particles look like and how they fly. Lengths are those of the place they fly in: world units, or canvas units in the interface.
/// </summary>
public sealed record Spray
{
    /// <summary>The flat picture each one shows, turned to the viewer.</summary>
    public Picture Picture { get; init; } = new Spot(0.75f);

    /// <summary>A solid shape instead of the picture. It tumbles, so it must be closed on all sides.</summary>
    public Mesh? Mesh { get; init; }

    /// <summary>Each one takes one of these, times the colour of the node or the burst.</summary>
    public IReadOnlyList<Color> Colors { get; init; } = [Color.White];

    /// <summary>How many come every second by themselves; bursts come when they are asked for.</summary>
    public float Rate { get; init; }

    public Between Life { get; init; } = (0.5f, 0.9f);

    /// <summary>Where they are thrown, and how many degrees they may leave that line; 180 is everywhere.</summary>
    public Vector3 Direction { get; init; } = Vector3.UnitY;

    public float Spread { get; init; } = 100;

    public Between Speed { get; init; } = (3, 7);

    /// <summary>How much of its speed one loses to the air in a second, from 0.</summary>
    public float Drag { get; init; } = 3;

    public Vector3 Gravity { get; init; } = new(0, -6, 0);

    /// <summary>How far from the middle they may begin.</summary>
    public float Radius { get; init; }

    public Between Size { get; init; } = (0.12f, 0.3f);

    /// <summary>The share of its size at a share of its life.</summary>
    public Func<float, float> Growth { get; init; } = PopAndShrink;

    /// <summary>The share of its colour's alpha at a share of its life.</summary>
    public Func<float, float> Fade { get; init; } = static _ => 1;

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; init; } = (-180, 180);

    /// <summary>How often a second a flat one turns over, as paper does in the air.</summary>
    public Between Flutter { get; init; } = 0;

    /// <summary>Dust in all directions, which grows as it thins.</summary>
    public static Spray Dust { get; } =
        new()
        {
            Picture = new Spot(0.2f),
            Colors = [Color.White.Fade(0.8f)],
            Spread = 180,
            Drag = 5,
            Gravity = default,
            Growth = static share => 0.6f + share,
            Fade = static share => 1 - share,
        };

    /// <summary>Appears at once, a little too large, and is gone before its life is: toys do not fade, they shrink.</summary>
    public static float PopAndShrink(float share) => share < 0.2f ? Ease.OutBack(share * 5) : 1 - Ease.InQuad((share - 0.2f) / 0.8f);
}
