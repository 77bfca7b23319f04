using TessaSort.App;

namespace TessaSort.Social;

/// <summary>The rules of all leagues. A period keeps those with which it began.</summary>
public sealed class LeaguesData : FirebaseJsonData
{
    /// <summary>Rivals may wear the names and faces of other players.</summary>
    public bool FetchUserNamesFromServer = true;

    /// <summary>The lowest first.</summary>
    public List<LeaguesInfo> LeaguesInfos = [];
}
