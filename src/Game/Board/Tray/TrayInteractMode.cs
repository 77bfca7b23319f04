/*
 * Tells the tray's listeners how a drag goes; EndDragFailed also follows a gift box's removal.
 */
namespace TessaSort.Board;

public enum TrayInteractMode
{
    StartDrag = 0,
    UpdateDrag = 1,
    EndDragPlaced = 2,
    EndDragFailed = 3,
}
