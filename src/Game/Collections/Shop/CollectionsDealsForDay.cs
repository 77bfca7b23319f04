/*
 * Pairs a day of the week with the deals listed for it.
 */
namespace TessaSort.Collections;

public sealed class CollectionsDealsForDay
{
    public DayOfWeek DayOfWeek;
    public List<CollectionsDailyDeal> Deals = [];
}
