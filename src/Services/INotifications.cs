namespace TessaSort.Services;

/// <summary>What the player's system lets the game tell him while it is closed.</summary>
public interface INotifications
{
    bool IsAllowed { get; }

    /// <summary>Lets the system ask the player, where systems do, and answers with what holds then.</summary>
    Task<bool> Request();

    /// <summary>Shows the system's own settings.</summary>
    void OpenSettings();
}
