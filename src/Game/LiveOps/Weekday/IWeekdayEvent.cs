namespace TessaSort.LiveOps;

/// <summary>An event that comes back on some days of each week, for whoever only has to know when.</summary>
public interface IWeekdayEvent
{
    /// <summary>The player is in it, or has yet to take what he has won.</summary>
    bool IsActive { get; }

    /// <summary>Seconds until the run ends.</summary>
    int GetRemainingTime();

    /// <summary>Seconds until it comes again; for ever while it is on, or when it is not for the player.</summary>
    int CalculateNextEventIterationTime();
}
