using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.DevTools;

/// <summary>The simulator has the special cells a second time, so that both are played side by side.</summary>
public sealed class SimulatorStatesTests
{
    // What it needs to be there, too.
    static readonly Dictionary<CellState, CellState> Partners = new()
    {
        [CellState.WaitingCell] = CellState.WaitingCellStack,
        [CellState.WaitingCellStack] = CellState.WaitingCell,
        [CellState.SnakeBody] = CellState.SnakeTail,
    };

    public static TheoryData<string, string> Cells =>
        new(
            from state in EditorNames.Choices<CellState>()
            where state.IsKnown()
            let partner = Partners.TryGetValue(state, out var other) ? $"{other}30" : "."
            from cost in Enumerable.Range(1, 4).Select(CellStateRule.Of(state).HoldCost).Distinct()
            // The last gem of a cart flies before the cleared tiles have left it a place.
            where (state, cost) != (CellState.GemBox, 1)
            select ($"{state}{cost}{(state == CellState.Playpen ? ":011" : "")}", partner)
        );

    [Theory]
    [MemberData(nameof(Cells))]
    public void A_clear_does_the_same_in_the_simulator_as_in_the_game(string cell, string partner)
    {
        string[] rows = [$"11111 - - {partner}", $"{cell} 00000 . .", "- . - -"];
        using var game = new PlayedLevel(rows, ["00000", "11111", "2"]);
        var level = DrawnLevel.Of(rows);
        var goals = new LevelGoalTracker(new Int(), isTutorial: true);
        goals.LevelStart(level);
        var grid = new SimulatorGrid(level, goals, new(1));
        foreach (var (slot, place) in new[] { (0, (0, 1)), (1, (1, 1)) })
        {
            game.Put(slot, place.Item1, place.Item2);
            game.Player.Wait(6);
            grid.Find(place)!.Put([.. Enumerable.Repeat(HexTypes.TypeFromInt(slot), 5)]);
            grid.SolveGrid([HexType.Green, HexType.Blue], place, reportProgress: true);
            var (played, simulated) = (game[1, 0], grid.Find((1, 0))!);
            int left = simulated.State == CellState.Playpen ? simulated.NeighborMergesRequired : simulated.Cost;
            Assert.Equal(Text(played.State, played.Cost, game.Board.LevelGoalTracker), Text(simulated.State, left, goals));
            // What it has left behind lies where chance wants it.
            if (played.State == CellState.Open)
                break;
        }
    }

    static string Text(CellState state, int cost, LevelGoalTracker tracker)
    {
        // Some costs mean nothing, and chance rolls the dice.
        var goals = tracker.Goals.Select(goal =>
            $"{goal.Type}{(goal.Type == LevelGoalType.Dice ? Math.Sign(goal.Achieved) : goal.Achieved)}"
        );
        return $"{state}{(state is CellState.Open or CellState.WaitingCellStack ? 0 : cost)} {string.Join(' ', goals)}";
    }
}
