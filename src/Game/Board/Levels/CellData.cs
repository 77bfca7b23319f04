namespace TessaSort.Board;

/// <summary>A cell as levels and saved boards store it. What its numbers mean is its state's business.</summary>
public sealed class CellData
{
    public int Row;
    public int Col;

    /// <summary>The stack, the lowest tile first.</summary>
    public List<HexType> Types = [];

    /// <summary>What is left to do until the state opens.</summary>
    public int Cost;
    public HexType RequiredType;
    public CellState State;

    /// <summary>What the cell becomes when its state opens.</summary>
    public int NextCost;
    public HexType NextRequiredType;
    public CellState NextState;

    /// <summary>The state's own number.</summary>
    public int Probability;

    /// <summary>The state's own record, as JSON.</summary>
    public string AdditionalParam = "{}";
    public int NextParamOne;
    public string NextAdditionalParam = "{}";

    public (int Row, int Col) Index => (Row, Col);

    /// <summary>What comes next is there, and nothing after it.</summary>
    public void BecomeNext()
    {
        (Cost, RequiredType, State, Probability) = (NextCost, NextRequiredType, NextState, NextParamOne);
        AdditionalParam = NextAdditionalParam;
        (NextCost, NextRequiredType, NextState, NextParamOne, NextAdditionalParam) = (0, HexType.None, CellState.Open, 0, "{}");
    }

    /// <summary>A plain cell, whatever was to come.</summary>
    public void BecomeOpen()
    {
        (Cost, RequiredType, State, Probability, AdditionalParam) = (0, HexType.None, CellState.Open, 0, "{}");
        (NextCost, NextRequiredType, NextState, NextParamOne, NextAdditionalParam) = (0, HexType.None, CellState.Open, 0, "{}");
    }

    public CellData Copy()
    {
        var copy = (CellData)MemberwiseClone();
        copy.Types = [.. Types];
        return copy;
    }
}
