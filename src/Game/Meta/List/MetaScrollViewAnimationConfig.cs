using System.Numerics;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>How the list of worlds moves.</summary>
static class MetaScrollViewAnimationConfig
{
    /// <summary>From the first cloud to the moment in which they cover everything.</summary>
    public const float CloudActionDelay = 0.8f;

    public const float FeatherAlpha = 0.9f;
    public const float BGChangeDuration = 0.6f;

    public const float LockPunchDuration = 0.5f;
    public const int LockPunchVibrato = 10;

    /// <summary>So that no text only flashes by, however fast a world comes.</summary>
    public const float WaitBufferDuration = 0.5f;

    public const float DownloadTextFadeInDuration = 0.3f;
    public const float DownloadTextChangeDelay = 3.5f;

    public static readonly Vector3 LockPunch = new(0, 0, 25);

    public static readonly LocalizationKeywords[] DownloadKeywords =
    [
        MetaDownloadingTxt1,
        MetaDownloadingTxt2,
        MetaDownloadingTxt3,
        MetaDownloadingTxt4,
        MetaDownloadingTxt5,
        MetaDownloadingTxt6,
    ];
}
