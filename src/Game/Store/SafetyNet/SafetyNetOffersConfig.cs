using TessaSort.App;

namespace TessaSort.Store;

/// <summary>A little help for little money, from some level on.</summary>
/// <param name="level">The player's.</param>
public sealed class SafetyNetOffersConfig(DBString remoteJsonVariable, Int level)
    : FirebaseJsonRemoteConfig<SafetyNetOfferData>(remoteJsonVariable)
{
    /// <summary>The first level of the document is the last one without it.</summary>
    public bool HasLevel => level > Data.MinLevel && Data.HasLevel(level);

    public bool IsEnabled => Data is { IsEnabled: true, FeatureEnabled: true } && HasLevel;

    public int CooldownDuration => Data.CooldownDuration;

    /// <summary>The item with what the document puts into it, or null when it is not sold now.</summary>
    public TessaIAPItem? GetValidIAPItem(TessaIAPItem item)
    {
        if (!IsEnabled)
            return null;
        return Data.Item.Sku == item.SKU ? Data.Item.Describe(item) : item;
    }
}
