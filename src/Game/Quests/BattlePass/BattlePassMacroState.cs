namespace TessaSort.Quests;

/// <summary>How the player stands to the season of the month.</summary>
public enum BattlePassMacroState
{
    Inactive = 0,

    /// <summary>He can begin it.</summary>
    InvitePending = 1,

    /// <summary>He is in it, or it is over and he has yet to be told.</summary>
    Active = 2,
}
