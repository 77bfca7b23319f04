using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>
/// A tower with steps that wind up to the stars. Each is a little smaller than the one below it, so that the whole tower fits into any window,
/// and looks the same from each of its steps.
/// </summary>
sealed class StackStreakTower : Node
{
    /// <summary>After so many it looks the same again.</summary>
    public const int StepsInTurn = 10;

    const int RenderLayer = 23;
    const float Tilt = 27;
    const float Depth = 50;

    // Each step is so much smaller than the one below it.
    const float Taper = 0.9415f;

    // From the axis to the middle of a step of full size.
    const float Reach = 2.25f;

    // The player is seen a little left of the middle: his next steps are free then.
    const float PlayerAngle = -18;

    // Where the axis meets the step of full size, on the canvas.
    const float Foot = -850;

    // So many parts of the tower lie below its first step.
    const int Below = 12;

    // So many parts lie above the last step, below the prize.
    const int OverTop = 4;

    // How high above the lower edge of the screen they begin.
    const float Clouds = 430;

    // What is smaller or larger is out of sight.
    const float LeastSize = 0.02f;
    const float MostSize = 1.6f;

    static readonly float Apex = StackStreakPopupTile.Height / (1 - Taper);
    static readonly Mesh Core = Shape.HexTile(1.3f, StackStreakPopupTile.Height, 0.1f, 0.05f);
    static readonly Mesh Window = Shape.Box(0.5f, 0.6f, 0.1f, 0.05f);
    static readonly Mesh Ledge = Shape.HexTile(1.36f, 0.5f, 0.2f, 0.1f);
    static readonly Mesh Start = Shape.HexTile(StackStreakPopupTile.Radius, StackStreakPopupTile.Height, 0.2f, 0.1f);

    readonly SolidLayer _view = new(RenderLayer, Tilt) { Order = 100 };
    readonly Node _foot = new();
    readonly Model[] _core;
    readonly StackStreakPopupTile[] _tiles;
    readonly StackStreakTheme _theme;
    readonly Model _start;
    readonly List<(Node Chest, int Rank, int Side)> _chests = [];
    (float, float)? _arranged;

    /// <param name="steps">How many it has.</param>
    public StackStreakTower(int steps, StackStreakTheme theme)
    {
        _theme = theme;
        _start = new() { Mesh = Start, Color = theme.Ledges };
        _foot.Angles = _view.Upright;
        _foot.Position = SolidLayer.Place(new(0, Foot), Depth);
        _core = [.. Enumerable.Range(-Below, steps + Below + OverTop).Select(CorePart)];
        _tiles = [.. Enumerable.Range(1, steps).Select(static number => new StackStreakPopupTile(number))];
        foreach (
            var part in new Node[] { _start }
                .Concat(_core)
                .Concat(_tiles)
        )
            _foot.Add(part);
        _view.Add(_foot);
        Add(_view);
    }

    /// <summary>The lowest first.</summary>
    public IReadOnlyList<StackStreakPopupTile> Tiles => _tiles;

    /// <summary>The step that is seen in its full size. The view goes up and down with it.</summary>
    public float Focus { get; set; }

    /// <summary>The step that stands where the player is seen.</summary>
    public float Turn { get; set; }

    /// <summary>Puts a chest beside a step, or the last one on top of the tower.</summary>
    /// <param name="side">1 for the right, -1 for the left, 0 for the top.</param>
    public void AddChest(Node chest, int rank, int side)
    {
        chest.Position = new(0, 0.5f, 0);
        chest.Angles = new(0, side == 0 ? -24 : -18 * side, 0);
        chest.Scale = new(0.92f);
        _chests.Add((_foot.Add(new Node { Children = [new Model { Mesh = Ledge, Color = _theme.Ledges }, chest] }), rank, side));
    }

    /// <summary>Where the middle of a chest's ledge is seen, and how large it is.</summary>
    public (Vector2 Middle, float Size) SeenChest(int rank, int side)
    {
        var (place, size) = ChestAt(rank, side);
        return (OnCanvas(place), size);
    }

    /// <summary>Where the top of a step is seen, and how large it is.</summary>
    /// <param name="side">The step on whose side of the tower it lies.</param>
    public (Vector2 Middle, float Size) SeenStep(float number, float side)
    {
        var (axis, size) = AxisAt(number);
        var (right, front) = SideOf(side);
        return (OnCanvas(axis + new Vector3(Reach * right, StackStreakPopupTile.Height, -Reach * front) * size), size);
    }

    /// <summary>What is seen there lies below the clouds.</summary>
    public bool IsInClouds(Vector2 place) => place.Y < Clouds - World.Screen.Canvas.Y / 2;

    /// <summary>A dark tile flies past and hits a step.</summary>
    public void Hit(float number, float seconds)
    {
        var (axis, size) = AxisAt(number);
        var stone = _foot.Add(
            new Model
            {
                Mesh = Start,
                Color = Rgb(0x4A4560),
                Scale = new(size),
                Position = axis + new Vector3(-9, 2, -3),
            }
        );
        stone.RotateBy(new(0, 0, -300), seconds);
        stone.MoveTo(axis + new Vector3(9, -1, -3), seconds).OnKill(stone.Destroy);
    }

    public void Arrange()
    {
        if (_arranged == (Focus, Turn))
            return;
        _arranged = (Focus, Turn);
        for (int i = 0; i < _core.Length; i++)
            Put(_core[i], AxisAt(i - Below));
        foreach (var tile in _tiles)
        {
            var (axis, size) = AxisAt(tile.StreakCountNumber);
            var (right, front) = SideOf(tile.StreakCountNumber);
            Put(tile, (axis + new Vector3(Reach * right, 0, -Reach * front) * size, size));
            tile.Look(right, front, size);
        }
        var (middle, full) = AxisAt(0);
        var (x, z) = SideOf(0);
        Put(_start, (middle + new Vector3(Reach * x, 0, -Reach * z) * full, full));
        foreach (var (chest, rank, side) in _chests)
            Put(chest, ChestAt(rank, side));
    }

    Model CorePart(int number)
    {
        var part = new Model { Mesh = Core, Color = _theme.Tower };
        if (number % 3 == 0)
            part.Add(
                new Model
                {
                    Mesh = Window,
                    Color = Rgb(0xFFDF7E),
                    Position = new(0, 0.2f, -1.1f),
                }
            );
        return part;
    }

    static void Put(Node part, (Vector3 Place, float Size) at)
    {
        part.Visible = at.Size is > LeastSize and < MostSize;
        if (part.Visible)
            (part.Position, part.Scale) = (at.Place, new(at.Size));
    }

    // On a ledge of its own, outside the steps. The one at the top is seen from everywhere.
    (Vector3 Place, float Size) ChestAt(int rank, int side)
    {
        if (side == 0)
            return (AxisAt(rank + OverTop).Place, 1);
        var (axis, size) = AxisAt(rank);
        return (
            axis + new Vector3((Reach + StackStreakPopupTile.Radius + 1.12f) * side, StackStreakPopupTile.Height - 0.5f, 0) * size,
            size
        );
    }

    (Vector3 Place, float Size) AxisAt(float number)
    {
        float size = MathF.Pow(Taper, number - Focus);
        return (new(0, Apex * (1 - size), 0), size);
    }

    (float Right, float Front) SideOf(float number) => MathF.SinCos(((number - Turn) * 360 / StepsInTurn + PlayerAngle) * MathF.PI / 180);

    Vector2 OnCanvas(Vector3 place) => _view.ToCanvas(_foot.ToWorld(place));
}
