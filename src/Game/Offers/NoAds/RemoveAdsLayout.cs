namespace TessaSort.Offers;

/// <summary>How the removal of advertisements is sold.</summary>
public enum RemoveAdsLayout
{
    /// <summary>On a screen of its own.</summary>
    FullScreen,

    /// <summary>On a card over what lies below.</summary>
    Popup,

    /// <summary>Side by side with the bundle, or with the choice to go on as before.</summary>
    Dual,
}
