using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

/// <summary>A cell as the special thing on it sees it.</summary>
public interface ICellStateContext
{
    CellState State { get; }

    HexType GetRequiredType();

    void SetRequiredType(HexType type);

    /// <summary>Makes the cell anew from a record, with all that is on it.</summary>
    void ReInit(CellData data);

    CellData GetCellData();

    List<Block> GetBlocks();

    int GetCost();

    void SetCost(int cost);

    void ChangeState(CellState state);

    bool IsNeighbour(ICellStateContext? cell);

    IReadOnlyList<Cell> GetNeighbours();

    Node GetTransform();

    /// <summary>The top run leaves the stack; its tiles remain in the world.</summary>
    void RemoveTopBlocks();

    void SetCellMeshState(bool isShown, bool animate, bool isNormalUnlock, bool isLocked);

    void SetBlockState(bool isShown);

    /// <summary>Takes the lowest tile of a colour away.</summary>
    void RemoveBlockType(HexType type);

    HexType GetTopBlockType();

    int GetParamOne();

    void SetParamOne(int value);

    bool IsTemporaryLocked { get; }

    void LockCellForSeconds(float seconds);

    void ForceUnlockCell();

    string GetAdditionalParam();

    void SetAdditionalParam(string json);

    (int Row, int Col) GetCellIndex();

    /// <summary>Puts the thing of the cell's record on it.</summary>
    void StateReAssign();

    /// <summary>The same, and the new thing takes over a view that is already there.</summary>
    void StateReAssign(Node view);

    void ChangeCellDataToNextState();

    void ChangeCellDataToOpenState();

    void SetCellDataCurrentState(int cost, CellState state, HexType requiredType, int paramOne, string additionalParam);

    /// <summary>The same, and what the cell is now comes back after it.</summary>
    void UpdateCellDataCurrentState(int cost, CellState state, HexType requiredType, int paramOne, string additionalParam);

    void SetCellDataNextState(int cost, CellState state, HexType requiredType, int paramOne, string additionalParam);

    void UpdateCellFromCellData();

    void DamageCell(bool updateGoal);

    void OnRotationUpdate();
}
