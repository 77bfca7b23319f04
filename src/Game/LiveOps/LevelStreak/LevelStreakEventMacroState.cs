namespace TessaSort.LiveOps;

/// <summary>How far the player is with the level streak. It is kept by its number.</summary>
public enum LevelStreakEventMacroState
{
    Inactive = 0,
    InvitePending = 1,
    Active = 2,
    RewardPending = 3,
}
