using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Mechanics;

/// <summary>The whole stack is frozen, in up to three layers of ice.</summary>
sealed class IceCellState : CoverCellState
{
    public static readonly CellStateProperties Settings = new(CellState.Ice)
    {
        Icon = new Portrait(IceHex.Ice, Color.Rgb(0x9DE4FF)),
        TrailColor = Color.Rgb(0x9DE4FF),
    };

    readonly IceHex _ice;

    public IceCellState(CellStateSetup setup)
        : base(setup) => _ice = Show(new IceHex(Cell.Blocks, Cost, this, Sounds));

    protected override void LayerTaken(int left) => _ice.Melt(left);
}
