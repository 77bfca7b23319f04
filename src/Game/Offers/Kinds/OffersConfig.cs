using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// Offers of one kind, of which one runs at a time: for as long as its first step says, or to the end of its days, or until it has been bought
/// often enough. In the same days it does not come again.
/// </summary>
/// <param name="name">The name of its document, and of what is kept of it.</param>
public abstract class OffersConfig<TOffer>(string name, GameOffersConfig offers, StoreSystem store)
    : FirebaseJsonRemoteConfig<IAPOffers<TOffer>>(new(name, DBCollection.RemoteConfig)),
        IOfferKind,
        IIAPOffer,
        ITessaIAPItem
    where TOffer : IAPOffer
{
    readonly DBString _userDataJson = new($"{name}UserData", DBCollection.UserState);

    string ITessaIAPItem.SellerName => name;

    protected UserPurchaseData Player => offers.UserPurchaseData;

    /// <summary>A copy.</summary>
    protected GameOfferUserDataList UserData => _userDataJson.Read<GameOfferUserDataList>();

    protected static int Now => ServerTime.NowEpoch;

    public virtual IAPOffer? GetCurrentOffer(GameOfferData gOffer) => UserData.List.Select(Find).FirstOrDefault(offer => offer is not null);

    public virtual void Start(GameOfferData gOffer)
    {
        if (GetCurrentOffer(gOffer) is not null || GetOfferForId(gOffer.What.Id) is not { } offer)
            return;
        var (start, end) = (gOffer.When.StartTime, gOffer.When.EndTime);
        if (start == 0 || end == 0)
            (start, end) = (0, 0);
        if (CanStart(offer, start, end))
            Begin(offer, end);
    }

    public virtual bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete) =>
        isLevelComplete
        && UserData.UserDataForOffer(offer)?.CheckLevel(offer.GameOfferData.Where, Player.Level, Player.SessionCount, Now) == true;

    public void MainMenuPopupShown(IAPOffer offer) => Change(offer, record => record.Shown(offer.GameOfferData.Where, Player.Level, Now));

    public void MainMenuPopupOpened(IAPOffer offer) => Change(offer, record => record.MainMenuPopupOpened = true);

    public bool CanShowNotification(IAPOffer offer) => UserData.UserDataForOffer(offer) is { MainMenuPopupOpened: false };

    public virtual void MainMenuClosed(IAPOffer offer) { }

    /// <summary>The player has got one of its items.</summary>
    public virtual void Purchased(string sku) =>
        Change(data =>
        {
            var bought = data.List.FindLast(record => GetOfferForId(record.OfferId)?.Items.Exists(step => step.Sku == sku) == true);
            bought?.PurchaseCount += 1;
        });

    protected TOffer? GetOfferForId(string id) => Data.Offers.Find(offer => offer.Id == id && offer.Items.Count > 0);

    /// <summary>What has begun once goes on.</summary>
    protected virtual bool IsRunning(TOffer offer, GameOfferUserData record) =>
        (record.ExpiryTime < 1 || Now < record.ExpiryTime)
        && (offer.Items[0].AllowedPurchaseCount < 1 || record.PurchaseCount < offer.Items[0].AllowedPurchaseCount);

    /// <summary>Without days of its own an offer comes once ever.</summary>
    protected virtual bool CanStart(TOffer offer, int start, int end)
    {
        int duration = offer.Items[0].Duration;
        return !UserData.List.Exists(record =>
            end == 0 ? record.Id == offer.Tag : record.ExpiryTime - duration >= start && record.ExpiryTime <= (long)end + duration
        );
    }

    /// <summary>There is something to be had in it.</summary>
    protected virtual bool IsForSale(IAPOffer offer) => offer.Item?.IAPItem is not null;

    /// <param name="end">Of its days, or 0.</param>
    protected void Begin(TOffer offer, int end)
    {
        int duration = offer.Items[0].Duration;
        Change(data =>
            data.Add(
                new()
                {
                    Id = offer.Tag,
                    OfferId = offer.Id,
                    ExpiryTime = duration > 0 ? (int)Math.Min(int.MaxValue, (long)Now + duration) : end,
                }
            )
        );
    }

    /// <summary>The offer as it runs, with what is sold in it.</summary>
    protected IAPOffer? SetupOffer(TOffer offer, GameOfferUserData record)
    {
        IAPOffer running = offer with
        {
            Listener = this,
            CurrentIndex = record.Index,
            ExpiryTime = record.ExpiryTime,
            Items = [.. offer.Items.Select(step => step with { IAPItem = Describe(step, record.ExpiryTime) })],
        };
        return IsForSale(running) ? running : null;
    }

    protected void Change(Action<GameOfferUserDataList> change) => _userDataJson.Change(change);

    protected void Change(IAPOffer offer, Action<GameOfferUserData> change) =>
        Change(data =>
        {
            if (data.UserDataForOffer(offer) is { } record)
                change(record);
        });

    TessaIAPItem? Describe(IAPOfferData step, int expiryTime) =>
        store.GetIAPItem(step) is { } item ? item with { EndTime = expiryTime, Listener = this } : null;

    IAPOffer? Find(GameOfferUserData record) =>
        GetOfferForId(record.OfferId) is { } offer && IsRunning(offer, record) ? SetupOffer(offer, record) : null;
}
