using TessaSort.Board;

namespace TessaSort.Mechanics;

sealed class PopcornCellState(CellStateSetup setup) : PrizeCellState<PopcornHex>(setup)
{
    public static readonly CellStateProperties Settings = new(CellState.Popcorn)
    {
        Icon = new(() => PopcornHex.Icon),
        HammerHeight = 0.5f,
        MechanicState = CellState.PopcornMaker,
        Demonstration = [new() { State = CellState.Popcorn, Cost = 1 }],
    };
}
