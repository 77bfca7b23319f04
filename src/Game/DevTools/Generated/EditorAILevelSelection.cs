/*
 * Puts the tabs, the search, the list, the preview and the pages together and decides what the
 * list shows. Nearly everything that is asked of the service runs through Fetch, which looks in
 * the cache, asks if need be, keeps the answer and shows it if it is still wanted. The object in
 * _wanted is renewed whenever something else is opened, and an answer that finds another object
 * there is not shown. _view and _page say which levels were shown last, for refreshing, searching
 * and judging whether a changed level still belongs in the list. The rows report back through
 * IEditorAILevelSelection, whose methods change, choose, preview or open a level.
 */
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
    readonly EditorAILevelList _list;
    readonly GeneratedLevelChanges _changes;

    // What was asked for last: a later answer to anything else is only kept.
    object _wanted = new();
    /// <summary>
    /// Only levels and the deleted ones set this. Requests, tests and the form leave it as it was.
    /// </summary>
    LevelsView _view = new(Selection);
    int _page = 1;

    public EditorAILevelSelection(GeneratedLevels service)
    {
        (_service, _changes) = (service, new(service.Api));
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
        _pagination = new(page => FetchLevels(_view, page), Resfresh) { Anchor = Anchor.Right, Offset = new(-30, 0) };
        // The list takes this and the pages in its constructor, so both are made before it. That
        // is why Changed has to allow for _list still being null.
        _selected = new(service, _loading)
        {
            Anchor = Anchor.Left,
            Offset = new(30, 0),
            Changed = () => _list?.Refresh(),
            Tested = () =>
            {
                // The kept list lacks the new test. It is forgotten even if the designer has moved
                // on, so that the tab asks anew when it is next opened.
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
        // Made before the list, whose right inset leaves room for it; Resized takes that room back
        // where the window is too narrow.
        _preview = Add(
            new EditorAILevelsGridPreview(service.Board)
            {
                Anchor = Anchor.FillRight,
                Size = new(EditorAILevelsGridPreview.Width, 0),
                Insets = new(0, top, 0, Gap),
                Offset = new(-Gap, 0),
            }
        );
        _list = Add(
            new EditorAILevelList(this, _selected, _pagination)
            {
                Anchor = Anchor.Fill,
                Insets = new(EditorAILevelsSearch.Width + 2 * Gap, top, EditorAILevelsGridPreview.Width + 2 * Gap, Gap),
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
        // Without a page the cache tells which one was last seen in this view, so coming back to a
        // tab does not start from the beginning.
        int number = page ?? _service.Cache.PageOf(view);
        // Each page of a view is kept under its own key. For a search the key is not used: its
        // results are neither looked up nor kept, so they are asked for each time.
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
        // The list takes the room of the hidden preview, leaving only the gap at the edge. At a
        // width of exactly 3300 the preview is still hidden.
        float right = _preview.Visible ? EditorAILevelsGridPreview.Width + 2 * Gap : Gap;
        _list.Insets = _list.Insets with { Right = right };
        // The rows take their width from the list when they are filled, so they have to be filled
        // again.
        _list.Refresh();
    }

    void Close()
    {
        // Whatever still comes is only kept.
        _wanted = new();
        Destroy();
        Closed?.Invoke();
    }

    /// <summary>
    /// Asks past the cache for the page last shown; the answer then replaces what was kept for it.
    /// </summary>
    void Resfresh() => FetchLevels(_view, _page, isAgain: true);

    /// <summary>
    /// Starts at page 1, since a page number of the former results means nothing in the new ones.
    /// The kind of levels stays that of _view, also when the search is started from the requests or
    /// the tests.
    /// </summary>
    void Search(SearchData search) => FetchLevels(_view with { Search = search }, 1);

    /// <summary>
    /// Only the first page of up to 100 is asked for, as lists of lines have no foot to turn pages
    /// with. Each line opens a view that carries the id of its request.
    /// </summary>
    void FetchRequestsData() =>
        Fetch(
            Request,
            Requests,
            async () => new() { Requests = await _service.Api.FetchRequestsRequest(1, MostRequests) },
            answer =>
                Show(
                    answer.Requests!.Requests.ConvertAll(request =>
                        (
                            $"{RequestWords.CellStateToString(request.Params)} - Status: {request.Status} - LastUpdate: {Ago(request.UpdatedAt)}",
                            new LevelsView(SelectionWithRequestId, RequestId: request.Id)
                        )
                    )
                )
        );

    /// <summary>
    /// Works like the requests, but with up to 200 entries, and the lines carry the id of a test.
    /// </summary>
    void FetchTestsData() =>
        Fetch(
            TestLevels,
            Tests,
            async () => new() { Tests = await _service.Api.FectchTestLevels(1, MostTests) },
            answer =>
                Show(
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
        // Compared by reference, so each call is distinct even for the same tab. If "All" is
        // clicked and then "Edited" before the first answer, the levels of "All" go into the cache
        // and are not shown. This is renewed for kept answers too, or an older request could still
        // cover them.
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
                    // Reached only if the designer is still waiting for this and sees an empty
                    // list. After a failed refresh, or once he has moved on, the list is left
                    // alone.
                    Clear("Nothing came. Try again later.");
                    // Passed on so that _loading learns of the failure too.
                    throw;
                }
            }
        );
    }

    /// <summary>
    /// Needs no request, as the cache holds these levels. Renewing _wanted keeps a late answer from
    /// taking their place.
    /// </summary>
    void ShowDeleted()
    {
        (_wanted, _view, _page, _selected.IsChoosing) = (new(), new(Deleted), 1, false);
        _tabs.Mark(Deleted);
        _preview.Hide();
        _list.Show(_service.Cache.Deleted, isPage: false);
    }

    /// <summary>
    /// Under "Deleted" only deleted levels belong, elsewhere only those that are not, and among the
    /// favourites only those with a star. Taking the star from a level there makes this false, and
    /// Put then removes its row.
    /// </summary>
    bool IsShown(AILevel level) =>
        _view.Type == Deleted ? level.IsDeleted == 1 : level.IsDeleted == 0 && (_view.Type != Favourite || level.IsStar == 1);

    void ShowLevels(AILevelsFetchResponse page)
    {
        _preview.Hide();
        // Filters once more, as a kept page may hold levels that were changed since. The pages
        // below still count as the service does, so a page of 20 with one deleted level shows 19
        // rows.
        _list.Show([.. page.Levels.Where(IsShown)], isPage: true);
        _pagination.SetupPagination(page.CurrentPage, page.Pages, page.Total);
    }

    // Requests or tests, each of which leads to its levels.
    void Show(List<(string Text, LevelsView Levels)> lines)
    {
        // Requests and tests are no levels, so there is nothing here that could be chosen.
        _selected.IsChoosing = false;
        _preview.Hide();
        _list.Show(lines.ConvertAll<(string, Action)>(line => (line.Text, () => FetchLevels(line.Levels))));
    }

    void Clear(string text)
    {
        _list.Clear(text);
        _preview.Hide();
    }

    void OpenGeneration()
    {
        // Without this a late answer would take the place of the form while it is being filled in.
        _wanted = new();
        _selected.IsChoosing = false;
        _tabs.Mark(Generation);
        _preview.Hide();
        _list.Show(new EditorAIGenerationForm(Generate));
    }

    void Generate(string types)
    {
        // Remembers the present object and does not renew it, since asking for a level opens
        // nothing by itself. If the designer is still at the form when the service has agreed, he
        // is led to his requests; otherwise he stays where he is.
        object wanted = _wanted;
        _loading.RunOnce(
            "No new level has come.",
            async () =>
            {
                await _service.Api.GenerateLevelsRequest(1, types);
                // Both kinds of kept answers are out of date now: the requests lack the new one,
                // and the lists of levels may lack what comes of it. This happens wherever the
                // designer is by then.
                _service.Cache.Forget(Requests);
                _service.Cache.ForgetLevels();
                if (_wanted == wanted)
                    FetchRequestsData();
            }
        );
    }

    void IEditorAILevelSelection.LoadLevel(GeneratedLevel level)
    {
        // A level whose content cannot be read has no config. The browser then stays open and only
        // says so.
        if (level.Config is not { } config)
        {
            _loading.Say("This level cannot be read.");
            return;
        }
        // Closing comes first, so Closed has run before Loaded opens the level.
        Close();
        Loaded?.Invoke(level.Data, config);
    }

    void IEditorAILevelSelection.UpdateLevel(AILevel level, Action<AILevel> change) =>
        _loading.Run(
            "The level has not been changed.",
            async () =>
            {
                try
                {
                    // Find and Put are handed over as functions, so the change works with what the
                    // list holds when they are called, and its result reaches both cache and list.
                    await _changes.Change(level, _list.Find, change, Put);
                }
                catch (LevelServiceException) when (_list.HasLevels)
                {
                    // Somebody else may have changed it.
                    _list.Refresh();
                    // Fetches the page again, so that the rows show what the service holds and not
                    // what was tried. It is done only while levels are on show; the error goes on
                    // to _loading either way.
                    Resfresh();
                    throw;
                }
            }
        );

    void Put(AILevel level)
    {
        // Has to be read before the list takes the new state, which replaces or removes the old
        // one.
        var before = _list.Find(level.Id);
        _service.Cache.Put(level);
        _list.Put(level, IsShown(level));
        // Only deleting and bringing back are announced, as the row vanishes with them. A changed
        // star or score passes without a word, and so does a level that was not on show.
        if (before is null || before.IsDeleted == level.IsDeleted)
            return;
        string name = new GeneratedLevel(level).Name;
        _loading.Say(level.IsDeleted == 1 ? $"{name} lies under \"Deleted\" now." : $"{name} is back.", isFailure: false);
    }

    void IEditorAILevelSelection.CopyTextToClipboard(GeneratedLevel level) => World.Of<Keyboard>().Copy(level.Stats);

    void IEditorAILevelSelection.Point(GeneratedLevel? level)
    {
        // Without a level, only the picture that came from pointing is to go.
        if (level is null)
            _preview.HideGridPreview();
        else
            _preview.ShowGridPreview(level);
    }

    void IEditorAILevelSelection.Choose(GeneratedLevel level) => _selected.Toggle(level);

    /// <summary>
    /// The present is taken from the clock of the world, in UTC, and not from the local time of the
    /// machine.
    /// </summary>
    string Ago(string date) => RequestWords.GetTimeAgo(date, World.Clock.Calendar.UtcDateTime);
}
