/*
 * Shows the pot, the honey running over its rim and the lid. Fill turns the number of drops left
 * into a honey mesh and a resting place for the lid, and the lid's moves start from that place.
 * The cell state calls Gather, waits, then calls Spit with the new number for each drop, and reads
 * Mouth to know where the drop starts.
 */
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

/// <summary>A pot that can hardly hold its honey, the less the nearer it is to its last drop. Its lid is its face.</summary>
sealed class HoneyHex : MechanicHex
{
    const float Lean = 20;
    /// <summary>
    /// Also the number of meshes in Honeys; the two have to change together, as Fill uses this
    /// limit to pick one.
    /// </summary>
    const int Fullest = 3;

    static readonly Vector3 Foot = new(0, 0, -0.16f);
    static readonly Vector3 LidAngles = new(12, 0, -10);
    static readonly Color LightClay = Color.Rgb(0xF08F58);

    static readonly FeedbackPlayer Gulp = new(() => Effects.Goo("G3 C4"));
    static readonly FeedbackPlayer Spitting = new(() => Effects.Goo("G3 E4"));

    static readonly Mesh Pot = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.3f, (0.54f, 0), (0.9f, 0.38f), (0.6f, 0.84f), (0.5f, 0.84f)), Clay)
                .Add(Shape.Ring(0.56f, 0.24f), LightClay, at: new(0, 0.72f, 0)),
        Lean
    );

    static readonly Mesh Cap = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.08f, (0.6f, 0), (0.62f, 0.14f), (0.2f, 0.28f)), LightClay)
            .Add(Shape.Ball(0.15f), Clay, at: new(0, 0.22f, 0))
    );

    // By how many drops are left, the last one first.
    static readonly Mesh[] Honeys = [Overflow(1.5f), Overflow(1.1f), Overflow(0.75f)];

    static readonly Spray Drops = new()
    {
        Mesh = Shape.Ball(0.1f),
        Colors = [Honey, Color.Rgb(0xFFC94F)],
        Size = (0.5f, 1.3f),
        Speed = (2, 4.5f),
        Spread = 60,
        Life = (0.35f, 0.7f),
    };

    /// <summary>
    /// Builds a whole pot while the static fields are being set, so it has to stay below the
    /// meshes, the spray and the vectors that the constructor uses.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new HoneyHex(2).Body);

    readonly Model _honey = new();
    readonly Model _lid = new() { Mesh = Cap, Angles = LidAngles };
    readonly Particles _drops = new(Drops) { Position = new(0, 1.1f, 0) };
    /// <summary>
    /// Where the lid rests, without any lift. Fill changes it but doesn't move the lid; its callers
    /// do that.
    /// </summary>
    Vector3 _lidPlace;
    /// <summary>
    /// The latest move of the lid. Spit and Lift stop it before they start another, or two tweens
    /// would set the same position.
    /// </summary>
    Tween? _lifting;

    public HoneyHex(int drops)
    {
        Body.Add(new Model { Mesh = Pot, Position = Foot });
        Body.Add(
            new Node
            {
                Position = Foot,
                Angles = new(Lean, 0, 0),
                Children = [_honey, _lid],
            }
        );
        Add(_drops);
        // Fill comes first because it sets the place that the next line gives to the lid.
        Fill(drops);
        _lid.Position = _lidPlace;
    }

    /// <summary>
    /// In world coordinates, since the drop flies outside this node.
    /// </summary>
    public Vector3 Mouth => ToWorld(new(0, 1.2f, 0.2f));

    /// <summary>It rattles and crouches over what it is about to spit.</summary>
    public void Gather(float time)
    {
        Gulp.Play();
        Stretch(0.82f, time).Eased(Ease.InOutSine);
        _lid.ShakeAngles(new(7, 0, 7), time, vibrato: 14, fadesOut: false);
    }

    public void Spit(int left)
    {
        Spitting.Play();
        // Has to come before the jump below, so that the lid lands where it belongs for the new
        // number.
        Fill(left);
        _drops.Burst(8);
        Stretch(1.25f, 0.1f).OnComplete(() => Stretch(1, 0.35f));
        _lid.PunchAngles(new(-60, 0, 30), 0.5f, vibrato: 5, elasticity: 0.5f);
        _lifting?.Stop();
        _lifting = _lid.JumpTo(_lidPlace, 1, 1, 0.4f);
    }

    /// <summary>The pot itself, to be carried away.</summary>
    public Node TakePot() => Body;

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // Starts from the resting place and not from where the lid is, so repeated notices don't
        // add up.
        Lift(way is null ? 0 : 0.14f);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _lid.PunchPosition(new(0, 0.09f, 0), 0.5f, vibrato: 6, elasticity: 0);
        _lid.PunchAngles(new(5, 0, 5), 0.5f, vibrato: 6);
    }

    void Fill(int drops)
    {
        // Fewer drops mean more honey outside and a higher lid. Five drops count as 3: the amount
        // is 0.75 and the lid lies at 1. One drop gives 1.5 and 1.08, and so does 0, which the
        // last Spit passes.
        int number = Math.Clamp(drops, 1, Fullest);
        _honey.Mesh = Honeys[number - 1];
        _lidPlace = new(0.06f, 1 + 0.04f * (Fullest - number), 0.12f);
    }

    void Lift(float height)
    {
        _lifting?.Stop();
        _lifting = _lid.MoveTo(_lidPlace + new Vector3(0, height, 0), 0.2f).Eased(Ease.OutBack);
    }

    /// <summary>
    /// The cosine of six turns makes six tongues with almost nothing (0.01) between them. With
    /// amount 1.5, those at turn 0 and at half a turn reach 0.79, the other four 0.475.
    /// </summary>
    static Mesh Overflow(float amount) =>
        Part(() =>
            new MeshBuilder()
                .Add(
                    Poured.Over(
                        0.08f,
                        0.8f,
                        // Far down at the near side, less at the others.
                        turn => amount * (0.12f + 0.14f * MathF.Cos(turn) * MathF.Cos(turn)) * (1 + MathF.Cos(6 * turn)) + 0.01f,
                        (0, 0.98f),
                        (0.46f, 0.96f),
                        (0.66f, 0.94f),
                        (0.7f, 0.74f),
                        (0.88f, 0.5f),
                        (0.9f, 0.3f),
                        (0.74f, 0.06f)
                    ),
                    Honey
                )
                .Add(Shine(0.17f), Color.Rgb(0xFFF3C4), at: new(-0.52f, 0.88f, -0.57f), turn: new(-50, 42, 0))
        );
}
