namespace TessaSort.App;

/// <summary>Whose turn it is, one after the other, each time the main menu has come in.</summary>
public enum MainMenuPlace
{
    PromoCodes,
    PendingRewards,
    Login,
    RetargetOffer,
    DeepLinkOffers,
    AccountConnect,
    Offers,
    Terms,
    WelcomeBack,
    Meta,
    BoosterUnlock,
    Leagues,
    AvatarUnlock,
    ProfileTutorial,
    BarTutorial,
    DailyReward,
    LiveOps,
    Events,
    SpinWheel,
}
