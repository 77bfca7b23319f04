namespace TessaSort.Analytics;

/// <summary>Advertisements, and peace from them.</summary>
public sealed class AdsValues
{
    public bool IsInterReady { get; init; }

    public bool IsRewardedReady { get; init; }

    /// <summary>The player has peace for good.</summary>
    public bool RemoveAds { get; init; }

    /// <summary>He has it for a while.</summary>
    public bool NoAdsBoosterActive { get; init; }

    /// <summary>In seconds since 1970.</summary>
    public int NoAdsBoosterExpiryTime { get; init; }

    /// <summary>The publisher knows him as one who buys.</summary>
    public bool IsZephraPayer { get; init; }
}
