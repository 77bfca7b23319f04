using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;

namespace TessaSort.Economy;

/// <summary>What players are given and spend.</summary>
public sealed class EconomyContent
{
    const string Category = "Economy";

    readonly LivesNotifications _livesNotifications;

    public EconomyContent(Device device, AppContent app)
    {
        App = app;
        RewardManager = new(device.World.Root, RewardHandler);
        new RewardShows().AddTo(RewardManager);
        Coin = new(RewardHandler);
        EconomySystem = new(app);
        LifeSystem = new(device.World.Clock, RewardHandler);
        _livesNotifications = new(this, device.World.Clock);
        DefaultWallet = new(new("DefaultWalletRemoteConfig", DBCollection.RemoteConfig), app.Level, Coin);
        WelcomeBackRewardSystem = new(device.World.Root, app, RewardManager);

        var options = app.DebuggerOptions;
        options.CreateAction("AddCoins", () => Give(1000, RewardTypes.Coins), isCheating: true, Category);
        options.CreateAction("SpendCoins", () => Coin.Spend(Math.Min(100, Coin.Balance), "debug"), isCheating: true, Category);
        options.CreateAction("SpendLife", LifeSystem.SpendLife, isCheating: true, Category);
        options.CreateAction("NextLifeNow", LifeSystem.BringNextLife, isCheating: true, Category);
        options.CreateAction("RefillLives", RefillLives, isCheating: true, Category);
        options.CreateAction("BuyInfiniteLives", () => Give(300, RewardTypes.InfiniteLives), isCheating: true, "Utilities");
        options.CreateAction("ResetInfiniteLives", LifeSystem.ResetInfiniteLives, isCheating: true, "Utilities");
        options.CreateIntOption("Coin", () => Coin.Balance, Coin.DebugSet, isCheating: true);
    }

    public AppContent App { get; }

    public RewardHandler RewardHandler { get; } = new();

    public RewardManager RewardManager { get; }

    public Coin Coin { get; }

    public EconomySystem EconomySystem { get; }

    public LifeSystem LifeSystem { get; }

    public DefaultWalletRemoteConfig DefaultWallet { get; }

    public WelcomeBackRewardSystem WelcomeBackRewardSystem { get; }

    /// <summary>Whoever sells coins.</summary>
    public StoreOpener? OpenStore { get; set; }

    /// <summary>Cards for popups in which the player needs something, if there is something for him.</summary>
    public OfferCardsMaker? MakeOfferCards { get; set; }

    /// <summary>What popups with rewards say of one more, if there is one. They hear when they have to make room for it.</summary>
    public Func<Action, Widget?>? MakeConnectionsBanner { get; set; }

    /// <summary>Who waits for lives may want to hear when they are back.</summary>
    public NotificationPermission? Notifications { get; set; }

    public void Connect(RemoteContent remote)
    {
        // Comes after the filters of all features, which may put boosters in the place of other rewards.
        RewardManager.AddRewardFilter(new BoosterLimit());
        // How an earlier run has ended may only be known by now.
        App.MainMenu.Opening += _ => RewardManager.PayEarlierRuns();
        App.MainMenu.Add(MainMenuPlace.PendingRewards, _ => RewardManager.GivePendingRewards());
        EconomySystem.Connect(remote);
        LifeSystem.Connect(remote.ServerTimeSystem);
        remote.FirebaseRemoteData.Add(DefaultWallet);
        WelcomeBackRewardSystem.Connect(remote);
        _livesNotifications.Connect(remote);
        RewardManager.CanShow = () => App.MainMenu.Queue.CanOpenView;
        remote.UserProgress.Joined += RewardManager.Joined;
        remote.UserProgress.Joined += EconomyAnimationEvents.PlayCoinCounterTextAnimation;
        Notifications = remote.NotificationPermission;
        Notifications.RefillLives = () => Give(1, RewardTypes.Lives);
        App.Splash.CanPlay = () => LifeSystem.HasLife;
    }

    /// <summary>As many hearts fly to the header as are missing.</summary>
    public void RefillLives()
    {
        App.GlobalViewStateUpdate.Raise(GlobalViewActionType.LivesRefillAnim);
        RewardManager.GiveReward(new(Feature.None, new IAPReward(1, RewardTypes.Lives)));
    }

    void Give(int amount, IAPRewardType type) =>
        RewardManager.GiveReward(new(Feature.None, new IAPReward(amount, type)) { AnimationType = RewardAnimationType.Economy });
}
