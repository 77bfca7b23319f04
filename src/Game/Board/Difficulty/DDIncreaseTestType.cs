namespace TessaSort.Board;

/// <summary>When a difficulty test changes anything. Remote documents hold the numbers.</summary>
public enum DDIncreaseTestType
{
    None = 0,

    /// <summary>The player has won the last levels.</summary>
    Streak = 1,

    /// <summary>The player is rich.</summary>
    Coins = 2,

    /// <summary>The last purchase is long ago.</summary>
    DDDecreaseOnIAP = 3,

    /// <summary>The last purchase is recent.</summary>
    DDIncreaseOnIAP = 4,

    /// <summary>It depends on how often the level was lost.</summary>
    Attempts = 5,
}
