using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;
using TessaSort.Store;

namespace TessaSort.Daily;

/// <summary>
/// A pass that brings coins on thirty days. The player collects them in the main menu; those of days on which he was not there wait for him.
/// </summary>
public sealed class DailyRewardSubscriptionSystem(EconomyContent economy, IAPStore store) : ITessaIAPItem
{
    public const int NumOfDays = 30;

    const int DAY_DURATION = 24 * 60 * 60;

    // Who has closed the offer is not asked again before that. There always is the button.
    const int InviteRest = 7 * DAY_DURATION;

    // No document promises more, and nobody has paid for nothing, whatever has become of it since.
    const int MostDailyCoins = 100_000;
    const int UsualDailyCoins = 200;

    readonly DBInt _daysLeft = new("SubscriptionDaysLeft", DBCollection.UserState) { Least = 0, Join = new(Left) };

    // Of those days, all together: two passes may bring different ones, and two devices may each have bought one.
    readonly DBInt _coinsLeft = new("SubscriptionCoinsLeft", DBCollection.UserState) { Least = 0, Join = new(Left) };

    // What a pass brings each day whose order does not say it: those of older versions do not.
    readonly DBInt _promisedCoins = new("SubscriptionDailyCoins", DBCollection.Local) { Least = 0, Most = MostDailyCoins };

    // When the offer may next open by itself.
    readonly DBInt _subscriptionLastTime = new("SubscriptionLastTime", DBCollection.Local);

    // Days are known by the second with which they begin: the last one whose coins the player has, and that of the purchase.
    readonly DBInt _subscriptionLastLoginTime = new("SubscriptionLastLoginTime", DBCollection.UserState) { Join = Join.Greatest };
    readonly DBInt _subscriptionLastPlayedDate = new("SubscriptionLastPlayedDate", DBCollection.UserState) { Join = Join.Greatest };

    public DailyRewardSubscriptionRemoteConfig RemoteConfig { get; } = new();

    public DailyRewardSubscriptionMacroState SubscriptionState =>
        _daysLeft > 0 ? DailyRewardSubscriptionMacroState.Active
        : IsSubscriptionAvailable ? DailyRewardSubscriptionMacroState.InvitePending
        : DailyRewardSubscriptionMacroState.Inactive;

    /// <summary>What a pass brings each day that is bought now.</summary>
    public int DailyCoinRewardAmount => Math.Min(Data.DailyCoinReward, MostDailyCoins);

    /// <summary>The coins that wait to be collected.</summary>
    public int PendingReward => CoinsOf(DueDays);

    public int DaysLeft => _daysLeft;

    /// <summary>Seconds until there is more to collect.</summary>
    public int TimeToNextDay => _subscriptionLastLoginTime + DAY_DURATION - ServerTime.NowEpoch;

    public string Price => store.GetLocalizePrice(IAPItems.DailyPass);

    string ITessaIAPItem.SellerName => "DailyRewardSubscription";

    static int Today => ServerTime.Now.Date.ToEpoch();

    bool IsSubscriptionAvailable => Data is { IsEnabled: true, DailyCoinReward: > 0 } && economy.App.Level > Data.UnlockLevel;

    int DueDays => Math.Clamp((Today - _subscriptionLastLoginTime) / DAY_DURATION, 0, _daysLeft);

    int CoinsLeft => _coinsLeft > 0 ? _coinsLeft : _daysLeft * PromisedCoins;

    int CoinsOf(int days) => days > 0 ? (int)((long)CoinsLeft * days / _daysLeft) : 0;

    int PromisedCoins =>
        _promisedCoins > 0 ? _promisedCoins
        : DailyCoinRewardAmount > 0 ? DailyCoinRewardAmount
        : UsualDailyCoins;

    DailyRewardSubscriptionRemoteData Data => RemoteConfig.Data;

