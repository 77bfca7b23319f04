using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>How a rival's day goes: from the part of it that is over to the part of his levels that he has won.</summary>
public sealed record BotBehaviourInfo(Curve AnimationCurve)
{
    /// <summary>A rival is stored with his position here.</summary>
    public static readonly IReadOnlyList<BotBehaviourInfo> All =
    [
        // Whenever there is a moment.
        new(new Curve((0, 0), (0.25f, 0.3f), (0.5f, 0.5f), (0.8f, 0.85f), (0.98f, 1), (1, 1))),
        // Before work and after it, with a night's sleep between them.
        new(new Curve((0, 0), (0.12f, 0.4f), (0.45f, 0.42f), (0.6f, 0.6f), (0.82f, 0.65f), (0.97f, 1), (1, 1))),
        // All in one evening.
        new(new Curve((0, 0), (0.55f, 0.05f), (0.7f, 0.45f), (0.9f, 0.95f), (0.98f, 1), (1, 1))),
    ];
}
