using TessaSort.Board;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class ExtraSlotTests
{
    static readonly CustomHybirdSetupItem[] Rows =
    [
        new() { RvSlotCount = 1, CoinSlotCount = 2 },
        new() { RvSlotCount = 2, CoinSlotCount = 3 },
    ];

    [Fact]
    public void Slots_are_split_as_their_row_says_and_stay_so()
    {
        Assert.Equal([0, 1, 1], Split(3, 7).Order());
        Assert.Equal([0, 0, 1, 1, 1], Split(5, 7).Order());
        Assert.Equal(Split(5, 7), Split(5, 7));
        Assert.True(Enumerable.Range(0, 50).Select(seed => string.Concat(Split(5, seed))).Distinct().Count() > 5);
        Assert.Equal([0, 0, 0, 0], Split(4, 7));
        Assert.Equal(0, CustomHybirdCellListGenerator.GetSplit(3, 3, Rows, 7));
        Assert.Equal(0, CustomHybirdCellListGenerator.GetSplit(0, 3, null, 7));

        static int[] Split(int count, int seed) =>
            [.. Enumerable.Range(0, count).Select(index => CustomHybirdCellListGenerator.GetSplit(index, count, Rows, seed))];
    }

    [Fact]
    public void Levels_are_read_from_a_table()
    {
        string path = Path.GetTempFileName();
        File.WriteAllText(path, "Level,Name,Split\n30, x , 1 \n13,,false\n12,TRUE\n7\n,TRUE\n9,\n\n");
        Assert.Equal([12, 30], ExtractLevelSequences.ExtractLevelSequencesFromCSV(path));
        File.Delete(path);
        Assert.Empty(ExtractLevelSequences.ExtractLevelSequencesFromCSV(path));
    }

    [Fact]
    public void A_tap_opens_a_slot_and_a_stack_can_be_put_there()
    {
        using var level = new PlayedLevel(["1 RV 1"], tray: ["2", "3", "4"]);
        level.Put(0, 0, 1);
        Assert.Equal("1 . 1", level.Stacks);
        level.Player.Tap(level.PlaceOf(0, 1));
        level.Player.Wait(1);
        Assert.Equal(CellState.Open, level[0, 1].State);
        level.Put(0, 0, 1);
        Assert.Equal("1 2 1", level.Stacks);
    }
}
