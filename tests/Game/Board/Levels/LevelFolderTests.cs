/*
 * Checks how a folder of levels is opened, both with the catalogs that come with the game and with
 * small ones written for a test. Some tests hold the game's own levels to rules of design, such as
 * no grass on tips and no outline used twice. The others show what is refused, how a level gets
 * its hash and how a table row changes its difficulty. A player without a game is created first
 * wherever logged errors are counted.
 */
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Mechanics;

namespace TessaSort.Tests.Board;

public sealed class LevelFolderTests
{
    const string Goal = """ "Goals": [{ "Type": 1, "Target": 20 }] """;

    [Theory]
    [InlineData("Catalog_17.0.0", 300)]
    [InlineData("AILevels", 1)]
    public void All_levels_that_come_with_the_game_can_be_played_as_they_are_written(string catalog, int least)
    {
        using var player = new Player(_ => null);
        var cells = new CellStateFactory();
        // The limits for each state come from the factory, which has to be given the mechanics'
        // states before it is asked.
        MechanicsContent.AddTo(cells);
        var levels = LevelFolder.Open(Assets.PathOf($"levels/{catalog}"))!;
        Assert.InRange(levels.Count, least, int.MaxValue);
        // Count includes levels that cannot be played, while All leaves them out, so equal numbers
        // mean that none was dropped.
        Assert.Equal(levels.Count, levels.All.Count());
        foreach (var cell in levels.All.SelectMany(level => level.LevelData.Cells))
        {
            AssertBounds(cell.State, cell.Cost, cell.Probability);
            AssertBounds(cell.NextState, cell.NextCost, cell.NextParamOne);
        }
        Assert.Empty(player.Errors);

        void AssertBounds(CellState state, int cost, int number)
        {
            var most = cells.GetCellStateProperty(state);
            Assert.InRange(cost, 0, most.MostCost);
            Assert.InRange(number, 0, most.MostNumber);
        }
    }

    // Grass goes when a stack on it is cleared, which hardly ever happens on the tip of a board: such levels do not end.
    [Fact]
    public void No_grass_grows_on_the_tip_of_a_board()
    {
        var levels = LevelFolder.Open(Assets.PathOf($"levels/{CatalogConfig.DefaultCatalog}"))!.All.ToList();
        // Without any grass in the catalog the next check would pass without testing anything.
        Assert.Contains(levels, static level => level.LevelData.Cells.Exists(IsGrass));
        Assert.Empty(levels.SelectMany(static level => GrassOnTips(level.LevelData.Cells).Select(cell => (level.Name, cell.Index))));
    }

    [Fact]
    public void No_two_boards_have_the_same_outline()
    {
        var levels = LevelFolder.Open(Assets.PathOf($"levels/{CatalogConfig.DefaultCatalog}"))!.All;
        // The sorted positions make the key, so neither the order of cells nor what lies on them
        // matters. The same shape moved to another place counts as different.
        var alike = levels
            .GroupBy(static level => string.Concat(level.LevelData.Cells.Where(IsThere).Select(static cell => cell.Index).Order()))
            .Where(static levels => levels.Count() > 1);
        Assert.Empty(alike.Select(static levels => string.Join(", ", levels.Select(level => level.Name))));
    }

    /// <summary>
    /// In turn: text cut short, a goal without a type, no cells, one place used twice, an unknown
    /// state as number and as word, a number for a list, an unknown second goal, a row far out of
    /// range, and an empty file.
    /// </summary>
    [Theory]
    [InlineData("""{ "LevelData": { "Cells": [{ "Row": 1 """)]
    [InlineData("""{ "LevelData": { "Cells": [{}] }, "Goals": [{}] }""")]
    [InlineData($$"""{ {{Goal}}, "LevelData": { "Cells": [] } }""")]
    [InlineData($$"""{ {{Goal}}, "LevelData": { "Cells": [{ "Row": 1 }, { "Row": 2 }, { "Row": 1 }] } }""")]
    [InlineData($$"""{ {{Goal}}, "LevelData": { "Cells": [{ "State": 40 }] } }""")]
    [InlineData($$"""{ {{Goal}}, "LevelData": { "Cells": [{ "State": "Gras" }] } }""")]
    [InlineData($$"""{ {{Goal}}, "LevelData": { "Cells": [{ "Types": 5 }] } }""")]
    [InlineData("""{ "LevelData": { "Cells": [{}] }, "Goals": [{ "Type": 1, "Target": 20 }, { "Type": 37 }] }""")]
    [InlineData($$"""{ {{Goal}}, "LevelData": { "Cells": [{ "Row": 2000000000 }] } }""")]
    [InlineData("")]
    public void A_level_that_cannot_be_played_counts_as_missing_and_is_logged(string level)
    {
        using var player = new Player(_ => null);
        using var files = new CatalogFiles(CatalogFiles.Level("good"), level);
        var folder = LevelFolder.Open(files.Folder)!;

        // The bad level keeps its place in the numbering as null, so later levels do not move up.
        Assert.Null(folder[1]);
        // The JSON reader may log an error of its own; apart from that there must be exactly one.
        Assert.Single(player.Errors, line => line.Tag != "Json");
        Assert.Equal(["good"], folder.All.Select(good => good.Name));
    }

