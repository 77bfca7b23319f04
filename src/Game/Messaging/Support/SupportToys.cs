/*
 * Models the pair of speech bubbles that the support views show as their figure. Listener builds
 * the picture at its first use and then hands out the same one, and Bubble gives the shape for
 * both, which MakeListener colours, places and gives a face.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Messaging;

/// <summary>Who listens to the player.</summary>
static class SupportToys
{
    static readonly Color Ink = Rgb(0x3A2C77);

    /// <summary>Two speech bubbles. The one in front is all ears.</summary>
    public static Picture Listener => field ??= new Portrait(MakeListener(), White, 8);

    /// <summary>
    /// The front bubble is 0.84 deep, so its face lies at z = -0.42, and eyes, cheeks and mouth sit
    /// on or just before it. The two dots belong to the bubble behind. Whoever changes the depth in
    /// Bubble has to move them all.
    /// </summary>
    static Mesh MakeListener()
    {
        var dot = Shape.Ball(0.11f);
        return new MeshBuilder()
            .Add(Bubble(isLeft: false), Rgb(0xFF9DB5), at: new(0.86f, 0.92f, 0.7f), scale: new(0.72f))
            .Add(Bubble(isLeft: true), Rgb(0xFFD04F))
            .AddPair(Shape.Ball(0.14f), Ink, at: new(0.42f, 1.16f, -0.42f), scale: new(0.9f, 1.2f, 0.5f))
            .AddPair(Shape.Ball(0.05f), White, at: new(0.38f, 1.4f, -0.5f))
            .AddPair(Shape.Ball(0.15f), Rgb(0xFF9A7A), at: new(0.74f, 0.94f, -0.4f), scale: new(1.2f, 0.7f, 0.4f))
            .Add(Shape.Tube(0.055f, (-0.2f, 1.06f, -0.46f), (0, 0.9f, -0.48f), (0.2f, 1.06f, -0.46f)), Ink)
            .Add(dot, White, at: new(0.98f, 1.94f, 0.36f))
            .Add(dot, White, at: new(1.28f, 1.94f, 0.36f))
            .Build();
    }

    static Mesh Bubble(bool isLeft)
    {
        // Mirrors the tail: its tip is at x = -0.86 for the left bubble and at 0.86 for the other.
        float side = isLeft ? -1 : 1;
        return new MeshBuilder()
            .Add(Shape.Box(2.3f, 1.5f, 0.84f, 0.4f), White, at: new(0, 0.5f, 0))
            .Add(Shape.Tube(0.34f, 0.05f, (0.4f * side, 0.8f, 0), (0.56f * side, 0.4f, 0), (0.86f * side, 0.06f, 0)), White)
            .Build();
    }
}
