using System.Numerics;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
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

    readonly GameOffersConfig _offers;
    int _shownTime;

    /// <param name="kind">How such offers look.</param>
    public IAPOfferButton(GameOffersConfig offers, IAPOffer offer, OfferLook kind)
    {
        (_offers, CurrentOffer, Kind) = (offers, offer, kind);
        Clicked = ButtonPressed;
        Show();
    }

    public IAPOffer CurrentOffer { get; private set; }

    public GameOfferType Type => CurrentOffer.Type;

    protected OfferLook Kind { get; }

    int TimeLeft => CurrentOffer.ExpiryTime - ServerTime.NowEpoch;

    /// <summary>It may open by itself now.</summary>
    public bool CanShowView(bool isLevelComplete) => CurrentOffer.Listener?.CanShowMainMenuPopup(CurrentOffer, isLevelComplete) == true;

    public string GetUIName() => Kind.Name;

    /// <summary>Opens it without having been asked.</summary>
    public UIView? OpenByItself()
    {
        // It has waited for its turn, and may be over.
        UpdateButtonState();
        if (!IsTouchable)
            return null;
        CurrentOffer.Listener?.MainMenuPopupShown(CurrentOffer);
        return OpenMainView("main_menu_autopopup");
    }

    public UIView? OpenFSP(string intent) => OpenMainView(intent);

    void IFrame.Frame()
    {
        if (!IsTouchable)
            return;
        if (CurrentOffer.Listener?.IsPointless == true || CurrentOffer.ExpiryTime > 0 && TimeLeft <= 0)
            UpdateButtonState();
        else if (CurrentOffer.ExpiryTime > 0 && _shownTime != TimeLeft)
            Show();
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
        _shownTime = TimeLeft;
        Toy = Kind.Toy(CurrentOffer);
        Words = CurrentOffer.ExpiryTime == 0 ? Kind.Words(CurrentOffer) : CustomUtilities.TimeFromSecondsDoubleLetter(_shownTime);
        News = CurrentOffer.Listener?.CanShowNotification(CurrentOffer) == true ? 1 : 0;
    }

    void ButtonPressed()
    {
        HapticsSystem.PlaySelectionHaptic();
        AnalyticsButtonClickLogger.LogButtonClickEvent($"{Kind.Name}_mm_icon", "button_press", "main_menu", "button");
        OpenMainView("main_menu_hud");
        CurrentOffer.Listener?.MainMenuPopupOpened(CurrentOffer);
        Show();
    }

    UIView? OpenMainView(string intent) => UIView.Open(() => Kind.Open(CurrentOffer, intent));

    void Purchased(TessaIAPItem item) => UpdateButtonState();

    // Another step may have come, or none.
    void UpdateButtonState()
    {
        if (_offers.GetOfferFromGameOffer(CurrentOffer.GameOfferData) is { Item.ShowOnMainMenu: true } offer)
        {
            CurrentOffer = offer;
            Show();
        }
        else if (IsTouchable)
            Leave();
    }

    void Leave()
    {
        IsTouchable = false;
        this.MoveTo(Position + new Vector3(Outside, 0, 0), SlideTime).Eased(Ease.InBack).OnKill(Destroy);
    }
}
