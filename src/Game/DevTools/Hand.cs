using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Play;

namespace TessaSort.DevTools;

/// <summary>
/// Puts down stacks as people do: it looks where each would lead, and does not always choose the best. It knows no special cell, but asks
/// the board, as the search for the next move does.
/// </summary>
public sealed class Hand(Player player, Random random)
{
    // Of so many stacks, one is put anywhere.
    const int CarelessOneIn = 8;

    readonly TessaSortAlgoRecursive _glance = new() { RecursionCountCap = 12 };

    /// <summary>As a beginner, it puts a stack where most neighbours have its colour, and does not ask what comes of it.</summary>
    public bool OnlyMatchesColors { get; init; }

    /// <summary>Drags a stack of the tray onto the board, or tells that there is nothing to do at the moment.</summary>
    public bool PutStack(BoardContent board, float seconds)
    {
        if (board.Tray is not { IsGone: false, TrayItemCanStartDragging: true } tray || Choose(board, tray) is not { } choice)
            return false;
        var camera = player.Find<Camera>();
        player.Drag(camera.ToCanvas(choice.Stack.WorldPosition), camera.ToCanvas(choice.Place.WorldPosition), seconds);
        return true;
    }

    (TrayItem Stack, Cell Place)? Choose(BoardContent board, Tray tray)
    {
        var cells = _glance.Copy(board.GridSystem);
        var choices =
            from item in tray.TrayItems
            where item.State == TrayItemState.Idle
            from cell in cells
            where cell.IsCellAvailable
            select (Stack: item, Place: cell);
        var all = choices.ToList();
        if (all.Count == 0)
            return null;
        var (stack, place) =
            OnlyMatchesColors ? all.MaxBy(choice => Matches(choice.Place, choice.Stack.PieceData) + random.NextSingle())
            : random.Next(CarelessOneIn) == 0 ? all[random.Next(all.Count)]
            : all.MaxBy(choice => WorthOf(cells, choice.Place, choice.Stack.PieceData) + random.NextSingle());
        return (stack, board.GridSystem.Cells[place.Index]);
    }

    static int Matches(SortingCell place, HexType[] stack) => place.Neighbors.Count(cell => cell.TopType == stack[^1]);

    // Room counts most, then what comes nearer to being opened, then tiles that come together.
    float WorthOf(List<SortingCell> cells, SortingCell place, HexType[] stack)
    {
        int free = cells.Count(cell => cell.IsCellAvailable);
        place.Put(stack);
        place.IsCellAvailable = false;
        var end = _glance.Sort(cells, [], prioritizeEmpty: free < 4, prioritizeEmptyOverIterations: false, place.Index);
        place.Types.Clear();
        place.IsCellAvailable = true;
        float worth = 0.5f * place.Neighbors.Count(cell => cell.IsCellAvailable);
        if (!end.IsValid)
            return worth + 4 * (free - 1);
        return worth
            + 2
            + 4 * end.TotalEmptyCells
            + 2 * (end.TotalNeighboursAffected + end.TotalCellsAffected)
            + 0.5f * end.TotalMerges
            + 1.5f * end.IterationCount;
    }
}
