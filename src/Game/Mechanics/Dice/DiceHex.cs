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

/// <summary>The die. It shows its upper face and two others, and cannot keep still when something happens beside it.</summary>
sealed class DiceHex : MechanicHex
{
    public const float NumberFlight = 0.45f;

    const float Crouch = 0.12f;
    const float JumpTime = 0.7f;
    const float JumpPower = 5;
    const float NumberTime = 0.4f;
    const float Side = 1.2f;

    // The light darkens what is low in its mesh, and any side may come up.
    const float Raised = 0.7f;

    static readonly Vector3 Place = new(0, 0, -0.26f);
    static readonly Vector3 Spin = new(360, 720, 0);

    // What turns each face up, from the one on.
    static readonly Vector3[] Faces = [new(-90, 0, 0), new(0, 0, 90), new(180, 0, 0), default, new(0, 0, -90), new(90, 0, 0)];

    static readonly FeedbackPlayer Clatter = new(() => Effects.Wood("C5 G4 . A4~"));

    static readonly Mesh Cube = Part(() =>
    {
        var cube = new MeshBuilder().Add(Shape.Box(Side, Side, Side, 0.22f), Cream, at: new(0, Raised - Side / 2, 0));
        for (int i = 0; i < Faces.Length; i++)
            cube.Add(Pips(i + 1), i == 0 ? Red : Ink, at: new(0, Raised, 0), turn: -Faces[i]);
        return cube;
    });

    static readonly Spray Stars = new()
    {
        Mesh = Bead(0.09f),
        Colors = [Cream, Red, Gold],
        Size = (0.7f, 1.6f),
        Speed = (3, 6),
        Life = (0.4f, 0.8f),
    };

    public static readonly Picture Icon = new Portrait(new DiceHex(6).Body);

    readonly Node _die = new() { Position = new(0, Side / 2, 0), Children = [new Model { Mesh = Cube, Position = new(0, -Raised, 0) }] };
    readonly Node _hand;
    readonly Particles _stars = new(Stars) { Position = new(0, 0.9f, 0) };
    Tally? _number;

    /// <param name="value">Whatever is none of its faces looks like a six.</param>
    public DiceHex(int value)
        : base(shadow: 0)
    {
        // It leans back and stands across, so that three faces are seen.
        var across = new Node { Angles = new(0, 36, 0), Children = [_die] };
        _hand = Body.Add(
            new Node
            {
                Position = Place,
                Angles = new(24, 0, 0),
                Children = [across, new Shadow(1.9f) { Ground = Block.YDelta }],
            }
        );
        Body.Add(_stars);
        Show(value);
    }

    public void Show(int value) => _die.Rotation = Lying(value, 0);

    /// <summary>It jumps, turns over and over, and lands on a face, whose number pops out of it or is added to the one above it.</summary>
    public IEnumerator<Wait> Toss(int value)
    {
        Feedbacks.Instance.DiceToss.Play();
        yield return Wait.For(Stretch(0.76f, Crouch).Eased(Ease.OutQuad));
        Stretch(1.1f, 0.1f);
        _die.Change(
                static die => die.Rotation,
                static (die, turn) => die.Rotation = turn,
                Lying(value, World.Random.Next(4)),
                Tumble,
                JumpTime
            )
            .Eased(Ease.Linear);
        _number?.JumpTo(_number.Position, JumpPower, 1, JumpTime);
        yield return Wait.For(_hand.JumpTo(Place, JumpPower, 1, JumpTime));
        Clatter.Play();
        Stretch(1, 0.3f);
        Body.PunchScale(new(0.16f, -0.26f, 0.16f), 0.4f, vibrato: 7);
        _stars.Burst(3 * value);
        if (_number is null)
        {
            _number = Add(new Tally(value) { Position = new(0, 1.2f, 0), Scale = default });
            _number.MoveTo(new(0, 3, 0), NumberTime).Eased(Ease.OutBack);
        }
        else
            _number.CountTo(_number.Value + value, NumberTime);
        yield return Wait.For(_number.ScaleTo(2 + 0.15f * MathF.Min(_number.Value, 10), NumberTime).Eased(Ease.InOutBack));
    }

    public Node TakeNumber()
    {
        var number = _number ?? new(0);
        _number = null;
        return number;
    }

    public IEnumerator<Wait> Vanish()
    {
        IsLeaving = true;
        yield return Wait.For(_hand.ScaleTo(0, 0.5f).Eased(Ease.InBack));
        Feedbacks.Instance.DiceGoalComplete.Play();
        _stars.Burst(16);
        // They fly on when it has gone.
        Parent!.Add(_stars, keepWorldPlace: true).DestroyAfter(1);
    }

    /// <summary>It hops, for it thinks that it is its turn.</summary>
    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        if (way is not null)
            _die.PunchPosition(new(0, 0.4f, 0), 0.35f, vibrato: 6, elasticity: 0);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _die.PunchAngles(new(0, 14, 0), 0.5f, vibrato: 6);
    }

    static Quaternion Lying(int value, int quarter) =>
        Space.Turned(0, 90 * quarter, 0) * Space.Turned(Faces[value is >= 1 and <= 6 ? value - 1 : 5]);

    static Quaternion Tumble(Quaternion from, Quaternion to, float share) => Space.Turned(Spin * share) * Quaternion.Slerp(from, to, share);

    // On the upper face of a cube around the origin.
    static Mesh Pips(int value)
    {
        const float reach = 0.3f;
        var pip = Shape.Cylinder(value == 1 ? 0.22f : 0.12f, 0.02f, 0);
        var pips = new MeshBuilder();
        if (value % 2 == 1)
            Add(0, 0);
        if (value > 1)
            AddBoth(reach, reach);
        if (value > 3)
            AddBoth(reach, -reach);
        if (value == 6)
            AddBoth(reach, 0);
        return pips.Build();

        void AddBoth(float x, float z)
        {
            Add(x, z);
            Add(-x, -z);
        }

        void Add(float x, float z) => pips.Add(pip, Color.White, at: new(x, Side / 2 - 0.005f, z));
    }
}
