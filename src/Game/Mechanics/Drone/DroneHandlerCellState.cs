using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>The home of a drone. It comes back when it has been on all its pads, and from here flies to the goal.</summary>
sealed class DroneHandlerCellState : DroneStopCellState
{
    public static readonly CellStateProperties Settings = SettingsOf(CellState.DroneHandler);

    public DroneHandlerCellState(CellStateSetup setup)
        : base(setup, isHome: true) => Cost = Math.Max(1, Cost);

    public override bool IsTemporaryBlocker => HasDrone;

    public override bool IsGlobalLocked => !HasDrone;

    public override void PostInit()
    {
        var stop = GetDronePad();
        if (stop is DronePadCellState pad)
            pad.Become(null);
        else if (stop is null)
        {
            Drone = Show(new DroneHex(DroneId, Grid.IsTutorial));
            Drone.Settle(1, IsCellStateActivate);
        }
    }

    protected override void Receive(DroneHex drone)
    {
        Show(drone);
        Queue(Land(drone));
    }

    IEnumerator<Wait> Land(DroneHex drone)
    {
        yield return Wait.For(drone.FlyToDronePad());
        Drone = drone;
        drone.Settle(1, IsCellStateActivate);
        ReValidateSorting();
    }
}
