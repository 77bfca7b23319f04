using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Something that is sold with more in it on some days of some months. Each range counts by itself, both ends included.</summary>
public sealed record RecurringOfferData : IAPOfferData
{
    /// <summary>On top of what is in it anyway.</summary>
    public List<RewardData> ExtraRewards = [];
    public int StartDay;
    public int EndDay;

    /// <summary>Both 0 for every month.</summary>
    public int StartMonth;
    public int EndMonth;

    /// <summary>Both 0 for every year.</summary>
    public int StartYear;
    public int EndYear;

    public bool IsValid(DateTime today) =>
        Has(StartMonth, EndMonth, today.Month) && Has(StartYear, EndYear, today.Year) && StartDay <= today.Day && today.Day <= EndDay;

    public override TessaIAPItem Describe(TessaIAPItem item)
    {
        item = base.Describe(item);
        return item with { Rewards = item.Rewards.Concat(Known(ExtraRewards)).SumByType() };
    }

    /// <summary>The first moment in which it is as always again; in the next month it counts anew.</summary>
    public DateTime EndOf(DateTime today) =>
        new DateTime(today.Year, today.Month, 1).AddDays(Math.Min(EndDay, DateTime.DaysInMonth(today.Year, today.Month)));

    static bool Has(int start, int end, int value) => (start, end) == (0, 0) || start <= value && value <= end;
}
