using TessaSort.App;
using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// Where a rainbow launcher aims: at the stack whose clear would hit the most and the most valuable special cells around it, and only where
/// there is no stack at an empty cell.
/// </summary>
static class RainbowLauncherTarget
{
    const float NearLauncher = 0.15f;

    /// <param name="suggestedHex">The colour that most neighbours of an empty target want, if they want any.</param>
    public static Cell? GetCellForRainbowLauncher(Cell launcher, int maxTypesInTray, out HexType suggestedHex)
    {
        suggestedHex = HexType.None;
        // The sorting is stable, so that the order of the board decides between equals.
        List<Candidate> candidates =
        [
            .. launcher
                .Grid.Cells.Values.Where(CanTakeTiles)
                .Select(cell => Score(cell, launcher, maxTypesInTray))
                .OrderByDescending(candidate => candidate.Tiles > 0)
                .ThenByDescending(candidate => candidate.Score)
                .ThenByDescending(candidate => candidate.Count),
        ];
        if (candidates.Count == 0)
            return null;
        var best = candidates[0];
        var chosen = candidates.FindAll(other => (other.Tiles, other.Count, other.Score) == (best.Tiles, best.Count, best.Score)).Random();
        if (chosen.Wanted.Count > 0)
            suggestedHex = chosen.Wanted.GroupBy(type => type).MaxBy(group => group.Count())!.Key;
        return chosen.Cell;
    }

    static bool CanTakeTiles(Cell cell) =>
        cell is { IsPlaceAbleState: true, IsLowerLayerTrap: false }
        && !cell.IsMergeAble(TessaSortMerge.MergeTarget)
        && cell.TopType != HexType.Car;

    // Scores are compared exactly, so the order in which they are added up must stay.
    static Candidate Score(Cell cell, Cell launcher, int maxTypesInTray)
    {
        float score = cell.IsLowerLayerState ? 1 : 0;
        int count = cell is { IsLowerLayerState: true, Cost: 1 } ? 1 : 0;
        var wanted = new List<HexType>();
        var snakes = new HashSet<int>();
        if (launcher.IsNeighbour(cell))
            score -= NearLauncher;
        foreach (var other in cell.Neighbours)
        {
            if (!IsWorthHitting(other) || other.SelectiveNeighborsRequired is { Length: > 0 } asked && !asked.Contains(cell.Index))
                continue;
            // One snake is hit once, however much of it lies here.
            if (other.State is CellState.SnakeBody or CellState.SnakeTail && !snakes.Add(other.ParamOne))
                continue;
            var required = other.RequiredTypeForAlgo;
            if (required != HexType.None && cell.Blocks.Count > 0)
            {
                if (!HexTypes.HasType(required, cell.TopType))
                    continue;
                score += 1;
                if (cell.DistributionCount == 1)
                    count++;
                continue;
            }
            if (required != HexType.None && !Want(required, wanted, maxTypesInTray))
                continue;
            score += Weight(other);
            if (other is { IsTemporaryBlocker: true, Cost: 1 } && !IsHelper(other))
                count++;
            if (other.IsCellStateActivate)
                score += 0.05f;
            if (other.State == CellState.FireCracker)
                score -= 0.15f;
        }
        return new(cell, cell.Blocks.Count, count, score, wanted);
    }

    static bool IsWorthHitting(Cell cell) => cell.IsTemporaryBlocker || IsHelper(cell);

    static bool IsHelper(Cell cell) => cell.IsGeneratorState || cell.IsGeneratorHelperState || cell.IsMovingHelperState;

    static float Weight(Cell cell) =>
        !IsHelper(cell)
            ? cell.Cost >= 1
                ? 1
                : 0
            : cell is { IsGeneratorState: true, NeighborMergesRequired: >= 1 }
                ? 0.9f
                : cell.IsGeneratorHelperState || cell.IsMovingHelperState
                    ? 0.8f
                    : 0;

    // Notes the colours that a neighbour of an empty cell wants. It counts when somebody has wanted one of them before, or nobody anything.
    static bool Want(HexType required, List<HexType> wanted, int maxTypesInTray)
    {
        bool counts = false;
        for (int i = 0; i < maxTypesInTray; i++)
        {
            var type = HexTypes.TypeFromInt(i);
            if (!HexTypes.HasType(required, type))
                continue;
            counts |= wanted.Count == 0 || wanted.Contains(type);
            wanted.Add(type);
        }
        return counts;
    }

    readonly record struct Candidate(Cell Cell, int Tiles, int Count, float Score, List<HexType> Wanted);
}
