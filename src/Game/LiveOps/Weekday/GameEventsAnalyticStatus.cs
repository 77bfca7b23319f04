/*
 * Holds the status words for reports as compile-time constants, so an assembly that uses one keeps
 * the text it was built with until it is built again.
 */
namespace TessaSort.LiveOps;

/// <summary>What the reports say of an event.</summary>
public static class GameEventsAnalyticStatus
{
    public const string EVENT_DISABLED = "event_disabled";
    public const string EVENT_USER_NOT_ELIGIBLE = "event_user_not_eligible";
    public const string EVENT_NOT_SCHEDULED = "event_not_scheduled";
    public const string EVENT_NOT_JOINED = "event_not_joined";
    public const string EVENT_IN_PROGRESS = "event_in_progress";
    public const string EVENT_COMPLETED = "event_completed";
    public const string EVENT_FAILED = "event_failed";
    public const string EVENT_EXPIRED = "event_expired";
}
