using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tweens;

/// <summary>A value of a node on its way from where it stands to another.</summary>
sealed class ValueTween<TNode, T>(TNode node, Func<TNode, T> get, Action<TNode, T> set, T to, Func<T, T, float, T> mix, float duration)
    : Tween(duration)
    where TNode : Node
{
    T _from = default!;

    protected override void Started() => _from = get(node);

    protected override void Show(float share) => set(node, mix(_from, to, share));
}
