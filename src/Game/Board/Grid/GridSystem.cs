using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using static TessaSort.Board.CellState;

namespace TessaSort.Board;

/// <summary>
/// The board of the level: its cells by their place, in the order of the level, on which every choice between equals depends.
/// </summary>
public sealed class GridSystem(BoardContent content, LevelGoalTracker? tutorial = null)
{
    /// <summary>No cell.</summary>
    public static readonly (int Row, int Col) NULL_INDEX = (999, 999);

    /// <summary>How long a stack falls that the player lets go of.</summary>
    public const float FallTime = 0.1f;

    // A held stack slips to a free cell no farther away than this.
    const float Snap = 1.2f;

    (int Row, int Col) _lastIndex = NULL_INDEX;

    /// <summary>What is collected on it counts here.</summary>
    public LevelGoalTracker GoalTracker => tutorial ?? content.LevelGoalTracker;

    /// <summary>It is the small board of a demonstration, and what happens on it concerns nobody else.</summary>
    public bool IsTutorial => tutorial is not null;

    /// <summary>What a demonstration has over it in the place of the level's sky.</summary>
    public MergeFlights? Sky { get; set; }

    /// <summary>The board's own space, which turns under the player's finger.</summary>
    public Node GridParentTransform { get; private set; } = new();

    public OrderedDictionary<(int Row, int Col), Cell> Cells { get; private set; } = [];

    internal HintMergeParticle? PossibleMerges { get; private set; }

    /// <summary>Where the player last put a stack.</summary>
    public (int Row, int Col) LastIndexAdded { get; set; }

    /// <summary>A kept board is being built.</summary>
    public bool IsResuming { get; private set; }

    public int EmptyCellCount => Cells.Values.Count(cell => cell.IsAvailable);

    /// <summary>The board is nearly full.</summary>
    public bool IsClaustrophobia =>
        EmptyCellCount switch
        {
            < 3 => true,
            > 5 => false,
            _ => content.IsNewClaustrophobiaDefEnabled && !Cells.Values.Any(cell => cell.IsAvailable && FreeNeighbours(cell) >= 2),
        };

    public bool IsPrioritizeEmptyCellsOverIterations => content.IsNewClaustrophobiaDefEnabled;

    /// <summary>Nothing is going on that could still save a full board.</summary>
    public bool CanLevelQuit => Cells.Values.Any(cell => cell.IsAvailable) || !Cells.Values.Any(cell => cell.InTransitionState);

    /// <summary>The colours that a new stack could meet.</summary>
    public List<HexType> TypesWithEmptyNeighbours
    {
        get
        {
            bool isFull = EmptyCellCount == 0;
            return
            [
                .. Cells
                    .Values.Where(cell => cell.IsPlaceAbleState && cell.TopType is not HexType.Car)
                    .Where(cell => isFull || cell.TopType != HexType.None)
                    .Where(cell => cell.Neighbours.Any(isFull ? other => other.IsPlaceAbleState : other => other.IsAvailable))
                    .Select(cell => cell.TopType)
                    .Distinct(),
            ];
        }
    }

    public void Init(Node gridParent, LevelData level, IGoalView? goalView, bool isResume = false)
    {
        IsResuming = isResume;
        _lastIndex = NULL_INDEX;
        GridParentTransform = gridParent;
        Cells = [];
        PossibleMerges = gridParent.Add(new HintMergeParticle());
        foreach (var data in level.Cells)
        {
            if (Cells.ContainsKey(data.Index))
            {
                Log.Error("Grid", $"Invalid level data: two cells lie at {data.Index}.");
                continue;
            }
            var cell = gridParent.Add(new Cell(content, this));
            cell.Init(data);
            Cells.Add(data.Index, cell);
        }
        foreach (var cell in Cells.Values)
        {
            var around = HexFlatTop.GetNeighbours(cell.Index);
            cell.AddNeighbours([.. Cells.Values.Where(other => around.Contains(other.Index))]);
        }
        CarRoads.Lay(Cells.Values);
        int driving = Cells.Values.Count(cell => cell.MovementPath.Count > 0);
        if (driving < Cells.Values.Count(cell => cell.TopType == HexType.Car) && GoalTracker.GetRequiredForCellState(CarParking) > driving)
        {
            Log.Error("Grid", "Invalid level data: a car stands on no road.");
            GoalTracker.GoOnWithout(CarParking);
        }
        // Special things may rebuild cells while they settle in.
        foreach (var cell in Cells.Values.ToArray())
        {
            cell.AssignReference(goalView);
            cell.PostInit();
        }
        IsResuming = false;
    }

