using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A paddling pool with a ball for each tile that lies hidden on its cell. A clear beside it gives one in its colour, a hit the first. Its
/// last ball opens the cell.
/// </summary>
sealed class PlaypenCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Playpen)
    {
        Icon = new(() => PlaypenHex.Icon),
        HammerHeight = 2,
        Demonstration = [new() { State = CellState.Playpen, Types = [HexType.Red, HexType.Green, HexType.Blue, HexType.Yellow] }],
    };

    readonly PlaypenHex _pool;

    public PlaypenCellState(CellStateSetup setup)
        : base(setup)
    {
        Cell.SetBlockState(isShown: false);
        Cost = Cell.Blocks.Count;
        _pool = Show(new PlaypenHex(Cell.GetHexTypes));
    }

    public override HexType RequiredTypeForAlgo => HexTypes.GetTypeFromBlocks(Cell.GetHexTypes);

    // The last ball is about to leave, and nobody may come here before the pool does.
    public override bool IsGlobalLocked => Cost == 0;

    public override void PostInit()
    {
        if (Cost == 0)
            Open();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => GiveBall(type);

    public override void PowerUpUsed()
    {
        if (Cost > 0)
            GiveBall(Cell.Blocks[0].HexType);
    }

    public override void MergeAll() => _pool.Leave();

    void GiveBall(HexType type)
    {
        int index = Cell.GetHexTypes.IndexOf(type);
        if (index < 0)
            return;
        Cell.RemoveBlockType(type);
        Cost = Cell.Blocks.Count;
        Earn();
        Queue(Steps(_pool.Choose(index), isLast: Cost == 0));
    }

    IEnumerator<Wait> Steps(Node ball, bool isLast)
    {
        yield return Wait.For(_pool.Throw(ball));
        FlyToGoal(ball);
        if (isLast)
            Open();
    }

    void Open()
    {
        Cell.SetState(CellState.Open);
        _pool.Deflate();
        ReValidateSorting();
    }
}
