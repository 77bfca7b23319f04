using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// One hole of a mole, which has several. A clear beside the hole where it looks out hits it, and so does a hit; it then comes up in the
/// next one. When nobody needs more hits it stays below.
/// </summary>
sealed class MoleCellState : ACellState<MoleCellStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.Mole)
    {
        Icon = new(() => MoleHex.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.Mole, AdditionalParam = """{"SequenceID":1,"MoleStatus":1}""" },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.Mole,
                AdditionalParam = """{"SequenceID":2}""",
            },
        ],
    };

    const float ShowDelay = 2.7f;
    const float ShowDelayInDemonstration = 1.8f;

    readonly MoleHex _mole;

    bool _isUp;

    public MoleCellState(CellStateSetup setup)
        : base(setup) => _mole = Show(new MoleHex());

    public override bool IsGlobalLocked => !CanBeHit;

    public override bool IsGeneratorState => CanBeHit;

    public override bool CanUsePowerUp => CanBeHit;

    bool CanBeHit => _isUp && !IsGoalCompleted;

    // Its own and all others that the same mole has dug.
    IEnumerable<MoleCellState> Group =>
        Grid.Cells.Values.Select(cell => cell.ACellStateObject).OfType<MoleCellState>().Where(other => other.Data.MoleID == Data.MoleID);

    /// <summary>A mole that was on its way up when the board was kept is up.</summary>
    public override void PostInit()
    {
        // Where it was forgotten it begins in its first hole.
        if (Group.All(other => other.Data.MoleStatus != 1))
            Data.MoleStatus = 1;
        if (Data.MoleStatus != 1 || IsGoalCompleted)
            return;
        _isUp = true;
        _mole.Appear();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => OnMoleHit();

    public override void PowerUpUsed() => OnMoleHit();

    public override void GoalCompleted()
    {
        if (Data.MoleStatus == 1)
            _mole.Hide();
        _isUp = false;
        Data.MoleStatus = 0;
    }

    void OnMoleHit()
    {
        if (!CanBeHit)
            return;
        var next = GetNextMoleCell();
        _isUp = false;
        Data.MoleStatus = 0;
        Earn();
        FlyToGoal(_mole.Head);
        _mole.Hit();
        next.ShowMole();
    }

    // This one only if there is no other.
    MoleCellState GetNextMoleCell()
    {
        MoleCellState[] others = [.. Group.Where(other => other.Data.MoleStatus != 1).OrderBy(other => other.Data.SequenceID)];
        if (others.Length == 0)
            return this;
        return Group.All(other => other.Data.SequenceID == Data.SequenceID)
            ? others.Random()
            : Array.Find(others, other => other.Data.SequenceID > Data.SequenceID) ?? others[0];
    }

    void ShowMole()
    {
        if (IsGoalCompleted)
            return;
        Data.MoleStatus = 1;
        float delay = Grid.IsTutorial ? ShowDelayInDemonstration : ShowDelay;
        _mole.ComeUp(delay);
        Cell.After(delay, () => _isUp = Data.MoleStatus == 1);
    }
}

sealed class MoleCellStateData
{
    /// <summary>Which mole has dug the hole.</summary>
    [RangeRestriction(1, 100)]
    public int MoleID;

    /// <summary>When it is the hole's turn; chance decides if all have the same.</summary>
    [RangeRestriction(1, 100)]
    public int SequenceID;

    /// <summary>1 where the mole is or will be next.</summary>
    [RangeRestriction(0, 1)]
    public int MoleStatus;
}
