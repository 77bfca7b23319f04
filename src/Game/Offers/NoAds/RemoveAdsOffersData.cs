using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>How peace from advertisements is sold. FSP is the screen that does it.</summary>
public sealed class RemoveAdsOffersData : FirebaseJsonData
{
    /// <summary>A card over the menu instead of a screen of its own.</summary>
    public bool PopupFSPEnabled;

    /// <summary>The bundle stands beside it.</summary>
    public bool DualOffersFSPEnabled;

    /// <summary>It comes in the place of the few words that announce an advertisement.</summary>
    public bool AdBreakFSPEnabled;

    /// <summary>The store opens it, and does not sell at once.</summary>
    public bool FSPInShopEnabled;

    /// <summary>It opens by itself, once in each run of the game.</summary>
    public bool FSPPerSessionEnabled;

    /// <summary>It opens by itself, once on each day.</summary>
    public bool FSPOncePerDayEnabled;

    /// <summary>
    /// It never opens by itself before the level from which on there are advertisements. Without the other two it does so only at that
    /// level.
    /// </summary>
    public bool FSPOnInterUnlockLevelEnabled;

    /// <summary>How often it ever opens by itself; below 0 as often as it likes.</summary>
    public int MaxAutoFSPShowCount;
    public List<RemoveAdsIAPOffer> Offers = [];
}
