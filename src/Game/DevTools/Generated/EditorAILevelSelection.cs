using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Services;
using static TessaSort.DevTools.EditorAIViewType;

namespace TessaSort.DevTools;

/// <summary>
/// The browser of generated levels: looks through them, rates them, asks for new ones, makes tests of them, and opens one in the editor.
/// </summary>
public sealed class EditorAILevelSelection : Canvas, IEditorAILevelSelection
{
    const float Gap = EditorRoom.Gap;
    const float FootHeight = 170;

    // In a narrower window there is no room for it.
    const float PreviewWidth = 3300;

    const int MostRequests = 100;
    const int MostTests = 200;
    const string Requests = "requests";
    const string Tests = "tests";

    readonly GeneratedLevels _service;
    readonly ProcessLoading _loading = new();
    readonly EditorAISelectedLevels _selected;
    readonly EditorAITopBar _tabs;
    readonly EditorAILevelsGridPreview _preview;
    readonly EditorAILevelSelectionPagination _pagination;
    readonly Label _empty = new() { Text = "Nothing here.", Style = new(64, Palette.Current.Heading) };
    readonly ScrollList _list = new()
    {
        Anchor = Anchor.Fill,
        Backdrop = Palette.Current.Card.Bottom,
        Margin = 20,
    };
    readonly Row _heading = EditorAILevelSelectionButton.Heading();
    readonly Card _center;
    readonly SemaphoreSlim _changes = new(1);
    LongColumn<EditorAILevelSelectionButton>? _rows;
    List<GeneratedLevel> _levels = [];

    // The next change may wait until its line is gone.
    AILevel? _changed;
    EditorAIGenerationForm? _form;

    // What was asked for last: a later answer to anything else is only kept.
    object _wanted = new();
    LevelsView _view = new(Selection);
    int _page = 1;

