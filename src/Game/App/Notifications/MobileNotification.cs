namespace TessaSort.App;

/// <summary>One thing of which the game may tell a player who is not there. Its feature hands it in, and says when it is time.</summary>
/// <param name="id">Its own for ever: by it the system and the reports know it.</param>
/// <param name="title">What it is in the reports.</param>
/// <param name="getScheduleTime">
/// Seconds until it is worth saying, asked when the player leaves; <see cref="NEVER"/>, or what is over, when it is not.
/// </param>
public sealed class MobileNotification(int id, string title, Func<int> getScheduleTime)
{
    public const int NEVER = int.MaxValue;

    public int NotificationID => id;

    public string NotificationTitle => title;

    public Func<int> GetScheduleTime => getScheduleTime;

    /// <summary>What it may say, as a title and a sentence. One of them is drawn each time; with none it has nothing to say.</summary>
    public required Func<IReadOnlyList<(LocalizedText Title, LocalizedText Text)>> Lines { get; init; }

    /// <summary>The player was told.</summary>
    public Action? Delivered { get; init; }

    /// <summary>He has come back for it. Answers whether there was still something to come for.</summary>
    public Func<bool>? Opened { get; init; }
}
