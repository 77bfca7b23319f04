namespace TessaSort.Level;

/// <summary>What opens an extra slot. What is kept has the numbers.</summary>
public enum ExtraSlotKind
{
    None = -1,
    Video = 0,
    Coin = 1,

    /// <summary>The player chooses.</summary>
    Plus = 2,
}
