using TessaSort.App;
using TessaSort.Engine.Storage;
using TessaSort.Offers;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>The piggy bank, in each of its kinds.</summary>
static class PiggyBankPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["piggy-toy"] = device => device.World.Root.Add(new PiggyPage());
        // Each piggy bank as its document has it, with the coins in it now and when the player last looked.
        pages["piggy"] = device => Piggy(device, "PiggyBank", 300, 105);
        pages["piggy-full"] = device => Piggy(device, "PiggyBank", 600, 540);
        pages["piggy-sale"] = device => Piggy(device, "PiggyBank_Sale", 1200, 1200);
        pages["piggy-sale-last"] = device => Piggy(device, "PiggyBank_Sale", 1200, 1200, isLastChance: true);
        pages["piggy-locked"] = device => Piggy(device, "PiggyBank_LockedTiers", 375, 300);
        pages["piggy-event"] = device => Piggy(device, "PiggyBank_TLE", 450, 300);
        pages["piggy-event-last"] = device => Piggy(device, "PiggyBank_TLE", 600, 600, isLastChance: true);
        pages["piggy-tiers"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 450, 300);
        // A tier is reached, and then what it is worth jumps onto the button.
        pages["piggy-tiers-reached"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 1290, 930);
        pages["piggy-tiers-full"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 2400, 570);
        pages["piggy-super"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 2400, 2100, step: 3);
        // In the menu, when there is enough in it.
        pages["piggy-button"] = device =>
            OfferPages.Offers(device, isFull: false, isPiggyFull: true, GameOfferType.PiggyBank, GameOfferType.OnePlusTwo);
        pages["piggy-info"] = device => Over(device, _ => new PiggyBankInfoView(hasTiers: true));
        pages["piggy-question"] = device =>
        {
            Piggy(device, "PiggyBank_TLE", 600, 600, isLastChance: true);
            device.World.Root.After(1.5f, () => device.World.Root.Find<PiggyBankView>()!.BackPressed!());
        };
        // It is paid for after two seconds.
        pages["piggy-break"] = device =>
        {
            Piggy(device, "PiggyBank", 600, 600);
            var root = device.World.Root;
            root.After(1.5f, () => root.Find<PiggyBankView>()!.PurchaseSuccess(IAPItems.PiggyBanks[0]));
        };
    }

    /// <param name="seen">How many coins there were when the player last looked.</param>
    static void Piggy(Device device, string id, int coins, int seen, int step = 0, bool isLastChance = false)
    {
        var document = Json.Read<IAPOffers<PiggyBankIAPOffer>>(Document("PiggyBankOffersSystem"));
        var offer = document.Offers.Find(offer => offer.Id == id)!;
        var items = offer.Items.ConvertAll(step =>
            step with
            {
                IAPItem = IAPItems.Find(step.Sku)! with { ExtraValuePct = step.ExtraValueTag },
            }
        );
        if (offer.PiggyBankType == PiggyBankOfferType.UnlockedTiers && step == 0)
            step = Math.Max(0, items.FindLastIndex(tier => PiggyBankIAPOffer.IsTier(tier) && PiggyBankIAPOffer.CapacityOf(tier) <= coins));
        bool isTimed = offer.Duration > 0 || offer.ShowDiscountOnFull;
        offer = offer with
        {
            Items = items,
            CurrentIndex = step,
            Coins = coins,
            SeenCoins = seen,
            IsLastChance = isLastChance,
            ExpiryTime = isTimed && !isLastChance ? ServerTime.NowEpoch + 7200 : 0,
            DiscountIAPItem = offer.ShowDiscountOnFull ? IAPItems.PiggyBankSale : null,
        };
        StorePages.InStore(device, store => new PiggyBankView(store, offer, ""));
    }
}
