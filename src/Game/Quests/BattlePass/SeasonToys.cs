/*
 * Builds the standing figures for the season scenes, most of their fronts towards negative z.
 * Pumpkin is made once with the class and used again by Lantern; the methods build a new mesh at
 * each call. Things that were made lying, such as the sunflower's head and the heart, are turned
 * up here by a little less than a right angle.
 */
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Quests;

/// <summary>What stands in the scenes of the seasons.</summary>
static class SeasonToys
{
    /// <summary>
    /// Eight narrowed balls, 45 degrees apart. Their middles are about 0.31 from each other and
    /// each is about 0.37 wide to either side, so they run together and leave only the furrows.
    /// </summary>
    public static Mesh Pumpkin { get; } =
        new MeshBuilder()
            .AddAround(8, Shape.Ball(0.52f), Rgb(0xFF8A1F), at: new(0.4f, 0, 0), scale: new(0.9f, 1.05f, 0.72f))
            .Add(Shape.Tube(0.13f, 0.09f, (0, 0.9f, 0), (0.02f, 1.2f, 0), (0.2f, 1.34f, 0)), Rgb(0x5FA84A))
            .Build();

    /// <summary>A fir with snow on it, or with lights.</summary>
    public static Mesh DressedFir()
    {
        // Each cone begins below the tip of the one before, 0.9 under 1.4 and 1.46 under 1.9, and
        // is narrower, so the tiers overlap and no gap shows.
        var fir = new MeshBuilder()
            .Add(Shape.Cylinder(0.18f, 0.4f, 0.04f), Rgb(0x9A5B2E))
            .Add(Shape.Lathe(0.1f, (0.86f, 0.3f), (0, 1.4f)), Rgb(0x2FA56C))
            .Add(Shape.Lathe(0.1f, (0.7f, 0.9f), (0, 1.9f)), Rgb(0x38B87A))
            .Add(Shape.Lathe(0.1f, (0.52f, 1.46f), (0, 2.4f)), Rgb(0x4FCB8C))
            .Add(Shape.Extrude(0.14f, 0.05f, 0.06f, Outline.Star(5, 0.3f, 0.16f)), Gold, at: new(0, 2.5f, 0), turn: Shape.Upright);
        Color[] lights = [Red, LightGold, LightBlue];
        // One ring of lights for each tier: 7 red, 6 light gold and 5 light blue. The radii are
        // 0.06 less than the tiers' own 0.86, 0.7 and 0.52, and have to follow them if the tree
        // changes; the colours are taken by the same index.
        foreach (var (i, (radius, height)) in new[] { (0.8f, 0.42f), (0.64f, 1), (0.46f, 1.56f) }.Index())
            fir.AddAround(7 - i, Shape.Ball(0.1f), lights[i], at: new(0, height, -radius));
        return fir.Build();
    }

    /// <summary>
    /// The face looks to negative z, so eyes, nose and paws lie there. The pink of the ears has the
    /// same turn as the ears but lies 0.1 further to the front, or it would vanish inside them.
    /// </summary>
    public static Mesh Rabbit() =>
        new MeshBuilder()
            .Add(Shape.Egg(0.58f, 1.3f), Rgb(0xFFF3F6))
            .Add(Shape.Ball(0.3f), Rgb(0xFFD3E0), at: new(0, 0.2f, -0.36f), scale: new(1.2f, 1.3f, 0.8f))
            .Add(Shape.Ball(0.48f), Rgb(0xFFF3F6), at: new(0, 1, 0))
            .AddPair(Shape.Egg(0.16f, 0.9f), Rgb(0xFFF3F6), at: new(0.2f, 1.76f, 0.04f), turn: new(0, 0, -10), scale: new(1, 1, 0.6f))
            .AddPair(Shape.Egg(0.08f, 0.6f), Rgb(0xFF9DB8), at: new(0.21f, 1.88f, -0.06f), turn: new(0, 0, -10), scale: new(1, 1, 0.6f))
            .AddPair(Shape.Ball(0.07f), Ink, at: new(0.18f, 1.44f, -0.43f))
            .Add(Shape.Ball(0.07f), Rgb(0xFF6F91), at: new(0, 1.32f, -0.48f))
            .AddPair(Shape.Ball(0.24f), White, at: new(0.34f, 0, -0.36f), scale: new(1, 0.6f, 1.4f))
            .AddPair(Shape.Ball(0.14f), White, at: new(0.4f, 0.66f, -0.44f))
            .Build();

    /// <summary>
    /// The head sits at 2.1, just over the stem's end at 1.9. The turn of -78 degrees raises the
    /// lying flower and leaves it looking up by 12.
    /// </summary>
    public static Mesh TallSunflower() =>
        new MeshBuilder()
            .Add(Shape.Tube(0.08f, (0, 0, 0), (0.06f, 1, 0), (0, 1.9f, 0)), Rgb(0x3FA85A))
            .AddPair(Shape.Ball(0.3f), Rgb(0x5FD67F), at: new(0.34f, 0.6f, 0), turn: new(0, 0, 34), scale: new(1.3f, 0.3f, 0.7f))
            .Add(SeasonKeys.Sunflower(), White, at: new(0, 2.1f, 0), turn: new(-78, 0, 0), scale: new(0.72f))
            .Build();

    public static Mesh Lantern()
    {
        var eye = Shape.Extrude(0.14f, 0.03f, 0.04f, (-0.17f, 0), (0.17f, 0), (0, 0.28f));
        // Eyes and mouth are placed by hand on the front of the shared Pumpkin; a change to its
        // size or shape means moving them too.
        return new MeshBuilder()
            .Add(Pumpkin, White)
            .AddPair(eye, LightGold, at: new(0.3f, 0.54f, -0.72f), turn: new(-84, 0, 0))
            .Add(
                Shape.Extrude(
                    0.14f,
                    0.03f,
                    0.04f,
                    (-0.46f, 0.16f),
                    (-0.2f, 0.06f),
                    (0, 0.12f),
                    (0.2f, 0.06f),
                    (0.46f, 0.16f),
                    (0.24f, -0.12f),
                    (-0.24f, -0.12f)
                ),
                LightGold,
                at: new(0, 0.34f, -0.76f),
                turn: Shape.Upright
            )
            .Build();
    }

    /// <summary>
    /// The heart is made lying; after the turn it leans back by 16 degrees, and the lift of 1
    /// brings it up from the ground.
    /// </summary>
    public static Mesh BigHeart() => new MeshBuilder().Add(Treasures.Heart(), White, at: new(0, 1, 0), turn: new(-74, 0, 0)).Build();

    public static Mesh Fountain() => new MeshBuilder().Add(Sights.Fountain, Rgb(0xE9E2FF), scale: new(1.4f)).Build();
}
