using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tweens;

/// <summary>
/// The changes one asks for most. Places are the parent's, as <see cref="Node.Position"/> is, unless the name says World; angles are
/// in degrees.
/// </summary>
public static class TweenExtensions
{
    /// <summary>Several tweens and calls on one line of time.</summary>
    public static Sequence Sequence(this Node node) => node.Run(new Sequence());

    /// <summary>Takes any value of a node from where it stands to another.</summary>
    public static Tween Change<TNode, T>(
        this TNode node,
        Func<TNode, T> get,
        Action<TNode, T> set,
        T to,
        Func<T, T, float, T> mix,
        float seconds
    )
        where TNode : Node => node.Run(new ValueTween<TNode, T>(node, get, set, to, mix, seconds));

    /// <summary>Runs a number from one value to another and hands it over at each step.</summary>
    public static Tween Count(this Node node, float from, float to, float seconds, Action<float> set) =>
        node.Change(_ => from, (_, value) => set(value), to, float.Lerp, seconds);

    public static Tween MoveTo(this Node node, Vector3 place, float seconds) => node.Move(place, Vector3.Lerp, seconds);

    /// <summary>Goes to a place in a number of jumps, each as high as <paramref name="power"/>.</summary>
    public static Tween JumpTo(this Node node, Vector3 place, float power, int count, float seconds) =>
        node.Move(place, Jumps(power, count), seconds).Eased(Ease.Linear);

    /// <inheritdoc cref="JumpTo"/>
    public static Tween WorldJumpTo(this Node node, Vector3 place, float power, int count, float seconds) =>
        node.WorldMove(place, Jumps(power, count), seconds).Eased(Ease.Linear);

    /// <summary>Goes from where it is through all these points in one smooth line.</summary>
    public static Tween MoveThrough(this Node node, Vector3[] points, float seconds) =>
        node.Move(points[^1], new Track(points, isThrough: true).Walk, seconds);

    /// <summary>Follows Bézier curves from where it is: each is given as its end and then its two control points.</summary>
    public static Tween MoveAlong(this Node node, Vector3[] curves, float seconds) =>
        node.Move(curves[^3], new Track(curves, isThrough: false).Walk, seconds);

    /// <summary>Turns the shortest way.</summary>
    public static Tween RotateTo(this Node node, Vector3 angles, float seconds) =>
        node.Rotate(Space.Turned(angles), Quaternion.Slerp, seconds);

    /// <summary>
    /// Turns on by so many degrees about its own axes, also more than once round. What turns for ever repeats a whole round with
    /// <see cref="Ease.Linear"/>.
    /// </summary>
    public static Tween RotateBy(this Node node, Vector3 angles, float seconds) =>
        node.Rotate(default, (from, _, share) => from * Space.Turned(angles * share), seconds);

    public static Tween ScaleTo(this Node node, Vector3 scale, float seconds) =>
        node.Change(static node => node.Scale, static (node, value) => node.Scale = value, scale, Vector3.Lerp, seconds);

    public static Tween ScaleTo(this Node node, float scale, float seconds) => node.ScaleTo(new Vector3(scale), seconds);

    static Tween Move(this Node node, Vector3 to, Func<Vector3, Vector3, float, Vector3> mix, float seconds) =>
        node.Change(static node => node.Position, static (node, value) => node.Position = value, to, mix, seconds);

    static Tween WorldMove(this Node node, Vector3 to, Func<Vector3, Vector3, float, Vector3> mix, float seconds) =>
        node.Change(static node => node.WorldPosition, static (node, value) => node.WorldPosition = value, to, mix, seconds);

    static Tween Rotate(this Node node, Quaternion to, Func<Quaternion, Quaternion, float, Quaternion> mix, float seconds) =>
        node.Change(static node => node.Rotation, static (node, value) => node.Rotation = value, to, mix, seconds);

    static Func<Vector3, Vector3, float, Vector3> Jumps(float power, int count) =>
        (from, to, share) =>
        {
            float jump = share * count % 1;
            return Vector3.Lerp(from, to, share) + new Vector3(0, 4 * power * jump * (1 - jump), 0);
        };
}
