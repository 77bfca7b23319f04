using System.Globalization;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// The piggy bank, which every won level fills, and which the player breaks by paying for what is in it. He has one at a time. One without end
/// makes room for those that stand before it among the offers, and for any when it does not stand there any more.
/// </summary>
public sealed class PiggyBankOffersSystem(GameOffersConfig offers, StoreSystem store, Coin coin)
    : OffersConfig<PiggyBankIAPOffer>("PiggyBankOffersSystem", offers, store)
{
    /// <summary>For each won level.</summary>
    public const int CoinsToAdd = 15;

    // What is in the piggy of this name goes on into the next one, and the other way round.
    const string Everyday = "PiggyBank";

    // The end of what is over, and still there until the player leaves the main menu.
    const int LastChance = -1;

    readonly DBString _stateJson = new("PiggyBankOfferUserData", DBCollection.UserState)
    {
        Join = Join.Of<PiggyBankOfferUserData>(PiggyBankOfferUserData.Join),
    };

    /// <summary>The player has paid for one; hears its name.</summary>
    public static event Action<string>? PurchaseEvent;

    /// <summary>All that has been saved; <see cref="PiggyBankIAPOffer.Coins"/> is what of it fits into the piggy.</summary>
    public DBInt PiggyBankCoin { get; } = new("PiggyBankCoin", DBCollection.UserState) { Join = Join.Sum, Least = 0 };

    /// <summary>The piggy that the player has, as it stands.</summary>
    public PiggyBankIAPOffer? CurrentOffer => Offers.FindOffer(GameOfferType.PiggyBank) as PiggyBankIAPOffer;

    protected override Feature Feature => Feature.PiggyBank;

    protected override PiggyBankIAPOffer? Running => Record is { } record && Find(record) is { } offer ? AsItStands(offer) : null;

    // 0 on other days.
    static int WeekendEnd =>
        ServerTime.Now.DayOfWeek switch
        {
            DayOfWeek.Saturday => ServerTime.Now.Date.AddDays(2).ToEpoch(),
            DayOfWeek.Sunday => ServerTime.Now.Date.AddDays(1).ToEpoch(),
            _ => 0,
        };

    // With the Sunday to come; on a Sunday with the next one.
    static int SuperEnd => ServerTime.Now.Date.AddDays(8 - (int)ServerTime.Now.DayOfWeek).ToEpoch() - 2;

    GameOfferUserData? Record => UserData.List.LastOrDefault();

    PiggyBankOfferUserData State => _stateJson.Read<PiggyBankOfferUserData>();

    /// <summary>The player has won a level, or watched a film for it.</summary>
    /// <returns>How many coins went into the piggy; 0 also when there is none.</returns>
    public int AddCoins(int amount = CoinsToAdd)
    {
        Update();
        int coins = CurrentOffer is { } piggy ? Math.Clamp(piggy.MaxAmount - PiggyBankCoin, 0, amount) : 0;
        PiggyBankCoin.ApplyChange(coins);
        return coins;
    }

    public override void Start(GameOfferData gOffer)
    {
        if (Running is { } piggy && (Record!.ExpiryTime != 0 || PlaceOf(gOffer.What.Id) >= PlaceOf(piggy.Id)))
            return;
        string before = Record?.OfferId ?? "";
        if (!Begin(gOffer))
            return;
        Renew(isEmpty: before != Everyday && gOffer.What.Id != Everyday);
    }

    public override void KeepTime(Action<string, IDBVariable> keep)
    {
        base.KeepTime(keep);
        keep(_stateJson.Key, _stateJson);
        keep(PiggyBankCoin.Key, PiggyBankCoin);
    }

    public override void Update()
    {
        base.Update();
        if (Running is not { } piggy)
            return;
        var state = State;
        if (IsSuperOver(state))
        {
            Renew(isEmpty: piggy.SuperStep >= 0);
            return;
        }
        bool isSetBack = state.SetBack(Now, SuperEnd);
        bool hasDiscount = state.DiscountExpirationTime == 0 && piggy.CanBreakPiggy && DiscountOf(piggy) is not null;
        if (hasDiscount)
            state.BeginDiscount(Now, piggy.DiscountOnFullDuration);
        if (isSetBack || hasDiscount)
            _stateJson.Write(state);
    }

    public override void Forget()
    {
        base.Forget();
        Renew();
    }

    public override bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete)
    {
        if (offer is not PiggyBankIAPOffer piggy || UserData.UserDataForOffer(offer) is not { } record)
            return false;
        if (!piggy.CanBreakPiggy)
            return piggy is { ShowIntroPopup: true, IsLastChance: false } && !record.MainMenuPopupOpened;
        if (coin.Balance < piggy.MinCoinsToShowsFSP || piggy.MaxCoinsToShowFSP > 0 && coin.Balance > piggy.MaxCoinsToShowFSP)
            return false;
        return piggy is { IsFull: true, IsLastChance: true }
            || (piggy.IsFull || HasNews(piggy)) && record.CheckLevel(offer.GameOfferData.Where, Player.Level, Player.SessionCount, Now);
    }

    public override void MainMenuPopupShown(IAPOffer offer)
    {
        // Its introduction, and the tiers on the way, come beside the times when it is full.
        if (offer is PiggyBankIAPOffer { IsFull: true })
            base.MainMenuPopupShown(offer);
        MainMenuPopupOpened(offer);
    }

    public override void MainMenuPopupOpened(IAPOffer offer)
    {
        base.MainMenuPopupOpened(offer);
        ChangeState(state => (state.SeenCoins, state.Impressions) = (PiggyBankCoin, state.Impressions + 1));
    }

    public override bool CanShowNotification(IAPOffer offer) =>
        offer is PiggyBankIAPOffer piggy
        && (piggy.IsLastChance || (piggy.CanBreakPiggy ? HasNews(piggy) : base.CanShowNotification(offer)));

    // He has seen that it is his last chance.
    public override void MainMenuClosed(IAPOffer offer)
    {
        if (offer is not PiggyBankIAPOffer { IsLastChance: true })
            return;
        Change(offer, EndForGood);
        if (State.DiscountExpirationTime is > 0 and var end && end <= Now)
            ChangeState(state => state.DiscountExpirationTime = LastChance);
    }

    public override void Purchased(string sku, string memo = "")
    {
        // This also hears of what the store sells, which may have nothing to do with the piggy.
        if (Running is not { } piggy || sku != piggy.DiscountIAPSku && !piggy.Items.Exists(step => step.Sku == sku))
            return;
        PurchaseEvent.Tell(piggy.PiggyName);
        // A payment may come late, or twice. Then he keeps what he has saved since, but a tier may have been followed by the next one.
        bool isMeant =
            sku == piggy.Item!.Sku
            || sku == piggy.DiscountIAPSku
            || piggy.HasTiers && piggy.Items.Take(piggy.CurrentIndex).Any(step => step.Sku == sku);
        if (!piggy.CanBreakPiggy || !isMeant)
            return;
        Change(
            piggy,
            record =>
            {
                (record.MainMenuPopupShownCount, record.MainMenuPopupLastLevel, record.MainMenuPopupShowTime) = (0, 0, 0);
                EndForGood(record);
            }
        );
        Renew(
            size: piggy.PiggyBankType == PiggyBankOfferType.LockedTiers ? piggy.CurrentIndex + 1 : 0,
            superEnd: piggy is { IsFull: true, SuperStep: >= 0 } && WeekendEnd > 0 ? SuperEnd : 0
        );
    }

    /// <summary>For the reports; null without a piggy.</summary>
    public PiggyBankAnalyticsData? GetPiggyData()
    {
        if (CurrentOffer is not { } piggy)
            return null;
        var state = State;
        bool hasTiers = piggy.PiggyBankType == PiggyBankOfferType.UnlockedTiers;
        return new(
            hasTiers ? "piggy_bank_tier" : piggy.PiggyName,
            100 * piggy.Coins / piggy.MaxAmount,
            hasTiers ? $"{piggy.Tier}" : "null",
            TimeOf(Record!.ExpiryTime),
            TimeOf(state.DiscountExpirationTime),
            state.Impressions
        );
    }

    protected override int DurationOf(PiggyBankIAPOffer offer) => offer.Duration;

    protected override int MostPurchases(PiggyBankIAPOffer offer) => 0;

    // Documents may have kinds of piggies that this version does not know.
    protected override bool IsForSale(PiggyBankIAPOffer offer) => Enum.IsDefined(offer.PiggyBankType) && base.IsForSale(offer);

    // One without end may come back after another.
    protected override bool CanStart(PiggyBankIAPOffer offer, int start, int end) =>
        end == 0 && offer.Duration < 1 || base.CanStart(offer, start, end);

    protected override void End(GameOfferUserData record) => record.ExpiryTime = LastChance;

    // Among the store's cards he could pay for one that is not full, or more than he has to.
    protected override IAPOfferData SetupStep(IAPOfferData step, GameOfferUserData record) =>
        base.SetupStep(step, record) with
        {
            ShowInShop = false,
        };

    static void EndForGood(GameOfferUserData record)
    {
        if (record.ExpiryTime == LastChance)
            record.Index = GameOfferUserData.Over;
    }

    // However late it has begun, it does not end on a weekend.
    static int SuperEndOf(PiggyBankOfferUserData state) =>
        state.SuperExpirationTime > 0 ? Math.Max(state.SuperExpirationTime, WeekendEnd) : 0;

    static bool IsSuperOver(PiggyBankOfferUserData state) => SuperEndOf(state) is > 0 and var end && end <= Now;

    static string TimeOf(int epoch) =>
        epoch < 1 ? "null" : DateTime.UnixEpoch.AddSeconds(epoch).ToString("yyyy-MM-dd hh:mm:ss", CultureInfo.InvariantCulture);

    // The player has another one.
    void Renew(bool isEmpty = true, int size = 0, int superEnd = 0)
    {
        if (isEmpty)
            PiggyBankCoin.SetValue(0);
        _stateJson.Write(new PiggyBankOfferUserData { Size = size, SuperExpirationTime = superEnd });
    }

    void ChangeState(Action<PiggyBankOfferUserData> change) => _stateJson.Change(change);

    // Since he last looked it has filled, or reached a tier.
    bool HasNews(PiggyBankIAPOffer piggy) => State.SeenCoins < PiggyBankIAPOffer.CapacityOf(piggy.Item);

    // Its place among the offers.
    int PlaceOf(string id)
    {
        int place = Offers.Data.Offers.FindIndex(entry =>
            entry.What is { IsEnabled: true, Type: GameOfferType.PiggyBank } && entry.What.Id == id
        );
        return place < 0 ? int.MaxValue : place;
    }

    PiggyBankIAPOffer AsItStands(PiggyBankIAPOffer offer)
    {
        var (state, coins) = (State, PiggyBankCoin.Value);
        if (IsSuperOver(state))
            (state, coins) = (new(), offer.SuperStep < 0 ? coins : 0);
        offer = offer with { CurrentIndex = Math.Max(0, StepOf(offer, state, coins)) };
        coins = Math.Min(coins, offer.MaxAmount);
        offer = offer with
        {
            Coins = coins,
            SeenCoins = Math.Min(state.SeenCoins, coins),
            DiscountIAPItem = state.DiscountExpirationTime > 0 ? DiscountOf(offer) : null,
        };
        int discountEnd = offer.DiscountIAPItem is null ? 0 : state.DiscountExpirationTime;
        int superEnd = offer.IsSuperPiggyActive ? SuperEndOf(state) : 0;
        bool isLastChance = offer.ExpiryTime == LastChance || discountEnd > 0 && discountEnd <= Now;
        int[] ends = isLastChance ? [] : [offer.ExpiryTime, discountEnd, superEnd];
        return offer with { IsLastChance = isLastChance, ExpiryTime = ends.Where(end => end > Now).DefaultIfEmpty().Min() };
    }

    // Documents may have other steps by now, and some that nobody can buy.
    static int StepOf(PiggyBankIAPOffer offer, PiggyBankOfferUserData state, int coins)
    {
        if (offer.PiggyBankType != PiggyBankOfferType.UnlockedTiers)
            return offer.Items.FindLastIndex(
                Math.Clamp(state.Size, 0, offer.Items.Count - 1),
                step => PiggyBankIAPOffer.CapacityOf(step) > 0
            );
        return state.SuperExpirationTime > 0 && offer.SuperStep is >= 0 and var super
            ? super
            : offer.Items.FindLastIndex(step => PiggyBankIAPOffer.IsTier(step) && PiggyBankIAPOffer.CapacityOf(step) <= coins);
    }

    // The same for the price of another product.
    TessaIAPItem? DiscountOf(PiggyBankIAPOffer offer) =>
        offer is { ShowDiscountOnFull: true, DiscountOnFullDuration: > 0, Item.IAPItem: { } item }
        && Store.GetIAPItem(offer.DiscountIAPSku) is { } discounted
            ? item with
            {
                SKU = discounted.SKU,
                Price = discounted.Price,
            }
            : null;
}