    public EditorAILevelSelection(GeneratedLevels service)
    {
        _service = service;
        (Order, FillsWindow, BackPressed) = (60, true, Close);
        Add(new EditorNarrowNote(Close) { Order = Order + 1 });
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)),
                StopsTouches = true,
            }
        );
        (_heading.Anchor, _heading.Offset) = (Anchor.TopRight, new(-60, -22));
        _pagination = new(page => FetchLevels(_view, page), Resfresh) { Anchor = Anchor.Right, Offset = new(-30, 0) };
        _selected = new(service, _loading)
        {
            Anchor = Anchor.Left,
            Offset = new(30, 0),
            Changed = ShowChoice,
            Tested = () =>
            {
                service.Cache.Forget(Tests);
                // He may look at something else by now.
                if (!_selected!.IsChoosing)
                    return;
                _selected.IsChoosing = false;
                FetchTestsData();
            },
        };
        _tabs = Add(
            new EditorAITopBar(
                Close,
                (Selection, "All", () => FetchLevels(new(Selection))),
                (Favourite, "Favourites", () => FetchLevels(new(Favourite))),
                (AILevels, "Generated", () => FetchLevels(new(AILevels))),
                (EditedLevels, "Edited", () => FetchLevels(new(EditedLevels))),
                (Request, "My requests", FetchRequestsData),
                (TestLevels, "Tests", FetchTestsData),
                (Deleted, "Deleted", ShowDeleted),
                (Generation, "New level", OpenGeneration)
            )
            {
                Anchor = Anchor.FillTop,
                Size = new(0, EditorAITopBar.Height),
                Insets = new(Gap, 0, Gap, 0),
                Offset = new(0, -Gap),
            }
        );
        float top = EditorAITopBar.Height + 2 * Gap;
        Add(
            new EditorAILevelsSearch(Search)
            {
                Anchor = Anchor.FillLeft,
                Size = new(EditorAILevelsSearch.Width, 0),
                Insets = new(0, top, 0, Gap),
                Offset = new(Gap, 0),
            }
        );
        _preview = Add(
            new EditorAILevelsGridPreview(service.Board)
            {
                Anchor = Anchor.FillRight,
                Size = new(EditorAILevelsGridPreview.Width, 0),
                Insets = new(0, top, 0, Gap),
                Offset = new(-Gap, 0),
            }
        );
        _center = Add(
            new Card
            {
                Anchor = Anchor.Fill,
                Insets = new(EditorAILevelsSearch.Width + 2 * Gap, top, EditorAILevelsGridPreview.Width + 2 * Gap, Gap),
                Rounding = 56,
            }
        );
        _list.Insets = new(30, 84, 30, FootHeight);
        _center.Add(_list);
        _center.Add(_heading);
        _center.Add(_empty);
        _center.Add(
            new Widget
            {
                Anchor = Anchor.FillBottom,
                Size = new(0, FootHeight),
                Children = [_selected, _pagination],
            }
        );
        Add(_loading);
    }

    public Action? Closed { get; init; }

    /// <summary>After that a level is to be edited.</summary>
    public Action<AILevel, LevelConfig>? Loaded { get; init; }

    protected override void Started() => FetchLevels(_view);

    /// <summary>Shows levels: those that came within the last five minutes at once, and else what the service says now.</summary>
    /// <param name="page">Without one, the page on which the designer was last.</param>
    public void FetchLevels(LevelsView view, int? page = null) => FetchLevels(view, page, isAgain: false);

    void FetchLevels(LevelsView view, int? page, bool isAgain)
    {
        int number = page ?? _service.Cache.PageOf(view);
        string key = view.KeyOf(number);
        if (_view != view)
            _selected.IsChoosing = false;
        (_view, _page) = (view, number);
        _service.Cache.SetPage(view, number);
        Fetch(
            view.Type,
            view.Search is null ? key : null,
            async () => new() { Levels = await _service.Api.FetchLevelsRequest(view.ParamsOf(number)) },
            answer => ShowLevels(answer.Levels!),
            isAgain
        );
    }

    protected override void Resized()
    {
        base.Resized();
        _preview.Visible = ActualSize.X > PreviewWidth;
        float right = _preview.Visible ? EditorAILevelsGridPreview.Width + 2 * Gap : Gap;
        _center.Insets = _center.Insets with { Right = right };
        _rows?.Refresh();
    }

    void Close()
    {
        // Whatever still comes is only kept.
        _wanted = new();
        Destroy();
        Closed?.Invoke();
    }

    void Resfresh() => FetchLevels(_view, _page, isAgain: true);

    void Search(SearchData search) => FetchLevels(_view with { Search = search }, 1);

    void FetchRequestsData() =>
        Fetch(
            Request,
            Requests,
            async () => new() { Requests = await _service.Api.FetchRequestsRequest(1, MostRequests) },
            answer =>
                ShowLines(
                    answer.Requests!.Requests.ConvertAll(request =>
                        (
                            $"{RequestWords.CellStateToString(request.Params)} - Status: {request.Status} - LastUpdate: {Ago(request.UpdatedAt)}",
                            new LevelsView(SelectionWithRequestId, RequestId: request.Id)
                        )
                    )
                )
        );

    void FetchTestsData() =>
        Fetch(
            TestLevels,
            Tests,
            async () => new() { Tests = await _service.Api.FectchTestLevels(1, MostTests) },
            answer =>
                ShowLines(
                    answer.Tests!.Tests.ConvertAll(test =>
                        (
                            $"{test.Id}.  {test.Name} - CreatedBy: {test.CreatedBy} - LastUpdate: {Ago(test.UpdatedAt)}",
                            new LevelsView(SelectionWithRequestId, TestId: test.Id)
                        )
                    )
                )
        );

    // The answer is kept under the key with which it was asked for, whatever is shown by then.
    // What is fetched again stays in sight meanwhile, and longer if nothing comes.
    void Fetch(EditorAIViewType tab, string? key, Func<Task<CacheLevels>> ask, Action<CacheLevels> show, bool isAgain = false)
    {
        object wanted = _wanted = new();
        _tabs.Mark(tab);
        if (!isAgain && key is not null && _service.Cache.Find(key) is { } known)
        {
            show(known);
            return;
        }
        if (!isAgain)
            Clear("");
        _loading.Run(
            "The service has not answered.",
            async () =>
            {
                try
                {
                    var answer = await ask();
                    if (key is not null)
                        _service.Cache.AddLevelsToCache(key, answer);
                    if (_wanted == wanted)
                        show(answer);
                }
                catch (LevelServiceException) when (!isAgain && _wanted == wanted)
                {
                    Clear("Nothing came. Try again later.");
                    throw;
                }
            }
        );
    }

    void ShowDeleted()
    {
        (_wanted, _view, _page, _selected.IsChoosing) = (new(), new(Deleted), 1, false);
        _tabs.Mark(Deleted);
        AILevel[] levels = [.. _service.Cache.Deleted];
        ShowLevels(
            new()
            {
                Levels = levels,
                Total = levels.Length,
                Pages = 1,
                CurrentPage = 1,
            }
        );
        _selected.Visible = _pagination.Visible = false;
    }

    bool IsShown(AILevel level) =>
        _view.Type == Deleted ? level.IsDeleted == 1 : level.IsDeleted == 0 && (_view.Type != Favourite || level.IsStar == 1);

    void ShowLevels(AILevelsFetchResponse page)
    {
        Clear(page.Levels.Length == 0 ? "Nothing here." : "");
        _levels = [.. page.Levels.Where(IsShown).Select(level => new GeneratedLevel(level))];
        _pagination.SetupPagination(page.CurrentPage, page.Pages, page.Total);
        _pagination.Visible = _selected.Visible = true;
        _heading.Visible = !_selected.IsChoosing;
        _list.Content = _rows = new(
            () => new(this),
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
    }

    // Requests or tests, each of which leads to its levels.
    void ShowLines(List<(string Text, LevelsView Levels)> lines)
    {
        _selected.IsChoosing = false;
        Clear(lines.Count == 0 ? "Nothing here." : "");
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
            (row, index) => (row.Text, row.Clicked) = (lines[index].Text, () => FetchLevels(lines[index].Levels))
        )
        {
            RowHeight = 120,
            Spacing = 14,
            Count = lines.Count,
        };
    }

    void Clear(string text)
    {
        _form?.Destroy();
        (_form, _rows, _levels, _list.Content) = (null, null, [], null);
        _list.Place = 0;
        _empty.Text = text;
        _pagination.Visible = _selected.Visible = _heading.Visible = false;
        _preview.Hide();
    }

    void OpenGeneration()
    {
        _wanted = new();
        _selected.IsChoosing = false;
        _tabs.Mark(Generation);
        Clear("");
        _form = _center.Add(new EditorAIGenerationForm(Generate));
    }

    void Generate(string types)
    {
        object wanted = _wanted;
        _loading.RunOnce(
            "No new level has come.",
            async () =>
            {
                await _service.Api.GenerateLevelsRequest(1, types);
                _service.Cache.Forget(Requests);
                if (_wanted == wanted)
                    FetchRequestsData();
            }
        );
    }

    void IEditorAILevelSelection.LoadLevel(GeneratedLevel level)
    {
        if (level.Config is not { } config)
        {
            _loading.Say("This level cannot be read.");
            return;
        }
        Close();
        Loaded?.Invoke(level.Data, config);
    }

    // One after the other: each begins with what the one before has made of the level.
    void IEditorAILevelSelection.UpdateLevel(AILevel level, Action<AILevel> change) =>
        _loading.Run(
            "The level has not been changed.",
            async () =>
            {
                await _changes.WaitAsync();
                try
                {
                    var known = _levels.Find(shown => shown.Data.Id == level.Id)?.Data ?? (_changed?.Id == level.Id ? _changed : level);
                    var changed = known.Copy();
                    change(changed);
                    await _service.Api.UpdateLevels(changed);
                    _changed = changed;
                    Put(changed);
                }
                catch (LevelServiceException) when (_rows is not null)
                {
                    // Somebody else may have changed it.
                    _rows.Refresh();
                    Resfresh();
                    throw;
                }
                finally
                {
                    _changes.Release();
                }
            }
        );

    void Put(AILevel level)
    {
        var cache = _service.Cache;
        string favourites = new LevelsView(Favourite).KeyOf(cache.PageOf(new(Favourite)));
        if (level.IsDeleted == 1)
            cache.RemoveLevelFromCache(level.Id);
        else if (level.IsStar == 1)
            cache.AddLevelToCacheUsingKey(favourites, level);
        else
            cache.RemoveFromCacheUsingKey(favourites, level.Id);
        cache.UpdateLevelInCache(level);
        int index = _levels.FindIndex(shown => shown.Data.Id == level.Id);
        if (index < 0)
            return;
        if (_levels[index].Data.IsDeleted != level.IsDeleted)
        {
            cache.SetDeleted(level);
            _loading.Say(
                level.IsDeleted == 1 ? $"{_levels[index].Name} lies under \"Deleted\" now." : $"{_levels[index].Name} is back.",
                isFailure: false
            );
        }
        if (IsShown(level))
            _levels[index] = new(level);
        else
            _levels.RemoveAt(index);
        _rows?.Count = _levels.Count;
    }

    void IEditorAILevelSelection.CopyTextToClipboard(GeneratedLevel level) => World.Of<Keyboard>().Copy(level.Stats);

    void IEditorAILevelSelection.Point(GeneratedLevel? level)
    {
        if (level is null)
            _preview.HideGridPreview();
        else
            _preview.ShowGridPreview(level);
    }

    void IEditorAILevelSelection.Choose(GeneratedLevel level) => _selected.Toggle(level);

    void ShowChoice()
    {
        _heading.Visible = !_selected.IsChoosing && _rows is not null;
        _rows?.Refresh();
    }

    string Ago(string date) => RequestWords.GetTimeAgo(date, World.Clock.Calendar.UtcDateTime);
}
