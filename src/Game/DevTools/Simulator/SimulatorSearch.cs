using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>
/// Looks where the stacks of a tray go best, in whatever order. A stack that can meet its colour does; for any other the roomiest places are
/// tried, or the search would take hours.
/// </summary>
sealed class SimulatorSearch(SimulatorGrid grid, int trayCount, Random random)
{
    /// <summary>How many places a stack is tried at that meets its colour nowhere.</summary>
    const int PlacesForUnsortables = 2;

    // One for each stack that has still to be put down, made once.
    readonly SimulatorGrid[] _boards = [.. Enumerable.Range(0, trayCount).Select(_ => new SimulatorGrid(grid, random))];

    /// <summary>The best plan for the whole tray; null when there is no room.</summary>
    public DepthIntelligenceResult? NextMoves(List<HexType[]> tray) => Plan(tray, grid, new([], [], default));

    DepthIntelligenceResult? Plan(List<HexType[]> tray, SimulatorGrid from, DepthIntelligenceResult before)
    {
        DepthIntelligenceResult? best = null;
        SimulatorCell[] free = [.. from.Cells.Where(static cell => cell.IsAvailable)];
        random.Shuffle(free);
        for (int i = 0; i < tray.Count; i++)
        {
            var type = tray[i][^1];
            var places = Array.FindAll(free, cell => cell.Neighbours.Exists(other => other.IsPlaceAbleState && other.TopType == type));
            foreach (var place in places.Length > 0 ? places : RandomCellForUnsortables(free))
            {
                var plan = Follow(i, place.Index, tray, from, before);
                // Of equals the one met first.
                if (best is null || plan.Value.CompareTo(best.Value, true, prioritizeEmptyCellsOverIterations: false) > 0)
                    best = plan;
            }
        }
        return best;
    }

    DepthIntelligenceResult Follow(
        int stack,
        (int Row, int Col) place,
        List<HexType[]> tray,
        SimulatorGrid from,
        DepthIntelligenceResult before
    )
    {
        var board = _boards[tray.Count - 1];
        board.Copy(from);
        List<HexType[]> rest = [.. tray];
        rest.RemoveAt(stack);
        board.Find(place)!.Put(tray[stack]);
        var value = before.Value + board.SolveGrid(rest.ConvertAll(static stack => stack[^1]), place, reportProgress: false);
        value.TotalEmptyCells = board.EmptyCellsCount;
        var plan = new DepthIntelligenceResult([.. before.Trays, stack], [.. before.Indices, place], value);
        return rest.Count == 0 ? plan : Plan(rest, board, plan) ?? plan;
    }

    static SimulatorCell[] RandomCellForUnsortables(SimulatorCell[] free) =>
        [.. free.OrderByDescending(static cell => cell.Neighbours.Count(static other => other.IsAvailable)).Take(PlacesForUnsortables)];
}
