using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A bolt with three coloured nuts. A clear beside it unscrews the lowest nut in its colour and with it all above, a hit the uppermost one,
/// and new nuts come from below. The cell's own number says how many colours they may have.
/// </summary>
sealed class GeneratorNutsCellState : ACellState<GeneratorNutsStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.GeneratorNuts)
    {
        Icon = new(() => GeneratorNutsHex.Icon),
        HammerHeight = 2,
        Demonstration = [new() { State = CellState.GeneratorNuts, Probability = 3 }],
    };

    // For this long a bolt that has lost all its nuts at once takes no clears.
    const float BareTime = 3;

    readonly GeneratorNutsHex _bolt;

    // The last so many have not come up yet.
    int _missing;

    public GeneratorNutsCellState(CellStateSetup setup)
        : base(setup)
    {
        Nuts.RemoveAll(type => type is < HexType.Red or > HexType.Black || !int.IsPow2((int)type));
        if (IsGoalCompleted)
            Nuts.Clear();
        else
            Refill();
        ShowColors();
        _bolt = Show(new GeneratorNutsHex(Nuts));
    }

    List<HexType> Nuts => Data.HexTypes;

    // Those that a clear can have now.
    List<HexType> Ready => [.. Nuts.SkipLast(_missing)];

    public override void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        if (!Cell.IsTemporaryLocked)
            Unscrew(Ready.LastIndexOf(type) + 1);
    }

    public override void PowerUpUsed() => Unscrew(1);

    public override void GoalCompleted()
    {
        Nuts.Clear();
        ShowColors();
        Queue(_bolt.Drop());
    }

    void Unscrew(int count)
    {
        if (count == 0 || IsGoalCompleted)
            return;
        int wanted = GoalTracker.GetGoalForType(Goal) is { } goal ? goal.Target - goal.Achieved : int.MaxValue;
        int earned = Math.Min(count, wanted);
        Nuts.RemoveRange(0, count);
        Refill();
        _missing += count;
        ShowColors();
        if (_missing >= GeneratorNutsHex.Places)
            Cell.LockCellForSeconds(BareTime);
        // After the last one that is wanted no more come up; those before it need theirs, even if the goal is full by then.
        Queue(Steps(earned, earned == wanted ? [] : Nuts[^count..]));
        Earn(earned);
    }

    IEnumerator<Wait> Steps(int count, List<HexType> next)
    {
        yield return Wait.For(_bolt.Loosen(count));
        for (int i = 0; i < count; i++)
        {
            yield return Wait.For(_bolt.Unscrew());
            FlyToGoal(_bolt.TakeNut()).OnComplete(Feedbacks.Instance.NutCollect.Play);
        }
        if (next.Count == 0)
            yield break;
        yield return Wait.Seconds(HexCollectionAnimation.FlightTime);
        foreach (var type in next)
        {
            yield return Wait.For(_bolt.PushUp(type));
            _missing--;
        }
        ShowColors();
        ReValidateSorting();
    }

    void Refill()
    {
        while (Nuts.Count < GeneratorNutsHex.Places)
            Nuts.Add(NewColor());
        Nuts.RemoveRange(GeneratorNutsHex.Places, Nuts.Count - GeneratorNutsHex.Places);
    }

    // One that no other nut has, if there is such.
    HexType NewColor()
    {
        int colors = Math.Clamp(Cell.ParamOne, 0, ColorsInPlay);
        HexType[] free = [.. Enumerable.Range(0, colors).Select(HexTypes.TypeFromInt).Except(Nuts)];
        return free.Length > 0 ? free.Random()
            : Nuts.Count > 0 ? Nuts.Random()
            : HexType.Red;
    }

    void ShowColors() => Cell.RequiredType = HexTypes.GetTypeFromBlocks(Ready);
}
