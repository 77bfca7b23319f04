/*
 * Shows one piggy bank offer, lets its coins rise from the number last seen to the present one,
 * and sells the breaking of it. The constructor builds the parts and shows the old number; Started
 * then counts up, and Arrive wakes the price button if there is enough. Show is the one way by
 * which bar, piggy, tiers and text get their number, so they agree at every step of the count.
 * Dismiss may put a PiggyBankQuestion in front of leaving, and PurchaseSuccess plays the breaking
 * and closes both. LoseTime swaps _offer for a changed copy, so later decisions must read that
 * field.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;
using static TessaSort.Offers.PiggyBankOfferType;

namespace TessaSort.Offers;

/// <summary>
/// The player's piggy bank. It shows how the coins have risen since he last looked, and can be broken when there are enough. What it is
/// now is up to its offer; breaking it changes nothing here.
/// </summary>
public sealed class PiggyBankView : OfferView
{
    const string QuitPlacement = "piggy_bank_quit_view";
    const float CoverTime = 0.2f;
    const float CountTime = 1.5f;
    const float PiggySize = 2.4f;

    // When the card is there.
    const float CountDelay = 0.4f;
    const float IntroductionDelay = 0.5f;

    readonly IAPStore _store;
    readonly Widget _place = new() { Offset = new(-36, 130) };
    readonly PiggyStand _stand;
    readonly Label _words = new()
    {
        Style = Palette.Current.Card.Text(50) with { IsHeavy = false },
        MostWidth = 830,
        MostHeight = 130,
    };
    readonly ProgressBar _bar = new()
    {
        Size = new(846, 104),
        Rounding = 52,
        Tone = Palette.Current.Yellow,
        HasNumber = true,
        IsGlossy = true,
        Seconds = 0,
    };
    readonly PiggyTiers? _tiers;
    readonly PiggyPrice _price;
    readonly bool _isNew;
    PiggyBankIAPOffer _offer;
    /// <summary>
    /// What breathes once the piggy can be broken: the next piggy from Bar or the pill from Goods.
    /// Goods runs after Bar and wins if both set it; otherwise this stays null.
    /// </summary>
    Widget? _call;
    PiggyBankQuestion? _question;

    public PiggyBankView(IAPStore store, PiggyBankIAPOffer offer, string intent)
        : base(store, offer, intent)
    {
        (_store, _offer) = (store, offer);
        // Nobody has opened it yet.
        _isNew = offer is { ShowIntroPopup: true, CanBreakPiggy: false } && offer.Listener?.CanShowNotification(offer) == true;
        this.KeyWord = PiggyBankTitle;
        TitleTone = Palette.Current.Red;
        // The order counts: a last chance that can still be broken keeps its own name even if the
        // offer has tiers.
        UIName =
            offer is { IsLastChance: true, CanBreakPiggy: true } ? "piggy_bank_last_chance"
            : offer.HasTiers ? "piggy_bank_tiers"
            : offer.PiggyName;
        Crown.Add(
            new Widget
            {
                Offset = new(0, 400),
                Size = new(1250, 1300),
                Picture = new Spot(0),
                Color = Color.Rgb(0xFF9AC8, 0.75f),
            }
        );
        Crown.Add(_place);
        Lowered = 330;
        Add(_stand = new(_place, PiggySize, offer.IsSuperPiggyActive));

        _bar.Most = offer.MaxAmount;
        _price = new(PriceOf(offer.IAPItem!), offer, store);
        if (offer.HasTiers)
        {
            // The button starts with the highest tier that the seen coins had reached, and Reach
            // brings the newer one later. With tiers at 100, 200 and 300, 120 seen and 250 there
            // now, it starts with the first tier and ends with the second. If none was reached,
            // FindLast gives null and the tag stays hidden. This needs the items in rising order.
            _tiers = new(offer);
            _price.ShowValue(offer.Items.FindLast(step => PiggyBankIAPOffer.IsTier(step) && PiggyBankIAPOffer.CapacityOf(step) <= Seen));
        }
        if (Time.Visible)
            Time.Ended = LoseTime;
        Content =
        [
            offer.PiggyBankType is TLE or UnlockedTiers ? WithInfoButton(_words) : _words,
            .. _tiers is null ? [Bar()] : new Widget[] { _tiers },
            Goods(),
            _price.Button,
        ];
        // This comes last, because Show writes to _stand and _tiers, which have to be made by
        // then.
        Show(Seen);
    }

    /// <summary>Hears where the player pays for it, for the reports.</summary>
    public IAPIntent? Intent { get; init; }

    /// <summary>The same piggy on its button: what is in it, and whether it can be broken.</summary>
    public static OfferLook Look(IAPStore store, IAPIntent intent) =>
        new(
            "piggy_bank",
            static offer => PiggyPictures.Of((PiggyBankIAPOffer)offer),
            (offer, reason) => new PiggyBankView(store, (PiggyBankIAPOffer)offer, reason) { Intent = intent }
        )
        {
            Title = PiggyBankTitle,
            Sentence = PiggyBankInfoViewCollectCoinsTxt,
            Tone = Palette.Current.Teal,
            Fullness = static offer => (offer as PiggyBankIAPOffer)?.Fullness,
            Words = static offer =>
                offer is PiggyBankIAPOffer { IsLastChance: false } piggy
                    ? $"{CustomUtilities.FormatNumberWithSpaces(piggy.Coins)}/{CustomUtilities.FormatNumberWithSpaces(piggy.MaxAmount)}"
                    : LocalizeString.Get(PiggyBankButtonLastChanceToBuyTxt),
            Value = static offer =>
                offer switch
                {
                    PiggyBankIAPOffer { DiscountIAPItem: not null } sale => sale.DiscountPctValue,
                    PiggyBankIAPOffer { CanBreakPiggy: true, Item: { } step } => step.ExtraValueTag,
                    _ => 0,
                },
            IsReady = static offer => offer is PiggyBankIAPOffer { CanBreakPiggy: true },
        };

    // The player sees them come out of it.
    public override RewardOptions ShowOptions => new(Feature.None);

    /// <summary>
    /// Where the count starts. If more was seen than is there now, the old number belongs to no
    /// rise, so 500 seen with 120 present counts from 0.
    /// </summary>
    int Seen => _offer.SeenCoins <= _offer.Coins ? _offer.SeenCoins : 0;

    /// <summary>
    /// Goods asks this once while the view is built, Dismiss at the moment of leaving. Time that
    /// runs out in between therefore still brings up the question.
    /// </summary>
    bool CanShowConfirmationPopup => _offer is { IsLastChance: true, CanBreakPiggy: true };

    public override void PurchaseSuccess(TessaIAPItem item)
    {
        // Close and not Dismiss: the latter would also call back and close this view before the
        // breaking covers it.
        _question?.Close();
        // The next one is the player's already.
        bool isNextSuper = Offer.Listener is PiggyBankOffersSystem { CurrentOffer.IsSuperPiggyActive: true };
        PiggyBankBreak.Play(item.Rewards, _stand, isNextSuper);
        // When it is dark in front of it.
        World.Root.After(
            CoverTime,
            () =>
            {
                // The player may have closed the view during the wait, which runs on the world's
                // root and not on this view.
                if (IsOpen)
                    Close();
            }
        );
    }

    protected override void Started()
    {
        base.Started();
        _place.Scale = default;
        _place.ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(0.2f);
        if (_isNew)
            this.After(IntroductionDelay, ShowInfoView);
        // Nothing new to count, but Arrive still has to come, since it is what wakes the button.
        if (Seen == _offer.Coins)
        {
            this.After(CountDelay, Arrive);
            return;
        }
        // Arrive hangs on the end of the tween, however that comes about. It therefore sets the
        // final number itself and checks that the view is still active.
        this.Count(Seen, _offer.Coins, CountTime, coins => Show((int)coins)).Delayed(CountDelay).OnKill(Arrive);
        // One falling coin for each CoinsToAdd gained, but at least one and at most eight: a rise
        // of three times that gives 3, one of twenty times gives 8. Their starts are spread over
        // CountTime less FallTime, so with three they begin at 0, 1/3 and 2/3 of that span, and
        // the last has landed before the count ends.
        int drops = Math.Clamp((_offer.Coins - Seen) / PiggyBankOffersSystem.CoinsToAdd, 1, 8);
        for (int i = 0; i < drops; i++)
            this.After(CountDelay + (CountTime - Piggy.FallTime) * i / drops, _stand.Piggy.TakeCoin);
    }

    protected override void Buy(TessaIAPItem item, string? placement = null)
    {
        // The intent learns whether the player paid here or in the question, which passes
        // QuitPlacement. The base gets this view's name in both cases.
        Intent?.Placement = placement ?? GetUIName();
        base.Buy(item, GetUIName());
    }

    protected override void Dismiss()
    {
        if (!CanShowConfirmationPopup)
        {
            Close();
            return;
        }
        // The question needs a button of its own, as the first one stays in this view. A
        // PiggyPrice starts asleep, so it is woken by hand; the question opens only when the piggy
        // can be broken.
        var price = new PiggyPrice(PriceOf(_offer.IAPItem!), _offer, _store, PiggyBankViewConfirmationPopupButtonTxt) { IsAwake = true };
        price.Button.Clicked = () => Buy(_offer.IAPItem!, QuitPlacement);
        // It gets Close as its way out. With Dismiss, leaving the question would open it again.
        _question = Open(() =>
            new PiggyBankQuestion(
                _offer.DiscountIAPItem is null ? PiggyBankViewConfirmationPopupDescTxt : PiggyBankViewConfirmationPopupDiscountOfferTxt,
                price.Button,
                Close
            )
        );
    }

    void Show(int coins)
    {
        _bar.Value = coins;
        // The cast keeps the division from dropping the fraction, and the lower bound of 1 keeps
        // an offer without a maximum from dividing by zero.
        _stand.Piggy.Fullness = (float)coins / Math.Max(1, _offer.MaxAmount);
        _tiers?.Show(coins);
        _words.KeyWord = Words(coins);
    }

    // All coins are in it.
    void Arrive()
    {
        // The full number is set before the check, so that even a count cut short leaves the right
        // state.
        Show(_offer.Coins);
        if (!IsActive)
            return;
        // Tiers are ticked off whether or not the piggy can be broken yet; waking the button is
        // what needs enough coins.
        _tiers?.Reach(Seen, _price, this);
        if (!_offer.CanBreakPiggy)
            return;
        _price.Wake();
        _call?.Breathe(0.08f);
        _stand.Piggy.Cheer();
    }

    /// <summary>
    /// The first arm that fits wins, so an ended time goes before a discount, and a discount before
    /// tiers. The tier arm names what is missing to the next step: with steps at 100 and 200 and
    /// 120 coins, it says 80 and the extra value of the second. If that step has no extra value,
    /// the later arms decide. As Show calls this with each counted number, the text can change on
    /// the way.
    /// </summary>
    LocalizedText Words(int coins) =>
        _offer switch
        {
            { IsLastChance: true, CanBreakPiggy: false } => GenericEventFinished,
            { IsLastChance: true, DiscountIAPItem: null } => PiggyBankViewTimedExpiredTxt,
            { IsLastChance: true } => PiggyBankViewDiscountOfferExpiredTxt,
            { DiscountIAPItem: not null } => PiggyBankViewDiscountOfferAvailableTxt,
            { HasTiers: true }
                when _offer.Items.Find(step => PiggyBankIAPOffer.CapacityOf(step) > coins) is { ExtraValueTag: > 0 } next
                    && coins < _offer.MaxAmount => PiggyBankViewUnlockedTiersAvailableDescTxt.With(
                CustomUtilities.FormatNumberWithSpaces(PiggyBankIAPOffer.CapacityOf(next) - coins),
                next.ExtraValueTag
            ),
            { PiggyBankType: TLE or UnlockedTiers, ExpiryTime: > 0 } => coins < _offer.MaxAmount
                ? PiggyBankViewTLEAvailableDescTxt
                : PiggyBankViewTimedFullDescriptionTxt,
            _ => coins < _offer.MaxAmount ? PiggyBankViewLevels : PiggyBankViewCollect,
        };

    // Where the next one is larger, it waits at the end of the bar.
    Widget Bar()
    {
        // Behind the last step there is no next one and this is null. CapacityOf has to give 0 for
        // that, as the lines below rely on next being there.
        var next = _offer.PiggyBankType == LockedTiers ? _offer.Items.ElementAtOrDefault(_offer.CurrentIndex + 1) : null;
        if (PiggyBankIAPOffer.CapacityOf(next) == 0)
            return _bar;
        // Of the usual 846, this leaves 210 for the next piggy after the spacing of 30.
        _bar.Size = new(606, 104);
        _call = new NextPiggy(next!.IAPItem!.Rewards[0]);
        return new Row { Spacing = 30, Children = [_bar, _call] };
    }

    // How long there is for it, and what comes with the coins. Where the bar does not say how many these are, they stand here, too.
    Row Goods()
    {
        const float spacing = 18;
        (Time.Size, Time.IconSize, Time.TextSize) = (new(320, 92), 52, 44);
        // The size of Time is set above because the room for the rewards is worked out from it
        // here. Beside the clock 526 remain, so three rewards get the full 112 and five get 526 /
        // 5 - 18, about 87. Beside the pill, 410 wide, 436 remain and five get about 69. The lower
        // bound of 1 covers an empty list.
        Widget first = CanShowConfirmationPopup ? _call = LastChance() : Time;
        List<IAPReward> others = [.. _offer.IAPItem!.Rewards.Skip(_offer.HasTiers ? 0 : 1)];
        float room = 846 - (first.Visible ? first.Size.X : 0);
        float size = MathF.Min(112, room / Math.Max(1, others.Count) - spacing);
        return new()
        {
            Spacing = spacing,
            Children = [first, .. others.Select(reward => new RewardElement(reward, size) { Tone = Palette.Current.Inlay })],
        };
    }

    static Pill LastChance() =>
        new()
        {
            Size = new(410, 92),
            Lip = 8,
            Tone = Palette.Current.Red,
            TextSize = 44,
            KeyWord = PiggyBankButtonLastChanceToBuyTxt,
            IsTouchable = false,
        };

    Row WithInfoButton(Label words)
    {
        // The text gives way to the button: 700, 26 and 112 make 838, which stays within the 846
        // of the bar.
        words.MostWidth = 700;
        var button = new RoundButton
        {
            Size = new(112),
            Icon = new Art("info"),
            Clicked = ShowInfoView,
        };
        return new() { Spacing = 26, Children = [words, button] };
    }

    // What can be broken can be broken until he leaves.
    void LoseTime()
    {
        // Words and CanShowConfirmationPopup both read this flag, so the text changes at once and
        // leaving may now ask first.
        _offer = _offer with { IsLastChance = true };
        Show(_offer.Coins);
    }

    void ShowInfoView() => Open(() => new PiggyBankInfoView(_offer.HasTiers));
}
