/*
 * Checks the rules by which a locked slot asks for a film, coins or a plus, and what the player
 * pays. Most tests call Begin with a piece of the remote document, which starts the level anew
 * under these rules, and then read Rules, Kinds and the coin balance. Read alone changes the
 * document while the level runs. The split generator and the table reader are tested directly,
 * without a level.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

/// <summary>What slots take, and what becomes of it.</summary>
public sealed class ExtraSlotTests : IDisposable
{
    /// <summary>
    /// The first slot costs 20 and the next 40, which stays the price when the list has ended. Read
    /// turns the single quotes into double ones.
    /// </summary>
    const string Coins = "'CoinData': { 'IsEnabled': true, 'CoinCostList': [20, 40] }";

    /// <summary>
    /// A row belongs to the number of slots that its two counts add up to: 4, 3 and 5. The negative
    /// count in the first one means that four slots are not split.
    /// </summary>
    static readonly CustomHybirdSetupItem[] Rows =
    [
        new() { RvSlotCount = -1, CoinSlotCount = 5 },
        new() { RvSlotCount = 1, CoinSlotCount = 2 },
        new() { RvSlotCount = 2, CoinSlotCount = 3 },
    ];

    readonly PlayedLevel _level = new(["1 RV 1", "RV . RV"], tray: ["2", "3", "4"]);

    ExtraSlotConfig Rules => _level.Content.ExtraSlotConfig;

    IEnumerable<ExtraSlotKind> Kinds => Rules.Locked.Select(slot => slot.Kind);

    public void Dispose() => _level.Dispose();

    /// <summary>
    /// The price is 20 in the cases with Coins, so 50 are enough and 10 are not. With too few, a
    /// film is the way out. If that is forbidden the slot asks for coins all the same, unless its
    /// popup may not open either, and then it is a film again. PrioritizeRV puts the film first as
    /// long as films are enabled.
    /// </summary>
    [Theory]
    [InlineData(0, "'IsEnabled': false, 'EnablePlusIcon': true", ExtraSlotKind.Video)]
    [InlineData(50, Coins, ExtraSlotKind.Coin)]
    [InlineData(10, Coins, ExtraSlotKind.Video)]
    [InlineData(10, "'CoinData': { 'IsEnabled': true, 'CanShowRVOnLowBalance': false }", ExtraSlotKind.Coin)]
    [InlineData(
        10,
        "'CoinData': { 'IsEnabled': true, 'CanShowRVOnLowBalance': false, 'OpenPopUpOnLowBalance': false }",
        ExtraSlotKind.Video
    )]
    [InlineData(50, $"'PrioritizeRV': true, {Coins}", ExtraSlotKind.Video)]
    [InlineData(50, $"'PrioritizeRV': true, 'RVData': {{ 'IsEnabled': false }}, {Coins}", ExtraSlotKind.Coin)]
    [InlineData(10, $"'EnablePlusIcon': true, {Coins}", ExtraSlotKind.Plus)]
    [InlineData(50, $"'SplitRVAndCoin': true, 'IsHybirdSetupConditional': true, {Coins}", ExtraSlotKind.Video)]
    public void The_player_is_asked_for_what_he_has(int coins, string document, ExtraSlotKind kind)
    {
        Begin(document, coins);
        Assert.Equal([kind, kind, kind], Kinds);
    }

    [Fact]
    public void Slots_are_split_as_their_row_says_and_stay_so()
    {
        // 0 stands for a film and 1 for coins. The seed decides which slot gets which, so the
        // values are sorted and only their numbers compared.
        Assert.Equal([0, 1, 1], Split(3, 7).Order());
        Assert.Equal([0, 0, 1, 1, 1], Split(5, 7).Order());
        Assert.Equal(Split(5, 7), Split(5, 7));
        // Two films among five slots can lie in 10 ways, and fifty seeds must find more than five
        // of them.
        Assert.True(Enumerable.Range(0, 50).Select(seed => string.Concat(Split(5, seed))).Distinct().Count() > 5);
        Assert.Equal([0, 0, 0, 0], Split(4, 7));
        // An index past the last slot and missing rows both give 0 and do not throw.
        Assert.Equal(0, CustomHybirdCellListGenerator.GetSplit(3, 3, Rows, 7));
        Assert.Equal(0, CustomHybirdCellListGenerator.GetSplit(0, 3, null, 7));

        static int[] Split(int count, int seed) =>
            [.. Enumerable.Range(0, count).Select(index => CustomHybirdCellListGenerator.GetSplit(index, count, Rows, seed))];
    }

    [Fact]
    public void Each_slot_costs_more_and_all_stays_so_when_the_player_comes_back()
    {
        Begin($"'SplitRVAndCoin': true, 'CustomHybirdSetup': [{{ 'RvSlotCount': 1, 'CoinSlotCount': 2 }}], {Coins}", coins: 100);
        // The coin slots come first in this pair: 2 for coins and 1 for a film.
        Assert.Equal((2, 1), Rules.GetCurrentRVCoinHexCount());
        Buy(0);
        Assert.Equal((80, 40), (_level.Content.Economy.Coin.Balance, Rules.CoinCost));
        var kinds = Kinds.ToList();
        _level.Player.KillAndRestart();
        _level.Player.Wait(1);
        Assert.Equal(kinds, Kinds);
        Buy(1);
        // 100 - 20 = 80 before the restart, and 80 - 40 = 40 now.
        Assert.Equal((40, 40), (_level.Content.Economy.Coin.Balance, Rules.CoinCost));
        Assert.Equal([ExtraSlotKind.Video], Kinds);

        // Taps the first slot that takes coins, then puts the given stack of the tray on it with
        // no wait in between.
        void Buy(int stack)
        {
            var cell = Rules.Locked.First(slot => slot.Kind == ExtraSlotKind.Coin).Index;
            _level.Player.Tap(_level.PlaceOf(cell.Row, cell.Col));
            // It can be used at once.
            _level.Put(stack, cell.Row, cell.Col);
            Assert.Single(_level[cell.Row, cell.Col].Blocks);
            _level.Player.Wait(2);
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("'EnablePlusIcon': true,")]
    public void A_slot_is_sold_for_the_price_that_the_player_sees(string choice)
    {
        Begin($"{choice} {Coins}", coins: 200);
        var (row, column) = Rules.Locked[0].Index;
        // With the plus icon a tap opens a view that shows the price. Without it a tap on the slot
        // would buy at once, so none is made yet.
        if (choice.Length > 0)
            _level.Player.Tap(_level.PlaceOf(row, column));
        _level.Player.Wait(0.6f);
        Read($"{choice} {Coins.Replace("20", "70")}");
        // The price changes from 20 to 70 after the player has seen it. The first tap therefore
        // sells nothing, and 200 coins and 3 slots remain. The second one takes the new price: 200
        // - 70 = 130.
        foreach (var expected in new[] { (200, 3), (130, 2) })
        {
            var button = _level.Player.World.Root.Find<ExtraSlotView>()?.FindAll<Button>().First(button => button.Price is not null);
            _level.Player.Tap(button?.Middle ?? _level.PlaceOf(row, column));
            _level.Player.Wait(0.5f);
            Assert.Equal(expected, (_level.Content.Economy.Coin.Balance, Rules.Locked.Count));
        }
    }

    [Fact]
    public void Films_run_out_until_their_time_is_over()
    {
        Begin("'RVData': { 'IsRVCapped': true, 'RVLimit': 2, 'CooldownTimeInMinutes': 5 }");
        var data = Rules.UserData;
        data.SpendRV();
        data.SpendRV();
        // This level goes on as it began.
        Assert.True(Rules.IsRVAvailable);
        data.LevelStart();
        Assert.False(Rules.IsRVAvailable);
        // Six minutes are more than the cooldown of five, so both films are back.
        _level.Player.Time.Calendar += TimeSpan.FromMinutes(6);
        data.LevelStart();
        Assert.Equal((true, 2), (Rules.IsRVAvailable, data.Info.AvailableRV));
        // The clock was ahead, and is right again.
        data.SpendRV();
        data.SpendRV();
        // Measured by the calendar alone, the cooldown would now end a month ahead.
        _level.Player.Time.Calendar -= TimeSpan.FromDays(30);
        data.LevelStart();
        Assert.True(Rules.IsRVAvailable);
    }

    [Fact]
    public void Who_has_bought_something_pays_with_coins_after_some_levels()
    {
        Begin("'CoinData': { 'IsEnabled': true, 'LevelDeltaForConversion': 3 }");
        _level.Content.App.PremiumUser.SetValue(true);
        // The third level completed reaches the delta of 3. The calls share one UserData, so the
        // levels must come in this order.
        Assert.Equal([false, false, true], new[] { 40, 41, 42 }.Select(IsCoinOnlyAfter));
        Assert.False(Rules.IsRVAvailable);
        _level.Content.App.PremiumUser.SetValue(false);
        Assert.False(IsCoinOnlyAfter(43));

        bool IsCoinOnlyAfter(int level)
        {
            _level.Content.App.Level.SetValue(level);
            Rules.GetCellState((0, 0));
            Rules.UserData.LevelCompleted();
            return Rules.UserData.Info.IsCoinOnly;
        }
    }

    [Fact]
    public void Levels_are_read_from_a_table()
    {
        string path = Path.GetTempFileName();
        File.WriteAllText(path, "Level,Name,Split\n30, x , 1 \n13,,false\n12,TRUE\n7\n,TRUE\n9,\n\n");
        // Rows count if their last field is 1 or TRUE, with spaces ignored, and if they have a
        // level. The result is sorted, though 30 comes before 12 in the table.
        Assert.Equal([12, 30], ExtractLevelSequences.ExtractLevelSequencesFromCSV(path));
        File.Delete(path);
        // A table that does not exist gives no levels instead of an exception.
        Assert.Empty(ExtractLevelSequences.ExtractLevelSequencesFromCSV(path));
    }

    /// <summary>
    /// Changes the rules while the level runs. The document comes after the two switches and may
    /// name them again.
    /// </summary>
    void Read(string document)
    {
        Rules.RemoteJsonVariable.SetValue($$"""{ "IsEnabled": true, "IsFeatureEnabled": true, {{document.Replace('\'', '"')}} }""");
        Rules.FetchComplete();
    }

    // The level begins anew with the document and so many coins.
    void Begin(string document, int coins = 0)
    {
        Read(document);
        _level.Content.Economy.RewardHandler.GiveRewards([new(coins, RewardTypes.Coins)]);
        // A kept board would bring back the kinds chosen under the old document.
        _level.Board.SaveSystem.RemoveExistingSave();
        _level.Player.Frame();
        _level.Player.KillAndRestart();
        _level.Player.Wait(1);
    }
}
