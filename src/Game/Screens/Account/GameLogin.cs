/*
 * Decides when to invite the player to sign in, runs the sign-in and grants its reward. Connect
 * hooks it into the main menu, the daily rewards and the links; each of these leads to a
 * GameLoginView. SignIn then has two callbacks: Accepted stores the reward and the record, and the
 * second shows the outcome or puts the record back. HasClaimedConnectionsRewards is the state they
 * share, and it closes invitation, banner and reward alike.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Screens;

/// <summary>When a player is invited to sign in, and his thank-you for the first time, wherever he does so.</summary>
public sealed class GameLogin(Device device, RemoteContent remote, EconomyContent economy)
{
    /// <summary>
    /// Holds when and how often the invitation was shown; MakeInvitation writes it,
    /// CanShowLoginView reads it.
    /// </summary>
    public DBString SaveDataJson { get; } = new("GameLoginSaveData", DBCollection.Local);

    /// <summary>The player has signed in once. Nobody invites him again.</summary>
    public DBBool HasClaimedConnectionsRewards { get; } =
        new("HasClaimedConnectionsRewards", DBCollection.UserState) { Join = Join.Record };

    public GameLoginViewConfig RemoteConfig { get; } = new(economy.App.Level, economy.App.PremiumUser);

    public ConnectionsBannerRemoteConfig BannerConfig { get; } = new(economy.App.Level, economy.App.PremiumUser);

    public Device Device => device;

    public bool IsSignedIn => remote.AccountConnectAuthStatus.IsConnectedToAnySystem;

    public AccountConnectSystem? GetActiveConnectSystem() => remote.AccountConnectAuthStatus.GetActiveConnectSystem();

    public IReadOnlyList<AccountConnectSystem> ConnectSystems => remote.AccountConnectAuthStatus.ConnectSystems;

    public bool CanShowLoginView
    {
        get
        {
            if (HasSignedIn || !RemoteConfig.IsFeatureEnabled || !RemoteConfig.IsValidUser)
                return false;
            var (rules, shown) = (RemoteConfig.Data, SaveDataJson.Read<GameLoginSaveData>());
            // A negative limit means none. With a limit of 3, counts 0 to 2 pass and 3 does not.
            bool isWithinLimit = rules.LifetimeShowLimit < 0 || shown.LifetimeShownCount < rules.LifetimeShowLimit;
            // The level interval is enough by itself, whatever limit and cooldown say. Otherwise a
            // show at 1000 with a cooldown of 600 allows the next from 1600 on; the sum is made in
            // long so that it cannot overflow an int.
            return RemoteConfig.CanShowBasedOnLevelInterval
                || isWithinLimit && ServerTime.NowEpoch >= (long)shown.LastShowTime + rules.CooldownTimeEpoch;
        }
    }

    /// <summary>
    /// Either is enough: with the record set, a player who is not connected now still counts.
    /// </summary>
    bool HasSignedIn => HasClaimedConnectionsRewards || IsSignedIn;

    /// <summary>What he gets if he signs in now: who has come by himself needs no thank-you.</summary>
    public RewardOptions GetConnectionRewards(AccountConnectViewOpenSource source)
    {
        // daily_rewards and deeplink share the last case, the banner's reward.
        var (feature, rewards) = source switch
        {
            AccountConnectViewOpenSource.settings => (Feature.DailyReward, []),
            AccountConnectViewOpenSource.login_view => (Feature.GameLoginView, RemoteConfig.Data.Rewards),
            _ => (Feature.DailyReward, [BannerConfig.ConnectionReward]),
        };
        // Whoever has signed in before gets an empty list, whatever the source.
        return new RewardOptions(Feature.GameLoginView, HasSignedIn ? [] : economy.RewardManager.GetIAPRewards(rewards, feature))
        {
            Placement = $"save_progress_{source}",
            AnimationType = RewardAnimationType.Economy,
        }.For("account", "thanks");
    }

    public void Connect()
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.FirebaseRemoteData.Add(BannerConfig);
        remote.UserProgress.PayBeforeLeaving = economy.RewardManager.PayBeforeLeaving;
        economy.MakeConnectionsBanner = MakeBanner;
        economy.App.MainMenu.Add(MainMenuPlace.Login, Invite);
        new AccountConnectDeeplink(this, remote).Connect();
    }

    /// <summary>For a popup with rewards; null when there is none for signing in.</summary>
    /// <param name="leave">The popup makes room.</param>
    public ConnectionsBanner? MakeBanner(Action leave)
    {
        bool isShown =
            remote.AccountConnectConfig.IsEnabled
            && BannerConfig is { IsFeatureEnabled: true, IsValidUserType: true, HasLevel: true }
            && !HasSignedIn;
        // An offer without rewards makes no banner; of several, the first is shown.
        if (!isShown || GetConnectionRewards(AccountConnectViewOpenSource.daily_rewards).Rewards is not [var reward, ..])
            return null;
        return new(reward)
        {
            Clicked = () =>
            {
                UIView.Open(() => new GameLoginView(this, AccountConnectViewOpenSource.daily_rewards));
                leave();
            },
        };
    }

    /// <summary>Lets the player sign in, and tells him how it went.</summary>
    /// <param name="showBusy">Hears that it begins, also when he tries again, and that it is over.</param>
    public void SignIn(AccountConnectSystem system, RewardOptions offered, Action<bool> showBusy)
    {
        string name = system.AccountDisplayName;
        // Kept because Accepted may set the record before the outcome is known; Stay puts this
        // value back.
        bool hadSignedIn = HasClaimedConnectionsRewards;
        showBusy(true);
        system.Login(
            isElsewhere => Accepted(offered, isElsewhere),
            (status, fetchRequired, isPrimaryDeviceUpdated) =>
            {
                Log.Info("ACC", $"{name} login button callback Status: {status} Fetch: {fetchRequired}");
                // Comes before status: with progress to fetch, the player has to choose first.
                if (fetchRequired)
                    UIView.Open(() => Ask(system, Stay));
                else if (status)
                    UIView.Open(() => new GameLoginSuccessView(this, name, offered, isPrimaryDeviceUpdated));
                else
                {
                    // Done before the retry can start, as SignIn reads the record again there.
                    Stay();
                    UIView.Open(() => new GameLoginFailView(name) { TryAgain = () => SignIn(system, offered, showBusy) });
                }
                showBusy(false);
            }
        );

        void Stay() => HasClaimedConnectionsRewards.SetValue(hadSignedIn);
    }

    /// <summary>
    /// system.Next must hold the account's progress by now; level and coins are read from it.
    /// </summary>
    AccountProgressView Ask(AccountConnectSystem system, Action stay)
    {
        return new(Convert.ToInt32(system.Next![economy.App.Level.Key]), economy.Coin.In(system.Next))
        {
            Accepted = () =>
            {
                // If Accept returns false, it goes on as if the player had declined.
                if (system.Accept())
                    device.Quit();
                else
                    Decline();
            },
            Declined = Decline,
        };

        void Decline()
        {
            system.Decline();
            stay();
        }
    }

    // What he was offered is his from this frame on. An account that has begun elsewhere has had its thank-you there.
    void Accepted(RewardOptions offered, bool isElsewhere)
    {
        // Tested before the record is set below, which would otherwise rule out the reward.
        if (!isElsewhere && !HasClaimedConnectionsRewards && offered.Rewards.Count > 0)
            economy.RewardManager.AddPendingRewards(offered);
        HasClaimedConnectionsRewards.SetValue(true);
    }

    public void Pay(RewardOptions promised) => economy.RewardManager.Pay(promised);

    IEnumerator<Wait> Invite(bool isLevelComplete)
    {
        // Goes through after a completed level, if the queue has shown nothing before it.
        if (isLevelComplete && CanShowLoginView && !economy.App.MainMenu.Queue.HasShown)
            yield return Wait.For(economy.App.MainMenu.Show(MakeInvitation));
    }

    GameLoginView MakeInvitation()
    {
        // Counted when the view is made, not when it is asked for, so an invitation that never
        // gets its turn uses up nothing of the limit.
        SaveDataJson.Change<GameLoginSaveData>(data =>
            (data.LastShowTime, data.LifetimeShownCount) = (ServerTime.NowEpoch, data.LifetimeShownCount + 1)
        );
        return new(this, AccountConnectViewOpenSource.login_view);
    }
}
