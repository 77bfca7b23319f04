using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>A landing pad that waits for the drone. Those that cost least come first.</summary>
sealed class DronePadCellState(CellStateSetup setup) : DroneStopCellState(setup)
{
    public static readonly CellStateProperties Settings = SettingsOf(CellState.DronePad);

    /// <summary>The drone is here, and looks like this if it has been seen before.</summary>
    public void Become(DroneHex? drone)
    {
        Cell.CellData.State = CellState.Drone;
        Cell.StateReAssign(drone);
    }

    protected override void Receive(DroneHex drone)
    {
        Cell.Add(drone, keepWorldPlace: true);
        Queue(Land(drone));
    }

    IEnumerator<Wait> Land(DroneHex drone)
    {
        yield return Wait.For(drone.FlyToDronePad());
        Become(drone);
        ReValidateSorting();
    }
}
