using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// The rules of the special thing on a cell: a cover, a lock, a machine. The board asks it what it allows and tells it what happens, and
/// what it leaves alone its <see cref="CellStateProperties"/> decide. It needs to listen to no event: it hears of everything as long as
/// its cell is in its state.
/// </summary>
public abstract class ACellState(CellStateSetup setup)
{
    readonly List<Node> _views = [];
    readonly Queue<IEnumerator<Wait>> _waiting = [];
    readonly List<Clear> _clears = [];
    Routine? _work;

    /// <summary>What it was made for and with.</summary>
    protected CellStateSetup Setup => setup;

    protected Cell Cell => setup.Cell;

    protected GridSystem Grid => Cell.Grid;

    protected LevelGoalTracker GoalTracker => Grid.GoalTracker;

    protected GameplaySounds Sounds => setup.Cell.Content.GameplaySounds;

    internal CellState State => setup.State;

    internal CellStateProperties Properties => setup.Properties;

    /// <summary>What it keeps beyond the numbers of its cell.</summary>
    internal virtual string? Record => null;

    /// <summary>Why it was set off last. What it hits or makes because of that has the same cause.</summary>
    protected internal Cause Cause { get; internal set; } = new();

    /// <summary>It has been told that the whole board stands.</summary>
    internal bool IsSettled { get; set; }

    /// <summary>What is left to do until it opens.</summary>
    public int Cost
    {
        get => Cell.Cost;
        set => Cell.Cost = value;
    }

    /// <summary>How many colours the player can get at the moment: the first of all.</summary>
    protected int ColorsInPlay => GoalTracker.LevelConfig?.ThresholdAt(Cell.Content.TotalHexCreatedInLevel)?.MaxTypes ?? 3;

    /// <summary>One of them, by its index.</summary>
    protected int RandomColor() => Cell.World.Random.Next(ColorsInPlay);

    /// <summary>The goal for which its items count.</summary>
    public LevelGoalType Goal => LevelGoalTypes.GetGoalCountedBy(setup.State);

    /// <summary>Nobody needs more of its items.</summary>
    public bool IsGoalCompleted => GoalTracker.IsGoalTypeCompleted(Goal);

    public virtual bool IsCellStateActivate => false;

    public virtual bool IsPlaceableState => Properties.IsPlaceableState;

    public virtual bool IsGeneratorState => Properties.IsGeneratorState;

    public virtual bool IsGlobalLocked => Properties.IsGlobalLockedState;

    public virtual bool IsLowerLayerState => Properties.IsLowerLayerState;

    public virtual bool IsTemporaryBlocker => Properties.IsTemporaryBlockedState;

    public virtual bool IsLowerLayerTrapState => Properties.IsLowerLayerTrapState;

    public virtual bool CanHaveLowerLayerState => Properties.CanHaveLowerLayerState;

    public virtual bool IsGeneratorHelperState => Properties.IsGeneratorHelperState;

    public virtual bool IsVisualNonPlaceable => Properties.IsVisualNonPlaceable;

    public virtual bool IsMovingHelperState => Properties.IsMovingHelperState;

    /// <summary>The neighbours whose clears count, when not all do.</summary>
    public virtual (int Row, int Col)[]? SelectiveNeighborsRequired => null;

    /// <summary>The colours it takes, or none when it takes any.</summary>
    public virtual HexType RequiredTypeForAlgo => Cell.RequiredType;

    /// <summary>How many clears beside it it still needs.</summary>
    public virtual int NeighborMergesRequired =>
        IsTemporaryBlocker ? Cost
        : IsGeneratorState ? GoalTracker.GetRequiredForCellState(setup.State)
        : IsGeneratorHelperState || IsMovingHelperState ? 3
        : 0;

    public virtual bool CanUsePowerUp => true;

    public virtual bool CanUseFireCracker => true;

    /// <summary>Only of those that are <see cref="CellStateProperties.IsChoosyAboutHits"/>.</summary>
    public virtual bool CanUsePowerUpOfType(PowerUpType type) => Cost > 0;

    /// <summary>Something goes on that may still change the board; the level must not end over it.</summary>
    public virtual bool InTransitionState => _work is { IsOver: false };

