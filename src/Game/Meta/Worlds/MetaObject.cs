using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Meta;

/// <summary>
/// A thing on an island that the player builds. It stands there pale, fills with colour from its foot up, and throws a shadow when it is
/// finished.
/// </summary>
public sealed class MetaObject : Node
{
    readonly IslandToy[] _toys;

    internal MetaObject(ToyRecipe recipe, IslandGround ground, IslandSprays sprays)
    {
        Cost = recipe.Cost;
        _toys = [.. recipe.With.Prepend(recipe).Select(toy => Add(new IslandToy(toy, ground, sprays)))];
        Animation = Add(new MetaObjectAnimation(_toys));
        Init();
    }

    /// <summary>What it takes to finish it.</summary>
    public int Cost { get; internal set; }

    public int Remaining { get; private set; }

    /// <summary>How much of it is built, from 0 to 1.</summary>
    public float Progress { get; private set; }

    public MetaObjectAnimation Animation { get; }

    internal IReadOnlyList<IslandToy> Toys => _toys;

    /// <summary>Where its foot is on the island.</summary>
    internal Vector3 Foot => _toys[0].Position;

    /// <summary>Where its top is on the island.</summary>
    internal Vector3 Top => _toys[0].Top;

    /// <summary>How much ground it takes, from its middle.</summary>
    internal float Breadth => _toys[0].Breadth;

    /// <summary>Nothing of it is built any more.</summary>
    public void Init()
    {
        Remaining = Cost;
        Animation.StopFill();
        UpdateProgress();
    }

    /// <summary>Builds with so much, and gives back what is left over.</summary>
    public int Consume(int count)
    {
        int left = Math.Max(0, count - Remaining);
        Remaining = Math.Max(0, Remaining - count);
        UpdateProgress();
        return left;
    }

    void UpdateProgress()
    {
        Progress = Cost > 0 ? 1 - (float)Remaining / Cost : 1;
        foreach (var toy in _toys)
        {
            toy.Build(Progress);
            toy.Shade(Remaining == 0);
        }
    }
}
