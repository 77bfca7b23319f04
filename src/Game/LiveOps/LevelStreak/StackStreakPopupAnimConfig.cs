namespace TessaSort.LiveOps;

/// <summary>How the tower is climbed, in seconds and in units of its steps.</summary>
sealed record StackStreakPopupAnimConfig
{
    /// <summary>Of many new steps, the last so many are climbed one by one.</summary>
    public int MostJumps { get; init; } = 3;

    public float DelayBeforeAnimating { get; init; } = 0.7f;

    /// <summary>For each of those that are passed quickly.</summary>
    public float CamBarFillDuration { get; init; } = 0.09f;

    public float AvatarJumpPower { get; init; } = 1.2f;

    public float AvatarJumpDuration { get; init; } = 0.35f;

    /// <summary>So much later than the player the view follows him.</summary>
    public float CameraDelay { get; init; } = 0.15f;

    public float TileMoveDuration { get; init; } = 0.45f;

    /// <summary>So long he stands at a chest that he has just reached.</summary>
    public float ChestDuration { get; init; } = 0.8f;

    /// <summary>In steps a second.</summary>
    public float AvatarDropSpeed { get; init; } = 14;

    public float AvatarFirstDropDuration { get; init; } = 2.2f;
}
