namespace TessaSort.Board;

public enum TrayItemState
{
    Empty = 0,
    Spawning = 1,
    Idle = 2,
    Dragging = 3,
    MovingBack = 4,

    /// <summary>It shows a present instead of a stack.</summary>
    GiftBox = 5,
}
