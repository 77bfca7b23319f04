/*
 * Keeps a stack inside a cloud until it is collected, then makes the cell an open one with that
 * stack on it. Cost carries the progress: above zero the cloud waits, at zero it is collected. A
 * clear beside it and a power-up both lead to CollectCloud, which queues Burst, which ends in
 * GiveBack. PostInit goes to GiveBack without the burst when the cell starts at zero.
 */
using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A cloud that has swallowed a stack. A clear beside it or a hit collects it, and the stack is there again.</summary>
sealed class SteamCellState : ACellState<SteamStateData>
{
    const float Apart = 0.04f;
    const float GrowTime = 0.25f;

    public static readonly CellStateProperties Settings = new(CellState.Steam)
    {
        Icon = new(() => SteamHex.Icon),
        HammerHeight = 2,
        MechanicState = CellState.Kettle,
        Demonstration =
        [
            new()
            {
                State = CellState.Steam,
                Cost = 1,
                AdditionalParam = Json.Write(new SteamStateData { Types = [HexType.Yellow, HexType.Yellow, HexType.Red, HexType.Red] }),
            },
        ],
    };

    readonly SteamHex _steam;

    public SteamCellState(CellStateSetup setup)
        : base(setup)
    {
        _steam = Show(setup.View as SteamHex ?? new SteamHex());
        _steam.Fill(Data.Types);
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
    }

    public override bool CanUsePowerUp => Cost > 0;

    public override void PostInit()
    {
        if (Cost > 0)
            return;
        Earn();
        FlyToGoal(_steam.WorldPosition);
        GiveBack();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => CollectCloud();

    public override void PowerUpUsed() => CollectCloud();

    /// <summary>
    /// Covers a board kept after the hit but before GiveBack. Written as an open cell with its
    /// stack, it does not come back as a cloud of cost zero, for which PostInit would earn again.
    /// </summary>
    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (Cost > 0)
            return;
        data.BecomeOpen();
        data.Types = Data.Types;
    }

    void CollectCloud()
    {
        if (Cost == 0)
            return;
        // Set before the burst is queued, so that another clear during the animation returns above
        // and earns nothing.
        Cost = 0;
        Earn();
        Queue(Burst());
    }

    IEnumerator<Wait> Burst()
    {
        yield return Wait.For(_steam.Burst());
        FlyToGoal(_steam.WorldPosition);
        GiveBack();
    }

    void GiveBack()
    {
        var cell = Cell;
        // The data must be open and hold the stack before ReInit gets it.
        cell.ChangeCellDataToOpenState();
        cell.CellData.Types = Data.Types;
        cell.ReInit(cell.CellData);
        for (int i = 0; i < cell.Blocks.Count; i++)
        {
            cell.Blocks[i].Scale = default;
            cell.Blocks[i].ScaleTo(1, GrowTime).Eased(Ease.OutBack).Delayed(i * Apart);
        }
        // One gap longer than the tiles need: the last of 4 starts at 0.12 and is grown at 0.37,
        // and the lock holds for 0.41 seconds.
        float time = cell.Blocks.Count * Apart + GrowTime;
        cell.LockCellForSeconds(time);
        cell.After(time, ReValidateSorting);
    }
}

sealed class SteamStateData
{
    /// <summary>The stack, the lowest tile first.</summary>
    public List<HexType> Types = [];
}
