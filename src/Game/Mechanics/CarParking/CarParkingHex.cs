/*
 * Builds the garage from shared static meshes and animates each car that arrives. The constructor
 * turns the house so that its gate faces the road and keeps the opposite direction, along which
 * Swallow draws the car in. CarParkingCellState waits for the car to stop driving, then waits for
 * Swallow, and only after that sends the same car to its goal. The sign hangs in the turned house,
 * so StayUpright has to set its rotation in the world again.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A garage that is open towards its road. It swallows the cars, and spits them out through the roof.</summary>
sealed class CarParkingHex : MechanicHex
{
    /// <summary>
    /// Roof is the height of the striped arches, and Sideways is half their width at that height;
    /// Arch widens or narrows the others from these two.
    /// </summary>
    const float Roof = 1.3f;
    const float Sideways = 0.78f;

    static readonly Color Sky = Color.Rgb(0x3D7BE8);

    /// <summary>
    /// The gate is at negative Z and the closed back wall at positive Z, which the turn in the
    /// constructor relies on.
    /// </summary>
    static readonly Mesh Garage = Standing(() =>
    {
        var garage = new MeshBuilder()
            .Add(Arch(0.16f, Roof + 0.08f), Gold, at: new(0, 0, -0.4f))
            .Add(Shape.Box(1.1f, 0.03f, 1.3f, 0), Ink, at: new(0, 0, 0.2f))
            .Add(Arch(0.1f, Roof - 0.02f, isOpen: false), Coral, at: new(0, 0, 0.97f));
        // Each arch is 0.36 deep but they stand 0.34 apart, so neighbours overlap by 0.02 and
        // leave no gap.
        for (int i = 0; i < 4; i++)
            garage.Add(Arch(0.36f, Roof), i % 2 == 0 ? Mint : Cream, at: new(0, 0, -0.08f + 0.34f * i));
        return garage;
    });

    // Painted on the ground before the gate.
    static readonly Mesh Arrow = Standing(() =>
        new MeshBuilder().Add(
            Shape.Extrude(0.03f, 0, 0.02f, (0, 0.24f), (0.44f, -0.1f), (0.44f, -0.32f), (0, 0.02f), (-0.44f, -0.32f), (-0.44f, -0.1f)),
            Color.White
        )
    );

    static readonly Mesh Sign = Part(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.42f, 0.1f, 0.04f), Color.White)
            .Add(Shape.Cylinder(0.36f, 0.12f, 0.02f), Sky)
            .Add(Shape.Box(0.11f, 0.05f, 0.44f, 0.02f), Color.White, at: new(-0.1f, 0.1f, 0))
            .Add(Shape.Ring(0.1f, 0.09f), Color.White, at: new(0.02f, 0.08f, 0.1f))
    );

    static readonly Spray Stars = new()
    {
        Mesh = Shape.Extrude(0.08f, 0.02f, 0.02f, Outline.Star(5, 0.16f, 0.08f)),
        Colors = [Gold, Color.White, Mint],
        Size = (0.7f, 1.5f),
        Speed = (3, 6),
        Life = (0.4f, 0.8f),
    };

    public static readonly Picture Icon = new Portrait(new Model { Mesh = BlockCar.Car }, turn: 38);

    readonly Vector3 _inwards;
    readonly Node _sign = new() { Position = new(0, Roof + 0.1f, 0.2f), Children = [new Model { Mesh = Sign }] };
    readonly Particles _stars = new(Stars) { Position = new(0, Roof, 0) };

    /// <param name="road">The way to the next cell of its road.</param>
    public CarParkingHex(Vector3 road)
    {
        // The road must not be zero, or the normalized vector is not a number and the car would be
        // moved nowhere sensible.
        _inwards = -Vector3.Normalize(road);
        // Turns positive Z away from the road, so that the gate looks down it: a road along
        // negative Z gives 0 degrees.
        var house = Body.Add(new Node { Angles = new(0, float.RadiansToDegrees(MathF.Atan2(-road.X, -road.Z)), 0) });
        house.Add(new Model { Mesh = Garage });
        house.Add(new Model { Mesh = Arrow, Position = new(0, 0, -0.72f) });
        house.Add(_sign);
        Body.Add(_stars);
    }

    protected override bool IsUpright => false;

    public override void StayUpright()
    {
        base.StayUpright();
        // Undoes the turn of the house, whichever road it has, and leaves only a tilt of 20
        // degrees.
        _sign.WorldRotation = Space.Turned(new(-20, 0, 0));
    }

    /// <summary>It gulps, and the car jumps out above.</summary>
    public IEnumerator<Wait> Swallow(Node car)
    {
        // Nobody waits for this move.
        car.MoveTo(car.Position + 0.35f * _inwards, 0.14f);
        yield return Wait.For(
            Give(() =>
            {
                Feedbacks.Instance.CarBlockReach.Play();
                _stars.Burst(14);
                _sign.PunchPosition(new(0, 0.5f, 0), 0.4f, vibrato: 4, elasticity: 0);
                // The goal is reckoned from where the car is when this runs, not from where it was
                // when Swallow began.
                car.MoveTo(car.Position + new Vector3(0, 2.6f, 0), 0.4f).Eased(Ease.OutQuad);
                car.RotateBy(new(0, 360, 0), 0.4f);
                // It fits through the roof.
                car.Scale = new(0.6f);
                car.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
            })
        );
    }

    protected override void Breathe()
    {
        base.Breathe();
        _sign.PunchScale(new(0.14f), 0.5f, vibrato: 4);
    }

    // Stands upright, and reaches so far towards the viewer.
    static Mesh Arch(float depth, float height, bool isOpen = true)
    {
        const int steps = 6;
        const float wall = 0.16f;
        var line = new List<(float, float)>();
        // The width grows with the height, so an outer rim stays even: a height of 1.38 gives half
        // a width of 0.86. The inner line runs back the other way and makes one outline of both, a
        // wall 0.16 thick at height Roof; without it the arch is a full plate.
        Bow(Sideways + height - Roof, height, 1);
        if (isOpen)
            Bow(Sideways - wall, Roof - wall, -1);
        return new MeshBuilder().Add(Shape.Extrude(depth, 0, Shape.Soft, [.. line]), Color.White, turn: Shape.Upright).Build();

        void Bow(float width, float top, int way)
        {
            // The sides are straight up to here, and the bow takes the rest: for a width of 0.78
            // and a top of 1.3 it begins at 0.715.
            float straight = top - 0.75f * width;
            line.Add((-way * width, 0));
            for (int i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
                line.Add((-way * width * cos, straight + (top - straight) * sin));
            }
            line.Add((way * width, 0));
        }
    }
}
