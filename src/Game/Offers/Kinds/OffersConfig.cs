using TessaSort.App;
using TessaSort.Economy;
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
    readonly DBString _userDataJson = new($"{name}UserData", DBCollection.UserState)
    {
        Join = Join.Of<GameOfferUserDataList>(GameOfferUserDataList.Join),
    };

    // Documents may have thousands of entries, and each of them asks.
    (string Text, int Time, GameOfferUserDataList Data) _userData = ("", 0, new());
    (IAPOffers<TOffer>? Document, Dictionary<string, TOffer> Offers) _known = (null, []);

    string ITessaIAPItem.SellerName => name;

    public virtual bool IsOnlyForWhoIsMeant => false;

    public IEnumerable<string> Ids => Data.Offers.Select(offer => offer.Id);

    protected GameOffersConfig Offers => offers;

    protected StoreSystem Store => store;

    /// <summary>For which the player gets what is in them.</summary>
    protected virtual Feature Feature => Feature.None;

    protected UserPurchaseData Player => offers.UserPurchaseData;

    /// <summary>As it is now. Only <see cref="Change(Action{GameOfferUserDataList})"/> changes it.</summary>
    protected GameOfferUserDataList UserData
    {
        get
        {
            if (_userData.Text != _userDataJson.Value || _userData.Time != Now)
                _userData = (_userDataJson.Value, Now, Read());
            return _userData.Data;
        }
    }

    protected static int Now => ServerTime.NowEpoch;

    /// <summary>The one that the player has now.</summary>
    protected virtual TOffer? Running => UserData.Latest.Select(Find).FirstOrDefault(offer => offer is not null);

    // It keeps to the entry that brought it, as long as there is one.
    public virtual IAPOffer? GetCurrentOffer(GameOfferData gOffer) =>
        Running is { } offer && (offer.Id == gOffer.What.Id || !offers.Has(this, offer.Id)) ? offer : null;

    public virtual void Start(GameOfferData gOffer)
    {
        if (Running is null)
            Begin(gOffer);
    }

    public virtual void Update()
    {
        var data = _userDataJson.Read<GameOfferUserDataList>();
        if (data.List.FindAll(Age).Count > 0)
            _userDataJson.Write(data);
    }

    /// <summary>By a wrong clock none of them ends, and none begins.</summary>
    /// <param name="keep">Keeps a variable for as long as the player has not paid for anything.</param>
    public virtual void KeepTime(Action<string, IDBVariable> keep) => keep(_userDataJson.Key, _userDataJson);

    public virtual void Forget() => _userDataJson.Write(new GameOfferUserDataList());

    public virtual bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete) =>
        isLevelComplete
        && UserData.UserDataForOffer(offer)?.CheckLevel(offer.GameOfferData.Where, Player.Level, Player.SessionCount, Now) == true;

    public virtual void MainMenuPopupShown(IAPOffer offer) =>
        Change(offer, record => record.Shown(offer.GameOfferData.Where, Player.Level, Now));

    public virtual void MainMenuPopupOpened(IAPOffer offer) => Change(offer, record => record.MainMenuPopupOpened = true);

    public virtual bool CanShowNotification(IAPOffer offer) => UserData.UserDataForOffer(offer) is { MainMenuPopupOpened: false };

    public virtual void MainMenuClosed(IAPOffer offer) { }

    /// <summary>The player has got one of its items.</summary>
    public virtual void Purchased(string sku, string memo = "") =>
        Change(data =>
        {
            var bought = FindBought(data, memo, offer => offer.Items.Exists(step => step.Sku == sku));
            bought?.PurchaseCount += 1;
        });

    protected TOffer? GetOfferForId(string id)
    {
        if (_known.Document != Data)
            _known = (
                Data,
                Data.Offers.Select(offer => offer with { Items = offer.Items.FindAll(IsKnown) })
                    .Where(offer => offer.Items.Count > 0)
                    .DistinctBy(offer => offer.Id)
                    .ToDictionary(offer => offer.Id)
            );
        return _known.Offers.GetValueOrDefault(id);
    }

    /// <summary>Lets the offer of an entry begin, if it is its time.</summary>
    /// <returns>False when it has not.</returns>
    protected bool Begin(GameOfferData gOffer)
    {
        if (GetOfferForId(gOffer.What.Id) is not { } offer || DaysOf(offer, gOffer) is not var (start, end) || !CanStart(offer, start, end))
            return false;
        var record = new GameOfferUserData { Id = offer.Tag, OfferId = offer.Id };
        int duration = DurationOf(offer);
        // Without a time of its own it ends with its days, and lasts a second at least: 0 would be for ever.
        record.Begin(0, Now, duration > 0 || end == 0 ? duration : Math.Max(1, end - Now));
        // One that nobody could buy does not use up its days.
        if (SetupOffer(offer, record) is null)
            return false;
        Change(data => data.Add(record));
        return true;
    }

    /// <summary>Other steps are left out, as if the document did not have them.</summary>
    protected virtual bool IsKnown(IAPOfferData step) => true;

    /// <summary>How long an offer runs, in seconds; 0 for as long as its days last.</summary>
    protected virtual int DurationOf(TOffer offer) => offer.Items[0].Duration;

    /// <summary>How often it can be bought; 0 for as often as the player likes.</summary>
    protected virtual int MostPurchases(TOffer offer) => offer.Items[0].AllowedPurchaseCount;

    /// <summary>From when until when an offer may begin: twice 0 for always, null for not now.</summary>
    protected virtual (int Start, int End)? DaysOf(TOffer offer, GameOfferData gOffer) =>
        gOffer.When is { StartTime: > 0 and var start, EndTime: > 0 and var end } ? (start, end) : (0, 0);

    /// <summary>Without days of its own an offer comes once ever.</summary>
    protected virtual bool CanStart(TOffer offer, int start, int end) =>
        !UserData.List.Exists(record => end == 0 ? record.Id == offer.Tag : record.StartTime >= start && record.StartTime <= end);

    /// <summary>The time of an offer is up. However the clock is set later, it does not come back.</summary>
    protected virtual void End(GameOfferUserData record) => record.Index = GameOfferUserData.Over;

    /// <summary>There is something to be had in it.</summary>
    protected virtual bool IsForSale(TOffer offer) => offer.Item?.IAPItem is not null;

    /// <summary>A step as it runs, with what is sold in it, or else given.</summary>
    protected virtual IAPOfferData SetupStep(IAPOfferData step, GameOfferUserData record) =>
        store.GetIAPItem(step, Feature) is { } item
            ? step with
            {
                IAPItem = item with { EndTime = record.ExpiryTime, Listener = this, Memo = NameOf(record) },
            }
            : step with
            {
                Gift = store.GetGift(step, Feature),
            };

    /// <summary>What runs by a record, if it still does.</summary>
    protected TOffer? Find(GameOfferUserData record) =>
        GetOfferForId(record.OfferId) is { } offer
        && record.Index < offer.Items.Count
        && !record.IsTimeUp(Now)
        && (MostPurchases(offer) is var most && (most < 1 || record.PurchaseCount < most))
            ? SetupOffer(offer, record)
            : null;

    /// <summary>What a payment is for. Where its order does not say it, the offer that runs, or else the last one that had it.</summary>
    protected GameOfferUserData? FindBought(GameOfferUserDataList data, string memo, Func<TOffer, bool> isMeant)
    {
        return data.List.FindLast(record => NameOf(record) == memo && IsMeant(record))
            ?? data.Latest.FirstOrDefault(record => IsMeant(record) && Find(record) is not null)
            ?? data.List.FindLast(IsMeant);

        bool IsMeant(GameOfferUserData record) =>
            GetOfferForId(record.OfferId) is { } offer && isMeant(offer with { CurrentIndex = record.Index });
    }

    protected void Change(Action<GameOfferUserDataList> change)
    {
        var data = Read();
        change(data);
        _userDataJson.Write(data);
    }

    protected void Change(IAPOffer offer, Action<GameOfferUserData> change)
    {
        var data = Read();
        if (data.UserDataForOffer(offer) is not { } record)
            return;
        change(record);
        _userDataJson.Write(data);
    }

    // The same offer may come again.
    static string NameOf(GameOfferUserData record) => $"{record.OfferId}:{record.StartTime}";

    GameOfferUserDataList Read()
    {
        var data = _userDataJson.Read<GameOfferUserDataList>();
        data.List.ForEach(record => Age(record));
        return data;
    }

    TOffer? SetupOffer(TOffer offer, GameOfferUserData record)
    {
        var running = offer with
        {
            Tag = record.Id,
            Listener = this,
            CurrentIndex = record.Index,
            ExpiryTime = record.ExpiryTime,
            Items = [.. offer.Items.Select(step => SetupStep(step, record))],
        };
        return IsForSale(running) ? running : null;
    }

    // True when there is something to be kept of it.
    bool Age(GameOfferUserData record)
    {
        if (record.Index == GameOfferUserData.Over)
            return false;
        bool isSetBack = record.SetBack(Now);
        int end = record.ExpiryTime;
        if (record.IsTimeUp(Now))
            End(record);
        return isSetBack || record.Index == GameOfferUserData.Over || record.ExpiryTime != end;
    }
}
