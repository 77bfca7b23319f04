namespace TessaSort.Events;

/// <summary>Where the player is in the cloud quest. The values are stored.</summary>
public enum CloudQuestEventMacroState
{
    Inactive = 0,
    InvitePending = 1,
    Active = 2,

    /// <summary>He has reached the treasure, and has yet to take his share.</summary>
    Complete = 3,

    /// <summary>He has lost a level, and has not seen himself fall.</summary>
    Fail = 4,

    /// <summary>He has fallen, and the next quest begins in a while.</summary>
    Cooldown = 5,

    /// <summary>His time was over before he was there.</summary>
    EventOver = 6,
}
