using System.Numerics;

namespace TessaSort.Economy;

/// <summary>What is to be given, for whom, and how it is shown.</summary>
public sealed record RewardOptions(Feature Feature, params IReadOnlyList<IAPReward> Rewards)
{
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
}
