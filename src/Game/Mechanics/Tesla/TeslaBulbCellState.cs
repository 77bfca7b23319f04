using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A bulb that only the spark of a tower reaches. It lights up, is collected, and leaves its cell open. Its cost is its place in the order
/// in which towers shoot, and 0 once it is hit.
/// </summary>
sealed class TeslaBulbCellState : ACellState
{
    const float LeavingTime = 1;

    public static readonly CellStateProperties Settings = new(CellState.TeslaBulb)
    {
        Icon = new(() => TeslaBulbHex.Icon),
        IsGlobalLockedState = true,
        MechanicState = CellState.TeslaTower,
        Demonstration = TeslaTowerCellState.Settings.Demonstration,
    };

    readonly TeslaBulbHex _bulb;

    public TeslaBulbCellState(CellStateSetup setup)
        : base(setup)
    {
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _bulb = Show(new TeslaBulbHex());
    }

    public bool IsAvailable => Cell.State == State && Cost > 0;

    public override bool CanUsePowerUp => false;

    public override bool CanUseFireCracker => false;

    public override void PostInit()
    {
        if (Cost > 0)
            return;
        Earn();
        Open();
    }

    /// <summary>A spark is about to fly here. The bulb is taken and counts; it lights up when the spark is gone, whatever ended that.</summary>
    public Node Catch(Node spark)
    {
        Cost = 0;
        Earn();
        Queue(Steps());
        return _bulb;

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Until(() => !spark.IsThere());
            Open();
        }
    }

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (Cost == 0)
            data.BecomeOpen();
    }

    void Open()
    {
        _bulb.LightUp(bulb => FlyToGoal(bulb));
        Cell.LockCellForSeconds(LeavingTime);
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        Cell.After(LeavingTime, ReValidateSorting);
    }
}
