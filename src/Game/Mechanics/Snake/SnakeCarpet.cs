using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>The snake's body: a carpet that runs from under its head over the cells, and is rolled up at its far end.</summary>
sealed class SnakeCarpet : Node
{
    // So much of it is never seen: it lies under the head and in the roll.
    const float Hidden = 1.45f;

    // From the middle of the head's cell to where the carpet begins.
    const float Neck = 0.35f;

    // Beyond the middle of its last cell, as a share of the way between two cells.
    const float End = 0.28f;

    // The roll never gets under the head.
    const float Nearest = 0.95f;

    const float Width = 0.52f;
    const float Border = 0.11f;
    const float Thickness = 0.14f;
    const float RollRadius = 0.4f;

    // Of the roll when all of the carpet lies there, and when all of it is in the roll.
    const float Thin = 0.72f;
    const float Thick = 1.12f;

    const float UnrollDelay = 1;
    const float Bulge = 0.17f;
    const float BulgeLength = 0.5f;

    public static readonly Color Red = Color.Rgb(0xC73A63);

    static readonly FeedbackPlayer Unrolling = new(() => Effects.Swish("C4 E4 A4"));
    static readonly FeedbackPlayer Rolling = new(() => Effects.Goo("E4 C4"));

    public static readonly Mesh Diamond = Shape.Extrude(0.03f, 0, 0, Outline.Polygon(4, 0.25f));

    static readonly Mesh Bale = Part(() =>
        new MeshBuilder().Add(
            new MeshBuilder()
                .Add(Shape.Lathe(0.06f, (RollRadius, 0), (RollRadius, 1.1f)), Gold, at: new(0, -0.55f, 0))
                .Add(Shape.Lathe(0.04f, (0.2f, 0), (0.2f, 1.16f)), Cream, at: new(0, -0.58f, 0))
                .Add(Shape.Lathe(0.06f, (RollRadius + 0.03f, 0), (RollRadius + 0.03f, 0.86f)), Red, at: new(0, -0.43f, 0))
                .AddAround(4, Diamond, Gold, at: new(0, 0, -RollRadius - 0.02f), turn: Shape.Upright)
                .Build(),
            Color.White,
            at: new(0, RollRadius, 0),
            turn: new(0, 0, -90)
        )
    );

    readonly SnakeSpline _spline;
    readonly Morph<(float Reach, float Gulp)> _cloth;
    readonly float _whole;
    readonly Node _roll = new();
    readonly Model _bale = new() { Mesh = Bale, Position = new(0, -RollRadius, 0) };
    readonly Node _axle = new() { Position = new(0, RollRadius, 0) };
    Tween? _rolling;

    /// <param name="way">The cells that it lies on, as seen from the first one.</param>
    /// <param name="whole">How long it was at first.</param>
    public SnakeCarpet(IReadOnlyList<Vector3> way, float whole)
    {
        Position = new(0, Block.YDelta, 0);
        _whole = whole;
        var last = way[^1];
        _spline = new([-Neck * Vector3.Normalize(way[0]), .. way, last + End * (last - (way.Count > 1 ? way[^2] : default))]);
        _cloth = new(Cloth(_spline.SplineLength), Lie, (0, -1));
        Add(new Model { Mesh = _cloth.Mesh });
        Add(_roll);
        _roll.Add(new Shadow(1.5f) { Ground = Block.YDelta });
        _roll.Add(_axle);
        _axle.Add(_bale);
        Reach = Nearest;
    }

    float Reach
    {
        get => _cloth.Numbers.Reach;
        set
        {
            _cloth.Numbers = (value, _cloth.Numbers.Gulp);
            var (place, along) = _spline.At(value);
            float size = float.Lerp(Thick, Thin, Math.Clamp(value / MathF.Max(0.1f, _whole - Hidden), 0, 1));
            (_roll.Position, _roll.Scale) = (place, new(1, size, size));
            _roll.Angles = new(0, float.RadiansToDegrees(MathF.Atan2(along.X, along.Z)), 0);
            _axle.Angles = new(float.RadiansToDegrees(value / (RollRadius * size)), 0, 0);
        }
    }

