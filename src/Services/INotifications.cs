namespace TessaSort.Services;

/// <summary>What the player's system lets the game tell him while it is out of sight.</summary>
public interface INotifications
{
    bool IsAllowed { get; }

    /// <summary>Lets the system ask the player, where systems do, and answers with what holds then.</summary>
    Task<bool> Request();

    /// <summary>Shows the system's own settings.</summary>
    void OpenSettings();

    void Post(Notice notice);

    /// <summary>The player is there, and all that has not been said is forgotten.</summary>
    /// <returns>What has been said since the last time, in its order.</returns>
    IReadOnlyList<Notice> Cancel();
}
