namespace TessaSort.Collections;

/// <summary>The same for an offer, with when and how often it can be bought.</summary>
public sealed record CollectionsStoreViewItemData : CollectionsStoreItemData
{
    /// <summary>In seconds since the player first sees it; below 1 as long as there is the album.</summary>
    public int Duration = -1;

    /// <summary>Below 0 as often as he likes.</summary>
    public int PurchaseLimit = -1;

    /// <summary>Where it waits for the end of the album, it comes sooner if he lacks only so many cards; 0 for no such rule.</summary>
    public int RemainingCardsCount;

    /// <summary>It comes when the album ends in so many days; below 1 it is there from the start.</summary>
    public int DaysBeforeCollectionEnd;

    /// <summary>It takes the place of one with cards when he has them all.</summary>
    public bool IsForFullAlbum;

    /// <summary>It may be shown on a screen of its own.</summary>
    public bool CanShowFSP;
}
