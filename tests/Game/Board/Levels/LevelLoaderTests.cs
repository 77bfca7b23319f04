/*
 * Checks which level the loader hands out for a given progress of the player. The constructor
 * starts a player whose callback makes the board, and each test calls Catalog to write level files
 * and build a loader over them. The tests then set the numbers kept on the board, ask GetLevel,
 * and compare the level and what the loader wrote back.
 */
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Board;

public sealed class LevelLoaderTests : IDisposable
{
    readonly Player _player;
    BoardContent _board = null!;
    CatalogFiles? _files;

    public LevelLoaderTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            _board = new(device, new(device));
            return null;
        });

    /// <summary>Five levels; "highest" is the place of the furthest one that the player has had.</summary>
    [Theory]
    [InlineData(3, 0, "3", 2)]
    [InlineData(1, 0, "1", 0)]
    [InlineData(0, 0, "1", 0)]
    [InlineData(5, 3, "5", 4)]
    [InlineData(6, 2, "4", 3)]
    [InlineData(40, 3, "5", 4)]
    [InlineData(2, 9, "2", 1)]
    public void Levels_come_in_order_and_those_of_a_longer_catalog_are_caught_up_with(int level, int highest, string name, int highestThen)
    {
        var catalog = Catalog("1", "2", "3", "4", "5");
        // Places count from 0, so level 3 is place 2. Past the end the highest place decides:
        // level 6 with highest 2 goes on to place 3, which is "4". A highest place of 9 with level
        // 2 comes down to 1.
        _board.App.Level.SetValue(level);
        _board.HighestLevelPlayed.SetValue(highest);

        Assert.False(catalog.IsInRollodex);
        Assert.Equal(name, catalog.GetLevel("").Name);
        Assert.Equal((highestThen, highestThen), (_board.HighestLevelPlayed, _board.LevelSequenceInCatalog));
    }

    [Fact]
    public void After_the_last_level_come_new_ones_and_then_old_ones_again_but_never_the_same_twice()
    {
        var catalog = Catalog("1", "2r", "3", "4r", "5r");
        // Level 6 is past the five files and place 4 is the last of them, so nothing is left to
        // catch up with.
        _board.App.Level.SetValue(6);
        _board.HighestLevelPlayed.SetValue(4);

        Assert.True(catalog.IsInRollodex);
        var names = Directory.GetFiles(Assets.PathOf("levels/AILevels"), "*.json").Select(Path.GetFileNameWithoutExtension);
        var first = catalog.GetLevel("");
        Assert.Equal(-1, _board.LevelSequenceInCatalog);
        // Asking by hash gives the same level again and uses up no new one; otherwise the list
        // below would lack a name.
        Assert.Equal(first, catalog.GetLevel(first.Hash));
        List<string> newOnes = [first.Name, .. names.Skip(1).Select(_ => catalog.GetLevel("").Name)];
        Assert.Equal(names.Order(), newOnes.Order());
        var seen = new HashSet<string>();
        for (int i = 0; i < 40; i++)
        {
            var old = catalog.GetLevel("");
            Assert.NotEqual(_board.LastLevelLoadedHash, old.Hash);
            // The test itself records what was loaded, because the next draw is compared with this
            // hash.
            _board.LastLevelLoadedHash.SetValue(old.Hash);
            seen.Add(old.Name);
        }
        Assert.Equal(["2r", "4r", "5r"], seen.Order());
    }

    [Fact]
    public void There_is_always_a_level()
    {
        var catalog = Catalog("only", "");
        _board.AIMaxLevelPlayed.SetValue(100);
        for (int level = 1; level < 5; level++)
        {
            _board.App.Level.SetValue(level);
            var only = catalog.GetLevel("unknown");
            Assert.Equal("only", only.Name);
            // From the second round on, the only readable level is also the one loaded last, so
            // the rule against repeats has to give way.
            _board.LastLevelLoadedHash.SetValue(only.Hash);
        }
    }

    public void Dispose()
    {
        _player.Dispose();
        _files?.Dispose();
    }

    /// <summary>A name that ends in r is of a level that may come again; one without a name is broken.</summary>
    LevelLoader Catalog(params string[] names)
    {
        // Call this once in a test: a second call would replace _files, and Dispose would reach
        // only the later folder. The lone brace is JSON that cannot be read.
        _files = new([
            .. names.Select(name => name == "" ? "{" : CatalogFiles.Level(name, name.EndsWith('r') ? """, "IsRolodex": true""" : "")),
        ]);
        return new("test", new(_files.Folder), _board, _player.World.Random) { AlternateLevelProvider = _board.CatalogAILevels };
    }
}
