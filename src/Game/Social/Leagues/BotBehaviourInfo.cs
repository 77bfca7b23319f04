using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>How a rival's day goes, from midnight to midnight: from the part of it that is over to the part of his levels that he has won.</summary>
public sealed record BotBehaviourInfo(Curve AnimationCurve)
{
    /// <summary>A rival is stored with his position here.</summary>
    public static readonly IReadOnlyList<BotBehaviourInfo> All =
    [
        // Whenever there is a moment, and mostly in the evening.
        new(new Curve((0, 0), (0.03f, 0.02f), (0.29f, 0.03f), (0.5f, 0.27f), (0.72f, 0.52f), (0.95f, 0.97f), (1, 1))),
        // Before work and after it.
        new(new Curve((0, 0), (0.25f, 0.01f), (0.35f, 0.25f), (0.5f, 0.3f), (0.55f, 0.38f), (0.71f, 0.4f), (0.94f, 0.98f), (1, 1))),
        // All in one evening.
        new(new Curve((0, 0), (0.04f, 0.06f), (0.7f, 0.08f), (0.8f, 0.35f), (0.96f, 0.94f), (1, 1))),
    ];
}
