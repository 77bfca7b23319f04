using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A curtain before whatever comes next on its cell. It opens when as many tiles as its cost have been cleared anywhere: of its colour, if it
/// has one. Curtains side by side that want the same open together and share a counter.
/// </summary>
sealed class CurtainCellState : ACellState
{
    const float Apart = 0.08f;
    const float FlightTime = 0.5f;
    const float Pause = 0.5f;

    public static readonly CellStateProperties Settings = new(CellState.Curtain)
    {
        Demonstration =
        [
            new()
            {
                State = CellState.Curtain,
                Cost = 2 * TessaSortMerge.MergeTarget,
                NextState = CellState.Wood,
                NextCost = 1,
            },
        ],
    };

    readonly CurtainHex _curtain;
    bool _isLeader;
    bool _isOpening;

    public CurtainCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(0, Cost);
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _curtain = Show(new CurtainHex(HasColor ? BlockColorConfig.StyleOf(Cell.RequiredType).Color : null));
    }

    bool HasColor => Cell.RequiredType != HexType.None;

    public override void PostInit()
    {
        List<Cell> group = [.. Cell.Neighbours.Append(Cell).Where(IsAlike).OrderBy(cell => cell.Index)];
        _isLeader = !HasColor || group[0] == Cell;
        if (Cost == 0)
            Open(0);
        else if (!HasColor)
            // As on a lock, the total at which it opens.
            _curtain.ShowNumber(GoalTracker.TotalHexMerged + Cost, () => Cell.WorldPosition);
        else if (_isLeader)
            _curtain.ShowNumber(Cost, () => group.Aggregate(Vector3.Zero, (sum, cell) => sum + cell.WorldPosition) / group.Count);
    }

    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        if (_isOpening || HasColor && type != Cell.RequiredType)
            return;
        int counted = Math.Min(Cost, count);
        Cost -= counted;
        float time = 0;
        if (HasColor && _isLeader && cell is not null)
            for (int i = 0; i < counted; i++, time += Apart)
                SendTile(cell.WorldPosition, type, time);
        else if (HasColor)
            _curtain.Number = Cost;
        if (Cost == 0)
            Open(counted * Apart + FlightTime);
    }

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (Cost == 0)
            data.BecomeNext();
    }

    bool IsAlike(Cell cell) => cell.State == CellState.Curtain && cell.Cost == Cost && cell.RequiredType == Cell.RequiredType;

    void SendTile(Vector3 from, HexType type, float delay) =>
        Cell.After(
            delay,
            () =>
            {
                var tile = Cell.Add(
                    new Model
                    {
                        Mesh = Pieces.Tile,
                        Color = BlockColorConfig.StyleOf(type).Color,
                        Scale = new(0.4f),
                    }
                );
                tile.WorldPosition = from + Vector3.UnitY;
                Throw(tile, _curtain.NumberPlace, FlightTime, height: 2).OnComplete(_curtain.CountDown);
            }
        );

    void Open(float delay)
    {
        _isOpening = true;
        Queue(Steps(delay + Pause));
    }

    IEnumerator<Wait> Steps(float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.For(_curtain.Reveal());
        Feedbacks.Instance.CurtainReveal.Play();
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: true, isLocked: false);
        Cell.ChangeCellDataToNextState();
        Cell.ReInit(Cell.CellData);
        Cell.OnRotationUpdate();
        ReValidateSorting();
    }
}