    public void Cleanup()
    {
        foreach (var cell in Cells.Values)
            cell.Destroy();
        Cells = [];
    }

    /// <summary>Whoever turns the board says so, and what must be read or stand on its feet stays upright.</summary>
    public void HasTurned()
    {
        foreach (var cell in Cells.Values)
            cell.OnRotationUpdate();
    }

    public Cell? CellAtIndex((int Row, int Col) index) => Cells.GetValueOrDefault(index);

    public bool IsIndexValid((int Row, int Col) index) => Cells.ContainsKey(index);

    public bool IsIndexEmpty((int Row, int Col) index) => CellAtIndex(index) is { IsAvailable: true };

    public Vector3 CellPosAtIndex((int Row, int Col) index) => CellAtIndex(index)?.WorldPosition ?? default;

    /// <summary>The cell that is seen along a line from above: a high stack hides the foot of the one behind it.</summary>
    public Cell? CellUnder(Ray ray)
    {
        for (float height = Cells.Values.Select(Top).DefaultIfEmpty().Max(); height > Block.YDelta; height -= Block.YDelta)
            if (CellAt(height) is { } cell && Top(cell) >= height)
                return cell;
        return CellAt(Block.YDelta);

        static float Top(Cell cell) => cell.Position.Y + (cell.Blocks.Count + 1) * Block.YDelta;

        Cell? CellAt(float height) =>
            ray.Meets(new(0, height, 0), Vector3.UnitY) is { } place
                ? CellAtIndex(HexFlatTop.GetIndexSeenAt(GridParentTransform.FromWorld(place)))
                : null;
    }

    /// <summary>The player lets a stack fall on a cell.</summary>
    public void AddBlocks(IReadOnlyList<Block> blocks, (int Row, int Col) index)
    {
        LastIndexAdded = index;
        var cell = Cells[index];
        Vector3[] held = [.. blocks.Select(block => block.WorldPosition)];
        cell.AddBlocks(blocks, animate: false);
        for (int i = 0; i < held.Length; i++)
            blocks[i].FallFrom(held[i], FallTime);
        cell.PlaceHex();
    }

    /// <summary>Lights the cell under a held stack, and the stacks beside it that would be cleared with it.</summary>
    public void UpdateHighlighting((int Row, int Col) index, HexType type, int count)
    {
        if (index == _lastIndex)
            return;
        CellAtIndex(_lastIndex)?.DisableHighlight();
        _lastIndex = index;
        if (CellAtIndex(index) is not { } cell)
            return;
        cell.EnableHighlight();
        if (type == HexType.None || !content.HintsEnabled || !content.MergeParticlesEnabled)
            return;
        var same = cell.Neighbours.Where(other => other.State == CellState.Open && other.TopType == type && other.BlocksVisible).ToList();
        if (same.Count > 0 && count + same.Sum(other => other.TopTypeBlocks!.Count) > 9)
            same.ForEach(other => other.PlayMergeableAnimation());
    }

    /// <summary>The free cell around an index that a held stack is nearest to, if it is near enough.</summary>
    public (int Row, int Col) GetAlternateBestNeighbour((int Row, int Col) index, Vector3 position)
    {
        var best = NULL_INDEX;
        float least = Snap * Snap;
        foreach (var neighbour in HexFlatTop.GetNeighbours(index))
        {
            float distance = Vector3.DistanceSquared(position, HexFlatTop.GetPositionForIndex(neighbour));
            if (distance < least && IsIndexEmpty(neighbour))
                (best, least) = (neighbour, distance);
        }
        return best;
    }

    static int FreeNeighbours(Cell cell) => cell.Neighbours.Count(other => other.IsAvailable);
}