    /// <summary>
    /// An empty list, a path that leads out of the folder, and text cut short. One good level lies
    /// in the folder each time, but it is not used unless the catalog names it.
    /// </summary>
    [Theory]
    [InlineData("""{ "Levels": [] }""")]
    [InlineData("""{ "Levels": ["../1.json"] }""")]
    [InlineData("""{ "Levels": """)]
    public void A_catalog_without_levels_of_its_own_is_none(string catalog)
    {
        using var player = new Player(_ => null);
        using var files = new CatalogFiles(CatalogFiles.Level("good"));
        files.Write("catalog", catalog);

        Assert.Null(LevelFolder.Open(files.Folder));
        Assert.Single(player.Errors);
    }

    [Fact]
    public void A_level_is_known_by_what_it_says_however_it_is_written()
    {
        // Names for numbers, a remark, a trailing comma and an unusual order of keys: all of this
        // is gone in the stored form, from which the same content can be read again.
        const string written = """
            {
              "LevelData": { "Cells": [{ "State": "Grass", "Row": 3, "Types": ["Red", "Blue"] }] },
              // Easy.
              "Goals": [{ "Type": "AnyColor", "Target": 20 }],
              "Name": "meadow",
            }
            """;
        using var files = new CatalogFiles(written);
        var level = LevelFolder.Open(files.Folder)![0]!;
        string stored = level.GetJson();
        files.Write("catalog", $$"""{ "Levels": ["{{level.Hash}}", "other"] }""");
        files.Write(level.Hash, stored);
        // The content changes but the file is called other, and this name becomes the hash of the
        // loaded level. Reading its JSON directly calculates the hash from the content, which
        // therefore differs from the first.
        files.Write("other", stored.Replace("meadow", "lawn"));
        var downloaded = LevelFolder.Open(files.Folder)!;

        Assert.Matches("^[0-9a-f]{32}$", level.Hash);
        Assert.Equal(stored, downloaded[0]!.GetJson());
        Assert.Equal([level.Hash, "other"], downloaded.All.Select(same => same.Hash));
        Assert.NotEqual(level.Hash, LevelConfig.FromJson(downloaded[1]!.GetJson())!.Hash);
        // The stored form writes enum values as numbers and fills the goals up with empty ones.
        Assert.StartsWith("""{"Name":"meadow","Goals":[{"Type":1,"Target":20},{"Type":0,"Target":0},{"Type":0,"Target":0},""", stored);
        Assert.Contains(""","Types":[1,4],"Cost":0,"RequiredType":0,"State":6,""", stored);
    }

    [Fact]
    public void A_row_of_the_table_counts_up_to_its_first_fault()
    {
        using var files = new CatalogFiles(
            CatalogFiles.Level("a"),
            CatalogFiles.Level("b"),
            CatalogFiles.Level("c", """, "IsRolodex": true""")
        );
        // In row a, 1 counts as true, -20.5 is cut to -20, and a dash or nothing gives 0 without
        // ending the row. In row b, yes is merely not true, but many is a fault: 30 before it is
        // kept, while the 7s and the TRUE after it are ignored.
        files.Write("catalog.csv", "Level,...\na,1,TRUE,-20.5,100,-,,50,true,90\nb,yes,TRUE,30,many,7,7,7,TRUE,7\n");
        var levels = LevelFolder.Open(files.Folder)!;
        var (a, b) = (levels[0]!.LevelDifficultyOverrideData!, levels[1]!.LevelDifficultyOverrideData!);

        Assert.True(a is { IsRolodex: true, IsDDEnabled: true, IsTimeBased: true });
        Assert.Equal(
            (-20, 100, 0, 50, 90),
            (a.BaseDifficultyMultiplier, a.FirstAttemptMultiplier, a.SecondAttemptMultiplier, a.FourthAttemptMultiplier, a.LevelTime)
        );
        Assert.True(
            b is { IsRolodex: false, IsDDEnabled: true, BaseDifficultyMultiplier: 30, SecondAttemptMultiplier: 0, IsTimeBased: false }
        );
        // The third level has no row, so it gets no override and its own rolodex flag holds.
        Assert.True(levels[2] is { LevelDifficultyOverrideData: null, IsRolodexEnabled: true, IsDDEnabled: false });
    }

    /// <summary>
    /// The next state counts too, since grass may appear only once the first state is gone.
    /// </summary>
    static bool IsGrass(CellData cell) => cell.State == CellState.Grass || cell.NextState == CellState.Grass;

    // The launcher's place is no cell on most days.
    static bool IsThere(CellData cell) => cell.State != CellState.RainbowLauncher;

    /// <summary>
    /// A tip is a cell with fewer than three neighbours; a launcher's place does not count as one.
    /// </summary>
    static IEnumerable<CellData> GrassOnTips(List<CellData> cells) =>
        cells.Where(cell =>
            IsGrass(cell)
            && HexFlatTop.GetNeighbours(cell.Index).Count(index => cells.Exists(other => other.Index == index && IsThere(other))) < 3
        );
}
