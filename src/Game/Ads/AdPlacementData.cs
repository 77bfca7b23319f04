namespace TessaSort.Ads;

/// <summary>From which level on a place may have an advertisement.</summary>
public sealed class AdPlacementData
{
    /// <summary>Its name, or a part that several have.</summary>
    public string PlacementName = "all";
    public int MinLevelFreemium = 4;

    /// <summary>For whoever has bought something.</summary>
    public int MinLevelPremium = 4;
}
