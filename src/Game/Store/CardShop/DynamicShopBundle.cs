namespace TessaSort.Store;

/// <summary>A bundle that is on sale now.</summary>
/// <param name="CircularSelectionIndex">How often it has been shown in this sale.</param>
public sealed record DynamicShopBundle(DynamicShopRemoteIAP Config, TessaIAPItem Item, int CircularSelectionIndex);
