/*
 * Offers the player ways to get lives back: paying coins for all that are missing, watching a film
 * for one, or taking an offer card. The constructor builds every widget once, and Show then only
 * switches them on and off from the figures of the life system, which Frame has it compare again
 * and again. Buying, going on and the store's callbacks meet in _isRefilled. When the view closes,
 * that flag alone decides whether Refilled or Declined is called.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>How many lives there are, when the next one comes, and how to have more of them now.</summary>
public sealed class RefillLivesView : UIView, IFrame
{
    /// <summary>
    /// One string serves as the view's name, the purchase intent and the placement of the film, so
    /// changing it changes all of them in the reports.
    /// </summary>
    const string Intent = "lives_refill";

    // The hearts fly to the header before the player goes on, unless he is in a hurry.
    const float RefillTime = 2.2f;

    readonly EconomyContent _economy;
    readonly Showcase _asleep = HeartFriend.Show(isAwake: false);
    readonly Showcase _awake = HeartFriend.Show(isAwake: true);
    readonly Pill _time = new()
    {
        Size = new(760, 118),
        Icon = new Art("clock") { Tint = Palette.Current.Symbol },
        IconSize = 70,
        TextSize = 54,
    };
    readonly BuyButton _buy = new() { KeyWord = RefillLivesTitle };
    readonly RVButton _film = new()
    {
        KeyWord = GenericFree,
        Reward = new(Feature.None, new IAPReward(1, RewardTypes.WalletLives))
        {
            Placement = Intent,
            AnimationType = RewardAnimationType.Economy,
        },
    };
    readonly Quote<int> _price;
    readonly Widget? _offers;
    readonly Button _done = new() { KeyWord = GenericContinue };
    (int Missing, int Time, bool IsInfinite)? _shown;
    /// <summary>
    /// Must be set before Close, because the Closed handler reads it to choose between Refilled and
    /// Declined.
    /// </summary>
    bool _isRefilled;

    public RefillLivesView(EconomyContent economy)
    {
        _economy = economy;
        ShowActionType = GlobalViewActionType.Refill;
        UIName = PurchaseIntent = Intent;
        TitleTone = Palette.Current.Violet;
        HasClose = true;
        Spacing = 40;
        string place = economy.App.GlobalViewListener == economy.App.MainMenuState ? "mm" : "ingame";
        _offers = economy.MakeOfferCards?.Invoke(StoreOpenSource.Lives, Bought, $"out_of_lives_{place}_offer_card", GoOn);
        var footer = Footer();
        Content = [_asleep, _awake, _time, _buy, _film, _done, .. new Widget?[] { _offers, footer }.OfType<Widget>()];
        // Below the coins and lives.
        Lowered = _offers is not null && footer is { Visible: true } ? footer.Size.Y / 2 : 0;
        _price = new(this, () => Price, price => _buy.Price = price);
        _buy.Clicked = BuyRefill;
        _film.Add(new PromiseTag(RewardTypes.WalletLives.Icon, "+1"));
        // The callback is added here since a field initializer can't refer to an instance method.
        _film.Reward = _film.Reward with { Callback = FilmSeen };
        _done.Clicked = GoOn;
        // Fills the widgets before the first frame; it has to come after _price is set, which Show
        // uses.
        Show();
        // Refilled and Declined are init properties, set only after this constructor has run, so
        // they are looked up at closing time.
        Closed = () => (_isRefilled ? Refilled : Declined)?.Invoke();
    }

    /// <summary>The player has come for a life, and has it. Without, he only looks at them, and stays.</summary>
    public Action? Refilled { get; init; }

    public Action? Declined { get; init; }

    LifeSystem Lives => _economy.LifeSystem;

    /// <summary>
    /// With room for 5 lives and 2 left, 3 are missing.
    /// </summary>
    int Missing => Lives.MaxLivesCount - Lives.GetLivesCount();

    /// <summary>
    /// Pays for the whole refill, not for one life: 3 missing at 100 coins each cost 300, and the
    /// price falls as lives come back.
    /// </summary>
    int Price => _economy.EconomySystem.LivePrice * Missing;

    protected override void Started()
    {
        _asleep.Breathe(0.02f);
        _awake.Breathe(0.02f);
    }

    // Who leaves without a life may want to hear when his lives are back.
    protected override void Dismiss()
    {
        // The view stays open only if the player has no life and AskForLives returns true. Without
        // notifications the call yields null, which is not true, so it closes.
        if (Lives.HasLife || _economy.Notifications?.AskForLives() != true)
            Close();
    }

    void IFrame.Frame() => Show();

    // He is first asked in a view of its own.
    NotificationFooterCheckBox? Footer() =>
        _economy.Notifications is { } permission ? new(permission, isDue: !permission.LivesRefillFTUE) : null;

    void Show()
    {
        // Runs each frame, so the widgets are touched only when one of these three figures
        // changes. _shown starts as null, which lets the first call through.
        var now = (Missing, Lives.GetRemainingTime(), Lives.IsInfiniteLivesBoosterActive);
        if (_shown == now)
            return;
        _shown = now;
        var (missing, time, isInfinite) = now;
        // Endless lives count as not waiting even with lives missing, so the player then sees the
        // waking heart and the button to go on.
        bool isWaiting = missing > 0 && !isInfinite;
        this.KeyWord = Lives.HasLife ? RefillLivesHeader : RefillOutOfLives;
        _asleep.Visible = _buy.Visible = isWaiting;
        _awake.Visible = _done.Visible = !isWaiting;
        // An offer holder without children stays hidden.
        _offers?.Visible = isWaiting && _offers.Children.Count > 0;
        _film.Visible = isWaiting && _economy.EconomySystem.LivesEconomyInfo.IsRVEnabled;
        _price.Show();
        _time.KeyWord =
            isInfinite ? RefillLivesInfiniteActiveForTxt.With(LivesCounter.TextOf(time))
            : time > 0 ? RefillLivesNextLife.With(LivesCounter.TextOf(time))
            : RefillLivesFull;
    }

    void BuyRefill()
    {
        // The price moves with the missing lives, so a tap buys nothing unless the quoted one
        // still holds.
        if (!_price.Holds())
            return;
        var bought = new RewardAnalyticsData(Intent, 5, "collection");
        // Too few coins lead to the store instead. Lives are given only after Spend has succeeded.
        if (_economy.Coin.Balance < Price)
            _economy.OpenStore?.Invoke(StoreOpenSource.Lives, purchased: Bought, seen: GoOn);
        else if (_economy.Coin.Spend(Price, GetUIName(), bought))
        {
            LogUIInteraction(GetUIName(), UIViewAction.button_press, GetUIName(), "popup");
            _economy.RefillLives();
            // Marked before the wait, so a player who closes the view while the hearts still fly
            // is treated as refilled.
            Bought();
            this.After(RefillTime, GoOn);
        }
    }

    /// <summary>
    /// The life itself comes from the button's reward. Without a Refilled handler the view stays
    /// open, and Show adapts it to the new count.
    /// </summary>
    void FilmSeen()
    {
        if (Refilled is not null)
            GoOn();
    }

    // However he leaves from now on, he has what he came for.
    void Bought() => _isRefilled = true;

    /// <summary>
    /// Also behind the continue button, so leaving that way calls Refilled even if nothing was
    /// bought.
    /// </summary>
    void GoOn()
    {
        Bought();
        Close();
    }
}
