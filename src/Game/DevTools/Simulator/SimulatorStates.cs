using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>The special cells that the simulator knows. What each does when stacks are cleared is in <see cref="SimulatorCell"/>.</summary>
static class SimulatorStates
{
    /// <summary>A gap for the rainbow launcher stays one.</summary>
    public static bool IsKnown(this CellState state) =>
        state.IsPlaceAble()
        || state.NeedsHits()
        || state.IsGenerator()
        || state.IsGlobalLocked()
        || state is CellState.Playpen or CellState.CarParking or CellState.PopcornMaker;

    public static bool IsPlaceAble(this CellState state) => state is CellState.Open or CellState.Grass or CellState.HoneyTrap;

    /// <summary>It gives something for clears beside it as long as its goal wants more.</summary>
    public static bool IsGenerator(this CellState state) =>
        state is CellState.Camera or CellState.Toaster or CellState.Pearl or CellState.Dice;

    /// <summary>It opens by clears anywhere, or never.</summary>
    public static bool IsGlobalLocked(this CellState state) =>
        state
            is CellState.RV
                or CellState.Cost
                or CellState.LockHighRise
                or CellState.WaitingCell
                or CellState.WaitingCellStack
                or CellState.Curtain;

    /// <summary>It changes with clears beside it, and with hits, as many as its cost says.</summary>
    public static bool NeedsHits(this CellState state) =>
        state
            is CellState.Wood
                or CellState.Ice
                or CellState.FridgeCan
                or CellState.FireCracker
                or CellState.GemBox
                or CellState.Gem
                or CellState.Honey
                or CellState.HoneyTrap
                or CellState.SnakeBody
                or CellState.SnakeTail
                or CellState.BirdNest
                or CellState.Doll
                or CellState.Jelly
                or CellState.Bloom
                or CellState.SeedBox
                or CellState.Safe
                or CellState.BoxingGlove
                or CellState.Popcorn;
}
