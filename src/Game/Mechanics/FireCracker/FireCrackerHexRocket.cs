/*
 * Carries one rocket from the pot to a cell. While it waits, Rise lifts it; then Ignite and FlyTo
 * run one after the other, and between them its owner moves it from the pot to the cell without
 * changing its place. FlyTo steers in small steps until it is near enough, and ends with Burst,
 * after which the caller deals the damage. The node outlives its visible body for a moment, so
 * that the smoke and stars can fade, and then destroys itself.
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

/// <summary>A rocket. It shivers while its fuse burns, shoots up, turns ever faster to where it wants to go, and bursts there.</summary>
sealed class FireCrackerHexRocket : Node
{
    const float FuseTime = 0.75f;

    // Of its flight: units and degrees, each a second.
    const float InitialSpeed = 10;
    /// <summary>
    /// Reached after about 0.83 seconds, from 10 with 12 more each second.
    /// </summary>
    const float MaxSpeed = 20;
    const float SpeedIncreasingFactor = 12;
    const float RotationInitialSpeed = 2;
    /// <summary>
    /// Added to the turning speed each second, so even a target behind it is soon faced and it does
    /// not circle for long.
    /// </summary>
    const float RotationIncreasingFactor = 1400;
    /// <summary>
    /// For this long the turning speed stays at its low start, so it leaves the pot nearly
    /// straight.
    /// </summary>
    const float RotationApplyTime = 0.135f;

    // So near it has arrived, and longer steps could miss that.
    const float Reach = 0.5f;
    /// <summary>
    /// At full speed a step is a third of a unit, which is shorter than Reach.
    /// </summary>
    const float LongestStep = 1 / 60f;

    const float SmokeTime = 1.2f;

    static readonly FeedbackPlayer Fizz = new(() => Effects.Steam("E6 D6 E6"));

    static readonly Mesh Casing = Part(() =>
        new MeshBuilder().Add(Shape.Cylinder(0.2f, 0.62f, 0.04f), Cream, at: new(0, 0.08f, 0)).Add(Shape.Cylinder(0.11f, 0.12f, 0), Iron)
    );

    /// <summary>
    /// Apart from the casing because it takes the colour of the rocket.
    /// </summary>
    static readonly Mesh Trim = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.28f, 0), (0, 0.46f)), Color.White, at: new(0, 0.68f, 0))
            .Add(Shape.Cylinder(0.215f, 0.14f, 0), Color.White, at: new(0, 0.3f, 0))
            .AddAround(
                3,
                Shape.Extrude(0.07f, 0, 0.02f, (0, 0), (0.16f, -0.08f), (0.16f, 0.1f), (0, 0.3f)),
                Color.White,
                at: new(0.16f, 0.04f, 0),
                turn: Shape.Upright
            )
    );

    static readonly Spray Smoke = new()
    {
        Mesh = Bead(0.2f),
        Colors = [Color.White, Color.Rgb(0xFFF3D8), Color.Rgb(0xE9E4FF)],
        Rate = 70,
        Spread = 180,
        Speed = (0.2f, 0.9f),
        Gravity = default,
        Size = (0.5f, 1.1f),
        Life = (0.25f, 0.5f),
    };

    static readonly Spray Sparks = new()
    {
        Mesh = Bead(0.07f),
        Colors = [Gold, Color.White, Color.Rgb(0xFF9A2E)],
        Direction = new(0, -1, 0),
        Spread = 70,
        Speed = (2, 4),
        Size = (0.7f, 1.4f),
        Life = (0.15f, 0.35f),
    };

    static readonly Spray Stars = new()
    {
        Mesh = Shape.Extrude(0.07f, 0, 0.02f, Outline.Star(5, 0.17f, 0.08f)),
        Colors = [Color.White, Gold, Coral, Mint, Color.Rgb(0xC79BFF)],
        Spread = 180,
        Speed = (5, 10),
        Drag = 4,
        Gravity = new(0, -5, 0),
        Size = (0.8f, 1.6f),
        Life = (0.5f, 1),
    };

    readonly Node _body = new();
    /// <summary>
    /// Off until the flight begins.
    /// </summary>
    readonly Particles _smoke = new(Smoke) { IsRunning = false };
    readonly Particles _sparks = new(Sparks);
    readonly Particles _stars = new(Stars);
    /// <summary>
    /// The one tween that may move the height of the body.
    /// </summary>
    Tween? _lifting;

    public FireCrackerHexRocket(Color color)
    {
        _body.Add(new Model { Mesh = Casing });
        _body.Add(new Model { Mesh = Trim, Color = color });
        Add(_body);
        Add(_smoke);
        Add(_sparks);
        Add(_stars);
    }

    /// <summary>It gets on tiptoe, or down again.</summary>
    public void Rise(bool isUp) => Lift(isUp ? 0.16f : 0, 0.2f).Eased(Ease.OutBack);

    /// <summary>Its fuse burns, and it can hardly wait.</summary>
    public IEnumerator<Wait> Ignite()
    {
        const int bursts = 10;
        Fizz.Play();
        _body.ShakeAngles(new(5, 0, 7), FuseTime, vibrato: 24, fadesOut: false);
        Lift(0.24f, FuseTime).Eased(Ease.InQuad);
        for (int i = 0; i < bursts; i++)
        {
            _sparks.Burst(3);
            // Ten waits of 0.075 seconds, so the sparks end together with the shaking and the
            // lift.
            yield return Wait.Seconds(FuseTime / bursts);
        }
    }

    public IEnumerator<Wait> FlyTo(Cell target)
    {
        Feedbacks.Instance.FireCrackerLaunch.Play();
        _smoke.IsRunning = true;
        // Spins the body about its own length without end, until Burst destroys it. The node
        // around it is turned by the steering.
        _body.RotateBy(new(0, 360, 0), 0.5f).Eased(Ease.Linear).Repeated(-1);
        // Starts along its own axis, so it flies out the way it leaned in the pot.
        var heading = Vector3.Transform(Vector3.UnitY, WorldRotation);
        var (speed, turning, straight) = (InitialSpeed, RotationInitialSpeed, RotationApplyTime);
        for (bool hasArrived = false; !hasArrived; )
        {
            yield return Wait.Frame;
            // Read anew in each frame, since the stack on the target may grow or shrink during the
            // flight.
            var (place, aim) = (WorldPosition, AimAt(target));
            // A long frame is cut up: 0.04 seconds become two steps of a sixtieth and a short
            // rest. What is left of the frame is dropped on arrival.
            for (float left = World.Clock.Delta; left > 0 && !hasArrived; left -= LongestStep)
            {
                float time = MathF.Min(left, LongestStep);
                straight -= time;
                if (straight <= 0)
                    turning += time * RotationIncreasingFactor;
                speed = MathF.Min(MaxSpeed, speed + time * SpeedIncreasingFactor);
                // Both directions have length 1, as Turn needs for its angle.
                heading = Turn(heading, Vector3.Normalize(aim - place), turning * time);
                place += heading * speed * time;
                hasArrived = Vector3.Distance(place, aim) <= Reach;
            }
            (WorldPosition, WorldRotation) = (place, Space.Pointing(heading));
        }
        Burst();
    }

    /// <summary>
    /// The top of the stack where the cell is open or under ice, otherwise the origin of the cell.
    /// </summary>
    static Vector3 AimAt(Cell cell) =>
        cell.ToWorld(new(0, cell.State is CellState.Open or CellState.Ice ? cell.Blocks.Count * Block.YDelta : 0, 0));

    static Vector3 Turn(Vector3 from, Vector3 to, float most)
    {
        // Rounding can push the product just past 1, for which Acos gives no number.
        float angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(from, to), -1, 1)));
        // The first case also takes an angle of 0, so there is no division by it. The other goes
        // along the straight line between the two and stretches the result to length 1, which
        // turns slightly less than asked: 30 of 90 degrees come out as 26.6.
        return angle <= most ? to : Vector3.Normalize(Vector3.Lerp(from, to, most / angle));
    }

    Tween Lift(float height, float seconds)
    {
        // Otherwise Rise and Ignite could pull the body to two heights at once.
        _lifting?.Stop();
        return _lifting = _body.MoveTo(new(0, height, 0), seconds);
    }

    void Burst()
    {
        Feedbacks.Instance.FireCrackerExplosion.Play();
        _body.Destroy();
        // No new puffs, but those in the air live on.
        _smoke.IsRunning = false;
        // Above whatever it has hit.
        (WorldPosition, WorldRotation) = (WorldPosition + Vector3.UnitY, Quaternion.Identity);
        _stars.Burst(26);
        Add(new Bang(1.1f));
        // Longer than the 1 second that a star can live.
        DestroyAfter(SmokeTime);
    }
}
