namespace TessaSort.Events;

/// <summary>What has happened since the player saw the quest last.</summary>
/// <param name="Stone">Where everybody stands at first.</param>
/// <param name="Before">Those who stand round him there.</param>
/// <param name="Run">His record once he has seen it.</param>
/// <param name="OldUsers">How many players he knows of.</param>
public sealed record CloudQuestAdvance(
    EventViewOpenReason Reason,
    int Stone,
    List<CloudQuestEventEntityData> Before,
    CloudQuestRecord Run,
    int OldUsers
)
{
    public int NewUsers => Run.UserCount;

    /// <summary>Those who stand round him when all have jumped.</summary>
    public List<CloudQuestEventEntityData> After => Run.Entities;

    /// <summary>There is something to be seen before he can rest.</summary>
    public bool HasNews => Reason is EventViewOpenReason.LevelComplete or EventViewOpenReason.LevelFail;
}
