using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Offers;

/// <summary>
/// An offer's page, as far as the game knows it: it is told how the offer stands and when it can be seen, and says what the player presses.
/// Once loaded it can be opened as often as he likes.
/// </summary>
public sealed class OfferPage(OfferPageData data)
{
    public const string Ready = "WebViewReady";
    public const string Buy = "BuyButtonPressed";
    public const string Close = "CloseButtonPressed";

    /// <summary>Hears the page's messages, and answers each.</summary>
    public Func<string, string>? Posted { get; set; }

    /// <summary>Above whom it opens.</summary>
    public IWebOffersView? Host { get; set; }

    public OfferPageData Data => data;

    /// <summary>It has been loaded, and says so.</summary>
    public void Load() => Post(Ready);

    /// <summary>A message from the game: a <see cref="WebViewMessage{T}"/>.</summary>
    public void Receive(string json)
    {
        string header = Json.Read<WebViewMessage<object?>>(json).header;
        Log.Info("OfferPage", header);
    }

    void Post(string command)
    {
        if (Posted?.Invoke($"offer:{command}") is { Length: > 0 } fault)
            Log.Error("OfferPage", $"{command}: {fault}");
    }
}
