namespace TessaSort.Collections;

/// <summary>An offer on a screen of its own.</summary>
public enum FSPType
{
    None = 0,

    /// <summary>After a full set.</summary>
    CollectorsGift = 1,

    /// <summary>When the player leaves his album.</summary>
    CollectionsDeal = 2,
}
