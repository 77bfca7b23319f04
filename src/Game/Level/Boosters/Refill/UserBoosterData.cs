namespace TessaSort.Level;

/// <summary>The prices and the films that a player has now.</summary>
public sealed class UserBoosterData
{
    public string BundleTag = "";
    public RvCapType RvCapType;

    /// <summary>In seconds since 1970.</summary>
    public int LastRvCheckInTime;
    public int LastRvCheckInLevel;
    public List<BoosterRvInfo> RvInfos = [];
}
