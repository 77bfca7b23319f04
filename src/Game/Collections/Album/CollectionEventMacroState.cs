namespace TessaSort.Collections;

/// <summary>Where a player stands with his album. Stored.</summary>
public enum CollectionEventMacroState
{
    /// <summary>It is over, or there was none yet.</summary>
    Finished,
    Active,

    /// <summary>He has all cards.</summary>
    Complete,

    /// <summary>There is one for him, and he has not begun.</summary>
    InvitePending,

    /// <summary>There is one that only a newer game knows.</summary>
    UpdateRequired,
}
