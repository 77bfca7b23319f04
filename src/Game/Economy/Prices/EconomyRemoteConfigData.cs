using TessaSort.App;

namespace TessaSort.Economy;

public sealed class EconomyRemoteConfigData : FirebaseJsonData
{
    /// <summary>Of two that suit a player alike, the first is his.</summary>
    public List<EconomyInfo> Economies = [];
}
