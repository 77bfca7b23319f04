using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Store;
using static TessaSort.Offers.PiggyBankOfferType;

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

    // The end of a piggy whose time is up, but which the player may still break.
    const int LastChance = -1;

    readonly DBString _stateJson = new("PiggyBankOfferUserData", DBCollection.UserState);

    /// <summary>The player has broken one; hears its name.</summary>
    public static event Action<string>? PurchaseEvent;

    /// <summary>What has been saved. <see cref="PiggyBankIAPOffer.Coins"/> is what of it fits into the piggy.</summary>
    public DBInt PiggyBankCoin { get; } = new("PiggyBankCoin", DBCollection.UserState) { IsEarned = true, Least = 0 };

    /// <summary>The piggy that stands in the main menu, and that fills.</summary>
    public PiggyBankIAPOffer? CurrentOffer => Offers.GetOfferForMainMenu(GameOfferType.PiggyBank) as PiggyBankIAPOffer;

    protected override PiggyBankIAPOffer? Running => Current is { } record && Find(record) is { } offer ? AsItStands(offer) : null;

    GameOfferUserData? Current => UserData.List.LastOrDefault();

    static bool IsWeekend => ServerTime.Now.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    // The last but one second of the next Sunday; on a Sunday that of the next week.
    static int SuperEnd => ServerTime.Now.Date.AddDays(8 - (int)ServerTime.Now.DayOfWeek).ToEpoch() - 2;

    /// <summary>The player has won a level, or watched a film for it.</summary>
    /// <returns>How many coins went into the piggy.</returns>
    public int AddCoins(int amount = CoinsToAdd)
    {
        Update();
        if (CurrentOffer is not { } piggy)
            return 0;
        int coins = Math.Min(piggy.Coins + amount, piggy.MaxAmount);
        PiggyBankCoin.SetValue(coins);
        return coins - piggy.Coins;
    }

    public override void Start(GameOfferData gOffer)
    {
        if (Running is { } piggy && (Current!.ExpiryTime != 0 || PlaceOf(gOffer.What.Id) >= PlaceOf(piggy.Id)))
            return;
        string before = Current?.OfferId ?? "";
        if (Begin(gOffer))
            Empty(keepsCoins: before == Everyday || gOffer.What.Id == Everyday);
    }

    public override void Update()
    {
        base.Update();
        if (Running is not { } piggy)
            return;
        var state = _stateJson.Read<PiggyBankOfferUserData>();
        int now = Now;
        if (piggy.IsSuperPiggyActive && state.SuperExpirationTime < now && !IsWeekend)
        {
            Change(piggy, record => record.Index = 0);
            Empty();
            return;
        }
        // By a clock that was ahead both would last longer.
        int superEnd = Math.Min(state.SuperExpirationTime, SuperEnd);
        int discountEnd = (int)Math.Min(state.DiscountExpirationTime, (long)now + piggy.DiscountOnFullDuration);
        if (state.DiscountExpirationTime == 0 && piggy.CanBreakPiggy && DiscountOf(piggy) is not null)
            discountEnd = (int)Math.Min(int.MaxValue, (long)now + piggy.DiscountOnFullDuration);
        if ((superEnd, discountEnd) != (state.SuperExpirationTime, state.DiscountExpirationTime))
            _stateJson.Change<PiggyBankOfferUserData>(state =>
                (state.SuperExpirationTime, state.DiscountExpirationTime) = (superEnd, discountEnd)
            );
    }

    public override void Forget()
    {
        base.Forget();
        Empty();
    }

    public override bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete)
    {
        if (offer is not PiggyBankIAPOffer piggy || UserData.UserDataForOffer(offer) is not { } record)
            return false;
        if (piggy.ShowIntroPopup && !record.MainMenuPopupOpened && !piggy.CanBreakPiggy)
            return true;
        bool isRich = coin.Balance >= piggy.MinCoinsToShowsFSP && (piggy.MaxCoinsToShowFSP < 1 || coin.Balance <= piggy.MaxCoinsToShowFSP);
        bool isTime = record.CheckLevel(offer.GameOfferData.Where, Player.Level, Player.SessionCount, Now);
        return isRich && (piggy.IsFull ? piggy.IsLastChance || isTime : isTime && HasNews(piggy));
    }

    // The introduction, and a tier on the way, come beside the times when it is full.
    public override void MainMenuPopupShown(IAPOffer offer)
    {
        if (offer is PiggyBankIAPOffer { IsFull: true })
            base.MainMenuPopupShown(offer);
        MainMenuPopupOpened(offer);
    }

    public override void MainMenuPopupOpened(IAPOffer offer)
    {
        base.MainMenuPopupOpened(offer);
        _stateJson.Change<PiggyBankOfferUserData>(state =>
        {
            state.SeenCoins = PiggyBankCoin;
            state.Impressions++;
        });
    }

    public override bool CanShowNotification(IAPOffer offer) =>
        offer is PiggyBankIAPOffer piggy
        && (piggy.IsLastChance || (piggy.CanBreakPiggy ? HasNews(piggy) : base.CanShowNotification(offer)));

    // Whoever has seen that it is the last chance has had it.
    public override void MainMenuClosed(IAPOffer offer)
    {
        if (offer is not PiggyBankIAPOffer { IsLastChance: true })
            return;
        Change(offer, EndForGood);
        _stateJson.Change<PiggyBankOfferUserData>(state =>
        {
            if (state.DiscountExpirationTime > 0 && state.DiscountExpirationTime <= Now)
                state.DiscountExpirationTime = LastChance;
        });
    }

    public override void Purchased(string sku)
    {
        // Who has paid twice has the coins that he has saved since.
        if (Running is not { CanBreakPiggy: true } piggy || piggy.DiscountIAPSku != sku && !piggy.Items.Exists(step => step.Sku == sku))
            return;
        int super = piggy.IsFull && IsWeekend ? piggy.Items.FindIndex(PiggyBankIAPOffer.IsSuper) : -1;
        Change(
            piggy,
            record =>
            {
                record.Index = piggy.PiggyBankType switch
                {
                    LockedTiers when PiggyBankIAPOffer.CapacityOf(piggy.Items.ElementAtOrDefault(record.Index + 1)) > 0 => record.Index + 1,
                    UnlockedTiers => Math.Max(0, super),
                    _ => record.Index,
                };
                (record.MainMenuPopupShownCount, record.MainMenuPopupLastLevel, record.MainMenuPopupShowTime) = (0, 0, 0);
                EndForGood(record);
            }
        );
        Empty();
        if (super > 0)
            _stateJson.Change<PiggyBankOfferUserData>(state => state.SuperExpirationTime = SuperEnd);
        PurchaseEvent.Tell(piggy.PiggyName);
    }

    protected override int DurationOf(PiggyBankIAPOffer offer) => offer.Duration;

    protected override int MostPurchases(PiggyBankIAPOffer offer) => 0;

    // One without end may come back after another.
    protected override bool CanStart(PiggyBankIAPOffer offer, int start, int end) =>
        end == 0 && offer.Duration < 1 || base.CanStart(offer, start, end);

    protected override void End(GameOfferUserData record) => record.ExpiryTime = LastChance;

    // In the store he could pay for one that is not full, or more than he has to.
    protected override IAPOfferData SetupStep(IAPOfferData step, int expiryTime) =>
        base.SetupStep(step, expiryTime) with
        {
            ShowInShop = false,
        };

    static bool HasNews(PiggyBankIAPOffer piggy) => piggy.CanBreakPiggy && piggy.SeenCoins < PiggyBankIAPOffer.CapacityOf(piggy.Item);

    static void EndForGood(GameOfferUserData record)
    {
        if (record.ExpiryTime == LastChance)
            record.Index = GameOfferUserData.Over;
    }

    // Its place among the offers.
    int PlaceOf(string id) =>
        Offers.Data.Offers.FindIndex(entry => entry.What is { IsEnabled: true, Type: GameOfferType.PiggyBank } && entry.What.Id == id)
            is >= 0
                and var place
            ? place
            : int.MaxValue;

    void Empty(bool keepsCoins = false)
    {
        if (!keepsCoins)
            PiggyBankCoin.SetValue(0);
        _stateJson.Write(new PiggyBankOfferUserData());
    }

    PiggyBankIAPOffer AsItStands(PiggyBankIAPOffer offer)
    {
        var state = _stateJson.Read<PiggyBankOfferUserData>();
        if (offer.HasTiers)
            offer = offer with
            {
                CurrentIndex = Math.Max(
                    0,
                    offer.Items.FindLastIndex(step => PiggyBankIAPOffer.IsTier(step) && PiggyBankIAPOffer.CapacityOf(step) <= PiggyBankCoin)
                ),
            };
        offer = offer with { Coins = Math.Min(PiggyBankCoin, offer.MaxAmount), SeenCoins = state.SeenCoins };
        if (state.DiscountExpirationTime > 0)
            offer = offer with { DiscountIAPItem = DiscountOf(offer) };
        int[] ends =
        [
            offer.ExpiryTime,
            offer.DiscountIAPItem is null ? 0 : state.DiscountExpirationTime,
            offer.IsSuperPiggyActive ? state.SuperExpirationTime : 0,
        ];
        bool isLastChance = ends.Any(end => end != 0 && end <= Now);
        return offer with
        {
            IsLastChance = isLastChance,
            ExpiryTime = isLastChance ? 0 : ends.Where(end => end > 0).DefaultIfEmpty().Min(),
        };
    }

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
