using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>
/// A tower with steps that wind up to the stars. Each is a little smaller than the one below it, so that the whole tower fits into any window,
/// and looks the same from each of its steps.
/// </summary>
sealed class StackStreakTower : Node, IFrameEnd
{
    const int RenderLayer = 23;
    const float Tilt = 27;
    const float Depth = 50;

    // Each step is so much smaller than the one below it.
    const float Taper = 0.9415f;

    // Of a step of full size: from the axis to its middle, its own radius and height.
    const float Reach = 2.25f;
    const float Radius = 1.5f;
    const float Height = 0.93f;
    const float StepAngle = 36;

    // The player is seen a little left of the middle: his next steps are free then.
    const float PlayerAngle = -18;

    // Where the axis meets the step of full size, on the canvas.
    const float Foot = -850;

    // So many more are seen below that one.
    const int Below = 7;
    const float LeastSize = 0.02f;

    static readonly float Top = Height / (1 - Taper);
    static readonly Mesh Core = Shape.HexTile(1.3f, Height, 0.1f, 0.05f);
    static readonly Mesh Window = Shape.Box(0.5f, 0.6f, 0.1f, 0.05f);
    static readonly Mesh Ledge = Shape.HexTile(1.36f, 0.5f, 0.2f, 0.1f);

    readonly SolidLayer _view = new(RenderLayer, Tilt) { Order = 100 };
    readonly Node _foot = new();
    readonly List<Model> _core = [];
    readonly StackStreakPopupTile[] _tiles;
    readonly Node _summit = new();
    (float, float) _arranged = (float.NaN, 0);

    /// <param name="steps">How many it has.</param>
    public StackStreakTower(int steps)
    {
        _tiles = [.. Enumerable.Range(1, steps).Select(static number => new StackStreakPopupTile(number))];
        _foot.Angles = _view.Upright;
        _foot.Position = SolidLayer.Place(new(0, Foot), Depth);
        for (int i = -Below; i <= steps; i++)
        {
            var part = new Model { Mesh = Core, Color = Rgb(0x7A63D8) };
            if (i % 3 == 0)
                part.Add(
                    new Model
                    {
                        Mesh = Window,
                        Color = Rgb(0xFFDF7E),
                        Position = new(0, 0.2f, -1.1f),
                    }
                );
            _core.Add(_foot.Add(part));
        }
        foreach (var tile in _tiles)
            _foot.Add(tile);
        _summit.Add(new Model { Mesh = Ledge, Color = Paints.Gold });
        _summit.Add(
            new Chest(ChestType.Gold)
            {
                Openness = 0.9f,
                Position = new(0, 0.5f, 0),
                Angles = new(0, -24, 0),
            }
        );
        _foot.Add(_summit);
        _view.Add(_foot);
        Add(_view);
    }

    public static Picture Icon { get; } = new Art("star");

    public IReadOnlyList<StackStreakPopupTile> Tiles => _tiles;

    /// <summary>The step that is seen in its full size. The view goes up and down with it.</summary>
    public float Focus { get; set; }

    /// <summary>The step that stands where the player is seen.</summary>
    public float Turn { get; set; }

    /// <summary>Where the middle of a step is seen, and how large.</summary>
    /// <param name="height">How much above its foot, in heights of a step.</param>
    public (Vector2 Middle, float Size) Seen(float number, float height = 0)
    {
        var (place, size) = PlaceOf(number);
        return (_view.ToCanvas(_foot.ToWorld(place + new Vector3(0, Height * height * size, 0))), size);
    }

    void IFrameEnd.FrameEnd() => Arrange();

    public void Arrange()
    {
        if (_arranged == (Focus, Turn))
            return;
        _arranged = (Focus, Turn);
        for (int i = 0; i < _core.Count; i++)
        {
            var (axis, size) = AxisOf(i - Below);
            Put(_core[i], axis, size);
        }
        foreach (var tile in _tiles)
        {
            var (place, size) = PlaceOf(tile.StreakCountNumber);
            Put(tile, place, size);
            if (tile.Visible)
                tile.Look(place, size);
        }
        (_summit.Position, _summit.Scale) = (AxisOf(_tiles.Length + 1).Place, new(1.02f));
    }

    static void Put(Node part, Vector3 place, float size)
    {
        part.Visible = size > LeastSize && size < 1.6f;
        if (!part.Visible)
            return;
        part.Position = place;
        part.Scale = new(size);
    }

    (Vector3 Place, float Size) AxisOf(float number)
    {
        float size = MathF.Pow(Taper, number - Focus);
        return (new(0, Top * (1 - size), 0), size);
    }

    (Vector3 Place, float Size) PlaceOf(float number)
    {
        var (axis, size) = AxisOf(number);
        var (sin, cos) = MathF.SinCos(((number - Turn) * StepAngle + PlayerAngle) * MathF.PI / 180);
        return (axis + new Vector3(Reach * sin, 0, -Reach * cos) * size, size);
    }
}
