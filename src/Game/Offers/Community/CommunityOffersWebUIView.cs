/*
 * Shows the web page for one code's bundle and passes its purchase to the store. Started runs
 * Load, which waits for the page and then either hands it this view or shows an error and closes.
 * PurchaseItem gives the store this view as its listener. PurchaseSuccess then tells Bought and
 * closes, while PurchaseFail leaves the view open for another try.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// What a code has opened: waits for its page, and sells it once. Who has too few coins finds the store above it, and comes back here.
/// </summary>
public sealed class CommunityOffersWebUIView : UIView, IItemPurchase, IWebOffersView
{
    // In seconds.
    const float LoadingTimeout = 10;

    readonly WebOffersConfig _pages;
    readonly StoreSystem _store;
    readonly TessaIAPItem _item;
    readonly string _promoCode;
    readonly WaitingRing _loading = new() { Visible = false };

    public CommunityOffersWebUIView(WebOffersConfig pages, StoreSystem store, TessaIAPItem item, string promoCode)
    {
        (_pages, _store, _item, _promoCode) = (pages, store, item, promoCode);
        // He pays with coins.
        ShowActionType = GlobalViewActionType.BoosterRefill;
        Darkness = 0;
        BackPressed = Close;
        Add(_loading);
    }

    /// <summary>The player has paid, and has it.</summary>
    public Action? Bought { get; init; }

    public RewardOptions ShowOptions => new(Feature.None) { AnimationType = RewardAnimationType.Economy };

    IWebView? Page => _pages.GetWebViewForType(GameOfferType.CommunityOffer);

    /// <summary>
    /// A page that is still null counts as not ready.
    /// </summary>
    bool IsReady => Page?.IsWebViewReady(null) == true;

    public override string GetUIName() => $"{base.GetUIName()}_{_promoCode}";

    public void ViewClosed() => Close();

    public void PurchaseItem()
    {
        if (!IsOpen)
            return;
        LogUIInteraction($"{GetUIName()}_buy", UIViewAction.button_press, GetUIName(), "button");
        // ShowOfferView opens this only with at least one reward; an empty list would throw here.
        var first = _item.Rewards[0];
        _store.PurchaseItem(_item, this, "community_offer", first.RewardType.Name, first.Amount, $"{first.RewardType.Category}");
    }

    public void PurchaseSuccess(TessaIAPItem item)
    {
        Bought.Tell();
        LogUIInteraction(
            "promo_code_reward",
            UIViewAction.open,
            "promo_code_reward",
            "popup",
            new Dictionary<string, object?> { ["promo_code"] = _promoCode }
        );
        Close();
    }

    public void PurchaseFail(TessaIAPItem item) { }

    protected override void Started() => this.Run(Load());

    protected override void Leaving()
    {
        // The page may never have come, so it can be null here.
        Page?.CloseView();
        base.Leaving();
    }

    IEnumerator<Wait> Load()
    {
        double deadline = World.Clock.Real + LoadingTimeout;
        if (!IsReady)
            _pages.LoadMissing();
        _loading.Visible = !IsReady;
        // Ends on whichever comes first: page ready, loading over, or time up. Begun at 100
        // seconds, it gives up just after 110. So IsReady is asked again below.
        yield return Wait.Until(() => IsReady || !_pages.IsLoading || World.Clock.Real > deadline);
        _loading.Visible = false;
        if (IsReady)
            Page!.Show(this);
        else
        {
            GenericFloaterView.Create(LocalizationKeywords.CommunityOfferConnectionErrorText);
            Close();
        }
    }
}
