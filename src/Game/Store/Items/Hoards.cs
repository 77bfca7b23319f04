/*
 * Builds the little scenes of coins that IAPItems puts into the portraits of its packs. The meshes
 * are made on first use and then kept, so all scenes share them. The nodes around them are made
 * anew at each call, which lets Packed add things to a hoard without changing another picture. The
 * positions in a scene are fitted by hand to the shapes of its meshes, so whoever changes a mesh
 * has to look at the scenes that use it.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Store;

/// <summary>Coins in growing numbers, each lot in something larger.</summary>
static class Hoards
{
    static Mesh Pouch =>
        field ??= new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.62f, 0), (1.02f, 0.3f), (0.86f, 1.1f), (0.28f, 1.34f)), Purple)
            .Add(Shape.Lathe(0.06f, (0.24f, 1.2f), (0.5f, 1.72f), (0.38f, 1.72f), (0.2f, 1.4f)), Rgb(0xBE82F8))
            .Add(Shape.Ring(0.3f, 0.14f), Gold, at: new(0, 1.22f, 0))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.06f, Outline.Polygon(6, 0.34f)), LightGold, at: new(0, 0.62f, -0.86f), turn: new(-84, 0, 0))
            .Build();

    static Mesh Bucket =>
        field ??= new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.72f, 0), (1, 1.24f), (0.9f, 1.24f), (0.8f, 0.8f)), Rgb(0x5B9BFF))
            .Add(Shape.Ring(1, 0.14f), LightBlue, at: new(0, 1.14f, 0))
            .Add(Shape.Ring(0.84f, 0.12f), LightBlue, at: new(0, 0.42f, 0))
            .Build();

    static Mesh Cart => field ??= MakeCart();

    static Mesh Hammer => field ??= Tools.Hammer();

    static Mesh Heart => field ??= Treasures.Heart();

    /// <summary>
    /// The body under the coins of a heap. It is about one unit wide and high, and Heap passes the
    /// wanted size along with it.
    /// </summary>
    static Mesh Mound =>
        field ??= new MeshBuilder().Add(Shape.Lathe(Shape.Soft, (1, 0), (0.9f, 0.6f), (0.3f, 0.96f)), Rgb(0xE8920A)).Build();

    public static Node Few() =>
        new() { Children = [Coin(-0.5f, 0, 0.1f, 0), Coin(0.46f, 0, 0.2f, 20), Coin(0, 0.14f, -0.3f, -14), Leaning(0.06f, 0.3f, 0.42f)] };

    public static Node Stacks() =>
        new() { Children = [Stack(5, -0.62f, 0.3f), Stack(8, 0.3f, 0.62f), Stack(3, 0.7f, -0.34f), Coin(-0.2f, 0, -0.62f, 10)] };

    public static Node InPouch() =>
        new()
        {
            Children =
            [
                new Model { Mesh = Pouch },
                Coin(-0.9f, 0, -0.6f, 10),
                Coin(0.86f, 0, -0.66f, 30),
                Coin(0.1f, 0, -1.2f, 0),
                Coin(0.74f, 0.14f, -0.8f, 50),
            ],
        };

    /// <summary>
    /// The heap begins at 1.06, a little below the bucket's rim at 1.24, so that the coins seem to
    /// fill it.
    /// </summary>
    public static Node InBucket() =>
        new()
        {
            Children =
            [
                new Model { Mesh = Bucket },
                Heap(12, new(0.62f, 0.6f, 0.62f), 1.06f),
                Coin(-1.1f, 0, -0.6f, 10),
                Coin(1, 0, -0.8f, 40),
            ],
        };

    /// <summary>Coins with other things stuck in them: the more coins, the finer what holds them.</summary>
    public static Node Packed(int coins, bool hasHammer, bool hasHeart)
    {
        // The first arm that fits wins, and each bound belongs to the larger holder: 800 coins lie
        // in a bucket, 2500 in the default chest, 8000 in a silver one and 20,000 in a gold one.
        var hoard = coins switch
        {
            < 2500 => InBucket(),
            < 8000 => InChest(),
            < 20_000 => InChest(ChestType.Silver),
            _ => InChest(ChestType.Gold),
        };
        // The bound is that of the bucket's arm above, and the two must change together. In a
        // bucket the things sit 0.2 higher, the hammer at 1.82 instead of 1.62.
        float height = coins < 2500 ? 0.2f : 0;
        if (hasHammer)
            hoard.Add(Stuck(Hammer, new(-0.5f, 1.62f + height, 0.1f), new(-62, 0, 26), 0.62f, turn: -40));
        if (hasHeart)
            hoard.Add(Stuck(Heart, new(0.5f, 1.5f + height, -0.3f), new(-64, 0, -14), 0.5f));
        return hoard;
    }

    /// <summary>
    /// Because of its optional parameter this method does not convert to Func&lt;Node&gt;, so
    /// CoinPacks wraps it in a lambda.
    /// </summary>
    public static Node InChest(ChestType type = ChestType.Default) => new Chest(type) { Angles = new(0, 22, 0), Openness = 1 };

    public static Node InCart() =>
        new() { Angles = new(0, 26, 0), Children = [new Model { Mesh = Cart }, Heap(24, new(1.06f, 0.9f, 0.5f), 1.12f)] };

    /// <summary>It has fallen over, and one coin has rolled out.</summary>
    public static Node EmptyPurse() =>
        new()
        {
            Children =
            [
                new Model
                {
                    Mesh = Pouch,
                    Position = new(-0.5f, 0.86f, 0),
                    Angles = new(0, 24, -84),
                },
                Coin(1.5f, 0, -0.7f, 20),
            ],
        };

    /// <summary>
    /// Two nodes, because the order of the turns matters: the inner one turns the mesh about its
    /// own upright axis, and the outer one then tilts the result. The hammer is first turned by -40
    /// and then leant over.
    /// </summary>
    static Node Stuck(Mesh mesh, Vector3 at, Vector3 angles, float scale, float turn = 0) =>
        new()
        {
            Position = at,
            Angles = angles,
            Scale = new(scale),
            Children = [new Model { Mesh = mesh, Angles = new(0, turn, 0) }],
        };

    static Node Heap(int count, Vector3 size, float at) =>
        new() { Position = new(0, at, 0), Children = [Treasures.Heap(Mound, Treasures.Coin, count, size)] };

    static Node Stack(int count, float x, float z)
    {
        var stack = new Node { Position = new(x, 0, z) };
        // Each coin lies 0.18 above the last, so five of them have their lowest at 0 and their
        // highest at 0.72. Sine and cosine shift them by at most 0.04 along each axis, which looks
        // careless but comes out the same every time.
        for (int i = 0; i < count; i++)
            stack.Add(Coin(0.04f * MathF.Sin(2 * i), 0.18f * i, 0.04f * MathF.Cos(3 * i), 30 * i));
        return stack;
    }

    static Model Coin(float x, float y, float z, float turn) =>
        new()
        {
            Mesh = Treasures.Coin,
            Position = new(x, y, z),
            Angles = new(0, turn, 0),
        };

    static Model Leaning(float x, float y, float z) =>
        new()
        {
            Mesh = Treasures.Coin,
            Position = new(x, y, z),
            Angles = new(-56, 8, 0),
        };

    static Mesh MakeCart()
    {
        var (wood, darkWood) = (Rgb(0xC9793F), Rgb(0x7A3E22));
        var wheel = new MeshBuilder()
            .Add(Shape.Cylinder(0.34f, 0.18f, 0.06f), Rgb(0x4D3F9E))
            .Add(Shape.Cylinder(0.15f, 0.24f, 0.05f), Gold)
            .Build();
        // Both long sides use this shape, 1 to either side at the bottom and 1.24 at the top. It
        // is 0.12 thick and is placed by one face, not by its middle, hence -0.62 and 0.74 below:
        // the sides then reach from 0.62 to 0.74 on both. The wheels, 0.18 thick, stand at -0.66
        // and 0.84 for the same reason.
        var side = Shape.Extrude(0.12f, 0.04f, 0.08f, (-1, 0), (1, 0), (1.24f, 0.86f), (-1.24f, 0.86f));
        return new MeshBuilder()
            .Add(Shape.Box(2, 0.16f, 1.3f, 0.05f), darkWood, at: new(0, 0.34f, 0))
            .Add(side, wood, at: new(0, 0.36f, -0.62f), turn: Shape.Upright)
            .Add(side, wood, at: new(0, 0.36f, 0.74f), turn: Shape.Upright)
            .AddPair(Shape.Box(0.12f, 0.92f, 1.34f, 0.05f), wood, at: new(1, 0.36f, 0), turn: new(0, 0, -15))
            .Add(Shape.Box(2.66f, 0.15f, 0.18f, 0.06f), Gold, at: new(0, 1.16f, -0.7f))
            .Add(Shape.Box(2.66f, 0.15f, 0.18f, 0.06f), Gold, at: new(0, 1.16f, 0.7f))
            .AddPair(Shape.Box(0.18f, 0.15f, 1.5f, 0.06f), Gold, at: new(1.25f, 1.16f, 0))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.06f, Outline.Polygon(6, 0.26f)), LightGold, at: new(0, 0.78f, -0.72f), turn: Shape.Upright)
            .AddPair(wheel, White, at: new(0.66f, 0.34f, -0.66f), turn: Shape.Upright)
            .AddPair(wheel, White, at: new(0.66f, 0.34f, 0.84f), turn: Shape.Upright)
            .Build();
    }
}
