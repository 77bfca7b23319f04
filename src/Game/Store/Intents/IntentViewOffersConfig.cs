using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>What the store offers first, by what the player came for and what he has spent so far.</summary>
/// <param name="level">The player's.</param>
/// <param name="getValidItem">What an entry stands for, if it can be sold now.</param>
public sealed class IntentViewOffersConfig(
    DBString remoteJsonVariable,
    Int level,
    StorePayerSegmentationHandler payers,
    Func<StoreViewItemData, StoreOpenSource, TessaIAPItem?> getValidItem
) : FirebaseJsonRemoteConfig<IntentViewOffersData>(remoteJsonVariable)
{
    public bool IsAutoScrollEnabled => Data is { IsEnabled: true, IsAutoScrollEnabled: true };

    public StoreSection? GetSectionData(bool isPayer, StoreOpenSource source)
    {
        var sections = Data.IsPayerSegmentationAvailable ? payers.GetIntentViewSectionData(Data) : Data.Sections;
        return Fill(sections.Find(section => section.IsPayer == isPayer && section.StoreOpenSource == source), source);
    }

    /// <summary>The same section again, with what can still be bought.</summary>
    public StoreSection? GetSectionData(string title, StoreOpenSource source) =>
        Fill(Data.Sections.Find(section => section.StoreOpenSource == source && section.Data?.Title == title), source);

    public TessaIAPItem? GetIAPItem(string itemTitle, StoreOpenSource source) =>
        Data.AllItems.Find(item => item.Title == itemTitle) is { } entry ? getValidItem(entry, source) : null;

    StoreSection? Fill(IntentViewSectionData? section, StoreOpenSource source)
    {
        if (!Data.IsEnabled || !Data.HasLevel(level) || section?.Data is not { } data)
            return null;
        List<TessaIAPItem> items = [.. data.ItemIds.Select(title => GetIAPItem(title, source)).OfType<TessaIAPItem>()];
        return items.Count > 0 ? new(data, items) : null;
    }
}
