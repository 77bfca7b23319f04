/*
 * Shows a bulb that leans in its socket, and lets it light up and be taken. The constructor nests
 * the bulb in a leaning stand, apart from socket and rays, so that it can move by itself. LightUp
 * starts a routine and comes back at once; the routine flashes, lifts the bulb, hands it to the
 * caller's action and then leaves.
 */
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

/// <summary>A bulb in its socket, dark until it is hit.</summary>
sealed class TeslaBulbHex : MechanicHex
{
    const float Lean = 30;
    const float Shining = 0.25f;

    static readonly Color Light = Color.Rgb(0xFFD83A, 0.88f);
    static readonly Color Clear = Color.Rgb(0xE6F0FF, 0.5f);

    static readonly FeedbackPlayer Ping = new(() => Effects.Bell("E6"));

    static readonly Mesh Socket = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.08f, (0.66f, 0), (0.56f, 0.22f), (0.36f, 0.26f)), Iron)
                .Add(Shape.Ring(0.36f, 0.12f), Gold, at: new(0, 0.2f, 0)),
        Lean
    );

    // All that is not glass.
    static readonly Mesh Inside = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.04f, (0.25f, 0.06f), (0.31f, 0.13f), (0.25f, 0.2f), (0.31f, 0.27f), (0.25f, 0.36f)), Steel)
            .AddPair(Shape.Tube(0.035f, (0.07f, 0.36f, 0), (0.2f, 1.04f, 0)), Iron)
            .Add(Shape.Tube(0.055f, (-0.2f, 1.04f, 0), (-0.1f, 1.3f, 0), (0, 0.96f, 0), (0.1f, 1.3f, 0), (0.2f, 1.04f, 0)), Clay)
            .Add(Shine(0.17f), Color.White, at: new(-0.2f, 1.4f, -0.3f), turn: new(-30, 0, 20))
    );

    /// <summary>
    /// Apart from the inside, so that LightUp can change the colour and glow of the glass alone.
    /// </summary>
    static readonly Mesh Glass = Part(() =>
        new MeshBuilder().Add(Shape.Lathe(0.5f, (0.24f, 0.34f), (0.3f, 0.56f), (0.68f, 0.8f), (0.68f, 1.3f), (0.4f, 1.66f)), Color.White)
    );

    static readonly Spray Rays = new()
    {
        Colors = [Color.White, Light],
        Size = (0.14f, 0.34f),
        Speed = (3, 7),
        Gravity = default,
        Life = (0.3f, 0.6f),
    };

    public static readonly Picture Icon = new Portrait(
        BulbOf(
            new()
            {
                Mesh = Glass,
                Color = Light,
                Glow = Shining,
            }
        ),
        tilt: 10
    );

    readonly Model _glass = new() { Mesh = Glass, Color = Clear };
    readonly Node _bulb;
    /// <summary>
    /// The lean is here and not on the bulb, whose own angles therefore start at zero and can be
    /// punched and turned without losing it.
    /// </summary>
    readonly Node _stand = new() { Angles = new(Lean, 0, 0) };
    readonly Particles _rays = new(Rays) { Position = new(0, 1, 0) };

    public TeslaBulbHex()
        : base(1.7f)
    {
        Body.Position = new(0, 0, -0.2f);
        Body.Add(new Model { Mesh = Socket });
        Body.Add(_stand);
        Body.Add(_rays);
        // Done here because a field initializer cannot use another instance field such as the
        // glass.
        _bulb = _stand.Add(BulbOf(_glass));
        _bulb.Position = new(0, 0.16f, 0);
    }

    /// <summary>It lights up, rises, and is taken.</summary>
    public void LightUp(Action<Node> take)
    {
        // The steps take 0.5 and then 0.2 seconds, which fits into the one second for which
        // TeslaBulbCellState locks the cell.
        IsLeaving = true;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            Ping.Play();
            (_glass.Color, _glass.Glow) = (Light, Shining);
            _rays.Burst(18);
            Body.PunchScale(new(0.2f, 0.26f, 0.2f), 0.5f, vibrato: 6);
            yield return Wait.Seconds(0.5f);
            // From above one sees best that it is a bulb when it lies back.
            _bulb.RotateTo(new(40, 0, 0), 0.2f);
            // Measured in the leaning stand, so the bulb goes out along the lean and not straight
            // up. With the turn of 40 beside it, it ends 70 degrees from upright.
            yield return Wait.For(_bulb.MoveTo(new(0, 2, 0), 0.2f).Eased(Ease.InQuad));
            // The bulb is handed over before Leave, while it is still there to be flown to the
            // goal.
            take(_bulb);
            Leave();
        }
    }

    protected override void Breathe()
    {
        base.Breathe();
        _bulb.PunchAngles(new(0, 0, 6), 0.5f, vibrato: 6);
    }

    static Node BulbOf(Model glass) => new() { Children = [new Model { Mesh = Inside }, glass] };
}
