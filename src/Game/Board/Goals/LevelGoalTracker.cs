namespace TessaSort.Board;

public delegate void GoalCompletedOfType(LevelGoalType goalType);

/// <summary>How far the level in play is. Its figures stay until the next level begins.</summary>
/// <param name="isTutorial">Nobody but its owner hears of it.</param>
public sealed class LevelGoalTracker(Int score, bool isTutorial = false)
{
    /// <summary>Something was collected for a goal that is met; wood and ice also tell each time a cell opens.</summary>
    public static event GoalCompletedOfType? GoalCompletedEventByType;

    /// <summary>The last item that a goal needed was collected.</summary>
    public event Action<LevelGoalType>? GoalCompleted;

    /// <summary>The tiles cleared in the level.</summary>
    public Int Score => score;

    /// <summary>Any colour first, then as the level has them, the empty ones last.</summary>
    public List<GoalTracker> Goals { get; private set; } = [];

    public LevelConfig? LevelConfig { get; set; }

    public int TotalHexMerged => score;

    /// <summary>No goal is left to reach. Empty goals are always met.</summary>
    public bool IsComplete => Goals.TrueForAll(goal => goal.IsComplete);

    public bool HasAnyTileGoal => GetGoalForType(LevelGoalType.AnyColor) is not null;

    public int AnyTileTarget => GetGoalForType(LevelGoalType.AnyColor)?.Target ?? 0;

    public bool IsSingleGoal => GoalsCount == 1;

    public int GoalsCount => Goals.Count(goal => goal.Type != LevelGoalType.None);

    public int CurrentScore => Goals.Sum(goal => goal.Achieved);

    public int TargetGoal => Goals.Sum(goal => goal.Target);

    public int Percentage => PercentageOf(CurrentScore, TargetGoal);

    /// <summary>The mean of all goals, the empty ones included.</summary>
    public int MacroGoalProgress => Goals.Count == 0 ? 0 : Goals.Sum(goal => goal.Percentage) / Goals.Count;

    public void LevelStart(LevelConfig levelConfig) => Init(levelConfig);

    public void LevelResume(LevelConfig levelConfig, int savedScore, IEnumerable<GoalTracker> goals)
    {
        Init(levelConfig);
        SetTotalHexMerged(savedScore);
        Goals = [.. goals];
    }

    public void Init(LevelConfig levelConfig)
    {
        Reset();
        LevelConfig = levelConfig;
        Goals =
        [
            .. levelConfig
                .Goals.Select(goal => new GoalTracker { Type = goal.Type, Target = goal.Target })
                .OrderBy(goal =>
                    goal.Type switch
                    {
                        LevelGoalType.AnyColor => 0,
                        LevelGoalType.None => 2,
                        _ => 1,
                    }
                ),
        ];
    }

    public void SetTotalHexMerged(int count) => score.SetValue(count);

    public void Reset() => SetTotalHexMerged(0);

    /// <summary>Tiles of a colour were cleared.</summary>
    public void HexMerged(int count, HexType hexType)
    {
        score.ApplyChange(count);
        foreach (var goal in Goals)
            if (LevelGoalTypes.DoesGoalHasHexType(goal.Type, hexType))
                goal.Achieved += count;
    }

    /// <summary>Something was collected from a cell.</summary>
    public void ItemCollected(CellState cellState, int amount = 1)
    {
        if (Goals.Find(goal => LevelGoalTypes.DoesGoalHasCellState(goal.Type, cellState)) is not { } goal)
            return;
        bool wasComplete = goal.IsComplete;
        goal.Achieved += amount;
        if (!goal.IsComplete)
            return;
        if (!isTutorial)
            GoalCompletedEventByType.Tell(listener => listener(goal.Type));
        if (!wasComplete)
            GoalCompleted.Tell(goal.Type);
    }

    /// <summary>A special cell was opened or cleared.</summary>
    public void CellStateChanged(CellState cellState)
    {
        if (cellState is CellState.Wood or CellState.Ice && !isTutorial)
            GoalCompletedEventByType.Tell(listener => listener(LevelGoalTypes.GetGoalTypeForCell(cellState)));
        ItemCollected(cellState);
    }

    /// <summary>Such a cell cannot be played. A goal that may have needed it counts as met, for nobody shall be stuck.</summary>
    public void GoOnWithout(CellState cellState)
    {
        if (GetGoalForType(LevelGoalTypes.GetGoalTypeForCell(cellState)) is { IsComplete: false, Type: not LevelGoalType.AnyColor } goal)
            goal.Achieved = goal.Target;
    }

    public bool IsGoalTypeCompleted(LevelGoalType goalType) => GetGoalForType(goalType) is { IsComplete: true };

    public GoalTracker? GetGoalForType(LevelGoalType goalType) => Goals.Find(goal => goal.Type == goalType);

    /// <summary>What the goal that the cell serves still needs; below 0 once there is more than enough.</summary>
    public int GetRequiredForCellState(CellState cellState) =>
        GetGoalForType(LevelGoalTypes.GetGoalTypeForCell(cellState)) is { } goal ? goal.Target - goal.Achieved : 0;

    /// <summary>The mean of the real goals, none counting for more than all of itself.</summary>
    public int CalculateGoalPercentage()
    {
        var real = Goals.FindAll(goal => goal.Target != 0);
        return real.Count == 0 ? 0 : real.Sum(goal => Math.Clamp(goal.Percentage, 0, 100)) / real.Count;
    }

    public int GetRemainingGoalPercentage() => 100 - CalculateGoalPercentage();

    /// <summary>The level asks for more than clearing any tiles, so that its moves want to be searched for.</summary>
    /// <remarks>Empty goals count too: a level says with them that it wants the search.</remarks>
    public bool HasSpecialTiles() => Goals is not [{ Type: LevelGoalType.AnyColor }];

    /// <summary>The goals as they are now, for a saved board.</summary>
    public List<GoalTracker> CopyGoals() =>
        Goals.ConvertAll(goal => new GoalTracker
        {
            Type = goal.Type,
            Target = goal.Target,
            Achieved = goal.Achieved,
        });

    static int PercentageOf(int achieved, int target) => target == 0 ? 0 : achieved * 100 / target;

    /// <summary>A goal and how far it is. Saved boards hold it.</summary>
    public sealed class GoalTracker
    {
        public LevelGoalType Type;
        public int Target;
        public int Achieved;

        public bool IsComplete => Achieved >= Target;

        public int Percentage => PercentageOf(Achieved, Target);
    }
}
