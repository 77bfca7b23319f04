using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Storage;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>
/// Stands between the page of a kind of offer and the view that has opened it. It looks for the page before anybody needs it, so that it opens
/// at once.
/// </summary>
public class WebOfferWebView(
    GameOfferType offerType,
    WebOffersConfig pages,
    GameOffersConfig offers,
    IAPStore store,
    EconomyContent economy
) : IWebView
{
    IWebOffersView? _viewListener;
    OfferPage? _page;
    Action? _webViewReadyCallback;
    IAPOffer? _currentOffer;
    bool _isReady;

    /// <summary>The kind of offer whose page this is. It may be another one after the next <see cref="SetUp"/>.</summary>
    public GameOfferType OfferType { get; private set; } = offerType;

    protected WebOffersConfig Pages => pages;

    /// <summary>How it looks as long as its own page is missing; null where the offer has a popup for that.</summary>
    protected virtual OfferPageData? StandIn => null;

    /// <summary>Looks for an offer and its page. The main menu does this when it opens.</summary>
    public void SetUp()
    {
        if (_page is { IsOpen: true })
            return;
        Forget();
        if (FindPage() is { } offerId)
            pages.AddWebView(OfferType, offerId, this);
    }

    /// <summary>The same for a page that was missing.</summary>
    public void TrySetUp()
    {
        if (!_isReady)
            SetUp();
    }

    public void SetWebOffer(WebOfferInfo? info)
    {
        if (((info is null ? null : pages.ReadPage(info.Url)) ?? StandIn) is { } data)
        {
            _page = MakePage(data);
            _page.Posted = Hear;
            _page.Load();
        }
        else
            pages.RemoveWebView(OfferType);
        TellWaiting();
    }

    public bool IsWebViewReady(Action? callback)
    {
        if (!_isReady)
            _webViewReadyCallback = callback;
        return _isReady;
    }

    public void Show(IWebOffersView listener)
    {
        _viewListener = listener;
        _page?.Host = listener;
        SendOfferData();
        Send(
            "WebViewOfferOpen",
            new WebViewOpenPayload(ServerTime.NowEpoch, economy.App.LocalizationSystem.CurrentLanguage.Language, economy.Coin.Balance)
        );
    }

    public void CloseView()
    {
        _viewListener = null;
        Send("WebViewOfferHide", "hideAnimation");
    }

    public void OnPurchaseCompleted(WebViewMessage<string> message)
    {
        SendOfferData();
        _page?.Receive(Json.Write(message));
    }

    /// <summary>Tells the page how the offer stands now.</summary>
    public virtual void SendOfferData()
    {
        if ((_viewListener?.Offer ?? _currentOffer) is not { } offer)
            return;
        Send(
            $"{OfferType}UserData",
            new IAPOfferPayload(offer.Tag, offer.CurrentIndex, offer.ExpiryTime, [.. offer.Items.Select(Describe)], DiscountPct: 0)
        );
    }

    protected virtual OfferPage MakePage(OfferPageData data) => new(data);

    protected void Send<T>(string header, T payload) => _page?.Receive(Json.Write(new WebViewMessage<T>(header, payload)));

    /// <summary>Whose page it is, by the offer's id: empty for any of its kind, and null when there is nothing to show.</summary>
    protected virtual string? FindPage()
    {
        _currentOffer = FindOffer();
        if (_currentOffer is not { } offer)
            return null;
        OfferType = offer.Type;
        return StandIn is not null || pages.GetWebOfferForType(offer.Id, OfferType) is not null ? offer.Id : null;
    }

    protected virtual IAPOffer? FindOffer() => offers.GetOfferForMainMenu(OfferType);

    /// <summary>The page is gone, as it is with its main menu.</summary>
    void Forget()
    {
        if (pages.GetWebViewForType(OfferType) == this)
            pages.RemoveWebView(OfferType);
        (_isReady, _webViewReadyCallback, _page, _viewListener) = (false, null, null, null);
    }

    IAPOfferItemPayload Describe(IAPOfferData step) =>
        new(
            step.IAPItem is { } item ? store.GetLocalizePrice(item) : LocalizeString.Get(GenericFree),
            [.. step.GetRewards().Select(reward => new IAPOfferRewardsPayload(reward.Amount, reward.RewardType.Name))]
        );

    /// <summary>What the page says, as in "offer:BuyButtonPressed&amp;more", and the answer to it.</summary>
    string Hear(string message)
    {
        string[] fields = Uri.UnescapeDataString(message.Split('&')[0]).Split(':');
        string command = fields.Length > 1 ? fields[1] : "";
        if (command.Contains(OfferPage.Buy))
            _viewListener?.PurchaseItem();
        else if (command.Contains(OfferPage.Close))
            Hide();
        else if (command.Contains(OfferPage.Ready))
        {
            SendOfferData();
            _isReady = true;
        }
        else
            return "{error: true}";
        return "";
    }

    void Hide()
    {
        TellWaiting();
        _viewListener?.ViewClosed();
        // Whoever does not let go of it by himself loses it.
        if (_viewListener is not null)
            CloseView();
    }

    void TellWaiting()
    {
        var callback = _webViewReadyCallback;
        _webViewReadyCallback = null;
        callback.Tell();
    }
}
