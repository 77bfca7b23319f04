/*
 * Draws the main menu entry for the pass and decides from the subscription state and the waiting
 * coins what it shows and what a press does. Create gives no entry while the state is Inactive,
 * and UpdateTimer destroys one whose state has become so. The coins, days and times are read from
 * the system at each refresh or press; only the sentence with the daily amount is fixed in the
 * constructor.
 */
using TessaSort.App;
using TessaSort.Economy;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>The pass in the main menu: its price, the coins that wait, or when the next ones come.</summary>
public sealed class DailyRewardSubscriptionButton : GameEventButtonBase
{
    readonly DailyRewardSubscriptionSystem _system;

    DailyRewardSubscriptionButton(DailyRewardSubscriptionSystem system)
        : base("daily_reward_subscription_mm_icon")
    {
        _system = system;
        Title = ShopCardDynamicDailyRewardSubscription;
        Sentence = DailyRewardSubscriptionInviteDescription1.With(system.DailyCoinRewardAmount);
        Kind = MainMenuButtonKind.Gift;
        Toy = CoinCalendar.Icon;
        UpdateTimer();
    }

    /// <returns>Null where there is nothing to be bought.</returns>
    public static DailyRewardSubscriptionButton? Create(DailyRewardSubscriptionSystem system) =>
        system.SubscriptionState == DailyRewardSubscriptionMacroState.Inactive ? null : new(system);

    protected override void ButtonPressed()
    {
        // Only InvitePending gets to the offer in practice, since UpdateTimer removes an Inactive
        // entry. Coins that wait are given only with a connection.
        if (_system.SubscriptionState != DailyRewardSubscriptionMacroState.Active)
            UIView.Open(() => new DailyRewardSubscriptionView(_system));
        else if (_system.PendingReward == 0)
            GenericFloaterView.Create(DailyRewardSubscriptionInviteDescription2.With(_system.DaysLeft));
        else if (Connectivity.CheckInternet())
            _system.GiveReward();
    }

    protected override void UpdateTimer()
    {
        var state = _system.SubscriptionState;
        if (state == DailyRewardSubscriptionMacroState.Inactive)
        {
            Destroy();
            return;
        }
        bool isActive = state == DailyRewardSubscriptionMacroState.Active;
        // With 400 coins waiting the words ask to claim, with none they count down to the next
        // day, and without a pass they are the price.
        bool hasCoins = isActive && _system.PendingReward > 0;
        News = hasCoins ? 1 : 0;
        State = hasCoins ? MainMenuButtonState.Reward : MainMenuButtonState.Running;
        Words =
            hasCoins ? LocalizeString.Get(DailyRewardSubscriptionButtonClaim)
            : isActive ? CustomUtilities.TimeFromSecondsDoubleLetter(_system.TimeToNextDay)
            : _system.Price;
    }
}
