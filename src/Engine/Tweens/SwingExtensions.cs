using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tweens;

/// <summary>
/// Punches knock a node aside and let it swing back; shakes rattle it about. Both make <c>vibrato</c> swings a second and leave the
/// node exactly as it was.
/// </summary>
/// <remarks>
/// <c>elasticity</c>, from 0 to 1, is how far a punch swings to the other side. <c>randomness</c> is by how many degrees each swing of
/// a shake may stray from straight back.
/// </remarks>
public static class SwingExtensions
{
    public static Tween PunchPosition(this Node node, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        SwingPosition(node, Punch(by, Swings(seconds, vibrato), elasticity), seconds);

    public static Tween PunchAngles(this Node node, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        SwingAngles(node, Punch(by, Swings(seconds, vibrato), elasticity), seconds);

    public static Tween PunchScale(this Node node, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        SwingScale(node, Punch(by, Swings(seconds, vibrato), elasticity), seconds);

    public static Tween ShakePosition(
        this Node node,
        Vector3 strength,
        float seconds,
        int vibrato = 10,
        float randomness = 90,
        bool fadesOut = true
    ) => SwingPosition(node, Shake(strength, Swings(seconds, vibrato), randomness, fadesOut), seconds);

    public static Tween ShakeAngles(
        this Node node,
        Vector3 strength,
        float seconds,
        int vibrato = 10,
        float randomness = 90,
        bool fadesOut = true
    ) => SwingAngles(node, Shake(strength, Swings(seconds, vibrato), randomness, fadesOut), seconds);

    static Tween SwingPosition(Node node, Func<Random, Vector3[]> plan, float seconds) =>
        node.Run(
            new Swing<Vector3>(static node => node.Position, static (node, value) => node.Position = value, Vector3.Add, plan, seconds)
        );

    static Tween SwingAngles(Node node, Func<Random, Vector3[]> plan, float seconds) =>
        node.Run(
            new Swing<Quaternion>(
                static node => node.Rotation,
                static (node, value) => node.Rotation = value,
                static (rest, angles) => rest * Space.Turned(angles),
                plan,
                seconds
            )
        );

    static Tween SwingScale(Node node, Func<Random, Vector3[]> plan, float seconds) =>
        node.Run(new Swing<Vector3>(static node => node.Scale, static (node, value) => node.Scale = value, Vector3.Add, plan, seconds));

    static int Swings(float seconds, int vibrato) => Math.Max(2, (int)(seconds * vibrato));

    static Func<Random, Vector3[]> Punch(Vector3 by, int swings, float elasticity) =>
        _ =>
        {
            var offsets = new Vector3[swings + 1];
            for (int i = 1; i < swings; i++)
                offsets[i] = by * Fading(i, swings) * (i % 2 == 1 ? 1 : -elasticity);
            return offsets;
        };

    static Func<Random, Vector3[]> Shake(Vector3 strength, int swings, float randomness, bool fadesOut) =>
        random =>
        {
            var offsets = new Vector3[swings + 1];
            // Each axis swings like the shadow of a turning hand, and all of them stray on their own.
            Span<float> angles = [random.Next(2) * 180, random.Next(2) * 180, random.Next(2) * 180];
            for (int i = 1; i < swings; i++)
            {
                offsets[i] = strength * new Vector3(Cos(angles[0]), Cos(angles[1]), Cos(angles[2])) * (fadesOut ? Fading(i, swings) : 1);
                foreach (ref float angle in angles)
                    angle += 180 + randomness * (2 * random.NextSingle() - 1);
            }
            return offsets;
        };

    static float Fading(int swing, int swings) => (float)(swings - swing) / (swings - 1);

    static float Cos(float degrees) => MathF.Cos(degrees * MathF.PI / 180);
}
