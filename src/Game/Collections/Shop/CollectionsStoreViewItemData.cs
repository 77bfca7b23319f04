namespace TessaSort.Collections;

/// <summary>The same for an offer, with when and how often it can be bought.</summary>
public sealed record CollectionsStoreViewItemData : CollectionsStoreItemData
{
    /// <summary>In seconds since the player first sees it; below 1 as long as there is the album.</summary>
    public int Duration = -1;

    /// <summary>Below 0 as often as he likes.</summary>
    public int PurchaseLimit = -1;

    /// <summary>It comes when he lacks only so many cards; 0 for no such rule.</summary>
    public int RemainingCardsCount;

    /// <summary>Or when the album ends in so many days; below 1 always.</summary>
    public int DaysBeforeCollectionEnd;

    /// <summary>It takes the place of one with cards when he has them all.</summary>
    public bool IsForFullAlbum;

    /// <summary>It may be shown on a screen of its own.</summary>
    public bool CanShowFSP;
}
