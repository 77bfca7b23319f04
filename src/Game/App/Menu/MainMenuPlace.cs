namespace TessaSort.App;

/// <summary>Whose turn it is, one after the other, each time the main menu has come in.</summary>
public enum MainMenuPlace
{
    PromoCodes,
    PendingRewards,
    RetargetOffer,
    DeepLinkOffers,
    AccountConnect,
    Terms,
    WelcomeBack,
    Meta,
    BoosterUnlock,
    DailyReward,
    Leagues,
    AvatarUnlock,
    ProfileTutorial,
    BarTutorial,
    LiveOps,
    Events,
    SpinWheel,

    // What only wants to be signed or bought comes when nothing else has.
    Login,
    Offers,
}
