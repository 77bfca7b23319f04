/*
 * Puts a drone on its cell, the one handed over as the view or else a new one, and settles it in
 * PostInit with the count of Stops.
 */
using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>A landing pad on which the drone sits.</summary>
sealed class DroneCellState : DroneStopCellState
{
    public static readonly CellStateProperties Settings = SettingsOf(CellState.Drone) with { Icon = new(() => DroneHex.Icon) };

    public DroneCellState(CellStateSetup setup)
        : base(setup) => Drone = Show(setup.View as DroneHex ?? new DroneHex(DroneId, Grid.IsTutorial));

    public override void PostInit() => Drone?.Settle(Stops.Count(), IsCellStateActivate);
}
