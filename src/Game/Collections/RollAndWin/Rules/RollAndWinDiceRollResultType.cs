namespace TessaSort.Collections;

/// <summary>How many dice are alike. Records know it by its numbers.</summary>
public enum RollAndWinDiceRollResultType
{
    ZeroSame = 0,
    TwoSame = 1,
    ThreeOfAKind = 2,
}
