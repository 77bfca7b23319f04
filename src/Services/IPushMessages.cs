namespace TessaSort.Services;

/// <summary>Messages that reach the player from afar, also while the game is closed.</summary>
public interface IPushMessages
{
    event Action<PushMessage>? Received;

    /// <summary>The device is known under a new token.</summary>
    event Action<string>? TokenReceived;

    Task<string> GetToken();

    Task Subscribe(string topic);
}
