namespace TessaSort.Events;

/// <summary>What a row of donuts has come to.</summary>
public enum DonutCrazeVerdict
{
    /// <summary>It is not full yet.</summary>
    Open,

    /// <summary>The player has tried the same before. It costs him nothing.</summary>
    Repeated,

    Wrong,

    Solved,
}
