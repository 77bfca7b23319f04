namespace TessaSort.Services;

/// <summary>Something that whoever brought the player wants to hear of.</summary>
/// <param name="Revenue">In the currency, if it earned anything.</param>
public sealed record AttributionEvent(
    string Name,
    double Revenue = 0,
    string Currency = "USD",
    IReadOnlyDictionary<string, string>? Parameters = null
);
