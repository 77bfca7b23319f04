/*
 * Holds one content at a time: rows of levels, rows of buttons, or a form. Each Show begins with
 * Clear, which removes whatever was there, and then builds its own. For levels, _levels is what
 * the rows are filled from by index, so Put changes that list first and then has the column
 * follow. The foot with the choosing and the pages is made elsewhere and only placed and hidden
 * here.
 */
using TessaSort.Engine.Interface;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>What the browser shows: levels with all that can be done with them, lines that lead to some, or a form.</summary>
sealed class EditorAILevelList : Card
{
    const float FootHeight = 170;

    readonly IEditorAILevelSelection _listener;
    readonly EditorAISelectedLevels _selected;
    readonly Widget _foot;
    readonly Label _empty = new() { Style = new(64, Palette.Current.Heading) };
    readonly Row _heading = EditorAILevelSelectionButton.Heading();
    readonly ScrollList _list = new()
    {
        Anchor = Anchor.Fill,
        Insets = new(30, 84, 30, FootHeight),
        Backdrop = Palette.Current.Card.Bottom,
        Margin = 20,
    };
    /// <summary>
    /// Set only while levels are shown. HasLevels rests on that, and without it Put and Refresh
    /// leave the rows alone.
    /// </summary>
    LongColumn<EditorAILevelSelectionButton>? _rows;
    List<GeneratedLevel> _levels = [];
    Widget? _form;

    public EditorAILevelList(IEditorAILevelSelection listener, EditorAISelectedLevels selected, EditorAILevelSelectionPagination pages)
    {
        (_listener, _selected, Rounding) = (listener, selected, 56);
        (_heading.Anchor, _heading.Offset) = (Anchor.TopRight, new(-60, -22));
        Add(_list);
        Add(_heading);
        Add(_empty);
        _foot = Add(
            new Widget
            {
                Anchor = Anchor.FillBottom,
                Size = new(0, FootHeight),
                Children = [selected, pages],
            }
        );
    }

    /// <summary>It shows levels, be it that there are none, and no lines or form.</summary>
    public bool HasLevels => _rows is not null;

    /// <param name="isPage">There may be more of them, and some can be chosen.</param>
    public void Show(IReadOnlyList<AILevel> levels, bool isPage)
    {
        Clear(levels.Count == 0 ? "Nothing here." : "");
        _levels = [.. levels.Select(level => new GeneratedLevel(level))];
        // Has to come after Clear, which hides the foot. The deleted levels come without pages, so
        // they are shown without it.
        _foot.Visible = isPage;
        // The first function makes a row, the second fills it with the level at an index. It reads
        // _levels and the choice each time it is called, so a row filled again shows their present
        // state.
        _list.Content = _rows = new(
            () => new(_listener),
            (row, index) =>
            {
                row.Size = new(_list.ActualSize.X - 30, EditorAILevelSelectionButton.Height);
                row.SetupLevelButtonUIForAILevels(_levels[index], _selected.IsChoosing, _selected.Contains(_levels[index]));
            }
        )
        {
            RowHeight = EditorAILevelSelectionButton.Height,
            Spacing = 14,
            Count = _levels.Count,
        };
        Refresh();
    }

    public void Show(IReadOnlyList<(string Text, Action Open)> lines)
    {
        Clear(lines.Count == 0 ? "Nothing here." : "");
        // _rows stays null here, so HasLevels is false and the heading of the levels stays hidden.
        _list.Content = new LongColumn<Button>(
            () =>
                new()
                {
                    Size = new(_list.ActualSize.X - 30, 120),
                    Rounding = 40,
                    Lip = 10,
                    TextSize = 44,
                    Tone = Palette.Current.Inlay,
                },
            (row, index) => (row.Text, row.Clicked) = lines[index]
        )
        {
            RowHeight = 120,
            Spacing = 14,
            Count = lines.Count,
        };
    }

    public void Show(Widget form)
    {
        Clear("");
        _form = Add(form);
    }

    public void Clear(string text)
    {
        // A form is a child of the card and not content of the list, so emptying the list would
        // leave it in sight.
        _form?.Destroy();
        (_form, _rows, _levels, _list.Content) = (null, null, [], null);
        _list.Place = 0;
        _empty.Text = text;
        _foot.Visible = _heading.Visible = false;
    }

    /// <summary>A level as it is shown, if it is.</summary>
    public AILevel? Find(int id) => _levels.Find(level => level.Data.Id == id)?.Data;

    /// <summary>Shows what has become of a level, or takes it away.</summary>
    public void Put(AILevel level, bool isShown)
    {
        // Levels are matched by id, as the changed one may be another object. One that is not on
        // show is passed over.
        int index = _levels.FindIndex(shown => shown.Data.Id == level.Id);
        if (index < 0)
            return;
        if (isShown)
            _levels[index] = new(level);
        else
            _levels.RemoveAt(index);
        // After the second of three levels is taken away the count must be 2, or the column would
        // ask for index 2, which is no longer there.
        _rows?.Count = _levels.Count;
    }

    /// <summary>Its width has changed, or what is chosen.</summary>
    public void Refresh()
    {
        // The heading belongs to the usual columns of a row and gives way while levels are being
        // chosen.
        _heading.Visible = HasLevels && !_selected.IsChoosing;
        _rows?.Refresh();
    }
}
