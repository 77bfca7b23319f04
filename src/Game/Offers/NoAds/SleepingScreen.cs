/*
 * Shows a sleeping screen in a cap on a cloud, with a glow and two letters Z around it. The meshes
 * for screen, cloud and letter are built once into static pictures that all widgets share; the
 * constructor only places widgets that show them. Make puts the screen together and takes the cap
 * from MakeCap, while MakeCloud stands by itself.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Offers;

/// <summary>What showed advertisements, asleep on a cloud with its cap on. All lies on its back.</summary>
sealed class SleepingScreen : Widget
{
    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    /// <summary>
    /// Make and MakeCap read Third, so it has to stand above this field; static fields are filled
    /// from top to bottom.
    /// </summary>
    static readonly Picture Screen = new Portrait(Make(), White, 72);

    static readonly Picture Cloud = new Portrait(MakeCloud(), White, 60);

    /// <summary>
    /// The ten points go once round a Z, clockwise from its upper left corner, and must keep that
    /// order or the outline would cross itself. The last five are the first five with both signs
    /// turned, so a change to one point needs the same change to its partner: (0.5, 0.28) belongs
    /// to (-0.5, -0.28).
    /// </summary>
    static readonly Picture Snore = new Portrait(
        Shape.Extrude(
            0.3f,
            0.08f,
            0.07f,
            (-0.5f, 0.55f),
            (0.5f, 0.55f),
            (0.5f, 0.28f),
            (-0.08f, -0.27f),
            (0.5f, -0.27f),
            (0.5f, -0.55f),
            (-0.5f, -0.55f),
            (-0.5f, -0.28f),
            (0.08f, 0.27f),
            (-0.5f, 0.27f)
        ),
        Rgb(0xDDE6FF),
        70
    );

    readonly Widget _body = new()
    {
        Size = new(640),
        Offset = new(0, 40),
        Angles = new(0, 0, 6),
        Picture = Screen,
    };

    public SleepingScreen()
    {
        Add(
            new Widget
            {
                Size = new(1300),
                Picture = new Spot(0),
                Color = Rgb(0xFFB0E0, 0.45f),
            }
        );
        Add(_body);
        Add(
            new Widget
            {
                Size = new(900),
                Offset = new(0, -230),
                Picture = Cloud,
            }
        );
        Add(Breath(330, 250, 90, -10));
        Add(Breath(420, 360, 130, 8));
    }

    /// <summary>
    /// Both letters use the one Snore picture and differ only in place, size and turn.
    /// </summary>
    static Widget Breath(float x, float y, float size, float turn) =>
        new()
        {
            Offset = new(x, y),
            Size = new(size),
            Angles = new(0, 0, turn),
            Picture = Snore,
        };

    /// <summary>
    /// The cap is placed and turned but not scaled, because MakeCap has already shrunk its parts.
    /// Its ball sits at 0.88 for the same reason: the tube ends at 2.6, which is 0.87 after
    /// shrinking.
    /// </summary>
    static Mesh Make()
    {
        var eye = Shape.Tube(0.13f, (-0.42f, 0, 0.12f), (0, 0, -0.3f), (0.42f, 0, 0.12f));
        return new MeshBuilder()
            .Add(Shape.Box(5.4f, 1.5f, 4.2f, 0.7f), Blue, scale: Third)
            .Add(Shape.Box(4.5f, 0.4f, 3.3f, 0.2f), Rgb(0x2B2470), at: new(0, 0.42f, 0), scale: Third)
            .AddPair(eye, LightBlue, at: new(0.36f, 0.57f, 0.04f), scale: Third)
            .AddPair(Shape.Ball(0.3f), Rgb(0xFF8FB0), at: new(0.52f, 0.5f, -0.2f), scale: new(0.36f, 0.2f, 0.24f))
            .Add(Shape.Ball(0.3f), LightBlue, at: new(0, 0.5f, -0.2f), scale: new(0.24f, 0.24f, 0.28f))
            .AddPair(Shape.Ball(0.4f), DeepPurple, at: new(0.56f, 0, -0.78f), scale: new(0.6f, 0.5f, 0.4f))
            .Add(MakeCap(), White, at: new(0.34f, 0.3f, 0.66f), turn: new(0, 24, 0))
            .Build();
    }

    // Its tip hangs down at the side.
    static Mesh MakeCap() =>
        new MeshBuilder()
            .Add(Shape.Tube(1.5f, 0.5f, (0, 0, 0), (0.1f, 0, 0.9f), (0.9f, 0, 1.7f), (2, 0, 1.5f), (2.6f, 0, 0.6f)), Red, scale: Third)
            .Add(Shape.Tube(0.42f, (-1.5f, 0.2f, -0.1f), (0, 0.9f, -0.2f), (1.5f, 0.2f, -0.1f)), Cream, scale: Third)
            .Add(Shape.Ball(0.62f), Cream, at: new(0.88f, -0.2f, 0.1f), scale: Third)
            .Build();

    /// <summary>
    /// The balls are largest near the middle, 0.66, and fall to about 0.4 at both ends, which gives
    /// the cloud its rounded outline.
    /// </summary>
    static Mesh MakeCloud()
    {
        (float X, float Y, float Z, float Size)[] puffs =
        [
            (-1.7f, 0, 0, 0.42f),
            (-1.1f, 0, 0.1f, 0.58f),
            (-0.36f, 0, 0.02f, 0.66f),
            (0.44f, 0, 0.06f, 0.62f),
            (1.16f, 0, 0.1f, 0.56f),
            (1.72f, 0, -0.02f, 0.4f),
        ];
        var cloud = new MeshBuilder();
        // Each ball keeps its width and is pressed to 0.86 along z only, so the cloud is a little
        // flatter than its balls.
        foreach (var (x, y, z, size) in puffs)
            cloud.Add(Shape.Ball(size), Rgb(0xF6F7FF), at: new(x, y, z), scale: new(1, 1, 0.86f));
        return cloud.Build();
    }
}
