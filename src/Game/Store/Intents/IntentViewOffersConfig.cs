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
        var mine = sections.Find(section => section.IsPayer == isPayer && section.StoreOpenSource == source);
        return mine?.Data is { } data ? GetSectionData(data, source) : null;
    }

    /// <summary>A section with what can be bought of it now.</summary>
    public StoreSection? GetSectionData(SectionData data, StoreOpenSource source)
    {
        if (!Data.IsEnabled || !Data.HasLevel(level))
            return null;
        List<TessaIAPItem> items = [.. data.ItemIds.Select(title => GetIAPItem(title, source)).OfType<TessaIAPItem>()];
        return items.Count > 0 ? new(data, items) : null;
    }

    public TessaIAPItem? GetIAPItem(string itemTitle, StoreOpenSource source) =>
        Data.AllItems.Find(item => item.Title == itemTitle) is { } entry ? getValidItem(entry, source) : null;
}
