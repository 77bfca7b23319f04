using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>How the tries at a level went so far.</summary>
public sealed class SimulatorResult(LevelConfig level)
{
    // Fewer say nothing.
    const int FewAttempts = 10;

    public LevelConfig Level => level;

    /// <summary>Special cells that the simulator does not know: then there are no tries.</summary>
    public IReadOnlyList<CellState> Unknown { get; } = SimulatorAttempt.UnknownStates(level);

    public int Attempts { get; private set; }

    public int Fails { get; private set; }

    public string FailRate =>
        Unknown.Count > 0 ? $"cannot be simulated: {string.Join(", ", Unknown.Select(EditorNames.Of))}"
        : Attempts < FewAttempts ? "-"
        : $"{Fails * 100 / Attempts}%";

    internal void Add(bool isComplete)
    {
        Attempts++;
        if (!isComplete)
            Fails++;
    }
}
