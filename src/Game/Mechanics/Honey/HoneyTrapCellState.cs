/*
 * Runs a cell under honey: the constructor lays a HoneyTrapHex and a sign on the stack, sized by
 * its number of blocks. When the blocks change or merge, Splash lays both anew at the new height.
 * HexPlaced only plays a pull and changes no state. A merge beside the cell or a power-up goes to
 * SetFree, which counts the honey towards the goal and opens the cell.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>Honey on a cell, which holds the stack that lies there, or comes there, until something is cleared beside it or hits it.</summary>
sealed class HoneyTrapCellState : ACellState
{
    const float TugTime = 0.3f;

    public static readonly CellStateProperties Settings = new(CellState.HoneyTrap)
    {
        Icon = new(() => HoneyTrapHex.Icon),
        TrailColor = Toybox.Honey,
        Demonstration =
        [
            new()
            {
                State = CellState.HoneyTrap,
                Cost = 1,
                Types = [HexType.Blue, HexType.Blue, HexType.Blue, HexType.Blue],
            },
        ],
    };

    readonly HoneyTrapHex _honey;
    /// <summary>
    /// Splash makes a new sign each time, so the last one is kept here to be destroyed first.
    /// </summary>
    ColorSymbol? _sign;
    Sequence? _tug;

    public HoneyTrapCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = 1;
        _honey = Show(new HoneyTrapHex(Cell.Blocks.Count));
        _sign = ShowSign(Cell.Blocks.Count);
        // It is there when the drop is.
        if (setup.View is HoneyDrop)
            _honey.Splash(Cell.Blocks.Count, HoneyDrop.FlightTime);
    }

    public override bool IsVisualNonPlaceable => Cell.Blocks.Count > 0;

    public override Vector3 GetHammerSpawnPosition(Vector3 position) => position + HoneyTrapHex.TopOf(Cell);

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => SetFree();

    public override void PowerUpUsed() => SetFree();

    public override void OnBlocksUpdated(Cell cell) => Splash(Cell.Blocks.Count, GridSystem.FallTime);

    /// <summary>
    /// The merged blocks are taken off the count here, so a merge of all 10 out of 10 gives 0, and
    /// the honey falls as a puddle.
    /// </summary>
    public override void CellMerged(Cell cell, HexType type, int count) => Splash(Cell.Blocks.Count - count, Cell.MERGE_TIME);

    /// <summary>The stack would like to join one of its colour beside it, and cannot.</summary>
    public override void HexPlaced(Cell cell)
    {
        if (Cell.Blocks.Count == 0 || cell.TopType != Cell.TopType || !Cell.IsNeighbour(cell))
            return;
        // A pull that still runs is brought to its end first, so that two sequences never move the
        // same blocks.
        _tug?.Complete();
        _tug = Cell.Sequence();
        for (int i = 0; i < Cell.Blocks.Count; i++)
        {
            var block = Cell.Blocks[i];
            // Block i rests at i + 1 steps and is pulled up by i more, which doubles the gaps. In
            // a stack of 4 the lowest stays at 1 step, while the top one goes from 4 to 7 and
            // bounces back.
            var rest = new Vector3(0, (i + 1) * Block.YDelta, 0);
            _tug.Insert(0, block.MoveTo(rest + new Vector3(0, i * Block.YDelta, 0), TugTime));
            _tug.Insert(TugTime, block.MoveTo(rest, TugTime).Eased(Ease.OutBounce));
        }
        // The honey rises as far as the top block does, 3 steps for a stack of 4, and so stays on
        // it.
        _honey.Tug((Cell.Blocks.Count - 1) * Block.YDelta, TugTime);
    }

    public override void MergeAll() => _honey.Leave();

    void Splash(int tiles, float delay)
    {
        _honey.Splash(tiles, delay);
        _sign?.Destroy();
        _sign = ShowSign(tiles);
    }

    void SetFree()
    {
        // The pull ends before the blocks are punched, and the goal flight takes its start from
        // the honey before that leaves.
        _sign?.Destroy();
        Cost = 0;
        _tug?.Complete();
        Earn();
        FlyToGoal(_honey.WorldPosition);
        _honey.LetGo();
        // The push grows with the height: none for the lowest block, 0.18 for the fourth.
        for (int i = 0; i < Cell.Blocks.Count; i++)
            Cell.Blocks[i].PunchPosition(new(0, 0.06f * i, 0), 0.4f, vibrato: 5, elasticity: 0);
        Cell.SetState(CellState.Open);
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
    }
}
