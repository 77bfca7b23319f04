/*
 * Checks LevelText.Write from two sides: shipped levels must be written character for character as
 * they stand in their files, and a level built by hand must survive being written and read back.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.DevTools;

public sealed class LevelTextTests
{
    [Fact]
    public void Every_level_of_the_game_is_written_as_it_stands_in_its_file()
    {
        foreach (string path in Directory.EnumerateFiles(Assets.PathOf("levels"), "*.json", SearchOption.AllDirectories))
            Assert.Equal(File.ReadAllText(path), LevelText.Write(LevelConfig.FromFile(path)!, new()));
    }

    [Fact]
    public void What_no_level_of_the_game_has_yet_comes_back_as_well()
    {
        // The values are chosen to be hard to write: quotes inside a name, JSON inside a string,
        // an empty string where others are null, default goals, combined colour flags and empty
        // pieces beside a filled one.
        var level = new LevelConfig
        {
            Name = "A \"new\" one",
            Goals = [new(LevelGoalType.None, 0), new(LevelGoalType.Wood, 3), default, default],
            PreCreatedHex = 5,
            FlipTime = 0.4f,
            Thresholds =
            [
                new()
                {
                    HexCount = 9,
                    MaxTypes = 3,
                    HalfHexProbability = 2,
                },
            ],
            LevelData = new()
            {
                Cells =
                [
                    new()
                    {
                        Row = 1,
                        RequiredType = HexType.Red | HexType.Blue,
                        NextState = CellState.Jelly,
                        NextRequiredType = HexType.Aqua,
                        NextParamOne = 4,
                        NextAdditionalParam = "{\"Segments\":3}",
                        AdditionalParam = "",
                    },
                ],
                Pieces = [new() { Types = [HexType.Red] }, new(), new()],
            },
        };
        // Both sides go through GetJson, so the values are compared and not the layout. The
        // version in the stamp must not disturb FromJson.
        Assert.Equal(level.GetJson(), LevelConfig.FromJson(LevelText.Write(level, new() { Version = 3 }))!.GetJson());
    }
}
