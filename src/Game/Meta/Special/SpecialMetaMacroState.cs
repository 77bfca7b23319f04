namespace TessaSort.Meta;

/// <summary>How far the player is in the event. The numbers are kept.</summary>
public enum SpecialMetaMacroState
{
    Inactive = 0,

    /// <summary>He builds its island, be it after its time.</summary>
    Active = 1,
    InvitePending = 2,
    Completed = 3,
}
