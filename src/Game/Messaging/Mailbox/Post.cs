/*
 * Builds the models of letters and of the mailbox, and the pictures and the gift widget made from
 * them. The meshes of the seal and of the two letters are made once, when the class is first set
 * up. LetterIcon and Mailbox are made when first asked for and then handed out again, so their
 * callers share one picture. MakeGift returns a new widget at each call, because a widget has its
 * own place among its parent's children.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Messaging;

/// <summary>Letters, and the box in which they come.</summary>
static class Post
{
    /// <summary>
    /// Has to stand above Letter and PinkLetter. Static fields are set in the order in which they
    /// are written, and Sealed reads this one; below them it would still be null when they are
    /// built.
    /// </summary>
    static readonly Mesh Seal = new MeshBuilder()
        .Add(Shape.Extrude(0.12f, 0.05f, 0.06f, Outline.Star(9, 0.27f, 0.23f)), Red)
        .Add(Treasures.Heart(), Rgb(0xFFD9E0), at: new(0, 0.08f, 0), scale: new(0.15f))
        .Build();

    static readonly Mesh Letter = Sealed(Rgb(0xFFF7EC), Rgb(0xFFE3C2));

    static readonly Mesh PinkLetter = Sealed(Rgb(0xFFB3CB), Rgb(0xFFD3E0));

    public static Picture LetterIcon => field ??= new Portrait(Letter, White, 66);

    /// <summary>It stands in the grass, and is so full that it does not close.</summary>
    public static Picture Mailbox =>
        field ??= new Portrait(
            new Node
            {
                Children =
                [
                    new Model { Mesh = MakeMailbox(), Angles = new(0, 28, 0) },
                    new Model
                    {
                        Mesh = Plants.Bush,
                        Position = new(-1.35f, -1.1f, 0.3f),
                        Scale = new(0.9f),
                    },
                    new Model
                    {
                        Mesh = Plants.Flower,
                        Position = new(1.25f, -1.05f, 0.2f),
                        Scale = new(1.3f),
                    },
                ],
            },
            tilt: 20
        );

    /// <summary>An envelope with more in it than it can hold.</summary>
    public static Widget MakeGift() =>
        new()
        {
            Size = new(230, 270),
            Children =
            [
                new Widget
                {
                    // The gift fills the upper 180 of the 270. The letter comes after it and is
                    // drawn in front, so it hides the gift's lower part, and the gift seems to
                    // stick out of the envelope.
                    Anchor = Anchor.Top,
                    Size = new(180),
                    Picture = Gift.Icon,
                },
                new Toy(LetterIcon, 230, foot: 0.2f) { Anchor = Anchor.Bottom, Offset = new(0, -34) },
            ],
        };

    /// <summary>
    /// Paper is the envelope's body, light its flap. The same flap outline is used twice: once
    /// shaded, a little lower and shifted by -0.05, as the shadow, and once light above it. The
    /// seal lies highest, at 0.23, so that it holds the tip of the flap.
    /// </summary>
    static Mesh Sealed(Color paper, Color light)
    {
        (float, float)[] flap = [(-0.86f, 0.58f), (0.86f, 0.58f), (0.1f, -0.1f), (-0.1f, -0.1f)];
        return new MeshBuilder()
            .Add(Shape.Box(1.84f, 0.2f, 1.26f, 0.08f), paper)
            .Add(Shape.Extrude(0.08f, 0.03f, 0.08f, flap), paper.Shaded(), at: new(0, 0.15f, -0.05f))
            .Add(Shape.Extrude(0.1f, 0.03f, 0.08f, flap), light, at: new(0, 0.16f, 0))
            .Add(Seal, White, at: new(0, 0.23f, -0.06f))
            .Build();
    }

    static Mesh MakeMailbox()
    {
        var box = Rgb(0x4F8DF5);
        // The front is towards negative z. The post (at -2, 2 high) and the board (at -0.2, 0.2
        // high) both end at 0, where the box begins. The roof is a cylinder of radius 0.9, half
        // the box's width of 1.8, and its centre at 0.81 lies just under the box's top of 0.9, so
        // no gap shows. Two arches stand upright as rim and dark opening; the third is tipped
        // forward as the open door, with the letters leaning out over it. Change one of these
        // sizes and the others have to follow.
        return new MeshBuilder()
            .Add(Shape.Box(0.42f, 2, 0.42f, 0.08f), LightWood, at: new(0, -2, 0.1f))
            .Add(Shape.Box(1.3f, 0.2f, 1.2f, 0.08f), LightWood, at: new(0, -0.2f, 0))
            .Add(Shape.Box(1.8f, 0.9f, 2.1f, 0.08f), box)
            .Add(Shape.Cylinder(0.9f, 2.1f, 0.08f), box, at: new(0, 0.81f, 1.05f), turn: Shape.Upright)
            .Add(Arch(0.2f, 0.98f), Rgb(0x8DBBFF), at: new(0, -0.05f, -0.86f), turn: Shape.Upright)
            .Add(Arch(0.1f, 0.78f), Rgb(0x2A3C9E), at: new(0, 0.08f, -1), turn: Shape.Upright)
            .Add(Arch(0.16f, 0.94f), Rgb(0x74AEFF), at: new(0, 0.04f, -1), turn: new(-16, 180, 0))
            .Add(PinkLetter, White, at: new(0.16f, 0.94f, -1.02f), turn: new(-80, 0, -10), scale: new(0.72f))
            .Add(Letter, White, at: new(-0.06f, 0.5f, -1.44f), turn: new(-68, 0, 6), scale: new(0.8f))
            .Add(Shape.Cylinder(0.14f, 0.12f, 0.04f), Gold, at: new(0.86f, 0.8f, 0), turn: new(0, 0, -90))
            .Add(Shape.Box(0.1f, 1.3f, 0.16f, 0.04f), Red, at: new(1, 0.76f, 0))
            .Add(Shape.Box(0.12f, 0.5f, 0.7f, 0.05f), Red, at: new(1, 1.56f, 0.28f))
            .Build();
    }

    // A round roof over straight walls.
    static Mesh Arch(float length, float radius) =>
        Shape.Extrude(length, 0.05f, 0.1f, [(-radius, 0), (radius, 0), .. Treasures.Arc(0, 0.9f * radius, radius, 0, 180)]);
}
