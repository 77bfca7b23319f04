using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

public delegate void ExecuteBooster();

public delegate void SortEventHandler(object holder, bool status);

/// <summary>
/// Keeps the board in play: after every change it lets tiles flow, clears full stacks and, when nothing can move any more, ends the
/// level. One step a frame, in this order.
/// </summary>
public sealed class TessaSortMerge(BoardContent content, IBoardListener listener, Node board, Camera camera) : Node, IFrame
{
    /// <summary>So many tiles of one colour on top of a stack are cleared.</summary>
    public const int MergeTarget = 10;

    readonly Pause _pause = new();
    bool _wasPaused;
    bool _isFlying;
    bool _isWaiting;
    bool _completeStarted;
    int _mergeQueue;
    int _unsettled;
    double _restsUntil;

    /// <summary>A booster has been used.</summary>
    public static event ExecuteBooster? BoosterExecute;

    /// <summary>Somebody wants the board to hold still, or no longer; it goes on when nobody does.</summary>
    public static event SortEventHandler? PauseSortingEvent;

    public bool ShouldCheckSort { get; private set; }

    public bool ShouldCheckFail { get; private set; }

    public bool ShouldCheckMerge { get; private set; }

    public bool IsSorting => _isFlying || _pause.IsOn;

    public bool IsMerging => _mergeQueue > 0;

    public bool IsFail { get; set; }

    public bool IsComplete { get; set; }

    /// <summary>When something was last cleared or a booster used, in engine time.</summary>
    public double LastActionTime { get; private set; }

    GridSystem Grid => content.GridSystem;

    // Stacks are put down faster than their tiles flow.
    bool IsHurried => _unsettled > 1;

    // Tiles gather before they are cleared. Who drops one stack after the other would keep them gathering for ever.
    bool IsOverdue => ShouldCheckMerge && IsHurried && Grid.Cells.Values.Any(static cell => cell.IsMergeAble(MergeTarget));

    public static void UseBooster() => BoosterExecute.Tell(static listener => listener());

    /// <inheritdoc cref="PauseSortingEvent"/>
    public static void PauseSorting(object holder, bool status) => PauseSortingEvent.Tell(listener => listener(holder, status));

    /// <summary>A stack falls onto the board; nothing flows before it lies.</summary>
    public void AddedHex()
    {
        // A quick hand shall not keep the board waiting.
        if (World.Clock.Now >= _restsUntil)
            _restsUntil = World.Clock.Now + GridSystem.FallTime;
        _unsettled++;
        CheckEverything();
    }

    public void CheckEverything() => ShouldCheckSort = ShouldCheckFail = ShouldCheckMerge = true;

    public void DontCheckAnything() => ShouldCheckSort = ShouldCheckFail = ShouldCheckMerge = false;

    public void ReValidate()
    {
        if (!CompleteWhenMet(0))
            CheckEverything();
    }

    public void Frame()
    {
        if (_wasPaused && !_pause.IsOn)
        {
            _wasPaused = false;
            ReValidate();
        }
        if (IsFail || IsComplete)
            DontCheckAnything();
        else if (IsSorting || World.Clock.Now < _restsUntil)
            return;
        else if (ShouldCheckSort && !IsOverdue)
            CheckSort();
        else if (ShouldCheckMerge)
            CheckMerge();
        else if (ShouldCheckFail && !IsMerging)
            CheckFail();
    }

    protected override void Enabled()
    {
        content.ReValidateSorting.Handler += ReValidate;
        PauseSortingEvent += ChangeSortingStatus;
        BoosterExecute += BoosterExecuted;
    }

    protected override void Disabled()
    {
        content.ReValidateSorting.Handler -= ReValidate;
        PauseSortingEvent -= ChangeSortingStatus;
        BoosterExecute -= BoosterExecuted;
    }

