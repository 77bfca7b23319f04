namespace TessaSort.Screens;

/// <summary>What has led the player to his accounts. The names go into the reports.</summary>
public enum AccountConnectViewOpenSource
{
    settings = 0,
    deeplink = 1,
    daily_rewards = 2,

    /// <summary>The game has invited him.</summary>
    login_view = 3,
}
