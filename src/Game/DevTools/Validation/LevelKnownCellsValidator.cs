using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>Somebody has built what the level asks for. The game would leave it out, and a goal for it would stay out of reach.</summary>
sealed class LevelKnownCellsValidator(List<CellData> cells) : LevelValidator
{
    public override bool Validate()
    {
        var unknown = cells.SelectMany(static cell => (CellState[])[cell.State, cell.NextState]).Where(state => !IsKnown(state)).Distinct();
        string states = string.Join(", ", unknown);
        return states.Length == 0 || Fail($"[VALIDATOR][INVALID] The game has no {states}.");
    }

    // The board itself looks after the first ones.
    static bool IsKnown(CellState state) =>
        state is CellState.Open or CellState.Dead or CellState.Grass || MechanicsContent.States.Contains(state);
}
