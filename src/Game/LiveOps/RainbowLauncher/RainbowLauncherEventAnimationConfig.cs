using System.Numerics;

namespace TessaSort.LiveOps;

/// <summary>How the launcher's bar, its checkpoints and its leap into the next level look in time, in seconds and canvas units.</summary>
public sealed record RainbowLauncherEventAnimationConfig
{
    public float FillbarAnimationDuration { get; init; } = 1.5f;

    // A checkpoint is reached.
    public float CheckmarkScaleDuration { get; init; } = 0.3f;
    public float NotchShrinkDuration { get; init; } = 0.3f;
    public float HexPulseScale { get; init; } = 1.2f;
    public float HexPulseOvershootScale { get; init; } = 1.4f;

    /// <summary>The share of the pulse in which it grows.</summary>
    public float HexPulseOvershootRatio { get; init; } = 0.5f;

    /// <summary>Those before it make room.</summary>
    public float PreviousTierScaleDownDuration { get; init; } = 0.2f;

    // The launcher leaps from its button to the middle.
    public float AppearScale { get; init; } = 2;
    public float AppearDuration { get; init; } = 0.25f;
    public float DelayBeforeArc { get; init; } = 0.15f;

    /// <summary>How high above the middle it flies if it begins below that.</summary>
    public float LowerArcHeight { get; init; } = 300;

    /// <summary>How high above its start if that is higher.</summary>
    public float UpperArcHeight { get; init; } = 75;
    public float ArcDuration { get; init; } = 0.6f;
    public float ArcScale { get; init; } = 3;
    public float ArcScaleDuration { get; init; } = 0.5f;

    // There it lands, and is charged.
    public Vector2 SquashScaleY { get; init; } = new(3.4f, 2.2f);
    public float SquashDurationY { get; init; } = 0.1f;
    public Vector2 SquashScaleX { get; init; } = new(2.3f, 3.15f);
    public float SquashDurationX { get; init; } = 0.1f;
    public float ReturnToArcScaleDuration { get; init; } = 0.05f;
    public float FillDuration { get; init; } = 0.3f;
    public float TextPunchScale { get; init; } = 0.7f;
    public float TextPunchDuration { get; init; } = 0.2f;

    // It falls into the way to the next level.
    public float DelayBeforeFall { get; init; } = 0.4f;
    public float OffsetUpY { get; init; } = 50;
    public float OffsetUpYDuration { get; init; } = 0.2f;
    public float FallYOffset { get; init; } = 100;
    public float FallDuration { get; init; } = 0.5f;
    public float FinalScale { get; init; } = 1;
    public float FinalScaleDuration { get; init; } = 0.3f;
    public float FadeDuration { get; init; } = 0.2f;
}
