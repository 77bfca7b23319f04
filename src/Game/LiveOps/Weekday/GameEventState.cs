namespace TessaSort.LiveOps;

/// <summary>How far the player's run through an event is. It is kept by its number.</summary>
public enum GameEventState
{
    Inactive = 0,
    UpdateGame = 1,
    InvitePending = 2,
    InviteShown = 3,
    Active = 4,
    RewardPending = 5,
    Finished = 6,
}
