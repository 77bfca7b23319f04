using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

/// <summary>What a special thing is made for and with.</summary>
public sealed record CellStateSetup(Cell Cell, CellState State, GridSystem Grid, bool IsTutorial, CellStateProperties Properties)
{
    public LevelGoalTracker GoalTracker => Cell.Content.LevelGoalTracker;
}

/// <summary>Makes the special thing of a cell's state. Each feature adds its own when the game begins.</summary>
public sealed class CellStateFactory
{
    readonly Dictionary<CellState, (CellStateProperties Properties, Func<CellStateSetup, ACellState>? Make)> _states = [];

    /// <summary>A state without a maker is looked after by the cell itself.</summary>
    public void Add(CellStateProperties properties, Func<CellStateSetup, ACellState>? make = null) =>
        _states[properties.State] = (properties, make);

    public CellStateProperties? GetCellStateProperty(CellState state) => _states.GetValueOrDefault(state).Properties;

    public ACellState? GetCellStateObject(Cell cell, CellState state, GridSystem grid, bool isTutorial, Node? view = null)
    {
        if (!_states.TryGetValue(state, out var known))
            return state is CellState.Open or CellState.RV or CellState.Hole
                ? null
                : throw new InvalidDataException($"Nobody knows what {state} is.");
        if (known.Make is null)
            return null;
        var made = known.Make(new(cell, state, grid, isTutorial, known.Properties));
        if (view is not null)
            made.TransferHex(view);
        return made;
    }
}