    void ChangeSortingStatus(object holder, bool isPaused)
    {
        _pause.Set(holder, isPaused);
        _wasPaused = true;
    }

    void BoosterExecuted() => LastActionTime = World.Clock.Now;

    void CheckSort()
    {
        ShouldCheckSort = false;
        var move = Search() ?? content.TessaSortAlgoLegacy.Sort();
        if (move is not { } found)
        {
            _unsettled = 0;
            return;
        }
        _isFlying = true;
        ShouldCheckFail = ShouldCheckMerge = true;
        found.Destination.AddBlocksFromCell(found.Source, Landed, IsHurried);
    }

    (Cell Source, Cell Destination)? Search()
    {
        if (!content.IsNewSortingAlgoEnabled && !content.LevelGoalTracker.HasSpecialTiles())
            return null;
        try
        {
            return content.TessaSortAlgoRecursive.Sort(Grid, content.Tray?.GetTopTrayTypes() ?? []);
        }
        catch (Exception exception)
        {
            Log.Error("ALGO", exception);
            return null;
        }
    }

    void Landed()
    {
        _isFlying = false;
        ReValidate();
    }

    void CheckMerge()
    {
        ShouldCheckMerge = false;
        var full = Grid.Cells.Values.Where(cell => cell.IsMergeAble(MergeTarget)).ToList();
        foreach (var cell in full)
        {
            // An earlier clear may have emptied or changed it.
            if (!cell.IsMergeAble(MergeTarget))
                continue;
            _mergeQueue++;
            float time = cell.Merge(Merged, updateNeighbours: true);
            LastActionTime = World.Clock.Now;
            if (CompleteWhenMet(time))
                break;
        }
        WeeklyQuestEvents.StacksMerged(full.Count);
    }

    void Merged()
    {
        _mergeQueue--;
        if (!IsComplete)
            ReValidate();
    }

    void CheckFail()
    {
        var cells = Grid.Cells.Values;
        // What is still moving may make room, and its tiles may flow again when it has settled.
        if (cells.Any(cell => cell.InTransitionState))
        {
            _isWaiting = true;
            return;
        }
        if (_isWaiting)
        {
            _isWaiting = false;
            CheckEverything();
            return;
        }
        ShouldCheckFail = false;
        if (cells.Count == 0 || Grid.EmptyCellCount > 0)
            return;
        foreach (var cell in cells)
        {
            if (cell.State != CellState.Open || cell.Blocks.Count == 0)
                continue;
            if (cell.TopType != HexType.Car && cell.Neighbours.Any(other => other.State == CellState.Open && other.TopType == cell.TopType))
            {
                ShouldCheckSort = true;
                return;
            }
            if (cell.IsMergeAble(MergeTarget))
            {
                ShouldCheckMerge = true;
                return;
            }
        }
        IsFail = true;
        listener.Fail(FailReason.out_of_space);
    }

    bool CompleteWhenMet(float delay)
    {
        if (IsComplete || !listener.CheckLevelComplete())
            return IsComplete;
        CompleteAnimation(delay);
        return true;
    }

    void CompleteAnimation(float delay)
    {
        DontCheckAnything();
        IsComplete = true;
        if (_completeStarted)
            return;
        _completeStarted = true;
        this.After(delay + 0.5f, Celebrate);
    }

    // The board draws back and spins while all that is left on it is cleared.
    void Celebrate()
    {
        listener.CompleteAnimationStarted();
        board.RotateBy(new(0, 360, 0), 10).Eased(Ease.Linear).Repeated(-1).OnUpdate(Grid.HasTurned);
        camera.SizeTo(camera.Size * 1.3f, 1).OnComplete(MergeAllCells);
    }

    void MergeAllCells()
    {
        float longest = 0.3f;
        foreach (var cell in Grid.Cells.Values)
            longest = MathF.Max(longest, cell.MergeAll());
        this.After(longest / 2, listener.CompleteAnimationCompleted);
    }
}
