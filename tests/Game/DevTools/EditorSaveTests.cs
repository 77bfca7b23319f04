/*
 * Drives the level editor's saving, uploading, undoing and choosing of levels through its buttons
 * and text fields. The constructor lays out a temporary catalog of two levels, Hello and Heart,
 * and puts an editor scene with its top bar on a full game whose cloud is set to be offline. The
 * tests reach controls by the text they show, through Press and Write, then compare the editor's
 * state with what the level files hold. Press lets time pass after a tap, while Write does not.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.DevTools;

/// <summary>A designer makes a level and sends it to the cloud.</summary>
public sealed class EditorSaveTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly Player _player;
    readonly LevelFiles _files;
    readonly EditorMode _mode;
    Game _game = null!;

    /// <summary>
    /// The levels are copied, so saving and overwriting leave the game's assets alone. The catalog
    /// has to be complete before LevelFiles and the top bar are made from it, and the settings file
    /// has to lie in the data folder before the game is built. Its offline cloud is what makes the
    /// upload fail in the first test.
    /// </summary>
    public EditorSaveTests()
    {
        string catalog = Path.Combine(_folder, CatalogConfig.DefaultCatalog);
        Directory.CreateDirectory(catalog);
        foreach (string file in new[] { "Hello.json", "Heart.json" })
            File.Copy(Assets.PathOf($"levels/{CatalogConfig.DefaultCatalog}/{file}"), Path.Combine(catalog, file));
        File.WriteAllText(LevelFolder.FileOfCatalog(catalog), Json.Write(new CatalogData { Levels = ["Hello.json", "Heart.json"] }));
        _files = new(_folder);
        _player = new(device =>
        {
            device.World.Screen.Resize(new(1920, 1080));
            Directory.CreateDirectory(device.DataFolder);
            File.WriteAllText(Path.Combine(device.DataFolder, "settings.json"), """{"Failures": {"Cloud": "Offline"}}""");
            Documents.Silence(device);
            return _game = new(device);
        });
        var scene = _player.World.Root.Add(new EditorScene(_game.DevTools.LevelEditor));
        new EditorTopHud(_game.DevTools.LevelEditor, _files).AddTo(scene);
        _mode = scene.Mode;
        _player.Wait(3);
    }

    /// <summary>
    /// The player goes first, so that the game has ended before its level folder is deleted.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_level_is_drawn_named_and_kept_and_an_upload_that_fails_says_so()
    {
        _mode.LevelSelected(_files.Find("Heart")!.Level);
        _mode.DrawMode = DrawMode.Remove;
        // Removing one living cell makes the level differ from Heart's file, which is why the
        // upload is refused until it is saved.
        _mode.CellSelected(_mode.Cells.First(cell => !cell.IsDead));
        Press("Save");
        Press("Upload");
        Assert.Contains("Save this Level Before Uploading", Texts());

        Write("Heart", "Broken heart");
        Write("1", "12");
        Press("Save");
        // The folder is read anew from disk, so this checks the files and the catalog's order, not
        // the editor's memory.
        var kept = new LevelFolder(Path.Combine(_folder, CatalogConfig.DefaultCatalog)).All.ToList();
        Assert.Equal(["Hello", "Heart", "Broken heart"], kept.Select(level => level.Name));
        Assert.Equal(kept[1].LevelData.Cells.Count - 1, kept[2].LevelData.Cells.Count);
        Assert.Equal(12, _files.Find("Broken heart")!.Stamp.Version);
        Assert.False(_mode.IsChanged);

        Press("Upload");
        _player.WaitForOthers(() => Texts().Any(text => text.Contains("FAILED")));
        Assert.Contains(Texts(), text => text.Contains("FAILED") && text.Contains("Broken heart"));
    }

    [Fact]
    public void What_nobody_can_win_is_saved_only_on_purpose_and_never_simulated()
    {
        bool isSimulated = false;
        _mode.Simulator = _ => isSimulated = true;
        _mode.LevelSelected(_files.Find("Heart")!.Level);
        // A goal of 20 wood is the fault here: simulating asks first, and saving takes a second
        // consent.
        _mode.LevelConfig!.Goals[0] = new(LevelGoalType.Wood, 20);
        _mode.Edited();
        Press("Simulate");
        Press("Keep on editing");
        Assert.False(isSimulated);
        Press("Save");
        // Writing the same name changes nothing but puts the keyboard in the field, so that Enter
        // acts on the save form. The first Enter brings up the question and the second one takes
        // it away without saving.
        Write("Heart", "Heart");
        _player.Device.Keyboard.Press(EditKey.Enter);
        _player.Wait(0.6f);
        Assert.Contains("Save all the same?", Texts());
        _player.Device.Keyboard.Press(EditKey.Enter);
        _player.Wait(0.6f);
        Assert.DoesNotContain("Save all the same?", Texts());
        Press("Save");
        Assert.True(_mode.IsChanged);
        Press("Save");
        Assert.False(_mode.IsChanged);
        Assert.Contains(Texts(), text => text.Contains("Delete that line"));
        Press("Save");
        Assert.DoesNotContain("Save all the same?", Texts());
    }

    /// <summary>
    /// Overwriting Heart with Hello puts the old Heart into the history. Undo therefore brings it
    /// back as a changed level, since the file now holds something else, and redo returns to the
    /// state that equals the file.
    /// </summary>
    [Fact]
    public void A_level_that_was_written_over_lies_one_step_back()
    {
        string heart = _files.Find("Heart")!.Level.GetJson();
        _mode.LevelSelected(_files.Find("Hello")!.Level);
        Press("Save");
        Write("Hello", "Heart");
        Press("Overwrite");
        Assert.NotEqual(heart, _files.Find("Heart")!.Level.GetJson());
        Press("Save");
        _mode.Undo();
        Assert.Equal((heart, true), (_mode.LevelConfig!.GetJson(), _mode.IsChanged));
        _mode.Redo();
        Assert.Equal((_files.Find("Heart")!.Level.GetJson(), false), (_mode.LevelConfig!.GetJson(), _mode.IsChanged));
    }

    /// <summary>
    /// The lower bound, here 5, is applied when the field loses focus and not at each key.
    /// Otherwise the 1 of 12 would be corrected before the 2 could follow.
    /// </summary>
    [Fact]
    public void A_version_may_be_written_digit_by_digit_but_ends_no_lower_than_it_was()
    {
        var hello = _files.Find("Hello")!;
        _files.Save(hello.Level, "Hello", version: 5);
        _mode.LevelSelected(_files.Find("Hello")!.Level);
        Press("Save");
        Write("5", "12");
        Assert.Contains("12", Fields());
        Write("12", "3");
        _player.Device.Keyboard.Field!.Unfocus();
        Assert.Contains("5", Fields());
    }

    /// <summary>
    /// With unsaved changes, Next asks before it leaves the level. At the last level it stays where
    /// it is, still playing.
    /// </summary>
    [Fact]
    public void Next_plays_through_what_was_found_up_to_the_last_one_and_loses_no_changes()
    {
        _mode.LevelSelected(_files.Find("Hello")!.Level);
        _mode.Edited();
        Press("Play");
        Press("Next");
        Assert.Equal("Hello", _mode.LevelConfig!.Name);
        Press("Go on without it");
        Assert.Equal("Heart", _mode.LevelConfig!.Name);
        Press("Next");
        Assert.Equal("Heart", _mode.LevelConfig!.Name);
        Assert.False(_mode.IsActive);
        Press("Back");
        Assert.True(_mode.IsActive);
    }

    [Fact]
    public void Several_levels_are_chosen_with_one_stroke()
    {
        Press("Open");
        Press("Several");
        var rows = _player.World.Root.FindAll<EditorLevelSelectionButton>().Where(static row => row.IsActive).ToList();
        _player.Drag(rows[0], rows[1]);
        Assert.Contains("2 chosen", Texts());
        // A tap on a chosen row takes it out again, so 2 chosen becomes 1.
        _player.Tap(rows[1]);
        Assert.Contains("1 chosen", Texts());
    }

    [Fact]
    public void A_faulty_level_stays_here_with_all_others()
    {
        // Clearing the goals of a copy leaves the stored Heart whole. One faulty level is enough
        // to hold back the whole upload, and the reason names it.
        var faulty = _files.Find("Heart")!.Level.Copy();
        faulty.Goals.Clear();
        Assert.Contains("Heart", EditorUploads.WhyNot([_files.Find("Hello")!.Level, faulty]));
        Assert.Null(EditorUploads.WhyNot([_files.Find("Hello")!.Level]));
    }

    /// <summary>
    /// Takes the last match in the tree, because several active buttons can bear the same text,
    /// such as Save. Throws if there is none.
    /// </summary>
    void Press(string text)
    {
        _player.Tap(_player.World.Root.FindAll<Button>().Last(button => button.IsActive && button.Text == text));
        _player.Wait(0.6f);
    }

    /// <summary>
    /// Finds the field by what it shows now, so the caller must know its present text. Selecting
    /// all first makes the typing replace that text instead of adding to it.
    /// </summary>
    void Write(string before, string text)
    {
        _player.Tap(_player.World.Root.FindAll<TextField>().Last(field => field.IsActive && field.Text == before));
        _player.Device.Keyboard.Press(EditKey.SelectAll);
        _player.Type(text);
    }

    IEnumerable<string> Fields() => _player.World.Root.FindAll<TextField>().Where(field => field.IsActive).Select(field => field.Text);

    IEnumerable<string> Texts() => _player.World.Root.FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text);
}
