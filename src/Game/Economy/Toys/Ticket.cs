/*
 * Shows a ticket as a square, slightly tilted Widget. Picture makes a new widget and a new
 * Portrait at every call, but they share one mesh, which Make builds when Mesh is first read.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Economy;

/// <summary>What a code is: a golden ticket, of which the door keeps the smaller part.</summary>
static class Ticket
{
    /// <summary>
    /// These three colours repeat values from Paints, so a change there does not reach the ticket.
    /// </summary>
    static readonly Color Gold = Color.Rgb(0xFFC02B);
    static readonly Color Cream = Color.Rgb(0xFFF4E4);
    static readonly Color Red = Color.Rgb(0xF4485E);

    static Mesh Mesh => field ??= Make();

    public static Widget Picture(float size = 560) =>
        new()
        {
            Size = new(size),
            Angles = new(0, 0, 9),
            Picture = new Portrait(Mesh, Color.White, 66),
        };

    static Mesh Make()
    {
        (float, float)[] outline =
        [
            (-1.5f, 0.85f),
            (1.5f, 0.85f),
            (1.5f, 0.28f),
            (1.26f, 0.2f),
            (1.26f, -0.2f),
            (1.5f, -0.28f),
            (1.5f, -0.85f),
            (-1.5f, -0.85f),
            (-1.5f, -0.28f),
            (-1.26f, -0.2f),
            (-1.26f, 0.2f),
            (-1.5f, 0.28f),
        ];
        // The cream sheet is the same outline, shrunk unevenly so that the gold edge looks even:
        // 1.5 - 1.32 = 0.18 at the sides, 0.85 - 0.68 = 0.17 above and below.
        var ticket = new MeshBuilder()
            .Add(Shape.Extrude(0.24f, 0.08f, 0.1f, outline), Gold)
            .Add(Shape.Extrude(0.1f, 0.04f, 0.08f, outline), Cream, at: new(0, 0.19f, 0), scale: new(0.88f, 1, 0.8f))
            .Add(Shape.HexTile(0.5f, 0.2f, 0.12f, 0.07f), Red, at: new(-0.32f, 0.26f, 0))
            .Add(Shape.Extrude(0.12f, 0.04f, 0.05f, Outline.Star(5, 0.3f, 0.15f)), Cream, at: new(-0.32f, 0.43f, 0));
        // Five beads from Z -0.5 to 0.5 mark where the smaller part tears off.
        for (int i = -2; i <= 2; i++)
            ticket.Add(Shape.Ball(0.07f), Gold, at: new(0.62f, 0.22f, 0.25f * i));
        return ticket.Build();
    }
}
