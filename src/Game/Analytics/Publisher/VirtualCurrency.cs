namespace TessaSort.Analytics;

/// <summary>Coins and their like in a <see cref="Product"/>.</summary>
public sealed record VirtualCurrency(string virtualCurrencyName, string virtualCurrencyType, int virtualCurrencyAmount);
