/*
 * Ties the daily gifts to the rest of the game. The constructor makes the gift data and the offers
 * that may follow a claim; Connect then hands over the schedule and registers remote settings, the
 * notification, the deeplink and the menu entries. The popup opens by itself from its menu place
 * under the strict CanShowByItself, which also spends the day, while the deeplink asks just for
 * IsOpen.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.LiveOps;
using TessaSort.Offers;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>Gifts for players who come back every day.</summary>
public sealed class DailyRewardsContent
{
    const int SecondsOfDay = 24 * 60 * 60;

    readonly EconomyContent _economy;
    /// <summary>
    /// Null until Connect. IsThere compares the answer with false, so without a schedule the gifts
    /// count as scheduled.
    /// </summary>
    GameEventsConfig? _schedule;

    public DailyRewardsContent(Device device, EconomyContent economy, NotificationPermission notifications)
    {
        (_economy, NotificationPermission) = (economy, notifications);
        Data = new(App.Level, economy.RewardManager);
        FSPDailyRewardSystem = new(device.World.Root, economy);
        App.DebuggerOptions.CreateAction("ResetDailyRewardFree", Data.FreeReward.End, isCheating: true, "Utilities");
        App.DebuggerOptions.CreateAction("ResetDailyRewardFilms", Data.RvRewards.End, isCheating: true, "Utilities");
    }

    public AppContent App => _economy.App;

    public IRewardManager RewardManager => _economy.RewardManager;

    public Func<Action, Widget?>? MakeConnectionsBanner => _economy.MakeConnectionsBanner;

    public NotificationPermission NotificationPermission { get; }

    public DailyRewardData Data { get; }

    /// <summary>From when on the gifts may open by themselves again.</summary>
    public DBInt DailyRewardNextDayTime { get; } = new("DailyRewardNextDayTime", DBCollection.Local);

    public FSPDailyRewardSystem FSPDailyRewardSystem { get; }

    /// <summary>The schedule has the gifts today, and lets who is not far enough see them with a padlock.</summary>
    public bool IsThere => Data.Config.ViewEnabled && _schedule?.Has(GameEventType.DailyReward, Data.CanShowAsLocked) != false;

    bool IsOpen => IsThere && !Data.CanShowAsLocked;

    /// <summary>
    /// Forcing it reaches everybody; otherwise the player must not be premium and must hold fewer
    /// coins than the threshold. A stored time more than 86400 seconds ahead is ignored: with now
    /// at 1000000, a stored 1050000 holds the popup back, but 1100000 does not.
    /// </summary>
    bool CanShowByItself
    {
        get
        {
            var config = Data.Config;
            bool isMeant =
                config.ForcePopupOnAppLaunch || !App.PremiumUser && _economy.Coin.Balance < config.MinimumCoinThresholdForAutoPopup;
            // The clock may have been ahead.
            bool isNewDay = ServerTime.NowEpoch >= DailyRewardNextDayTime || DailyRewardNextDayTime - ServerTime.NowEpoch > SecondsOfDay;
            return IsOpen && isMeant && isNewDay && (Data.HasCoinReward || Data.AvailableRvRewardsCount > 0);
        }
    }

    /// <summary>
    /// Call it once: both log events are static and gather listeners, so a second call would report
    /// each offer twice.
    /// </summary>
    public void Connect(RemoteContent remote, OffersContent offers, GameEventsConfig schedule, AnalyticsSystem reports)
    {
        _schedule = schedule;
        FSPDailyRewardSystem.LogFSPShownFirebase += reports.LogFSPEvent;
        FSPDailyRewardSystem.LogFSPPurchasedFirebase += reports.LogFSPEvent;
        // Worked out anew at each call, so it follows what the buttons hold at that moment.
        FSPDailyRewardSystem.Offers = () =>
            [.. offers.Buttons.Where(button => button.CurrentOffer is not PiggyBankIAPOffer { CanBreakPiggy: false })];
        // An offer opened there is noted as seen, so ShowFSP passes over it until the list is
        // cleared.
        offers.OfferOpened = FSPDailyRewardSystem.AddOffer;
        remote.FirebaseRemoteData.Add(Data.RemoteConfig);
        remote.FirebaseRemoteData.Add(FSPDailyRewardSystem.RemoteConfig);
        // The function gives the seconds until the free gift, or NEVER while IsOpen is false.
        remote.LocalNotification.Add(
            new(3, "daily_reward", () => IsOpen ? Data.FreeReward.GetRemainingTime() : MobileNotification.NEVER)
            {
                Lines = static () =>
                    [
                        (LocalNotificationsFreeRewardTitle, LocalNotificationsYourDailyRewardsCollect.With("🪙", "👈")),
                        (LocalNotificationsFreeRewardTitle, LocalNotificationsDailyRewardsReady.With("🎁", "👈")),
                    ],
                // The menu shows the gifts by itself.
                Opened = static () => true,
            }
        );
        remote.DeeplinkOfferSystem.Add("dailyreward", () => IsOpen ? DailyRewardsView.Create(this) : null);
        App.MainMenu.Add(MainMenuSide.Right, () => DailyRewardButton.Create(this));
        App.MainMenu.Add(MainMenuPlace.DailyReward, _ => App.MainMenu.Show(ShowDailyRewardPopup));
    }

    // Its day begins with that of the gifts, wherever the player lives. It is only used up when the popup really opens.
    DailyRewardsView? ShowDailyRewardPopup()
    {
        if (!CanShowByItself)
            return null;
        // Written before the view is made, so another call on the same day stops at the check
        // above. Opened at 14:00, it blocks the popup for the ten hours to midnight.
        DailyRewardNextDayTime.SetValue(ServerTime.Now.Date.AddDays(1).ToEpoch());
        return DailyRewardsView.Create(this);
    }
}
