namespace TessaSort.Events;

/// <summary>How the player stands with the race of the day. It is kept by its number.</summary>
public enum RaceEventState
{
    InActive = 0,

    /// <summary>There is a race today, and he has yet to join it.</summary>
    InvitePending = 1,
    Active = 2,

    /// <summary>He has crossed the line.</summary>
    Claimable = 3,

    /// <summary>Nobody drives any more.</summary>
    Finished = 4,
}
