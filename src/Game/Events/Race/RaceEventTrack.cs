using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using TessaSort.Social;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>The solid half of the race: a road through the country, five cars, and a gate behind the line on which the chests wait.</summary>
sealed class RaceEventTrack : Node
{
    const int RenderLayer = 23;
    const float Tilt = 42;
    const float Depth = 50;

    // Of what a window is higher than the lowest one, so much lies below the scene.
    const float Lift = 0.3f;

    // The player drives in the middle.
    static readonly int[] LaneOf = [2, 0, 1, 3, 4];

    // Gold, silver, copper.
    static readonly (float X, float Height, float Size, uint Top)[] Steps =
    [
        (0, 1.9f, 0.8f, 0xFFE07A),
        (-2, 1.5f, 0.68f, 0xE6EDFF),
        (2, 1.3f, 0.68f, 0xFFBE90),
    ];

    readonly SolidLayer _view = new(RenderLayer, Tilt) { Order = 100 };
    readonly Node _land = new();
    readonly Chest[] _chests;

    public RaceEventTrack(IReadOnlyList<RaceEventRankInfos> rows, UserProfileAvatars avatars)
    {
        _land.Angles = _view.Upright;
        Road = _land.Add(new RaceEventRoad());
        Horizon();
        _chests = [.. Steps.Select(MakeStep)];
        Cars = [.. rows.Select((row, i) => _land.Add(new RaceEventCar(Road, LaneOf[i], Karts.Make(i, avatars.GetHead(row.AvatarId)))))];
        _view.Add(_land);
        Add(_view);
    }

    public RaceEventRoad Road { get; }

    /// <summary>The player's own first.</summary>
    public IReadOnlyList<RaceEventCar> Cars { get; }

    /// <summary>Where something on the land is seen, and how large one of its units is there.</summary>
    public Vector2 Seen(Node thing, Vector3 above = default) => _view.ToCanvas(Vector3.Transform(above, thing.Transform));

    /// <summary>Where the chest of a place is seen.</summary>
    public Vector2 SeenChest(int place) => Seen(_chests[place - 1], new(0, 0.7f, 0));

    /// <summary>The foot of the number on a step.</summary>
    public Vector2 SeenStep(int place) => Seen(_chests[place - 1].Parent!, new(0, Steps[place - 1].Height - 0.36f, -0.78f));

    /// <summary>A chest that the player has taken is not there any more.</summary>
    public void HideChest(int place) => _chests[place - 1].Visible = false;

    public void HopChest(int place) => _chests[place - 1].JumpTo(_chests[place - 1].Position, 0.4f, 1, 0.35f);

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    void Fit()
    {
        var screen = World.Screen;
        _land.Position = SolidLayer.Place(new(0, Lift * (screen.Canvas.Y - Screen.LeastHeight)), Depth);
        Road.ShowWoods(screen.Window.X > 1.2f * screen.Canvas.X);
    }

    Chest MakeStep((float X, float Height, float Size, uint Top) step, int index)
    {
        var (x, height, size, top) = step;
        var foot = _land.Add(new Node { Position = RaceEventRoad.At(0, RaceEventRoad.Finish + 1.7f) + new Vector3(x, 0, 0) });
        var block = new MeshBuilder()
            .Add(Shape.Box(1.96f, height, 1.5f, 0.12f), Rgb(0xA98BFF))
            .Add(Shape.Box(2, 0.16f, 1.56f, 0.07f), Rgb(top), at: new(0, height - 0.08f, 0))
            // The cars drive in here.
            .Add(Shape.Box(1.62f, 0.74f, 0.1f, 0.05f), Rgb(0x3A2C77), at: new(0, 0, -0.74f));
        foot.Add(new Model { Mesh = block.Build() });
        return foot.Add(
            new Chest(RaceEventSystem.ChestOf(index + 1))
            {
                Position = new(0, height + 0.08f, 0.1f),
                Angles = new(0, 18, 0),
                Scale = new(size),
            }
        );
    }

    // Hills close the view, and something always flies.
    void Horizon()
    {
        (float X, float Size, uint Color)[] hills =
        [
            (-13, 2.4f, 0x6CD372),
            (-9.4f, 2.9f, 0x8FE58A),
            (-4.9f, 2.2f, 0x8FE58A),
            (-2.6f, 1.5f, 0x6CD372),
            (2.9f, 1.6f, 0x6CD372),
            (5.2f, 2, 0x8FE58A),
            (9, 2.7f, 0x6CD372),
            (13.2f, 2.6f, 0x8FE58A),
            // To the edges of the widest window.
            (-17.6f, 3, 0x8FE58A),
            (-22.4f, 2.5f, 0x6CD372),
            (-27, 3, 0x8FE58A),
            (17.4f, 2.9f, 0x6CD372),
            (22, 2.6f, 0x8FE58A),
            (26.8f, 3, 0x6CD372),
        ];
        foreach (var (x, size, color) in hills)
            Far(Shape.Ball(1), Rgb(color), new(100 * x, 690 - 150 * size), color == 0x8FE58A ? 12 : 18, size);
        // A hedge, behind which the road ends.
        for (int i = -3; i <= 3; i++)
            _land.Add(
                new Model
                {
                    Mesh = Plants.Bush,
                    Scale = new(2.2f + 0.3f * (i & 1)),
                    Position = new(1.12f * i, 0, 8.7f),
                }
            );
        Far(Sights.Balloon, White, new(-500, 750), 2, 0.7f);
        Far(Sights.Cloud, White, new(470, 790), 2, 0.55f);
    }

    void Far(Mesh mesh, Color color, Vector2 place, float depth, float size) =>
        _land.Add(
            new Model
            {
                Mesh = mesh,
                Color = color,
                Position = Vector3.Transform(SolidLayer.Place(place, depth), Space.Turned(Tilt, 0, 0)),
                Scale = new(size),
            }
        );
}
