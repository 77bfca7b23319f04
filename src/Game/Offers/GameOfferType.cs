namespace TessaSort.Offers;

/// <summary>The offers that the main menu may show. Documents know them by their names.</summary>
public enum GameOfferType
{
    Ladder = 0,
    OnePlusOne = 1,
    OnePlusTwo = 2,
    ChooseOne = 3,
    PiggyBank = 4,
    NoAdsBundle = 5,
    CandleStick = 6,
    NoAds = 7,
    ChainOffer = 8,
    DailySubscription = 9,
    TessaClub = 10,
    InfiniteLivesOffer = 11,
    ChainOfferWeeklyPersistent = 12,
    RollAndWin = 13,
    CommunityOffer = 14,
}
