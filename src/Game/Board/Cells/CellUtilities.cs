using TessaSort.App;

namespace TessaSort.Board;

/// <summary>
/// What special things need to find their way on the board. Directions go clockwise from the top, 0 to 5; the grid has an order of its own.
/// </summary>
public static class CellUtilities
{
    static readonly (int Row, int Col)[] FromEvenColumn = [(1, 0), (0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1)];
    static readonly (int Row, int Col)[] FromOddColumn = [(1, 0), (1, 1), (0, 1), (-1, 0), (0, -1), (1, -1)];

    public static bool OpenCells(Cell cell) => cell is { Blocks.Count: 0, State: CellState.Open };

    public static bool OpenCellsWithGrass(Cell cell) => cell is { Blocks.Count: 0, State: CellState.Open or CellState.Grass };

    /// <summary>Something can be put there now.</summary>
    public static bool FreeCells(Cell cell) => OpenCellsWithGrass(cell) && cell is { IsTemporaryLocked: false, IsBeingLeft: false };

    public static bool OpenCellsWithBlock(Cell cell) => cell is { Blocks.Count: > 0, State: CellState.Open };

    public static bool TemporaryBlocker(Cell cell) => cell is { IsTemporaryBlocker: true, Cost: > 0 };

    public static bool GeneratorBlocker(Cell cell) => cell is { IsGeneratorState: true, NeighborMergesRequired: > 0 };

    public static bool GeneratorNLowerStates(Cell cell) => GeneratorBlocker(cell) || LowerLayerState(cell);

    public static bool LowerLayerState(Cell cell) => cell is { IsLowerLayerState: true, Cost: > 0 };

    public static bool AllTemporaryMechanics(Cell cell) => TemporaryBlocker(cell) || LowerLayerState(cell);

    public static bool GeneratorHelper(Cell cell) => cell.IsGeneratorHelperState;

    public static bool MovingHelper(Cell cell) => cell.IsMovingHelperState;

    public static bool CellStateActivate(Cell cell) => cell.IsCellStateActivate;

    /// <summary>The cells that meet the first condition that any cell meets; of these the activated ones, if there are such.</summary>
    public static List<Cell> GetCellsByPriority(IReadOnlyList<Cell> cells, params ReadOnlySpan<Func<Cell, bool>> conditions) =>
        GetCellsByPriority(cells, out _, conditions);

    /// <param name="index">Which condition it was; the last one if none.</param>
    public static List<Cell> GetCellsByPriority(IReadOnlyList<Cell> cells, out int index, params ReadOnlySpan<Func<Cell, bool>> conditions)
    {
        for (index = 0; index < conditions.Length; index++)
        {
            List<Cell> found = [.. cells.Where(conditions[index])];
            if (found.Count == 0)
                continue;
            var activated = found.FindAll(CellStateActivate);
            return activated.Count > 0 ? activated : found;
        }
        index--;
        return [];
    }

    /// <summary>
    /// Where a hit that chooses by itself helps most: a blocker that needs least, else what makes goal items or lies under stacks, else a
    /// stack, else what helps others, else any free cell. Chance decides between equals.
    /// </summary>
    public static Cell? GetCellToHit(IReadOnlyList<Cell> cells)
    {
        var best = GetCellsByPriority(
            cells,
            out int priority,
            TemporaryBlocker,
            GeneratorNLowerStates,
            OpenCellsWithBlock,
            GeneratorHelper,
            MovingHelper,
            OpenCells
        );
        if (best.Count == 0)
            return null;
        int least = best.Min(cell => cell.Cost);
        return (priority == 0 ? best.FindAll(cell => cell.Cost == least) : best).Random();
    }

    /// <summary>The direction from a cell to its neighbour; also 0 when it is none.</summary>
    public static int GetDirection((int Row, int Col) cell, (int Row, int Col) neighbour) =>
        Math.Max(0, Array.IndexOf(GetCellNeighborsFromIndex(cell), neighbour));

    /// <summary>The cell itself for a direction that does not exist.</summary>
    public static (int Row, int Col) GetNeighborFromDirection((int Row, int Col) cell, int direction) =>
        direction is >= 0 and < 6 ? GetCellNeighborsFromIndex(cell)[direction] : cell;

    /// <summary>In the order of their directions; they may lie off the board.</summary>
    public static (int Row, int Col)[] GetCellNeighborsFromIndex((int Row, int Col) cell) =>
        Array.ConvertAll(
            int.IsOddInteger(cell.Col) ? FromOddColumn : FromEvenColumn,
            offset => (cell.Row + offset.Row, cell.Col + offset.Col)
        );

    public static bool AreCellsNeighbors((int Row, int Col) one, (int Row, int Col) other) =>
        GetCellNeighborsFromIndex(one).Contains(other);

    /// <summary>Stacks will lie there one day.</summary>
    public static bool CanBecomeFree(CellData cell) => CanBecomeFree(IsWaitingState(cell.State) ? cell.NextState : cell.State);

    public static bool CanBecomeFree(CellState state) =>
        state switch
        {
            CellState.Open or CellState.Cost or CellState.Wood or CellState.Ice or CellState.Grass => true,
            CellState.LockHighRise or CellState.FireCracker or CellState.Doll or CellState.Safe => true,
            >= CellState.Playpen and <= CellState.BirdNest => true,
            >= CellState.Jelly and <= CellState.CupboardSecondary => true,
            CellState.Steam or CellState.PopcornMaker or CellState.Popcorn or CellState.TeslaBulb => true,
            >= CellState.SoilBomb and <= CellState.Drill => true,
            CellState.Rabbit => true,
            _ => false,
        };

    /// <summary>The cell keeps the colours of its record for later and holds no tiles now.</summary>
    public static bool NonBlocksState(CellState state) =>
        state
            is CellState.WaitingCell
                or CellState.Curtain
                or CellState.Drone
                or CellState.DronePad
                or CellState.DroneHandler
                or CellState.GeneratorNuts;

    /// <summary>What a special thing keeps in its cell; a fresh record when there is none, or none that can be read.</summary>
    public static T FromJsonOrDefault<T>(string json)
        where T : class, new() => Records.Read<T>(json, typeof(T).Name);

    // What comes after it decides.
    static bool IsWaitingState(CellState state) =>
        state is CellState.WaitingCell or CellState.Curtain or CellState.Cloud or CellState.DronePad or CellState.DroneHandler;
}
