namespace TessaSort.Events;

/// <summary>What a tap on a donut does.</summary>
public enum DonutSortTrayItemState
{
    /// <summary>It lies on the row, and comes back.</summary>
    Placed = 0,

    /// <summary>It lies in the tray, and jumps to the row.</summary>
    Tray = 1,

    /// <summary>It is on its way, or is being judged.</summary>
    Locked = 2,

    /// <summary>It is where it belongs.</summary>
    Correct = 3,
}
