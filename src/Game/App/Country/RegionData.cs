namespace TessaSort.App;

/// <summary>Countries by their two letters, sorted by how much their players spend.</summary>
public sealed class RegionData
{
    public List<string>? Tier1;
    public List<string>? Tier2;
    public List<string>? Tier3;
}
