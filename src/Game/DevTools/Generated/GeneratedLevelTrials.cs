using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>Lets the simulator play generated levels, one after the other, while their designer goes on.</summary>
sealed class GeneratedLevelTrials : Node
{
    readonly SimulatorLoop _simulator;
    readonly Queue<(string Json, Action<SimulationDetails> Done)> _levels = [];
    Routine? _work;

    public GeneratedLevelTrials(BoardContent board) => _simulator = Add(new SimulatorLoop(board));

    public void Play(string json, Action<SimulationDetails> done)
    {
        _levels.Enqueue((json, done));
        if (_work is not { IsOver: false })
            _work = this.Run(PlayAll());
    }

    IEnumerator<Wait> PlayAll()
    {
        // Whoever has asked for one level may ask for more in the same frame.
        yield return Wait.Frame;
        while (_levels.TryDequeue(out var next))
        {
            // What nobody can win would be played for minutes.
            _simulator.Levels = LevelConfig.FromJson(next.Json) is { } level && LevelFaults.Of(level).Count == 0 ? [level] : [];
            _simulator.Results.Clear();
            _simulator.Simulate();
            yield return Wait.Until(() => !_simulator.IsRunning);
            next.Done(
                _simulator.Results is [{ Attempts: > 0 } result]
                    ? new()
                    {
                        Attempts = result.Attempts,
                        Pass = result.Attempts - result.Fails,
                        Fail = result.Fails,
                    }
                    : new() { Attempts = SimulationDetails.Failed }
            );
        }
    }
}
