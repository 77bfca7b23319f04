using System.Numerics;
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A place of the editor's board, with or without a cell, or one of the tray. It keeps what it was opened with until that is changed.</summary>
public sealed class EditorCell((int Row, int Col) index, CellData? data = null)
{
    // Left of the grid, where the game never puts a cell.
    const int TrayCol = -6;
    const float TrayX = -9;
    const float TrayStep = 2.5f;

    /// <summary>No cell.</summary>
    public static readonly CellTempRecord Dead = new(CellContent.Nothing with { State = CellState.Dead }, CellContent.Nothing);

    CellTempRecord _values = data is null
        ? Dead
        : new(
            new(data.State, data.Cost, data.RequiredType, data.Probability, data.AdditionalParam),
            new(data.NextState, data.NextCost, data.NextRequiredType, data.NextParamOne, data.NextAdditionalParam)
        );

    public (int Row, int Col) Index => index;

    /// <summary>It is a place of the tray, which has nothing but tiles.</summary>
    public bool IsTray => index.Col == TrayCol;

    /// <summary>Where it lies in the world.</summary>
    public Vector3 Place => IsTray ? new(TrayX, 0, TrayStep * index.Row) : HexFlatTop.GetPositionForIndex(index);

    public CellState CellState => Values.Now.State;

    public bool IsDead => CellState == CellState.Dead;

    /// <summary>What can hold no tiles loses those that it had.</summary>
    public CellTempRecord Values
    {
        get => _values;
        set
        {
            _values = value;
            if (!value.CanHaveBlocks)
                Blocks.Clear();
        }
    }

    /// <summary>The stack, the lowest tile first.</summary>
    public List<HexType> Blocks { get; } = [.. data?.Types ?? []];

    public void AddBlocks(HexType type, int count)
    {
        if (Values.CanHaveBlocks && type != HexType.None)
            Blocks.AddRange(Enumerable.Repeat(type, count));
    }

    public void RemoveTopBlocks(int count) => Blocks.RemoveRange(Math.Max(0, Blocks.Count - count), Math.Min(count, Blocks.Count));

    /// <summary>A place of the tray, the first one farthest away.</summary>
    public static EditorCell InTray(int slot, IEnumerable<HexType> types) => new((1 - slot, TrayCol), new() { Types = [.. types] });

    /// <summary>As levels store it.</summary>
    public CellData ToData()
    {
        var (now, next) = Values;
        return new()
        {
            Row = index.Row,
            Col = index.Col,
            Types = [.. Blocks],
            State = now.State,
            Cost = now.Cost,
            RequiredType = now.RequiredType,
            Probability = now.ParamOne,
            AdditionalParam = now.AdditionalParam,
            NextState = next.State,
            NextCost = next.Cost,
            NextRequiredType = next.RequiredType,
            NextParamOne = next.ParamOne,
            NextAdditionalParam = next.AdditionalParam,
        };
    }
}
