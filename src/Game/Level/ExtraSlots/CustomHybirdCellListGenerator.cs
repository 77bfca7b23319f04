using TessaSort.App;

namespace TessaSort.Level;

public static class CustomHybirdCellListGenerator
{
    /// <summary>
    /// Whether one of a level's extra slots is paid for with a video (0) or with coins (1). The same seed always gives the same answer.
    /// </summary>
    public static int GetSplit(int index, int count, IReadOnlyList<CustomHybirdSetupItem>? hybirdSetupItems, int seed)
    {
        var row = hybirdSetupItems?.FirstOrDefault(row =>
            row is { RvSlotCount: >= 0, CoinSlotCount: >= 0 } && row.RvSlotCount + row.CoinSlotCount == count
        );
        if (row is null || index < 0 || index >= count)
            return 0;
        int[] split = [.. Enumerable.Repeat(0, row.RvSlotCount), .. Enumerable.Repeat(1, row.CoinSlotCount)];
        split.Shuffle(new(seed));
        return split[index];
    }
}
