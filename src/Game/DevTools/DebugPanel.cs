/*
 * Lists the debugger options by category, narrowed by a search. Show alone builds the list: the
 * constructor, a change of the search text and a tap on a heading all lead to it, and it replaces
 * every widget below the search field. Options with a getter become DebugValue rows, which keep
 * themselves up to date; the others become buttons that run through Do. Which categories are
 * unfolded is remembered in a collection that the caller owns.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>
/// Every line that the features have brought, under its heading. A tap on a heading folds its lines away, or out again; who writes a word sees
/// all lines with it.
/// </summary>
sealed partial class DebugPanel : Popup
{
    /// <summary>
    /// Public because DebugValue measures its rows by it.
    /// </summary>
    public const float Width = 846;

    const float Height = 1400;

    /// <summary>
    /// The position in this array is the sort rank in LinesOf. A kind that is missing here gets -1
    /// and comes before all others.
    /// </summary>
    static readonly Type[] Kinds = [typeof(int), typeof(float), typeof(bool), typeof(string), typeof(Action)];

    readonly DebuggerOptions _options;
    /// <summary>
    /// Holds the raw category names, not the ones shown. Fold changes the caller's collection
    /// itself, so the next panel that gets it opens as this one was left.
    /// </summary>
    readonly ICollection<string> _unfolded;
    readonly Column _headings = new() { Spacing = 28 };
    readonly TextField _search;

    public DebugPanel(DebuggerOptions options, ICollection<string> unfolded)
    {
        (_options, _unfolded) = (options, unfolded);
        Title = "Debug";
        TitleTone = Palette.Current.Dark;
        HasClose = true;
        Spacing = 30;
        _search = new()
        {
            Size = new(Width, 125),
            TextSize = 50,
            Hint = { Text = "Search" },
            Changed = _ => Show(),
        };
        Content =
        [
            _search,
            new ScrollList
            {
                // With room for the shadows.
                Size = new(Width + 50, Height),
                Backdrop = Palette.Current.Card.Bottom,
                Content = _headings,
            },
        ];
        // Has to come after _search is assigned, because Show reads its text.
        Show();
    }

    /// <summary>"ServerTimeAddTempered5Minutes" in words, so that it fits into two lines.</summary>
    public static string Words(string name) => WordBreak().Replace(name, " ");

    void Show()
    {
        // The loop runs over a copy, so Destroy may change Children meanwhile.
        foreach (var old in _headings.Children.ToArray())
            old.Destroy();
        // Every word must occur, in any order and case. "5 cal" finds CalendarAdd5Minutes, and
        // "add5" does too, since the unbroken name is searched as well. An empty search has no
        // words and keeps all lines.
        string[] words = _search.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var lines = _options.Options.Where(line =>
            Array.TrueForAll(
                words,
                word => $"{line.Category} {Words(line.Name)} {line.Name}".Contains(word, StringComparison.OrdinalIgnoreCase)
            )
        );
        // Ordinal order puts digits before letters, and a leading "Z " behind the names that begin
        // with another capital. Place removes these marks from the heading.
        foreach (var category in lines.GroupBy(static line => line.Category).OrderBy(static lines => lines.Key, StringComparer.Ordinal))
        {
            // A search opens each category with a hit but leaves _unfolded alone, so the old
            // folding returns when the text is cleared.
            bool isOpen = words.Length > 0 || _unfolded.Contains(category.Key);
            _headings.Add(Heading(category.Key, category.Count(), isOpen));
            if (isOpen)
                _headings.Add(LinesOf(category));
        }
    }

    /// <summary>
    /// Fold needs the name as it stands in the options; only the label gets the readable form. The
    /// count is that of the lines found, not of the whole category.
    /// </summary>
    Widget Heading(string name, int count, bool isOpen) =>
        new Tappable(() => Fold(name))
        {
            Size = new(Width, 90),
            Children =
            [
                new Label
                {
                    Anchor = Anchor.Left,
                    // A digit or a Z before it only says where it stands.
                    Text = Words(Place().Replace(name, "")),
                    Style = new(56, Palette.Current.Heading) { Align = Align.Left },
                    Wraps = false,
                },
                new Label
                {
                    Anchor = Anchor.Right,
                    Offset = new(-90, 0),
                    Text = $"{count}",
                    Style = new(44, Palette.Current.Heading.Fade(0.6f)),
                },
                new Widget
                {
                    Anchor = Anchor.Right,
                    Offset = new(-10, 0),
                    Size = new(50),
                    Picture = new Art(isOpen ? "up" : "down"),
                    Color = Palette.Current.Symbol,
                },
            ],
        };

    void Fold(string name)
    {
        // During a search the change is stored, but shows only once the search is empty.
        if (_unfolded.Contains(name))
            _unfolded.Remove(name);
        else
            _unfolded.Add(name);
        Show();
    }

    void Do(DebuggerOption line)
    {
        // Closed before the action runs, so that the panel does not cover what the action brings
        // up.
        if (line.LeadsAway)
            Close();
        // Only lines without a getter come here, and those must have a Run.
        line.Run!();
    }

    // Numbers, switches and words first, and below them, two by two, what can be done.
    Column LinesOf(IEnumerable<DebuggerOption> lines)
    {
        var body = new Column { Spacing = 20 };
        var actions = new Grid { Columns = 2, Spacing = 20 };
        // Two buttons and the gap fill the row: (846 - 20) / 2 = 413, and 413 + 20 + 413 = 846.
        var size = new Vector2((Width - 20) / 2, 130);
        // OrderBy is stable, so lines of the same kind stay in the order in which they came.
        foreach (var line in lines.OrderBy(static line => Array.IndexOf(Kinds, line.Kind)))
            if (line.Get is not null)
                body.Add(new DebugValue(line));
            else
                actions.Add(
                    new Button
                    {
                        Text = Words(line.Name),
                        Tone = Palette.Current.Inlay,
                        TextSize = 40,
                        Rounding = 40,
                        Lip = 10,
                        Size = size,
                        Clicked = () => Do(line),
                    }
                );
        // An empty place beside the last button of an odd number keeps it in its column.
        if (int.IsOddInteger(actions.Children.Count))
            actions.Add(new Widget { Size = size });
        if (actions.Children.Count > 0)
            body.Add(actions);
        return body;
    }

    /// <summary>
    /// Each match is an empty place between two characters, so replacing it inserts a space and
    /// loses nothing. The three cases are a small letter before a capital or digit, a digit before
    /// a capital, and the last capital of a run before a small letter: "IAPReward" becomes "IAP
    /// Reward".
    /// </summary>
    [GeneratedRegex("(?<=[a-z])(?=[A-Z0-9])|(?<=[0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])")]
    private static partial Regex WordBreak();

    /// <summary>
    /// Takes away one mark at the very start: "0Main" becomes "Main" and "Z Rest" becomes "Rest",
    /// while "Zoo" stays whole.
    /// </summary>
    [GeneratedRegex("^(0|Z )")]
    private static partial Regex Place();
}
