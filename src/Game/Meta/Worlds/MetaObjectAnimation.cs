using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>How a thing on an island moves: while it is built, when it is finished, and ever after.</summary>
public sealed class MetaObjectAnimation : Node
{
    readonly IslandToy[] _toys;

    internal MetaObjectAnimation(IslandToy[] toys) => _toys = toys;

    /// <summary>It is now its turn to be built.</summary>
    public void Spawn() => Punch(0.1f);

    public void StartFill() => Punch(0.04f);

    public void StopFill() { }

    /// <summary>It is finished, and springs out.</summary>
    public void Completed()
    {
        StopFill();
        Punch(0.2f);
    }

    /// <summary>It was finished long ago.</summary>
    public void CompletedIdle() => StopFill();

    internal void Reset() => StopFill();

    void Punch(float growth)
    {
        foreach (var toy in _toys)
            toy.PunchScale(toy.Scale * growth, 0.5f);
    }
}
