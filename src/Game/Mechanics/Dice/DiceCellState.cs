using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A die. Each clear beside it and each hit tosses it once, one after the other, and its goal gets as many pips as it shows. When that is
/// met all dice leave, but nothing can be put where they stood.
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

    public DiceCellState(CellStateSetup setup)
        : base(setup) => _die = Show(new DiceHex(Data.LastDiceValue));

    bool IsNeeded => Grid.IsTutorial || GoalTracker.GetGoalForType(Goal) is { IsComplete: false };

    /// <summary>Tosses that were still to come when the board was kept are made unseen.</summary>
    public override void PostInit()
    {
        if (!IsNeeded)
        {
            LeaveGap();
            return;
        }
        int pips = Math.Max(0, Data.PendingDiceValue);
        for (int needed = GoalTracker.GetRequiredForCellState(State); Data.PendingHits > 0 && pips < needed; )
            pips += Roll();
        (Data.PendingHits, Data.PendingDiceValue) = (0, 0);
        if (pips == 0)
            return;
        _die.Show(Data.LastDiceValue);
        Earn(pips);
        GoalUpdated(Goal);
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => AskForToss();

    public override void PowerUpUsed() => AskForToss();

    public override void GoalCompleted() => Queue(Leave());

    void AskForToss()
    {
        if (!IsNeeded)
            return;
        Data.PendingHits++;
        Queue(Toss());
    }

    int Roll()
    {
        Data.PendingHits--;
        return Data.LastDiceValue = Cell.World.Random.Next(1, 7);
    }

    IEnumerator<Wait> Toss()
    {
        // The level is won when the player has seen the number, not while the die is in the air.
        yield return Wait.Frame;
        if (!IsNeeded)
            yield break;
        int value = Roll();
        Earn(value);
        yield return Wait.For(_die.Toss(value));
        yield return Wait.For(FlyToGoal(_die.TakeNumber(), DiceHex.NumberFlight));
        ReValidateSorting();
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
    /// <summary>Tosses that are still to come.</summary>
    public int PendingHits;

    /// <summary>The face that is up; 0 before the first toss.</summary>
    public int LastDiceValue;

    /// <summary>Pips that were tossed and not counted.</summary>
    public int PendingDiceValue;
}
