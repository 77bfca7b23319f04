using TessaSort.Engine.Nodes;

namespace TessaSort.Economy;

/// <summary>Knows where in a world rewards can land.</summary>
public sealed class RewardTargets : IWorldPart
{
    readonly List<IRewardTarget> _all = [];

    /// <summary>Of several, the one that came last lies in front.</summary>
    public IRewardTarget? Find(IAPRewardType type) => _all.FindLast(target => target.Takes(type));

    void IWorldPart.Joined(Node node)
    {
        if (node is IRewardTarget target)
            _all.Add(target);
    }

    void IWorldPart.Left(Node node)
    {
        if (node is IRewardTarget target)
            _all.Remove(target);
    }
}
