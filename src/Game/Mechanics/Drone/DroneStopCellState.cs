using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A place on the way of a drone, whose number all its places carry. Where the drone sits, clears and hits send it on: an even cost needs two,
/// of which the first only lets its fans spin, an odd one needs one. It leaves the floor behind that its cell was missing.
/// </summary>
abstract class DroneStopCellState : ACellState
{
    // Longer than it takes to leave.
    const float LockTime = 3.5f;

    // Kept boards know by this number that the drone has left its home for good.
    const int FlownAway = -2;

    static readonly CellData Pad = new()
    {
        State = CellState.DronePad,
        Cost = 1,
        Probability = 1,
    };

    static readonly CellData Home = new()
    {
        Row = -1,
        Col = 1,
        State = CellState.DroneHandler,
        Cost = 1,
        Probability = 1,
    };

    readonly DronePadHex _pad;

    protected DroneStopCellState(CellStateSetup setup, bool isHome = false)
        : base(setup)
    {
        DroneId = Cell.ParamOne;
        Cell.SetCellMeshState(isShown: false, animate: false, isNormalUnlock: false, isLocked: false);
        _pad = Show(new DronePadHex(DroneHex.ColorOf(DroneId), isHome));
    }

    public override bool IsCellStateActivate => int.IsOddInteger(Cost);

    public override bool CanUsePowerUp => HasDrone && !Cell.IsTemporaryLocked;

    protected int DroneId { get; }

    protected DroneHex? Drone { get; set; }

    protected bool HasDrone => Drone is not null && Cost > 0;

    /// <summary>All that are still ahead, wherever the drone is.</summary>
    protected IEnumerable<DroneStopCellState> Stops =>
        Grid
            .Cells.Values.Select(cell => cell.ACellStateObject)
            .OfType<DroneStopCellState>()
            .Where(stop => stop.DroneId == DroneId && stop.Cost > 0);

    public sealed override void NeighbourCellMerged(Cell cell, HexType type, int count) => PowerUpUsed();

    public sealed override void PowerUpUsed()
    {
        if (!HasDrone)
            return;
        if (!IsCellStateActivate)
        {
            Cost--;
            Drone!.PlayFanSpinAnimation();
            return;
        }
        Cost = 0;
        Cell.LockCellForSeconds(LockTime);
        SendOn(Drone!);
        Drone = null;
        Queue(LayFloor());
    }

    /// <summary>Where the drone is or goes next; nothing when that is its home.</summary>
    protected DroneStopCellState? GetDronePad()
    {
        if (Stops.OfType<DroneCellState>().FirstOrDefault() is { } here)
            return here;
        var pads = Stops.OfType<DronePadCellState>().ToList();
        return pads.Count == 0 ? null : pads.FindAll(pad => pad.Cost == pads.Min(other => other.Cost)).Random();
    }

    /// <summary>The drone is on its way here.</summary>
    protected virtual void Receive(DroneHex drone) { }

    protected static CellStateProperties SettingsOf(CellState state) =>
        new(state)
        {
            HammerHeight = 2,
            MechanicState = CellState.DroneHandler,
            Demonstration = [Pad, Home],
        };

    void SendOn(DroneHex drone)
    {
        if ((GetDronePad() ?? Stops.OfType<DroneHandlerCellState>().FirstOrDefault(home => !home.HasDrone)) is { } next)
        {
            next.Receive(drone);
            return;
        }
        Cell.ParamOne = FlownAway;
        GoalTracker.ItemCollected(CellState.Drone);
        Cell.Parent!.Add(drone, keepWorldPlace: true);
        drone.PlayFlyAwayAnimation((item, time) => FlyToGoal(item, time));
    }

    IEnumerator<Wait> LayFloor()
    {
        yield return Wait.Seconds(DroneHex.FloorTime);
        _pad.Leave();
        Cell.ChangeCellDataToNextState();
        Cell.ReInit(Cell.CellData);
        Cell.ForceUnlockCell();
        if (Cell.IsAvailable)
            Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: true, isLocked: false);
        else
            Cell.SpringUp();
        ReValidateSorting();
    }
}
