/*
 * Ties the daily gifts to the main menu, the remote configuration and the economy. Connect
 * registers the config, the button and a routine that may open the gifts unasked. That routine
 * asks CanShowByItself and then stores the start of the next day, which keeps it from opening
 * again until then.
 */
using TessaSort.App;
using TessaSort.Engine.Routines;

namespace TessaSort.Economy;

/// <summary>Gifts for players who come back every day.</summary>
public sealed class DailyRewardsContent
{
    // Tomorrow begins within this time, wherever the player lives.
    const int LongestDay = 2 * 24 * 60 * 60;

    readonly EconomyContent _economy;

    public DailyRewardsContent(EconomyContent economy, NotificationPermission notifications)
    {
        (_economy, NotificationPermission) = (economy, notifications);
        // App is read through _economy, which must be set by now. The debug actions below bind to
        // objects inside Data, so it has to exist before them.
        Data = new(App.Level, economy.RewardManager);
        App.DebuggerOptions.CreateAction("TemperFreeRewardRefreshTime", Data.FreeReward.End, isCheating: true, "Economy");
        App.DebuggerOptions.CreateAction("TemperRvRewardRefreshTime", Data.RvRewards.End, isCheating: true, "Economy");
    }

    public AppContent App => _economy.App;

    public IRewardManager RewardManager => _economy.RewardManager;

    public NotificationPermission NotificationPermission { get; }

    public DailyRewardData Data { get; }

    /// <summary>From when on the gifts may open by themselves again.</summary>
    public DBInt DailyRewardNextDayTime { get; } = new("DailyRewardNextDayTime", DBCollection.Local);

    /// <summary>Whoever has offers for players who have just taken their free gift.</summary>
    public Action? ShowFSP { get; set; }

    bool CanShowByItself
    {
        get
        {
            var config = Data.Config;
            // The force flag is enough alone, even for premium players; otherwise the player must
            // be without premium and have fewer coins than the threshold.
            bool isMeant =
                config.ForcePopupOnAppLaunch || !App.PremiumUser && _economy.Coin.Balance < config.MinimumCoinThresholdForAutoPopup;
            // The clock may have been ahead.
            bool isNewDay = ServerTime.NowEpoch >= DailyRewardNextDayTime || DailyRewardNextDayTime - ServerTime.NowEpoch > LongestDay;
            // A stored time three days ahead is 259,200 seconds, more than the 172,800 allowed,
            // and so does not hold the popup back. With no gift waiting nothing opens.
            return config.ViewEnabled
                && isMeant
                && isNewDay
                && !Data.CanShowAsLocked
                && (Data.HasCoinReward || Data.AvailableRvRewardsCount > 0);
        }
    }

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(Data.RemoteConfig);
        // Handed over as a function, since Create needs the config as it is when the button is
        // made, and may return null.
        App.MainMenu.Add(MainMenuSide.Right, () => DailyRewardButton.Create(this));
        App.MainMenu.Add(MainMenuPlace.LiveOps, _ => ShowDailyRewardPopup());
    }

    IEnumerator<Wait> ShowDailyRewardPopup()
    {
        if (!CanShowByItself)
            yield break;
        var today = Statics.Device.World.Clock.Calendar.Date;
        // Stored before the view is shown, so the day counts as used however the view is left.
        DailyRewardNextDayTime.SetValue(today.AddDays(1).ToEpoch());
        yield return Wait.For(App.MainMenu.Show(() => DailyRewardsView.Create(this)));
    }
}
