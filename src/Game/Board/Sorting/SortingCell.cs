namespace TessaSort.Board;

/// <summary>A cell as the search for the next move sees it: a light copy to play on.</summary>
public sealed class SortingCell
{
    public readonly List<SortingCell> Neighbors = [];

    /// <summary>The road of the car that stands here, up to its parking place.</summary>
    public readonly List<SortingCell> MovementPath = [];

    /// <summary>Which neighbours' clears count for the cell; all of them when there is no such list.</summary>
    public (int Row, int Col)[]? SelectiveNeighborsRequired;

    /// <summary>The car's turn.</summary>
    public int MovementIndex;
    public (int Row, int Col) Index;

    /// <summary>The stack as runs of one colour, the top run first.</summary>
    public readonly List<(HexType Type, int Count)> Types = [];

    /// <summary>So many runs have been played away, for as long as the search tries something.</summary>
    internal int Played;

    /// <summary>How many clears beside it the cell still needs.</summary>
    public int NeighborMergeRequired;

    /// <summary>How many clears on itself it still needs.</summary>
    public int SelfMergesRequired;
    public CellState CellState;
    public int ParamOne;

    /// <summary>It is empty and takes a stack.</summary>
    public bool IsCellAvailable;
    public bool IsGlobalLocked;

    /// <summary>The colours whose clears count for the cell, or none when all do.</summary>
    public HexType RequiredType;

    /// <summary>Its place in the list that is searched.</summary>
    internal int Position;

    /// <summary>The colour that may flow from here and to here; none when the cell takes no part.</summary>
    internal HexType FlowingType;

    public HexType TopType => Played < Types.Count ? Types[Played].Type : HexType.None;

    public bool IsTopTypeSpecialMoveObject => TopType == HexType.Car;

    public bool HasEmptyNeighbours => Neighbors.Exists(static neighbour => neighbour.IsCellAvailable);

    /// <summary>The top run has changed.</summary>
    internal void UpdateFlow() =>
        FlowingType = NeighborMergeRequired > 0 || IsGlobalLocked || IsTopTypeSpecialMoveObject ? HexType.None : TopType;

    /// <summary>Takes over everything but the ties to other cells.</summary>
    internal void Copy(Cell cell)
    {
        Index = cell.Index;
        CellState = cell.State;
        ParamOne = cell.ParamOne;
        IsCellAvailable = cell.IsAvailable;
        // What is just being opened needs nothing any more, but is still in the way.
        IsGlobalLocked = cell.IsGlobalLocked || cell is { IsTemporaryBlocker: true, InTransitionState: true };
        NeighborMergeRequired = cell.NeighborMergesRequired;
        SelfMergesRequired = cell.SelfMergesRequired;
        SelectiveNeighborsRequired = cell.SelectiveNeighborsRequired;
        RequiredType = cell.RequiredTypeForAlgo;
        MovementIndex = cell.Blocks.Count > 0 ? cell.Blocks[0].MovementIndex : 0;
        Types.Clear();
        Played = 0;
        for (int i = cell.Blocks.Count - 1; i >= 0; i--)
            AddBelow(cell.Blocks[i].HexType);
    }

    /// <summary>A stack, its lowest tile first, comes onto the empty cell.</summary>
    internal void Put(HexType[] stack)
    {
        for (int i = stack.Length - 1; i >= 0; i--)
            AddBelow(stack[i]);
    }

    void AddBelow(HexType type)
    {
        if (type == HexType.None)
            return;
        if (Types.Count > 0 && Types[^1].Type == type)
            Types[^1] = (type, Types[^1].Count + 1);
        else
            Types.Add((type, 1));
    }
}
