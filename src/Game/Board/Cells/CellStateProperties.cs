using TessaSort.Engine.Pictures;
using static TessaSort.Board.CellState;

namespace TessaSort.Board;

/// <summary>
/// What the board has to know of a special thing. It follows from the state, also when nobody has built the thing yet; whoever builds it
/// says only what differs, and overrides in his <see cref="ACellState"/> what changes while it is played.
/// </summary>
public record CellStateProperties(CellState State)
{
    /// <summary>Stacks may be put on it.</summary>
    public bool IsPlaceableState { get; init; } = State is Open or Grass or HoneyTrap;

    /// <summary>It helps those that make goal items.</summary>
    public bool IsGeneratorHelperState { get; init; } = State is BoxingGlove;

    /// <summary>It makes goal items.</summary>
    public bool IsGeneratorState { get; init; } = State is Camera or Toaster or Pearl or GeneratorNuts;

    /// <summary>It is in the way until it is cleared.</summary>
    public bool IsTemporaryBlockedState { get; init; } =
        State
        is Wood
            or Ice
            or FridgeCan
            or FireCracker
            or (>= Playpen and <= BirdNest)
            or Doll
            or Drone
            or (>= Jelly and <= CupboardSecondary)
            or Safe
            or Steam
            or Popcorn
            or CandyMachine;

    /// <summary>It lies under the stack, as grass does.</summary>
    public bool IsLowerLayerState { get; init; } = State is Grass;

    /// <summary>It lies under the stack and holds it.</summary>
    public bool IsLowerLayerTrapState { get; init; } = State is HoneyTrap;

    public bool CanHaveLowerLayerState { get; init; } = State is Gem or Doll or Popcorn;

    /// <summary>Nothing reaches it.</summary>
    public bool IsGlobalLockedState { get; init; } =
        State
        is RV
            or Cost
            or LockHighRise
            or WaitingCell
            or WaitingCellStack
            or Curtain
            or DronePad
            or DroneHandler
            or PopcornMaker
            or Candy;

    public bool IsMovingHelperState { get; init; }

    public bool IsVisualNonPlaceable { get; init; } = State is RV;

    /// <summary>It chooses by the kind of a hit whether it takes it.</summary>
    public bool IsChoosyAboutHits { get; init; } = State is TeslaTower or SoilBomb or CandyMachine or Drill or Rabbit;

    /// <summary>The most that its cost can be. Those that count tiles have more to count.</summary>
    public int MostCost { get; init; } = State is Cost or LockHighRise or WaitingCell or Curtain or PopcornMaker or Safe ? 100_000 : 100;

    /// <summary>The same for its own number, where that is more than a name.</summary>
    public int MostNumber { get; init; } = int.MaxValue;

    /// <summary>How high above its cell a hammer hits it.</summary>
    public float HammerHeight { get; init; }

    /// <summary>What its goal is shown by, and the colour of the trail when that flies there. No toy is built before somebody sees it.</summary>
    public Lazy<Picture>? Icon { get; init; }

    public Color TrailColor { get; init; } = Color.White;

    /// <summary>The state under which the thing is introduced, when several belong together.</summary>
    public CellState MechanicState { get; init; } = State;

    /// <summary>
    /// What stands on the board of its demonstration, around (0, 0): the middle of seven cells. Stacks are cleared on those that are free.
    /// </summary>
    public IReadOnlyList<CellData> Demonstration { get; init; } = [new() { State = State, Cost = 3 }];
}
