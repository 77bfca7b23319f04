/*
 * Holds the meshes of buildings and floating things as static fields, made once and shared by
 * whoever shows them. Field initialisers run from top to bottom, so a field that uses another must
 * stand below it: the icon below the house, the whole windmill below its two parts, the balloon
 * below its rope colour. The house and the sails come from helper methods, as they repeat smaller
 * meshes; the rest are built in place. Some go through Shape.Roughly, which takes a function that
 * returns an unfinished builder and gives back the mesh.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What is built on islands, and what floats round them.</summary>
static class Sights
{
    // What is far from the eye, or moves, need not be perfectly round.
    const float Rough = 2;

    /// <summary>
    /// Must stay above Balloon, which reads it while the fields are being set; below it, the ropes
    /// would get the default colour.
    /// </summary>
    static readonly Color Rope = Rgb(0xC9793F);

    public static readonly Mesh House = MakeHouse();

    /// <summary>
    /// House must be set first. The turn of 32 degrees brings the +X wall with its two windows into
    /// view beside the front; the opposite wall has none.
    /// </summary>
    public static readonly Picture HouseIcon = new Portrait(
        new Node { Children = [new Model { Mesh = House, Angles = new(0, 32, 0) }] },
        tilt: 28
    );

    /// <summary>White, to be shown in any colour.</summary>
    public static readonly Mesh Mill = new MeshBuilder()
        .Add(Shape.Lathe(0.08f, (0.66f, 0), (0.44f, 1.9f)), White)
        .Add(Shape.Lathe(0.1f, (0.62f, 1.84f), (0, 2.6f)), White)
        .Add(Shape.Cylinder(0.12f, 0.34f, 0.04f), White, at: new(0, 1.86f, -0.4f), turn: Shape.Upright)
        .Build();

    /// <summary>They turn before the <see cref="Mill"/>.</summary>
    public static readonly Mesh Sails = MakeSails();

    /// <summary>
    /// Mill and sails in one mesh, for where the sails need not turn on their own. It reads both
    /// fields, so it has to come after them.
    /// </summary>
    public static readonly Mesh Windmill = new MeshBuilder().Add(Mill, White).Add(Sails, White).Build();

    /// <summary>White, to be shown in any colour.</summary>
    public static readonly Mesh Fountain = Shape.Roughly(
        Rough,
        () =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.05f, (0.6f, 0), (0.66f, 0.26f), (0.54f, 0.26f), (0.5f, 0.14f)), White)
                .Add(Shape.Lathe(0.05f, (0.14f, 0.1f), (0.1f, 0.6f), (0.34f, 0.74f), (0.3f, 0.8f)), White)
                .Add(Shape.Ball(0.14f), White, at: new(0, 0.78f, 0))
    );

    /// <summary>
    /// The five balls rest on the same level, y = 0, so the cloud is flat below and uneven above.
    /// Their sizes and gaps differ, and they overlap to make one shape.
    /// </summary>
    public static readonly Mesh Cloud = Shape.Roughly(
        Rough,
        () =>
            new MeshBuilder()
                .Add(Shape.Ball(0.5f), White, at: new(-0.85f, 0, 0))
                .Add(Shape.Ball(0.75f), White, at: new(-0.1f, 0, 0.1f))
                .Add(Shape.Ball(0.55f), White, at: new(0.75f, 0, 0))
                .Add(Shape.Ball(0.36f), White, at: new(1.36f, 0, -0.1f))
                .Add(Shape.Ball(0.42f), White, at: new(0.3f, 0, -0.4f))
    );

    /// <summary>
    /// Eight bulges make the envelope, red and cream in turn. The red ones are 0.34 from the axis;
    /// the cream ones, at (0.24, 0.24), are as far out but 45 degrees further round. Their turn of
    /// -45 points the narrowed side the same way as on the red ones. The ropes run from 0.36,
    /// inside the basket, to 0.9, inside the gold collar.
    /// </summary>
    public static readonly Mesh Balloon = Shape.Roughly(
        Rough,
        () =>
            new MeshBuilder()
                .AddAround(4, Shape.Ball(0.62f), Red, at: new(0.34f, 1, 0), scale: new(1, 1.3f, 0.8f))
                .AddAround(4, Shape.Ball(0.62f), Cream, at: new(0.24f, 1, 0.24f), turn: new(0, -45, 0), scale: new(1, 1.3f, 0.8f))
                .Add(Shape.Lathe(0.04f, (0.2f, 0.84f), (0.46f, 1.2f)), Gold)
                .AddAround(4, Shape.Tube(0.025f, (0.2f, 0.36f, 0.2f), (0.2f, 0.9f, 0.2f)), Rope)
                .Add(Shape.Lathe(0.07f, (0.24f, 0), (0.3f, 0.4f)), LightWood)
                .Add(Shape.Ring(0.28f, 0.1f), Rope, at: new(0, 0.34f, 0))
    );

    /// <summary>Swims in the pond.</summary>
    public static readonly Mesh Duck = Shape.Roughly(
        Rough,
        () =>
            new MeshBuilder()
                .Add(Shape.Ball(0.5f), Gold, scale: new(0.98f, 0.7f, 1.2f))
                .Add(Shape.Tube(0.17f, 0.06f, (0, 0.36f, 0.35f), (0, 0.42f, 0.6f), (0, 0.66f, 0.7f)), Gold)
                .AddPair(
                    Shape.Ball(0.3f),
                    Rgb(0xFFA51F),
                    at: new(0.42f, 0.18f, 0.12f),
                    turn: new(-16, 0, 14),
                    scale: new(0.5f, 0.7f, 1.15f)
                )
                .Add(Shape.Ball(0.34f), Rgb(0xFFD95C), at: new(0, 0.48f, -0.38f))
                .Add(Shape.Ball(0.17f), Rgb(0xFF6B35), at: new(0, 0.7f, -0.76f), turn: new(12, 0, 0), scale: new(1.1f, 0.45f, 1.2f))
                .AddPair(Shape.Ball(0.065f), Ink, at: new(0.18f, 0.92f, -0.6f))
                .AddPair(Shape.Ball(0.025f), White, at: new(0.17f, 1.01f, -0.64f))
    );

    static Mesh MakeHouse()
    {
        // One window, used three times below. The frame's front is at z = -0.05, the pane's at
        // -0.08 and the bars' at -0.1, so no two surfaces share a plane and flicker.
        var window = new MeshBuilder()
            .Add(Shape.Box(0.36f, 0.4f, 0.1f, 0.04f), White)
            .Add(Shape.Box(0.26f, 0.3f, 0.1f, 0.03f), Rgb(0xFFD95C), at: new(0, 0.05f, -0.03f))
            .Add(Shape.Box(0.04f, 0.3f, 0.1f, 0.01f), White, at: new(0, 0.05f, -0.05f))
            .Add(Shape.Box(0.26f, 0.04f, 0.1f, 0.01f), White, at: new(0, 0.18f, -0.05f))
            .Build();
        // Closes the triangle under the roof. Stood upright, an extruded shape reaches from its
        // place towards -Z, here from 0.68 to -0.68.
        var gable = Shape.Extrude(1.36f, 0.05f, 0.06f, (-0.64f, 0), (0.64f, 0), (0, 0.66f));
        // An angle open below, not a solid triangle. Its inner tip is at 1.1 + 0.6 = 1.7, just
        // over the gable's 1.66, and its depth of 1.76 lets it hang 0.2 over the gable at both
        // ends.
        var roof = Shape.Extrude(1.76f, 0.07f, 0.08f, (-1, -0.16f), (-0.84f, -0.3f), (0, 0.6f), (0.84f, -0.3f), (1, -0.16f), (0, 0.9f));
        // The white edge on the front of the roof. It follows the roof's outline, slightly
        // smaller, and reaches z = -0.92, which is 0.04 before the roof.
        var board = Shape.Extrude(
            0.1f,
            0.04f,
            0.05f,
            (-0.99f, -0.15f),
            (-0.87f, -0.3f),
            (0, 0.6f),
            (0.87f, -0.3f),
            (0.99f, -0.15f),
            (0, 0.82f)
        );
        // The battens must follow the roof: it falls 1.06 over a width of 1, which is 46.7
        // degrees. At x = 0.34 its surface is at 1.1 + 0.9 - 0.36 = 1.64, and the batten starts at
        // 1.63. Change the outline of the roof and these heights and angles have to change too.
        // The side windows are turned by -90, so that their fronts look to +X.
        return new MeshBuilder()
            .Add(Shape.Box(1.5f, 0.16f, 1.6f, 0.06f), Rgb(0xC9C4F2))
            .Add(Shape.Box(1.34f, 1, 1.4f, 0.08f), Cream, at: new(0, 0.08f, 0))
            .Add(gable, Cream, at: new(0, 1, 0.68f), turn: Shape.Upright)
            .Add(roof, Red, at: new(0, 1.1f, 0.88f), turn: Shape.Upright)
            .AddPair(Shape.Box(0.06f, 0.05f, 1.74f, 0.02f), Rgb(0xFF6F82), at: new(0.34f, 1.63f, 0), turn: new(0, 0, -46.7f))
            .AddPair(Shape.Box(0.06f, 0.05f, 1.74f, 0.02f), Rgb(0xFF6F82), at: new(0.66f, 1.29f, 0), turn: new(0, 0, -46.7f))
            .Add(board, White, at: new(0, 1.06f, -0.82f), turn: Shape.Upright)
            .Add(Shape.Box(0.26f, 0.66f, 0.26f, 0.05f), Cream, at: new(0.5f, 1.46f, 0.3f))
            .Add(Shape.Box(0.34f, 0.12f, 0.34f, 0.05f), Red, at: new(0.5f, 2.04f, 0.3f))
            .Add(
                Shape.Extrude(0.1f, 0.03f, 0.18f, (-0.2f, 0), (0.2f, 0), (0.2f, 0.62f), (-0.2f, 0.62f)),
                Purple,
                at: new(-0.28f, 0.12f, -0.66f),
                turn: Shape.Upright
            )
            .Add(Shape.Ball(0.035f), Gold, at: new(-0.16f, 0.38f, -0.77f))
            .Add(window, White, at: new(0.32f, 0.42f, -0.7f))
            .Add(Shape.Cylinder(0.16f, 0.1f, 0.03f), Rgb(0xFFD95C), at: new(0, 1.3f, -0.66f), turn: Shape.Upright)
            .Add(Shape.Ring(0.17f, 0.07f), White, at: new(0, 1.3f, -0.69f), turn: Shape.Upright)
            .Add(window, White, at: new(0.68f, 0.42f, -0.3f), turn: new(0, -90, 0))
            .Add(window, White, at: new(0.68f, 0.42f, 0.3f), turn: new(0, -90, 0))
            .Build();
    }

    /// <summary>
    /// The sails are made in the mill's own coordinates, with their hub at (0, 1.86, -0.68). To
    /// spin them in place, turn them about that point; a turn about the mesh's origin would swing
    /// them round the foot of the mill.
    /// </summary>
    static Mesh MakeSails()
    {
        // The blade starts at its origin, so that the turns below pivot on the hub. The cloth sits
        // to one side of the spar.
        var blade = new MeshBuilder()
            .Add(Shape.Box(0.07f, 1.3f, 0.07f, 0.02f), White)
            .Add(Shape.Box(0.34f, 0.9f, 0.05f, 0.02f), White, at: new(0.16f, 0.36f, 0))
            .Build();
        var sails = new MeshBuilder();
        // Gives 24, 114, 204 and 294 degrees: a cross that leans, rather than one that stands
        // straight.
        for (int i = 0; i < 4; i++)
            sails.Add(blade, White, at: new(0, 1.86f, -0.68f), turn: new(0, 0, 24 + 90 * i));
        return sails.Build();
    }
}
