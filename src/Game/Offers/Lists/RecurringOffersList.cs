using TessaSort.App;

namespace TessaSort.Offers;

public sealed class RecurringOffersList : FirebaseJsonData
{
    /// <summary>All that count today, or only the first of them.</summary>
    public bool ShowMultiple;
    public List<RecurringOfferData> Items = [];
}
