namespace TessaSort.Board;

/// <summary>The stack as runs of one colour, the top run first and in each the top tile first.</summary>
public sealed partial class Cell
{
    /// <summary>The colour of the top run; none for an empty stack.</summary>
    public HexType TopType => TypeOfRun(0);

    public HexType SecondType => TypeOfRun(1);

    public int DistributionCount => _distribution.Count;

    /// <summary>The tiles of the top run, the top one first; nothing for an empty stack.</summary>
    public IReadOnlyList<Block>? TopTypeBlocks => _distribution.Count > 0 ? _distribution[0] : null;

    public List<(HexType Type, int Count)> Types => _distribution.ConvertAll(run => (run[0].HexType, run.Count));

    /// <summary>The colours from the lowest tile up, also those a cell only keeps for later.</summary>
    public List<HexType> GetHexTypes =>
        CellUtilities.NonBlocksState(State) ? [.. CellData.Types] : Blocks.ConvertAll(block => block.HexType);

    /// <summary>The road of the car that stands here.</summary>
    public IReadOnlyList<Cell> MovementPath => TopType == HexType.Car ? Blocks[0].MovementPath : [];

    int ICellNumberListener.GetTopTypeCount => TopTypeBlocks?.Count ?? 0;

    int ICellNumberListener.GetBlocksCount => Blocks.Count;

    HexType ICellNumberListener.GetTopTypeHex => TopType;

    bool ICellNumberListener.CanShowNumber => BlocksVisible && State == CellState.Open && Blocks.Count > 0 && TopType != HexType.Car;

    HexType TypeOfRun(int index) => index < _distribution.Count ? _distribution[index][0].HexType : HexType.None;

    // A new list each time: somebody may still be working through the old runs.
    void Distribute()
    {
        _distribution = [];
        for (int i = Blocks.Count - 1; i >= 0; i--)
        {
            var block = Blocks[i];
            if (block.HexType == HexType.None)
                continue;
            if (_distribution.Count == 0 || _distribution[^1][0].HexType != block.HexType)
                _distribution.Add([]);
            _distribution[^1].Add(block);
        }
    }
}
