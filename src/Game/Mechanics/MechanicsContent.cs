using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>Makes the special things known to the board. A new one adds its line.</summary>
public static class MechanicsContent
{
    public static void AddTo(CellStateFactory factory)
    {
        factory.Add(CostCellState.Settings, setup => new CostCellState(setup));
        factory.Add(WoodCellState.Settings, setup => new WoodCellState(setup));
        factory.Add(IceCellState.Settings, setup => new IceCellState(setup));
        factory.Add(LockHighRiseCellState.Settings, setup => new LockHighRiseCellState(setup));
        factory.Add(FridgeCellState.Settings, setup => new FridgeCellState(setup));
        factory.Add(ClamCellState.Settings, setup => new ClamCellState(setup));
    }
}
