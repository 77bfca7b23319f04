using TessaSort.Services;

namespace TessaSort.Ads;

/// <summary>Something has become of an advertisement.</summary>
/// <param name="Placement">Where the last one of its kind was asked for.</param>
/// <param name="Ad">Null where there is none.</param>
/// <param name="Error">Why there is none, or why it could not be shown.</param>
public sealed record AdReport(AdFormat Format, AdEvent What, string Placement, AdInfo? Ad, string Error);
