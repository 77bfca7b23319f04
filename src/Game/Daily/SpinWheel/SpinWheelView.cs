/*
 * Shows the wheel and leads the player from the free spin to the paid ones. SpinWheelData draws
 * each prize and promises it before the wheel turns; the view plays it out. A spin goes through
 * SpinTheWheel, ShowPrize and the payout, whose callback brings on the buy button: OfferPaidSpins
 * changes to the paid wheel after a free spin, ResetIAPWheel keeps it after a paid one. Buttons
 * are locked or hidden while a spin or purchase runs, and ShowBuyButton opens them again.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>
/// The wheel. Its free spin is used before anything else; then there are others for money. Without a free spin it says how many levels are
/// missing.
/// </summary>
public sealed class SpinWheelView : UIView, IItemPurchase
{
    const int WheelLayer = 27;
    const float Tilt = 68;
    const float WheelSize = 1.46f;
    const float TitleHeight = 894;
    const float ButtonHeight = -698;
    const float LowerHeight = -919;

    // The player sees what he has won before it comes to him.
    const float PrizeDelay = 1.3f;

    static readonly Vector2 WheelPlace = new(0, 130);

    readonly SpinWheelContent _content;
    /// <summary>
    /// The prizes on the paid wheel as the player sees it, kept to be compared with the current
    /// ones before a sale. Empty until OfferPaidSpins has run.
    /// </summary>
    IReadOnlyList<IAPReward> _paidPrizes = [];
    readonly SpinWheel _wheel = new();
    readonly SolidLayer _solid = new(WheelLayer, Tilt) { Order = 100 };
    readonly Widget _light = new()
    {
        Offset = WheelPlace,
        Size = new(2300),
        Picture = new Spot(0),
        Color = Color.Rgb(0x8A5BFF, 0.6f),
    };
    /// <summary>
    /// Holds the buttons and texts, so that Leaving can lock and fade them together.
    /// </summary>
    readonly Canvas _front = new() { Order = 100 };
    readonly RoundButton _close = new()
    {
        Anchor = Anchor.TopRight,
        Pivot = new(0.5f),
        Offset = new(25, -60),
        Icon = new Art("close"),
    };
    readonly Banner _title = new() { Offset = new(0, TitleHeight), KeyWord = SpinWheelTitle };
    readonly ProgressBar _progress = new()
    {
        Offset = new(0, ButtonHeight),
        Size = new(760, 110),
        Rounding = 55,
        Groove = Palette.Current.DarkGroove,
        Tone = Palette.Current.Yellow,
        HasNumber = true,
        IsGlossy = true,
    };
    readonly Label _description = new()
    {
        Offset = new(0, -880),
        Style = new(54, Color.White),
        MostWidth = 1060,
    };
    readonly Button _spin = new()
    {
        Offset = new(0, ButtonHeight),
        Size = new(700, 212),
        Rounding = 106,
        Lip = 22,
        TextSize = 104,
        KeyWord = SpinWheelSpinBtnText,
    };
    readonly Button _buy = new()
    {
        Offset = new(0, ButtonHeight),
        Size = new(700, 212),
        Rounding = 106,
        Lip = 22,
        Visible = false,
    };
    readonly Button _noThanks = new()
    {
        Offset = new(0, LowerHeight),
        Size = new(540, 150),
        Tone = Palette.Current.Blue,
        TextSize = 58,
        KeyWord = SpinWheelNoThanks,
        Visible = false,
    };

    Tween? _sliding;

    SpinWheelView(SpinWheelContent content)
    {
        _content = content;
        Darkness = 1;
        HasRays = true;
        ShowActionType = GlobalViewActionType.InfoView;
        PurchaseIntent = "spin_wheel";
        // The order matters: IsSpinWheelUnlocked sets NextSpinUnlock when it is still 0, and with
        // 0 IsFreeSpinWheelUnlocked would be true at once.
        bool isReady = Data.IsSpinWheelUnlocked() && Data.IsFreeSpinWheelUnlocked;
        int needed = Data.GetNextUnlockValue();

        _title.Add(_close);
        _buy.Add(
            new Label
            {
                KeyWord = SpinWheelAgain,
                Offset = new(0, 52),
                Style = _buy.Tone.Text(50),
            }
        );
        _buy.Add(
            new Label
            {
                Text = Store.GetLocalizePrice(IAPItems.SpinWheel),
                Offset = new(0, -26),
                Style = _buy.Tone.Text(92),
            }
        );
        foreach (var widget in new Widget[] { _title, _progress, _description, _spin, _buy, _noThanks })
            _front.Add(widget);
        // With a free spin waiting there is no close button; the way out comes later with
        // _noThanks.
        _close.Visible = _progress.Visible = !isReady;
        _spin.Visible = isReady;
        (_progress.Most, _progress.Value) = (needed, Math.Min(needed, Data.SpinWheelLevelCompleted()));
        _description.KeyWord = isReady ? SpinWheelCompleted : SpinWheelUnlock.With(needed);
        _close.Clicked = _noThanks.Clicked = Close;
        // Back does what a usable closing button would do. While the wheel turns neither of them
        // is there, so it does nothing.
        BackPressed = () =>
        {
            if (_close.Visible || _noThanks is { Visible: true, IsTouchable: true })
                Close();
        };
        _spin.Clicked = SpinButtonPressed;
        _buy.Clicked = IAPButtonPressed;

        _wheel.SetupWheel(Data.GetRewardsList(SpinWheelRewardType.FreeRewards));
        _wheel.Position = SolidLayer.Place(WheelPlace, 50);
        _wheel.Angles = _solid.Upright;
        _wheel.Scale = new(WheelSize);
        _solid.Add(_wheel);
        Add(_light);
        Add(_solid);
        Add(_front);
    }

    SpinWheelData Data => _content.SpinWheelData;

    IAPStore Store => _content.IAPStore;

    public static SpinWheelView? Create(SpinWheelContent content, Action? callBack = null) =>
        Open(() => new SpinWheelView(content) { Closed = callBack });

    public void PurchaseSuccess(TessaIAPItem item)
    {
        // The prize is the one that Purchased has set and promised. Null means that it was already
        // taken, as ShowLatePrize can do, and there is nothing to turn the wheel for.
        if (Data.TakePaidReward() is not { } prize)
            return;
        _buy.Visible = _noThanks.Visible = false;
        ShowTitle(false);
        _wheel.SpinTheWheel(prize, () => ShowPrize(Feature.IapSpinWheel, prize));
    }

    /// <summary>
    /// Undoes the lock that IAPButtonPressed set when the store took the order.
    /// </summary>
    public void PurchaseFail(TessaIAPItem item) => _buy.IsTouchable = _noThanks.IsTouchable = true;

    protected override void Started()
    {
        _wheel.Scale = default;
        _wheel.ScaleTo(WheelSize, 0.5f).Eased(Ease.OutBack);
        _wheel.PlayIdleRotation();
        _spin.Breathe(0.05f);
    }

    protected override void Leaving()
    {
        base.Leaving();
        // Locked first, so that no button can start a spin or a purchase while the view fades.
        _front.IsTouchable = false;
        _wheel.StopAll();
        _wheel.ScaleTo(0, 0.2f).Eased(Ease.InBack);
        _front.FadeTo(0, 0.15f);
        _light.FadeTo(0, 0.15f);
    }

    internal void SpinButtonPressed()
    {
        if (Data.UseFreeSpin() is not { } prize)
        {
            // The wheel has been emptied from afar.
            Close();
            return;
        }
        LogPress("spin");
        _spin.IsTouchable = false;
        // Ends the breathing begun in Started, which would pull at the same scale as the shrinking
        // below.
        _spin.StopAll();
        _spin.ScaleTo(0, 0.25f).Eased(Ease.InBack);
        _description.FadeTo(0, 0.2f);
        ShowTitle(false);
        _wheel.SpinTheWheel(prize, () => ShowPrize(Feature.FreeSpinWheel, prize));
    }

    void IAPButtonPressed()
    {
        if (!Connectivity.CheckInternet())
            return;
        LogPress(IAPItems.SpinWheel.SKU);
        // What was seen is what is sold.
        if (!_paidPrizes.SequenceEqual(Data.GetRewardsList(SpinWheelRewardType.IAPRewards)))
        {
            // No order goes out when the prizes have changed. The buttons stay locked while
            // OfferPaidSpins sets up the new wheel, and ShowBuyButton opens them again, so the
            // player must press a second time. If no prizes are left, the view closes.
            _buy.IsTouchable = _noThanks.IsTouchable = false;
            OfferPaidSpins();
            return;
        }
        // Touchable is the opposite of the store's answer: true locks both buttons until
        // PurchaseSuccess or PurchaseFail, false leaves them usable.
        _buy.IsTouchable = _noThanks.IsTouchable = !Store.PurcahseItem(Data.GetPaidSpin(), this);
    }

    void ShowPrize(Feature feature, IAPReward prize)
    {
        bool isPaid = feature == Feature.IapSpinWheel;
        Feedbacks.Instance.ConfettiFeedbacks.Play();
        _front.Add(new Confetti { Delay = 0 });
        _wheel.Celebrate(PrizeDelay);
        var gift = new RewardOptions(feature, prize)
        {
            Placement = GetUIName() + (isPaid ? "_paid" : ""),
            AnimationType = RewardAnimationType.Collective,
            CollectiveRewardsViewData = new() { Title = GenericReward, Description = SpinWheelClaim },
            Callback = isPaid ? ResetIAPWheel : OfferPaidSpins,
        };
        // The payout waits for the 1.3 seconds in which the slice is celebrated; its callback then
        // decides which wheel comes next.
        this.After(PrizeDelay, () => this.Run(_content.RewardManager.PayRoutine(gift)));
    }

    void OfferPaidSpins()
    {
        // Remembered even before the wheel is built, because IAPButtonPressed compares with this
        // list.
        _paidPrizes = Data.GetRewardsList(SpinWheelRewardType.IAPRewards);
        if (_paidPrizes.Count == 0)
            Close();
        else
            _wheel.SetupIAPWheel(_paidPrizes).OnComplete(ShowBuyButton);
    }

    void ResetIAPWheel()
    {
        // The paid prizes stay on the wheel and _paidPrizes is not renewed here; if they have
        // changed meanwhile, the next press on _buy finds out.
        _wheel.SetSpinWheeltoHighestReward();
        ShowBuyButton();
    }

    // It makes room for the counters to which the prize will fly.
    void ShowTitle(bool isShown)
    {
        // A slide still under way is stopped, or two tweens would move the title at once. Hidden,
        // it goes from 894 up to 1394.
        _sliding?.Stop();
        _sliding = _title.MoveTo(new(0, isShown ? TitleHeight : TitleHeight + 500, 0), 0.4f).Eased(isShown ? Ease.OutBack : Ease.InBack);
    }

    void ShowBuyButton()
    {
        ShowTitle(true);
        foreach (var (index, button) in new[] { _buy, _noThanks }.Index())
        {
            // Brings back what PurchaseSuccess has hidden or IAPButtonPressed has locked. _buy has
            // index 0 and grows at once, _noThanks follows 0.15 seconds later.
            button.Visible = button.IsTouchable = true;
            button.Scale = default;
            button.ScaleTo(1, 0.5f).Eased(Ease.OutBack).Delayed(0.15f * index);
        }
        _buy.Breathe(0.05f);
    }
}
