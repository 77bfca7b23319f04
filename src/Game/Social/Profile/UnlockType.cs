namespace TessaSort.Social;

/// <summary>What opens an entry of the catalogue.</summary>
public enum UnlockType
{
    Level,
    League,

    /// <summary>A variable of the feature that gives it.</summary>
    SpecialUnlock,
    Collections,

    /// <summary>It was granted to the player.</summary>
    OwnedFrame,
}
