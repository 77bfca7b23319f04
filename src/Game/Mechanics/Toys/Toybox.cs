using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Mechanics;

/// <summary>What all toys on cells are made with, so that they look as if one hand had made them.</summary>
static class Toybox
{
    // How rough a toy may be: seen closely, as a small part of it, and on a board in a small window.
    const float Near = 1.3f;
    const float Middle = 3;
    const float Far = 6;

    // Faces that look down more steeply than this are never seen from above.
    const float Down = -0.45f;

    // Pure colours belong to the tiles.
    public static readonly Color Ink = Rgb(0x3A2C77);
    public static readonly Color Iron = Rgb(0x4A4560);
    public static readonly Color Steel = Rgb(0xCDD4EC);
    public static readonly Color Cream = Rgb(0xFFF1DC);
    public static readonly Color Gold = Rgb(0xFFC62E);
    public static readonly Color Honey = Rgb(0xFFAE1A);
    public static readonly Color Wood = Rgb(0xB97842);
    public static readonly Color Red = Rgb(0xEC4A5E);
    public static readonly Color Mint = Rgb(0x8FE3C6);
    public static readonly Color Coral = Rgb(0xFF9C8A);
    public static readonly Color Clay = Rgb(0xD9703C);

    /// <summary>What moves by itself, and may turn any side to the viewer.</summary>
    public static Mesh Part(Func<MeshBuilder> recipe)
    {
        var whole = Shape.Roughly(Near, recipe);
        return new(whole.Vertices, whole.Corners) { Small = Shape.Roughly(Middle, recipe) };
    }

    /// <summary>
    /// What keeps its feet on the ground, and so needs no underside. With a face it leans back by some degrees, so that who looks down on
    /// it sees that.
    /// </summary>
    public static Mesh Standing(Func<MeshBuilder> recipe, float lean = 0)
    {
        return Standing(Leaning(Near), Leaning(Far));

        Mesh Leaning(float roughness) =>
            Shape.Roughly(roughness, () => lean == 0 ? recipe() : new MeshBuilder().Add(recipe().Build(), White, turn: new(lean, 0, 0)));
    }

    /// <summary>The same for what is there already, and simpler.</summary>
    public static Mesh Standing(Mesh whole, Mesh small) =>
        new(whole.Vertices, whole.Corners)
        {
            Small = small,
            Lying = new(whole.Vertices, WithoutUnderside(whole)) { Small = new(small.Vertices, WithoutUnderside(small)) },
        };

    /// <summary>A small ball that stays round when looked at closely.</summary>
    public static Mesh Bead(float radius) => new MeshBuilder().Add(Shape.Ball(0.22f), White, scale: new(radius / 0.22f)).Build();

    /// <summary>The white spark on whatever is wet, polished or made of glass; it sits on the upper left.</summary>
    public static Mesh Shine(float length) =>
        Shape.Tube(0.045f, 0.03f, (-length, 0, -0.25f * length), (-0.3f * length, 0, 0.3f * length), (0.5f * length, 0, 0.4f * length));

    static ushort[] WithoutUnderside(Mesh mesh)
    {
        var corners = new List<ushort>();
        for (int i = 0; i < mesh.Corners.Length; i += 3)
        {
            ReadOnlySpan<ushort> triangle = mesh.Corners.AsSpan(i, 3);
            bool isSeen = false;
            foreach (ushort corner in triangle)
                isSeen |= mesh.Vertices[corner].Normal.Y > Down;
            if (isSeen)
                corners.AddRange(triangle);
        }
        return [.. corners];
    }
}
