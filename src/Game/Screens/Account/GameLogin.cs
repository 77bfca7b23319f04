using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Routines;

namespace TessaSort.Screens;

/// <summary>When a player is invited to sign in, and his thank-you for the first time, wherever he does so.</summary>
public sealed class GameLogin(Device device, RemoteContent remote, EconomyContent economy)
{
    const string Placement = "save_progress_login_view";

    public DBString SaveDataJson { get; } = new("GameLoginSaveData", DBCollection.Local);

    /// <summary>The player has signed in once. Nobody invites him again.</summary>
    public DBBool HasClaimedConnectionsRewards { get; } = new("HasClaimedConnectionsRewards", DBCollection.UserState) { IsEarned = true };

    public GameLoginViewConfig RemoteConfig { get; } = new(economy.App.Level, economy.App.PremiumUser);

    public ConnectionsBannerRemoteConfig BannerConfig { get; } = new(economy.App.Level, economy.App.PremiumUser);

    public Device Device => device;

    public IReadOnlyList<AccountConnectSystem> ConnectSystems => remote.AccountConnectAuthStatus.ConnectSystems;

    public bool CanShowLoginView
    {
        get
        {
            if (HasSignedIn || !RemoteConfig.IsFeatureEnabled || !RemoteConfig.IsValidUser)
                return false;
            var (rules, shown) = (RemoteConfig.Data, SaveDataJson.Read<GameLoginSaveData>());
            bool isWithinLimit = rules.LifetimeShowLimit < 0 || shown.LifetimeShownCount < rules.LifetimeShowLimit;
            return RemoteConfig.CanShowBasedOnLevelInterval
                || isWithinLimit && ServerTime.NowEpoch >= (long)shown.LastShowTime + rules.CooldownTimeEpoch;
        }
    }

    bool HasSignedIn => HasClaimedConnectionsRewards || remote.AccountConnectAuthStatus.IsConnectedToAnySystem;

    /// <summary>What he gets if he signs in now.</summary>
    public RewardOptions GetConnectionRewards() =>
        new(Feature.GameLoginView, HasSignedIn ? [] : economy.RewardManager.GetIAPRewards(RemoteConfig.Data.Rewards, Feature.GameLoginView))
        {
            Placement = Placement,
            AnimationType = RewardAnimationType.Economy,
        };

    public void Connect()
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.FirebaseRemoteData.Add(BannerConfig);
        economy.MakeConnectionsBanner = MakeBanner;
        economy.App.MainMenu.Add(MainMenuPlace.Login, Invite);
    }

    /// <summary>For a popup with rewards; null when there is none for signing in.</summary>
    /// <param name="leave">The popup makes room.</param>
    public ConnectionsBanner? MakeBanner(Action leave)
    {
        bool isShown =
            remote.AccountConnectConfig.IsEnabled
            && BannerConfig is { IsFeatureEnabled: true, IsValidUserType: true, HasLevel: true }
            && !HasSignedIn;
        if (!isShown || economy.RewardManager.GetIAPRewards([BannerConfig.ConnectionReward], Feature.DailyReward) is not [var reward, ..])
            return null;
        var offer = new RewardOptions(Feature.DailyReward, reward)
        {
            Placement = "save_progress_daily_rewards",
            AnimationType = RewardAnimationType.Economy,
        };
        return new(reward)
        {
            Clicked = () =>
            {
                UIView.Open(() => new GameLoginView(this, offer));
                leave();
            },
        };
    }

    /// <summary>The player has just signed in. What he was offered is his from this frame on.</summary>
    public void SignedIn(RewardOptions offered)
    {
        if (!HasClaimedConnectionsRewards && offered.Rewards.Count > 0)
            economy.RewardManager.AddPendingRewards(offered);
        HasClaimedConnectionsRewards.SetValue(true);
    }

    public void Pay(RewardOptions promised) => device.World.Root.Run(economy.RewardManager.PayRoutine(promised));

    IEnumerator<Wait> Invite(bool isLevelComplete)
    {
        if (isLevelComplete && CanShowLoginView && !economy.App.MainMenu.Queue.HasShown)
            yield return Wait.For(economy.App.MainMenu.Show(MakeInvitation));
    }

    GameLoginView MakeInvitation()
    {
        SaveDataJson.Change<GameLoginSaveData>(data =>
            (data.LastShowTime, data.LifetimeShownCount) = (ServerTime.NowEpoch, data.LifetimeShownCount + 1)
        );
        return new(this);
    }
}
