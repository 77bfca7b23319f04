/*
 * Lays out the bar above the browser of generated levels, with the way back and a title at the
 * left and the tabs at the right. The constructor makes one button for each tuple it gets and
 * keeps it under its view type. Pressing a tab only runs its action, so the highlight moves when
 * the owner calls Mark with the view that is now open.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>The way back, and a button for each thing that the browser can show.</summary>
sealed class EditorAITopBar : Card
{
    public const float Height = 180;

    // In a narrower window there is no room for it.
    const float TitleWidth = 3500;

    readonly Label _title = new() { Text = "Generated levels", Style = new(70, Palette.Current.Heading) };
    readonly Dictionary<EditorAIViewType, Button> _tabs = [];

    public EditorAITopBar(Action close, params (EditorAIViewType Type, string Text, Action Open)[] tabs)
    {
        Rounding = 56;
        Add(
            new Row
            {
                Anchor = Anchor.Left,
                Offset = new(26, 0),
                Spacing = 30,
                Children =
                [
                    new RoundButton
                    {
                        Size = new(120, 130),
                        Icon = new Art("back"),
                        IconSize = 70,
                        Clicked = close,
                    },
                    _title,
                ],
            }
        );
        var row = Add(
            new Row
            {
                Anchor = Anchor.Right,
                Offset = new(-30, 0),
                Spacing = 18,
            }
        );
        // Each type should come once, as a second button of the same type would replace the first
        // in the dictionary that Mark goes through. Six tabs, for example, take 6 * 310 + 5 * 18 =
        // 1950 of the width.
        foreach (var (type, text, open) in tabs)
            _tabs[type] = row.Add(
                new Button
                {
                    Text = text,
                    Size = new(310, 120),
                    Rounding = 60,
                    Lip = 12,
                    TextSize = 46,
                    Clicked = open,
                }
            );
    }

    /// <summary>What is shown now.</summary>
    public void Mark(EditorAIViewType chosen)
    {
        foreach (var (type, tab) in _tabs)
            tab.Tone = type == chosen ? Palette.Current.Blue : Palette.Current.Inlay;
    }

    protected override void Resized()
    {
        base.Resized();
        // At exactly 3500 the title is still hidden.
        _title.Visible = ActualSize.X > TitleWidth;
    }
}
