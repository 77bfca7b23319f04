using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Offers;

/// <summary>
/// An offer's page, as far as the game knows it: it is told how the offer stands and when it can be seen, and says what the player presses.
/// Once loaded it can be opened as often as he likes.
/// </summary>
public class OfferPage(OfferPageData data)
{
    public const string Ready = "WebViewReady";
    public const string Buy = "BuyButtonPressed";
    public const string Close = "CloseButtonPressed";

    IAPOfferPayload? _offer;
    OfferPageView? _view;

    /// <summary>Hears the page's messages, and answers each.</summary>
    public Func<string, string>? Posted { get; set; }

    /// <summary>Above whom it opens.</summary>
    public IWebOffersView? Host { get; set; }

    /// <summary>The player sees it.</summary>
    public bool IsOpen => _view.IsThere();

    /// <summary>It has been loaded, and says so.</summary>
    public void Load() => Post(Ready);

    /// <summary>A message from the game: a <see cref="WebViewMessage{T}"/>.</summary>
    public virtual void Receive(string json)
    {
        string header = Json.Read<WebViewMessage<object?>>(json).header;
        if (header.EndsWith("UserData"))
        {
            _offer = Json.Read<WebViewMessage<IAPOfferPayload>>(json).payload;
            _view?.Show(_offer);
        }
        else if (header == "WebViewOfferOpen")
            Open();
        else if (header == "WebViewOfferHide")
            _view?.Close();
    }

    void Open()
    {
        // Nobody is shown what there is not.
        if (_offer is not { } offer || offer.CurrentIndex >= offer.OfferItems.Count)
        {
            Post(Close);
            return;
        }
        _view?.Destroy();
        _view = Host?.Add<OfferPageView>(
            data.Layout == OfferPageLayout.Steps ? new StepsPage(data, offer) { Post = Post } : new BundlePage(data, offer) { Post = Post }
        );
    }

    void Post(string command)
    {
        if (Posted?.Invoke($"offer:{command}") is { Length: > 0 } fault)
            Log.Error("OfferPage", $"{command}: {fault}");
    }
}
