using System.Text.RegularExpressions;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Offers;

/// <summary>
/// Which offers have a page of their own, and the pages that are ready. Those that do not come with the game are fetched once, and kept.
/// </summary>
public sealed partial class WebOffersConfig(string dataFolder, ServerClient server, DBInt level)
    : FirebaseJsonRemoteConfig<WebOffersData>(new("WebOffersConfig", DBCollection.RemoteConfig))
{
    const string Tag = "WebOffersConfig";
    const int MostBytes = 1 << 16;
    const float TimeOut = 60;

    readonly Dictionary<GameOfferType, IWebView> _webViews = [];
    readonly Dictionary<GameOfferType, Action> _onReadyCallbacks = [];
    readonly HashSet<string> _loading = [];

    /// <summary>There may be pages that were missing before.</summary>
    public event Action? MainMenuInitEvent;

    public IReadOnlyDictionary<GameOfferType, IWebView> WebViewsDictionary => _webViews;

    public bool IsEnabled => Data is { IsEnabled: true, FeatureEnabled: true } && HasLevel;

    public bool HasLevel => Data.HasLevel(level);

    /// <summary>There may be more pages in a moment.</summary>
    public bool IsLoading => _loading.Count > 0;

    public override void FetchComplete()
    {
        base.FetchComplete();
        LoadMissing();
        MainMenuInitEvent.Tell();
    }

    /// <summary>Fetches the pages that are not there yet.</summary>
    public void LoadMissing()
    {
        if (IsEnabled)
            foreach (var offer in Data.Offers)
                if (ReadPage(offer.Url) is null)
                    _ = LoadPage(offer.Url);
    }

    /// <summary>One page is enough for offers of a kind; a second one is not needed.</summary>
    /// <param name="offerId">Empty for any of that kind.</param>
    public void AddWebView(GameOfferType type, string offerId, IWebView view)
    {
        if (!_webViews.TryAdd(type, view))
            return;
        // Who has waited for a page is told when it is there, or that it will not come.
        if (_onReadyCallbacks.Remove(type, out var callback))
            view.IsWebViewReady(callback);
        view.SetWebOffer(GetAllWebOffersForType(type).FirstOrDefault(offer => string.IsNullOrWhiteSpace(offerId) || offer.Id == offerId));
    }

    public void RemoveWebView(GameOfferType type)
    {
        _onReadyCallbacks.Remove(type);
        _webViews.Remove(type);
    }

    public IWebView? GetWebViewForType(GameOfferType type) => _webViews.GetValueOrDefault(type);

    /// <param name="callback">Told once when it is. Of those who ask before there is a page, the first one is.</param>
    public bool IsWebViewReady(GameOfferType type, Action callback)
    {
        if (GetWebViewForType(type) is { } view)
            return view.IsWebViewReady(callback);
        _onReadyCallbacks.TryAdd(type, callback);
        return false;
    }

    public IReadOnlyList<WebOfferInfo> GetAllWebOffersForType(GameOfferType type) =>
        IsEnabled ? Data.Offers.FindAll(offer => offer.IsEnabled && offer.OfferType == type) : [];

    public WebOfferInfo? GetWebOfferForType(string offerId, GameOfferType type) =>
        GetAllWebOffersForType(type).FirstOrDefault(offer => offer.Id == offerId);

    /// <summary>Where the page of an address is on this device, or will be; null for one that can have none.</summary>
    public string? GetFilePath(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return null;
        string name = url[(url.LastIndexOf('/') + 1)..];
        if (!PlainName().IsMatch(name))
            return null;
        string shipped = Assets.PathOf($"offers/{name}");
        return File.Exists(shipped) ? shipped : Path.Combine(dataFolder, "Offers", name);
    }

    /// <summary>The page of an address; null as long as there is none that can be shown.</summary>
    public OfferPageData? ReadPage(string url)
    {
        if (GetFilePath(url) is not { } path || !File.Exists(path))
            return null;
        try
        {
            return new FileInfo(path).Length > MostBytes ? null : OfferPageData.Read(File.ReadAllText(path));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(Tag, $"{path}: {exception.Message}");
            return null;
        }
    }

    [GeneratedRegex(@"^[A-Za-z0-9_-]{1,64}\.json\z")]
    private static partial Regex PlainName();

    async Task LoadPage(string url)
    {
        if (GetFilePath(url) is not { } path)
        {
            Log.Error(Tag, $"\"{url}\" is not the address of a page.");
            return;
        }
        if (!_loading.Add(path))
            return;
        var reply = await server.Get(url, MostBytes, TimeOut);
        _loading.Remove(path);
        if (!reply.IsSuccess)
            Log.Error(Tag, $"Error loading webpage: {reply.Reason}");
        else if (reply.Content.Length == 0)
            Log.Error(Tag, "Failed to load webpage content.");
        else if (OfferPageData.Read(reply.Text) is null)
            Log.Error(Tag, $"What {url} has is no page of an offer.");
        else if (Save(path, reply.Content))
        {
            Log.Info(Tag, $"Webpage loaded: {url}");
            MainMenuInitEvent.Tell();
        }
    }

    // A page is there as a whole, or not at all.
    static bool Save(string path, byte[] page)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path + ".new", page);
            File.Move(path + ".new", path, overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(Tag, $"[ERR][WebOfferConfig] SaveHtml() Error while writing text: {exception.Message}");
            return false;
        }
    }
}
