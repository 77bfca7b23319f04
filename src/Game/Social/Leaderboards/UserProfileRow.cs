using TessaSort.Analytics;
using TessaSort.Engine.Storage;

namespace TessaSort.Social;

/// <summary>A player whom the player may meet, as a server tells of him, under these names.</summary>
[StandsAlone]
public class UserProfileRow : PlayerCounts
{
    /// <summary>Levels won in a season, or what else he is ranked by.</summary>
    public int Score;
    public int Level;
    public string CountryCode = "";

    /// <summary><see cref="UserInfo"/> as a text.</summary>
    public string Profile = "";
    public string UserId = "";
    public string InstallDate = "";
    public int CurrentLeagueIndex;
    public string ArcheryEventDivision = "";
    public int ArcheryEventScore;
    public UserInfo UserInfo = new();

    public override string ToString() => FormattableString.Invariant($"{UserInfo.Name} :: {Level} :: {Score} :: {MetaProgress}");
}
