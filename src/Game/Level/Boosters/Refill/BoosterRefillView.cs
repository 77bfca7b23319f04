/*
 * Sells one refill of a booster in a popup and tells its opener through _got. Coins are spent in
 * CoinRefillButtonPressed, a film is wired up in Film, and offer cards or the shop report a sale
 * to Bought. These ways meet in GoOn, which closes the popup and calls _got. Dismiss chooses
 * between going on, closing, and a second popup with the film alone. Frame closes the popup when
 * the level ends and otherwise keeps the film button up to date.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>The player wants a booster of which he has none: for coins, or for a film.</summary>
sealed class BoosterRefillView : UIView, IFrame
{
    readonly LevelContent _level;
    readonly Booster _booster;
    readonly Action _got;
    readonly Widget _toy;
    readonly RVButton? _film;
    readonly bool _isFilmOnly;
    /// <summary>
    /// Set once a card or the shop has sold something; from then on Dismiss counts as success.
    /// </summary>
    bool _isBought;

    /// <param name="got">He has one now.</param>
    /// <param name="isFilmOnly">He has declined to pay.</param>
    public BoosterRefillView(LevelContent level, Booster booster, Action got, bool isFilmOnly = false)
    {
        (_level, _booster, _got, _isFilmOnly) = (level, booster, got, isFilmOnly);
        UIName = $"booster_refill_{booster.AnalyticsName}{(Economy.PopupBundleEnabled ? "_bundle" : "")}";
        PurchaseIntent = $"refill_{booster.AnalyticsName}";
        ShowActionType = GlobalViewActionType.BoosterRefill;
        this.KeyWord = booster.NameText;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 44;
        _toy = new() { Size = new(440), Picture = booster.Reward.Icon };
        // The vacuum goes with the hammer in all but its films: there are none for it.
        if (booster.Type != BoosterType.Vacuum && (isFilmOnly || !booster.IsSeparateViewRVEnable) && HasFilms)
            _film = Film();
        Content =
        [
            new Showcase(Niche.Day(520), foot: 360) { Children = [_toy] },
            new Label { KeyWord = booster.UnlockText, Style = Palette.Current.Card.Text(54) },
            .. Economy.IsCoinEnabled && !isFilmOnly ? new[] { Coins() } : [],
            .. _film is null ? [] : new[] { _film },
            .. !isFilmOnly
            && _level.Economy.MakeOfferCards?.Invoke(
                booster.StoreOpenSource,
                Bought,
                $"booster_refill_{booster.Type}_offer_card".ToLowerInvariant(),
                GoOn
            )
                is { } cards
                ? new[] { cards }
                : [],
        ];
    }

    BoosterEconomyInfo Economy => _booster.EconomyInfo;

    /// <summary>
    /// Also true when the films are used up but a waiting time is known, so that the button can
    /// stay and count down.
    /// </summary>
    bool HasFilms => _booster.IsRVRefillAvailable || _booster.RemainingRVTime is not null;

    (int Amount, int Price) Offer =>
        Economy.PopupBundleEnabled ? (Math.Max(1, Economy.PopupBundleAmount), Economy.PopupBundlePrice) : (1, Economy.CoinPrice);

    protected override void Started() => _toy.Breathe(0.05f);

    // Who does not want to pay may still want to see a film.
    protected override void Dismiss()
    {
        // After a purchase, closing must still call _got, and no film is offered on top.
        if (_isBought)
        {
            GoOn();
            return;
        }
        // The film popup follows only if a film is ready now; a waiting time is not enough.
        // _isFilmOnly keeps that second popup from opening another when it is dismissed too.
        Close();
        if (!_isFilmOnly && _booster is { Type: not BoosterType.Vacuum, IsSeparateViewRVEnable: true, IsRVRefillAvailable: true })
            Open(() => new BoosterRefillView(_level, _booster, _got, isFilmOnly: true));
    }

    void IFrame.Frame()
    {
        // Tiles go on under it, and nothing helps any more.
        if (_level.GameState.GameLoop is { IsFail: true } or { IsComplete: true })
            Close();
        else
            ShowFilms();
    }

    /// <summary>
    /// Amount and price come from Offer. A popup bundle with amount 0 still sells one, at the
    /// bundle's price; without a bundle it is one for CoinPrice.
    /// </summary>
    Button Coins()
    {
        var button = new BuyButton { KeyWord = BoosterRefillBuy };
        var promise = button.Add(new PromiseTag(_booster.Reward.Icon, ""));
        var quote = new Quote<(int Amount, int Price)>(
            this,
            () => Offer,
            offer => (promise.Text, button.Price) = ($"x{offer.Amount}", offer.Price)
        );
        quote.Show();
        button.Clicked = () =>
        {
            if (quote.Holds())
                CoinRefillButtonPressed();
        };
        return button;
    }

    RVButton Film()
    {
        var button = new RVButton
        {
            KeyWord = GenericFree,
            // Films are counted by it, and bring one whatever the bundle has.
            Reward = new(Feature.None, new IAPReward(1, _booster.Reward))
            {
                Placement = $"booster_refill_{_booster.AnalyticsName}",
                Callback = GoOn,
            },
            Earned = _booster.RVWatched,
        };
        button.Add(new PromiseTag(_booster.Reward.Icon, "x1"));
        return button;
    }

    // With none left for today, the button says when there are some again.
    void ShowFilms()
    {
        // A button that has been pressed keeps its text and state, whatever the booster reports
        // meanwhile.
        if (_film is not { ButtonPressed: false } film)
            return;
        bool isReady = _booster.IsRVRefillAvailable;
        film.IsEnabled = isReady;
        film.Text = isReady ? $"{GenericFree.With()}" : CustomUtilities.TimeFromSecondsDoubleLetter(_booster.RemainingRVTime ?? 0);
    }

    void CoinRefillButtonPressed()
    {
        // Read once, so that the balance check, the spending, the analytics and the reward all use
        // the same numbers.
        var (amount, price) = Offer;
        LogUIInteraction($"{GetUIName()}_coin", UIViewAction.button_press, $"{GetUIName()}_coin", "popup");
        var bought = new RewardAnalyticsData(_booster.AnalyticsName, amount, "booster");
        // A balance equal to the price is enough: with 100 coins and a price of 100 the shop stays
        // shut. With 99 it opens, nothing is spent here, and this popup waits for Bought and GoOn.
        if (_level.Economy.Coin.Balance < price)
            _level.GameState.OpenShop(_booster.StoreOpenSource, purchased: Bought, seen: GoOn);
        else if (_level.Economy.Coin.Spend(price, GetUIName(), bought))
        {
            // Given only after Spend has returned true; otherwise the popup stays as it is and
            // _got is not called.
            _level.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(amount, _booster.Reward)));
            GoOn();
        }
    }

    void Bought()
    {
        // Only notes the sale. Closing is left to GoOn, which cards and shop receive as a callback
        // of its own, or to Dismiss.
        _isBought = true;
        StopOffering();
    }

    void GoOn()
    {
        // Several callbacks lead here, and Frame may have closed the popup before one of them
        // comes. Without this check _got could run for a popup that is gone, or twice.
        if (!IsOpen)
            return;
        Close();
        _got();
    }
}
