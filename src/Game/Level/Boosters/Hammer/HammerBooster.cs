using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Smashes a whole stack, or gives a special cell one hit.</summary>
sealed class HammerBooster(BoosterPlay play, Booster booster) : BoosterAction(play, booster)
{
    const float HitDelay = 1.2f;

    public override bool CanExecute(Cell cell) =>
        cell.TopType != HexType.Car && cell.CanUsePowerUpOfType(PowerUpType.Hammer) && (IsStack(cell) || IsThing(cell) || IsLayer(cell));

    public override IEnumerator<Wait> Execute(Cell? cell)
    {
        var hammer = Add(new HammerAnimation(cell!, IsStack(cell!)));
        yield return Wait.For(hammer.Strike());
        // Something on the board was faster.
        if (Play.IsOver || !CanExecute(cell!))
            yield break;
        Play.Targets.Hide();
        Hit(cell!, hammer);
        Used();
        Board.CameraShakeEvent.Invoke();
    }

    static bool IsStack(Cell cell) => cell is { State: CellState.Open, Blocks.Count: > 0 };

    static bool IsLayer(Cell cell) => cell.IsLowerLayerState || cell.IsLowerLayerTrap;

    bool IsThing(Cell cell) =>
        cell.IsTemporaryBlocker
        || cell.IsGeneratorState && Board.LevelGoalTracker.GetRequiredForCellState(cell.State) > 0
        || cell.IsGeneratorHelperState
        || cell.IsMovingHelperState;

    void Hit(Cell cell, HammerAnimation hammer)
    {
        if (IsStack(cell))
            Smash(updateGoal: true);
        else if (IsThing(cell))
            cell.PowerUpDecrementCost(HitDelay);
        // Something else may have opened the cell while the hammer fell.
        else if (IsLayer(cell))
        {
            // What grows below counts when it is gone, and the tiles on it do not.
            if (cell.IsLowerLayerState)
                Smash(updateGoal: false);
            cell.DecrementCost(1, updateGoal: true);
        }

        void Smash(bool updateGoal)
        {
            Block[] tiles = [.. cell.Blocks];
            cell.PowerupRemove(updateGoal);
            hammer.Scatter(tiles);
        }
    }
}
