using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A cell without a floor, marked for a landing. The drone's home has a windsock.</summary>
sealed class DronePadHex : MechanicHex
{
    const float Ground = -0.2f;

    static readonly Color Hollow = Color.Rgb(0x4B44A0);
    static readonly Color Orange = Color.Rgb(0xFF8458);

    static readonly Mesh Mark = Part(() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.03f, 0, 0.1f, Outline.Polygon(6, 1f)), Hollow)
            .Add(Shape.Ring(0.62f, 0.1f), Cream, scale: new(1, 0.5f, 1))
            .AddPair(Shape.Box(0.12f, 0.06f, 0.56f, 0), Cream, at: new(0.2f, 0, 0))
            .Add(Shape.Box(0.32f, 0.06f, 0.12f, 0), Cream)
    );

    static readonly Mesh Pole = Part(() =>
        new MeshBuilder().Add(Shape.Cylinder(0.05f, 1.1f, 0.03f), Steel).Add(Bead(0.09f), Gold, at: new(0, 1.04f, 0))
    );

    // It blows to the right, and its origin is the pole.
    static readonly Mesh Sock = Part(() =>
    {
        var sock = new MeshBuilder();
        for (int i = 0; i < 4; i++)
            sock.Add(
                Shape.Lathe(0.02f, (0.2f - 0.03f * i, 0), (0.17f - 0.03f * i, 0.2f)),
                i % 2 == 0 ? Orange : Cream,
                at: new(0.06f + 0.19f * i, 0, 0),
                turn: new(0, 0, -90)
            );
        return sock;
    });

    readonly Model? _sock;

    public DronePadHex(bool isHome)
        : base(shadow: 0)
    {
        Add(
            new Model
            {
                Mesh = Pieces.Plate,
                Color = Pieces.PlateColor,
                Position = new(0, -0.42f, 0),
            }
        );
        Add(new Model { Mesh = Mark, Position = new(0, Ground, 0) });
        if (!isHome)
            return;
        Body.Position = new(-0.52f, Ground, 0.86f);
        Body.Add(new Model { Mesh = Pole });
        _sock = Body.Add(new Model { Mesh = Sock, Position = new(0, 0.94f, 0) });
    }

    // It belongs to the sides of its cell.
    protected override bool IsUpright => false;

    public override void Notice(Vector3? way) => _sock?.PunchAngles(new(0, 40, 10), 0.5f, vibrato: 5);

    protected override void Breathe() => _sock?.PunchAngles(new(0, -14, 6), 0.5f, vibrato: 5);
}
