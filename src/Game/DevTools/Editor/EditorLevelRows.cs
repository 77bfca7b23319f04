using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>Levels below each other. Where several can be chosen, a drag leaves the list where it is and tells each one that it comes over.</summary>
sealed class EditorLevelRows(Func<EditorLevelSelectionButton> make, Action<EditorLevelSelectionButton, int> fill)
    : LongColumn<EditorLevelSelectionButton>(make, fill),
        ITouchable
{
    int _last;

    /// <summary>The drag comes over a row; without anybody who wants to know, it moves the list.</summary>
    public Action<int>? Drawn { get; set; }

    bool ITouchable.Claims(Touch touch) => Drawn is not null;

    void ITouchable.Pressed(Touch touch)
    {
        _last = RowAt(touch.Start);
        Drawn?.Invoke(_last);
    }

    // A quick hand leaves nothing out.
    void ITouchable.Dragged(Touch touch)
    {
        int row = RowAt(touch.Point);
        while (Drawn is not null && _last != row)
            Drawn(_last += Math.Sign(row - _last));
    }

    int RowAt(Vector2 point) =>
        Math.Clamp((int)((Box.Top - FromWorld(new(point, 0)).Y) / (RowHeight + Spacing)), 0, Math.Max(0, Count - 1));
}
