/*
 * Builds the look of a stop on the way of a drone: a sunken plate and hole with a mark and a ring
 * in the colour it is given. A home gets a pole and a windsock as well, and these are the only
 * things in Body. Notice and Breathe move just the sock, so a plain pad stays still.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A cell without a floor, marked for a landing in the colour of its drone. The drone's home has a windsock.</summary>
sealed class DronePadHex : MechanicHex
{
    /// <summary>
    /// Below the level of the cell, so that the mark lies where the floor is missing.
    /// </summary>
    const float Depth = -0.2f;

    static readonly Mesh Ring = Standing(() => new MeshBuilder().Add(Shape.Ring(0.62f, 0.12f), Color.White, scale: new(1, 0.5f, 1)));

    static readonly Mesh Hole = Part(() =>
        new MeshBuilder().Add(Shape.Extrude(0.03f, 0, 0.1f, Outline.Polygon(6, 1f)), Color.Rgb(0x4B44A0))
    );

    /// <summary>
    /// The cross bar reaches 0.16 to each side and the long bars begin at 0.14, so they join into
    /// an H.
    /// </summary>
    static readonly Mesh Mark = Part(() =>
        new MeshBuilder()
            .AddPair(Shape.Box(0.12f, 0.06f, 0.56f, 0), Cream, at: new(0.2f, 0, 0))
            .Add(Shape.Box(0.32f, 0.06f, 0.12f, 0), Cream)
    );

    static readonly Mesh Pole = Standing(() =>
        new MeshBuilder().Add(Shape.Cylinder(0.05f, 1.1f, 0.03f), Steel).Add(Bead(0.09f), Gold, at: new(0, 1.04f, 0))
    );

    /// <summary>
    /// Stripes 0 and 2, which stay cream; Bands has 1 and 3 in the colour of the drone.
    /// </summary>
    static readonly Mesh Cloth = Sock(0);
    static readonly Mesh Bands = Sock(1);

    /// <summary>
    /// Null on every pad that is not a home.
    /// </summary>
    readonly Node? _sock;

    public DronePadHex(Color color, bool isHome)
        : base(shadow: 0)
    {
        Add(Footing);
        Footing.Add(
            new Model
            {
                Mesh = Pieces.Plate,
                Color = Pieces.PlateColor,
                Position = new(0, -0.42f, 0),
            }
        );
        Footing.Add(new Model { Mesh = Hole, Position = new(0, Depth, 0) });
        Add(new Model { Mesh = Mark, Position = new(0, Depth, 0) });
        Add(
            new Model
            {
                Mesh = Ring,
                Color = color,
                Position = new(0, Depth, 0),
            }
        );
        if (!isHome)
            return;
        // Off to one side, clear of the ring in the middle.
        Body.Position = new(-0.52f, Depth, 0.86f);
        Body.Add(new Model { Mesh = Pole });
        _sock = Body.Add(new Node { Position = new(0, 0.94f, 0) });
        _sock.Add(new Model { Mesh = Cloth, Color = Cream });
        _sock.Add(new Model { Mesh = Bands, Color = color });
    }

    public override void Notice(Vector3? way) => _sock?.PunchAngles(new(0, 40, 10), 0.5f, vibrato: 5);

    protected override void Breathe() => _sock?.PunchAngles(new(0, -14, 6), 0.5f, vibrato: 5);

    // Every second stripe. It blows to the right, and its origin is at the pole.
    static Mesh Sock(int first) =>
        Part(() =>
        {
            var sock = new MeshBuilder();
            // Each stripe starts as wide as the one before it ends: 0.2 to 0.17, then 0.17 to
            // 0.14. They are 0.2 long but 0.19 apart, so a small overlap hides the seams. The turn
            // of -90 lays them from upright to the right.
            for (int i = first; i < 4; i += 2)
                sock.Add(
                    Shape.Lathe(0.02f, (0.2f - 0.03f * i, 0), (0.17f - 0.03f * i, 0.2f)),
                    Color.White,
                    at: new(0.06f + 0.19f * i, 0, 0),
                    turn: new(0, 0, -90)
                );
            return sock;
        });
}
