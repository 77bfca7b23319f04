using TessaSort.Board;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Board;

public sealed class LevelFolderTests
{
    [Theory]
    [InlineData("""{ "LevelData": { "Cells": [{ "Row": 1 """)]
    [InlineData("""{ "LevelData": { "Cells": [] } }""")]
    [InlineData("""{ "LevelData": { "Cells": [{ "Row": 1 }, { "Row": 2 }, { "Row": 1 }] } }""")]
    [InlineData("""{ "LevelData": { "Cells": [{ "State": 40 }] } }""")]
    [InlineData("""{ "LevelData": { "Cells": [{ "State": "Gras" }] } }""")]
    [InlineData("""{ "LevelData": { "Cells": [{ "Types": 5 }] } }""")]
    [InlineData("""{ "LevelData": { "Cells": [{}] }, "Goals": [{ "Type": 37 }] }""")]
    [InlineData("""{ "LevelData": { "Cells": [{ "Row": 2000000000 }] } }""")]
    [InlineData("")]
    public void A_level_that_cannot_be_played_counts_as_missing_and_is_logged(string level)
    {
        using var player = new Player(_ => null);
        using var files = new CatalogFiles(CatalogFiles.Level("good"), level);
        var folder = LevelFolder.Open(files.Folder)!;

        Assert.Null(folder[1]);
        Assert.Single(player.Errors);
        Assert.Equal(["good"], folder.All.Select(good => good.Name));
    }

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
        files.Write("other", stored.Replace("meadow", "lawn"));
        var downloaded = LevelFolder.Open(files.Folder)!;

        Assert.Matches("^[0-9a-f]{32}$", level.Hash);
        Assert.Equal(stored, downloaded[0]!.GetJson());
        Assert.Equal([level.Hash, "other"], downloaded.All.Select(same => same.Hash));
        Assert.NotEqual(level.Hash, LevelConfig.FromJson(downloaded[1]!.GetJson())!.Hash);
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
        Assert.True(levels[2] is { LevelDifficultyOverrideData: null, IsRolodexEnabled: true, IsDDEnabled: false });
    }
}
