using TessaSort.Board;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>One try at a level, by somebody who plans each tray as a whole. It shares nothing that changes with the game or with other tries.</summary>
sealed class SimulatorAttempt
{
    const int TrayCount = 3;

    // Nobody who is still there then will ever be done.
    const int MostMoves = 2000;

    // Of so many stacks, one is put anywhere. So the simulator loses about as often as people do.
    const int CarelessOneIn = 5;

    readonly LevelConfig _level;
    readonly Random _random;
    readonly SpawningAlgorithm _spawning;
    readonly SimulatorGrid _grid;

    public SimulatorAttempt(LevelConfig level, BoardContent board, Clock clock, int seed)
    {
        (_level, _random) = (level, new(seed));
        var created = new Int(level.PreCreatedHex);
        // What the player's events, tests and earlier tries make easier or harder is not the level's.
        var difficulty = new DDSystem(board.DDIncreaseTestConfig, new Bool(), new Int(), new Bool());
        _spawning = new(new GridSystem(board), created, difficulty, board.SmartTrayConfig, _random, clock);
        _spawning.Init(level);
        Goals = new(new Int(), isTutorial: true);
        Goals.LevelStart(level);
        _grid = new(level, Goals, _random);
    }

    public LevelGoalTracker Goals { get; }

    public SimulatorMoveDataList Moves { get; } = new();

    /// <summary>As in "Empty:3-Open:20-Blocked:2-Wood:2".</summary>
    public string BoardStatusString
    {
        get
        {
            var blocked = _grid.Cells.Where(static cell => !cell.IsPlaceAbleState).ToList();
            return $"Empty:{_grid.EmptyCellsCount}-Open:{_grid.Cells.Count - blocked.Count}-Blocked:{blocked.Count}"
                + string.Concat(blocked.GroupBy(static cell => cell.State).Select(static alike => $"-{alike.Key}:{alike.Count()}"));
        }
    }

    /// <summary>The special cells of a level, also those below others, of which the simulator does not know what they do.</summary>
    public static List<CellState> UnknownStates(LevelConfig level) =>
        [
            .. level
                .LevelData.Cells.SelectMany(static cell => (CellState[])[cell.State, cell.NextState])
                // A gap, as long as the player has no launcher.
                .Where(static state => state is not (CellState.RainbowLauncher or CellState.Dead) && !state.IsKnown())
                .Distinct(),
        ];

    /// <returns>All goals were met.</returns>
    public bool Play(CancellationToken stop)
    {
        var search = new SimulatorSearch(_grid, TrayCount, _random);
        var given = new Queue<HexType[]>(_level.LevelData.GetPieces(TrayCount) ?? Spawn(isStart: true));
        List<HexType[]> tray = [];
        DepthIntelligenceResult? plan = null;
        for (int move = 0, step = 0; move < MostMoves && _grid.EmptyCellsCount > 0; move++, step++)
        {
            stop.ThrowIfCancellationRequested();
            if (tray.Count == 0)
            {
                while (tray.Count < TrayCount && given.TryDequeue(out var piece))
                    tray.Add(piece);
                if (tray.Count == 0)
                    tray = Spawn(isStart: false);
                plan = null;
            }
            // A firecracker may have changed what was planned.
            if (plan is null || step >= plan.Trays.Count || _grid.Find(plan.Indices[step]) is not { IsAvailable: true })
                (plan, step) = (search.NextMoves(tray), 0);
            if (plan is null)
                return false;
            if (_random.Next(CarelessOneIn) == 0)
                (plan, step) = (AnyMove(tray), 0);
            var (stack, place) = (tray[plan.Trays[step]], plan.Indices[step]);
            tray.RemoveAt(plan.Trays[step]);
            _grid.Find(place)!.Put(stack);
            Moves.Add(place, stack);
            _grid.SolveGrid(tray.ConvertAll(static rest => rest[^1]), place, reportProgress: true);
            if (Goals.IsComplete)
                return true;
        }
        return false;
    }

    DepthIntelligenceResult AnyMove(List<HexType[]> tray) =>
        new([_random.Next(tray.Count)], [_grid.Any(_grid.Cells, static cell => cell.IsAvailable)!.Index], default);

    List<HexType[]> Spawn(bool isStart) => _spawning.GetNext(isStart, TrayCount, _grid.EmptyCellsCount, []);
}
