/*
 * Timings and easing curves for the slides of the main menu; the way in uses all of them, while
 * the way out takes only the durations and brings its own curves, without delays.
 */
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>How the parts of the main menu come in and leave, in seconds.</summary>
public sealed record MainMenuViewAnimConfig
{
    public float HeaderDuration { get; init; } = 0.3f;

    public float HeaderDelay { get; init; }

    public Func<float, float> HeaderEaseType { get; init; } = Ease.OutCubic;

    public float FooterDuration { get; init; } = 0.3f;

    public float FooterDelay { get; init; } = 0.5f;

    public Func<float, float> FooterEaseType { get; init; } = Ease.OutBack;

    public float SideBarsDuration { get; init; } = 0.3f;

    public float SideBarsDelay { get; init; }

    public Func<float, float> SideBarsEaseType { get; init; } = Ease.OutCubic;
}
