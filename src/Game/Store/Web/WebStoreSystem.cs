using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Services;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>
/// Leads the player to the game's shop on the web, and gives him what he has bought there. Its server says again and again what is open, until
/// it has heard that he has got it; so the device keeps which orders it has given.
/// </summary>
public sealed class WebStoreSystem(Device device, EconomyContent economy, RemoteContent remote, IAPStore store, IAPIntent intent)
{
    const string Tag = "WS";
    const string PURCHASE_INTENT = "webstore_purchase";
    const string PURCHASE_PLACEMENT = "webstore";
    const float Patience = 3;

    // More than any server holds open.
    const int MostOrders = 500;

    readonly DBString _given = new("WebStoreOrders", DBCollection.Device);
    Routine? _opening;

    /// <summary>What is said of the goods when they come.</summary>
    public static CollectiveRewardsViewData PurchaseComplete =>
        new() { Title = WebstorePurchaseComplete, Description = WebstorePurchaseThanks };

    public WebStoreConfig WebStoreConfig { get; } = new(economy.App);

    public bool IsEnabled => WebStoreConfig.IsEnabled;

    /// <summary>The player has left for the shop, and has not come back yet.</summary>
    public bool IsWebstoreOpened { get; private set; }

    WebStoreEnvironmentData Data => WebStoreConfig.CurrentEnvData;

    Node Root => device.World.Root;

    public void Connect()
    {
        remote.FirebaseRemoteData.Add(WebStoreConfig);
        device.FocusChanged += hasFocus => AppResumed(hasFocus);
        device.PauseChanged += isPaused => AppResumed(!isPaused);
        economy.App.Splash.Then.Add(new("Web store", CheckForUnclaimedPurchases));
        remote.DeeplinkOfferSystem.AddErrand("webstore", CheckForUnclaimedPurchases);
    }

    /// <summary>Shows its page in the player's browser.</summary>
    public void OpenWebStore()
    {
        if (IsEnabled && _opening is not { IsOver: false } && Connectivity.CheckInternet())
            _opening = Root.Run(Open());
    }

    /// <summary>Asks what the player has bought and not got, and gives it to him.</summary>
    public void CheckForUnclaimedPurchases() => Root.Run(Check());

    /// <inheritdoc cref="WebStoreConfig.DebugEnable"/>
    public void DebugOpen(WebStoreEnvironment env, string server)
    {
        WebStoreConfig.DebugEnable(env, server);
        OpenWebStore();
    }

    IEnumerator<Wait> Open()
    {
        // What is bought for a device without a name belongs to nobody.
        for (double latest = device.World.Clock.Real + Patience; remote.AdjustId.Value.Length == 0 && device.World.Clock.Real < latest; )
            yield return Wait.Frame;
        bool isPage = Uri.TryCreate(AddressOf(Data.WebStoreUrl), UriKind.Absolute, out var page) && page.Scheme is ("http" or "https");
        if (remote.AdjustId.Value.Length == 0 || !isPage)
        {
            GenericFloaterView.Create(PurchaseFailUnavailable);
            yield break;
        }
        remote.UserProgress.SaveUserStateCollections();
        IsWebstoreOpened = true;
        device.Open(page!);
        // Two quick taps open one page.
        yield return Wait.RealSeconds(1);
    }

    void AppResumed(bool isBack)
    {
        if (!isBack || !IsWebstoreOpened)
            return;
        IsWebstoreOpened = false;
        CheckForUnclaimedPurchases();
    }

    IEnumerator<Wait> Check()
    {
        // What was given before it is kept in the cloud, too.
        yield return Wait.Until(() => economy.App.IsFetchCompleted && remote.AdjustId.Value.Length > 0);
        if (!IsEnabled)
            yield break;
        var question = remote.Outside.Server.Get(AddressOf(Data.WebStoreUnclaimedPurchasesUrl));
        yield return Wait.For(question);
        while (DBManager.IsScratch)
            yield return Wait.Frame;
        Report(question.Result);
        if (question.Result.Code != 200 || !Json.TryRead<UnclaimedWebIAPsResponseData>(question.Result.Text, out var response))
            yield break;
        var orderIds = Give(response.GetOrders());
        if (orderIds.Count == 0)
            yield break;
        // What the server has heard of does not come again.
        yield return Wait.Frame;
        yield return Wait.Until(() => device.Preferences.IsKept);
        remote.UserProgress.SaveAfterIAP();
        var claim = remote.Outside.Server.Post(
            AddressOf(Data.WebStoreUpdatePurchaseStatusUrl),
            Json.Write(new ClaimWebIAPsRequestData { orderIds = orderIds })
        );
        yield return Wait.For(claim);
        Report(claim.Result);
    }

    /// <summary>Everything in one frame, in which it is also kept.</summary>
    /// <returns>The orders that the player has got, now or before.</returns>
    List<string> Give(IEnumerable<IAPWebData> orders)
    {
        List<string> given = _given.Read<List<string>>();
        List<string> claimed = [];
        List<IAPReward> all = [];
        foreach (var order in orders)
        {
            if (order.orderId.Length == 0 || claimed.Contains(order.orderId))
                continue;
            if (!given.Contains(order.orderId) && store.IAPRecordBook.GetIAPRecord(order.orderId) is null)
            {
                if (order.GetRewards() is not { } rewards)
                {
                    Log.Error(
                        Tag,
                        $"An order waits for a version that knows {string.Join(", ", order.products.Select(product => product.name))}."
                    );
                    continue;
                }
                Give(order, rewards);
                given.Add(order.orderId);
                all.AddRange(rewards);
            }
            claimed.Add(order.orderId);
        }
        if (all.Count > 0)
        {
            _given.Write(given.TakeLast(MostOrders));
            store.ShowLater(Show(all));
        }
        return claimed;
    }

    void Give(IAPWebData order, IReadOnlyList<IAPReward> rewards)
    {
        if (order.IsFree)
        {
            economy.RewardManager.GiveRewardRoutine(new(Feature.None, rewards) { Placement = PURCHASE_PLACEMENT });
            return;
        }
        string placement = intent.Placement;
        intent.SetIntent(PURCHASE_INTENT);
        intent.Placement = PURCHASE_PLACEMENT;
        var item = new TessaIAPItem(order.sku, order.originalPriceInDollar / 100) { Title = order.bundleName, Rewards = rewards };
        var status = new AnalyticsWebStorePurchaseStatus(order.estimatedPublisherNetAmount);
        store.Goods.GiveOrder(
            order.orderId,
            item,
            order.IsLive ? IAPRecordStatus.Valid : IAPRecordStatus.Test,
            new Dictionary<string, object?> { [PURCHASE_INTENT] = status }
        );
        intent.SetPreviousIntent();
        intent.Placement = placement;
    }

    IEnumerator<Wait> Show(IReadOnlyList<IAPReward> rewards) =>
        economy.RewardManager.Shows[RewardAnimationType.Collective](
            rewards,
            new(Feature.None) { CollectiveRewardsViewData = PurchaseComplete }
        );

    string AddressOf(string url) => url.Replace("{0}", Uri.EscapeDataString(remote.AdjustId));

    // Not what it says: there are names and addresses in it.
    static void Report(ServerReply reply) => Log.Info(Tag, $"Hex Server: ResponseCode: {reply.Code}");
}
