using System.Text.RegularExpressions;
using TessaSort.App;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>Every line that the features have brought, under its heading. A tap on a heading folds its lines away, or out again.</summary>
sealed partial class DebugPanel : Popup
{
    public const float Width = 846;

    const float Height = 1500;

    public DebugPanel(DebuggerOptions options, ICollection<string> unfolded)
    {
        Title = "Debug";
        TitleTone = Palette.Current.Dark;
        HasClose = true;
        var headings = new Column { Spacing = 28 };
        foreach (var lines in options.Options.GroupBy(option => option.Category).OrderBy(lines => lines.Key, StringComparer.Ordinal))
        {
            var body = new Column { Spacing = 20, Visible = unfolded.Contains(lines.Key) };
            Fill(body, lines);
            headings.Add(Heading(lines.Key, body, unfolded));
            headings.Add(body);
        }
        Content =
        [
            new ScrollList
            {
                // With room for the shadows.
                Size = new(Width + 50, Height),
                Backdrop = Palette.Current.Card.Bottom,
                Content = headings,
            },
        ];
    }

    /// <summary>"ServerTimeAddTempered5Minutes" in words, so that it fits into two lines.</summary>
    public static string Words(string name) => WordBreak().Replace(name, " ");

    static Button Heading(string name, Column body, ICollection<string> unfolded) =>
        new()
        {
            // A digit or a Z before it only says where it stands.
            Text = Place().Replace(name, ""),
            Tone = Palette.Current.Dark,
            TextSize = 50,
            Lip = 8,
            Size = new(Width, 110),
            Clicked = () =>
            {
                body.Visible = !body.Visible;
                if (body.Visible)
                    unfolded.Add(name);
                else
                    unfolded.Remove(name);
            },
        };

    // Actions stand two by two, between the values they belong to.
    static void Fill(Column body, IEnumerable<DebuggerOption> lines)
    {
        Grid? actions = null;
        foreach (var line in lines)
        {
            if (line.Run is not { } run)
            {
                actions = null;
                body.Add(new DebugValue(line));
                continue;
            }
            actions ??= body.Add(new Grid { Columns = 2, Spacing = 20 });
            actions.Add(
                new Button
                {
                    Text = Words(line.Name),
                    Tone = Palette.Current.Inlay,
                    TextSize = 40,
                    Rounding = 40,
                    Lip = 10,
                    Size = new((Width - 20) / 2, 130),
                    Clicked = run,
                }
            );
        }
    }

    [GeneratedRegex("(?<=[a-z])(?=[A-Z0-9])|(?<=[0-9])(?=[A-Z])")]
    private static partial Regex WordBreak();

    [GeneratedRegex("^(0|Z )")]
    private static partial Regex Place();
}
