using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Board;

/// <summary>
/// The car of a car tile, and how it drives that. The board calls it on to the next cell before it has reached this one, so that it stops
/// only where its road is not free.
/// </summary>
sealed class BlockCar : Node, IFixedStep
{
    static readonly CarAnimationConfig Config = new();

    static readonly Color Ink = Rgb(0x3A2C77);
    static readonly Color Cream = Rgb(0xFFF1DC);
    static readonly Color Gold = Rgb(0xFFC62E);
    static readonly Color Red = Rgb(0xF4485E);

    public static readonly Mesh Car = Make();

    static readonly Spray Puffs = new()
    {
        Mesh = Shape.Roughly(3, () => new MeshBuilder().Add(Shape.Ball(0.14f), Rgb(0xF7F9FF))),
        Direction = new(0, 0.5f, 1),
        Spread = 25,
        Speed = (0.6f, 1.6f),
        Gravity = new(0, 1, 0),
        Size = (0.5f, 1.1f),
        Life = (0.25f, 0.5f),
        Rate = 14,
    };

    readonly Model _body = new() { Mesh = Car, Scale = new(1.2f) };
    readonly Particles _exhaust = new(Puffs) { Position = new(0.2f, 0.2f, 0.86f), IsRunning = false };
    Vector3 _target;
    float _speed;
    Tween? _braking;

    public BlockCar()
    {
        Add(_body);
        Add(_exhaust);
        Add(new Shadow(2) { Ground = Block.YDelta });
    }

    public bool IsMoving { get; private set; }

    /// <summary>Begins a step of its road, to a place on the cell that its tile now belongs to.</summary>
    /// <returns>When the board may call it on.</returns>
    public float StartCar(Vector3 target)
    {
        _target = target;
        _braking?.Stop();
        if (!IsMoving)
        {
            Feedbacks.Instance.CarBlockMove.Play();
            _body.PunchAngles(new(-9, 0, 0), 0.4f, vibrato: 5);
        }
        IsMoving = _exhaust.IsRunning = true;
        return Vector3.Distance(Parent!.Position, target) / Config.TopSpeed * Config.HurriesOn;
    }

    public void FixedStep()
    {
        if (!IsMoving)
            return;
        var tile = Parent!;
        var way = _target - tile.Position;
        float distance = way.Length();
        if (distance <= Config.StopMinDistance)
        {
            Stop(distance);
            return;
        }
        if (_speed < Config.TopSpeed)
            _speed += Config.Acceleration;
        tile.Position += way / distance * _speed * Clock.FixedDelta;
    }

    /// <summary>Somebody holds a stack beside it, and perhaps wants to put that in its way.</summary>
    public void Notice() => _body.PunchPosition(new(0, 0.22f, 0), 0.4f, vibrato: 5, elasticity: 0);

    protected override void Enabled() => this.Breathe(() => _body.PunchScale(new(0.02f, -0.05f, 0.02f), 0.5f, vibrato: 8));

    // Rolls out to its place.
    void Stop(float distance)
    {
        IsMoving = _exhaust.IsRunning = false;
        Feedbacks.Instance.CarBlockMove.Stop();
        Feedbacks.Instance.CarBlockStop.Play();
        _braking = Parent!.MoveTo(_target, 2 * distance / MathF.Max(_speed, Config.Acceleration));
        _speed = 0;
        _body.PunchAngles(new(8, 0, 0), 0.4f, vibrato: 5);
    }

    static Mesh Make()
    {
        var whole = Shape.Roughly(1.6f, Recipe);
        return new(whole.Vertices, whole.Corners) { Small = Shape.Roughly(8, Recipe) };
    }

    static MeshBuilder Recipe()
    {
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.19f, 0.15f, 0.05f), Ink).Add(Shape.Cylinder(0.09f, 0.18f, 0.03f), Cream).Build();
        var side = new MeshBuilder()
            .Add(wheel, White, at: new(0.33f, 0.19f, -0.36f), turn: new(0, 0, -90))
            .Add(wheel, White, at: new(0.33f, 0.19f, 0.38f), turn: new(0, 0, -90))
            .Add(Shape.Ball(0.08f), Rgb(0xFFF3B8), at: new(0.24f, 0.26f, -0.66f))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Box(0.8f, 0.34f, 1.34f, 0.14f), Red, at: new(0, 0.14f, 0))
            .Add(Shape.Box(0.68f, 0.34f, 0.74f, 0.13f), Rgb(0xBFEFFF), at: new(0, 0.38f, 0.1f))
            .Add(Shape.Box(0.66f, 0.12f, 0.6f, 0.06f), Rgb(0xFF8297), at: new(0, 0.66f, 0.12f))
            .Add(Shape.Box(0.84f, 0.1f, 0.14f, 0.05f), Cream, at: new(0, 0.14f, -0.64f))
            .AddPair(side, White)
            .Add(
                Shape.Extrude(0.07f, 0.03f, Shape.Soft, (0, -0.62f), (0.2f, -0.4f), (0.2f, 0.5f), (-0.2f, 0.5f), (-0.2f, -0.4f)),
                Gold,
                at: new(0, 0.78f, 0.12f)
            )
            .Add(Shape.Box(0.05f, 0.06f, 0.84f, 0.02f), White, at: new(0, 0.8f, 0.12f));
    }
}

/// <summary>How cars drive: lengths of the board, and seconds.</summary>
sealed record CarAnimationConfig
{
    public float TopSpeed { get; init; } = 4.5f;

    /// <summary>With each fixed step.</summary>
    public float Acceleration { get; init; } = 0.5f;

    /// <summary>So near to its place it brakes.</summary>
    public float StopMinDistance { get; init; } = 0.27f;

    /// <summary>The share of a step after which the next one may begin.</summary>
    public float HurriesOn { get; init; } = 0.65f;
}
