using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>What is offered first to some players who want something.</summary>
public sealed class IntentViewSectionData
{
    public bool IsPayer;
    public StorePayerSegmentationType PayerSegmentationType;
    public StoreOpenSource StoreOpenSource;
    public SectionData? Data;
}
