using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A safe whose dial is turned by every tile that is cleared beside it, and by a hit as by ten. Its cost is what is left to turn. Then it
/// gives its gold and leaves the cell.
/// </summary>
sealed class SafeCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Safe)
    {
        Icon = new(() => SafeHex.Icon),
        HammerHeight = 2,
        Demonstration = [new() { State = CellState.Safe, Cost = 2 * TessaSortMerge.MergeTarget }],
    };

    const int FullTurn = 60;
    const int Hit = 10;
    const float OpeningTime = 3;

    readonly SafeHex _safe;

    public SafeCellState(CellStateSetup setup)
        : base(setup)
    {
        if (Cost < 1)
            Cost = FullTurn;
        _safe = Show(new SafeHex(Progress));
    }

    public override bool CanUsePowerUp => Cost > 0;

    float Progress => (FullTurn - Cost) / (float)FullTurn;

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Turn(count);

    public override void PowerUpUsed() => Turn(Hit);

    void Turn(int tiles)
    {
        if (Cost == 0)
            return;
        Cost = Math.Max(0, Cost - tiles);
        if (Cost == 0)
        {
            Cell.LockCellForSeconds(OpeningTime);
            Earn();
        }
        Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        // What comes together, or while the dial turns, is shown by one more turn.
        yield return Wait.Frame;
        if (_safe.Progress == Progress)
            yield break;
        yield return Wait.For(_safe.TurnTo(Progress));
        if (Cost > 0 || _safe.Progress < 1)
            yield break;
        yield return Wait.For(_safe.Open());
        FlyToGoal(_safe.TakeGold()).OnComplete(Feedbacks.Instance.SafeCollect.Play);
        _safe.Leave();
        Cell.ForceUnlockCell();
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        ReValidateSorting();
    }
}
