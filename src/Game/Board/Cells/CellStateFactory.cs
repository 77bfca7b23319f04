using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

/// <summary>What a special thing is made for and with.</summary>
/// <param name="View">What already flew or drove here and is now its look.</param>
public sealed record CellStateSetup(Cell Cell, CellState State, CellStateProperties Properties, Node? View);

/// <summary>Makes the special thing of a cell's state. Each feature adds its own when the game begins.</summary>
public sealed class CellStateFactory
{
    readonly Dictionary<CellState, CellStateProperties> _properties = [];
    readonly Dictionary<CellState, Func<CellStateSetup, ACellState>?> _makers = [];

    /// <summary>The states that somebody has built.</summary>
    public IEnumerable<CellState> Known => _makers.Keys;

    /// <summary>A state without a maker is looked after by the cell itself.</summary>
    public void Add(CellStateProperties properties, Func<CellStateSetup, ACellState>? make = null) =>
        (_properties[properties.State], _makers[properties.State]) = (properties, make);

    public CellStateProperties GetCellStateProperty(CellState state) =>
        _properties.TryGetValue(state, out var known) ? known : _properties[state] = new(state);

    /// <summary>Nothing where the cell looks after its state itself.</summary>
    public ACellState? GetCellStateObject(Cell cell, CellState state, Node? view = null)
    {
        if (!_makers.TryGetValue(state, out var make))
            return state is CellState.Open or CellState.RV or CellState.Hole or CellState.Dead
                ? null
                : throw new InvalidDataException($"Nobody knows what {state} is.");
        var properties = GetCellStateProperty(state);
        // Everything comes in here, from levels and from kept boards. One wrong number must not take all memory, or hours.
        cell.Cost = Math.Clamp(cell.Cost, 0, properties.MostCost);
        cell.ParamOne = Math.Min(cell.ParamOne, properties.MostNumber);
        return make?.Invoke(new(cell, state, properties, view));
    }
}
