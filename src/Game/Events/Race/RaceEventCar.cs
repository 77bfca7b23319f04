using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>Somebody's car on its lane. It shows how far he has come, and drives off when he has crossed the line.</summary>
sealed class RaceEventCar : Node, IFrame
{
    // Ways along the road.
    const float ResetPoint = -3.4f;
    const float StartingPoint = 1.9f;
    const float FinishPoint = 6.9f;
    const float OutOfViewPoint = 11;

    // Steps in a second, and the least time in which one sees a car move.
    const float Speed = 2.2f;
    const float LeastTime = 0.6f;
    const float Size = 1.26f;

    // How high the road lies.
    const float Ground = 0.2f;

    static readonly Spray Dust = new()
    {
        Mesh = Shape.Roughly(3, () => new MeshBuilder().Add(Shape.Ball(0.5f), White, at: new(0, -0.5f, 0))),
        Colors = [White],
        Rate = 8,
        Life = (0.35f, 0.6f),
        Direction = new(0, 0.3f, -1),
        Spread = 24,
        Speed = (2, 3.6f),
        Drag = 2,
        Gravity = default,
        Radius = 0.1f,
        Size = (0.3f, 0.54f),
    };

    readonly RaceEventRoad _road;
    readonly float _across;
    readonly int _lane;
    readonly Node _kart;
    readonly Particles[] _dust;
    readonly Sprite _shadow = new()
    {
        Picture = new Spot(0.35f),
        Size = new(2.8f, 3.3f),
        Color = Rgb(0x2A1C6B, 0.5f),
        Position = new(0.1f, 0.02f, -0.1f),
        Angles = new(90, 0, 0),
    };
    float _way = StartingPoint;

    public RaceEventCar(RaceEventRoad road, int lane, Node kart)
    {
        (_road, _lane, _kart) = (road, lane, kart);
        _across = 2 * (lane + 0.5f) / RaceEventRoad.Lanes - 1;
        _kart.Scale = new(Size);
        Add(_shadow);
        Add(kart);
        _dust = [.. new[] { -0.62f, 0.62f }.Select(x => Add(new Particles(Dust) { Position = new(x, 0.25f, -1.5f), IsRunning = false }))];
        Arrange();
    }

    /// <summary>How much of its driver's card is still shown: nothing goes over the chests.</summary>
    public float Presence => Math.Clamp(RaceEventRoad.Finish + 1 - _way, 0, 1);

    static float WayOf(int levels, int totalLevels) =>
        levels >= totalLevels ? OutOfViewPoint : float.Lerp(StartingPoint, FinishPoint, Math.Max(0, levels) / (float)totalLevels);

    public void SetCarToLastPosition(int levels, int totalLevels)
    {
        _way = WayOf(levels, totalLevels);
        Arrange();
    }

    /// <param name="delay">Who has come in later starts later.</param>
    /// <returns>How long it takes.</returns>
    public float MoveCar(int levels, int totalLevels, float delay)
    {
        float target = WayOf(levels, totalLevels);
        if (target <= _way)
            return 0;
        float seconds = MathF.Max(LeastTime, (target - _way) / Speed);
        bool hasFinished = levels >= totalLevels;
        this.Count(_way, target, seconds, way => _way = way).Eased(hasFinished ? Ease.InQuad : Ease.InOutQuad).Delayed(delay);
        _kart.PunchAngles(new(-7, 0, 0), 0.5f, 3).Delayed(delay);
        this.After(delay + 0.25f, () => (hasFinished ? Feedbacks.Instance.RaceEventCarFinish : Feedbacks.Instance.RaceEventCarMove).Play());
        return delay + seconds;
    }

    /// <summary>It rolls to where all begin.</summary>
    public void PlayRaceStartAnimation(float delay)
    {
        _way = ResetPoint;
        this.Count(ResetPoint, StartingPoint, 1, way => _way = way).Eased(Ease.OutBack).Delayed(delay);
    }

    void IFrame.Frame() => Arrange();

    void Arrange()
    {
        float scale = RaceEventRoad.ScaleAt(_way);
        // On its way out it becomes small enough for the gate.
        float size = scale * Math.Clamp(OutOfViewPoint - _way, 0, 1);
        Visible = size > 0;
        Position = RaceEventRoad.At(_across, _way) + new Vector3(0, Ground, 0);
        Angles = new(0, RaceEventRoad.TurnAt(_across), 0);
        Scale = new(size);
        float speed = _road.Speed;
        foreach (var dust in _dust)
            dust.IsRunning = speed > 0.5f;
        if (speed <= 0)
            return;
        // It hums along, each in its own time.
        float time = (float)World.Clock.Now * 9 + 1.7f * _lane;
        _kart.Position = new(0.05f * speed * MathF.Sin(0.31f * time), 0.03f * speed * MathF.Abs(MathF.Sin(time)), 0);
    }
}