    /// <summary>It is laid out for whoever comes.</summary>
    public void Unroll(float length) => Roll(length, 0.5f + 0.12f * length).Delayed(UnrollDelay).OnStart(Unrolling.Play);

    public void RollUp(float length)
    {
        Rolling.Play();
        Roll(length, 0.45f).OnComplete(() => _roll.PunchPosition(new(0, 0.12f, 0), 0.25f, vibrato: 8));
    }

    /// <summary>Something is held beside the snake, and it is all of a tremble.</summary>
    public void Notice(bool isOn)
    {
        if (isOn)
            Gulp();
    }

    public void Leave() => _roll.ScaleTo(0, 0.3f).Eased(Ease.InBack).OnKill(Destroy);

    protected override void Enabled() => this.Breathe(Gulp);

    // Something travels through it.
    void Gulp() => this.Count(-BulgeLength, Reach + BulgeLength, 0.5f, place => _cloth.Numbers = (Reach, place)).Eased(Ease.Linear);

    Tween Roll(float length, float time)
    {
        _rolling?.Stop();
        float reach = Math.Clamp(length - Hidden, Nearest, _spline.SplineLength);
        return _rolling = this.Change(static it => it.Reach, static (it, value) => it.Reach = value, reach, float.Lerp, time)
            .Eased(Ease.InOutSine);
    }

    Vector3 Lie(Vector3 point, (float Reach, float Gulp) now)
    {
        // What is rolled up hides in the roll.
        float way = point.Z < now.Reach ? point.Z : now.Reach + 0.03f * (point.Z - now.Reach);
        var (place, along) = _spline.At(way);
        float near = Math.Clamp((way - now.Gulp) / BulgeLength, -1, 1);
        float swell = (1 + MathF.Cos(MathF.PI * near)) / 2;
        return place
            + new Vector3(along.Z, 0, -along.X) * point.X * (1 + 0.12f * swell)
            + Vector3.UnitY * (point.Y + Bulge * swell * point.Y / Thickness);
    }

    // Cut so often that it can bend.
    static Mesh Cloth(float length)
    {
        const float cut = 0.16f;
        int cuts = (int)MathF.Ceiling(length / cut);
        var cloth = new MeshBuilder()
            .Add(Band(new(-Width, 0), new(-Width, Thickness), -Vector3.UnitX), Gold)
            .Add(Band(new(Width, 0), new(Width, Thickness), Vector3.UnitX), Gold)
            .Add(Band(new(-Width, Thickness), new(Border - Width, Thickness), Vector3.UnitY), Gold)
            .Add(Band(new(Width - Border, Thickness), new(Width, Thickness), Vector3.UnitY), Gold)
            .Add(Band(new(Border - Width, Thickness), new(Width - Border, Thickness), Vector3.UnitY), Red);
        const float apart = HexFlatTop.Z_DELTA / 2;
        for (int i = 0; (i + 1) * apart < length; i++)
            cloth.Add(Diamond, i % 2 == 0 ? Gold : Cream, at: new(0, Thickness, (i + 0.5f) * apart), scale: new(1.1f, 1, 0.8f));
        return cloth.Build();

        Mesh Band(Vector2 from, Vector2 to, Vector3 normal)
        {
            var band = new MeshBuilder();
            for (int i = 0; i <= cuts; i++)
            {
                int first = band.Add(new(from, length * i / cuts), normal);
                int second = band.Add(new(to, length * i / cuts), normal);
                if (i == 0)
                    continue;
                band.Triangle(first - 2, second - 2, first);
                band.Triangle(second - 2, first, second);
            }
            return band.Build();
        }
    }
}
