/*
 * Models the trophy of each league from simple shapes and turns it into a portrait when it is
 * first asked for. Of picks the entry by league number, and its Lazy runs the matching builder
 * once and keeps the result. Most builders start from Foot, whose stem ends at height 0.68, and
 * set their own part a little lower so that no gap shows. In all of them height is Y and the front
 * is negative Z, which is why ornaments on the front have a negative last coordinate.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

/// <summary>What is fought for in each league, the lowest first. Each is prouder than the one before, and none has the outline of another.</summary>
static class LeagueTrophies
{
    /// <summary>
    /// One mesh for five of the trophies; colour, tilt and size are given where it is added. Aurora
    /// makes a larger star of its own.
    /// </summary>
    static readonly Mesh Star = Shape.Extrude(0.12f, 0.05f, 0.06f, Outline.Star(5, 0.27f, 0.15f));

    // One feather beside the other, the longest on top.
    static readonly Mesh Wing = new MeshBuilder()
        .Add(Shape.Tube(0.14f, 0.07f, (0, 0, 0), (0.4f, 0.16f, 0), (0.58f, 0.62f, 0)), White)
        .Add(Shape.Tube(0.13f, 0.07f, (0, -0.16f, 0), (0.38f, -0.06f, 0), (0.6f, 0.28f, 0)), White)
        .Add(Shape.Tube(0.12f, 0.06f, (0, -0.32f, 0), (0.3f, -0.26f, 0), (0.52f, 0, 0)), White)
        .Build();

    /// <summary>
    /// The position is the league number, so the order must match that of the leagues. A number
    /// beyond the end gets the last trophy: 9 becomes 6, and -1 becomes 0.
    /// </summary>
    static readonly Lazy<Portrait>[] Portraits =
    [
        new(() => Seen(Bronze())),
        new(() => Seen(Mercury())),
        new(() => Seen(Golden())),
        new(() => Seen(Scarlet())),
        new(() => Seen(Sapphire())),
        new(() => Seen(Diamond())),
        new(() => Seen(Aurora())),
    ];

    /// <summary>Others may have a newer game with more of them.</summary>
    public static Portrait Of(int league) => Portraits[Math.Clamp(league, 0, Portraits.Length - 1)].Value;

    /// <summary>
    /// Turns a finished builder into a picture; all trophies pass through here and so share the
    /// same glow and view.
    /// </summary>
    static Portrait Seen(MeshBuilder trophy) => new(new Model { Mesh = trophy.Build(), Glow = 0.1f }, 20);

    // Like everything in this game it stands on six corners.
    static MeshBuilder Foot(Color stone, Color metal, float radius = 0.5f) =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.26f, 0.06f, 0.1f, Outline.Polygon(6, radius)), stone)
            .Add(Shape.Lathe(0.06f, (0.64f * radius, 0.22f), (0.13f, 0.38f), (0.12f, 0.58f), (0.24f, 0.68f)), metal);

    static MeshBuilder Bronze()
    {
        Color copper = Rgb(0xE08A50);
        Color light = Rgb(0xFFC296);
        // The profile gives radius and height: up the outside to the rim at 1.34, then inwards and
        // down to 0.9, which leaves the cup hollow. The ring covers the edge just below the rim.
        return Foot(Rgb(0x9A5A3A), copper)
            .Add(Shape.Lathe(0.3f, (0.1f, 0.6f), (0.5f, 0.8f), (0.54f, 1.34f), (0.42f, 1.34f), (0.4f, 0.9f)), copper)
            .Add(Shape.Ring(0.5f, 0.13f), light, at: new(0, 1.27f, 0))
            .Add(Star, Rgb(0xFFE3C8), at: new(0, 1.03f, -0.48f), turn: new(-84, 0, 0), scale: new(0.9f));
    }

    static MeshBuilder Mercury()
    {
        Color silver = Rgb(0xC3CFEE);
        // The star sits at -0.48, near the wall of the cup, and leans with it. Golden is wider,
        // 0.64 against 0.56, and so has its star further out at -0.56.
        return Foot(Rgb(0x5F78C8), silver)
            .Add(Shape.Lathe(0.3f, (0.1f, 0.6f), (0.46f, 0.86f), (0.56f, 1.56f), (0.44f, 1.56f), (0.38f, 0.96f)), silver)
            .Add(Shape.Ring(0.52f, 0.13f), White, at: new(0, 1.49f, 0))
            .AddPair(Wing, Rgb(0xEFF3FF), at: new(0.44f, 1.22f, 0))
            .Add(Star, Rgb(0x6C9BFF), at: new(0, 1.16f, -0.48f), turn: new(-82, 0, 0));
    }

    static MeshBuilder Golden() =>
        Foot(Purple, Gold)
            .Add(Shape.Lathe(0.3f, (0.1f, 0.56f), (0.56f, 0.8f), (0.64f, 1.56f), (0.52f, 1.56f), (0.46f, 0.9f)), Gold)
            .Add(Shape.Ring(0.6f, 0.14f), LightGold, at: new(0, 1.48f, 0))
            .AddPair(Shape.Tube(0.08f, (0.54f, 1.38f, 0), (1.02f, 1.44f, 0), (0.94f, 0.92f, 0), (0.46f, 0.86f, 0)), LightGold)
            .Add(Star, White, at: new(0, 1.16f, -0.56f), turn: new(-84, 0, 0), scale: new(1.1f));

    // A goblet that burns.
    static MeshBuilder Scarlet()
    {
        // The lowest point is 0.5 under its origin. Placed at 1.72 the large flame begins at 1.22,
        // below the rim at 1.3, and seems to rise out of the goblet.
        var flame = Shape.Extrude(
            0.3f,
            0.13f,
            0.1f,
            (0, -0.5f),
            (0.4f, -0.26f),
            (0.42f, 0.1f),
            (0.2f, 0.3f),
            (0.1f, 0.78f),
            (-0.16f, 0.4f),
            (-0.4f, 0.2f),
            (-0.4f, -0.26f)
        );
        // The same flame is used twice. The small yellow one must stay in front, at -0.06 against
        // 0.15, or the orange one would hide it.
        return Foot(Rgb(0x8A1E3C), Gold)
            .Add(Shape.Lathe(0.3f, (0.1f, 0.6f), (0.66f, 0.94f), (0.74f, 1.3f), (0.6f, 1.3f), (0.5f, 1)), Red)
            .Add(Shape.Ring(0.68f, 0.14f), LightGold, at: new(0, 1.22f, 0))
            .AddAround(6, Shape.Ball(0.1f), LightGold, at: new(0, 0.94f, -0.7f))
            .Add(flame, Rgb(0xFF8A2E), at: new(0, 1.72f, 0.15f), turn: Shape.Upright)
            .Add(flame, Rgb(0xFFD75A), at: new(0.02f, 1.6f, -0.06f), turn: Shape.Upright, scale: new(0.56f));
    }

    // A dark stone in a silver ring.
    static MeshBuilder Sapphire()
    {
        Color silver = Rgb(0xE6EDFF);
        // The ring has its centre at 1.5 and radius 0.84, so it reaches down to 0.66 and meets the
        // stem. Both gems need the same turn of 30 degrees, or the facets of the bright top would
        // not line up with the stone.
        return Foot(Rgb(0x27418F), Rgb(0xCFD9F5), 0.56f)
            .Add(Shape.Ring(0.84f, 0.17f), silver, at: new(0, 1.5f, 0.1f), turn: Shape.Upright)
            .Add(Shape.Gem(6, (0.1f, 0.9f), (0.56f, 1.34f), (0.56f, 1.64f), (0.3f, 1.96f)), Rgb(0x2F6BEB), turn: new(0, 30, 0))
            .Add(Shape.Gem(6, (0.31f, 1.95f), (0.22f, 2.01f)), Rgb(0x9CC8FF), turn: new(0, 30, 0))
            .AddPair(Star, LightGold, at: new(0.86f, 1.5f, -0.1f), turn: new(-84, 0, 0), scale: new(0.8f));
    }

    // A cut stone on a golden hand.
    static MeshBuilder Diamond()
    {
        Color ice = Rgb(0x8FE6F5);
        // The six claws end at radius 0.66 and height 1.2, where the stone is about 0.58 wide, so
        // they hold it from outside. The star at -0.94 just clears its widest part, 0.92.
        return Foot(Rgb(0x1E7E92), Gold, 0.56f)
            .AddAround(6, Shape.Tube(0.07f, 0.05f, (0, 0.64f, 0), (0, 0.82f, -0.42f), (0, 1.2f, -0.66f)), LightGold)
            .Add(Shape.Gem(8, (0.04f, 0.72f), (0.92f, 1.5f), (0.92f, 1.58f), (0.56f, 1.86f)), ice)
            .Add(Shape.Gem(8, (0.57f, 1.85f), (0.5f, 1.89f)), Rgb(0xE4FCFF))
            .Add(Star, White, at: new(0, 1.5f, -0.94f), turn: new(-84, 0, 0), scale: new(0.9f));
    }

    // The star itself, on wings of light.
    static MeshBuilder Aurora()
    {
        var star = Shape.Extrude(0.4f, 0.16f, 0.12f, Outline.Star(5, 0.84f, 0.48f));
        // Depth keeps the layers apart: the lower wings lie furthest back at 0.2, and the pale
        // star, at 0.62 of the size, stands before the pink one, which stays visible as its
        // border.
        return Foot(Rgb(0x4A2FA8), LightGold, 0.6f)
            .AddPair(Wing, Rgb(0x7FF0D8), at: new(0.34f, 1.3f, 0.1f), scale: new(1.36f))
            .AddPair(Wing, Rgb(0xC79BFF), at: new(0.3f, 0.98f, 0.2f), scale: new(1.14f))
            .Add(star, Rgb(0xFF9BD8), at: new(0, 1.5f, 0.1f), turn: Shape.Upright)
            .Add(star, Rgb(0xFFF0B0), at: new(0, 1.5f, -0.12f), turn: Shape.Upright, scale: new(0.62f))
            .AddAround(6, Shape.Ball(0.08f), Rgb(0xFF9BD8), at: new(0, 0.18f, -0.5f));
    }
}
