using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>
/// The demonstration of a special cell: a real board, but of seven cells, on which stacks are cleared beside it again and again. What
/// happens there counts for nothing. All of it is on this node's render layer.
/// </summary>
public sealed class GameplayFtueAnimation : Node
{
    const int HalfStack = TessaSortMerge.MergeTarget / 2;

    // The second stack takes the tiles of the first and is cleared.
    static readonly ((int, int) First, (int, int) Second)[] Pairs = [((0, -1), (-1, -1)), ((1, 0), (0, 1)), ((-1, 1), (-1, 0))];

    readonly GridSystem _grid;
    readonly CellStateFactory _factory;
    Routine? _showing;
    CellState _state;

    public GameplayFtueAnimation(BoardContent board)
    {
        var tracker = new LevelGoalTracker(new Int(), isTutorial: true);
        tracker.LevelStart(LevelConfig.CreateNew());
        (_grid, _factory) = (new(board, tracker), board.CellStateFactory);
    }

    /// <summary>Where the sparks fly.</summary>
    public MergeFlights? Sky
    {
        set => _grid.Sky = value;
    }

    Cell Middle => _grid.Cells[(0, 0)];

    // It has gone to one of the cells around the middle.
    bool HasLeft => Middle.IsAvailable && _grid.Cells.Values.Any(cell => cell.State == _state);

    public void Animate(CellState state)
    {
        StopAnimation();
        _showing = this.Run(Show(state));
    }

    public void StopAnimation() => _showing?.Stop();

    /// <summary>The board as it is before anything happens.</summary>
    public GridSystem SetUp(CellState state)
    {
        _state = state;
        _grid.Cleanup();
        _grid.GoalTracker.Reset();
        var special = _factory.GetCellStateProperty(state).Demonstration.Select(cell => cell.Copy()).ToList();
        var free = HexFlatTop.GetNeighbours((0, 0)).Append((0, 0)).Except(special.Select(cell => cell.Index));
        _grid.Init(
            this,
            new() { Cells = [.. special, .. free.Select(index => new CellData { Row = index.Item1, Col = index.Item2 })] },
            null
        );
        return _grid;
    }

    /// <summary>Clears a stack beside the special cell at once, in a colour that it wants.</summary>
    public void Clear()
    {
        var cell = HasLeft ? Middle : _grid.Cells[Pairs[0].Second];
        if (!cell.IsAvailable)
            return;
        cell.GenerateNewBlocks(TessaSortMerge.MergeTarget, Color(), isShown: true);
        cell.Merge(() => { }, updateNeighbours: true);
    }

    IEnumerator<Wait> Show(CellState state)
    {
        while (true)
        {
            SetUp(state);
            yield return Wait.Seconds(0.7f);
            foreach (var (first, second) in Pairs)
            {
                // What lies under a stack is worked off by clearing that, and what has left the middle is beside it.
                yield return Wait.For(
                    Middle.IsLowerLayerState ? Clear(_grid.Cells[first], Middle)
                    : HasLeft ? Clear(_grid.Cells[_grid.Cells[first].State == _state ? second : first], Middle)
                    : Clear(_grid.Cells[first], _grid.Cells[second])
                );
                // There is nothing more to see.
                if (_grid.Cells.Values.All(cell => cell.State == CellState.Open))
                    break;
            }
            yield return Wait.Seconds(1);
        }
    }

    IEnumerator<Wait> Clear(Cell first, Cell second)
    {
        if (!CellUtilities.OpenCellsWithGrass(first) || second is not { IsAvailable: true })
            yield break;
        var color = Color();
        yield return Wait.For(Grow(first, color, 0.25f));
        yield return Wait.For(Grow(second, color, 0.2f));
        bool hasLanded = false;
        second.AddBlocksFromCell(first, () => hasLanded = true, isHurried: false);
        yield return Wait.Until(() => hasLanded);
        second.Merge(() => { }, updateNeighbours: true);
        yield return Wait.Seconds(1.5f);
        yield return Wait.Until(() => !_grid.Cells.Values.Any(cell => cell.InTransitionState));
    }

    static Tween Grow(Cell cell, HexType color, float time)
    {
        Tween last = null!;
        foreach (var block in cell.GenerateNewBlocks(HalfStack, color, isShown: true))
        {
            block.Scale = default;
            last = block.ScaleTo(1, time).Eased(Ease.OutBack);
        }
        return last;
    }

    // One that the special cell asks for, if it does.
    HexType Color()
    {
        HexType[] colors = [.. Enumerable.Range(0, 8).Select(HexTypes.TypeFromInt)];
        var asked = colors.Where(color => HexTypes.HasType(Middle.RequiredTypeForAlgo, color)).ToArray();
        return (asked.Length > 0 ? asked : colors).Random();
    }
}
