/*
 * Plays the whole game through a Finger to test how boosters are paid for: by use, by coins, by
 * films and from files kept earlier. Most tests enter a level, set the stock or the price, press
 * the hammer's button and then compare the count, the coins and the active booster. Others end the
 * process or restart the game to see what was written down. The configuration tests set a JSON
 * text, call Init and read the result, without entering a level.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class BoosterTests : IDisposable
{
    readonly Finger _finger = new(25, 0.1f, 0);

    Game Game => _finger.Game;

    BoosterPlay Boosters => Game.Level.GameState.GameLoop!.Boosters;

    Booster Hammer => Game.Level.BoosterSystem.HammerBooster;

    public void Dispose() => _finger.Dispose();

    [Theory]
    [InlineData("another window")]
    [InlineData("Escape")]
    [InlineData("beside the board")]
    [InlineData("the close button")]
    public void Whatever_ends_it_before_it_has_a_target_costs_nothing(string how)
    {
        EnterLevel();
        Give(1, RewardTypes.Hammer);
        int owned = Hammer.Count;
        PressHammer();
        Assert.NotNull(Boosters.Active);
        switch (how)
        {
            case "another window":
                // Losing the focus is enough to end it; getting the focus back must not bring the
                // hammer back.
                _finger.Player.Device.SetFocus(false);
                _finger.Player.Device.SetFocus(true);
                break;
            case "Escape":
                _finger.Player.Device.SetBack(true);
                _finger.Player.Device.SetBack(false);
                break;
            case "beside the board":
                // Null stands for a tap that hit no cell.
                Boosters.CellTapped(null);
                break;
            default:
                _finger.Player.Tap(_finger.Player.Find<BoosterOverlay>().Find<RoundButton>()!);
                break;
        }
        _finger.Player.Wait(0.6f);
        // Both are compared at once: the hammer is put away and the number owned is unchanged.
        Assert.Equal((null, owned), (Boosters.Active, Hammer.Count));
        // The tray works again.
        Assert.True(Game.Board.Tray!.TrayItemCanStartDragging);
    }

    [Theory]
    [InlineData(0.7f)]
    [InlineData(1.2f)]
    public void A_process_that_ends_under_the_hammer_keeps_both_or_neither(float seconds)
    {
        EnterLevel();
        Give(1, RewardTypes.Hammer);
        int owned = Hammer.Count;
        // Chosen before the restart and remembered by its index, since the cell object belongs to
        // the level that is about to end.
        var cell = FullCell();
        var index = cell.Index;
        PressHammer();
        // The pattern always matches and only names the position, so the tap goes to the cell's
        // place on the canvas.
        _finger.Player.Tap(Game.Board.GridSystem.CellPosAtIndex(index) is var place ? Camera.ToCanvas(place) : default);
        _finger.Player.Wait(seconds);
        _finger.Player.KillAndRestart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        _finger.EnterLevel();
        // The hammers spent must equal 1 if the cell is empty and 0 if it still has blocks. A
        // hammer lost without effect, or a free hit, breaks this.
        Assert.Equal(owned - Hammer.Count, Game.Board.GridSystem.Cells[index].Blocks.Count == 0 ? 1 : 0);
        // Tells the two cases apart: after 0.7 seconds neither has happened, after 1.2 both have.
        // Without it, a hammer that never works would pass.
        Assert.Equal(seconds > 1, Hammer.Count < owned);
    }

    [Fact]
    public void An_empty_hammer_is_bought_and_used_at_once()
    {
        EnterLevel();
        // Used returns false once nothing is left, so the loop empties the stock whatever the
        // level began with.
        while (Hammer.Used()) { }
        Give(500, RewardTypes.Coins);
        int coins = Game.Economy.Coin.Balance;
        PressHammer();
        // Keeps the place and not the button, because the second tap must land there even if the
        // window has gone by then.
        var place = _finger.Player.Find<BoosterRefillView>().FindAll<Button>().First(button => button.Price is not null).Middle;
        // By somebody who taps twice.
        _finger.Player.Tap(place);
        _finger.Player.Wait(0.3f);
        _finger.Player.Tap(place);
        _finger.Player.Wait(0.6f);
        // One purchase at 120 coins although he tapped twice. The hammer is still owned because it
        // waits for a target and is only paid for when it hits.
        Assert.Equal((coins - 120, 1), (Game.Economy.Coin.Balance, Hammer.Count));
        Assert.NotNull(Boosters.Active);
    }

    [Fact]
    public void A_hammer_is_not_sold_for_another_price_than_the_one_that_he_sees()
    {
        EnterLevel();
        while (Hammer.Used()) { }
        Give(500, RewardTypes.Coins);
        int coins = Game.Economy.Coin.Balance;
        PressHammer();
        var button = _finger.Player.Find<BoosterRefillView>().FindAll<Button>().First(button => button.Price is not null);
        // Changes the price while the window is open, so the button still shows the old one at the
        // first tap.
        Hammer.EconomyInfo.CoinPrice = 150;
        _finger.Player.Tap(button);
        // It was meant for the first price, too.
        _finger.Player.Tap(button);
        // Neither tap bought anything, but the button now shows 150. Half a second later a tap
        // counts again and buys at that price.
        Assert.Equal((coins, 0, 150), (Game.Economy.Coin.Balance, Hammer.Count, button.Price));
        _finger.Player.Wait(0.5f);
        _finger.Player.Tap(button);
        Assert.Equal((coins - 150, 1), (Game.Economy.Coin.Balance, Hammer.Count));
    }

    [Fact]
    public void Nothing_is_sold_for_a_level_that_is_lost_meanwhile()
    {
        EnterLevel();
        while (Hammer.Used()) { }
        PressHammer();
        Game.Level.GameState.GameLoop!.Fail(FailReason.out_of_space);
        _finger.Player.Wait(1);
        // Single demands exactly one popup, so the window that offered the hammer must have closed
        // when the level was lost.
        Assert.IsType<LevelReviveView>(Assert.Single(_finger.Player.World.Root.FindAll<Popup>()));
    }

    [Fact]
    public void Films_are_counted_by_the_day_and_shared()
    {
        var bundles = Game.Level.BoosterSystem.BoosterBundleRvSystem;
        bundles.Config.RemoteJsonVariable.SetValue(
            """
            { "IsEnabled": true, "BoosterRvInfo": { "IsRvsEnabled": true, "RvCapType": 1, "RvInfo": [
                { "Type": 0, "RvCount": 3 }, { "Type": 1, "RvCount": 1, "IsBundled": true }, { "Type": 2, "RvCount": 3, "IsBundled": true } ] } }
            """
        );
        bundles.Config.Init();
        bundles.OnRvWatched(BoosterType.Replace);
        // Replace and Refresh are bundled and share what is watched: one film takes them from 1
        // and 3 to 0 and 2. The hammer is not bundled and keeps its 3.
        Assert.Equal((3, 0, 2), (Left(BoosterType.Hammer), Left(BoosterType.Replace), Left(BoosterType.Refresh)));
        // The next day restores the full counts of 3, 1 and 3.
        _finger.Player.Time.Calendar += TimeSpan.FromDays(1);
        Assert.Equal((3, 1, 3), (Left(BoosterType.Hammer), Left(BoosterType.Replace), Left(BoosterType.Refresh)));

        int? Left(BoosterType type) => bundles.GetRvCount(type);
    }

    [Fact]
    public void A_group_without_prices_has_the_usual_ones()
    {
        var config = Game.Level.BoosterSystem.BoosterBundleRvSystem.Config;
        config.RemoteJsonVariable.SetValue(
            """{ "IsEnabled": true, "BoosterBundleEconomy": { "IsBundlesEnabled": true, "FreemiumExitBoosterEconomy": { "HammerEconomy": { "CoinPrice": 7 } } } }"""
        );
        config.Init();
        // The text names a price for the hammer only, so that becomes 7, while the replace booster
        // falls back to 100.
        Assert.Equal((7, 100), (Hammer.EconomyInfo.CoinPrice, Game.Level.BoosterSystem.ReplaceBooster.EconomyInfo.CoinPrice));
    }

    [Fact]
    public void What_an_older_version_kept_is_taken_over_once()
    {
        string file = Path.Combine(_finger.Player.Device.DataFolder, "hammer.json");
        File.WriteAllText(file, """{ "useCount": 7, "count": 2, "boughtCount": 1, "rvCount": 0 }""");
        _finger.Player.Restart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        // The count and the uses are taken over and the file is deleted, which keeps a later start
        // from adding them again.
        Assert.Equal((2, 7, false), (Hammer.Count, Hammer.TotalUsedCount, File.Exists(file)));
        File.WriteAllText(file, "{ broken");
        _finger.Player.Restart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        // A file that cannot be read stays where it is and leaves the count at 2.
        Assert.Equal((2, true), (Hammer.Count, File.Exists(file)));
        // The broken file is expected to cause errors, so they are removed before the test ends.
        _finger.Player.Errors.Clear();
    }

    TessaSort.Engine.Drawing.Camera Camera => _finger.Player.Find<LevelScene>().Camera;

    Cell FullCell() => Game.Board.GridSystem.Cells.Values.First(cell => cell is { State: CellState.Open, Blocks.Count: > 0 });

    void EnterLevel()
    {
        _finger.EnterLevel();
        _finger.Player.Wait(3);
    }

    void PressHammer()
    {
        _finger.Player.Tap(_finger.Player.Find<BoosterButton>());
        // Gives the overlay, or the window that sells hammers, time to appear before a test looks
        // for it.
        _finger.Player.Wait(0.6f);
    }

    void Give(int amount, IAPRewardType type) => Game.Economy.RewardHandler.GiveRewards([new(amount, type)]);
}
