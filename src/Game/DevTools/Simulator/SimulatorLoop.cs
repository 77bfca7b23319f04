using System.Collections.Concurrent;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;

namespace TessaSort.DevTools;

/// <summary>
/// Plays levels again and again, to tell how often players would lose them. Its tries run side by side on the cores that the game does not
/// need.
/// </summary>
public sealed class SimulatorLoop(BoardContent board) : Node
{
    public const int IterationsCountDefault = 100;

    const string Tag = "SIM";

    Routine? _simRoutine;
    CancellationTokenSource? _stop;

    /// <summary>What <see cref="Simulate"/> plays, one level after the other.</summary>
    public IReadOnlyList<LevelConfig> Levels { get; set; } = [];

    /// <summary>The tries at each level.</summary>
    public int TotalIterations { get; set; } = IterationsCountDefault;

    /// <summary>Writes the board and all stacks of each try into the log, for <see cref="SimulatorTester"/>.</summary>
    public bool PrintEndIterationStatus { get; set; }

    /// <summary>Of the levels that were played, and of the one that is.</summary>
    public List<SimulatorResult> Results { get; } = [];

    /// <summary>How far the goals were in the last try.</summary>
    public string GoalProgress { get; private set; } = "";

    /// <summary>The stacks of the last try.</summary>
    public SimulatorMoveDataList LastMoves { get; private set; } = new();

    public bool IsRunning => _simRoutine is { IsOver: false };

    public void Simulate()
    {
        if (!IsRunning && Levels.Count > 0)
            _simRoutine = this.Run(SimLoop());
    }

    /// <summary>All levels of the player's catalog.</summary>
    public void SimulateCatalog()
    {
        if (IsRunning)
            return;
        try
        {
            Levels = [.. board.CatalogSystem.GetCurrentCatalog().Levels];
        }
        catch (Exception exception)
        {
            Log.Error(Tag, $"Error loading catalog levels: {exception.Message}");
        }
        Simulate();
    }

    public void Stop()
    {
        _stop?.Cancel();
        _simRoutine?.Stop();
    }

    protected override void Disabled() => Stop();

    IEnumerator<Wait> SimLoop()
    {
        Results.Clear();
        GoalProgress = "";
        foreach (var level in Levels)
        {
            var result = new SimulatorResult(level);
            Results.Add(result);
            if (result.Unknown.Count == 0)
                yield return Wait.For(Sim(result));
        }
        Log.Info(Tag, $"FINAL RESULT:\n\nLevelId,Attempts,Fails{string.Concat(Results.Select(Line))}");

        static string Line(SimulatorResult result) => $"\n{result.Level.Name},{result.Attempts},{result.Fails}";
    }

    IEnumerator<Wait> Sim(SimulatorResult result)
    {
        _stop = new();
        var options = new ParallelOptions
        {
            CancellationToken = _stop.Token,
            // Somebody has to draw the panel meanwhile.
            MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1),
        };
        var (seed, clock, level) = (World.Random.Next(), World.Clock, result.Level);
        var ended = new ConcurrentQueue<(SimulatorAttempt Attempt, bool IsComplete)>();
        var work = Task.Run(() => Parallel.For(0, TotalIterations, options, Play));
        while (!work.IsCompleted || !ended.IsEmpty)
        {
            while (ended.TryDequeue(out var one))
                Count(result, one.Attempt, one.IsComplete);
            yield return Wait.Frame;
        }
        if (work.Exception is { } failure)
            Log.Error(Tag, $"{level.Name} could not be played to its end: {failure.InnerException}");

        void Play(int iteration)
        {
            var attempt = new SimulatorAttempt(level, board, clock, seed + iteration);
            ended.Enqueue((attempt, attempt.Play(options.CancellationToken)));
        }
    }

    void Count(SimulatorResult result, SimulatorAttempt attempt, bool isComplete)
    {
        result.Add(isComplete);
        LastMoves = attempt.Moves;
        GoalProgress = string.Join(
            ' ',
            attempt.Goals.Goals.Where(static goal => goal.Target > 0).Select(static goal => $"{goal.Type}:{goal.Achieved}/{goal.Target}")
        );
        if (PrintEndIterationStatus)
            Log.Info(
                Tag,
                $"{(isComplete ? "COMPLETE" : "FAILED")} {attempt.BoardStatusString} {GoalProgress}\n{Json.Write(attempt.Moves)}"
            );
    }
}
