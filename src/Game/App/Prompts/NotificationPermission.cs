using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Whether the game may speak to the player while it is closed. Who says yes for the first time is thanked with a full set of lives.</summary>
public sealed class NotificationPermission(INotifications system)
{
    // After so many questions the system does not ask any more.
    const int MostRequests = 2;

    bool _isInSettings;

    /// <summary>The player has yet to be asked in a view of its own.</summary>
    public DBBool LivesRefillFTUE { get; } = new("LivesRefillFTUE", DBCollection.UserState, true) { Join = Join.Least };

    /// <summary>He has been thanked.</summary>
    public DBBool NotificationsViewRewardStatus { get; } =
        new("NotificationsViewRewardStatus", DBCollection.UserState) { Join = Join.Record };

    /// <summary>What he wants of the game, whatever his system says.</summary>
    public DBBool GameSettingsNotificationStatus { get; } = new("GameSettingsNotificationStatus", DBCollection.Device);

    public DBInt GameNotificationRequestCount { get; } = new("GameNotificationRequestCount", DBCollection.Device);

    public bool IsOn => system.IsAllowed && GameSettingsNotificationStatus;

    public FreeLivesNotificationFtueConfig? FreeLives { get; set; }

    /// <summary>Fills up the lives.</summary>
    public Action? RefillLives { get; set; }

    /// <summary>Asks the system. When it has been asked too often, the player is shown where he can change his mind.</summary>
    public async void Request(Action? answered = null)
    {
        if (!system.IsAllowed)
            GameNotificationRequestCount.ApplyChange(1);
        if (system.IsAllowed || GameNotificationRequestCount <= MostRequests && await system.Request())
            GameSettingsNotificationStatus.SetValue(true);
        else if (GameNotificationRequestCount > MostRequests)
            NotificationsView.Create(OpenSettings);
        answered.Tell();
    }

    /// <summary>Sends the player to his system's settings. What he decides there is what he wants of the game.</summary>
    public void OpenSettings()
    {
        _isInSettings = true;
        system.OpenSettings();
    }

    /// <summary>He looks at the game again.</summary>
    public void Returned()
    {
        if (_isInSettings)
            GameSettingsNotificationStatus.SetValue(system.IsAllowed);
        _isInSettings = false;
    }

    /// <summary>The player goes without a life, and has yet to be asked whether he wants to hear when they are back.</summary>
    /// <returns>He is asked now.</returns>
    public bool AskForLives() =>
        LivesRefillFTUE
        && FreeLives is { IsPopupEnabled: true } config
        && NotificationsViewFTUE.Create(this, config.IsFreeLivesEnabled) is not null;

    public void GiveReward()
    {
        if (NotificationsViewRewardStatus)
            return;
        NotificationsViewRewardStatus.SetValue(true);
        RefillLives.Tell();
    }
}
