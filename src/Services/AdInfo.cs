namespace TessaSort.Services;

/// <summary>An advertisement, for the reports.</summary>
/// <param name="Revenue">In dollars.</param>
/// <param name="RevenuePrecision">How well the network knows that: "exact", "estimated" … Empty where there is none.</param>
public sealed record AdInfo(
    string UnitId,
    AdFormat Format,
    string Network,
    string Placement,
    string CreativeId,
    double Revenue,
    string RevenuePrecision = ""
);
