/*
 * Draws the launcher and plays its charge, shot and misfire. The constructor sets the look for the
 * starting state at once; later RainbowLauncherCellState runs Activate, Shoot or Cough as routines
 * and waits for them to end. These change the stripes through Light and Paint, and the hatch tile
 * mostly through Lift. The field _isCharged only decides whether the tile answers Notice; whether
 * the launcher may fire is kept by the cell state as its cost.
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

/// <summary>A rainbow between two clouds, with a hatch below it. It is pale until it is charged, and then has a tile in its hatch.</summary>
class RainbowLauncherHex : MechanicHex
{
    const float Lean = 42;
    const float Thickness = 0.085f;
    /// <summary>
    /// The share of Milk in a stripe that is not lit.
    /// </summary>
    const float Paleness = 0.78f;

    // Of the tile in the hatch.
    const float Sunk = -0.12f;
    const float Loaded = 0.12f;
    const float Peeping = 0.26f;

    static readonly Color Milk = Color.Rgb(0xC9CDEB);

    /// <summary>From the outer stripe to the inner one.</summary>
    public static readonly Color[] Stripes =
    [
        Color.Rgb(0xFF6F7D),
        Color.Rgb(0xFFA45C),
        Color.Rgb(0xFFD95E),
        Color.Rgb(0x7FE3A8),
        Color.Rgb(0x74B9FF),
    ];

    /// <summary>
    /// Must stay below Stripes, because static fields are initialised in the order of the text. The
    /// radii run from 0.88 down to 0.24 in steps of 0.16, slightly under two thicknesses, so that
    /// the stripes leave no gap.
    /// </summary>
    static readonly Mesh[] Arcs = [.. Stripes.Select((_, i) => Arc(0.88f - 2 * i * Thickness * 0.94f))];

    static readonly Mesh Base = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.2f, 0.06f, 0.1f, Outline.Polygon(6, 0.62f)), Cream, at: new(0, 0, -0.42f))
            .Add(Shape.Extrude(0.03f, 0, 0.06f, Outline.Polygon(6, 0.44f)), Ink, at: new(0, 0.19f, -0.42f))
            .AddPair(Shape.Ball(0.3f), Color.White, at: new(0.62f, 0, -0.14f))
            .AddPair(Shape.Ball(0.22f), Color.White, at: new(0.84f, 0, 0.08f))
            .AddPair(Shape.Ball(0.22f), Color.White, at: new(0.46f, 0, 0.04f))
    );

    static readonly Mesh Tile = Part(() =>
        new MeshBuilder().Add(Shape.Extrude(0.12f, 0.04f, 0.06f, Outline.Polygon(6, 0.38f)), Color.White)
    );

    public static readonly Spray Sparks = new()
    {
        Mesh = Bead(0.1f),
        Colors = Stripes,
        Size = (0.7f, 1.5f),
        Speed = (3, 6.5f),
        Spread = 70,
        Life = (0.35f, 0.7f),
    };

    static readonly Spray Smoke = new()
    {
        Mesh = Bead(0.14f),
        Colors = [Color.Rgb(0xF7F9FF), Milk],
        Spread = 40,
        Speed = (1, 2.4f),
        Gravity = default,
        Size = (0.6f, 1.3f),
        Life = (0.4f, 0.7f),
    };

    static readonly FeedbackPlayer Hiccup = new(() => Effects.Pop("E4 C4 G3"));

    readonly Model[] _arcs = new Model[Stripes.Length];
    /// <summary>
    /// Holds all the arcs, so that one punch of its angles in Shoot bends the whole rainbow.
    /// </summary>
    readonly Node _bow = new() { Position = new(0, 0.16f, 0.02f), Angles = new(Lean, 0, 0) };
    readonly Model _tile = new() { Mesh = Tile };
    readonly Particles _sparks = new(Sparks) { Position = new(0, 0.3f, -0.42f) };
    readonly Particles _smoke = new(Smoke) { Position = new(0, 0.3f, -0.42f) };
    /// <summary>
    /// The last movement of the tile, kept so that Lift can stop it before it starts another.
    /// </summary>
    Tween? _lifting;
    bool _isCharged;

    public RainbowLauncherHex(bool isCharged)
    {
        _isCharged = isCharged;
        Body.Add(new Model { Mesh = Base });
        Body.Add(_bow);
        Body.Add(_tile);
        Body.Add(_sparks);
        Body.Add(_smoke);
        for (int i = 0; i < Stripes.Length; i++)
        {
            _arcs[i] = _bow.Add(new Model { Mesh = Arcs[i] });
            Paint(i, isCharged ? 1 : 0);
        }
        _tile.Position = PlaceOfTile(isCharged ? Loaded : Sunk);
    }

    /// <summary>It is to be seen.</summary>
    public bool IsHere => Scale != default;

    /// <summary>It is new here.</summary>
    public virtual void Arrive() { }

    /// <summary>Its stripes light up from the inner one to the outer, and a tile comes into the hatch.</summary>
    public IEnumerator<Wait> Activate()
    {
        _isCharged = true;
        Feedbacks.Instance.RainbowLauncherActivate.Play();
        Stretch(0.88f, 0.1f).OnComplete(() => Stretch(1, 0.35f));
        // Five stripes at 0.06 s and the 0.2 s of the tile's rise make 0.5 s before the caller
        // goes on.
        for (int i = Stripes.Length - 1; i >= 0; i--)
        {
            Light(i, 1);
            _arcs[i].PunchScale(new(0.1f, 0.16f, 0.1f), 0.3f, vibrato: 5);
            yield return Wait.Seconds(0.06f);
        }
        _sparks.Burst(6);
        Lift(Loaded);
        yield return Wait.Seconds(0.2f);
    }

    /// <summary>It bends back like a bow, and its tiles fly out of the hatch.</summary>
    public IEnumerator<Wait> Shoot()
    {
        _isCharged = false;
        // Set at once and not through Lift: the tile has to be gone from the hatch when the flying
        // ones spring up.
        _tile.Position = PlaceOfTile(Sunk);
        _sparks.Burst(18);
        Stretch(1.2f, 0.1f).OnComplete(() => Stretch(1, 0.4f));
        _bow.PunchAngles(new(34, 0, 0), 0.7f, vibrato: 5);
        // From the outer stripe to the inner one, against the order of Activate. It takes 1.5 s,
        // while the tiles are still in flight.
        for (int i = 0; i < Stripes.Length; i++)
        {
            yield return Wait.Seconds(0.3f);
            Light(i, 0);
        }
        Feedbacks.Instance.RainbowLauncherCloses.Play();
        Body.PunchScale(new(0.06f, -0.12f, 0.06f), 0.3f, vibrato: 6);
    }

    /// <summary>There is nothing to aim at.</summary>
    public IEnumerator<Wait> Cough()
    {
        _isCharged = false;
        Hiccup.Play();
        Lift(Sunk);
        _smoke.Burst(8);
        Body.PunchScale(new(0.12f, -0.2f, 0.12f), 0.4f, vibrato: 6);
        // Unlike in Shoot, the stripes fade together, as no flight has to be filled.
        for (int i = 0; i < Stripes.Length; i++)
            Light(i, 0);
        yield return Wait.Seconds(0.4f);
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // With a way given the tile peeps out further, and with null it sinks back to its loaded
        // height. Without a charge it must stay down in the hatch.
        if (_isCharged)
            Lift(way is null ? Loaded : Peeping);
    }

    // A wave runs through its stripes.
    protected override void Breathe()
    {
        base.Breathe();
        // The outer stripe starts and the innermost follows 0.2 s later.
        for (int i = 0; i < _arcs.Length; i++)
            _arcs[i].PunchScale(new(0.03f, 0.08f, 0), 0.3f, vibrato: 4, elasticity: 0).Delayed(0.05f * i);
    }

    /// <summary>
    /// The height counts from 0.2 above the body's origin, so Sunk gives 0.08, Loaded 0.32 and
    /// Peeping 0.46.
    /// </summary>
    static Vector3 PlaceOfTile(float height) => new(0, 0.2f + height, -0.42f);

    static Mesh Arc(float radius) =>
        Part(() =>
        {
            // Seven points make a half circle in steps of 30 degrees, from (-radius, 0) over (0,
            // radius) at i = 3 to (radius, 0). The mesh is white, so that Paint alone gives the
            // colour.
            var points = new (float, float, float)[7];
            for (int i = 0; i < points.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * i / (points.Length - 1));
                points[i] = (-radius * cos, radius * sin, 0);
            }
            return new MeshBuilder().Add(Shape.Tube(Thickness, points), Color.White);
        });

    /// <summary>
    /// Meant for a share of 0 or 1 only: the count starts at the opposite end, so the stripe should
    /// be in the other state beforehand or it will jump.
    /// </summary>
    void Light(int stripe, float share) => this.Count(1 - share, share, 0.2f, value => Paint(stripe, value));

    /// <summary>
    /// Share 0 is pale without glow, share 1 the pure colour with a glow of 0.25. At 0.5 the part
    /// of Milk is 0.39 and the glow 0.125.
    /// </summary>
    void Paint(int stripe, float share)
    {
        _arcs[stripe].Color = Color.Mix(Stripes[stripe], Milk, Paleness * (1 - share));
        _arcs[stripe].Glow = 0.25f * share;
    }

    void Lift(float height)
    {
        // Two movements at once would both set the position of the tile, for example when Notice
        // comes during the rise in Activate.
        _lifting?.Stop();
        _lifting = _tile.MoveTo(PlaceOfTile(height), 0.2f).Eased(Ease.OutBack);
    }
}
