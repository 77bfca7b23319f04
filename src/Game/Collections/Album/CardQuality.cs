namespace TessaSort.Collections;

public enum CardQuality
{
    Normal,
    Golden,

    /// <summary>Golden, and only some features bring it.</summary>
    MysteryGolden,
}
