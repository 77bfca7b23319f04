namespace TessaSort.Events;

/// <summary>How a page's chest stands.</summary>
public enum RewardChestStateType
{
    /// <summary>Its page is being filled.</summary>
    Active = 0,

    /// <summary>Its page is still to come.</summary>
    Inactive = 1,

    /// <summary>Its page is full, and the player has not been shown what it wins.</summary>
    Pending = 2,

    /// <summary>He has had what was in it.</summary>
    Completed = 3,
}
