/*
 * Runs a level through a list of rules and gathers what fails, as text and as a verdict. Validate
 * puts the general rules first and then asks CellStateValidation for those of each CellState,
 * whether or not the level has such cells. IsKept runs each rule; one that fails keeps its reason
 * in the validator, from where it goes to ValidationLogs and to the log. The validators are made
 * anew on each call, but work on the lists taken from the level at construction.
 */
using System.Text.Json;
using TessaSort.Board;
using static TessaSort.Board.CellState;

namespace TessaSort.DevTools;

/// <summary>Finds what is wrong with a level before players do: whether it can be played, and whether its goals are what its board holds.</summary>
public sealed class LevelValidatorSystem(LevelConfig level)
{
    /// <summary>
    /// Read once and handed on as the same list, so cells added to it later are seen by the next
    /// Validate, while another list put into the level is not.
    /// </summary>
    readonly List<CellData> _cells = level.LevelData.Cells;
    readonly List<LevelGoal> _goals = level.Goals;
    readonly DifficultyThreshold[] _thresholds = level.Thresholds;

    /// <summary>The faults found last, one a line.</summary>
    public string ValidationLogs { get; private set; } = "";

    /// <summary>
    /// Faults found as warnings leave this true, so true does not mean that ValidationLogs is
    /// empty.
    /// </summary>
    public bool IsLevelValid { get; private set; } = true;

    public LevelValidatorSystem Validate(ValidationType type)
    {
        ValidationLogs = "";
        // The order here is the order of the lines in ValidationLogs.
        LevelValidator[] validators =
        [
            new LevelGoalValidator(_goals),
            new LevelGoalSourceValidator(_goals, _cells, _thresholds),
            new LevelThresholdValidator(_thresholds),
            new LevelPlayableValidator(_cells),
            new LevelOpenCellsValidator(_cells),
            new LevelKnownCellsValidator(_cells),
            new LevelPartnerValidator(_cells),
            new LevelSnakeValidator(_cells),
            new LevelCandyValidator(_cells),
            .. Enum.GetValues<CellState>().SelectMany(CellStateValidation),
        ];
        foreach (var validator in validators)
        {
            // A broken rule does not end the loop, so one call reports them all. What a rule only
            // warns of while it returns true is logged by the rule itself and does not reach
            // ValidationLogs.
            if (IsKept(validator))
                continue;
            // The text is set when the rule fails, so it can only be read after IsKept. A
            // validator holds one text, and a second failure inside it would replace the first.
            ValidationLogs += $"{validator.LogData()}\n";
            IsLevelValid = type == ValidationType.Warning;
            if (IsLevelValid)
                validator.LogWarning();
            else
                validator.LogError();
        }
        return this;
    }

    /// <summary>The rules for the cells of a state, and for the goal that they serve.</summary>
    internal List<LevelValidator> CellStateValidation(CellState state) =>
        state switch
        {
            Cost or WaitingCellStack or Curtain => [new LevelTileGoalValidator(state, _cells, _goals)],
            Wood or Doll or Honey or Bloom or Safe or DroneHandler => [Fix(state), EachNeighbor(state)],
            Ice => [Fix(state), EachNeighbor(state), BlockRequired(state)],
            LockHighRise => [BlockRequired(state)],
            Grass => [CostAsGoal(Grass, SeedBox)],
            SeedBox => [EachNeighbor(state), CostAsGoal(Grass, SeedBox)],
            Camera or Toaster or Pearl or GeneratorNuts or Dice or Kettle => [Generator(state), SingleNeighbor(state)],
            FireCracker or DronePad or RainbowLauncher or BoxingGlove or Drill => [EachNeighbor(state)],
            CarParking => [new LevelCarValidator(_cells, _goals)],
            FridgeCan => [CostAsGoal(state), EachNeighbor(state)],
            Playpen => [BlockRequired(state), new LevelPlaypenValidator(_cells, _goals), EachNeighbor(state)],
            GemBox or Gem => [EachNeighbor(state), CostAsGoal(GemBox, Gem)],
            HoneyTrap => [new LevelHoneyTrapValidator(_cells, _goals), EachNeighbor(state)],
            SnakeBody or SnakeTail => [Fix(SnakeTail), new LevelSingleFreeNeighbourValidator(SnakeTail, _cells, _goals, SnakeBody)],
            BirdNest => [CostAsGoal(state), EachNeighbor(state)],
            Jelly => [new LevelJellyValidator(_cells, _goals), CostAsGoal(state)],
            CupboardPrimary or CupboardSecondary =>
            [
                CostAsGoal(CupboardPrimary, CupboardSecondary),
                new LevelSingleFreeNeighbourValidator(CupboardPrimary, _cells, _goals, CupboardSecondary),
                new LevelCupboardValidator(_cells),
            ],
            PopcornMaker => [Fix(PopcornMaker, Popcorn)],
            Popcorn => [Fix(PopcornMaker, Popcorn), EachNeighbor(state)],
            TeslaTower => [Generator(state), SingleNeighbor(state)],
            TeslaBulb => [Fix(state)],
            Mole => [new LevelMoleValidator(_cells, _goals), Generator(state), EachNeighbor(state)],
            SoilBomb => [Fix(state), new LevelSoilValidator(_cells, _goals)],
            CandyMachine => [CostAsGoal(Candy), EachNeighbor(state)],
            Candy => [CostAsGoal(state)],
            Rabbit => [new LevelRabbitValidator(_cells, _goals), EachNeighbor(state)],
            _ => [],
        };

    // What is said of a cell may be unreadable, which must not hide the other faults.
    static bool IsKept(LevelValidator validator)
    {
        // Only damaged JSON becomes a fault of the rule. Anything else that is thrown leaves
        // Validate, and the rules after it are not run.
        try
        {
            return validator.Validate();
        }
        catch (JsonException exception)
        {
            // Returns false by way of Fail, so the rule counts as broken, with the exception's
            // message as its reason.
            return validator.Unreadable(exception);
        }
    }

    LevelFixGoalValidator Fix(CellState state, CellState? partner = null) => new(state, _cells, _goals, partner);

    /// <summary>
    /// The state need not be the one whose rules are asked for: CandyMachine passes Candy, and
    /// Grass and SeedBox both pass the same pair.
    /// </summary>
    LevelCostAsGoalValidator CostAsGoal(CellState state, CellState? partner = null) => new(state, _cells, _goals, partner);

    LevelGeneratorStateGoalValidator Generator(CellState state) => new(state, _cells, _goals);

    LevelEachNeighborValidator EachNeighbor(CellState state) => new(state, _cells, _goals);

    LevelSingleNeighborValidator SingleNeighbor(CellState state) => new(state, _cells, _goals);

    /// <summary>
    /// Like the other helpers it makes a new validator each time, so no failure text is carried
    /// from one state to another.
    /// </summary>
    LevelBlockRequiredValidator BlockRequired(CellState state) => new(state, _cells, _goals);
}
