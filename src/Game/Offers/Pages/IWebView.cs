namespace TessaSort.Offers;

/// <summary>The page of an offer, ready before anybody opens it.</summary>
public interface IWebView
{
    /// <summary>Where its page comes from; null when there is none for it.</summary>
    void SetWebOffer(WebOfferInfo? info);

    /// <param name="callback">Told when it is ready, or will never be; only the last one is kept.</param>
    bool IsWebViewReady(Action? callback);

    /// <summary>Shows the player how the offer stands now.</summary>
    void Show(IWebOffersView listener);

    /// <summary>Its host has no more to do with it from this moment on, however long it can still be seen.</summary>
    void CloseView();

    /// <summary>What has become of a step. The page shows how the offer stands now.</summary>
    void OnPurchaseCompleted(WebViewMessage<string> message);
}
