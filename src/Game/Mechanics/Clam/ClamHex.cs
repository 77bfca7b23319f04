/*
 * Builds the clam and animates its shell, eyes and pearl. Every movement of the shell goes through
 * Turn, which changes Gape, and Gape places both the lid and the eyes, so the two cannot come
 * apart. ClamCellState runs Open, then ThrowPearl, takes the pearl with TakePearl, and runs Close
 * before it opens the clam again. Notice and Breathe move the same shell in between.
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

/// <summary>The clam: its upper shell carries the eyes and opens and shuts over the pearl.</summary>
sealed class ClamHex : MechanicHex
{
    // Of the upper shell, in degrees from lying open on the ground behind the clam.
    const float Shut = 158;
    /// <summary>
    /// A larger angle is further shut. Ajar is how the open clam rests, and Wide is for a moment of
    /// surprise or for letting the pearl out.
    /// </summary>
    const float Ajar = 50;
    const float Wide = 30;

    /// <summary>
    /// The lid's mesh is built this much higher and its model hangs this much lower, so it still
    /// turns about the hinge.
    /// </summary>
    const float Raised = 0.4f;
    const float PearlSize = 0.35f;

    static readonly Vector3 Hinge = new(0, 0.3f, 0.36f);
    static readonly Vector3 Bed = new(0, 0.34f, -0.18f);

    static readonly FeedbackPlayer Clap = new(() => Effects.Wood("G4 C4"));
    static readonly FeedbackPlayer Yawn = new(() => Effects.Pop("C4 G4"));

    static readonly Mesh Bowl = Standing(() =>
        new MeshBuilder()
            .Add(Fan(0.23f), Coral, at: new(0, 0.34f, 0.3f), turn: new(0, 180, 180))
            .Add(Shape.Ball(0.5f), Color.Rgb(0xFFD0D6), at: new(0, 0.1f, -0.2f), scale: new(1.46f, 0.46f, 1.14f))
    );

    // The light darkens what is low in its mesh.
    static readonly Mesh Lid = Part(() => new MeshBuilder().Add(Fan(0.2f), Coral, at: new(0, Raised, 0)));

    static readonly Mesh Ball = Part(() => new MeshBuilder().Add(Shape.Ball(PearlSize), Color.White));

    /// <summary>
    /// Apart from the ball, so that the colour of the pearl does not tint it.
    /// </summary>
    static readonly Mesh Glint = Part(() => new MeshBuilder().Add(Shine(0.12f), Color.White, at: new(-0.12f, 0.66f, 0.06f)));

    static readonly Spray Drops = new()
    {
        Mesh = Shape.Ball(0.1f),
        Colors = [Color.White, Color.Rgb(0xBFEFFF)],
        Size = (0.5f, 1.2f),
        Speed = (2.5f, 5),
        Life = (0.4f, 0.8f),
    };

    /// <summary>
    /// Has to stay below Ball and Glint: static fields are set in the order of the text, and
    /// PearlOf reads both at once.
    /// </summary>
    public static readonly Picture Icon = new Portrait(PearlOf(Color.Rgb(0xFFE3EE)));

    readonly Node _lid = new() { Position = Hinge, Children = [new Model { Mesh = Lid, Position = new(0, -Raised, 0) }] };
    readonly Eyes _eyes = new(0.3f);
    readonly Particles _drops = new(Drops) { Position = Bed };
    /// <summary>
    /// Open puts each new pearl here. TakePearl leaves it in place, so the field still names the
    /// old one until the next Open.
    /// </summary>
    Node _pearl = new();
    float _gape;
    Tween? _moving;

    public ClamHex()
    {
        Body.Add(new Model { Mesh = Bowl });
        Body.Add(_lid);
        Body.Add(_eyes);
        Body.Add(_drops);
        // Set through the property, so that the lid and the eyes get their places from the start.
        Gape = Shut;
    }

    // The eyes ride on the shell and always look at the player.
    float Gape
    {
        get => _gape;
        set
        {
            _gape = value;
            _lid.Angles = new(-value, 0, 0);
            // Is 0 at Ajar and 1 at Shut, and takes the eyes from 68 to 126 degrees on a circle
            // about the hinge. Wide lies outside: its share is about -0.19, which the unclamped
            // Lerp turns into some 57 degrees.
            float share = (value - Ajar) / (Shut - Ajar);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(float.Lerp(68, 126, share)));
            _eyes.Position = Hinge + 0.78f * new Vector3(0, sin, cos);
        }
    }

    public IEnumerator<Wait> Open(int color)
    {
        _pearl = Body.Add(PearlOf(BlockColorConfig.GetStyleForIndex(color).Color));
        _pearl.Add(new ColorSymbol(HexTypes.TypeFromInt(color), 0.56f) { Position = new(0, PearlSize, 0) });
        _pearl.Position = Bed;
        // The pearl has no size until the shell is wide open, and grows only then.
        _pearl.Scale = default;
        Yawn.Play();
        Stretch(1.12f, 0.2f);
        yield return Wait.For(Turn(Wide, 0.25f));
        _pearl.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        Stretch(1, 0.25f);
        yield return Wait.For(Turn(Ajar, 0.2f));
    }

    /// <summary>It crouches over its pearl, and spits it high into the air.</summary>
    public IEnumerator<Wait> ThrowPearl()
    {
        // Not waited for; the Turn to Wide below stops it if it is still running.
        Turn(100, 0.16f);
        yield return Wait.For(
            Give(() =>
            {
                Turn(Wide, 0.12f);
                _drops.Burst(14);
                Feedbacks.Instance.ClamCollect.Play();
                _pearl.MoveTo(Bed + new Vector3(0, 2.4f, 0), 0.4f).Eased(Ease.OutQuad);
                _pearl.RotateBy(new(0, 360, 0), 0.4f);
            })
        );
    }

    public Node TakePearl() => _pearl;

    public IEnumerator<Wait> Close()
    {
        // A shut clam does not clap again, so Close may be queued twice.
        if (Gape == Shut)
            yield break;
        yield return Wait.For(Turn(Shut, 0.14f).Eased(Ease.InQuad));
        Clap.Play();
        Body.PunchScale(new(0.14f, -0.2f, 0.14f), 0.4f, vibrato: 6);
        Body.ShakeAngles(new(4, 0, 6), 0.4f);
        // As long as the shake, so that whatever comes next does not start in the middle of it.
        yield return Wait.Seconds(0.4f);
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _eyes.Look(way);
        // A shut clam only moves its eyes; an open one goes wide, and back to Ajar when there is
        // no way to look.
        if (Gape < Shut)
            Turn(way is null ? Ajar : Wide, 0.2f);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _eyes.Blink();
        // Only from rest, so that a shut or wide shell keeps its place.
        if (Gape == Ajar)
            Turn(92, 0.14f).OnComplete(() => Turn(Ajar, 0.24f));
    }

    static Node PearlOf(Color color) => new() { Children = [new Model { Mesh = Ball, Color = color }, new Model { Mesh = Glint }] };

    Tween Turn(float gape, float time)
    {
        // Two tweens would both write Gape, so the last one is stopped before the next begins.
        _moving?.Stop();
        return _moving = this.Change(static clam => clam.Gape, static (clam, value) => clam.Gape = value, gape, float.Lerp, time)
            .Eased(Ease.OutBack);
    }

    // Ribs that spread from the hinge and bulge outwards.
    static Mesh Fan(float thickness)
    {
        var fan = new MeshBuilder();
        for (int i = -3; i <= 3; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(23 * i));
            // The middle rib is 1 long and the outermost ones, at 69 degrees to either side,
            // 0.685, which rounds the edge of the shell.
            float length = 1 - 0.035f * i * i;
            fan.Add(
                Shape.Tube(
                    0.08f,
                    thickness,
                    (0, 0.14f, 0),
                    (sin * length * 0.6f, 0, cos * length * 0.6f),
                    (sin * length, 0.06f, cos * length)
                ),
                Color.White
            );
        }
        return fan.Build();
    }
}
