namespace TessaSort.Board;

/// <summary>Which stack of the tray the player holds.</summary>
public sealed class CellDragData
{
    TrayItem? _trayItem;

    /// <summary>True when the player picks a stack, false when he lets go of it.</summary>
    public GameEventWithBoolParam TrayItemDragBoolParam { get; } = new();

    public bool IsDragging => _trayItem is not null;

    public HexType DraggedHexType => _trayItem?.PieceTopType ?? HexType.None;

    public void DraggingStarted(TrayItem trayItem)
    {
        _trayItem = trayItem;
        TrayItemDragBoolParam.Raise(true);
    }

    public void DraggingStopped()
    {
        _trayItem = null;
        TrayItemDragBoolParam.Raise(false);
    }
}
