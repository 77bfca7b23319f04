namespace TessaSort.Services;

/// <summary>What an advertising network wants to know. The game's own films need none of it.</summary>
public sealed class AdSettings
{
    /// <summary>Never to be logged.</summary>
    public string Key = "";
    public string RewardedUnit = "";
    public string InterstitialUnit = "";
    public string AppOpenUnit = "";
    public string BannerUnit = "";

    /// <summary>Further ones between levels, to be compared with the usual one.</summary>
    public List<string> TestUnits = [];

    /// <summary>Players also see advertisements that they have not asked for.</summary>
    public bool IsForced;
}
