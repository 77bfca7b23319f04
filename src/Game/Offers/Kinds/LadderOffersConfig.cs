using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// Packs for new players, one after the other: the next one comes when the player has bought one, or has let its time pass. Who has bought one
/// of them before the ladder began never sees it. Several ladders may run side by side.
/// </summary>
public sealed class LadderOffersConfig(GameOffersConfig offers, StoreSystem store)
    : OffersConfig<LadderOffersIAPOffer>("LadderOffersConfig", offers, store)
{
    public override bool IsOnlyForWhoIsMeant => true;

    // With the first ladder that ran to its end, all are over.
    bool AreAllOver => UserData.List is [{ Index: GameOfferUserData.Over }, ..];

    public override IAPOffer? GetCurrentOffer(GameOfferData gOffer) =>
        GetOfferForId(gOffer.What.Id) is { } offer && !AreAllOver && UserData.UserDataForOffer(offer) is { } record ? Find(record) : null;

    public override void Start(GameOfferData gOffer)
    {
        if (GetOfferForId(gOffer.What.Id) is not { } offer || UserData.UserDataForOffer(offer) is not { } record)
            Begin(gOffer);
        else if (record.Index < offer.Items.Count && record.IsTimeUp(Now))
            Change(offer, record => GoOn(offer, record));
        // Its document has given it a time since, or a step more.
        else if (record.ExpiryTime == 0 && offer.Items.ElementAtOrDefault(record.Index) is { Duration: > 0 and var duration })
            Change(offer, record => record.Begin(record.Index, Now, duration));
    }

    /// <summary>What the store sells of it to a player who comes for something.</summary>
    public TessaIAPItem? GetIAPItemForIntent(StoreOpenSource openSource)
    {
        if (Offers.FindOffer(GameOfferType.Ladder) is not { Item: { } step } offer)
            return null;
        var pack = openSource switch
        {
            _ when offer is not LadderOffersIAPOffer { IntentOffersEnabled: true } => null,
            StoreOpenSource.Lives => IAPItems.StarterPackLives,
            StoreOpenSource.PlayOn => IAPItems.StarterPackPlayOn,
            _ => null,
        };
        return pack is not null && Store.GetIAPItem(pack.SKU) is { } item
            ? item with
            {
                EndTime = offer.ExpiryTime,
                Listener = this,
            }
            : step.IAPItem;
    }

    public override bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete)
    {
        if (UserData.UserDataForOffer(offer) is not { } record)
            return false;
        if (offer is not LadderOffersIAPOffer { MinFailToShowFSP: > 0 and var fails })
            return !record.MainMenuPopupShown && base.CanShowMainMenuPopup(offer, isLevelComplete);
        int most = offer.GameOfferData.Where.LifeTimeShowCount;
        return (most < 0 || record.MainMenuPopupShownCount < most) && Player.LevelFailCount >= fails;
    }

    // Who has paid once is not asked again and again for something that has no end.
    public override void MainMenuClosed(IAPOffer offer)
    {
        if (Player.IsPremiumUser && offer.Item is { Duration: < 1 })
            Change(offer, record => record.Index = GameOfferUserData.Over);
    }

    public override void Purchased(string sku, string memo = "") =>
        Change(data =>
        {
            // The one that he sees goes on first.
            string? shown = Offers.FindOffer(GameOfferType.Ladder)?.Id;
            foreach (var offer in Data.Offers.OrderBy(offer => offer.Id != shown))
            {
                if (data.UserDataForOffer(offer) is not { } record || offer.Items.ElementAtOrDefault(record.Index) is not { } step)
                    continue;
                bool isForIntent = sku == IAPItems.StarterPackLives.SKU || sku == IAPItems.StarterPackPlayOn.SKU;
                if (step.Sku != sku && !(isForIntent && offer.IntentOffersEnabled))
                    continue;
                if (offer.EndAllOffersOnPurchase)
                    record.Index = GameOfferUserData.Over;
                else
                    GoOnAfterPurchase(offer, record);
                // No other ladder offers him the same pack again.
                if (step.Sku != sku)
                    return;
            }
        });

    protected override Feature Feature => Feature.StarterPack;

    protected override int MostPurchases(LadderOffersIAPOffer offer) => 0;

    protected override (int Start, int End)? DaysOf(LadderOffersIAPOffer offer, GameOfferData gOffer) => (0, 0);

    protected override bool CanStart(LadderOffersIAPOffer offer, int start, int end) =>
        !AreAllOver && !offer.Items.Exists(step => Player.HasBought(step.Sku));

    // The next step begins when the player is there to see it.
    protected override void End(GameOfferUserData record) { }

    static void GoOn(LadderOffersIAPOffer offer, GameOfferUserData record)
    {
        int next = record.Index + 1;
        if (next < offer.Items.Count)
            record.Begin(next, Now, offer.Items[next].Duration);
        else
            record.Index = GameOfferUserData.Over;
    }

    // The next step has what is left of the time, and after that comes the one after it.
    static void GoOnAfterPurchase(LadderOffersIAPOffer offer, GameOfferUserData record)
    {
        int left = record.ExpiryTime - Now;
        int duration = offer.Items.ElementAtOrDefault(record.Index + 1)?.Duration ?? 0;
        record.Begin(record.Index + 1, Now, duration > 0 && left > 0 ? left : duration);
    }
}
