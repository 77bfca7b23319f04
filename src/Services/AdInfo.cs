namespace TessaSort.Services;

/// <summary>An advertisement, for the reports.</summary>
/// <param name="Revenue">In dollars.</param>
public sealed record AdInfo(string UnitId, AdFormat Format, string Network, string Placement, string CreativeId, double Revenue);
