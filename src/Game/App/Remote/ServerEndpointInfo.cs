namespace TessaSort.App;

/// <summary>
/// Addresses that replace the game's own; those left out or blank do not. No access key stands here: one that ends in "key=" is completed
/// with the key of this machine.
/// </summary>
public sealed class ServerEndpointInfo : FirebaseJsonData
{
    public string LevelCompleteURL = "";
    public string LeaderboardURL = "";
    public string ArcheryURL = "";
    public string UserNamesURL = "";
    public string AccountDeleteURL = "";
    public string ServerTimeURL = "";
    public string HallOfFameURL = "";
    public string IPAddressInfoURL = "";
    public string UserTagURL = "";
    public string RecommendedShopURL = "";
}
