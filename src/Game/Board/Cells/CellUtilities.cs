namespace TessaSort.Board;

public static class CellUtilities
{
    /// <summary>The cell keeps the colours of its record for later and holds no tiles now.</summary>
    public static bool NonBlocksState(CellState state) =>
        state
            is CellState.WaitingCell
                or CellState.Curtain
                or CellState.Drone
                or CellState.DronePad
                or CellState.DroneHandler
                or CellState.GeneratorNuts;
}
