namespace TessaSort.LiveOps;

/// <summary>What has happened since the player saw the quest last. It counts as seen in the frame in which he is told.</summary>
/// <param name="Stone">Where everybody stands at first.</param>
/// <param name="Before">Those who stand round him there.</param>
/// <param name="After">Those who stand round him when all have jumped.</param>
/// <param name="OldUsers">How many players he knows of.</param>
public sealed record CloudQuestAdvance(
    EventViewOpenReason Reason,
    int Stone,
    List<CloudQuestEventEntityData> Before,
    List<CloudQuestEventEntityData> After,
    int OldUsers,
    int NewUsers
)
{
    /// <summary>There is something to be seen before he can rest.</summary>
    public bool HasNews => Reason is EventViewOpenReason.LevelComplete or EventViewOpenReason.LevelFail;
}
