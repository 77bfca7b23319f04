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

/// <summary>A glass ball full of sweets on a funnel, into which it winds a long twisted candy.</summary>
sealed class CandyMachineHex : MechanicHex
{
    const float Lean = 22;

    // Two units of candy lie on a cell, and the funnel reaches to the edge of its own.
    const float UnitLength = HexFlatTop.Z_DELTA;
    const float PullTime = 0.8f;
    const float ApartAtMost = 0.3f;

    // Of the candy, from one unit to the next. It is turned the other way round as it is pulled in, so that one sees it move.
    const float Twist = 90;

    // How thick the candy is, and each of the strands that it is twisted of.
    const float Thick = 0.46f;
    const float Strand = 0.23f;

    // The light darkens what is low in its mesh.
    const float Raised = 0.6f;

    const float Size = 1.12f;

    static readonly FeedbackPlayer Wind = new(() => Effects.Purr("C4 E4 G4"));

    static readonly Color Pink = Color.Rgb(0xF0659A);
    static readonly Color[] Sweets =
    [
        Color.Rgb(0xF4485E),
        Color.Rgb(0xFFC62E),
        Color.Rgb(0x43C968),
        Color.Rgb(0x34D0DE),
        Color.White,
        Color.Rgb(0xFF9A3D),
    ];

