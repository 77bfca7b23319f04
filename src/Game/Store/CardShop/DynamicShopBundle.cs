namespace TessaSort.Store;

/// <summary>A bundle that is on sale now, and when.</summary>
public sealed record DynamicShopBundle(DynamicShopRemoteIAP Config, TessaIAPItem Item, LimitedTimeIAPItem Sale);
