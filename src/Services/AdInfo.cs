namespace TessaSort.Services;

/// <summary>An advertisement, for the reports.</summary>
/// <param name="Revenue">In dollars.</param>
/// <param name="RevenuePrecision">How the network knows it, as in "exact" or "estimated"; empty if it does not say.</param>
public sealed record AdInfo(
    string UnitId,
    AdFormat Format,
    string Network,
    string Placement,
    string CreativeId,
    double Revenue,
    string RevenuePrecision = ""
);
