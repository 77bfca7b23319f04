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
    EditorMode _editor = null!;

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
            var scene = device.World.Root.Add(new EditorScene(editor));
            _levels.Join(scene);
            _editor = scene.Mode;
            return _outside;
        });
        Open();
    }

    EditorAILevelSelection Browser => _player.Find<EditorAILevelSelection>();

    List<EditorAILevelSelectionButton> Rows => [.. Browser.FindAll<EditorAILevelSelectionButton>().Where(row => row.IsActive)];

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
        Press("Types: Wood Ice - Status: Done - LastUpdate: Just now");
        var row = Assert.Single(Rows);
        var level = Find(row.Id);
        Assert.Contains(Config(level).LevelData.Cells, cell => cell.State == CellState.Wood);
        Assert.Contains(Config(level).LevelData.Cells, cell => cell.State == CellState.Ice);
        Assert.True(new LevelValidatorSystem(Config(level)).Validate(ValidationType.Error).IsLevelValid);

        Rate(row, 4);
        Press(row, 0);
        Assert.Equal((4, 1, EditorAILevelGenerationAPI.User), (Find(row.Id).SymmetryScore, Find(row.Id).IsStar, Find(row.Id).UpdatedBy));
        Press("Favourites");
        Assert.Equal(level.Id, Rows[0].Id);

        Press("Edit");
        _editor.LevelConfig!.Goals[0] = new(LevelGoalType.AnyColor, 77);
        Press("New version");
        Open();
        Press("Favourites");
        var next = Find(Rows[0].Id);
        string name = Config(level).Name;
        Assert.Equal((name.Replace("v1", "v2"), name), (Config(next).Name, next.ReferenceLevelId));
        Assert.Equal(77, Config(next).Goals[0].Target);
        Assert.Equal(name, Config(Find(level.Id)).Name);
    }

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
        var before = Find(id).Copy();
        _outside.Settings.Failures.Server = failure;
        Press(Rows[0], 0);
        Rate(Rows[0], 1);
        _player.WaitUntil(() => Browser.FindAll<Toast>().Any());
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
        int[] chosen = [.. Rows.Take(3).Select(row => row.Id)];
        foreach (var row in Rows.Take(4).ToList())
            _player.Tap(row);
        // He has thought better of the last one.
        _player.Tap(Rows[3]);
        Press("Test of 3");
        Press(_player.World.Root.FindAll<Button>().First(button => button.IsActive && button.Text.Contains("Test 1")).Text);
        Assert.Equal(chosen, Rows.Select(row => row.Id));
    }

    [Fact]
    public void Twelve_levels_become_three_tests_of_four()
    {
        var levels = LevelFolder.Open(Engine.Nodes.Assets.PathOf("levels/Catalog_17.0.0"))!.All.Take(12).ToList();
        var form = _player.World.Root.Add(new EditorBulkLevelTestCreation(_levels.Api, levels));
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
        Assert.NotEmpty(Rows);
        Assert.All(Rows, row => Assert.Contains(Config(Find(row.Id)).LevelData.Cells, cell => cell.State == CellState.Honey));
    }

    [Fact]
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

    [Theory]
    [InlineData("Spring", 12, 4, "17.0", null)]
    [InlineData("Spring", 10, 4, "17.0", "[INVALID] Bucket count and number of levels do not sync.")]
    [InlineData(" ", 12, 4, "17.0", "[INVALID] Invalid/Incomplete details.")]
    [InlineData("Spring", 12, 0, "17.0", "[INVALID] Invalid/Incomplete details.")]
    public void A_test_needs_all_its_details(string name, int levels, int size, string version, string? fault) =>
        Assert.Equal(fault, new LevelTestForm(name, 500, size, version).FaultWith(levels));

    [Theory]
    [InlineData("Heart_v2_17", new[] { "Heart_v1_17", "Heart_v5_17" }, "Heart_v6_17")]
    [InlineData("v3Heart_v3_17", new string[0], "v1Heart_v1_17")]
    [InlineData("Heart_17", new[] { "Heart_v4_17" }, "Heart_17")]
    public void A_new_version_comes_after_all_others(string name, string[] others, string expected) =>
        Assert.Equal(expected, EditorAIUpdateLevelConfig.NextName(name, others));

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

    [Fact]
    public void A_sheet_calculates_no_names() =>
        Assert.Equal(["'=1+1", "7", "25.00%"], new EditorAISheetRowData("=1+1", 7, "25.00%").ToRow());

    static LevelConfig Config(AILevel level) => LevelConfig.FromJson(level.Json)!;

    AILevel Find(int id) => Assert.Single(Wait(_levels.Api.FetchLevelsRequest(new() { LevelId = id, Limit = 10 })).Levels);

    T Wait<T>(Task<T> task)
    {
        _player.WaitUntil(() => task.IsCompleted);
        return task.Result;
    }

    void Open()
    {
        _editor.TopBar.End.FindAll<RoundButton>().Last().Clicked!();
        _player.Wait(1);
    }

    void Press(string text)
    {
        _player.Tap(_player.World.Root.FindAll<Button>().First(button => button.IsActive && button.Text == text));
        _player.Wait(1);
    }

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
