namespace TessaSort.LiveOps;

/// <summary>How it stands with the event. It is kept by its number.</summary>
public enum PinataMacroState
{
    Inactive = 0,

    /// <summary>A race has ended, and the event follows it.</summary>
    RaceEventEnded = 1,
    Active = 2,

    /// <summary>It is over, and the player has yet to get what he has not broken.</summary>
    RewardPending = 3,
}
