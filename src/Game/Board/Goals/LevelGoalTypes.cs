using static TessaSort.Board.LevelGoalType;

namespace TessaSort.Board;

/// <summary>What tiles and cells have to do with goals.</summary>
public static class LevelGoalTypes
{
    const Tie All = Tie.Counts | Tie.Shows | Tie.Serves | Tie.Offers;
    const Tie Source = Tie.Serves | Tie.Offers;

    // Of several rows that fit a question, the first answers it.
    static readonly (LevelGoalType Goal, CellState Cell, Tie Tie)[] Ties =
    [
        (AnyColor, CellState.Open, Source),
        (AnyColor, CellState.Cost, Source),
        (AnyColor, CellState.LockHighRise, Source),
        (AnyColor, CellState.WaitingCellStack, Source),
        (AnyColor, CellState.Curtain, Tie.Offers),
        (Ice, CellState.Ice, All),
        (Wood, CellState.Wood, All),
        (Hole, CellState.Hole, Tie.Counts | Tie.Shows),
        (Grass, CellState.Grass, All),
        (Grass, CellState.SeedBox, Source),
        (Camera, CellState.Camera, All),
        (FridgeCan, CellState.FridgeCan, All),
        (BirdHouse, CellState.BirdHouse, Source),
        (Toaster, CellState.Toaster, All),
        (Gramophone, CellState.Gramophone, Source),
        (ColorNuts, CellState.ColorNuts, Source),
        (CarParking, CellState.CarParking, All),
        (Playpen, CellState.Playpen, All),
        (Gem, CellState.Gem, All),
        (Gem, CellState.GemBox, Source),
        (Honey, CellState.Honey, Tie.Counts | Tie.Offers),
        (Honey, CellState.HoneyTrap, Tie.Shows | Tie.Offers),
        (HoneyTrap, CellState.HoneyTrap, Tie.Counts | Tie.Shows | Tie.Serves),
        (HoneyTrap, CellState.Honey, Tie.Serves),
        (Snake, CellState.SnakeTail, All),
        (Snake, CellState.SnakeBody, Source),
        (BirdNest, CellState.BirdNest, All),
        (Pearl, CellState.Pearl, All),
        (Doll, CellState.Doll, All),
        (Drone, CellState.Drone, Tie.Counts | Tie.Serves),
        (Drone, CellState.DronePad, Tie.Serves),
        (Drone, CellState.DroneHandler, Source),
        (GeneratorNuts, CellState.GeneratorNuts, Tie.Counts | Source),
        (Jelly, CellState.Jelly, All),
        (Bloom, CellState.Bloom, All),
        (Cup, CellState.CupboardPrimary, Tie.Counts | Source),
        (Cup, CellState.CupboardSecondary, Source),
        (SafeGold, CellState.Safe, All),
        (Dice, CellState.Dice, All),
        (Cloud, CellState.Cloud, Source),
        (Cloud, CellState.Kettle, Tie.Shows | Source),
        (Cloud, CellState.Steam, Tie.Counts | Source),
        (Popcorn, CellState.Popcorn, All),
        (Popcorn, CellState.PopcornMaker, Source),
        (Bulb, CellState.TeslaTower, Tie.Counts | Source),
        (Bulb, CellState.TeslaBulb, Tie.Counts | Source),
        (Mole, CellState.Mole, All),
        (SoilBomb, CellState.SoilBomb, Tie.Counts | Tie.Offers),
        (Candy, CellState.CandyMachine, Tie.Counts | Source),
        (Candy, CellState.Candy, Source),
        (Rabbit, CellState.Rabbit, All),
    ];

    [Flags]
    enum Tie
    {
        /// <summary>What is collected from the cell counts for the goal.</summary>
        Counts = 1,

        /// <summary>The cell is the goal's face.</summary>
        Shows = 2,

        /// <summary>Work on the cell brings the goal nearer.</summary>
        Serves = 4,

        /// <summary>A level with the cell can have the goal.</summary>
        Offers = 8,
    }

    /// <summary>Clearing tiles of the colour counts for the goal.</summary>
    public static bool DoesGoalHasHexType(LevelGoalType levelGoalType, HexType type) =>
        levelGoalType == AnyColor || (levelGoalType is >= Red and <= Black && type == HexTypes.TypeFromInt(levelGoalType - Red));

    /// <summary>What is collected from the cell counts for the goal.</summary>
    public static bool DoesGoalHasCellState(LevelGoalType levelGoalType, CellState cellState) =>
        Array.Exists(Ties, row => row.Goal == levelGoalType && row.Cell == cellState && row.Tie.HasFlag(Tie.Counts));

    /// <summary>The goal that work on the cell brings nearer.</summary>
    public static LevelGoalType GetGoalTypeForCell(CellState cellState) => GoalOf(cellState, Tie.Serves);

    /// <summary>The goal for which the cell's items count, or which they at least bring nearer.</summary>
    public static LevelGoalType GetGoalCountedBy(CellState cellState) =>
        GoalOf(cellState, Tie.Counts) is var goal and not None ? goal : GetGoalTypeForCell(cellState);

    /// <summary>The goal that a level with the cell can have.</summary>
    public static LevelGoalType GetGoalTypeForCellValidation(CellState cellState) => GoalOf(cellState, Tie.Offers);

    /// <summary>The cell that shows what the goal is about; dead when there is none.</summary>
    public static CellState GetCellStateForGoal(LevelGoalType levelGoalType)
    {
        foreach (var (goal, cell, tie) in Ties)
            if (goal == levelGoalType && tie.HasFlag(Tie.Shows))
                return cell;
        return CellState.Dead;
    }

    /// <summary>The cells that have to do with a goal: first those whose items count for it.</summary>
    public static IEnumerable<CellState> GetCellStatesOf(LevelGoalType levelGoalType) =>
        Ties.Where(row => row.Goal == levelGoalType).OrderByDescending(row => row.Tie.HasFlag(Tie.Counts)).Select(row => row.Cell);

    static LevelGoalType GoalOf(CellState cellState, Tie wanted)
    {
        foreach (var (goal, cell, tie) in Ties)
            if (cell == cellState && tie.HasFlag(wanted))
                return goal;
        return None;
    }
}
