namespace TessaSort.Events;

/// <summary>How a page's chest looks in one of its states.</summary>
public sealed record StickerHuntChestStateData(RewardChestStateType RewardChestState)
{
    /// <summary>Its prizes are still to be had, and it shows them to whoever taps it.</summary>
    public bool ShowRewardIcon { get; init; } = true;

    public bool ShowCompletedIcon { get; init; }

    /// <summary>It stands out.</summary>
    public bool ShowActiveState { get; init; }

    /// <summary>How far its lid is up.</summary>
    public float Openness { get; init; }
}
