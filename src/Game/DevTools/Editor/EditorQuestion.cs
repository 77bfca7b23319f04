/*
 * Puts one or more doubts before the designer and lets him go on regardless or return to the
 * editor. The constructor builds it all, and the answer leaves only through goOn.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>Something that a designer should know before he goes on, line by line.</summary>
sealed class EditorQuestion : Popup
{
    const float Width = 846;
    const float MostHeight = 1100;

    /// <param name="goOnText">What he can do all the same, if anything.</param>
    public EditorQuestion(string title, IReadOnlyList<string> lines, string goOnText = "", Action? goOn = null)
    {
        Title = title;
        HasClose = true;
        Content =
        [
            new Label
            {
                // A single line stands centred without a bullet; two or more get one each and
                // align left.
                Text = string.Join("<br>", lines.Count > 1 ? lines.Select(line => $"• {line}") : lines),
                Style = Palette.Current.Card.Text(46) with { IsHeavy = false, Align = lines.Count > 1 ? Align.Left : Align.Center },
                MostWidth = Width,
                MostHeight = MostHeight,
                LeastSize = 24,
            },
            new Button
            {
                Text = goOnText,
                Tone = Palette.Current.Red,
                Visible = goOn is not null,
                Clicked = () =>
                {
                    // Closes first, so that whatever goOn opens does not share the screen with
                    // this question. The button is visible only with a goOn, hence the "!".
                    Close();
                    goOn!();
                },
            },
            new Button { Text = "Keep on editing", Clicked = Close },
        ];
    }
}
