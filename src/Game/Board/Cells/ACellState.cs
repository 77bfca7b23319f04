using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// The special thing on a cell: a cover, a lock, a machine. The cell asks it what it allows and tells it what happens; the thing answers
/// through <see cref="ICellStateContext"/>. What it leaves alone, its <see cref="CellStateProperties"/> decide.
/// </summary>
public abstract class ACellState(CellStateSetup setup) : ICellHexListener, IFtueDelay
{
    protected ISorting? SortingListener { get; private set; }

    protected IGoalView? GoalViewListener { get; private set; }

    /// <summary>What it was made for and with.</summary>
    protected CellStateSetup Setup => setup;

    protected ICellStateContext Cell => setup.Cell;

    protected LevelGoalTracker GoalTracker => setup.GoalTracker;

    protected GameplaySounds Sounds => setup.Cell.Content.GameplaySounds;

    /// <summary>The neighbours whose clears count, when not all do.</summary>
    public (int Row, int Col)[]? SelectiveNeighborsRequired { get; protected set; }

    public CellState ActualState { get; protected set; } = setup.Cell.State;

    public (int Row, int Col) Index => Cell.GetCellIndex();

    public Vector3 Position => Cell.GetTransform().WorldPosition;

    public CellState CurrentState => Cell.State;

    public int Cost
    {
        get => Cell.GetCost();
        set => Cell.SetCost(value);
    }

    public CellState MechanicState => setup.Properties.MechanicState;

    public float PreAnimDelay => setup.Properties.FtuePreAnimDelay;

    public float PostAnimDelay => setup.Properties.FtuePostAnimDelay;

    public virtual bool IsCellStateActivate => false;

    public virtual bool IsPlaceableState => setup.Properties.IsPlaceableState;

    public virtual bool IsGeneratorState => setup.Properties.IsGeneratorState;

    public virtual bool IsGlobalLocked => setup.Properties.IsGlobalLockedState;

    public virtual bool IsLowerLayerState => setup.Properties.IsLowerLayerState;

    public virtual bool IsTemporaryBlocker => setup.Properties.IsTemporaryBlockedState;

    public virtual bool IsSelfMergeRequired => setup.Properties.IsSelfMergeRequired;

    public virtual bool IsLowerLayerTrapState => setup.Properties.IsLowerLayerTrapState;

    public virtual bool CanHaveLowerLayerState => setup.Properties.CanHaveLowerLayerState;

    public virtual bool IsGeneratorHelperState => setup.Properties.IsGeneratorHelperState;

    public virtual bool IsVisualNonPlaceable => setup.Properties.IsVisualNonPlaceable;

    public virtual bool IsMovingHelperState => setup.Properties.IsMovingHelperState;

    /// <summary>The colours it takes, or none when it takes any.</summary>
    public virtual HexType RequiredTypeForAlgo => Cell.GetRequiredType();

    /// <summary>How many clears beside it it still needs.</summary>
    public virtual int NeighborMergesRequired => 0;

    public virtual bool CanUsePowerUp => true;

    public virtual bool CanUseFireCracker => true;

    /// <summary>It is in the middle of something; the level must not end over it.</summary>
    public virtual bool InTransitionState => false;

    /// <summary>The whole board stands. What overrides this calls it first.</summary>
    public virtual void PostInit(ISorting? sorting, IGoalView? goalView) => (SortingListener, GoalViewListener) = (sorting, goalView);

    /// <summary>It stands on the small board of a demonstration.</summary>
    public virtual void FtueInit(IReadOnlyList<Cell> cells) { }

    /// <summary>A hit landed on the cell.</summary>
    public virtual void PowerUpUsed() { }

    public virtual void PowerUpUsedOfType(PowerUpType type) { }

    public virtual bool CanUsePowerUpOfType(PowerUpType type) => Cost > 0;

    /// <summary>The board has been turned: stay upright.</summary>
    public virtual void RotationBasedOnBoard() { }

    public virtual void FtueUse(Cell current, Cell other) { }

    public virtual void OnBlocksUpdated(Cell cell) { }

    /// <summary>The level is won, and the cell is cleared with all others.</summary>
    public virtual void MergeAll() { }

    /// <summary>It leaves the cell: it lets go of all it listens to.</summary>
    public virtual void OnDestroy() { }

    public virtual Vector3 GetHammerSpawnPosition(Vector3 position) => position;

    /// <summary>A stack is held over a neighbour, or no longer.</summary>
    public virtual void NeighborHighlighted((int Row, int Col) index, bool isOn) { }

    public virtual void TransferHex(Node view) { }

    public Tween FlyToGoal(Vector3 from, LevelGoalType goal) =>
        BlockMergeParticle.Create(from, goal, setup.Properties.TrailColor, setup.Properties.Icon).OnComplete(() => GoalUpdated(goal));

    public void GoalUpdated(LevelGoalType goal) => GoalViewListener?.GoalUpdated(goal);

    public void AllGoalsUpdated(bool canAnimate) => GoalViewListener?.AllGoalsUpdated(canAnimate);

    public void ReValidateSorting() => SortingListener?.ReValidate();

    public virtual void CellMerged(Cell cell, HexType type, int count) { }

    public virtual void NeighbourCellMerged(Cell cell, HexType type, int count) { }
}
