namespace TessaSort.App;

/// <summary>What the header shows while a view is open, or what it is to do. The numbers are known to everybody who reads reports.</summary>
public enum GlobalViewActionType
{
    Pause = 0,
    Refill = 1,
    Revive = 2,
    Reset = 3,
    Fail = 4,
    Complete = 5,
    Gameplay = 6,
    MainMenu = 7,
    Piggy = 8,
    Shop = 9,
    BoosterOverlayShow = 10,
    BoosterOverlayHide = 11,
    FailRevealShow = 12,
    FailRevealHide = 13,
    Return = 14,
    None = 15,
    SlideOut = 16,
    SlideIn = 17,
    LivesRefillAnim = 18,
    HideCoinAndLife = 19,
    InfoView = 20,
    BoosterRefill = 21,
    DailyReward = 22,
    InfiniteLivesOffer = 23,
    TimeBasedGamePlay = 24,
    TimeBasedShop = 25,
    TimeBasedShop2 = 26,
}
