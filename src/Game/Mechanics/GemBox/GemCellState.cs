using TessaSort.Board;

namespace TessaSort.Mechanics;

sealed class GemCellState(CellStateSetup setup) : PrizeCellState<GemHex>(setup)
{
    public static readonly CellStateProperties Settings = new(CellState.Gem)
    {
        Icon = new(() => GemHex.Icon),
        HammerHeight = 1,
        MechanicState = CellState.GemBox,
        // The first clear takes the one in the middle, the second the other.
        Demonstration =
        [
            new() { State = CellState.Gem, Cost = 1 },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.Gem,
                Cost = 1,
            },
        ],
    };
}