    MainMenuFeatures Menu => economy.App.MainMenu;

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        store.Goods.AddSeller(this);
        Menu.Add(MainMenuSide.Right, () => DailyRewardSubscriptionButton.Create(this));
        Menu.Add(MainMenuPlace.Offers, _ => MainMenuStart());
        economy.App.DebuggerOptions.CreateAction("DailyPassNextDay", SkipDay, isCheating: true, "Economy");
    }

    /// <summary>The player wants a pass that brings as much each day as he was told.</summary>
    public void Buy(IItemPurchase buyer, int dailyCoins) =>
        store.PurcahseItem(IAPItems.DailyPass with { Listener = this, Memo = $"{dailyCoins}" }, buyer);

    /// <summary>Gives the player all that waits for him.</summary>
    public void GiveReward()
    {
        if (PendingReward is not (> 0 and var coins))
            return;
        // By its days, since he may be on two devices on the same one.
        OwedStep[] days =
        [
            .. Enumerable
                .Range(1, DueDays)
                .Select(day => new OwedStep(
                    $"{_subscriptionLastLoginTime + day * DAY_DURATION}",
                    [new(CoinsOf(day) - CoinsOf(day - 1), RewardTypes.Coins)]
                )),
        ];
        _coinsLeft.SetValue(CoinsLeft - coins);
        _daysLeft.ApplyChange(-DueDays);
        _subscriptionLastLoginTime.SetValue(Today);
        economy.RewardManager.GiveReward(
            new RewardOptions(Feature.DailyRewardSubscription)
            {
                Placement = "daily_reward_subscription",
                AnimationType = RewardAnimationType.Economy,
            }.For("day", days)
        );
    }

    // What both devices have had is had once, and what either has bought is there.
    static object Left(object before, object here, object there)
    {
        var (had, mine, others) = (Convert.ToInt64(before), Convert.ToInt64(here), Convert.ToInt64(there));
        return mine > had && others > had ? mine + others - had
            : mine > had || others > had ? Math.Max(mine, others)
            : Math.Min(mine, others);
    }

    // A second one, bought on another device or paid for late, goes on after the first.
    void ITessaIAPItem.Purchased(string sku, string memo)
    {
        int dailyCoins = int.TryParse(memo, out int promised) ? promised : PromisedCoins;
        if (_daysLeft == 0)
        {
            _subscriptionLastPlayedDate.SetValue(Today);
            _subscriptionLastLoginTime.SetValue(Today - DAY_DURATION);
        }
        _coinsLeft.SetValue(CoinsLeft + NumOfDays * dailyCoins);
        _daysLeft.ApplyChange(NumOfDays);
        _subscriptionLastTime.SetValue(ServerTime.NowEpoch);
    }

    IEnumerator<Wait> MainMenuStart()
    {
        yield return Wait.Until(() => economy.App.IsFetchCompleted);
        CorrectDates();
        // Who has just come so far finds the button first.
        if (_subscriptionLastTime == 0 && IsSubscriptionAvailable)
            _subscriptionLastTime.SetValue(ServerTime.NowEpoch + DAY_DURATION);
        int rest = _subscriptionLastTime - ServerTime.NowEpoch;
        // In a visit in which nothing else has come.
        if (!Menu.Queue.HasShown && rest is <= 0 or > InviteRest)
            yield return Wait.For(Menu.Show(Invite));
    }

    DailyRewardSubscriptionView? Invite()
    {
        if (SubscriptionState != DailyRewardSubscriptionMacroState.InvitePending || !Connectivity.HasInternet)
            return null;
        _subscriptionLastTime.SetValue(ServerTime.NowEpoch + InviteRest);
        return new(this);
    }

    // The clock was fast when the pass was bought, and its days would begin only when the calendar has caught up.
    void CorrectDates()
    {
        int ahead = _subscriptionLastPlayedDate - Today;
        if (_daysLeft == 0 || ahead <= 0)
            return;
        _subscriptionLastPlayedDate.ApplyChange(-ahead);
        _subscriptionLastLoginTime.ApplyChange(-ahead);
    }

    void SkipDay()
    {
        _subscriptionLastPlayedDate.ApplyChange(-DAY_DURATION);
        _subscriptionLastLoginTime.ApplyChange(-DAY_DURATION);
    }
}
