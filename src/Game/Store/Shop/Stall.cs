/*
 * Builds a little shop from boxes, tubes, stripes and a coin, and keeps it as one picture for all
 * who show it. Make joins the parts into a single mesh, which the portrait shows turned by 24
 * degrees and with a tilt of 26.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Store;

/// <summary>A little shop with an awning: the way to the store.</summary>
static class Stall
{
    public static readonly Picture Icon = new Portrait(
        new Node { Children = [new Model { Mesh = Make(), Angles = new(0, 24, 0) }] },
        tilt: 26
    );

    static Mesh Make()
    {
        // The posts on the coin's side, at z = -0.36, end at 1.3 and the others at 1.5, so their
        // tops are not level. The five stripes lie 0.4 apart, from x = -0.8 to 0.8, and both outer
        // ones are red.
        var stall = new MeshBuilder()
            .Add(Shape.Box(1.7f, 0.76f, 0.9f, 0.1f), LightWood)
            .Add(Shape.Box(1.84f, 0.14f, 1.04f, 0.06f), Cream, at: new(0, 0.7f, 0))
            .AddPair(Shape.Tube(0.06f, (0.78f, 0.7f, -0.36f), (0.78f, 1.3f, -0.36f)), Cream)
            .AddPair(Shape.Tube(0.06f, (0.78f, 0.7f, 0.36f), (0.78f, 1.5f, 0.36f)), Cream)
            .Add(Treasures.Coin, White, at: new(0, 0.4f, -0.42f), turn: Shape.Upright, scale: new(0.56f));
        // Stripes, each with a round end.
        for (int i = 0; i < 5; i++)
            stall.Add(
                Shape.Extrude(0.14f, 0.05f, 0.19f, (-0.2f, -0.72f), (0.2f, -0.72f), (0.2f, 0.62f), (-0.2f, 0.62f)),
                i % 2 == 0 ? Red : White,
                at: new(0.4f * (i - 2), 1.5f, -0.06f),
                turn: new(-28, 0, 0)
            );
        return stall.Build();
    }
}
