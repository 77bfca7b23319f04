using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>An open offer that has a page of its own: sells what the player asks for there.</summary>
public class WebOffersUIView : UIView, IItemPurchase, IWebOffersView
{
    // An advertisement for who comes back has the screen for itself by then.
    const float AdDelay = 0.7f;

    /// <param name="intent">Why he might buy just now.</param>
    public WebOffersUIView(WebOffersConfig pages, IAPStore store, IAPOffer offer, string intent)
    {
        (Pages, Store, Offer) = (pages, store, offer);
        PurchaseIntent = intent;
        ShowActionType = GlobalViewActionType.InfoView;
        // The page brings its own.
        Darkness = 0;
        BackPressed = Close;
    }

    public RewardOptions ShowOptions => new(Feature.None) { AnimationType = RewardAnimationType.Economy };

    public IAPOffer Offer { get; protected set; }

    protected WebOffersConfig Pages { get; }

    protected IAPStore Store { get; }

    /// <summary>Its page, if there is one.</summary>
    protected IWebView? Page => Pages.GetWebViewForType(Offer.Type);

    // He has heard of it already.
    public void PurchaseSuccess(TessaIAPItem item) { }

    public void PurchaseFail(TessaIAPItem item) => OnPurchaseFail(item);

    public void ViewClosed() => Close();

    public void PurchaseItem() => OnPurchaseItem();

    protected virtual void OnPurchaseItem()
    {
        if (Offer.Item?.IAPItem is not { } item)
            return;
        LogPress(item.SKU);
        if (Connectivity.CheckInternet())
            Store.PurcahseItem(item, this);
    }

    /// <summary>The player has got what is sold here, on this page or for an earlier payment: it is not sold to him again.</summary>
    protected virtual void OnPurchaseSuccess(TessaIAPItem item) => Close();

    protected virtual void OnPurchaseFail(TessaIAPItem item) => Close();

    protected override void Started()
    {
        if (Page is { } page)
            page.Show(this);
        else
            Close();
    }

    protected override void Enabled()
    {
        base.Enabled();
        AppOpenAd.AppOpenAdShowing += AdShowing;
        TessaIAPItem.ItemPurchased += Purchased;
    }

    protected override void Disabled()
    {
        base.Disabled();
        AppOpenAd.AppOpenAdShowing -= AdShowing;
        TessaIAPItem.ItemPurchased -= Purchased;
    }

    protected override void Leaving()
    {
        Page?.CloseView();
        base.Leaving();
    }

    void Purchased(TessaIAPItem item)
    {
        if (item.SKU == Offer.Item?.Sku)
            OnPurchaseSuccess(item);
    }

    void AdShowing() => this.After(AdDelay, ViewClosed);
}
