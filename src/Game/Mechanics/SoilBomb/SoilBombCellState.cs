using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A bomb in the soil. Each clear beside it and each hit bring it farther out, as often as its cost says; then it goes off, and with it all
/// bombs of its group that are joined to it.
/// </summary>
sealed class SoilBombCellState : ACellState<SoilBombStateData>
{
    // From one bomb to those beside it.
    const float ChainTime = 0.1f;

    // Longer than a whole board of bombs takes.
    const float LockTime = 2;

    public static readonly CellStateProperties Settings = new(CellState.SoilBomb)
    {
        IsTemporaryBlockedState = true,
        Icon = new(() => SoilBombHex.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.SoilBomb, Cost = 2 },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.SoilBomb,
                Cost = 5,
            },
        ],
    };

    readonly SoilBombHex _bomb;
    (int Row, int Col)[] _selected = [];
    bool _isExploding;

    public SoilBombCellState(CellStateSetup setup)
        : base(setup) => _bomb = Show(new SoilBombHex(Cost));

    /// <summary>What lies beside several bombs of a group counts for one of them.</summary>
    public override (int Row, int Col)[]? SelectiveNeighborsRequired => _selected;

    IEnumerable<SoilBombCellState> Group => GroupAmong(Grid.Cells.Values);

    IEnumerable<SoilBombCellState> Joined => GroupAmong(Cell.Neighbours);

    public override void PostInit()
    {
        _bomb.JoinSoil(Joined.Select(bomb => CellUtilities.GetDirection(Cell.Index, bomb.Cell.Index)));
        _selected = [.. Cell.Neighbours.Select(cell => cell.Index).Except(Group.SelectMany(bomb => bomb._selected))];
        // It was going off when the board was kept.
        if (Cost < 1)
            Explode();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Damage();

    public override void PowerUpUsed() => Damage();

    void Damage()
    {
        if (Cost == 0)
            return;
        if (Cost == 1)
        {
            Explode();
            return;
        }
        Cost--;
        _bomb.Rise(Cost);
    }

    // All that are joined are earned now, and only go up one after the other.
    void Explode()
    {
        foreach (var bomb in Group)
            bomb.Cell.LockCellForSeconds(LockTime);
        if (!Grid.IsTutorial)
            Cell.Content.CameraShakeEvent.Invoke();
        List<SoilBombCellState> next = [this];
        for (float delay = ChainTime; next.Count > 0; delay += ChainTime)
        {
            foreach (var bomb in next)
                bomb.ExplodeAfter(delay);
            next = [.. next.SelectMany(bomb => bomb.Joined).Where(bomb => !bomb._isExploding).Distinct()];
        }
    }

    void ExplodeAfter(float delay)
    {
        if (_isExploding)
            return;
        _isExploding = true;
        if (Cost > 0)
            Earn();
        Cost = 0;
        Queue(Steps(delay));
    }

    IEnumerator<Wait> Steps(float delay)
    {
        _bomb.Swell(delay);
        yield return Wait.Seconds(delay);
        FlyToGoal(Cell.WorldPosition + Vector3.UnitY);
        _bomb.Explode();
        Cell.ForceUnlockCell();
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        ReValidateSorting();
    }

    IEnumerable<SoilBombCellState> GroupAmong(IEnumerable<Cell> cells) =>
        cells.Select(cell => cell.ACellStateObject).OfType<SoilBombCellState>().Where(bomb => bomb.Data.Id == Data.Id);
}

sealed class SoilBombStateData
{
    /// <summary>Bombs with the same one go off together where they are joined.</summary>
    [RangeRestriction(1, 100)]
    public int Id;
}
