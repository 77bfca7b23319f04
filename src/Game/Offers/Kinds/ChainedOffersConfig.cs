using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Chains of gifts and things to buy: each step that the player takes opens the next one, until the days of the chain are over.</summary>
public sealed class ChainedOffersConfig(GameOffersConfig offers, StoreSystem store)
    : OffersConfig<ChainedOfferIAPOffer>("ChainedOffersConfig", offers, store)
{
    const int DaysOfWeek = 7;

    // More than are in all chains of a month.
    const int MostTaken = 100;

    // The steps that the player has taken. When progress comes from the cloud he keeps what was in them, and so does not get it again.
    readonly DBString _taken = new("ChainedOffersTaken", DBCollection.UserState) { Join = Join.Union };

    IEnumerable<string> Taken => _taken.Value.Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static bool IsFree(IAPOfferData step) => step.Sku.Contains("free");

    public override void Purchased(string sku, string memo = "") =>
        Change(data =>
        {
            if (FindBought(data, memo, offer => offer.Item?.Sku == sku) is { } bought)
                Take(bought);
        });

    public override void Update()
    {
        base.Update();
        if (UserData.List.Exists(IsTaken))
            Change(data =>
            {
                foreach (var record in data.List)
                    while (IsTaken(record))
                        record.Index++;
            });
    }

    public override void Forget()
    {
        base.Forget();
        _taken.SetValue("");
    }

    /// <summary>The player takes the free step at which the chain stands.</summary>
    /// <returns>False when it is not his to take, or he has taken it already.</returns>
    public bool TakeFreeStep(IAPOffer offer)
    {
        bool isTaken = false;
        // His progress may have come just now.
        Update();
        if (offer.Item is { } step && IsFree(step))
            Change(
                offer,
                record =>
                {
                    isTaken = record.Index == offer.CurrentIndex;
                    if (isTaken)
                        Take(record);
                }
            );
        return isTaken;
    }

    /// <summary>For developers: the step at which the chain stands.</summary>
    public void DebugSetIndex(IAPOffer offer, int index) => Change(offer, record => record.Index = Math.Max(0, index));

    // Nobody gets past a purchase that cannot be made.
    protected override Feature Feature => Feature.ChainedOffer;

    protected override bool IsKnown(IAPOfferData step) => IsFree(step) || IAPItems.Find(step.Sku) is not null;

    protected override int DurationOf(ChainedOfferIAPOffer offer) => 0;

    protected override int MostPurchases(ChainedOfferIAPOffer offer) => 0;

    protected override (int Start, int End)? DaysOf(ChainedOfferIAPOffer offer, GameOfferData gOffer)
    {
        if (gOffer.What.Type != GameOfferType.ChainOffer)
            return base.DaysOf(offer, gOffer);
        // What is left of a month after its fourth week is a rest.
        var today = ServerTime.Now.Date;
        int week = (today.Day - 1) / DaysOfWeek + 1;
        if (week > 4 || offer.RunInEvenWeeks != (week % 2 == 0))
            return null;
        var start = new DateTime(today.Year, today.Month, DaysOfWeek * (week - 1) + 1);
        return (start.ToEpoch(), start.AddDays(DaysOfWeek).ToEpoch() - 1);
    }

    protected override bool IsForSale(ChainedOfferIAPOffer offer) => offer.Item is { } step && (IsFree(step) || step.IAPItem is not null);

    // The same step on every device: the days of a chain end everywhere at once.
    static string StepOf(GameOfferUserData record) => $"{record.OfferId}:{record.ExpiryTime}:{record.Index}";

    bool IsTaken(GameOfferUserData record) => Taken.Contains(StepOf(record));

    void Take(GameOfferUserData record)
    {
        _taken.SetValue(string.Concat(Taken.TakeLast(MostTaken).Append(StepOf(record)).Select(name => $"{name},")));
        record.Index++;
    }
}
