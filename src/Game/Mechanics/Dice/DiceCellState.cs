using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A die. Each clear beside it and each hit tosses it once, one after the other, and its goal gets as many pips as it shows. When that is
/// met all dice leave, and take their cells with them.
/// </summary>
sealed class DiceCellState : ACellState<DiceStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.Dice)
    {
        Icon = new(() => DiceHex.Icon),
        IsGeneratorState = true,
        HammerHeight = 1.5f,
        Demonstration = [new() { State = CellState.Dice }],
    };

    readonly DiceHex _die;
    int _tosses;

    public DiceCellState(CellStateSetup setup)
        : base(setup) => _die = Show(new DiceHex(Data.LastDiceValue));

    bool IsNeeded => Grid.IsTutorial || GoalTracker.GetGoalForType(Goal) is { IsComplete: false };

    /// <summary>Where it has left there is only a gap.</summary>
    public override bool CanUsePowerUp => IsNeeded;

    public override bool CanUseFireCracker => IsNeeded;

    /// <summary>Tosses that the board brings along are made unseen.</summary>
    public override void PostInit()
    {
        if (!IsNeeded)
        {
            LeaveGap();
            return;
        }
        int pips = Math.Clamp(Data.PendingDiceValue, 0, 6);
        int needed = GoalTracker.GetRequiredForCellState(State);
        for (; Data.PendingHits > 0 && pips < needed; Data.PendingHits--)
            pips += Roll();
        (Data.PendingHits, Data.PendingDiceValue) = (0, 0);
        if (pips == 0)
            return;
        _die.Show(Data.LastDiceValue);
        Earn(pips);
        GoalUpdated(Goal);
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => React();

    public override void PowerUpUsed() => React();

    public override void GoalCompleted()
    {
        // Where the level began with the goal met there is only a gap.
        if (_die.IsThere())
            Queue(Leave());
    }

    void React()
    {
        if (!IsNeeded)
            return;
        int value = Roll();
        Earn(value);
        _tosses++;
        Queue(Toss(value));
    }

    int Roll() => Data.LastDiceValue = Cell.World.Random.Next(1, 7);

    IEnumerator<Wait> Toss(int value)
    {
        yield return Wait.For(_die.Toss(value));
        _tosses--;
        // What it is tossed for meanwhile comes on top, and the number flies when it is whole.
        if (_tosses > 0)
            yield return Wait.Seconds(DiceHex.NumberFlight);
        else
            yield return Wait.For(FlyToGoal(_die.TakeNumber(), DiceHex.NumberFlight));
    }

    IEnumerator<Wait> Leave()
    {
        yield return Wait.For(_die.Vanish());
        LeaveGap();
    }

    void LeaveGap()
    {
        _die.Destroy();
        Cell.SetCellMeshState(isShown: false, animate: false, isNormalUnlock: false, isLocked: false);
    }
}

sealed class DiceStateData
{
    /// <summary>Tosses with which the board begins.</summary>
    public int PendingHits;

    /// <summary>The face that is up; 0 before the first toss.</summary>
    public int LastDiceValue;

    /// <summary>Pips with which the board begins, tossed but not counted.</summary>
    public int PendingDiceValue;
}
