namespace TessaSort.Analytics;

/// <summary>Money in a <see cref="Product"/>.</summary>
/// <param name="realCurrencyAmount">In its smallest coins.</param>
public sealed record RealCurrency(string realCurrencyType, int realCurrencyAmount);
