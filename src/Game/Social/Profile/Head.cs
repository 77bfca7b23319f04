using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

/// <summary>
/// The head of an animal, to which its features are given one by one. It lies on its back. What is put on it lies on the fur there, and
/// whatever is not in the middle has its like on the other side.
/// </summary>
sealed class Head(Color fur, float width = 0.68f, float height = 0.6f)
{
    const float Depth = 0.4f;

    // Made larger or smaller than shown: the skull gets finer curves, and what lies on it saves triangles.
    static readonly Mesh Skull = Ball(1);
    static readonly Mesh Round = Ball(0.26f);

    readonly MeshBuilder _parts = new MeshBuilder().Add(Skull, fur, at: new(0, Depth, 0), scale: new(width, Depth, height));

    /// <summary>A flat round spot: cheeks, patches, muzzles, noses.</summary>
    public Head Spot(Color color, float x, float z, float wide, float high, float thick = 0.05f, float lift = 0, float turn = 0)
    {
        var (place, angles) = On(x, z, lift);
        return Add(Round, color, place, angles + new Vector3(0, turn, 0), new(wide, thick, high));
    }

    /// <summary>Dark eyes with a spark. The farther apart and the lower, the younger they look.</summary>
    public Head Eyes(float x = 0.27f, float z = 0.02f, float size = 0.1f, float lift = 0)
    {
        Spot(Ink, x, z, size, 1.3f * size, 0.06f, lift);
        // The light comes from the same side for both.
        foreach (float side in new[] { -x, x })
        {
            var (place, angles) = On(side - 0.32f * size, z + 0.5f * size, lift + 0.045f);
            _parts.Add(Round, White, place, angles, new(0.36f * size, 0.025f, 0.42f * size));
        }
        return this;
    }

    public Head Cheeks(uint color = 0xFF8FA3, float x = 0.43f, float z = -0.16f, float lift = 0) =>
        Spot(Rgb(color), x, z, 0.1f, 0.07f, 0.03f, lift);

    /// <summary>A muzzle with a nose and a mouth.</summary>
    public Head Muzzle(Color color, Color nose, float size = 0.25f, float z = -0.2f) =>
        Spot(color, 0, z, 1.2f * size, size, 0.14f)
            .Spot(nose, 0, z + 0.5f * size, 0.3f * size, 0.22f * size, 0.06f, 0.12f)
            .Smile(z + 0.06f, 0.44f * size, 0.13f);

    public Head Smile(float z, float half, float lift = 0.01f)
    {
        (float, float, float) At(float x, float z)
        {
            var place = On(x, z, lift).Place;
            return (place.X, place.Y, place.Z);
        }
        _parts.Add(Shape.Tube(0.026f, At(-half, z), At(0, z - 1.1f * half), At(half, z)), Ink);
        return this;
    }

    /// <summary>Whatever does not lie on the fur: ears, horns, manes.</summary>
    public Head Add(Mesh part, Color color, Vector3 at, Vector3 turn = default, Vector3? scale = null)
    {
        if (at.X == 0)
            _parts.Add(part, color, at, turn, scale);
        else
            _parts.AddPair(part, color, at, turn, scale);
        return this;
    }

    /// <summary>Round ears, lighter within.</summary>
    public Head RoundEars(Color outside, Color inside, float x = 0.5f, float z = 0.46f, float size = 0.24f) =>
        Add(Round, outside, new(x, 0.26f, z), scale: new(size, 0.16f, size))
            .Add(Round, inside, new(x - 0.02f, 0.36f, z - 0.02f), scale: new(0.62f * size, 0.1f, 0.62f * size));

    /// <summary>Pointed ears, lighter within.</summary>
    public Head PointedEars(Color outside, Color inside, float turn = 20) =>
        Add(
                Shape.Extrude(0.26f, 0.1f, 0.12f, (-0.28f, -0.2f), (0.26f, -0.2f), (0.06f, 0.48f)),
                outside,
                new(0.4f, 0.14f, 0.42f),
                new(0, turn, 0)
            )
            .Add(
                Shape.Extrude(0.1f, 0.04f, 0.08f, (-0.15f, -0.14f), (0.15f, -0.14f), (0.04f, 0.28f)),
                inside,
                new(0.4f, 0.33f, 0.42f),
                new(0, turn, 0)
            );

    public Mesh Build() => _parts.Build();

    static Mesh Ball(float radius) => new MeshBuilder().Add(Shape.Ball(radius), White, at: new(0, -1, 0), scale: new(1 / radius)).Build();

    // A place on the fur, and the angles of what lies there.
    (Vector3 Place, Vector3 Angles) On(float x, float z, float lift)
    {
        var (across, along) = (x / width, z / height);
        float rise = MathF.Sqrt(MathF.Max(0.05f, 1 - across * across - along * along));
        var normal = Vector3.Normalize(new Vector3(across / width, rise / Depth, along / height));
        var angles = new Vector3(MathF.Atan2(normal.Z, normal.Y), 0, -MathF.Atan2(normal.X, normal.Y)) * (180 / MathF.PI);
        return (new Vector3(x, Depth + Depth * rise, z) + normal * lift, angles);
    }
}
