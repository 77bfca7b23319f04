namespace TessaSort.Services;

/// <summary>What an advertisement is for.</summary>
public enum AdFormat
{
    /// <summary>Comes between two levels.</summary>
    Interstitial,

    /// <summary>Comes when the player does.</summary>
    AppOpen,

    /// <summary>The player asks for it, and is rewarded.</summary>
    Rewarded,

    /// <summary>Lies below a level.</summary>
    Banner,
}
