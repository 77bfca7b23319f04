/*
 * Holds pictures of a star that are made once, when the class is first used, and then shared. The
 * ones with a face join Star and Eye with a mouth of their own, and Seen wraps the finished mesh
 * in a Portrait with the same settings for all. Static fields are set in the order in which they
 * are written, so Third has to stay above the pictures: read too early it would still be zero, and
 * the star would shrink to nothing.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>Stars with a face, each in its own mood.</summary>
static class Stars
{
    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    /// <summary>What a level is worth.</summary>
    public static readonly Picture Plain = Seen(
        new MeshBuilder()
            .Add(Shape.Extrude(1.5f, 0.54f, 0.78f, Outline.Star(5, 3.5f, 2)), Rgb(0xFFB81F), scale: Third)
            .Add(Shape.Extrude(0.48f, 0.2f, 0.72f, Outline.Star(5, 2.95f, 1.7f)), Rgb(0xFFD95C), at: new(0, 0.4f, 0), scale: Third)
            .Build()
    );

    /// <summary>
    /// The face plate ends at a height of 0.4 + 0.48 / 3 = 0.56, and the mouth runs at just that
    /// height, half sunk into it. If the plate moves up or down, the mouths must follow. AddPair
    /// sets the second eye at X -0.24, as a mirror image.
    /// </summary>
    public static readonly Picture Smiling = Seen(
        new MeshBuilder()
            .Add(Star(), White)
            .AddPair(Eye(), White, at: new(0.24f, 0, 0))
            .Add(Shape.Tube(0.05f, (-0.18f, 0.56f, -0.1f), (0, 0.56f, -0.34f), (0.18f, 0.56f, -0.1f)), Ink)
            .Build()
    );

    /// <summary>
    /// Only one eye is round, so it is set with Add at a negative X. The other is a tube that
    /// arches upwards round X 0.25.
    /// </summary>
    public static readonly Picture Winking = Seen(
        new MeshBuilder()
            .Add(Star(), White)
            .Add(Eye(), White, at: new(-0.24f, 0, 0))
            .Add(Shape.Tube(0.05f, (0.12f, 0.56f, 0.1f), (0.25f, 0.56f, 0.22f), (0.38f, 0.56f, 0.1f)), Ink)
            .Add(Shape.Tube(0.05f, (-0.18f, 0.56f, -0.1f), (0, 0.56f, -0.34f), (0.18f, 0.56f, -0.1f)), Ink)
            .Build()
    );

    /// <summary>
    /// The eyes sit 0.06 higher to clear the open mouth, whose upper edge is at Z -0.04. Their
    /// lower ends come to 0.1 + 0.06 - 0.155 = 0.005; without the shift they would reach -0.055 and
    /// run into it.
    /// </summary>
    public static readonly Picture Laughing = Seen(
        new MeshBuilder()
            .Add(Star(), White)
            .AddPair(Eye(), White, at: new(0.26f, 0, 0.06f))
            .Add(
                Shape.Extrude(0.08f, 0.03f, 0.1f, (-0.24f, -0.04f), (0.24f, -0.04f), (0.16f, -0.3f), (0, -0.38f), (-0.16f, -0.3f)),
                Ink,
                at: new(0, 0.5f, 0)
            )
            .Add(Shape.Ball(0.11f), Rgb(0xFF6F87), at: new(0, 0.5f, -0.27f), scale: new(1.1f, 0.5f, 0.7f))
            .Build()
    );

    /// <summary>The star of the hard levels: it has horns, and means it.</summary>
    public static readonly Picture Grim = Seen(
        new MeshBuilder()
            .AddPair(Shape.Tube(0.13f, 0.03f, (0.34f, 0.3f, 0.5f), (0.66f, 0.34f, 0.74f), (0.62f, 0.36f, 1.1f)), Rgb(0xFFE9C9))
            .Add(Star(0x7A3FD0, 0xA866F5, 0xD9B8FF, 0xFF6FA8), White)
            .AddPair(Eye(), White, at: new(0.25f, 0, 0))
            .AddPair(Shape.Tube(0.06f, (0.08f, 0.6f, 0.2f), (0.42f, 0.58f, 0.36f)), Ink)
            .Add(Shape.Tube(0.05f, (-0.2f, 0.56f, -0.28f), (0, 0.56f, -0.2f), (0.2f, 0.56f, -0.28f)), Ink)
            .Add(Shape.Box(0.1f, 0.08f, 0.13f, 0.03f), White, at: new(0.12f, 0.56f, -0.3f))
            .Build()
    );

    /// <summary>
    /// The defaults give the golden star, and Grim passes four colours of its own. Plain repeats
    /// the first two shapes without highlight and cheeks, so a new size here has to be entered
    /// there too.
    /// </summary>
    static Mesh Star(uint side = 0xFFB81F, uint face = 0xFFD24A, uint light = 0xFFF0B0, uint cheeks = 0xFF8F6B) =>
        new MeshBuilder()
            .Add(Shape.Extrude(1.5f, 0.54f, 0.78f, Outline.Star(5, 3.5f, 2)), Rgb(side), scale: Third)
            .Add(Shape.Extrude(0.48f, 0.2f, 0.72f, Outline.Star(5, 2.95f, 1.7f)), Rgb(face), at: new(0, 0.4f, 0), scale: Third)
            .Add(Shape.Ball(0.12f), Rgb(light), at: new(-0.12f, 0.44f, 0.66f), turn: new(0, 20, 0), scale: new(0.6f, 0.6f, 1.5f))
            .AddPair(Shape.Ball(0.12f), Rgb(cheeks), at: new(0.45f, 0.47f, -0.12f), scale: new(1.1f, 0.5f, 0.8f))
            .Build();

    static Mesh Eye() =>
        new MeshBuilder()
            .Add(Shape.Ball(1), Ink, at: new(0, 0.46f, 0.1f), scale: new(0.1f, 0.085f, 0.155f))
            .Add(Shape.Ball(0.5f), White, at: new(-0.025f, 0.58f, 0.16f), scale: new(0.09f))
            .Build();

    // They lie on their backs and are looked at from above.
    static Portrait Seen(Mesh star) => new(star, White, 76);
}
