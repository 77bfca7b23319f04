/*
 * Shows the state of the daily coins and lets the player buy, wait or claim. Show runs in each
 * frame, but touches the button only when state, coins or remaining time differ from what _shown
 * remembers. Click asks the system afresh and picks one of three answers: the offer, the days
 * left, or the reward.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>The pass in the main menu: its price, the coins that wait, or when the next ones come.</summary>
public sealed class DailyRewardSubscriptionButton : MainMenuButton, IFrame
{
    const string UIName = "daily_reward_subscription_mm_icon";

    readonly DailyRewardSubscriptionSystem _system;
    (DailyRewardSubscriptionMacroState State, int Coins, int Time)? _shown;

    DailyRewardSubscriptionButton(DailyRewardSubscriptionSystem system)
    {
        _system = system;
        Toy = CoinCalendar.Icon;
        Show();
    }

    /// <returns>Null where there is nothing to be bought.</returns>
    public static DailyRewardSubscriptionButton? Create(DailyRewardSubscriptionSystem system) =>
        system.SubscriptionState == DailyRewardSubscriptionMacroState.Inactive ? null : new(system);

    void IFrame.Frame() => Show();

    protected override void Click()
    {
        AnalyticsButtonClickLogger.LogButtonClickEvent(UIName, "button_press", "main_menu", "button");
        if (_system.SubscriptionState != DailyRewardSubscriptionMacroState.Active)
            UIView.Open(() => new DailyRewardSubscriptionView(_system));
        else if (_system.PendingReward == 0)
            GenericFloaterView.Create(DailyRewardSubscriptionInviteDescription2.With(_system.DaysLeft));
        else if (Connectivity.CheckInternet())
            _system.GiveReward();
    }

    protected override void LanguageChanged()
    {
        // Null equals no state, so Show writes the words again although nothing else has changed.
        _shown = null;
        Show();
    }

    void Show()
    {
        var state = _system.SubscriptionState;
        bool isActive = state == DailyRewardSubscriptionMacroState.Active;
        int coins = isActive ? _system.PendingReward : 0;
        // The time counts only while it is on display. Otherwise it is 0, so that a running clock
        // does not cause a rewrite in each second.
        var now = (state, coins, isActive && coins == 0 ? _system.TimeToNextDay : 0);
        if (_shown == now)
            return;
        _shown = now;
        // The button removes itself when there is no longer anything to offer.
        if (state == DailyRewardSubscriptionMacroState.Inactive)
        {
            Destroy();
            return;
        }
        News = coins > 0 ? 1 : 0;
        // Waiting coins come before the countdown, and the price is left for a pass that is not
        // active.
        Words =
            coins > 0 ? $"{DailyRewardSubscriptionButtonClaim.With()}"
            : isActive ? CustomUtilities.TimeFromSecondsDoubleLetter(now.Item3)
            : _system.Price;
    }
}
