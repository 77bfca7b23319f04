using System.Collections.ObjectModel;
using System.Numerics;

namespace TessaSort.Economy;

/// <summary>What is to be given, for whom, and how it is shown.</summary>
public sealed record RewardOptions(Feature Feature, params IReadOnlyList<IAPReward> Rewards)
{
    /// <summary>
    /// What each part of it is for, by names that are the same on all devices of the player, as in "1785542400/3": the run, and the step in
    /// it. Two devices that have both given the same give it once. Whatever can happen on two of them has such a name.
    /// </summary>
    public IReadOnlyDictionary<string, IReadOnlyList<IAPReward>> Steps { get; init; } =
        ReadOnlyDictionary<string, IReadOnlyList<IAPReward>>.Empty;

    /// <summary>Where the player earned it, for the reports; without one they do not hear of it.</summary>
    public string Placement { get; init; } = "";

    public RewardAnimationType AnimationType { get; init; }

    /// <summary>Where on the canvas floating rewards rise, and those of a fan jump out.</summary>
    public Vector2 FloaterStartPos { get; init; }

    /// <summary>The chest they come out of, if they do.</summary>
    public ChestSetupConfig ChestSetupConfig { get; init; } = new();

    /// <summary>What is said of them on a screen of their own.</summary>
    public CollectiveRewardsViewData CollectiveRewardsViewData { get; init; } = new();

    /// <summary>Everything has been shown, and the player is back where he was.</summary>
    public Action? Callback { get; init; }

    /// <summary>The same, all for one thing that two devices may both give.</summary>
    public RewardOptions For(object run, object step) =>
        this with
        {
            Steps = new Dictionary<string, IReadOnlyList<IAPReward>> { [$"{run}/{step}"] = Rewards },
        };

    /// <summary>The same for several things at once.</summary>
    public RewardOptions For(object run, IReadOnlyCollection<OwedStep> steps) =>
        this with
        {
            Rewards = steps.SelectMany(static step => step.Rewards).SumByType(),
            Steps = steps.ToDictionary(step => $"{run}/{step.Name}", static step => step.Rewards),
        };
}
