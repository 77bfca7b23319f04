/*
 * Reports each part that lacks a partner with the same number. Validate first reduces the cells to
 * a set of states and numbers, so it does not matter where they lie or how many are alike.
 * NumberOf gives 0 to states that are not told apart by number, so any partner will do for them.
 */
using TessaSort.Board;
using TessaSort.Mechanics;
using static TessaSort.Board.CellState;

namespace TessaSort.DevTools;

/// <summary>What does nothing without something else has that on the board, under the same number if there may be several.</summary>
sealed class LevelPartnerValidator(List<CellData> cells) : LevelValidator
{
    /// <summary>
    /// One of the partners is enough, and the message names the first. Candy and CandyMachine need
    /// each other, so each is listed as a part.
    /// </summary>
    static readonly (CellState Part, CellState[] Partners)[] Pairs =
    [
        (SnakeBody, [SnakeTail]),
        (Candy, [CandyMachine]),
        (CandyMachine, [Candy]),
        (DronePad, [DroneHandler, Drone]),
        (WaitingCell, [WaitingCellStack]),
        (TeslaBulb, [TeslaTower]),
    ];

    public override bool Validate()
    {
        // Each cell gives two entries, so a partner that only comes later counts as well.
        var things = cells
            .SelectMany(static cell =>
                ((CellState State, int Number, string Json)[])
                    [(cell.State, cell.Probability, cell.AdditionalParam), (cell.NextState, cell.NextParamOne, cell.NextAdditionalParam)]
            )
            .Select(static thing => (thing.State, Number: NumberOf(thing)))
            .ToHashSet();
        // A SnakeBody 1 and 2 with only a SnakeTail 1 give one line, as nothing matches number 2.
        string[] lonely =
        [
            .. from pair in Pairs
            where things.Any(thing => thing.State == pair.Part && !pair.Partners.Any(partner => things.Contains((partner, thing.Number))))
            select $"[VALIDATOR][MISSING] {pair.Part} needs its {pair.Partners[0]}.",
        ];
        return lonely.Length == 0 || Fail(string.Join('\n', lonely));
    }

    static int NumberOf((CellState State, int Number, string Json) thing) =>
        thing.State switch
        {
            SnakeBody or SnakeTail or DronePad or DroneHandler or Drone => thing.Number,
            Candy or CandyMachine => CellUtilities.FromJsonOrDefault<CandyCellStateData>(thing.Json).Id,
            _ => 0,
        };
}
