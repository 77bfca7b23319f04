namespace TessaSort.Events;

/// <summary>What the quest's screen has to show first.</summary>
public enum EventViewOpenReason
{
    None = 0,

    /// <summary>The players gather.</summary>
    InviteAccepted = 1,
    LevelComplete = 2,
    LevelFail = 3,
    EventCompleted = 4,
    EventOver = 5,
}
