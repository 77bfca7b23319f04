using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>
/// A road that seems to lead far away, and runs towards the viewer. The camera knows no perspective: all lines meet in one point, and with each
/// step along the road everything is smaller by the same share. So the running road is one mesh that grows from that point, and begins anew.
/// </summary>
sealed class RaceEventRoad : Node, IFrame
{
    public const int Lanes = 5;

    /// <summary>The way to the line, from where things have their full size.</summary>
    public const float Finish = 7.8f;

    // What is left of a thing's size after one step.
    const float Taper = 0.93f;

    // Half the road, where things have their full size.
    const float Width = 5.3f;

    // Where that is on the ground, and where all lines meet.
    const float Near = -16.5f;
    const float Vanishing = 30.8f;

    const float Start = -6;

    // Behind the gate nobody sees that it ends, and with it what runs on it.
    const float End = 11.3f;

    // Curbs and arrows look the same again after two steps.
    const float Pattern = 2;

    // Steps in a second, and the time to reach that speed.
    const float FullSpeed = 1.7f;
    const float Acceleration = 1;

    // Plants come up at the horizon and leave behind the viewer.
    const float PlantsFrom = -2;
    const float PlantsTo = 9.4f;

    // What lies farther aside is out of sight in an upright window.
    const float Woods = 2;

    // Light changes a little from one side of a mesh to the other. Built far from there, so large a thing is even.
    const float Away = 100;

    static readonly Mesh Ground = MakeGround();
    static readonly Mesh Marks = MakeMarks();
    static readonly Mesh Line = MakeLine();

    static readonly (float Side, float Way, Mesh Plant, float Size)[] Plants =
    [
        (-1.5f, 8.2f, Toys.Plants.GreenTree, 2),
        (1.45f, 7.9f, Toys.Plants.PinkTree, 2),
        (-1.62f, 6.6f, Toys.Plants.PinkTree, 1.9f),
        (1.66f, 6.4f, Toys.Plants.GreenTree, 2),
        (-1.34f, 5.4f, Toys.Plants.Bush, 1.8f),
        (1.38f, 5, Toys.Plants.Bush, 1.8f),
        (-1.45f, 4.1f, Toys.Plants.Fir, 2),
        (1.34f, 3.2f, Toys.Plants.Fir, 1.8f),
        (-1.22f, 2.3f, Toys.Plants.Flower, 2.6f),
        (-1.3f, 2.8f, Toys.Plants.Flower, 2.2f),
        (1.2f, 1.6f, Toys.Plants.Flower, 2.6f),
        (1.26f, 2.2f, Toys.Plants.Flower, 2.2f),
        (-1.4f, 0.6f, Toys.Plants.GreenTree, 1.8f),
        (1.42f, 0.2f, Toys.Plants.PinkTree, 1.8f),
        (-1.3f, -1, Toys.Plants.Bush, 1.8f),
        (1.3f, -1.4f, Toys.Plants.Fir, 1.8f),
        // Only a wide window shows the woods.
        (-2.5f, 7.4f, Toys.Plants.Fir, 2.2f),
        (-3.4f, 6.2f, Toys.Plants.GreenTree, 2.2f),
        (-2.4f, 4.6f, Toys.Plants.PinkTree, 2),
        (-4.6f, 5, Toys.Plants.Fir, 2.4f),
        (-3.1f, 2.8f, Toys.Plants.Bush, 2.2f),
        (-2.3f, 1.2f, Toys.Plants.Fir, 2),
        (-5.2f, 8.4f, Toys.Plants.GreenTree, 2.4f),
        (-3.6f, 0.4f, Toys.Plants.GreenTree, 2.2f),
        (2.6f, 7, Toys.Plants.GreenTree, 2.2f),
        (3.5f, 8, Toys.Plants.Fir, 2.4f),
        (2.3f, 5.2f, Toys.Plants.Fir, 2),
        (4.4f, 5.8f, Toys.Plants.PinkTree, 2.2f),
        (3.2f, 3.6f, Toys.Plants.GreenTree, 2.2f),
        (2.4f, 2, Toys.Plants.Bush, 2),
        (5.1f, 3, Toys.Plants.Fir, 2.4f),
        (3.5f, 0.8f, Toys.Plants.PinkTree, 2.2f),
        (-6, 7, Toys.Plants.Fir, 2.4f),
        (-6.8f, 4.4f, Toys.Plants.PinkTree, 2.4f),
        (-5.8f, 1.6f, Toys.Plants.GreenTree, 2.4f),
        (-7.9f, 2.6f, Toys.Plants.GreenTree, 2.4f),
        (-7.4f, 8.8f, Toys.Plants.Bush, 2.6f),
        (-4.2f, -1.2f, Toys.Plants.PinkTree, 2.2f),
        (6.2f, 8.6f, Toys.Plants.GreenTree, 2.4f),
        (6.9f, 5, Toys.Plants.Fir, 2.4f),
        (5.7f, 0.4f, Toys.Plants.PinkTree, 2.4f),
        (7.6f, 7, Toys.Plants.PinkTree, 2.4f),
        (7.9f, 2, Toys.Plants.GreenTree, 2.4f),
        (4.3f, -1, Toys.Plants.Bush, 2.4f),
    ];

    readonly Node _marks = new() { Position = new(0, 0, Vanishing) };
    readonly List<Model> _plants = [];
    float _way;
    float _speed;

