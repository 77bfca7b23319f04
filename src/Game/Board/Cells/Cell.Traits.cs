namespace TessaSort.Board;

/// <summary>What a cell allows. The older states are known here; the newer ones answer for themselves.</summary>
public sealed partial class Cell
{
    double _lockedUntil;

    /// <summary>Something on the cell is moving, and the cell waits for it.</summary>
    public bool IsTemporaryLocked => _lockedUntil > 0 && World.Clock.Now < _lockedUntil;

    /// <summary>Stacks may be put here and tiles may come and go.</summary>
    public bool IsPlaceAbleState =>
        State == CellState.Open ? !IsTemporaryLocked
        : AnswersForItself ? ACellStateObject is { IsPlaceableState: true }
        : (IsLowerLayerState || IsLowerLayerTrap) && !IsTemporaryLocked;

    public bool IsAvailable => Blocks.Count == 0 && IsPlaceAbleState;

    public bool IsVacuumPicked => (State == CellState.Open || IsLowerLayerState) && !IsTemporaryLocked;

    public bool IsLowerLayerState => AnswersForItself ? ACellStateObject is { IsLowerLayerState: true } : State == CellState.Grass;

    public bool IsLowerLayerTrap => AnswersForItself ? ACellStateObject is { IsLowerLayerTrapState: true } : State == CellState.HoneyTrap;

    public bool CanHaveLowerLayerState =>
        AnswersForItself ? ACellStateObject is { CanHaveLowerLayerState: true } : State is CellState.Gem or CellState.Doll;

    public bool IsTemporaryBlocker =>
        AnswersForItself
            ? ACellStateObject is { IsTemporaryBlocker: true }
            : State switch
            {
                CellState.Wood or CellState.Ice or CellState.FridgeCan or CellState.FireCracker => true,
                >= CellState.Playpen and <= CellState.BirdNest => true,
                CellState.Doll or CellState.Drone or CellState.Safe => true,
                >= CellState.Jelly and <= CellState.CupboardSecondary => true,
                CellState.DroneHandler => ACellStateObject is { CanUsePowerUp: true },
                _ => false,
            };

    public bool IsGlobalLocked =>
        IsTemporaryLocked
        || (
            AnswersForItself
                ? ACellStateObject is { IsGlobalLocked: true }
                : State switch
                {
                    CellState.RV or CellState.Cost or CellState.LockHighRise => true,
                    CellState.WaitingCell or CellState.WaitingCellStack or CellState.Curtain or CellState.DronePad => true,
                    CellState.DroneHandler => ACellStateObject is not { CanUsePowerUp: true },
                    _ => false,
                }
        );

    public bool IsGeneratorState =>
        AnswersForItself
            ? ACellStateObject is { IsGeneratorState: true }
            : State is CellState.Camera or CellState.Toaster or CellState.Pearl or CellState.GeneratorNuts;

    public bool IsGeneratorHelperState =>
        AnswersForItself ? ACellStateObject is { IsGeneratorHelperState: true } : State == CellState.BoxingGlove;

    public bool IsMovingHelperState => AnswersForItself && ACellStateObject is { IsMovingHelperState: true };

    public bool IsVisualNonPlaceable => State == CellState.RV || ACellStateObject is { IsVisualNonPlaceable: true };

    public bool IsCellStateActivate => ACellStateObject is { IsCellStateActivate: true };

    /// <summary>Something goes on here that may still change the board.</summary>
    public bool InTransitionState => IsTemporaryLocked || ACellStateObject is { InTransitionState: true };

    public CellState MechanicState => ACellStateObject?.MechanicState ?? State;

    /// <summary>How many clears beside it the cell still needs.</summary>
    public int NeighborMergesRequired =>
        State switch
        {
            CellState.SnakeBody or CellState.SnakeTail => Cost,
            CellState.Playpen => Blocks.Count,
            _ when IsTemporaryBlocker => Cost,
            _ when IsGeneratorState => Content.LevelGoalTracker.GetRequiredForCellState(State),
            _ when IsGeneratorHelperState || IsMovingHelperState => 3,
            _ => 0,
        };

    /// <summary>How many clears on itself it still needs.</summary>
    public int SelfMergesRequired => State == CellState.Grass ? Cost : 0;

    /// <summary>The colours it takes, or none when it takes any.</summary>
    public HexType RequiredTypeForAlgo =>
        State == CellState.Playpen
            ? HexTypes.GetTypeFromBlocks(Blocks.Select(block => block.HexType))
            : ACellStateObject?.RequiredTypeForAlgo ?? RequiredType;

    public (int Row, int Col)[]? SelectiveNeighborsRequired => ACellStateObject?.SelectiveNeighborsRequired;

    bool AnswersForItself => State is CellState.RainbowLauncher or (>= CellState.Dice and <= CellState.Drill) or CellState.Rabbit;

    public void LockCellForSeconds(float seconds) => _lockedUntil = World.Clock.Now + seconds;

    public void ForceUnlockCell() => _lockedUntil = 0;
}
