using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Mechanics;
using static TessaSort.Board.CellState;

namespace TessaSort.Level;

/// <summary>Introduces what is new in a level: one thing, when the player has seen the board. The next one waits for a later level.</summary>
sealed class GameplayFtue(LevelContent level, GameLoop game) : Node
{
    const float Delay = 2.5f;

    // New launchers make a great entrance.
    const float DelayWithNewLauncher = 7;

    /// <summary>Things that are no goal themselves, or come before the goal that they serve.</summary>
    static readonly (CellState Cell, LevelGoalType Type)[] Helpers =
    [
        (FireCracker, LevelGoalType.FireCracker),
        (Curtain, LevelGoalType.Curtain),
        (WaitingCellStack, LevelGoalType.WaitingTile),
        (RainbowLauncher, LevelGoalType.RainbowLauncher),
        (SeedBox, LevelGoalType.SeedBox),
        (BoxingGlove, LevelGoalType.BoxingGlove),
        (Cost, LevelGoalType.LockSlot),
        (LockHighRise, LevelGoalType.LockHighRise),
        (Drill, LevelGoalType.Drill),
    ];

    static readonly MultiGoalLocalisation Names = new();

    TileTypeUnlockView? _view;

    BoardContent Board => level.Board;

    /// <summary>What the player has yet to be introduced to: first the goals, then what else stands on the board.</summary>
    public IEnumerable<LevelGoalType> CanShowGoalsFtue()
    {
        var states = Board.GridSystem.Cells.Values.Select(cell => cell.State).Distinct().ToArray();
        var known = level.GameHudGoalDataJson.Read<GoalProgressInfo>().Indices;
        return Board
            .LevelGoalTracker.Goals.Select(goal => goal.Type)
            .Concat(Helpers.Where(helper => states.Contains(helper.Cell)).Select(helper => helper.Type))
            .Concat(states.Except(Helpers.Select(helper => helper.Cell)).Select(LevelGoalTypes.GetGoalCountedBy))
            .Where(type => Names.Knows($"{CellOf(type)}"))
            .Except(known);
    }

    protected override void Started() => this.Run(Introduce());

    protected override void Destroyed() => _view?.Destroy();

    IEnumerator<Wait> Introduce()
    {
        yield return Wait.Seconds(RainbowLauncherProperties.IsNewRainbowLauncherActive ? DelayWithNewLauncher : Delay);
        if (CanShowGoalsFtue().FirstOrDefault() is not (not LevelGoalType.None and var type))
            yield break;
        // Nobody has a stack taken out of his hand, or is disturbed while he looks at something else.
        yield return Wait.Until(() => game.Tray.TrayItemCanStartDragging && !IsSomethingOpen());
        // He sees what becomes of his last stack. A quick hand would always have the next one on its way.
        game.Tray.DisableDrag(this);
        yield return Wait.Until(() => game.IsAtRest && !IsSomethingOpen());
        game.Tray.EnableDrag(this);
        level.GameHudGoalDataJson.Change<GoalProgressInfo>(progress => progress.Indices.Add(type));
        _view = UIView.Open(() => new TileTypeUnlockView(Board, CellOf(type)));
    }

    bool IsSomethingOpen() => World.Root.FindAll<UIView>().Any();

    // The cell that shows what it is about.
    CellState CellOf(LevelGoalType type)
    {
        foreach (var helper in Helpers)
            if (helper.Type == type)
                return helper.Cell;
        return LevelGoalTypes
            .GetCellStatesOf(type)
            .Select(state => Board.CellStateFactory.GetCellStateProperty(state).MechanicState)
            .FirstOrDefault(Dead);
    }
}
