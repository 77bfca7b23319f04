namespace TessaSort.Collections;

/// <summary>How a medal floats and sways, and how long it spins.</summary>
public sealed record CollectionBadgeAnimationConfig
{
    /// <summary>How much a spin is slowed while the finger is on it. It becomes less with each flick.</summary>
    public float SwipeDrag { get; init; } = 1.5f;

    public float MinimumDrag { get; init; } = 0.2f;

    public float DragDelta { get; init; } = 0.1f;

    /// <summary>A finger that goes less between two frames does not turn it.</summary>
    public float DragThreshold { get; init; } = 1;

    /// <summary>The same once it is let go.</summary>
    public float AngularDragFactor { get; init; } = 2;

    /// <summary>Speeds are radians a second.</summary>
    public float StopThreshold { get; init; } = 0.1f;

    public float BadgeMaxRotationVelocity { get; init; } = 18;

    /// <summary>What a canvas unit of the finger's way adds to its speed.</summary>
    public float BadgeTorque { get; init; } = 0.05f;

    public float BadgeScaleTime { get; init; } = 0.2f;

    /// <summary>Canvas units, above and below its place.</summary>
    public float FloatAmplitude { get; init; } = 25;

    /// <summary>Of each of the three legs of its way.</summary>
    public float FloatDuration { get; init; } = 4;

    public float RotationAngle { get; init; } = 30;

    public float RotationDuration { get; init; } = 5;

    public float ResetRotationDuration { get; init; } = 2;
}
