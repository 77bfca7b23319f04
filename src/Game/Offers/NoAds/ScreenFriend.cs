/*
 * Builds two pictures of a small screen with a face, and a widget that shows the sleeping one on a
 * cloud, with a glow and two breaths around it. Make joins one body with whatever face or cap it
 * is handed, so both pictures share that body. The pictures are static and made once for all
 * widgets, while each widget has a _body of its own, which begins to breathe in Started.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Offers;

/// <summary>What shows advertisements: wide awake, or with its cap on and asleep on a cloud. All lies on its back.</summary>
sealed class ScreenFriend : Widget
{
    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    /// <summary>It has much to say.</summary>
    public static readonly Picture Awake = new Portrait(Make(Talking()), White, 72);

    /// <summary>
    /// Static fields are filled in the order they stand in, and Make reads Third, so Third must
    /// stay above both pictures. Below them it would still be zero.
    /// </summary>
    static readonly Picture Asleep = new Portrait(Make(Sleeping(), MakeCap()), White, 72);

    readonly Widget _body = new()
    {
        Size = new(620),
        Offset = new(0, 60),
        Angles = new(0, 0, 6),
        Picture = Asleep,
    };

    public ScreenFriend()
    {
        Size = new(900, 800);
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
                Size = new(860),
                Offset = new(0, -240),
                Picture = HeartFriend.Cloud,
            }
        );
        Add(HeartFriend.Breath(320, 250, 90, -10));
        Add(HeartFriend.Breath(410, 350, 130, 8));
    }

    protected override void Started() => _body.Breathe(0.03f);

    /// <summary>
    /// A mesh in onTop must already have its final size and place, because it is added with
    /// neither. It is added in White, as its parts got their colours in their own builder.
    /// </summary>
    static Mesh Make(params Mesh[] onTop)
    {
        // Parts scaled by Third are written three times too large: the body is 5.4 wide here and
        // 1.8 in the mesh.
        var screen = new MeshBuilder()
            .Add(Shape.Box(5.4f, 1.5f, 4.2f, 0.7f), Blue, scale: Third)
            .Add(Shape.Box(4.5f, 0.4f, 3.3f, 0.2f), Rgb(0x2B2470), at: new(0, 0.42f, 0), scale: Third)
            .AddPair(Shape.Ball(0.3f), Rgb(0xFF8FB0), at: new(0.52f, 0.5f, -0.2f), scale: new(0.36f, 0.2f, 0.24f))
            .AddPair(Shape.Ball(0.4f), DeepPurple, at: new(0.56f, 0, -0.78f), scale: new(0.6f, 0.5f, 0.4f));
        foreach (var mesh in onTop)
            screen.Add(mesh, White);
        return screen.Build();
    }

    /// <summary>
    /// Each eye is a bow whose middle dips to -0.3 between ends at 0.12, like a closed lid. After
    /// shrinking it reaches 0.14 to either side of its middle.
    /// </summary>
    static Mesh Sleeping() =>
        new MeshBuilder()
            .AddPair(
                Shape.Tube(0.13f, (-0.42f, 0, 0.12f), (0, 0, -0.3f), (0.42f, 0, 0.12f)),
                LightBlue,
                at: new(0.36f, 0.57f, 0.04f),
                scale: Third
            )
            .Add(Shape.Ball(0.3f), LightBlue, at: new(0, 0.5f, -0.2f), scale: new(0.24f, 0.24f, 0.28f))
            .Build();

    /// <summary>
    /// The mouth is the ball that Sleeping puts in the same place, but scaled to 0.7 across instead
    /// of 0.24, and so almost three times as wide.
    /// </summary>
    static Mesh Talking() =>
        new MeshBuilder()
            .AddPair(Shape.Ball(0.3f), LightBlue, at: new(0.36f, 0.52f, 0.08f), scale: new(0.36f, 0.24f, 0.5f))
            .Add(Shape.Ball(0.3f), Pink, at: new(0, 0.5f, -0.2f), scale: new(0.7f, 0.24f, 0.56f))
            .Build();

    // Its tip hangs down at the side.
    static Mesh MakeCap() =>
        new MeshBuilder()
            .Add(
                new MeshBuilder()
                    .Add(Shape.Tube(1.16f, 0.34f, (0, 0, 0), (0.1f, 0, 0.8f), (0.9f, 0, 1.5f), (1.9f, 0, 1.3f), (2.4f, 0, 0.4f)), Purple)
                    .Add(
                        Shape.Tube(0.42f, (-1.3f, 0.1f, 0), (-0.94f, 1, -0.16f), (0, 1.36f, -0.24f), (0.94f, 1, -0.16f), (1.3f, 0.1f, 0)),
                        Cream,
                        at: new(0, 0, -0.18f)
                    )
                    .Add(Shape.Ball(0.56f), Cream, at: new(2.46f, -0.18f, 0.06f))
                    .Build(),
                White,
                at: new(0.36f, 0.25f, 0.74f),
                turn: new(0, 16, 0),
                scale: Third
            )
            .Build();
}
