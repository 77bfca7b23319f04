using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>What the rules have to know of a special thing, as its maker says it.</summary>
public record CellStateProperties(CellState State)
{
    /// <summary>Stacks may be put on it.</summary>
    public bool IsPlaceableState { get; init; }

    /// <summary>It helps those that make goal items.</summary>
    public bool IsGeneratorHelperState { get; init; }

    /// <summary>It makes goal items.</summary>
    public bool IsGeneratorState { get; init; }

    /// <summary>It is in the way until it is cleared.</summary>
    public bool IsTemporaryBlockedState { get; init; }

    /// <summary>It lies under the stack, as grass does.</summary>
    public bool IsLowerLayerState { get; init; }

    public bool IsLowerLayerTrapState { get; init; }

    public bool CanHaveLowerLayerState { get; init; }

    /// <summary>Nothing reaches it.</summary>
    public bool IsGlobalLockedState { get; init; }

    public bool IsSelfMergeRequired { get; init; }

    public bool IsMovingHelperState { get; init; }

    public bool IsVisualNonPlaceable { get; init; }

    /// <summary>Pauses of the demonstration before and after it does something.</summary>
    public float FtuePreAnimDelay { get; init; }

    public float FtuePostAnimDelay { get; init; }

    /// <summary>What its goal is shown by, and the colour of the trail when that flies there.</summary>
    public Picture? Icon { get; init; }

    public Color TrailColor { get; init; } = Color.White;

    /// <summary>The state under which the thing is introduced, when several belong together.</summary>
    public CellState MechanicState { get; init; } = State;
}
