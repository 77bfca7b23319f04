/*
 * Counts cleared tiles down from Cost and reveals the cell's next state once it falls below 1.
 * Cost changes at once, while counter and curtain follow in queued routines, so the state may be
 * ahead of what is seen. A curtain with a required type lets tiles fly to its counter; one without
 * lowers the number directly.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>
/// A curtain before whatever the cell becomes next. Tiles cleared anywhere open it: those of its colour, which fly to its counter, or all.
/// Neighbours that count the same share one counter.
/// </summary>
sealed class CurtainCellState : ACellState
{
    /// <summary>
    /// Seconds between one tile and the next.
    /// </summary>
    const float Apart = 0.08f;
    const float Flight = 0.5f;
    const float Pause = 0.5f;
    const float Parting = 0.2f;

    static readonly Vector3 AboveCurtain = new(0, 2.54f, -0.2f);

    // The first clear opens the one in the middle, the second the other.
    public static readonly CellStateProperties Settings = new(CellState.Curtain)
    {
        Demonstration =
        [
            new()
            {
                State = CellState.Curtain,
                Cost = 10,
                RequiredType = HexType.Blue,
                Types = [HexType.Green, HexType.Green, HexType.Yellow, HexType.Yellow],
            },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.Curtain,
                Cost = 20,
            },
        ],
    };

    readonly CurtainHex _curtain;
    readonly CurtainCounter _counter;

    public CurtainCellState(CellStateSetup setup)
        : base(setup)
    {
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _curtain = Show(new CurtainHex());
        _counter = Show(new CurtainCounter(Cost, Cell.RequiredType));
    }

    bool HasRequiredType => Cell.RequiredType != HexType.None;

    public override void PostInit()
    {
        // The neighbours place their counters again too, since a curtain that was set up earlier
        // could not yet count this one into its group.
        foreach (var cell in Cell.Neighbours.Append(Cell))
            (cell.ACellStateObject as CurtainCellState)?.PlaceCounter();
        // A cost already used up has to be handled here, for AnyCellMerged returns early below 1.
        if (Cost < 1)
            Queue(Reveal());
    }

    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        // Once the cost is below 1 nothing more counts, so Reveal is not queued a second time.
        if (Cost < 1 || HasRequiredType && type != Cell.RequiredType)
            return;
        // The counter gets no more than is left, so it stops at zero: with a cost of 3 and 5 tiles
        // it counts 3, though the full 5 are taken from Cost.
        int counted = Math.Min(Cost, count);
        if (HasRequiredType)
            Queue(CountDown(cell, type, counted));
        else
            _counter.CountDown(counted);
        Cost -= count;
        if (Cost < 1)
            Queue(Reveal());
    }

    // The first of its group has the counter, in the middle of all.
    void PlaceCounter()
    {
        // Without a required type the group is this cell alone. Otherwise neighbours join when
        // state, cost and type are all equal; ordering by index lets them agree on who is first.
        Cell[] group =
        [
            .. Cell
                .Neighbours.Append(Cell)
                .Where(cell =>
                    cell == Cell || HasRequiredType && cell.State == State && cell.Cost == Cost && cell.RequiredType == Cell.RequiredType
                )
                .OrderBy(cell => cell.Index),
        ];
        _counter.Visible = Cost > 0 && group[0] == Cell;
        // The mean of the places, taken from this cell: for two cells at x = 0 and x = 2 the
        // middle is 1, so the first shifts its counter by 1.
        var middle = group.Aggregate(Vector3.Zero, (sum, cell) => sum + cell.Position) / group.Length;
        _counter.Position = middle - Cell.Position + AboveCurtain;
    }

    // Those without a counter take as long, so that the whole group opens together.
    IEnumerator<Wait> CountDown(Cell? cell, HexType type, int count)
    {
        // Three tiles take 3 × 0.08 + 0.5 = 0.74 seconds, whether the counter is shown or not.
        for (; count > 0; count--)
        {
            yield return Wait.Seconds(Apart);
            if (!_counter.Visible)
                continue;
            // Without a cell there is no place for a tile to start from, so the number drops at
            // once.
            if (cell is null)
                _counter.CountDown(1);
            else
            {
                var tile = CurtainCounter.TileOf(type, cell.WorldPosition);
                Throw(tile, _counter.WorldPosition, Flight, 2).OnComplete(() => _counter.CountDown(1));
                tile.ScaleTo(0.1f, Flight).Eased(Ease.InQuad);
            }
        }
        // The last tile needs this long to land, and the number drops only then.
        yield return Wait.Seconds(Flight);
    }

    IEnumerator<Wait> Reveal()
    {
        yield return Wait.Seconds(Pause);
        _counter.Leave();
        _curtain.Open();
        // The halves are still moving when the cell changes.
        yield return Wait.Seconds(Parting);
        Feedbacks.Instance.CurtainReveal.Play();
        var cell = Cell;
        // The data must hold the next state before ReInit gets it.
        cell.ChangeCellDataToNextState();
        cell.ReInit(cell.CellData);
        cell.SpringUp();
    }
}
