using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>A chest, full of coins if it has any. It stands on the ground, two units wide.</summary>
sealed class Chest : Node
{
    const float WidestAngle = 62;

    // Made small: one hardly sees it between the coins.
    static readonly Mesh Mound = new MeshBuilder()
        .Add(Shape.Lathe(Shape.Soft, (0.1f, 0), (0.09f, 0.06f), (0.03f, 0.096f)), Rgb(0xE8920A), scale: new(10))
        .Build();

    static readonly Dictionary<ChestType, (Mesh Body, Mesh Lid)> Made = [];

    readonly Node _lid = new() { Position = new(0, 1, 0.66f) };
    readonly Node _coins;

    /// <param name="hasCoins">Nobody should look for coins where there are none.</param>
    public Chest(ChestType type, bool hasCoins = true)
    {
        _coins = hasCoins ? Treasures.Heap(Mound, Treasures.SmallCoin, 17, new(0.84f, 0.62f, 0.42f), glow: 0.12f) : new();
        if (!Made.TryGetValue(type, out var parts))
            Made[type] = parts = (Body(ChestPaint.Of(type)), Lid(ChestPaint.Of(type)));
        Add(new Model { Mesh = parts.Body, Glow = 0.1f });
        _lid.Add(new Model { Mesh = parts.Lid, Glow = 0.1f });
        Add(_lid);
        _coins.Position = new(0, 0.86f, 0);
        Add(_coins);
        Openness = 0;
    }

    /// <summary>How far the lid is up, from 0 to 1 or a little beyond. Its coins rise with it.</summary>
    public float Openness
    {
        get;
        set
        {
            field = value;
            _lid.Angles = new(WidestAngle * value, 0, 0);
            _coins.Scale = new(1, MathF.Max(0.3f, value), 1);
        }
    }

    /// <summary>How flat it is pressed; it gives way to the sides.</summary>
    public float Squash
    {
        get;
        set
        {
            field = value;
            Scale = new(1 + 0.5f * value, 1 - value, 1 + 0.5f * value);
        }
    }

    static Mesh Body(ChestPaint paint)
    {
        var wall = Shape.Box(2, 1, 0.14f, 0.06f);
        var corner = Shape.Box(0.26f, 1.04f, 0.24f, 0.07f);
        var edge = Shape.Box(2.08f, 0.16f, 0.2f, 0.06f);
        var slat = Shape.Box(1.9f, 0.06f, 0.16f, 0.03f);
        return new MeshBuilder()
            .Add(Shape.Box(1.9f, 0.3f, 1.2f, 0.05f), paint.Floor)
            .Add(wall, paint.Wall, at: new(0, 0, -0.6f))
            .Add(wall, paint.Wall, at: new(0, 0, 0.6f))
            .AddPair(Shape.Box(0.14f, 1, 1.3f, 0.06f), paint.Wall, at: new(0.93f, 0, 0))
            .Add(slat, paint.Slat, at: new(0, 0.32f, -0.61f))
            .Add(slat, paint.Slat, at: new(0, 0.62f, -0.61f))
            .AddPair(corner, paint.Trim, at: new(0.92f, -0.02f, -0.6f))
            .AddPair(corner, paint.Trim, at: new(0.92f, -0.02f, 0.6f))
            .Add(edge, paint.Trim, at: new(0, 0.88f, -0.6f))
            .Add(edge, paint.Trim, at: new(0, 0.88f, 0.6f))
            .AddPair(Shape.Box(0.2f, 0.16f, 1.3f, 0.06f), paint.Trim, at: new(0.94f, 0.88f, 0))
            .Add(Plate(0.14f, 0.26f), paint.LightTrim, at: new(0, 0.74f, -0.62f), turn: Shape.Upright)
            .Add(Plate(0.1f, 0.16f), paint.Stone, at: new(0, 0.74f, -0.7f), turn: Shape.Upright)
            .Build();
    }

    // Lies on the chest, with its hinge at the origin.
    static Mesh Lid(ChestPaint paint)
    {
        var cheek = Bow(0.62f, 0.62f, 0.14f);
        var strap = Bow(0.73f, 0.16f, 0.24f);
        var lid = new MeshBuilder()
            .Add(Bow(0.67f, 0.14f, 1.9f), paint.Wall, at: new(0, 0.05f, 0))
            .Add(cheek, paint.Slat, at: new(0, 0.06f, 0))
            .Add(cheek, paint.Slat, at: new(0, 1.8f, 0))
            .Add(strap, paint.Trim)
            .Add(strap, paint.Trim, at: new(0, 0.88f, 0))
            .Add(strap, paint.Trim, at: new(0, 1.76f, 0))
            .Build();
        return new MeshBuilder().Add(lid, White, at: new(-1, 0, -0.66f), turn: new(-90, -90, 0), scale: new(1, 1, 0.92f)).Build();
    }

    // Half a ring, or half a disc where it is as thick as it is wide.
    static Mesh Bow(float radius, float thickness, float width) =>
        Shape.Extrude(width, 0.04f, 0.05f, [.. Treasures.Arc(0, 0, radius, 0, 180), .. Treasures.Arc(0, 0, radius - thickness, 180, 0)]);

    static Mesh Plate(float height, float radius) => Shape.Extrude(height, 0.05f, 0.08f, Outline.Polygon(6, radius));
}
