/*
 * A popup with a search head, a long list of rows and a floating picture. Each search control goes
 * through Change, which writes to the search, has Refresh take the results over into _levels and
 * scrolls to the top. Rows are filled by their index in _levels, so that list and the row count
 * must change together. Click either opens a level or toggles it, depending on _isChoosing. Chosen
 * files are remembered by path, so they outlast a new search until Choose clears them.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>
/// The levels of the project, to be searched by name, place and goals. One is opened with a click; or several are chosen, by clicks or by
/// drawing the mouse over them, and uploaded together.
/// </summary>
sealed class EditorLevelSelection : Popup
{
    const float Width = 1560;
    const float Margin = 40;
    const float PictureSize = 1300;

    readonly EditorLevelSearch _search;
    readonly BoardContent _board;
    readonly LevelFiles _files;
    readonly EditorLevelRows _rows;
    readonly TextField _text;
    readonly EditorLevelScreenshotFloater _picture;
    readonly Label _count = new()
    {
        Anchor = Anchor.Left,
        Style = new(42, Palette.Current.Heading) { IsHeavy = false },
    };
    readonly Button _several;
    readonly Column _head;
    readonly ScrollList _list;
    readonly Row _actions = new() { Spacing = 20 };
    readonly HashSet<string> _chosen = [];
    /// <summary>
    /// Keyed by the hash of the level, so hovering again reuses the portrait, while a level whose
    /// hash has changed gets a new one.
    /// </summary>
    readonly Dictionary<string, Portrait> _pictures = [];
    /// <summary>
    /// The results as they were at the last Refresh; row indexes point into this list.
    /// </summary>
    List<(int Place, LevelFile File)> _levels = [];
    bool _isChoosing;

    public EditorLevelSelection(EditorLevelSearch search, LevelFiles files, BoardContent board)
    {
        (_search, _files, _board) = (search, files, board);
        (ClosesOutside, Darkness) = (true, 0.9f);
        var card = Add(
            new Card
            {
                Anchor = Anchor.FillLeft,
                Size = new(Width, 0),
                Offset = new(EditorRoom.Gap, 0),
                Insets = new(0, EditorRoom.Gap, 0, EditorRoom.Gap),
                Rounding = 56,
                Lip = 14,
            }
        );
        // The 150 leaves room for the close button: 1560 - 80 - 150 = 1330, and with the gap of 24
        // and the button's 118 the row takes 1472 of 1480.
        _text = new()
        {
            Size = new(Width - 2 * Margin - 150, 120),
            Rounding = 44,
            TextSize = 50,
            Changed = written => Change(() => search.Text = written),
        };
        _text.Hint.Text = "Search";
        // The search object is handed in and keeps its settings, but the field starts empty, so
        // the text must be emptied to match. Catalog, type and goals are instead shown as they
        // were left.
        search.Text = "";
        // The dropdown reports an index into this same array, so the order of both must agree.
        string[] catalogs = [EditorLevelSearch.AllLevels, .. files.Catalogs];
        var goals = new EditorCustomDropdownMultiSelect
        {
            Text = "Goals",
            Options = [.. EditorNames.Choices<LevelGoalType>().Where(goal => goal != LevelGoalType.None).Select(EditorNames.Of)],
        };
        // The old choice is restored before the handler is attached. Otherwise it could run
        // Change, which needs _list and _rows, and these are still null here.
        foreach (var goal in search.Goals)
            goals.Select(EditorNames.Of(goal));
        goals.OnValueChanged = () => Change(() => search.Goals = [.. goals.SelectedOptions.Select(EditorNames.Parse<LevelGoalType>)]);
        var catalog = new EditorCustomDropdown
        {
            Size = new(486, 104),
            Options = catalogs,
            Text = search.Catalog,
        };
        catalog.OnValueChanged = index => Change(() => search.Catalog = catalogs[index]);
        var type = EditorCustomDropdown.Of<EditorLevelSearch.SearchType>();
        type.Size = catalog.Size;
        type.SetValue(search.Type);
        // The index is cast straight to the enum, which holds because its values are 0 and 1 in
        // the order of declaration.
        type.OnValueChanged = index => Change(() => search.Type = (EditorLevelSearch.SearchType)index);
        _several = Tool("Several", () => Choose(!_isChoosing));
        _actions.Add(Tool("Upload", Upload));
        _actions.Add(Tool("Create test", CreateTest));
        _head = new()
        {
            Anchor = Anchor.Top,
            Offset = new(0, -Margin),
            Spacing = 24,
            Children =
            [
                new Row
                {
                    Spacing = 24,
                    Children =
                    [
                        _text,
                        new RoundButton
                        {
                            Size = new(118, 128),
                            IconSize = 64,
                            Icon = new Art("close"),
                            Clicked = Close,
                        },
                    ],
                },
                new Row
                {
                    Align = new(0, 1),
                    Spacing = 24,
                    Children = [catalog, type, goals],
                },
                new Widget
                {
                    Size = new(Width - 2 * Margin, 104),
                    Children =
                    [
                        _count,
                        new Row
                        {
                            Anchor = Anchor.Right,
                            Spacing = 20,
                            Children = [_actions, _several],
                        },
                    ],
                },
            ],
        };
        card.Add(_head);
        _rows = new(MakeRow, Fill)
        {
            RowHeight = EditorLevelSelectionButton.Height,
            Spacing = 14,
            Anchor = Anchor.FillTop,
        };
        _list = card.Add(
            new ScrollList
            {
                Anchor = Anchor.Fill,
                Content = _rows,
                Backdrop = Palette.Current.Card.Bottom,
            }
        );
        _picture = new() { Size = new(PictureSize), Find = PictureOf };
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Insets = new(Width + EditorRoom.Gap, 0, 0, 0),
                IsTouchable = false,
                Children = [_picture],
            }
        );
        // Must come last: it calls Refresh, which uses the head, the list and the rows, and so
        // fills the list for the first time.
        Choose(false);
    }

    /// <summary>The designer wants to edit this one.</summary>
    public required Action<LevelConfig> Selected { get; init; }

    /// <summary>Makes tests of several levels.</summary>
    public Func<IReadOnlyList<LevelConfig>, Popup>? MakeTests { get; init; }

    /// <summary>In the order of the list, also those that the search hides now.</summary>
    IReadOnlyList<LevelConfig> Chosen => [.. _files.All.Where(file => _chosen.Contains(file.Path)).Select(file => file.Level)];

    /// <summary>
    /// The catalog and the search type alone do not count as a search.
    /// </summary>
    bool IsSearched => !string.IsNullOrWhiteSpace(_search.Text) || _search.Goals.Count > 0;

    protected override void Started() => _text.Focus();

    static Button Tool(string text, Action clicked) =>
        new()
        {
            Size = new(300, 104),
            Rounding = 40,
            Lip = 10,
            TextSize = 44,
            Tone = Palette.Current.Inlay,
            Text = text,
            Clicked = clicked,
        };

    /// <summary>
    /// The change comes first because Refresh reads the search. Going back to the top keeps the
    /// list from standing at a place that belonged to the old results.
    /// </summary>
    void Change(Action change)
    {
        change();
        Refresh();
        _list.Place = 0;
    }

    void Refresh()
    {
        // Chosen goals lie below each other.
        _list.Insets = new(Margin, _head.ActualSize.Y + 2 * Margin, Margin, Margin);
        // The levels are replaced before the count, since Fill looks rows up in them.
        _levels = [.. _search.Results];
        _rows.Count = _levels.Count;
        _count.Text = _isChoosing ? $"{_chosen.Count} chosen" : $"{_levels.Count} levels";
    }

    /// <summary>
    /// Clears the choice on entering and on leaving, so leaving the mode forgets what was chosen.
    /// </summary>
    void Choose(bool isChoosing)
    {
        _isChoosing = isChoosing;
        _chosen.Clear();
        _several.Tone = isChoosing ? Palette.Current.Yellow : Palette.Current.Inlay;
        _actions.Visible = isChoosing;
        // While Drawn is set, the rows claim the drag; null gives it back to the list for
        // scrolling. Drawing from row 3 to row 6 toggles 3, 4, 5 and 6, and going back to 5
        // toggles 5 once more.
        _rows.Drawn = isChoosing ? index => Click(_levels[index].File) : null;
        Refresh();
    }

    EditorLevelSelectionButton MakeRow() => new(Width - 2 * Margin);

    /// <summary>
    /// Sets everything that depends on the level, handlers included, so a row that showed another
    /// level before keeps nothing of it. The handlers hold the file itself and not the index, which
    /// may mean another level after a search.
    /// </summary>
    void Fill(EditorLevelSelectionButton row, int index)
    {
        var (place, file) = _levels[index];
        row.Show(place, file.Level, _board, IsSearched, _chosen.Contains(file.Path));
        row.Clicked = () => Click(file);
        row.Hovered = isOver =>
        {
            if (isOver)
                _picture.Show(file.Level.Name);
            else
                _picture.Hide();
        };
    }

    void Click(LevelFile file)
    {
        if (_isChoosing)
        {
            if (!_chosen.Remove(file.Path))
                _chosen.Add(file.Path);
            // Refresh and not Change, so that the list stays where it is while levels are chosen.
            Refresh();
            return;
        }
        Close();
        Selected(file.Level);
    }

    void Upload()
    {
        // One reason is asked for the whole choice, and if there is one, nothing is uploaded. An
        // empty choice does nothing. The upload is not awaited, so this returns while it may still
        // be running.
        if (Chosen.Count > 0 && EditorUploads.WhyNot(Chosen) is { } reason)
            Add(
                new Toast
                {
                    Text = reason,
                    Size = new(2200, 140),
                    Seconds = 4,
                }
            );
        else if (Chosen.Count > 0)
            _ = EditorUploads.Upload(Chosen, _board.LevelLibrary, World);
    }

    void CreateTest()
    {
        // Without a choice or without MakeTests the button does nothing.
        if (Chosen.Count > 0 && MakeTests is { } make)
            World.Root.Add(make(Chosen));
    }

    Portrait? PictureOf(string name)
    {
        // Looks only among the levels listed now. If none has the name, Find returns a default
        // tuple whose File is null, hence the question mark.
        if (_levels.Find(level => level.File.Level.Name == name).File?.Level is not { } level)
            return null;
        // A portrait is made only when it is first asked for, not for the whole list at once.
        if (!_pictures.TryGetValue(level.Hash, out var picture))
            _pictures[level.Hash] = picture = LevelPicture.Of(level, _board, this);
        return picture;
    }
}
