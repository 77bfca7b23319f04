using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tweens;

/// <summary>The changes one asks for most.</summary>
public static class TweenExtensions
{
    /// <summary>Runs a number from one value to another and hands it over at each step.</summary>
    public static Tween Count(this Node node, float from, float to, float seconds, Action<float> set) =>
        node.Run(new ValueTween<float>(seconds, () => from, to, float.Lerp, set));

    public static Tween MoveTo(this Node node, Vector3 place, float seconds) =>
        node.Run(new ValueTween<Vector3>(seconds, () => node.Position, place, Vector3.Lerp, value => node.Position = value));

    public static Tween WorldMoveTo(this Node node, Vector3 place, float seconds) =>
        node.Run(new ValueTween<Vector3>(seconds, () => node.WorldPosition, place, Vector3.Lerp, value => node.WorldPosition = value));

    public static Tween ScaleTo(this Node node, Vector3 scale, float seconds) =>
        node.Run(new ValueTween<Vector3>(seconds, () => node.Scale, scale, Vector3.Lerp, value => node.Scale = value));

    public static Tween ScaleTo(this Node node, float scale, float seconds) => node.ScaleTo(new Vector3(scale), seconds);
}

/// <summary>A value on its way from where it stands to another.</summary>
public sealed class ValueTween<T>(float duration, Func<T> from, T to, Func<T, T, float, T> mix, Action<T> set) : Tween(duration)
{
    T _from = default!;

    protected override void Started() => _from = from();

    protected override void Show(float share) => set(mix(_from, to, share));
}
