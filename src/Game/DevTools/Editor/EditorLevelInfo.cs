/*
 * Lays out the names and values of a level as a table of two columns within the given width. Show
 * destroys the rows of the level before and builds one for each pair, so the same column can be
 * shown again with another level.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>What there is to know of a level, line by line.</summary>
sealed class EditorLevelInfo(float width) : Column
{
    const float NameWidth = 330;

    public void Show(EditorLevelMetaData level)
    {
        // The loop runs over a copy, so that destroying a child cannot disturb it.
        foreach (var old in Children.ToArray())
            old.Destroy();
        Spacing = 12;
        foreach (var (name, value) in level.Lines)
        {
            // The value is made before its row because the row takes its height from the measured
            // text, with 52 as the least. A value without a space, such as a hash, is not wrapped.
            var text = new Label
            {
                Anchor = Anchor.TopRight,
                Text = value,
                Style = new(38, Palette.Current.Card.Ink) { IsHeavy = false, Align = Engine.Pictures.Align.Left },
                MostWidth = width - NameWidth,
                MostHeight = 150,
                Wraps = value.Contains(' '),
                LeastSize = 24,
            };
            Add(
                new Row
                {
                    Align = new(0, 1),
                    Children =
                    [
                        new Widget
                        {
                            Size = new(NameWidth, 52),
                            Children =
                            [
                                new Label
                                {
                                    Anchor = Anchor.Left,
                                    Text = name,
                                    Style = new(38, Palette.Current.Heading),
                                },
                            ],
                        },
                        new Widget { Size = new(width - NameWidth, MathF.Max(52, text.ActualSize.Y)), Children = [text] },
                    ],
                }
            );
        }
    }
}
