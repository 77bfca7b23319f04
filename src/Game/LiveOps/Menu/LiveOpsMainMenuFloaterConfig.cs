namespace TessaSort.LiveOps;

/// <summary>How that which a level has brought flies into the buttons of the main menu, in seconds and canvas units.</summary>
public sealed record LiveOpsMainMenuFloaterConfig
{
    /// <summary>Of many, so many are seen.</summary>
    public int MostFloaters { get; init; } = 5;

    /// <summary>Between one and the next.</summary>
    public float DelayBeforeAnimating { get; init; } = 0.08f;

    /// <summary>Between one event and the next; less when all of them would take longer than <see cref="MostTime"/>.</summary>
    public float DelayBetweenEvents { get; init; } = 0.5f;

    public float MostTime { get; init; } = 2;

    public float FloaterAppearScaleDuration { get; init; } = 0.15f;

    public float FloaterJumpDuration { get; init; } = 0.6f;

    /// <summary>How large they leave, and how large they arrive.</summary>
    public float StartSize { get; init; } = 116;

    public float EndSize { get; init; } = 84;
}
