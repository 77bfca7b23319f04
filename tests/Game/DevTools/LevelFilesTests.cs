/*
 * Runs LevelFiles against a throwaway copy of the shipped levels, so that saving can be tried for
 * real. xUnit builds a new instance of the class for each test, so the constructor gives each test
 * its own folder and a freshly refreshed LevelFiles, and Dispose removes the folder again. The
 * tests change levels through Save and then ask Find, LineOf or ChangesSince what is known. Where
 * it matters what reached the disk, they read the texts themselves or open the same folder with a
 * second LevelFiles or LevelFolder.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.DevTools;

public sealed class LevelFilesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly LevelFiles _files;

    public LevelFilesTests()
    {
        // The path relative to the assets is kept, so catalogs and their subfolders lie in the
        // copy as they do in the original. The folder has to be made first, because File.Copy does
        // not create one.
        foreach (string path in Directory.EnumerateFiles(Assets.PathOf("levels"), "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(_folder, Path.GetRelativePath(Assets.PathOf("levels"), path));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(path, copy);
        }
        _files = new(_folder);
        _files.Refresh();
    }

    string Catalog => Path.Combine(_folder, CatalogConfig.DefaultCatalog);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Opening_and_saving_any_level_leaves_all_files_as_they_were()
    {
        var before = Texts();
        foreach (var file in _files.All)
        {
            var board = new EditorLevel(file.Level.Copy());
            var level = file.Level.Copy();
            // Another EditorVersion alone must not change a file, or opening and saving would
            // touch every level.
            level.EditorVersion = "9.9";
            _files.Save(level, file.Level.Name);
        }
        // The dictionaries are compared by path and text, so a file that was added or lost fails
        // the test as well as one that was rewritten.
        Assert.Equal(before, Texts());
    }

    [Fact]
    public void A_new_level_is_the_last_of_its_catalog_and_comes_back_with_all_it_has()
    {
        var level = LevelConfig.CreateNew();
        level.LevelData.Cells.Add(new() { State = CellState.Wood, Cost = 2 });
        int others = _files.All.Count;

        // The spaces around the name are there to be trimmed: the level comes back as "Toy shelf".
        _files.Save(level, " Toy shelf ", version: 3);

        var again = new LevelFolder(Catalog).All.Last();
        Assert.Equal(("Toy shelf", level.Hash, level.GetJson()), (again.Name, again.Hash, again.GetJson()));
        // A second LevelFiles knows only what is on the disk, so version 3 must have been written
        // there. Find has to take "TOY_SHELF" for "Toy shelf", whatever the case and with the
        // underscore for the space.
        var files = new LevelFiles(_folder);
        files.Refresh();
        Assert.Equal((others + 1, 3), (files.All.Count, files.Find("TOY_SHELF")!.Stamp.Version));
    }

    [Fact]
    public void A_changed_level_is_known_by_another_hash_and_a_copy_leaves_the_first_one_alone()
    {
        var heart = _files.Find("heart")!;
        string text = File.ReadAllText(heart.Path);
        // The copy keeps the loaded level as it was, so that its hash can still be compared with
        // that of the changed one.
        var level = heart.Level.Copy();
        level.PreCreatedHex = 7;

        _files.Save(level, "Heart 2");
        Assert.Equal(text, File.ReadAllText(heart.Path));
        Assert.NotEqual(heart.Level.Hash, level.Hash);

        // The name differs from "Heart" only in case, so this must overwrite that file and not
        // make a third. Two levels then start with "Heart": the first one and "Heart 2".
        _files.Save(level, "heart");
        Assert.Equal((heart.Path, 7), (_files.Find(level)!.Path, _files.Find("Heart")!.Level.PreCreatedHex));
        Assert.Equal(2, _files.All.Count(file => file.Level.Name.StartsWith("Heart")));
    }

    /// <summary>Else it could never be uploaded: only what has been saved is.</summary>
    [Fact]
    public void A_level_is_known_as_its_file_says_also_without_its_tray()
    {
        var level = _files.Find("heart")!.Level.Copy();
        // The level gets a tray of three empty pieces, and Find must still match this very object
        // to its file after saving.
        level.LevelData.Pieces = [new(), new(), new()];
        level.PreCreatedHex = 7;
        _files.Save(level, "Heart");
        Assert.NotNull(_files.Find(level));
    }

    [Fact]
    public void A_level_in_the_place_of_another_has_no_older_version()
    {
        _files.Save(_files.Find("heart")!.Level, "Heart", version: 5);
        // The content is new and the version asked for is 1, but the file already stands at 5. The
        // higher number has to stay.
        _files.Save(LevelConfig.CreateNew(), "heart", version: 1);
        Assert.Equal(5, _files.Find("heart")!.Stamp.Version);
    }

    [Fact]
    public void A_file_without_a_line_in_the_catalog_is_found_and_gets_one_when_it_is_saved()
    {
        string list = LevelFolder.FileOfCatalog(Catalog);
        // The old list is kept to be written back later, while the level's own file stays in the
        // folder.
        string before = File.ReadAllText(list);
        var kept = _files.Save(LevelConfig.CreateNew(), "Toy shelf");
        // Line counts from 1 and the array from 0, hence the subtraction. The text has no comma
        // after it, so the new entry is the last one of the list.
        Assert.Equal("\"Toy shelf.json\"", File.ReadAllLines(list)[_files.LineOf(kept)!.Value.Line - 1].Trim());
        // The game was killed between the two.
        File.WriteAllText(list, before);
        // There has been no Refresh since the list was put back, so LineOf has to look at the
        // catalog as it is now.
        Assert.Null(_files.LineOf(kept));
        _files.Refresh();
        Assert.True(_files.Find("Toy shelf")!.IsLeftOut);
        Assert.NotNull(_files.LineOf(_files.Save(kept.Level, "Toy shelf")));
    }

    [Fact]
    public void What_a_colleague_has_changed_meanwhile_is_told()
    {
        var opened = _files.Find("Heart")!.Level.Copy();
        Assert.Empty(_files.ChangesSince(opened));
        // The colleague is a second LevelFiles on the same folder. The first one is not refreshed
        // after his save, so ChangesSince must itself notice the 1234 on the disk.
        var colleague = new LevelFiles(_folder);
        colleague.Refresh();
        var level = colleague.Find("Heart")!.Level;
        level.PreCreatedHex = 1234;
        colleague.Save(level, "Heart");
        Assert.Contains(_files.ChangesSince(opened), line => line.Contains("1234"));
        // Saving the opened level puts its own content back in the file, so nothing differs any
        // more.
        _files.Save(opened, "Heart");
        Assert.Empty(_files.ChangesSince(opened));
    }

    [Fact]
    public void A_name_leads_nowhere_else_and_leaves_the_level_its_own()
    {
        var level = _files.Find("Heart")!.Level.Copy();
        Assert.Throws<IOException>(() => _files.Save(level, "../../Heart"));
        // A save that was refused must not have renamed or otherwise altered the level, or it
        // would no longer be found.
        Assert.NotNull(_files.Find(level));
    }

    [Theory]
    [InlineData("All Levels", EditorLevelSearch.SearchType.Name, "HEAR", "Heart")]
    [InlineData("Catalog_17.0.0", EditorLevelSearch.SearchType.SequenceID, "2", "Flower")]
    [InlineData("AILevels", EditorLevelSearch.SearchType.SequenceID, "02", null)]
    [InlineData("AILevels", EditorLevelSearch.SearchType.Name, "a", "Garland", LevelGoalType.Wood, LevelGoalType.FridgeCan)]
    public void Levels_are_found_by_name_place_and_goals(
        string catalog,
        EditorLevelSearch.SearchType type,
        string text,
        string? first,
        params LevelGoalType[] goals
    )
    {
        // Text is matched without regard to case for names ("HEAR" finds Heart), and the goals
        // narrow the results further: each level found must have all of them.
        var search = new EditorLevelSearch(_files)
        {
            Catalog = catalog,
            Type = type,
            Text = text,
            Goals = goals,
        };
        // When nothing is found, FirstOrDefault gives an entry whose File is null, which is what
        // the row with a null name expects.
        Assert.Equal(first, search.Results.FirstOrDefault().File?.Level.Name);
        Assert.All(search.Results, found => Assert.All(goals, goal => Assert.Contains(found.File.Level.Goals, own => own.Type == goal)));
    }

    /// <summary>
    /// Reads the disk anew on each call, so two calls can be compared as before and after.
    /// </summary>
    Dictionary<string, string> Texts() =>
        Directory.EnumerateFiles(_folder, "*", SearchOption.AllDirectories).ToDictionary(path => path, File.ReadAllText);
}