    static readonly Mesh Machine = Standing(
        () =>
        {
            var machine = new MeshBuilder()
                .Add(Shape.Lathe(0.06f, (0.66f, 0), (0.66f, 0.12f), (0.5f, 0.2f), (0.5f, 0.46f), (0.62f, 0.54f), (0.62f, 0.68f)), Pink)
                .Add(Shape.Cylinder(0.17f, 0.1f, 0.04f), Gold, at: new(0, 0.32f, -0.46f), turn: Shape.Upright);
            int number = 0;
            for (int ring = 0; ring < 3; ring++)
            for (int i = 0; i < 8; i++, number++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(-34 + 34 * ring));
                var (x, z) = MathF.SinCos(MathF.Tau * (i + ring * 0.5f) / 8);
                // Nobody sees those at the back.
                if (z < 0.2f)
                    machine.Add(Shape.Ball(0.23f), Sweets[number * 7 % 6], at: new(0.48f * cos * x, 0.9f + 0.48f * sin, 0.48f * cos * z));
            }
            return machine.Add(Shine(0.2f), Color.White, at: new(-0.35f, 1.29f, -0.49f), turn: new(-57, 37, 0));
        },
        Lean
    );

    static readonly Mesh Lid = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.48f, 0), (0.48f, 0.1f), (0.16f, 0.24f)), Pink)
            .Add(Shape.Ball(0.13f), Gold, at: new(0, 0.18f, 0))
    );

    // Lies on its side, from the middle of the cell to its edge.
    static readonly Mesh Funnel = Part(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(Thick + 0.05f, UnitLength - 0.1f, 0.05f), Pink)
            .Add(Shape.Ring(Thick + 0.06f, 0.14f), Gold, at: new(0, UnitLength - 0.14f, 0))
    );

    static readonly Mesh Unit = FourOf(TwistedStrand());

    // The strands are round where they end.
    static readonly Mesh End = FourOf(
        Shape.Roughly(3, () => new MeshBuilder().Add(Shape.Ball(Strand), Color.White, at: new(Thick - Strand, -Strand, 0)))
    );

    static readonly Spray Crumbs = new()
    {
        Mesh = Bead(0.08f),
        Colors = [Pink, Cream, Gold],
        Size = (0.6f, 1.4f),
        Speed = (2, 5),
        Life = (0.4f, 0.8f),
    };

    readonly Node _upright = new() { Scale = new(Size) };
    readonly Model _lid = new() { Mesh = Lid, Position = new(0, 1.54f, 0) };
    readonly Node _funnel = new()
    {
        Children =
        [
            new Model
            {
                Mesh = Funnel,
                Position = new(0, Thick, 0),
                Angles = new(90, 0, 0),
            },
        ],
    };
    readonly Node _candy = new() { Position = new(0, Thick, 0) };
    readonly Particles _crumbs = new(Crumbs);
    int _eaten;

    public CandyMachineHex()
    {
        Body.Add(_upright);
        var front = _upright.Add(new Node { Position = new(0, 0, -0.27f) });
        front.Add(new Model { Mesh = Machine });
        front.Add(new Node { Angles = new(Lean, 0, 0), Children = [_lid] });
        Add(_funnel);
        Add(_crumbs);
    }

    /// <summary>How many units of candy still lie there.</summary>
    public int Units { get; private set; }

    protected override bool IsUpright => false;

    /// <param name="way">Where its candy lies.</param>
    public void Load(Vector3 way, int units)
    {
        Units = units;
        _funnel.Angles = new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
        var bed = Add(new Node { Angles = _funnel.Angles, Children = [_candy] });
        for (int i = 0; i <= units; i++)
        {
            var unit = _candy.Add(new Node { Position = new(0, 0, UnitLength * (i + 1)), Angles = new(0, 0, Twist * i) });
            unit.Add(new Model { Mesh = i < units ? Unit : End, Position = new(0, -Raised, 0) });
            if (i < units)
                unit.Add(new Shadow(1.6f) { Ground = Block.YDelta });
        }
        _crumbs.Position = Vector3.Transform(new(0, Thick, UnitLength), bed.Rotation);
    }

    public override void StayUpright()
    {
        base.StayUpright();
        _upright.WorldRotation = Quaternion.Identity;
    }

    /// <summary>Winds the candy in until so many units are left, and throws up a sweet for each that it gets.</summary>
    public IEnumerator<Wait> Pull(int left, Action<Node> thrown)
    {
        int pulled = Units - left;
        Units = left;
        _eaten += pulled;
        for (int i = 0; i < pulled; i++)
            this.Run(Throw(ApartAtMost * i / pulled, thrown));
        Wind.Play();
        Stretch(0.86f, 0.2f);
        Body.ShakeAngles(new(3, 0, 6), PullTime, vibrato: 14);
        _crumbs.Burst(8);
        _candy.RotateBy(new(0, 0, Twist * pulled), PullTime).Eased(Ease.InOutQuad);
        float way = UnitLength * _eaten + (left == 0 ? Strand : 0);
        yield return Wait.For(_candy.MoveTo(new(0, Thick, -way), PullTime).Eased(Ease.InOutQuad));
        _candy.Visible = left > 0;
        for (int i = 0; i < pulled; i++)
            _candy.Children[0].Destroy();
        Feedbacks.Instance.CandyMachineHit.Play();
        Stretch(1, 0.3f);
    }

    public void PlayCompleteAnimation()
    {
        _funnel.ScaleTo(0, 0.35f).Eased(Ease.InBack);
        Leave();
    }

    /// <summary>It has not been asked for anything, but somebody was near its candy.</summary>
    public void Shake()
    {
        Body.ShakeAngles(new(4, 0, 8), 0.5f, vibrato: 14);
        RollCandy();
    }

    public void RollCandy() => _candy.PunchAngles(new(0, 0, 14), 0.5f, vibrato: 6);

    /// <summary>It lifts its lid to see who is there.</summary>
    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        if (way is not null)
            JumpUp(0.2f);
    }

    protected override void Breathe()
    {
        base.Breathe();
        JumpUp(0.12f);
    }

    void JumpUp(float height) => _lid.PunchPosition(new(0, height, 0), 0.45f, vibrato: 5, elasticity: 0);

    IEnumerator<Wait> Throw(float delay, Action<Node> thrown)
    {
        yield return Wait.Seconds(delay);
        var sweet = Add(new CandyMachineCandy());
        sweet.WorldPosition = _lid.WorldPosition;
        JumpUp(0.6f);
        yield return Wait.For(sweet.Animate());
        thrown(sweet);
    }

    static Mesh FourOf(Mesh strand)
    {
        var candy = new MeshBuilder();
        for (int i = 0; i < 4; i++)
            candy.Add(strand, i % 2 == 0 ? Pink : Cream, at: new(0, Raised, 0), turn: new(0, 0, 90 * i));
        return candy.Build();
    }

    // Only its outer half: the others hide the rest.
    static Mesh TwistedStrand()
    {
        const int steps = 6;
        const int sides = 6;
        var mesh = new MeshBuilder();
        for (int step = 0; step <= steps; step++)
        {
            var twist = Matrix4x4.CreateRotationZ(float.DegreesToRadians(Twist * step / steps));
            for (int side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * ((float)side / sides - 0.5f));
                var outwards = Vector3.Transform(new(cos, sin, 0), twist);
                var middle = Vector3.Transform(new(Thick - Strand, 0, UnitLength * step / steps), twist);
                int last = mesh.Add(middle + Strand * outwards, outwards);
                if (step == 0 || side == 0)
                    continue;
                mesh.Triangle(last, last - 1, last - sides - 1);
                mesh.Triangle(last - 1, last - sides - 1, last - sides - 2);
            }
        }
        return mesh.Build();
    }
}