    public RaceEventRoad()
    {
        Add(
            new Model
            {
                Mesh = Shape.Box(120, 0.6f, 40, 0.2f),
                Color = Rgb(0x7BDB77),
                Position = new(0, -0.66f, -9.8f),
            }
        );
        Add(new Model { Mesh = Ground, Position = new(0, 0, -Away) });
        _marks.Add(new Model { Mesh = Marks, Position = new(0, 0, -Away - Vanishing) });
        Add(_marks);
        Add(new Model { Mesh = Line, Position = new(0, 0, -Away) });
        foreach (var (_, _, plant, _) in Plants)
            _plants.Add(
                Add(
                    new Model
                    {
                        Mesh = plant,
                        Children =
                        [
                            new Sprite
                            {
                                Picture = new Spot(0.35f),
                                Size = new(plant == Toys.Plants.Flower ? 0.4f : 1.1f),
                                Color = Rgb(0x1E5A50, 0.4f),
                                Position = new(0.06f, 0.02f, -0.06f),
                                Angles = new(90, 0, 0),
                            },
                        ],
                    }
                )
            );
        Arrange();
    }

    /// <summary>It gathers speed, or rolls out.</summary>
    public bool IsRunning { get; set; }

    /// <summary>How much of its full speed it has.</summary>
    public float Speed => _speed;

    public static float ScaleAt(float way) => MathF.Pow(Taper, way);

    /// <summary>A place on the ground: across the road from -1 to 1, and along it.</summary>
    public static Vector3 At(float across, float way) => new(across * Width * ScaleAt(way), 0, float.Lerp(Vanishing, Near, ScaleAt(way)));

    /// <summary>How far things turn to head where the road does.</summary>
    public static float TurnAt(float across) => -MathF.Atan2(across * Width, Vanishing - Near) * 180 / MathF.PI;

    /// <summary>It has its full speed from the first moment on.</summary>
    public void IdleAnimation() => (_speed, IsRunning) = (1, true);

    /// <summary>The woods at both sides are only there for who sees them.</summary>
    public void ShowWoods(bool isWide)
    {
        for (int i = 0; i < _plants.Count; i++)
            _plants[i].Visible = isWide || MathF.Abs(Plants[i].Side) < Woods;
    }

    void IFrame.Frame()
    {
        float step = World.Clock.Delta / Acceleration;
        _speed = Math.Clamp(_speed + (IsRunning ? step : -step), 0, 1);
        if (_speed <= 0)
            return;
        _way += FullSpeed * _speed * World.Clock.Delta;
        Arrange();
    }

    static Mesh MakeGround() =>
        new MeshBuilder().Add(Band(-1.08f, 1.08f, Start, End, 0.1f), Cream).Add(Band(-1, 1, Start, End, 0.16f), Rgb(0x8A84D6)).Build();

    static Mesh MakeMarks()
    {
        var marks = new MeshBuilder();
        for (float way = Start; way < End - 1; way++)
        {
            bool isEven = way % Pattern == 0;
            marks
                .Add(Band(-1.06f, -1, way, way + 1, 0.24f), isEven ? Red : White)
                .Add(Band(1, 1.06f, way, way + 1, 0.24f), isEven ? Red : White);
            if (isEven && way < End - 1.5f)
                marks.Add(Chevron(way), Rgb(0x9B95E6));
            for (int lane = 1; lane < Lanes; lane++)
            {
                float line = 2f * lane / Lanes - 1;
                marks.Add(Band(line - 0.014f, line + 0.014f, way, way + 0.5f, 0.18f), Rgb(0xE6E2FF));
            }
        }
        return marks.Build();
    }

    // In two rows of squares.
    static Mesh MakeLine()
    {
        const int squares = 14;
        const float depth = 0.42f;
        var line = new MeshBuilder();
        for (int i = 0; i < 2 * squares; i++)
        {
            var (row, column) = (i / squares, i % squares);
            float left = 2f * column / squares - 1;
            float from = Finish + depth * row;
            line.Add(Band(left, left + 2f / squares, from, from + depth, 0.2f), (row + column) % 2 == 0 ? White : Ink);
        }
        return line.Build();
    }

    // Between two lines along the road and two across.
    static Mesh Band(float left, float right, float from, float to, float height) =>
        Shape.Extrude(height, 0, 0, Corner(left, from), Corner(right, from), Corner(right, to), Corner(left, to));

    // Shows where the road leads.
    static Mesh Chevron(float way) =>
        Shape.Extrude(
            0.17f,
            0,
            0.05f,
            Corner(-0.98f, way),
            Corner(0, way + 0.7f),
            Corner(0.98f, way),
            Corner(0.98f, way + 0.8f),
            Corner(0, way + 1.5f),
            Corner(-0.98f, way + 0.8f)
        );

    static (float, float) Corner(float across, float way)
    {
        var place = At(across, way);
        return (place.X, place.Z + Away);
    }

    void Arrange()
    {
        float grown = 1 / ScaleAt(_way % Pattern);
        _marks.Scale = new(grown, 1, grown);
        for (int i = 0; i < _plants.Count; i++)
        {
            var (side, start, _, size) = Plants[i];
            const float length = PlantsTo - PlantsFrom;
            float way = PlantsFrom + ((start - PlantsFrom - _way) % length + length) % length;
            _plants[i].Position = At(side, way);
            _plants[i].Scale = new(size * ScaleAt(way) * MathF.Min(1, 2 * (PlantsTo - way)));
        }
    }
}
