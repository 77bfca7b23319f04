/*
 * Draws the tower, a column of rings under a hat, and plays its charging, shooting and closing.
 * TeslaTowerCellState queues Charge, Shoot and Close as routines, and gets the spark from
 * MakeSpark beforehand, because the bulb has to know what it waits for. Two flags hold the state
 * between them: whether the tower is charged, which decides how strongly it sparks, and whether it
 * droops, which silences it. CoolDown and Droop change the looks together with these flags, so
 * they should not be set elsewhere without the looks.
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

/// <summary>A coil with a big hat. When it is charged its rings glow, and the hat can hardly hold what is in it.</summary>
sealed class TeslaTowerHex : MechanicHex
{
    const float Lean = 28;
    const float ChargeTime = 1.5f;
    const float GatherTime = 1;
    const float FlightTime = 0.25f;
    const float FlightHeight = 2;
    const int Rings = 3;
    const float HatHeight = 1.1f;

    static readonly Color Copper = Color.Rgb(0xD9703C);
    static readonly Color HotCopper = Color.Rgb(0xFFAE2B);
    static readonly Color Tin = Color.Rgb(0xC3CBEA);
    static readonly Color Electric = Color.Rgb(0xFFEB75);

    static readonly FeedbackPlayer Sigh = new(() => Effects.Fall("G4 E4 C4"));

    static readonly Mesh Foot = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.08f, (0.86f, 0), (0.76f, 0.24f), (0.4f, 0.3f)), Iron)
                .Add(Shape.Lathe(0.05f, (0.36f, 0.24f), (0.28f, 1.2f)), Cream)
                .AddAround(5, Shape.Ball(0.1f), Gold, at: new(0, 0.15f, -0.72f)),
        Lean
    );

    /// <summary>
    /// Ring and hat are white, as Heat gives them their colour through the model.
    /// </summary>
    static readonly Mesh Ring = Part(() => new MeshBuilder().Add(Shape.Ring(0.46f, 0.19f), Color.White, at: new(0, 0.06f, 0)));

    static readonly Mesh Hat = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ring(0.46f, 0.34f), Color.White, at: new(0, 0.06f, 0))
            .Add(Shape.Ball(0.4f), Color.White, at: new(0, 0.04f, 0))
    );

    /// <summary>
    /// A mesh of its own, so that it moves with the hat but stays white when that is heated.
    /// </summary>
    static readonly Mesh Glint = Part(() => new MeshBuilder().Add(Shine(0.13f), Color.White, at: new(-0.12f, 0.81f, -0.08f)));

    static readonly Mesh Ball = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.16f), Color.White, at: new(0, -0.16f, 0))
            .Add(Shape.Extrude(0.08f, 0, 0.02f, Outline.Star(7, 0.36f, 0.17f)), Color.White, at: new(0, -0.04f, 0))
    );

    // From the origin to one unit away, and broad enough for any length.
    static readonly Mesh Bolt = Part(() =>
    {
        (float X, float Y)[] way = [(0, 0), (0.2f, 0.2f), (-0.14f, 0.34f), (0.18f, 0.56f), (-0.16f, 0.7f), (0, 1)];
        // The zigzag goes out shifted by -0.06 and comes back in reverse shifted by +0.06, which
        // closes it to a strip 0.12 wide.
        return new MeshBuilder().Add(
            Shape.Extrude(
                0.06f,
                0,
                0,
                [.. way.Select(point => (point.X - 0.06f, point.Y)), .. way.Reverse().Select(point => (point.X + 0.06f, point.Y))]
            ),
            Color.White
        );
    });

    static readonly Spray Sparks = new()
    {
        Colors = [Color.White, Electric],
        Size = (0.14f, 0.34f),
        Speed = (2, 5),
        Gravity = default,
        Radius = 0.5f,
        Life = (0.2f, 0.45f),
    };

    /// <summary>
    /// It carries the lean for rings and hat, so heights inside it are measured along the column.
    /// </summary>
    readonly Node _column = new() { Angles = new(Lean, 0, 0) };
    readonly Model[] _rings = new Model[Rings];

    readonly Model _hat = new()
    {
        Mesh = Hat,
        Color = Tin,
        Position = new(0, HatHeight, 0),
    };

    readonly Particles _sparks = new(Sparks) { Position = new(0, 0.5f, 0) };
    bool _isCharged;
    bool _isDrooping;

    public TeslaTowerHex()
    {
        Body.Position = new(0, 0, -0.36f);
        Body.Add(new Model { Mesh = Foot });
        Body.Add(_column);
        // The rings come to lie at 0.22, 0.49 and 0.76 and shrink from 1.14 over 1.02 to 0.9.
        for (int i = 0; i < Rings; i++)
            _rings[i] = _column.Add(
                new Model
                {
                    Mesh = Ring,
                    Color = Copper,
                    Position = new(0, 0.22f + 0.27f * i, 0),
                    Scale = new(1.14f - 0.12f * i),
                }
            );
        _column.Add(_hat);
        _hat.Add(new Model { Mesh = Glint });
        _hat.Add(_sparks);
    }

    /// <summary>One ring after the other begins to glow, and then the hat.</summary>
    public IEnumerator<Wait> Charge()
    {
        // 1.5 / 5 = 0.3 seconds: three steps for the rings and two for the hat at the end.
        const float step = ChargeTime / (Rings + 2);
        Feedbacks.Instance.TeslaActivate.Play();
        // Raises the hat again if the tower has closed before, and does nothing otherwise.
        Droop(false);
        // Set before the first wait, so that the tower already sparks as a charged one while the
        // rings are still heating up.
        _isCharged = true;
        Stretch(0.88f, step);
        foreach (var ring in _rings)
        {
            Heat(ring, HotCopper, 0.3f);
            ring.PunchScale(new(0.22f), 0.3f, vibrato: 6);
            yield return Wait.Seconds(step);
        }
        Heat(_hat, Electric, 0.2f);
        Stretch(1.08f, 0.3f);
        _hat.PunchPosition(new(0, 0.4f, 0), 0.5f, vibrato: 6, elasticity: 0);
        _sparks.Burst(16);
        yield return Wait.Seconds(2 * step);
    }

    /// <summary>It hangs in the tower until it is shot.</summary>
    public Node MakeSpark() => _hat.Add(new Node { Position = new(0, 0.6f, 0), Scale = default });

    /// <summary>All light runs together in the spark, which flies to its target and is gone.</summary>
    public IEnumerator<Wait> Shoot(Node spark, Node target)
    {
        // The bulb opens its cell when the spark is gone, so the spark must be destroyed even if
        // the routine is disposed at one of its waits.
        try
        {
            var ball = new Model
            {
                Mesh = Ball,
                Color = Electric,
                Glow = 0.8f,
            };
            spark.Add(ball);
            // Two and a half turns, spread over gathering and flight.
            ball.RotateBy(new(0, 900, 0), GatherTime + FlightTime).Eased(Ease.InQuad);
            Stretch(0.8f, GatherTime);
            Body.ShakeAngles(new(2, 0, 4), GatherTime, vibrato: 18, fadesOut: false);
            // MakeSpark gave the spark a scale of zero, so it grows out of nothing.
            yield return Wait.For(spark.ScaleTo(1.9f, GatherTime).Eased(Ease.InCubic));
            Feedbacks.Instance.TeslaSparkAttack.Play();
            CoolDown();
            Stretch(1.2f, 0.12f);
            _sparks.Burst(18);
            // Out of the hat, whose movements it would follow otherwise. Its position now counts
            // in the space of this node, the same that FromWorld gives for the target.
            Add(spark, keepWorldPlace: true);
            // The target gives the place on the board, but the height is fixed, so the spark ends
            // above it.
            var place = FromWorld(target.WorldPosition) with { Y = FlightHeight };
            Flash(spark.Position, place);
            yield return Wait.For(spark.MoveTo(place, FlightTime).Eased(Ease.InQuad));
        }
        finally
        {
            spark.Destroy();
        }
        Stretch(1, 0.3f);
    }

    /// <summary>There is nothing left to shoot at.</summary>
    public IEnumerator<Wait> Close()
    {
        // A closed tower is sent here again at each further hit, and should sigh just once.
        if (_isDrooping)
            yield break;
        Sigh.Play();
        CoolDown();
        Droop(true);
        yield return Wait.Seconds(0.4f);
    }

    /// <summary>The hat sinks onto the rings, and the colours go.</summary>
    public void Droop(bool isDrooping)
    {
        // Repeated calls would start the same tweens anew.
        if (isDrooping == _isDrooping)
            return;
        _isDrooping = isDrooping;
        foreach (var part in _rings.Append(_hat))
            part.GreyTo(isDrooping ? 0.6f : 0, 0.3f);
        // 0.76 is the height of the top ring, so the hat comes to rest on it. If the rings are
        // moved, this number has to go along.
        _hat.MoveTo(new(0, isDrooping ? 0.76f : HatHeight, 0), 0.3f).Eased(Ease.OutBounce);
        _hat.RotateTo(new(0, 0, isDrooping ? -14 : 0), 0.3f);
    }

    /// <summary>It raises its hat.</summary>
    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        if (way is null || _isDrooping)
            return;
        _hat.PunchPosition(new(0, 0.35f, 0), 0.35f, vibrato: 6, elasticity: 0);
        _sparks.Burst(_isCharged ? 10 : 3);
    }

    protected override void Breathe()
    {
        // Before the call to the base, so a drooping tower skips that movement as well.
        if (_isDrooping)
            return;
        base.Breathe();
        _hat.PunchAngles(new(0, 0, 7), 0.5f, vibrato: 6);
        if (_isCharged)
            _sparks.Burst(8);
    }

    void CoolDown()
    {
        // Clears the flag along with the glow, so that Notice and Breathe go back to the weaker
        // reaction.
        _isCharged = false;
        foreach (var ring in _rings)
            Heat(ring, Copper, 0);
        Heat(_hat, Tin, 0);
    }

    void Flash(Vector3 from, Vector3 to)
    {
        // The bolt mesh points along Z and is one unit long: a way of (3, 0, 0) turns it by 90
        // degrees and stretches it to 3.
        var way = to - from;
        var bolt = Add(
            new Model
            {
                Mesh = Bolt,
                Color = Electric,
                Glow = 1,
                Position = from,
                Angles = new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0),
                Scale = new(1, 1, way.Length()),
            }
        );
        // The bolt gets thinner for as long as the spark flies. Nothing else keeps hold of it, so
        // the end of the tween has to destroy it.
        bolt.ScaleTo(bolt.Scale with { X = 0 }, FlightTime).Eased(Ease.InCubic).OnKill(bolt.Destroy);
    }

    static void Heat(Model part, Color color, float glow)
    {
        part.ColorTo(color, 0.2f);
        part.GlowTo(glow, 0.2f);
    }
}