    /// <summary>The whole board stands, and other cells can be looked for.</summary>
    public virtual void PostInit() { }

    /// <summary>The player has tapped its cell.</summary>
    public virtual void Tapped() { }

    /// <summary>A hit landed on the cell.</summary>
    public virtual void PowerUpUsed() { }

    public virtual void PowerUpUsedOfType(PowerUpType type) { }

    /// <summary>Tiles of its own cell were cleared.</summary>
    public virtual void CellMerged(Cell cell, HexType type, int count) { }

    /// <summary>Tiles were cleared beside it. What it does not do at once comes with <see cref="NeighboursMerged"/>.</summary>
    public virtual void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        if (_clears.Count == 0)
            Cell.After(0, TellClears);
        _clears.Add(new(cell, type, count));
    }

    /// <summary>All that was cleared beside it in one frame.</summary>
    protected virtual void NeighboursMerged(IReadOnlyList<Clear> clears) { }

    /// <summary>Tiles were cleared anywhere, on a cell or, when it is none, by a hit. They have been counted.</summary>
    public virtual void AnyCellMerged(Cell? cell, HexType type, int count) { }

    /// <summary>The player has put a stack on any cell.</summary>
    public virtual void HexPlaced(Cell cell) { }

    /// <summary>Tiles have flown from one cell to another.</summary>
    public virtual void HexAdded(Cell source, Cell destination, HexType type, int count) { }

    /// <summary>A hit landed on any special cell.</summary>
    public virtual void PowerUpApplied(Cell cell) { }

    /// <summary>The last item that its goal needed was earned, here or elsewhere.</summary>
    public virtual void GoalCompleted() { }

    /// <summary>A stack is held over a neighbour, or no longer.</summary>
    public virtual void NeighborHighlighted((int Row, int Col) index, bool isOn)
    {
        var way = Vector3.Normalize(Grid.CellPosAtIndex(index) - Cell.WorldPosition);
        // Some turn with the board.
        foreach (var view in _views.OfType<MechanicHex>())
            view.Notice(isOn ? Vector3.Transform(way, Quaternion.Inverse(view.WorldRotation)) : null);
    }

    /// <summary>Tiles were put on its cell.</summary>
    public virtual void OnBlocksUpdated(Cell cell) { }

    /// <summary>The board has been turned.</summary>
    public virtual void RotationBasedOnBoard()
    {
        foreach (var view in _views.OfType<MechanicHex>())
            view.StayUpright();
    }

    /// <summary>The level is won, and the cell is cleared with all others.</summary>
    public virtual void MergeAll() { }

    /// <summary>The board is kept: what is done but still shows its last animation may say what comes after it.</summary>
    public virtual void BoardKept(CellData data, BoardStateInfo board) { }

    /// <summary>It leaves the cell, and its views and its work with it.</summary>
    public virtual void OnDestroy()
    {
        _work?.Stop();
        foreach (var view in _views)
            if (view.Parent == Cell && view is not MechanicHex { IsLeaving: true })
                view.Destroy();
    }

    public virtual Vector3 GetHammerSpawnPosition(Vector3 position) => position + new Vector3(0, Properties.HammerHeight, 0);

    public void GoalUpdated(LevelGoalType goal) => Cell.TellGoalView(goal);

    public void ReValidateSorting() => Cell.Content.ReValidateSorting.Invoke();

    /// <summary>
    /// Items of its goal are earned, and count from this moment; the number on the display follows when <see cref="FlyToGoal(Node, float)"/>
    /// has brought their picture there.
    /// </summary>
    protected void Earn(int count = 1) => GoalTracker.ItemCollected(setup.State, count);

    /// <summary>The picture of an earned item flies to its goal, whose number then changes: at once, or as a part of a sequence.</summary>
    protected Tween FlyToGoal(Vector3 from) =>
        Grid.IsTutorial
            ? Cell.Run(new Tween(0))
            : BlockMergeParticle.Create(from, Goal, Properties.TrailColor, Properties.Icon?.Value).OnComplete(() => GoalUpdated(Goal));

    /// <summary>The same, with the thing itself.</summary>
    protected Tween FlyToGoal(Node item, float time = HexCollectionAnimation.FlightTime) =>
        Grid.IsTutorial
            ? item.ScaleTo(0, time).Eased(Ease.InBack).OnComplete(item.Destroy)
            : HexCollectionAnimation.Play(item, Goal, time).OnComplete(() => GoalUpdated(Goal));

    /// <summary>
    /// Something flies over the board and is gone when it has landed on a cell, which nobody else can take meanwhile. It lands also when
    /// the one who threw it has left.
    /// </summary>
    protected Tween Throw(Node item, Cell target, float time = 0.8f, float height = 5)
    {
        // It is taken until the thing lies there: by time alone it would be free a frame before.
        target.LockCellForSeconds(time + 1, item);
        return Throw(item, target.ToWorld(new(0, (target.Blocks.Count + 1) * Block.YDelta, 0)), time, height)
            .OnComplete(() => target.ForceUnlockCell(item));
    }

    /// <summary>The same, to any point of the world.</summary>
    protected Tween Throw(Node item, Vector3 target, float time = 0.8f, float height = 5)
    {
        var board = Cell.Parent!;
        board.Add(item, keepWorldPlace: true);
        return item.JumpTo(board.FromWorld(target), height, 1, time).Eased(Ease.InOutSine).OnKill(Land);

        // Unless it is now the look of the cell where it has landed.
        void Land()
        {
            if (item.Parent == board)
                item.Destroy();
        }
    }

    /// <summary>Puts its look on the cell; it goes with the thing. What flew or drove here stays where it is.</summary>
    protected T Show<T>(T view)
        where T : Node
    {
        _views.Add(view);
        return Cell.Add(view, keepWorldPlace: view.Parent is not null);
    }

    /// <summary>What covers a stack hides the symbol there, and carries a sign with the same one.</summary>
    /// <param name="tiles">How many there are, or will be.</param>
    protected ColorSymbol? ShowSign(int tiles) =>
        tiles > 0 && Cell.Blocks[tiles - 1] is { IsCar: false, HexType: var color }
            ? Show(new ColorSymbol(color, 0.7f, hasTile: true) { Position = new(0, (tiles + 1) * Block.YDelta, 0) })
            : null;

    /// <summary>
    /// Goes through these steps as soon as all that were queued before them are through, whatever becomes of its view. The level does not
    /// end meanwhile.
    /// </summary>
    protected void Queue(IEnumerator<Wait> steps)
    {
        _waiting.Enqueue(steps);
        if (_work is not { IsOver: false })
            _work = Cell.Run(Work());
    }

    void TellClears()
    {
        Clear[] clears = [.. _clears];
        _clears.Clear();
        Cell.Ask(thing =>
        {
            if (thing == this)
                NeighboursMerged(clears);
        });
    }

    IEnumerator<Wait> Work()
    {
        while (_waiting.TryDequeue(out var next))
            yield return Wait.Guarded(next);
    }
}

/// <summary>Tiles of a colour that were cleared on a cell.</summary>
public readonly record struct Clear(Cell Cell, HexType Type, int Count);

/// <summary>
/// A special thing that remembers more than the numbers of its cell: its data is kept with the board by itself, and is a fresh record when
/// there was none, or none that can be read.
/// </summary>
public abstract class ACellState<TRecord>(CellStateSetup setup) : ACellState(setup)
    where TRecord : class, new()
{
    // Of hits that a board may bring along unanswered: more would keep it busy for ever.
    const int MostOwed = 12;

    protected TRecord Data { get; } = Read(setup.Cell.AdditionalParam);

    internal sealed override string Record => Json.Write(Data);

    static TRecord Read(string json)
    {
        var record = CellUtilities.FromJsonOrDefault<TRecord>(json);
        if (record is IOwing owing)
            owing.Owed = Math.Clamp(owing.Owed, 0, MostOwed);
        return record;
    }
}

/// <summary>The record of a special thing that answers one hit after the other, and so may owe some when its board is kept.</summary>
public interface IOwing
{
    ref int Owed { get; }
}
