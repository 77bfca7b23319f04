namespace TessaSort.Board;

/// <summary>What a cell allows: its special thing answers, and without one the properties of its state.</summary>
public sealed partial class Cell
{
    // Who holds the cell still, and until when.
    readonly Dictionary<object, double> _locks = [];

    /// <summary>Something on the cell is moving, and the cell waits for it.</summary>
    public bool IsTemporaryLocked
    {
        get
        {
            if (_locks.Count == 0)
                return false;
            foreach (double end in _locks.Values)
                if (World.Clock.Now < end)
                    return true;
            _locks.Clear();
            return false;
        }
    }

    /// <summary>Stacks may be put here and tiles may come and go.</summary>
    public bool IsPlaceAbleState => (Thing?.IsPlaceableState ?? Properties.IsPlaceableState) && !IsTemporaryLocked;

    public bool IsAvailable => Blocks.Count == 0 && IsPlaceAbleState;

    public bool IsVacuumPicked => (State == CellState.Open || IsLowerLayerState) && !IsTemporaryLocked;

    public bool IsLowerLayerState => Thing?.IsLowerLayerState ?? Properties.IsLowerLayerState;

    public bool IsLowerLayerTrap => Thing?.IsLowerLayerTrapState ?? Properties.IsLowerLayerTrapState;

    public bool CanHaveLowerLayerState => Thing?.CanHaveLowerLayerState ?? Properties.CanHaveLowerLayerState;

    public bool IsTemporaryBlocker => Thing?.IsTemporaryBlocker ?? Properties.IsTemporaryBlockedState;

    public bool IsGlobalLocked => IsTemporaryLocked || (Thing?.IsGlobalLocked ?? Properties.IsGlobalLockedState);

    public bool IsGeneratorState => Thing?.IsGeneratorState ?? Properties.IsGeneratorState;

    public bool IsGeneratorHelperState => Thing?.IsGeneratorHelperState ?? Properties.IsGeneratorHelperState;

    public bool IsMovingHelperState => Thing?.IsMovingHelperState ?? Properties.IsMovingHelperState;

    public bool IsVisualNonPlaceable => Thing?.IsVisualNonPlaceable ?? Properties.IsVisualNonPlaceable;

    public bool IsCellStateActivate => Thing is { IsCellStateActivate: true };

    /// <summary>Something goes on here that may still change the board.</summary>
    public bool InTransitionState => IsTemporaryLocked || ACellStateObject is { InTransitionState: true };

    /// <summary>The thing that was here still says goodbye. Who wants to put another one here shall wait, or the player misses what he got.</summary>
    public bool IsBeingLeft => Thing is null && ACellStateObject is { InTransitionState: true };

    public CellState MechanicState => Properties.MechanicState;

    /// <summary>How many clears beside it the cell still needs.</summary>
    public int NeighborMergesRequired => Thing?.NeighborMergesRequired ?? (IsTemporaryBlocker ? Cost : 0);

    /// <summary>How many clears on itself it still needs.</summary>
    public int SelfMergesRequired => State == CellState.Grass ? Cost : 0;

    /// <summary>The colours it takes, or none when it takes any.</summary>
    public HexType RequiredTypeForAlgo => Thing?.RequiredTypeForAlgo ?? RequiredType;

    public (int Row, int Col)[]? SelectiveNeighborsRequired => Thing?.SelectiveNeighborsRequired;

    CellStateProperties Properties => Content.CellStateFactory.GetCellStateProperty(State);

    /// <summary>The special thing, as long as the cell is in its state: one that has opened its cell only shows its last animation.</summary>
    ACellState? Thing => ACellStateObject is { } thing && thing.State == State ? thing : null;

    /// <summary>Who locks another's cell says who he is, and so never ends the lock of a third.</summary>
    public void LockCellForSeconds(float seconds, object? holder = null) => _locks[holder ?? this] = World.Clock.Now + seconds;

    public void ForceUnlockCell(object? holder = null) => _locks.Remove(holder ?? this);
}
