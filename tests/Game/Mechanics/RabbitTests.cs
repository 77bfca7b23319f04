/*
 * Follows a rabbit along its mounds, where one clear wakes it and the next sends it on to the
 * following mound. `Board` shows state and cost of the first three cells and then the carrots
 * earned. Only the mound where the rabbit sits reacts to clears, and none does while it jumps, so
 * the tests let time pass or restart between mounds.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class RabbitTests
{
    // Visited from right to left.
    const string Chain = "Rabbit2{'ID':7,'SequenceID':9} Rabbit2{'ID':7,'SequenceID':4} Rabbit2{'ID':7,'SequenceID':1} .";

    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    public void It_wakes_jumps_and_opens_what_it_leaves(int framesPerSecond)
    {
        using var level = new PlayedLevel([Chain]);
        Clear();
        Assert.Equal("Rabbit2 Rabbit2 Rabbit1 0", Board(level));
        Clear();
        Assert.Equal("Rabbit2 Rabbit2 Open0 1", Board(level));
        // It is on its way, and hears nothing.
        Pass(1.6f);
        Clear();
        Assert.Equal("Rabbit2 Rabbit2 Open0 1", Board(level));
        Assert.True(level[0, 2].IsAvailable);
        Pass(0.5f);
        Clear();
        Clear();
        // The second clear opens the middle mound and also the last one, which needs no hits of
        // its own. Three mounds thus earn two carrots.
        Assert.Equal("Open0 Open0 Open0 2", Board(level));
        Pass(5);
        // The last cell already reads as open, but stays taken until the rabbit has arrived and
        // gone.
        Assert.False(level[0, 0].IsAvailable);
        Pass(1);
        Assert.True(level[0, 0] is { IsAvailable: true, InTransitionState: false });
        Assert.Null(level[0, 0].Find<MechanicHex>());
        Assert.Empty(level.Player.Errors);

        void Clear()
        {
            for (int col = 0; col < 3; col++)
                level[0, col].NeighbourCellMerged(level[0, 3], HexType.Red, 10);
        }

        void Pass(float seconds)
        {
            // Cuts to whole frames and adds one, so at least the asked time passes: half a second
            // at 15 is 7 + 1 = 8 frames.
            for (int frames = (int)(seconds * framesPerSecond) + 1; frames > 0; frames--)
            {
                level.Player.Time.Advance(TimeSpan.FromSeconds(1.0 / framesPerSecond));
                level.Player.Device.Frame();
            }
        }
    }

    [Theory]
    [InlineData(1, "Rabbit2 Rabbit2 Rabbit1 0")]
    [InlineData(2, "Rabbit2 Rabbit2 Open0 1")]
    public void It_is_where_it_was_going_when_the_player_comes_back(int hits, string board)
    {
        using var level = new PlayedLevel([Chain]);
        for (int i = 0; i < hits; i++)
            level[0, 2].DamageCell(updateGoal: true);
        level.Player.Wait(0.5f);
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal(board, Board(level));
        // One hit leaves the rabbit in column 2 and two hits send it to column 1, so `3 - hits` is
        // the mound it must sit in, and only once.
        Assert.Single(level[0, 3 - hits].FindAll<MechanicHex>());
        level[0, 3 - hits].DamageCell(updateGoal: true);
        Assert.Equal(hits == 1 ? "Rabbit2 Rabbit2 Open0 1" : "Rabbit2 Rabbit1 Open0 1", Board(level));
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData("Rabbit2 . 1 .", 1)]
    [InlineData("Rabbit1{nonsense} Rabbit1 Rabbit3{'SequenceID':5} .", 2)]
    [InlineData("Rabbit0 Rabbit-4{'SequenceID':5} . .", 1)]
    public void Mounds_without_a_sensible_order_open_all_the_same(string board, int carrots)
    {
        // A lone mound earns one carrot, while otherwise the last earns none: three mounds give 2
        // and two give 1. An unreadable record or a cost of zero or less must not block the way.
        using var level = new PlayedLevel([board]);
        for (int i = 0; i < 4; i++)
        {
            foreach (var cell in level.Board.GridSystem.Cells.Values)
                cell.NeighbourCellMerged(level[0, 3], HexType.Red, 10);
            level.Player.Wait(6);
        }
        Assert.DoesNotContain("Rabbit", Board(level));
        Assert.Equal(carrots, level.Achieved(LevelGoalType.Rabbit));
    }

    static string Board(PlayedLevel level) =>
        string.Join(' ', Enumerable.Range(0, 3).Select(col => $"{level[0, col].State}{level[0, col].Cost}"))
        + $" {level.Achieved(LevelGoalType.Rabbit)}";
}
