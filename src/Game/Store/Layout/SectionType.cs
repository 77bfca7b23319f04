namespace TessaSort.Store;

/// <summary>How things are laid out on a page of the store.</summary>
public enum SectionType
{
    None = 0,
    HorizontalCardPaging = 1,
    SmallGrid = 2,
    VerticalCardList = 3,
    DailyDeals = 4,
    PromoCode = 5,
    LockedHorizontalList = 6,
    CollectionsStarChests = 7,
    CollectionsDailyDeals = 8,

    /// <summary>What there is more in today than usual. It lies in no other section then.</summary>
    Offers = 9,
}
