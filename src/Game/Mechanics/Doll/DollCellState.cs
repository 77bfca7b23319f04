using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// Dolls within a doll, as many as its cost. Each clear beside it and each hit opens the outer one, and the next jumps out onto a free
/// neighbour, or stays where there is none. The last one is collected. The cell's own number is how late it appears.
/// </summary>
sealed class DollCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Doll)
    {
        Icon = new(() => DollHex.Icon),
        HammerHeight = 2,
        MostNumber = 10,
    };

    // Clears do not count for so long after one that did.
    const float StepTime = 1;

    readonly DollHex _doll;
    bool _isAsked;

    public DollCellState(CellStateSetup setup)
        : base(setup)
    {
        bool isJumping = setup.View is DollHex;
        _doll = Show(setup.View as DollHex ?? new DollHex(Cost));
        float delay = Cell.ParamOne < 1 ? 0 : Cell.ParamOne + 0.5f;
        Cell.ParamOne = 0;
        Cell.LockCellForSeconds(isJumping ? StepTime : delay + 0.1f);
        Queue(isJumping ? Land() : _doll.Appear(delay));
    }

    /// <summary>Nothing stands where there is no doll.</summary>
    public override void PostInit()
    {
        if (Cost < 1)
            MakeWay();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        if (!Cell.IsTemporaryLocked)
            Ask();
    }

    public override void PowerUpUsed() => Ask();

    // All that asks while one opens makes one more step. It counts at once, however soon the game ends.
    void Ask()
    {
        if (_isAsked || Cost == 0)
            return;
        _isAsked = true;
        if (--Cost == 0)
            Earn();
        Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        if (!_isAsked)
            yield break;
        Cell.LockCellForSeconds(StepTime);
        // What was cleared has made room by then.
        yield return Wait.Frame;
        while (_isAsked)
        {
            _isAsked = false;
            if (Cost == 0)
            {
                _doll.FlyAway(doll => FlyToGoal(doll));
                MakeWay();
                yield break;
            }
            var free = Cell.Neighbours.Where(CellUtilities.FreeCells).ToList();
            if (free.Count > 0)
            {
                JumpTo(free.Random());
                MakeWay();
                yield break;
            }
            yield return Wait.For(_doll.Shed(Cost));
            ReValidateSorting();
        }
    }

    void JumpTo(Cell target)
    {
        var next = Cell.Add(new DollHex(Cost));
        target.UpdateCellDataCurrentState(Cost, CellState.Doll, HexType.None, 0, "{}");
        target.StateReAssign(next);
        _doll.Empty();
    }

    void MakeWay()
    {
        Cell.ChangeCellDataToNextState();
        Cell.StateReAssign();
        Cell.After(StepTime, ReValidateSorting);
    }

    IEnumerator<Wait> Land()
    {
        yield return Wait.For(_doll.JumpHome());
        ReValidateSorting();
    }
}
