using TessaSort.Services;

namespace TessaSort.Offers;

/// <summary>Something has become of an advertisement.</summary>
/// <param name="Ad">Null where there is none.</param>
/// <param name="Error">Why there is none, or why it could not be shown.</param>
public sealed record AdReport(AdFormat Format, AdEvent What, AdInfo? Ad, string Error);
