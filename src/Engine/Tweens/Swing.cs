using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tweens;

/// <summary>
/// Swings a value of its node about where it rests, from one offset to the next, and leaves it there however it ends. Others may move
/// the value meanwhile. Of several swings of one value only the latest shows, so that quick knocks never add up.
/// </summary>
sealed class Swing<T>(Func<Node, T> get, Action<Node, T> set, Func<T, Vector3, T> add, Func<Random, Vector3[]> plan, float duration)
    : Tween(duration)
    where T : struct, IEquatable<T>
{
    Vector3[] _offsets = [];
    T _rest;
    T _shown;
    bool _isLatest;

    protected override void Started()
    {
        var latest = Owner!.World.Of<Latest>().Swings;
        if (latest.TryGetValue((Owner, set), out var other))
            other.Settle();
        latest[(Owner, set)] = this;
        _isLatest = true;
        _rest = _shown = get(Owner);
        _offsets = plan(Owner.World.Random);
    }

    protected override void Show(float share)
    {
        float position = Math.Clamp(share, 0, 1) * (_offsets.Length - 1);
        int index = Math.Min((int)position, _offsets.Length - 2);
        float part = position - index;
        ShowAt(Vector3.Lerp(_offsets[index], _offsets[index + 1], index == 0 ? Ease.OutQuad(part) : Ease.InOutSine(part)));
    }

    protected override void Ended()
    {
        if (_isLatest)
        {
            Settle();
            Owner!.World.Of<Latest>().Swings.Remove((Owner, set));
        }
        base.Ended();
    }

    void Settle()
    {
        ShowAt(Vector3.Zero);
        _isLatest = false;
    }

    void ShowAt(Vector3 offset)
    {
        if (!_isLatest)
            return;
        var now = get(Owner!);
        if (!now.Equals(_shown))
            _rest = now;
        _shown = offset == Vector3.Zero ? _rest : add(_rest, offset);
        set(Owner!, _shown);
    }

    sealed class Latest : IWorldPart
    {
        public Dictionary<(Node, Action<Node, T>), Swing<T>> Swings { get; } = [];
    }
}
