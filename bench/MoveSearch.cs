/*
 * Times the recursive search on random boards of two sizes, each once with five possible top
 * colours and once with one. Only the search lies between the two readings of Work, and only this
 * thread's share is taken. Every combination starts from the same seed, so repeated runs meet the
 * same boards.
 */
using TessaSort.Board;

namespace TessaSort.Bench;

/// <summary>The search for the next move on full boards, from ordinary ones to the hardest: every stack shows the same colour.</summary>
static class MoveSearch
{
    const int Boards = 200;
    const double MostMilliseconds = 4;

    public static void Report()
    {
        Report(radius: 3);
        Report(radius: 4);
    }

    static void Report(int radius)
    {
        foreach (int tops in new[] { 5, 1 })
        {
            var random = new Random(1);
            var search = new TessaSortAlgoRecursive();
            List<HexType> tray = [HexType.Red];
            // 50 searches go first, unmeasured, so that the code is warm when the times are taken.
            for (int i = 0; i < Boards / 4; i++)
                search.Sort(FullBoard(radius, tops, random), tray, true, false, default);
            var times = new double[Boards];
            int cells = 0;
            for (int i = 0; i < Boards; i++)
            {
                var board = FullBoard(radius, tops, random);
                cells = board.Count;
                var start = Work.Now;
                search.Sort(board, tray, true, false, default);
                times[i] = (Work.Now - start).Here;
            }
            // Sorted, the last is the worst and the one at 100 the median.
            Array.Sort(times);
            Verdict.AtMost(MostMilliseconds, times[^1], "ms", $"the next move on {cells} stacks that show {tops} colours, at worst");
            Console.WriteLine($"    usually {times[Boards / 2]:0.00} ms");
        }
    }

    static List<SortingCell> FullBoard(int radius, int tops, Random random)
    {
        var cells = new List<SortingCell>();
        // Radius 3 gives 37 cells, radius 4 gives 61.
        for (int row = -radius; row <= radius; row++)
        for (int col = -radius; col <= radius; col++)
            if (Math.Abs(row + col) <= radius)
                cells.Add(new() { Index = (row, col) });
        foreach (var cell in cells)
        {
            int color = random.Next(tops);
            // 3 to 5 runs of 1 to 3 tiles; a step of 1 to 4 modulo 5 never returns the same
            // colour, so adjoining runs differ.
            for (int run = random.Next(3, 6); run > 0; run--, color = (color + random.Next(1, 5)) % 5)
                cell.Types.Add((HexTypes.TypeFromInt(color), random.Next(1, 4)));
            cell.Neighbors.AddRange(cells.Where(other => AreNeighbours(cell.Index, other.Index)));
        }
        return cells;
    }

    static bool AreNeighbours((int Row, int Col) one, (int Row, int Col) other) =>
        (other.Row - one.Row, other.Col - one.Col) is (1, 0) or (-1, 0) or (0, 1) or (0, -1) or (1, -1) or (-1, 1);
}
