/*
 * Builds donuts from shared dough, icing and shine, to which Make adds a colour and a topping by
 * number. Iced puts the layers together. Icing and toppings are modelled round the middle line of
 * the ring at height 0, and Iced lifts them by Thickness onto the dough. Toppings follow the
 * icing's crest, at 0.43 from that middle line, so a change to the ring's measures concerns them
 * too.
 */
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>Eight donuts, each with an icing and a topping of its own, so that they differ without their colours too.</summary>
static class Donut
{
    const float Radius = 0.62f;
    const float Thickness = 0.36f;
    const float IcingHeight = 0.07f;

    /// <summary>
    /// Made three times as large and then shrunk, which gives finer curves: 1.86 and 2.16 become
    /// 0.62 and 0.72, the latter twice Thickness.
    /// </summary>
    static readonly Mesh Dough = new MeshBuilder().Add(Shape.Ring(3 * Radius, 6 * Thickness), Rgb(0xF0AE62), scale: new(1 / 3f)).Build();
    static readonly Mesh Icing = MakeIcing();
    static readonly Mesh Shine = Shape.Tube(0.04f, 0.025f, (-0.74f, 0.74f, 0.36f), (-0.6f, 0.75f, 0.58f), (-0.34f, 0.76f, 0.74f));

    /// <summary>By their numbers. What comes first should look least alike.</summary>
    public static readonly Color[] Icings =
    [
        Rgb(0xFF6FA3),
        Rgb(0x7A4630),
        Rgb(0x4E9BFF),
        Rgb(0xFFC93C),
        Rgb(0x57CF74),
        Rgb(0xA968F2),
        Rgb(0xFFF6EC),
        Rgb(0xF0505F),
    ];

    /// <summary>Makes a donut by its number, which takes a moment.</summary>
    public static Mesh Make(int kind) =>
        Iced(
            Icings[kind],
            kind switch
            {
                0 => Sprinkles(),
                1 => Across(0xFFE9CF),
                2 => Around(5, Shape.Extrude(0.1f, 0.04f, 0.05f, Outline.Star(5, 0.24f, 0.13f)), 0xFFFFFF),
                3 => Around(9, Shape.Ball(0.11f), 0xFF7A3D),
                4 => Around(7, Shape.Box(0.2f, 0.14f, 0.2f, 0.04f), 0x6B3B2A),
                5 => Spiral(),
                6 => Around(4, new MeshBuilder().Add(Treasures.Heart(), White, scale: new(0.24f)).Build(), 0xFFFFFF),
                _ => null,
            }
        );

    /// <summary>
    /// The last kind has no topping. A number outside Icings fails in Make before it gets here.
    /// </summary>
    static Mesh Iced(Color color, Mesh? topping)
    {
        var donut = new MeshBuilder().Add(Dough, White).Add(Icing, color, at: new(0, Thickness, 0)).Add(Shine, White);
        if (topping is not null)
            donut.Add(topping, White, at: new(0, Thickness, 0));
        return donut.Build();
    }

