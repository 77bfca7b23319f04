using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>What a designer searches levels for; what is 0 or empty does not matter.</summary>
public sealed record SearchData(
    int SymmetryScore,
    int MechanicsScore,
    IReadOnlyList<CellState> Type,
    LevelGoalType GoalType,
    int LevelId,
    string LevelName
);
