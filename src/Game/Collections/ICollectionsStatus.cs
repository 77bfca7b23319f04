namespace TessaSort.Collections;

/// <summary>Where the player's album stands, for the reports.</summary>
public interface ICollectionsStatus
{
    bool IsEventEnabled { get; }

    bool IsUserEligibleToPlay { get; }

    bool IsEventScheduled { get; }

    bool IsEventInProgress { get; }

    bool IsEventCompleted { get; }

    bool IsEventFailed { get; }

    bool IsEventExpired { get; }
}