    // A skin over the upper half of the ring, with waves at its outer hem.
    static Mesh MakeIcing()
    {
        const int sides = 72;
        const int steps = 12;
        var mesh = new MeshBuilder();
        for (int side = 0; side < sides; side++)
        for (int step = 0; step <= steps; step++)
        {
            float turn = MathF.Tau * side / sides;
            // The normal comes from two short differences over the surface, one round the ring and
            // one across it. Their order in the cross product makes it point outwards.
            var across = Place(turn + 0.01f, step) - Place(turn - 0.01f, step);
            // At the first and last step Place clamps one of the two points, so the difference
            // becomes one-sided but not zero.
            var along = Place(turn, step + 0.05f) - Place(turn, step - 0.05f);
            mesh.Add(Place(turn, step), Vector3.Cross(along, across));
        }
        for (int side = 0; side < sides; side++)
        for (int step = 0; step < steps; step++)
        {
            // Vertices lie side by side in groups of steps + 1, here 13. The last side joins the
            // first: for side 71 and step 4, here is 927 and next is 4.
            int here = side * (steps + 1) + step;
            int next = (side + 1) % sides * (steps + 1) + step;
            mesh.Triangle(here, here + 1, next);
            mesh.Triangle(next, here + 1, next + 1);
        }
        return mesh.Build();

        static Vector3 Place(float turn, float step)
        {
            float share = Math.Clamp(step / steps, 0, 1);
            // The angle where the icing ends outside, between 0.22 and 0.78, where 0 points
            // straight outwards. Whole numbers of waves per turn let the hem meet itself without a
            // jump.
            float hem = 0.5f + 0.2f * MathF.Sin(7 * turn) + 0.08f * MathF.Sin(3 * turn + 1);
            var (up, out_) = MathF.SinCos(float.Lerp(hem, 2.7f, share));
            // The skin has its full height over most of its width and sinks to the dough at both
            // edges: 0.43 in the middle, about 0.424 at a share of 0.1, and 0.36 at 0 and 1. Max
            // keeps a rounding error from giving the root a negative number.
            float height = Thickness + IcingHeight * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(2 * share - 1, 8)));
            float reach = Radius + height * out_;
            return new(reach * MathF.Cos(turn), height * up, reach * MathF.Sin(turn));
        }
    }

    /// <summary>
    /// The place is 0.38 high here and 0.74 after Iced, just under the icing's crest at 0.79, so
    /// that things sit in the icing.
    /// </summary>
    static Mesh Around(int count, Mesh thing, uint color) =>
        new MeshBuilder().AddAround(count, thing, Rgb(color), at: new(0, Thickness + 0.02f, -Radius)).Build();

    static Mesh Sprinkles()
    {
        uint[] colors = [0xFFFFFF, 0xFFE14D, 0x5CE0EA, 0xFFFFFF, 0x8BF09A];
        var sprinkle = Shape.Tube(0.05f, (-0.07f, 0, 0), (0.07f, 0, 0));
        var all = new MeshBuilder();
        for (int i = 0; i < 17; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 17);
            // Scatters the sprinkles across the ring without chance, so the donut looks the same
            // each time.
            float lean = 0.17f * MathF.Sin(2.6f * i);
            float reach = Radius + lean;
            // Follows the round icing: the further a sprinkle leans from the crest, the lower it
            // lies. 0.43 is Thickness plus IcingHeight, and a lean of at most 0.17 keeps the root
            // well above zero.
            float height = MathF.Sqrt(0.43f * 0.43f - lean * lean) + 0.01f;
            all.Add(sprinkle, Rgb(colors[i % 5]), at: new(reach * cos, height, reach * sin), turn: new(0, 77 * i, 0));
        }
        return all.Build();
    }

    // Lines of chocolate from the hole to the rim.
    static Mesh Across(uint color) => new MeshBuilder().AddAround(9, Shape.Tube(0.045f, [.. Arc(0.9f, 2.5f, 0.3f)]), Rgb(color)).Build();

    static Mesh Spiral() => new MeshBuilder().AddAround(6, Shape.Tube(0.06f, [.. Arc(0.9f, 2.45f, 0.9f)]), Rgb(0xF3DEFF)).Build();

    // Over the icing from one angle to another, while it turns round the hole.
    static IEnumerable<(float, float, float)> Arc(float from, float to, float turn)
    {
        for (int i = 0; i <= 8; i++)
        {
            // Angle 0 points away from the hole, so 0.9 begins on the outer slope, at a reach of
            // about 0.89, and 2.5 ends in the hole at about 0.28.
            var (up, away) = MathF.SinCos(float.Lerp(from, to, i / 8f));
            var (sin, cos) = MathF.SinCos(turn * i / 8);
            float reach = Radius + 0.43f * away;
            yield return (reach * cos, 0.43f * up, reach * sin);
        }
    }
}
