using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>A bar of the editor: what is added to one of its rows stands there beside what is there already.</summary>
public sealed class EditorBar : Card
{
    public EditorBar()
    {
        (Rounding, Lip) = (56, 14);
        Add(Start);
        Add(Center);
        Add(End);
    }

    public Row Start { get; } =
        new()
        {
            Anchor = Anchor.Left,
            Offset = new(30, 0),
            Spacing = 24,
        };

    public Row Center { get; } = new() { Spacing = 22 };

    public Row End { get; } =
        new()
        {
            Anchor = Anchor.Right,
            Offset = new(-30, 0),
            Spacing = 24,
        };
}
