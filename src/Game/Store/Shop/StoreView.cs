/*
 * Shows the sections that StoreSystem supplies as a scrolling list of cards, and passes purchases
 * on to it. The constructor fills the list; afterwards Refresh updates the existing section views
 * in place, while the button for more offers rebuilds the list from the full store. A purchase
 * goes from PurchaseItem to StoreSystem, comes back through PurchaseSuccess or PurchaseFail, and
 * closes the store if its opener has been served. Leaving and Destroyed both report to
 * StoreSystem, which then drops visits whose view is no longer open.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Store;

/// <summary>The shop below its awning: a page of the main menu, or over whatever the player needs something for.</summary>
public sealed class StoreView : UIView, IStoreItem, IItemPurchase, IView, IFrame
{
    // The list begins behind the awning, and ends behind the bar of the menu.
    const float AwningHeight = 212;
    const float ListTop = 130;
    const float MenuBar = 200;

    const float FadeTime = 0.2f;

    /// <summary>
    /// The share of the scroll range that counts as the end: with an End of 2000, a Place of 1980
    /// is enough.
    /// </summary>
    const float EndOfScroll = 0.99f;

    readonly StoreSystem _system;
    readonly StoreOpenSource _source;
    readonly Widget _page = new() { Anchor = Anchor.Fill, Alpha = 0 };
    readonly ScrollList _list = new() { Anchor = Anchor.Fill, Margin = 130 };
    readonly Column _sections = new() { Spacing = 30 };
    readonly Widget _awning = new() { Anchor = Anchor.Top };
    readonly RoundButton _close = new() { Icon = new Art("close"), Anchor = Anchor.Top };
    readonly Button _moreOffers = new()
    {
        KeyWord = LocalizationKeywords.MoreOffers,
        Tone = Palette.Current.Blue,
        Size = new(620, 150),
        TextSize = 60,
    };
    /// <summary>
    /// So far back that the first purchase passes the double tap check.
    /// </summary>
    double _soldAt = double.MinValue;
    double _openedAt;
    /// <summary>
    /// Turns false for good when the player asks for more offers. GetUIName, Fill and the scroll
    /// report depend on it.
    /// </summary>
    bool _isCompact;
    bool _hasSeenEnd;

    /// <param name="showMoreOffers">There is more to see than these sections, for who wants to.</param>
    public StoreView(StoreSystem system, IReadOnlyList<StoreSection> sections, StoreOpenSource source, bool showMoreOffers)
    {
        (_system, _source, _isCompact) = (system, source, showMoreOffers);
        UIName = "shop_view";
        ShowActionType = GlobalViewActionType.Shop;
        Darkness = 0;
        BackPressed = Close;
        _list.Content = _sections;
        _moreOffers.Clicked = OnMoreOffersClicked;
        _page.Add(
            new FaintHexagons { Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)), StopsTouches = true }
        );
        _page.Add(_list);
        _page.Add(_awning);
        _page.Add(_close);
        (_close.Clicked, _close.Visible) = (Close, source != StoreOpenSource.MainMenu);
        Add(_page);
        // Comes after the fields are set, because Fill reads the system, the source and
        // _isCompact.
        Fill(sections);
    }

    /// <summary>
    /// Gives names such as "shop_view_compact" or "collections_shop_view_full", which also serve as
    /// the placement of a purchase.
    /// </summary>
    public override string GetUIName() =>
        $"{(_source == StoreOpenSource.Collections ? "collections_shop_view" : UIName)}_{(_isCompact ? "compact" : "full")}";

    public void PurchaseItem(TessaIAPItem item, string itemName, int itemAmount)
    {
        // A tap that follows a sale too closely would otherwise buy a second time.
        if (World.Clock.Real - _soldAt < Quote.DoubleTap)
            return;
        if (item.CurrencyType == StoreCurrencyType.Hard && !Connectivity.CheckInternet())
            return;
        bool isFilm = item.CurrencyType == StoreCurrencyType.RV;
        // Set before the sale starts, so that an answer given during the call can clear it. A
        // refused sale clears it below.
        if (isFilm)
            SetWaiting(item, true);
        if (!_system.PurchaseItem(item, this, GetUIName(), itemName, itemAmount) && isFilm)
            SetWaiting(item, false);
    }

    public void PurchaseSuccess(TessaIAPItem item)
    {
        // Another store may be open by now, and it was not bought there.
        if (!IsOpen)
            return;
        _soldAt = World.Clock.Real;
        SetWaiting(item, false);
        // True means that the opener has been told he has what he wanted, so the store has done
        // its work. Otherwise it stays, and the cards show what is left.
        if (Listener.PurchaseSuccessful(item))
            Close();
        else
            Refresh(item);
    }

    /// <summary>
    /// StoreSystem holds back the opener's "seen" callback until all purchases it has noted are
    /// reported here.
    /// </summary>
    public void PurchaseSeen(TessaIAPItem item) => Listener.PurchaseSeen(item);

    /// <summary>
    /// Leaves _soldAt alone, so the player may try again at once.
    /// </summary>
    public void PurchaseFail(TessaIAPItem item) => SetWaiting(item, false);

    // Decides what is sold here.
    IStoreView Listener => _system;

    // Nothing is seen beside it.
    bool IView.HidesAll => _page.Alpha * Alpha >= 1;

    IEnumerable<SectionView> Sections => _sections.Children.OfType<SectionView>();

    protected override void Enabled()
    {
        base.Enabled();
        _openedAt = World.Clock.Real;
        _page.FadeTo(1, FadeTime);
        // Starts off by the awning's own height, which Resized sets, and drops into place.
        _awning.Offset = new(0, _awning.Size.Y);
        _awning.MoveTo(default, 0.4f).Eased(Ease.OutBack);
    }

    // What he is here for says more than where he is.
    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) =>
        LogUIInteraction(GetUIName(), UIViewAction.open, _system.IAPIntent.Value, "popup", additionalData);

    protected override void Leaving()
    {
        base.Leaving();
        _page.FadeTo(0, FadeTime);
        Listener.Closed();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // Also covers a view that goes without Leaving. A visit that was already removed is not
        // counted again.
        Listener.Closed();
    }

    // The header hangs on the canvas, which the highest windows leave behind.
    protected override void Resized()
    {
        // Awning, list and close button all shift by this margin: with 40, the awning is asked for
        // at 252, the list's inset is 170 and the button's offset -84.
        float beyond = World.Screen.Margin.Y;
        var awning = Awning.Over(ActualSize.X, Palette.Current.Red.Bottom, AwningHeight + beyond);
        (_awning.Size, _awning.Picture) = (awning.Size, awning);
        _list.Insets = new(0, ListTop + beyond, 0, _source == StoreOpenSource.MainMenu ? MenuBar : 0);
        _close.Offset = new(505, -44 - beyond);
    }

    // Who has looked through all of the store is reported once.
    void IFrame.Frame()
    {
        // A list too short to scroll has End and Place at 0 and would pass the last test, so Place
        // must be above 0.
        if (_hasSeenEnd || _isCompact || World.Clock.Real - _openedAt < 1 || _list.Place <= 0 || _list.Place < EndOfScroll * _list.End)
            return;
        _hasSeenEnd = true;
        LogUIInteraction("full_shop_scroll", UIViewAction.button_press, GetUIName(), "popup");
    }

    void Fill(IReadOnlyList<StoreSection> sections)
    {
        // The button is spared because it is added again below. The copy is needed as destroying
        // children changes the collection.
        foreach (var child in _sections.Children.Where(child => child != _moreOffers).ToList())
            child.Destroy();
        int index = 0;
        foreach (var section in sections)
        {
            if (!CanShow(section))
                continue;
            _sections.Add(new SectionView(_system, section, this, _source, index));
            // Counts items of shown sections only: after sections of 4 and 3 items, the next
            // begins at 7.
            index += section.Items.Count;
        }
        if (_isCompact)
            _sections.Add(_moreOffers);
    }

    // Codes come and go.
    bool CanShow(StoreSection section) =>
        section.Data.Type switch
        {
            SectionType.PromoCode => _system.PromoCode() is not null,
            _ => section.Items.Count > 0,
        };

    internal void OnMoreOffersClicked()
    {
        // Has to come first: the report then carries the full store's name, and Fill does not add
        // the destroyed button again.
        _isCompact = false;
        LogUIInteraction("shop_more_offers", UIViewAction.button_press, GetUIName(), "button");
        _moreOffers.Destroy();
        _list.Place = 0;
        Fill(Listener.GetFullShopSections());
    }

    /// <summary>
    /// Adds no views for new sections; a view whose section is gone is refreshed with null.
    /// </summary>
    public void Refresh(TessaIAPItem? bought = null)
    {
        // Several sections may have one title, and one of them may be gone.
        var sections = Listener.GetCurrentShopSections();
        foreach (var view in Sections.ToList())
            view.Refresh(sections.FirstOrDefault(section => section.Data == view.Data), bought);
    }

    void SetWaiting(TessaIAPItem item, bool isWaiting)
    {
        // One item may have cards in several sections, and all of them change together.
        foreach (var card in Sections.SelectMany(section => section.Cards).Where(card => card.IsPlaceOf(item)))
            card.IsWaiting = isWaiting;
    }
}
