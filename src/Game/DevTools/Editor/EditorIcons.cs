using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>What each state looks like on the board, for where it can be chosen.</summary>
/// <param name="stage">Something active, on which each is set up for a moment.</param>
sealed class EditorIcons(BoardContent content, Node stage)
{
    static readonly Portrait Cell = new(Pieces.EmptyCell(default));
    static readonly Portrait Unseen = new(Pieces.Plate, Pieces.PlateColor.Fade(0.35f));

    readonly Dictionary<CellState, Picture> _pictures = [];

    public Picture Of(CellState state) => _pictures.TryGetValue(state, out var known) ? known : _pictures[state] = Take(state);

    static bool IsSeen(Model model) => model.IsActive && model.Transform.GetDeterminant() > 0.01f;

    Picture Take(CellState state)
    {
        // The first half of a cupboard shows all of it.
        if (state is CellState.CupboardSecondary)
            return Of(CellState.CupboardPrimary);
        if (state is CellState.Open || !content.CellStateFactory.Known.Contains(state))
            return Cell;
        var tracker = new LevelGoalTracker(new Int(), isTutorial: true);
        tracker.LevelStart(LevelConfig.CreateNew());
        var grid = new GridSystem(content, tracker);
        var place = stage.Add(new Node());
        grid.Init(
            place,
            new() { Cells = [.. content.CellStateFactory.GetCellStateProperty(state).Demonstration.Select(cell => cell.Copy())] },
            null
        );
        var shown = grid.Cells.Values.FirstOrDefault(cell => cell.State == state) ?? grid.Cells.Values.First();
        // What stands on a cell is known without it, and some things are not there yet.
        Node? thing = state switch
        {
            // They lie on several cells, and belong to another one.
            CellState.SnakeBody => place.Find<SnakeCarpet>(),
            CellState.Candy => null,
            _ => (Node?)shown.Find<MechanicHex>() ?? shown,
        };
        var picture =
            thing?.FindAll<Model>().Any(IsSeen) == true
                ? new Portrait(thing, 55)
                : content.CellStateFactory.GetCellStateProperty(state).Icon?.Value ?? Unseen;
        place.Destroy();
        return picture;
    }
}
