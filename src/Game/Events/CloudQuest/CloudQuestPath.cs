using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>The way over the clouds: one stone near by, the next ones behind it, and the treasure.</summary>
sealed class CloudQuestPath : Node
{
    /// <summary>The radius of the stone near by.</summary>
    public const float Near = 4.6f;

    const int RenderLayer = 24;
    const float Tilt = 36;
    const float Depth = 46;
    const float PlantSize = 0.5f;

    // How many stones away a place is: to the side, up on the canvas, and how large a stone is there.
    static readonly (float X, float Y, float Radius)[] Places =
    [
        (0, -2000, 5.6f),
        (0, -340, Near),
        (290, 60, 1.8f),
        (270, 190, 1.55f),
        (380, 320, 1.25f),
        (250, 430, 0),
    ];

    // Where the treasure lies: to the sides, and before it.
    static readonly (float X, float Y, float Size, float Depth)[] Puffs =
    [
        (-190, 480, 1.9f, 2),
        (200, 470, 1.8f, 2),
        (-290, 450, 1.3f, 2),
        (300, 450, 1.2f, 2),
        (-130, 430, 1.5f, -3),
        (10, 400, 1.9f, -3.5f),
        (130, 436, 1.2f, -3),
    ];

    readonly SolidLayer _view = new(RenderLayer, Tilt) { Order = 100 };
    readonly Node[] _stones;
    readonly float[] _sunk;
    readonly Node _treasure;
    readonly Node _end = new();
    float? _arranged;

    public CloudQuestPath(int count)
    {
        _stones = [.. Enumerable.Range(0, count + 1).Select(MakeStone)];
        _sunk = new float[count + 1];
        foreach (var stone in _stones)
            _view.Add(stone);
        _view.Add(_end);
        _treasure = _end.Add(
            new Node
            {
                Position = SolidLayer.Place(new(0, 520), 90),
                Angles = _view.Upright,
                Scale = new(1.24f),
                Children = [Hoards.InChest()],
            }
        );
        // It has sunk into its cloud a little.
        foreach (var (x, y, size, depth) in Puffs)
            Put(_end, CloudQuestPictures.Puff, x, y, 90 + depth, size);
        Put(_view, Sights.Cloud, -500, 20, 80, 0.5f);
        Put(_view, Sights.Cloud, 520, 580, 80, 0.4f);
        Add(_view);
    }

    /// <summary>The stone that is near by.</summary>
    public float Focus { get; set; }

    /// <summary>How near the treasure is: from the last stone it can be taken.</summary>
    public float Nearness => Math.Clamp(Focus - _stones.Length + 2, 0, 1);

    /// <summary>Where the middle of a stone's lawn is seen, and how large it is beside the one near by.</summary>
    public (Vector2 Middle, float Size) Seen(int stone)
    {
        var (x, y, radius) = PlaceOf(stone);
        return (new(x, y), radius / Near);
    }

    /// <summary>Somebody has landed there.</summary>
    public void Dip(int stone)
    {
        float depth = 0.06f * Near;
        this.Count(0, 1, 0.3f, way => Lower(stone, depth * MathF.Sin(MathF.PI * way))).Eased(Ease.OutSine);
    }

    /// <summary>It goes down into the clouds, with all who are still on it.</summary>
    public Tween Sink(int stone, float seconds) => this.Count(0, 22, seconds, depth => Lower(stone, depth)).Eased(Ease.InCubic);

    /// <summary>How much lower it lies than at first, on the canvas.</summary>
    public float DepthOf(int stone) => _sunk[stone] * SolidLayer.Unit * Seen(stone).Size;

    public void Cheer() => _treasure.PunchScale(new(0.16f), 0.5f);

    public void Arrange()
    {
        if (_arranged == Focus)
            return;
        _arranged = Focus;
        // It grows from the middle of the screen, and so comes down a little.
        float size = 1 + 0.34f * Nearness;
        (_end.Scale, _end.Position) = (new(size, size, 1), new(0, -3 * Nearness, 0));
        for (int i = 0; i < _stones.Length; i++)
        {
            var (x, y, radius) = PlaceOf(i);
            _stones[i].Visible = radius > 0.05f && y - DepthOf(i) > -1900;
            _stones[i].Position = SolidLayer.Place(new(x, y - DepthOf(i)), Depth + 8 * (i - Focus));
            _stones[i].Scale = new(radius);
            // Something grows where there is still nobody.
            _stones[i].Children[^1].Scale = new(PlantSize * Math.Clamp(i - Focus, 0, 1));
        }
    }

    void Lower(int stone, float depth)
    {
        _sunk[stone] = depth;
        _arranged = null;
    }

    // They lie at one side and at the other, in turns.
    (float X, float Y, float Radius) PlaceOf(int stone)
    {
        float away = Math.Clamp(stone - Focus + 1, 0, Places.Length - 1);
        var (from, to) = (Places[(int)away], Places[Math.Min((int)away + 1, Places.Length - 1)]);
        float share = away % 1;
        return (
            float.Lerp(from.X, to.X, share) * (stone % 2 == 0 ? -1 : 1),
            float.Lerp(from.Y, to.Y, share),
            float.Lerp(from.Radius, to.Radius, share)
        );
    }

    Node MakeStone(int number)
    {
        var (plant, x) = (number % 3) switch
        {
            1 => (Plants.GreenTree, -0.44f),
            2 => (Plants.Bush, -0.5f),
            _ => (Plants.PinkTree, 0.44f),
        };
        return new()
        {
            Angles = _view.Upright,
            Children =
            [
                new Model { Mesh = CloudQuestPictures.StoneMesh, Position = new(0, -CloudQuestPictures.StoneHeight, 0) },
                new Model { Mesh = plant, Position = new(x, 0, 0.4f) },
            ],
        };
    }

    void Put(Node place, Mesh mesh, float x, float y, float depth, float size) =>
        place.Add(
            new Model
            {
                Mesh = mesh,
                Color = White,
                Position = SolidLayer.Place(new(x, y), depth),
                Angles = _view.Upright,
                Scale = new(size),
            }
        );
}
