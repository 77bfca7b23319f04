/*
 * Fills a dictionary with page names for the daily offers, each bound to an action that prepares a
 * device and opens a view. AddTo itself builds no game; that happens when an entry is invoked with
 * its Device. Pass, Wheel and Daily all start from Menu, and the last two put a local document in
 * place of the remote config and set the player's progress before they create the view. What the
 * player does afterwards is played by callbacks on the root node, timed in seconds.
 */
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Level;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>What every day brings: gifts, the wheel, the pass.</summary>
static class DailyPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // The player has just won a level and closes the wheel, which then says what is missing.
        pages["opening-wheel"] = device =>
        {
            // The level moves from 31 to 32 before it is marked complete, as after a win. The
            // later times build on each other: 8.9 closes whatever is open, 9 creates the wheel,
            // 10 closes it. If no wheel is found by then, the last step does nothing.
            var game = Later(device, 31);
            game.App.Level.SetValue(32);
            game.Level.IsLevelComplete.SetValue(true);
            device.World.Root.After(8.9f, device.World.Root.CloseAll);
            device.World.Root.After(9, () => SpinWheelView.Create(game.SpinWheel));
            device.World.Root.After(10, () => device.World.Root.Find<SpinWheelView>()?.Close());
        };
        pages["opening-wheel-locked"] = device => Later(device, 5);
        pages["pass"] = device => UIView.Open(() => new DailyRewardSubscriptionView(Pass(device)));
        // Calls the purchase callback directly on the system that Pass returns, so the page
        // doesn't depend on a payment being played through.
        pages["pass-bought"] = device => ((ITessaIAPItem)Pass(device)).Purchased("");
        pages["welcome-back"] = device =>
        {
            var economy = Menu(device);
            // The config goes in before GiveReward is called, so that the reward is worked out
            // from this document.
            economy.WelcomeBackRewardSystem.RemoteConfig.RemoteJsonVariable.SetValue(Document("WelcomeBackRewardRemoteConfig"));
            _ = new BoosterSystem(economy);
            device.World.Root.Run(economy.WelcomeBackRewardSystem.GiveReward());
        };
        pages["wheel"] = device => Wheel(device, 24);
        pages["wheel-waits"] = device => Wheel(device, 22);
        // It is spun in the first second.
        pages["wheel-cards"] = device => Wheel(device, 40, hasCards: true);
        // Wheel is evaluated as an argument, so the view is created at once and only the press
        // waits 0.9 seconds.
        pages["wheel-spins"] = device => device.World.Root.After(0.9f, Wheel(device, 24).SpinButtonPressed);
        pages["daily"] = device => Daily(device, gifts: 4, films: 1);
        pages["daily-last"] = device => Daily(device, gifts: 6, films: 2, hasCards: true);
        pages["daily-waits"] = device => Daily(device, gifts: 2, films: 4, isTaken: true);
        // The player takes what there is in the first second.
        pages["daily-collect"] = device => device.World.Root.After(1, Daily(device, gifts: 4, films: 1).FreeClaimButtonPressed);
        // He comes back from a film in the first second.
        pages["daily-film"] = device =>
        {
            // With films: 1, Daily has claimed film 0, so index 1 picks the next one in the view's
            // order.
            var gift = Daily(device, gifts: 4, films: 1).FindAll<DailyRvReward>().ElementAt(1);
            // The two delegates are joined into one: Earned runs first, then the reward's
            // callback. The callback is read now, not when the second is over.
            device.World.Root.After(1, gift.Earned + gift.Reward.Callback!);
        };
    }

    /// <summary>
    /// The system is created inside the fill callback, because it needs the economy that Menu hands
    /// over. Menu therefore has to run the callback before it returns, or the result would still be
    /// null.
    /// </summary>
    static DailyRewardSubscriptionSystem Pass(Device device)
    {
        Configure(device, "DailyRewardSubscriptionRemoteConfig");
        DailyRewardSubscriptionSystem pass = null!;
        Menu(
            device,
            fill: economy =>
            {
                var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
                pass = new(economy, new(device, economy.App, payments, economy));
                pass.Connect(new(device, economy.App));
            }
        );
        return pass;
    }

    static SpinWheelView Wheel(Device device, int level, bool hasCards = false)
    {
        var economy = Menu(device);
        // An empty sequence stands in for the opening of card packs, so that step ends at once
        // without a view of its own.
        if (hasCards)
            economy.RewardManager.OpenCardPacks = (_, _, _) => Enumerable.Empty<Wait>().GetEnumerator();
        _ = new BoosterSystem(economy);
        economy.App.Level.SetValue(level);
        var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
        var wheel = new SpinWheelContent(device, economy, new(device, economy.App, payments, economy));
        wheel.SpinWheelData.RemoteConfig.RemoteJsonVariable.SetValue(Document("SpinWheelRemoteConfig"));
        return SpinWheelView.Create(wheel)!;
    }

    /// <summary>
    /// Gifts is the index of the current free gift and films the number of film rewards already
    /// claimed. For gifts: 6, films: 2 the index becomes 6 and films 0 and 1 are claimed.
    /// </summary>
    static DailyRewardsView Daily(Device device, int gifts, int films = 0, bool isTaken = false, bool hasCards = false)
    {
        var economy = Menu(device);
        if (hasCards)
            economy.RewardManager.OpenCardPacks = (_, _, _) => Enumerable.Empty<Wait>().GetEnumerator();
        var boosters = new TimedBoosterSystem(new(economy), economy);
        boosters.Config.RemoteJsonVariable.SetValue(Document("TimedBoosterConfig"));
        var daily = new DailyRewardsContent(device, economy, Permission);
        daily.Data.RemoteConfig.RemoteJsonVariable.SetValue(Document("DailyRewardsRemoteConfig"));
        daily.Data.FreeRewardCurrentIndex.SetValue(gifts);
        for (int i = 0; i < films; i++)
            daily.Data.RvRewardClaimed(i);
        // Has to follow the setting of the index, since the claim is meant for the gift chosen
        // there.
        if (isTaken)
            daily.Data.ClaimFreeReward();
        return DailyRewardsView.Create(daily)!;
    }
}
