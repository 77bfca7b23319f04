/*
 * Plays 40 random boards of up to three special things, and checks that the goals come out exact
 * under hits, new stacks, waits and restarts in random order. `Things` tells how to lay out each
 * thing and how much it must earn, `Row` turns the picks into board text, and `Disturb` makes one
 * random move. A board ends when the picked goals are complete; after a last wait no cell may be
 * busy and no error may have been logged.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;
using static TessaSort.Board.LevelGoalType;

namespace TessaSort.Tests.Mechanics;

/// <summary>Special cells side by side, which are hit while they work and left in the middle of it.</summary>
public sealed class MixedBoardsTests
{
    const int Rows = 4;

    // What it brings in all, and its cells, the farthest first.
    static readonly (LevelGoalType Goal, int Items, string[] Cells)[] Things =
    [
        (Wood, 1, ["Curtain20#1>Wood2"]),
        (Wood, 2, ["WaitingCellStack", "WaitingCell10>Wood1", "WaitingCell30/1>Wood2"]),
        (Ice, 2, ["Ice2:012", "Ice1:3"]),
        (BirdNest, 2, ["BirdNest3"]),
        (Bloom, 2, ["Bloom2", "Bloom2"]),
        (Cup, 3, ["Curtain9>CupboardPrimary3", "Curtain9>CupboardSecondary2"]),
        (HoneyTrap, 3, ["Honey3"]),
        (Grass, 4, ["SeedBox3", "Doll2>Grass1"]),
        (Gem, 4, ["GemBox4"]),
        (CarParking, 2, ["8", "8", ".", "CarParking0"]),
        (Playpen, 3, ["Playpen:013"]),
        (SafeGold, 1, ["Safe40"]),
        (Snake, 1, ["SnakeTail5", "SnakeBody3", "SnakeBody1"]),
        (Doll, 1, ["Doll3"]),
        (Jelly, 3, ["Jelly3{'Segments':2}"]),
        (Popcorn, 3, ["PopcornMaker20"]),
        (Candy, 3, ["CandyMachine", "Candy2", "Candy1"]),
    ];

    [Fact]
    public void Everything_is_earned_once_whatever_happens_at_the_same_time()
    {
        // A fixed seed repeats the same picks and moves, so a failure can be played again.
        var random = new Random(1);
        for (int board = 0; board < 40; board++)
        {
            // Picks may repeat, and two entries share the goal `Wood`. Only one thing per goal
            // stays, or the goal could not be matched to its `Items`.
            var things = random.GetItems(Things, 3).DistinctBy(thing => thing.Goal).ToArray();
            using var level = new PlayedLevel(
                [.. Enumerable.Range(0, Rows).Select(Row)],
                goals: ["AnyColor 9999", .. things.Select(thing => $"{thing.Goal} {thing.Items}")]
            );
            for (int turn = 0; !things.All(thing => level.Board.LevelGoalTracker.IsGoalTypeCompleted(thing.Goal)); turn++)
            {
                // Shows a board that got stuck as a failure with its goals and stacks, where the
                // loop would otherwise run on.
                Assert.True(turn < 500, $"{string.Join(", ", things.Select(thing => thing.Goal))} cannot be had. {level.Stacks}");
                Disturb(level, random);
            }
            level.Player.Wait(8);
            Assert.Equal(things.Select(thing => thing.Items), things.Select(thing => level.Achieved(thing.Goal)));
            Assert.DoesNotContain(level.Board.GridSystem.Cells.Values, cell => cell.InTransitionState);
            Assert.Empty(level.Player.Errors);

            // Things stand in columns with an empty one on either side. One with fewer than `Rows`
            // cells is filled up with free cells in the later strings.
            string Row(int row) => $". {string.Join(" . ", things.Select(thing => thing.Cells.ElementAtOrDefault(row) ?? "."))} .";
        }
    }

    static void Disturb(PlayedLevel level, Random random)
    {
        var cells = level.Board.GridSystem.Cells.Values.ToArray();
        var cell = cells[random.Next(cells.Length)];
        // Stacks come only while four cells or more are free, so at least three remain and the
        // board does not fill up by chance.
        bool isFull = cells.Count(other => other.IsAvailable) < 4;
        // A number whose `when` fails goes on to the later cases: 3 on a free cell lays a stack,
        // and on a cell that fits neither it waits. A restart needs a 9 and then one chance in
        // four, 1 in 48 turns.
        switch (random.Next(12))
        {
            case < 5 when cell.IsLowerLayerState || cell.Blocks.Count > 0 || cell.IsTemporaryBlocker:
                if (cell.CanUsePowerUpOfType(PowerUpType.Hammer))
                    cell.DamageCell(updateGoal: true);
                break;
            case < 9 when cell.IsAvailable && !isFull:
                cell.GenerateNewBlocks(TessaSortMerge.MergeTarget, HexTypes.TypeFromInt(random.Next(4)), isShown: true);
                level.Board.ReValidateSorting.Invoke();
                break;
            case 9 when random.Next(4) == 0:
                level.Player.Restart();
                break;
            default:
                level.Player.Wait(random.NextSingle());
                break;
        }
    }
}
