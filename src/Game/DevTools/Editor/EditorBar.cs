using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>A bar of the editor: what is added to one of its rows stands there beside what is there already.</summary>
public sealed class EditorBar : Card
{
    const float Space = 24;
    const float Margin = 30;

    public EditorBar()
    {
        (Rounding, Lip) = (56, 14);
        // The middle has the room that the others leave.
        Add(
            new Row
            {
                Anchor = Anchor.FillMiddle,
                Insets = new(Margin, 0, Margin, 0),
                Spacing = Space,
                Children =
                [
                    Start,
                    new Widget
                    {
                        Anchor = Anchor.FillMiddle,
                        Size = new(0, 1),
                        Children = [Center],
                    },
                    End,
                ],
            }
        );
    }

    public Row Start { get; } = new() { Spacing = Space };

    public Row Center { get; } = new() { Spacing = 22 };

    public Row End { get; } = new() { Spacing = Space };
}
