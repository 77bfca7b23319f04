using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>
/// The way from the main menu to an offer. It counts down to its end, has a red spot until the player has looked at it, goes on to the next
/// step when he has bought one, and leaves with the last.
/// </summary>
public class IAPOfferButton : GameEventButtonBase, IFSPOffer
{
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
    bool _wasPressed;

    /// <param name="kind">How such offers look.</param>
    public IAPOfferButton(GameOffersConfig offers, IAPOffer offer, OfferLook kind)
        : base($"{kind.Name}_mm_icon")
    {
        (_offers, CurrentOffer, Look) = (offers, offer, kind);
        (Title, Sentence, Ground) = (kind.Title, kind.Sentence, kind.Tone.Bottom);
        Kind = MainMenuButtonKind.Offer;
        Add(_value);
        Show();
    }

    public IAPOffer CurrentOffer { get; private set; }

    public GameOfferType Type => CurrentOffer.Type;

    /// <summary>The player opens it himself.</summary>
    public Action? Pressed { get; init; }

    /// <summary>It has opened; hears from where.</summary>
    public Action<string>? Opened { get; init; }

    protected OfferLook Look { get; }

    /// <summary>It may open by itself now.</summary>
    public bool CanShowView(bool isLevelComplete) => CurrentOffer.Listener?.CanShowMainMenuPopup(CurrentOffer, isLevelComplete) == true;

    public string GetUIName() => Look.Name;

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

    protected override bool IsCalling => Look.IsReady(CurrentOffer);

    protected override void UpdateTimer()
    {
        if (!IsTouchable)
            return;
        if (CurrentOffer.Listener?.IsPointless == true || ExpiryTime > 0 && TimeLeft <= 0)
            UpdateButtonState();
        else
            ShowTime();
    }

    protected override void Enabled()
    {
        base.Enabled();
        TessaIAPItem.ItemPurchased += Purchased;
    }

    protected override void Disabled()
    {
        base.Disabled();
        TessaIAPItem.ItemPurchased -= Purchased;
    }

    /// <summary>Shows where the offer stands now.</summary>
    protected virtual void Show()
    {
        Toy = Look.Toy(CurrentOffer);
        int value = Look.Value(CurrentOffer);
        _value.Visible = value > 0;
        _value.Text = $"{GenericPercent.With(value)}";
        (Most, Value) = Look.Fullness(CurrentOffer) is { } fullness and < 1 ? (100, (int)(100 * fullness)) : (0, 0);
        IsUnread = CurrentOffer.Listener?.CanShowNotification(CurrentOffer) == true;
        ExpiryTime = CurrentOffer.ExpiryTime;
        ShowTime();
    }

    void ShowTime()
    {
        if (ExpiryTime > 0)
            base.UpdateTimer();
        else
            Words = Look.Words(CurrentOffer);
    }

    protected override void ButtonPressed()
    {
        _wasPressed = true;
        Pressed?.Invoke();
        if (OpenForPlayer("main_menu_hud") is not null)
            Opened?.Invoke($"{Look.Name}_mm_icon");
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
        var view = UIView.Open(() => Look.Open(CurrentOffer, intent));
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
}
