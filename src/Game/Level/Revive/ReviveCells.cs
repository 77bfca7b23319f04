using TessaSort.App;
using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>
/// Which stacks leave a full board: those beside cells where a stack of the tray would meet its colour. Cars stay.
/// </summary>
static class ReviveCells
{
    public static List<Cell> Pick(GridSystem grid, IReadOnlyList<HexType> trayTypes, int count, bool isNewAlgoEnabled)
    {
        List<Cell> all = [.. grid.Cells.Values];
        List<Cell> matching = [.. trayTypes.SelectMany(type => all.Where(cell => cell.IsPlaceAbleState && cell.TopType == type))];
        return isNewAlgoEnabled ? PickNew(all, matching, count) : PickOld(all, matching, count);
    }

    /// <summary>Not everything leaves a full board: there may be nothing but cars, ice and the like.</summary>
    public static bool CanMakeRoom(GridSystem grid) => grid.Cells.Values.Any(cell => cell.IsAvailable || CanGo(cell));

    static List<Cell> PickOld(List<Cell> all, List<Cell> matching, int count)
    {
        List<Cell> pool = [.. matching.SelectMany(cell => cell.Neighbours).Where(HasStack).Distinct()];
        if (pool.Count < count)
            pool.AddRange(all.Except(pool).Where(CanGo).Take(count - pool.Count));
        pool.Shuffle();
        return [.. pool.Where(CanGo).Take(count)];
    }

    static List<Cell> PickNew(List<Cell> all, List<Cell> matching, int count)
    {
        List<Cell> picked = [];
        AddFrom(matching.SelectMany(cell => cell.Neighbours).Except(matching));
        AddFrom(all.Except(matching));
        // What the stacks of the tray wait for goes last.
        AddFrom(all);
        return picked;

        void AddFrom(IEnumerable<Cell> cells)
        {
            List<Cell> pool = [.. cells.Except(picked).Where(CanGo)];
            pool.Shuffle();
            picked.AddRange(pool.Take(count - picked.Count));
        }
    }

    static bool HasStack(Cell cell) => cell is { IsPlaceAbleState: true, Blocks.Count: > 0 };

    static bool CanGo(Cell cell) => HasStack(cell) && cell.TopType != HexType.Car;
}
