using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.Offers;
using TessaSort.Services;
using TessaSort.Social;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The main menu, the settings, and what covers everything else.</summary>
public sealed class ScreensContent(
    Device device,
    RemoteContent remote,
    StoreContent store,
    OffersContent offers,
    LevelContent level,
    AchievementSystem achievements,
    SocialContent social
)
{
    bool _wasGreeted;

    public Device Device => device;

    public RemoteContent Remote => remote;

    public StoreContent Store => store;

    public LevelContent Level => level;

    public AchievementSystem Achievements => achievements;

    public SocialContent Social => social;

    public MainMenuState MainMenuState { get; } = new(level, device);

    public PromoCodeSystem PromoCodeSystem { get; } = new(level.Economy, offers.CommunityOffersSystem);

    /// <summary>Who is asked to update may say no.</summary>
    public DBBool ShowCrossIcon { get; } = new("ShowCrossIcon", DBCollection.RemoteConfig);

    /// <summary>For whoever helps a player: opens the list of what is on his device, or is null for all others.</summary>
    public Func<Action?>? WorldSync { get; set; }

    /// <summary>Opens what helps the player.</summary>
    public Action? OpenSupport { get; set; }

    /// <summary>How many answers from those who help him he has yet to read.</summary>
    public Int UnreadMessages { get; } = new();

    public GameLogin GameLogin { get; } = new(device, remote, level.Economy);

    public void Connect(OffersContent offers, AnalyticsContent analytics)
    {
        new ScreensReports().Connect(analytics.System);
        var (root, app) = (device.World.Root, level.App);
        app.MainMenuState = MainMenuState;
        device.World.Scenes.Add(
            MainMenuState.SCENE_INDEX,
            () =>
                new MainMenuView(level.Economy, device, () => level.Board.HardLevelTagConfig.IsHardLevel)
                {
                    UnreadMessages = UnreadMessages,
                    HasBoard = () => level.Board.SaveSystem.IsValid,
                }
        );
        root.Add(new GlobalView(level.Economy));
        root.Add(new Loading(new LoadingView(new(app.GameTheme), new(), app.UserId)));
        MainMenuState.OpenSettings = () => UIView.Open(() => new PauseGameView(this));
        social.OpenCard = player => UIView.Open(() => new UserStatsView(this, player));
        remote.DeeplinkOfferSystem.Add("settings", () => new PauseGameView(this));
        remote.DeeplinkOfferSystem.Add("shop", OpenShop);
        MainMenuState.Opened += remote.TessaQualitySettings.ApplyMainMenuQualitySettings;
        MainMenuState.Opened += remote.FirebaseRemoteData.FetchDataAsync;
        // What arrives late may bring something to the menu, or take it away.
        remote.FirebaseRemoteData.FirebaseRemoteConfigChanged.Handler += app.MainMenu.Refill;
        remote.UserProgress.Joined += app.MainMenu.Refill;
        MainMenuState.Opened += remote.IPAddressInfoSystem.MainMenuOpened;
        MainMenuState.Opened += remote.ServerTimeSystem.MainMenuOpened;
        MainMenuState.Opened += remote.UserTagSystem.FetchUserTag;
        PromoCodeSystem.Connect(remote);
        offers.RetargetOfferSystem.ShowPromoCode = PromoCodeSystem.ShowOfferView;
        store.StoreSystem.PromoCode = () => PromoCodeSystem.SupportContentCreatorEnabled ? PromoCodeSystem.ShowContentCreatorBoost : null;
        GameLogin.Connect();
        remote.UserProgress.Restored += Greet;
        // Where there is nothing newer to be had, nobody is kept from playing.
        remote.FirebaseRemoteData.UpdateRequired.Handler += () =>
            UpdateAppView.Show(root, remote.OpenStorePage, ShowCrossIcon || remote.StorePage is null);
        remote.FirebaseRemoteData.Add(ShowCrossIcon.Key, ShowCrossIcon);
        app.DebuggerOptions.CreateAction("ToggleUpdateAppView", ToggleUpdateAppView, category: "UpdateAppView");
        app.MainMenu.Add(MainMenuPlace.Terms, _ => ShowTerms());
        app.MainMenu.Add(MainMenuPlace.BarTutorial, LeadToNewPage);
        social.SocialAvatar = listener =>
            remote.AccountConnectConfig.IsEnabled ? new AccountConnectSystemFBAvatar(GameLogin, social.UserProfileAvatars, listener) : null;
        remote.UserProgress.Deleted += () => AskToDelete().ShowDeleted();
        if (remote.UserProgressDeletion.IsUnanswered)
            AskToDelete().Do();
        ShowSheet(remote.Outside.Facebook, AccountConnectType.Facebook);
        ShowSheet(remote.Outside.Google, AccountConnectType.Google);
        ShowSheet(remote.Outside.Apple, AccountConnectType.Apple);
    }

    /// <summary>Asks the player whether he wants all that he has deleted.</summary>
    public AccountDeletionView AskToDelete() => device.World.Root.Add(new AccountDeletionView(device, remote.UserProgressDeletion));

    void ToggleUpdateAppView()
    {
        if (device.World.Root.Find<UpdateAppView>() is { } view)
            view.Destroy();
        else
            UpdateAppView.Show(device.World.Root, remote.OpenStorePage, hasCross: true);
    }

    // Who plays here and elsewhere by turns is greeted once, and then told that all has come over.
    void Greet()
    {
        bool isAgain = _wasGreeted && remote.AccountConnectAuthStatus.IsConnectedToAnySystem;
        _wasGreeted = true;
        device.World.Root.Add(new OutOfSyncView(social, isAgain ? OutOfSyncDescriptionWithoutRestart : OutOfSyncDescription));
    }

    // A page of the menu, which keeps nobody waiting, unless something lies over all pages.
    UIView? OpenShop()
    {
        if (!level.App.MainMenu.Queue.CanOpenView)
            return level.Economy.OpenStore?.Invoke(StoreOpenSource.Default);
        MainMenuState.CoinsTapped();
        return null;
    }

    IEnumerator<Wait> LeadToNewPage(bool isLevelComplete)
    {
        var menu = level.App.MainMenu;
        if (isLevelComplete && menu.Tabs.FirstOrDefault(static tab => tab.IsNew()) is { } tab)
            yield return Wait.For(menu.Show(() => (menu.View as MainMenuView)?.LeadTo(tab)));
    }

    IEnumerator<Wait> ShowTerms()
    {
        remote.TOSSystem.CheckTOS();
        if (remote.TOSSystem is { CanShowTOSView: true, CanShowPopUp: true })
            yield return Wait.For(level.App.MainMenu.Show(MakeTerms));
    }

    TermOfServiceView MakeTerms()
    {
        remote.TOSSystem.TOSShown();
        return new(device, remote.Outside.Settings, remote.TOSRemoteConfig.Data);
    }

    // Where no provider asks who the player is, the game does.
    void ShowSheet(ISignIn signIn, AccountConnectType type)
    {
        if (signIn is EmbeddedSignIn own)
            own.Ask = () => SignInSheet.Ask($"{type}", social.UserProfile.Name);
    }
}
