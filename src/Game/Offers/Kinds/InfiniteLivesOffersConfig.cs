using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// Infinite lives for a while, for money or for a film. The offer begins once and stays for good, and stands in the main menu while the player
/// has no life left. Each of its steps rests when he has taken it, for as long as its duration says.
/// </summary>
public sealed class InfiniteLivesOffersConfig(GameOffersConfig offers, StoreSystem store)
    : OffersConfig<IAPOffer>("InfiniteLivesOffersConfig", offers, store)
{
    /// <summary>Until when a step rests, in seconds since 1970; 0 for one that can be had.</summary>
    public int GetExpiryTime(IAPOffer offer, string sku)
    {
        var taken = UserData.UserDataForOffer(offer)?.PurchaseDataList.Find(step => step.Sku == sku);
        int end = taken?.CooldownExpirationTime ?? 0;
        // A clock that was ahead keeps nobody waiting.
        return end > Now && end - Now <= offer.Items.Find(step => step.Sku == sku)?.Duration ? end : 0;
    }

    public override bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete) =>
        !Player.HasLife && base.CanShowMainMenuPopup(offer, isLevelComplete: true);

    /// <summary>They have no end, and what the player has taken of them is taken.</summary>
    public override void KeepTime(Action<string, IDBVariable> keep) { }

    public override void Purchased(string sku, string memo = "") => Take(step => step.Sku == sku);

    /// <summary>What a film brings, which the store does not know; null for a step that costs none, or brings nothing.</summary>
    public static IAPReward? Film(IAPOfferData step) => IsRv(step) ? step.Gift.LastOrDefault() : null;

    /// <summary>The player has seen the film of a step, or of the first that costs one.</summary>
    public void RvWatched(string? sku = null) => Take(step => sku is null ? IsRv(step) : step.Sku == sku);

    /// <summary>A film can be had now.</summary>
    public bool HasFilm(IAPOffer offer) => offer.Items.Exists(step => Film(step) is not null && GetExpiryTime(offer, step.Sku) == 0);

    protected override Feature Feature => Feature.InfiniteLivesOffer;

    protected override int DurationOf(IAPOffer offer) => 0;

    protected override int MostPurchases(IAPOffer offer) => 0;

    protected override bool CanStart(IAPOffer offer, int start, int end) => UserData.List.Count == 0;

    protected override (int Start, int End)? DaysOf(IAPOffer offer, GameOfferData gOffer) => (0, 0);

    protected override bool IsForSale(IAPOffer offer) => offer.Items.Exists(step => step.IAPItem is not null || Film(step) is not null);

    protected override IAPOfferData SetupStep(IAPOfferData step, GameOfferUserData record) =>
        base.SetupStep(step, record) with
        {
            ShowOnMainMenu = step.ShowOnMainMenu && !Player.HasLife,
        };

    static bool IsRv(IAPOfferData step) => step.Sku.Contains("rv", StringComparison.OrdinalIgnoreCase);

    void Take(Predicate<IAPOfferData> isMeant) =>
        Change(data =>
        {
            foreach (var record in data.List)
            {
                if (GetOfferForId(record.OfferId)?.Items.Find(isMeant) is not { } step)
                    continue;
                var taken = record.PurchaseDataList.Find(taken => taken.Sku == step.Sku);
                if (taken is null)
                    record.PurchaseDataList.Add(taken = new() { Sku = step.Sku });
                taken.PurchaseCount++;
                taken.CooldownExpirationTime = (int)Math.Min(int.MaxValue, (long)Now + step.Duration);
                return;
            }
        });
}
