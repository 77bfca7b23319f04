/*
 * Tests the browser for generated levels: asking for levels, rating, deleting, versions, grouping
 * into tests, and how it behaves when the service fails or answers late. The constructor joins the
 * browser to an editor scene and to an OutsideWorld that stands in for the service, whose failures
 * a test can switch at any time. Tests act through Press, Rate and Open, which let a second pass,
 * and then ask the service itself through Find to see what was kept. The last tests check small
 * helpers for forms, version names, times and sheet rows without the browser.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Services;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.DevTools;

/// <summary>A designer looks through generated levels in the editor.</summary>
public sealed class GeneratedLevelsTests : IDisposable
{
    readonly Player _player;
    OutsideWorld _outside = null!;
    GeneratedLevels _levels = null!;
    EditorScene _scene = null!;

    /// <summary>
    /// GeneratedLevels is connected before it joins the scene. Open has to wait until the
    /// constructor of the player has returned, because it uses _player.
    /// </summary>
    public GeneratedLevelsTests()
    {
        _player = new(device =>
        {
            Statics.Begin(device);
            var app = new AppContent(device);
            var level = new LevelContent(device, new(device, app), new(device, app), new());
            var editor = new LevelEditor(device, level);
            _outside = new(device);
            _levels = new(device, editor, _outside);
            _levels.Connect();
            device.World.Screen.Resize(new(1920, 1080));
            _scene = device.World.Root.Add(new EditorScene(editor));
            new EditorTopHud(editor, new()).AddTo(_scene);
            _levels.Join(_scene);
            return _outside;
        });
        Open();
    }

    EditorMode Editor => _scene.Mode;

    /// <summary>
    /// Looked up at each use, since the browser can be closed and opened again during a test.
    /// </summary>
    EditorAILevelSelection Browser => _player.Find<EditorAILevelSelection>();

    /// <summary>
    /// A fresh list of the active rows at this moment; rows taken earlier may be out of date after
    /// a press.
    /// </summary>
    List<EditorAILevelSelectionButton> Rows => [.. Browser.FindAll<EditorAILevelSelectionButton>().Where(row => row.IsActive)];

    /// <summary>
    /// Every test also fails here if the player has gathered errors, which is why some of them
    /// assert little themselves.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void What_was_asked_for_comes_is_rated_and_goes_on_as_a_next_version()
    {
        Press("New level");
        Press("Ask for a level");
        // The request is found by its full text, so it must be done and still count as just now
        // after the second that Press waits.
        Press("Types: Wood Ice - Status: Done - LastUpdate: Just now");
        var row = Assert.Single(Rows);
        var level = Find(row.Id);
        Assert.Contains(Config(level).LevelData.Cells, cell => cell.State == CellState.Wood);
        Assert.Contains(Config(level).LevelData.Cells, cell => cell.State == CellState.Ice);
        Assert.True(new LevelValidatorSystem(Config(level)).Validate(ValidationType.Error).IsLevelValid);

        Rate(row, 4);
        // Tool 0 is the star.
        Press(row, 0);
        Assert.Equal((4, 1, EditorAILevelGenerationAPI.User), (Find(row.Id).SymmetryScore, Find(row.Id).IsStar, Find(row.Id).UpdatedBy));
        Press("Favourites");
        Assert.Equal(level.Id, Rows[0].Id);

        Press("Edit");
        // The changed goal tells the new version from the old one, whose name must still be the
        // same at the end.
        Editor.LevelConfig!.Goals[0] = new(LevelGoalType.AnyColor, 77);
        Press("New version");
        string name = Config(level).Name;
        Assert.Equal((name.Replace("v1", "v2"), false), (Editor.LevelConfig.Name, Editor.IsChanged));
        Open();
        Press("All");
        var next = Find(Rows[0].Id);
        // The next version starts without the star, the score and the user of the level it came
        // from, and refers to that level by name.
        Assert.Equal((0, 0, ""), (next.IsStar, next.SymmetryScore, next.UpdatedBy));
        Assert.Equal((name.Replace("v1", "v2"), name), (Config(next).Name, next.ReferenceLevelId));
        Assert.Equal(77, Config(next).Goals[0].Target);
        Assert.Equal(name, Config(Find(level.Id)).Name);
    }

    /// <summary>
    /// The fail rate reads In Progress while the level is in play and becomes a percentage
    /// afterwards. The level is listed first under All even before that.
    /// </summary>
    [Fact]
    public void A_new_level_is_played_until_somebody_knows_how_often_it_is_lost()
    {
        Press("New level");
        Press("Ask for a level");
        Press("Types: Wood Ice - Status: Done - LastUpdate: Just now");
        int id = Rows[0].Id;
        Assert.Equal("In Progress", new GeneratedLevel(Find(id)).FailRate);
        Press("All");
        Assert.Equal(id, Rows[0].Id);
        _player.WaitForOthers(() => !GeneratedLevel.IsInPlay(Find(id)));
        Assert.EndsWith("%", new GeneratedLevel(Find(id)).FailRate);
    }

    [Fact]
    public void A_deleted_level_can_be_brought_back()
    {
        int id = Rows[0].Id;
        // Tool 2 deletes a level, and in the list of deleted ones it brings it back.
        Press(Rows[0], 2);
        Assert.DoesNotContain(Rows, row => row.Id == id);
        Press("Deleted");
        Press(Assert.Single(Rows), 2);
        Assert.Empty(Rows);
        Press("All");
        Assert.Equal(id, Rows[0].Id);
    }

    /// <summary>
    /// Checks for each cover and each state beneath it that no two active buttons overlap, at three
    /// window sizes, with a long name and four goals to fill the space.
    /// </summary>
    [Theory]
    [InlineData(1500, 1000)]
    [InlineData(1680, 1050)]
    [InlineData(1920, 1080)]
    public void Every_button_of_the_editor_has_a_place_of_its_own(int width, int height)
    {
        _player.World.Screen.Resize(new(width, height));
        _player.Frame();
        Press("Edit");
        Editor.Simulator = _ => { };
        Editor.LevelConfig!.Name = "A name with as many letters as there can be";
        Editor.LevelConfig.Goals = [.. Enumerable.Range(4, 4).Select(goal => new LevelGoal((LevelGoalType)goal, 100))];
        Editor.Edited();
        foreach (var cover in new[] { CellState.Curtain, CellState.DronePad })
        foreach (var state in EditorNames.Choices<CellState>())
        {
            Editor.PaintWith(cover);
            Editor.Edit(brush => brush.ChooseNext(state));
            var buttons = Editor.Canvas.FindAll<Button>().Where(button => button.IsActive).ToList();
            // Each pair is compared once. The distance of the middles less half of both sizes is
            // negative where two buttons overlap on that axis, and they cover each other if it is
            // so on both. One unit is tolerated: two buttons 40 wide with middles 39 apart give -1
            // and pass, while 38 apart gives -2.
            var covered =
                from one in buttons
                from other in buttons.Skip(buttons.IndexOf(one) + 1)
                let apart = Vector2.Abs(one.Middle - other.Middle) - (one.ActualSize + other.ActualSize) / 2
                where apart.X < -1 && apart.Y < -1
                select $"{cover} {state}: {one.Text} {one.Middle} {other.Text} {other.Middle}";
            Assert.Equal("", string.Join(";", covered));
        }
    }

    /// <summary>
    /// Within 300 seconds a list seen before is shown again without the service, so going offline
    /// goes unnoticed. After that the service is asked, the rows are empty and a toast tells why.
    /// </summary>
    [Fact]
    public void The_service_is_asked_again_only_after_five_minutes()
    {
        Press("Favourites");
        int count = Rows.Count;
        Assert.NotEqual(0, count);
        _outside.Settings.Failures.Server = Failure.Offline;
        Press("All");
        Press("Favourites");
        Assert.Equal(count, Rows.Count);
        _player.Wait(300);
        Press("All");
        Assert.Empty(Rows);
        Assert.Contains("offline", _player.Find<Toast>().Text);
    }

    [Theory]
    [InlineData(Failure.Offline)]
    [InlineData(Failure.ErrorReply)]
    [InlineData(Failure.Silent)]
    public void Without_the_service_nothing_looks_changed(Failure failure)
    {
        int id = Rows[0].Id;
        // A copy, so that later changes to the level cannot alter what it is compared with.
        var before = Find(id).Copy();
        _outside.Settings.Failures.Server = failure;
        Press(Rows[0], 0);
        Rate(Rows[0], 1);
        _player.WaitUntil(() => Browser.FindAll<Toast>().Any());
        // Long enough for a request that gets no reply to be given up, so the loading sign must be
        // gone in all three cases.
        _player.Wait(40);
        Assert.False(Browser.FindAll<ProcessLoading>().Single().IsBusy);
        _outside.Settings.Failures.Server = Failure.None;
        Press("All");
        var after = Find(id);
        Assert.Equal((before.IsStar, before.SymmetryScore), (after.IsStar, after.SymmetryScore));
        Assert.Equal(id, Rows[0].Id);
    }

    [Fact]
    public void Chosen_levels_become_a_test()
    {
        Press("Choose");
        // The ids are noted now because Rows will show the test's levels later. Their order must
        // be kept.
        int[] chosen = [.. Rows.Take(3).Select(row => row.Id)];
        foreach (var row in Rows.Take(4).ToList())
            _player.Tap(row);
        // He has thought better of the last one.
        _player.Tap(Rows[3]);
        Press("Test of 3");
        // The button's whole text is not known here, so it is looked up by a part and then passed
        // on.
        Press(_player.World.Root.FindAll<Button>().First(button => button.IsActive && button.Text.Contains("Test 1")).Text);
        Assert.Equal(chosen, Rows.Select(row => row.Id));
    }

    /// <summary>
    /// The slow service leaves the first request open when the second tap comes. One test and ten
    /// requests must result; a doubled request would show as one more.
    /// </summary>
    [Fact]
    public void Two_taps_ask_for_one_thing()
    {
        _outside.Settings.Failures.Server = Failure.Slow;
        Press("Choose");
        _player.Tap(Rows[0]);
        Press("Test of 1", taps: 2);
        _player.Wait(40);
        Press("New level");
        Press("Ask for a level", taps: 2);
        _player.Wait(40);
        _outside.Settings.Failures.Server = Failure.None;
        Assert.Single(Wait(_levels.Api.FectchTestLevels(1, 10)).Tests);
        Assert.Equal(10, Wait(_levels.Api.FetchRequestsRequest(1, 100)).Requests.Count);
    }

    [Fact]
    public void A_designer_who_goes_on_loses_no_change()
    {
        _outside.Settings.Failures.Server = Failure.Slow;
        var row = Rows[0];
        int id = row.Id;
        // Turns 0 into 1 and 1 into 0, so the star changes whatever it was.
        int star = 1 - Find(id).IsStar;
        // Both handlers are called with no time between them, and the view is left while the
        // answers are still due. Neither change may overwrite the other.
        row.FindAll<RoundButton>().First().Clicked!();
        row.FindAll<EditorCustomDropdown>().First().OnValueChanged!(2);
        Press("Favourites");
        _player.Wait(40);
        Assert.Equal((star, 2), (Find(id).IsStar, Find(id).SymmetryScore));
    }

    [Theory]
    [InlineData(Failure.Silent)]
    [InlineData(Failure.Slow)]
    public void An_answer_may_come_after_the_browser_was_closed(Failure failure)
    {
        _outside.Settings.Failures.Server = failure;
        Press("New level");
        Press("Ask for a level");
        // Closes the browser with the request still open. The 80 seconds let a late answer or a
        // timeout arrive, and an error from it would show in Dispose.
        _player.Device.SetBack(true);
        _player.Wait(80);
        Assert.True(Editor.Visible);
    }

    /// <summary>
    /// The answer to the request comes when the designer is already back at All, whose rows must
    /// not be replaced by it.
    /// </summary>
    [Fact]
    public void A_late_answer_leaves_the_designer_where_he_is()
    {
        Press("New level");
        _outside.Settings.Failures.Server = Failure.Slow;
        Press("Ask for a level");
        Press("All");
        _player.Wait(40);
        Assert.NotEmpty(Rows);
    }

    [Fact]
    public void Twelve_levels_become_three_tests_of_four()
    {
        var levels = LevelFolder.Open(Engine.Nodes.Assets.PathOf("levels/Catalog_17.0.0"))!.All.Take(12).ToList();
        var form = _player.World.Root.Add(new EditorBulkLevelTestCreation(_levels.Api, levels));
        // Texts are matched to fields by their order in the form, so a field added or moved there
        // needs the same change here.
        foreach (var (field, text) in form.FindAll<TextField>().Zip(["Spring", "4", "500", "17.0.0"]))
        {
            field.Focus();
            _player.Type(text);
        }
        Press("Divide");
        _outside.Settings.Failures.Server = Failure.ErrorReply;
        Press("Create tests");
        Assert.Contains("Spring3", _player.Find<EditorLoadingPanel>().Description);
        Press("Close");

        // A second try after the failure must create the three tests once, with none left over
        // from the first.
        _outside.Settings.Failures.Server = Failure.None;
        Press("Create tests");
        Assert.Equal("Completed !", _player.Find<EditorLoadingPanel>().Description);
        var tests = Wait(_levels.Api.FectchTestLevels(1, 10)).Tests;
        Assert.Equal(["Spring3", "Spring2", "Spring1"], tests.Select(test => test.Name));
    }

    [Fact]
    public void Levels_are_found_by_what_is_in_them()
    {
        Browser.FetchLevels(new(EditorAIViewType.Selection) { Search = new(0, 0, [CellState.Honey], LevelGoalType.Honey, 0, "_V1") });
        _player.Wait(1);
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(Rows);
        Assert.All(Rows, row => Assert.Contains(Config(Find(row.Id)).LevelData.Cells, cell => cell.State == CellState.Honey));
    }

    /// <summary>
    /// Uses a whole game of its own, since the lines of the debugger options belong to the app and
    /// not to the small scene built above.
    /// </summary>
    [Fact(Skip = DebugLinesTests.ForDevelopers, SkipType = typeof(DebugLinesTests), SkipUnless = nameof(DebugLinesTests.IsDebugBuild))]
    public void They_open_from_anywhere_and_lead_back_to_the_editor()
    {
        using var finger = new Finger(30, 0, 0);
        finger.Player.WaitUntil(() => finger.IsInMenu);
        finger.Game.App.DebuggerOptions.Run("Generated levels");
        finger.Player.WaitUntil(() => finger.Player.World.Root.FindAll<EditorAILevelSelection>().Any());
        finger.Player.Wait(1);
        finger.Player.Device.SetBack(true);
        finger.Player.Frame();
        Assert.True(finger.Player.Find<EditorMode>().Visible);
    }

    /// <summary>
    /// 12 levels in groups of 4 fit, while 10 leave 2 over. A blank name or a size of 0 is reported
    /// as incomplete details.
    /// </summary>
    [Theory]
    [InlineData("Spring", 12, 4, "17.0", null)]
    [InlineData("Spring", 10, 4, "17.0", "[INVALID] Bucket count and number of levels do not sync.")]
    [InlineData(" ", 12, 4, "17.0", "[INVALID] Invalid/Incomplete details.")]
    [InlineData("Spring", 12, 0, "17.0", "[INVALID] Invalid/Incomplete details.")]
    public void A_test_needs_all_its_details(string name, int levels, int size, string version, string? fault) =>
        Assert.Equal(fault, new LevelTestForm(name, 500, size, version).FaultWith(levels));

    /// <summary>
    /// The new number is one above the highest among the others: v1 and v5 give v6. The name's own
    /// number does not count, so v3 with no others becomes v1, in both places where it stands. A
    /// name without a version stays as it is.
    /// </summary>
    [Theory]
    [InlineData("Heart_v2_17", new[] { "Heart_v1_17", "Heart_v5_17" }, "Heart_v6_17")]
    [InlineData("v3Heart_v3_17", new string[0], "v1Heart_v1_17")]
    [InlineData("Heart_17", new[] { "Heart_v4_17" }, "Heart_17")]
    public void A_new_version_comes_after_all_others(string name, string[] others, string expected) =>
        Assert.Equal(expected, EditorAIUpdateLevelConfig.NextName(name, others));

    /// <summary>
    /// Units are rounded down: 119 seconds are one minute, and 90,000 seconds, or 25 hours, are one
    /// day. Text that is no date is given back unchanged.
    /// </summary>
    [Theory]
    [InlineData(119, "1 minute ago")]
    [InlineData(120, "2 minutes ago")]
    [InlineData(90_000, "1 day ago")]
    public void The_past_is_told_in_words(int seconds, string expected)
    {
        var now = new DateTime(2026, 12, 24, 12, 0, 0);
        Assert.Equal(expected, RequestWords.GetTimeAgo(now.AddSeconds(-seconds).ToString("R"), now));
        Assert.Equal("yesterday", RequestWords.GetTimeAgo("yesterday", now));
    }

    /// <summary>
    /// A leading apostrophe makes a spreadsheet take the cell as text, so a name starting with = is
    /// not run as a formula.
    /// </summary>
    [Fact]
    public void A_sheet_calculates_no_names() =>
        Assert.Equal(["'=1+1", "7", "25.00%"], new EditorAISheetRowData("=1+1", 7, "25.00%").ToRow());

    static LevelConfig Config(AILevel level) => LevelConfig.FromJson(level.Json)!;

    /// <summary>
    /// Asks the service, not the browser, so it shows what was really stored. Fails if there is no
    /// such level.
    /// </summary>
    AILevel Find(int id) => Assert.Single(Wait(_levels.Api.FetchLevelsRequest(new() { LevelId = id, Limit = 10 })).Levels);

    /// <summary>
    /// Keeps the player running until the task is done, so reading Result does not block.
    /// </summary>
    T Wait<T>(Task<T> task)
    {
        _player.WaitUntil(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>
    /// Relies on the browser's button being the last round one at the end of the bottom bar.
    /// </summary>
    void Open()
    {
        Editor.BottomBar.End.FindAll<RoundButton>().Last().Clicked!();
        _player.Wait(1);
    }

    void Press(string text, int taps = 1)
    {
        // The button is looked up once before the taps, so a second tap goes to the same one even
        // if its text has changed.
        var pressed = _player.World.Root.FindAll<Button>().First(button => button.IsActive && button.Text == text);
        for (int i = 0; i < taps; i++)
            _player.Tap(pressed);
        _player.Wait(1);
    }

    /// <summary>
    /// The tool is the position among the row's round buttons, so their order matters.
    /// </summary>
    void Press(EditorAILevelSelectionButton row, int tool)
    {
        _player.Tap(row.FindAll<RoundButton>().ElementAt(tool));
        _player.Wait(1);
    }

    void Rate(EditorAILevelSelectionButton row, int rating)
    {
        row.FindAll<EditorCustomDropdown>().First().OnValueChanged!(rating);
        _player.Wait(1);
    }
}
