using System.Numerics;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// The way from the main menu to an offer. It counts down to its end, has a red spot until the player has looked at it, goes on to the next
/// step when he has bought one, and leaves with the last.
/// </summary>
public class IAPOfferButton : MainMenuButton, IFSPOffer, IFrame
{
    const float SlideTime = 0.3f;
    const float Outside = -300;

    // What lies between two of them.
    const float Below = 72;

    readonly GameOffersConfig _offers;
    readonly Pill _value = new()
    {
        Anchor = Anchor.TopLeft,
        Pivot = new(0.5f),
        Offset = new(40, -122),
        Angles = new(0, 0, 8),
        Size = new(156, 58),
        Lip = 6,
        Tone = Palette.Current.Yellow,
        TextSize = 38,
        IsTouchable = false,
    };
    readonly ProgressBar _fullness = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 28),
        Size = new(148, 30),
        Rounding = 15,
        Tone = Palette.Current.Yellow,
        Seconds = 0,
    };
    int _shownTime;
    bool _wasPressed;

    /// <param name="kind">How such offers look.</param>
    public IAPOfferButton(GameOffersConfig offers, IAPOffer offer, OfferLook kind)
    {
        (_offers, CurrentOffer, Kind) = (offers, offer, kind);
        Ground = kind.Tone.Bottom;
        Add(_fullness);
        Add(_value);
        Clicked = ButtonPressed;
        Show();
    }

    public IAPOffer CurrentOffer { get; private set; }

    public GameOfferType Type => CurrentOffer.Type;

    /// <summary>The player opens it himself.</summary>
    public Action? Pressed { get; init; }

    /// <summary>It has opened; hears from where.</summary>
    public Action<string>? Opened { get; init; }

    protected OfferLook Kind { get; }

    int TimeLeft => CurrentOffer.ExpiryTime - ServerTime.NowEpoch;

    /// <summary>It may open by itself now.</summary>
    public bool CanShowView(bool isLevelComplete) => CurrentOffer.Listener?.CanShowMainMenuPopup(CurrentOffer, isLevelComplete) == true;

    public string GetUIName() => Kind.Name;

    /// <summary>Opens it without having been asked, unless the player was quicker.</summary>
    public UIView? OpenByItself()
    {
        if (_wasPressed || OpenMainView("main_menu_autopopup") is not { } view)
            return null;
        CurrentOffer.Listener?.MainMenuPopupShown(CurrentOffer);
        return view;
    }

    /// <summary>The player has followed a link to it.</summary>
    public UIView? OpenByLink() => OpenForPlayer("main_menu_hud");

    public UIView? OpenFSP(string intent)
    {
        var view = OpenForPlayer(intent);
        if (view is not null)
            Opened?.Invoke("fsp_daily_rewards");
        return view;
    }

    void IFrame.Frame()
    {
        if (!IsTouchable)
            return;
        if (CurrentOffer.Listener?.IsPointless == true || CurrentOffer.ExpiryTime > 0 && TimeLeft <= 0)
            UpdateButtonState();
        else if (CurrentOffer.ExpiryTime > 0 && _shownTime != TimeLeft)
            ShowTime();
    }

    protected override void Enabled()
    {
        base.Enabled();
        this.Breathe(() =>
        {
            if (Kind.IsReady(CurrentOffer))
                HopToy();
        });
        TessaIAPItem.ItemPurchased += Purchased;
    }

    protected override void Disabled()
    {
        base.Disabled();
        TessaIAPItem.ItemPurchased -= Purchased;
    }

    protected override void LanguageChanged() => ShowTime();

    /// <summary>Shows where the offer stands now.</summary>
    protected virtual void Show()
    {
        Toy = Kind.Toy(CurrentOffer);
        int value = Kind.Value(CurrentOffer);
        _value.Visible = value > 0;
        _value.Text = $"{value}%";
        float? fullness = CurrentOffer.ExpiryTime > 0 ? Kind.Fullness(CurrentOffer) : null;
        _fullness.Visible = fullness < 1;
        _fullness.Value = fullness ?? 0;
        News = CurrentOffer.Listener?.CanShowNotification(CurrentOffer) == true ? 1 : 0;
        ShowTime();
    }

    void ShowTime()
    {
        _shownTime = TimeLeft;
        Words = CurrentOffer.ExpiryTime == 0 ? Kind.Words(CurrentOffer) : CustomUtilities.TimeFromSecondsDoubleLetter(_shownTime);
    }

    void ButtonPressed()
    {
        _wasPressed = true;
        HapticsSystem.PlaySelectionHaptic();
        string placement = $"{Kind.Name}_mm_icon";
        AnalyticsButtonClickLogger.LogButtonClickEvent(placement, "button_press", "main_menu", "button");
        Pressed?.Invoke();
        if (OpenForPlayer("main_menu_hud") is not null)
            Opened?.Invoke(placement);
    }

    // He has looked at it then.
    UIView? OpenForPlayer(string intent)
    {
        var view = OpenMainView(intent);
        if (view is null)
            return null;
        CurrentOffer.Listener?.MainMenuPopupOpened(CurrentOffer);
        Show();
        return view;
    }

    UIView? OpenMainView(string intent)
    {
        // Meanwhile it may be over.
        UpdateButtonState();
        if (IsGone || !IsTouchable)
            return null;
        var view = UIView.Open(() => Kind.Open(CurrentOffer, intent));
        // What the player got for a film may have been all that he needed.
        view?.Closed += UpdateButtonState;
        return view;
    }

    void Purchased(TessaIAPItem item) => UpdateButtonState();

    // Another step may have come, or none.
    void UpdateButtonState()
    {
        if (IsGone || !IsTouchable)
            return;
        if (_offers.GetOfferFromGameOffer(CurrentOffer.GameOfferData) is { Item.ShowOnMainMenu: true } offer)
        {
            CurrentOffer = offer;
            Show();
        }
        else
            Leave();
    }

    void Leave()
    {
        IsTouchable = false;
        this.MoveTo(Position + new Vector3(Outside, 0, 0), SlideTime).Eased(Ease.InBack).OnKill(CloseUp);
    }

    // Those below it take its place. Also when the menu is hidden meanwhile.
    void CloseUp()
    {
        Alpha = 0;
        if (IsActive)
            this.Count(Size.Y, -Below, SlideTime, height => Size = new(Size.X, height)).Eased(Ease.OutCubic).OnKill(Destroy);
        else
            Destroy();
    }
}
