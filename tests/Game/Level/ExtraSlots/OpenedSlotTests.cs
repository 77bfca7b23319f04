/*
 * Plays a real level with three locked slots through the whole game, with films and purchases that
 * take their time. The constructor enters the level, Tap touches the first locked slot of a kind,
 * and Film finds the film that is being shown. The tests then interrupt the way to an open slot:
 * by killing the process, leaving the film, lacking coins or winning the level. The number of
 * locked slots and the coin balance must agree afterwards.
 */
using TessaSort.Ads;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Level;

/// <summary>A level of the game in which one slot takes a film, and two take coins.</summary>
public sealed class OpenedSlotTests : IDisposable
{
    /// <summary>
    /// Levels count from 1, so with four levels before the one sought the number is 5. If no level
    /// had that name, the result would be one more than there are levels.
    /// </summary>
    static readonly int Bridge =
        1
        + LevelFolder.Open(Assets.PathOf($"levels/{CatalogConfig.DefaultCatalog}"))!.All.TakeWhile(level => level.Name != "Bridge").Count();

    readonly Finger _finger = new(Bridge, 0.1f, 0);

    public OpenedSlotTests()
    {
        _finger.EnterLevel();
        _finger.Player.Wait(2);
        Assert.Equal(3, Rules.Locked.Count);
    }

    Game Game => _finger.Game;

    ExtraSlotConfig Rules => Game.Level.ExtraSlotConfig;

    Coin Coin => Game.Economy.Coin;

    /// <summary>
    /// Null as long as no film can be touched, so a test can wait for one or make sure that none
    /// comes.
    /// </summary>
    HouseAdView? Film => _finger.Player.World.Root.FindAll<HouseAdView>().FirstOrDefault(film => film.IsTouchable);

    public void Dispose() => _finger.Dispose();

    [Theory]
    [InlineData(ExtraSlotKind.Video, 60)]
    [InlineData(ExtraSlotKind.Coin, 15)]
    public void A_slot_is_open_if_it_was_paid_for_whenever_the_process_ends(ExtraSlotKind kind, int framesPerSecond)
    {
        Give(1000);
        _finger.Player.FramesPerSecond = framesPerSecond;
        // Seconds from the tap to the end of the process. A film pays off after about 5.3 of them,
        // so 5 is just too early and 5.4 just enough, while coins pay at once.
        foreach (float second in kind == ExtraSlotKind.Video ? new[] { 0, 3, 5, 5.4f, 5.8f, 6.5f } : [0, 1])
        {
            int opened = 0;
            void Count(string how) => opened++;
            RvCellState.ExtraSlotBoosterUsedEvent += Count;
            // When the last slot of this kind is open, the remaining times are passed over.
            if (Rules.Locked.All(slot => slot.Kind != kind))
                break;
            int coins = Coin.Balance;
            int price = kind == ExtraSlotKind.Coin ? Rules.CoinCost : 0;
            int locked = Rules.Locked.Count;
            Tap(kind);
            _finger.Player.Wait(second);
            // Only what was reported before the process ended may count, not what the restart
            // reports.
            RvCellState.ExtraSlotBoosterUsedEvent -= Count;
            _finger.Player.KillAndRestart();
            _finger.Player.WaitUntil(() => _finger.IsInMenu);
            _finger.EnterLevel();
            _finger.Player.Wait(1);
            // Slot and price go together: a reported opening means one slot fewer and the price
            // gone, and without it both are as before.
            Assert.Equal((locked - opened, coins - opened * price), (Rules.Locked.Count, Coin.Balance));
            Assert.Equal(kind == ExtraSlotKind.Coin || second > 5.3f, opened == 1);
        }
    }

    [Fact]
    public void A_full_board_is_not_lost_while_the_player_sees_a_film_for_room()
    {
        Tap(ExtraSlotKind.Video);
        _finger.Player.WaitUntil(() => Film is not null);
        // He leaves too early, and tries again.
        _finger.Player.Tap(Film!.FindAll<RoundButton>().Last());
        _finger.Player.Wait(2);
        Assert.Equal(3, Rules.Locked.Count);
        Tap(ExtraSlotKind.Video);
        // No two neighbours have the same colour.
        foreach (var cell in Game.Board.GridSystem.Cells.Values.Where(cell => cell.IsAvailable))
            cell.GenerateNewBlocks(1, HexTypes.TypeFromInt(4 + (cell.Index.Row * 2 + (cell.Index.Col & 1) + 40) % 3), isShown: true);
        Game.Board.ReValidateSorting.Invoke();
        Assert.Equal(0, Game.Board.GridSystem.EmptyCellCount);
        _finger.Player.WaitUntil(() => Rules.Locked.Count == 2);
        _finger.Player.Wait(3);
        // The slot that the film opened is the one empty cell, and it came in time to save the
        // level.
        Assert.Equal((false, 1), (Game.Level.GameState.GameLoop!.IsFail, Game.Board.GridSystem.EmptyCellCount));
    }

    [Fact]
    public void Who_has_too_few_coins_keeps_them_and_may_see_a_film()
    {
        // Leaves exactly 10 coins, too few for the slot.
        Coin.Spend(Coin.Balance - 10, "test");
        Tap(ExtraSlotKind.Coin);
        _finger.Player.Wait(0.6f);
        var view = _finger.Player.Find<ExtraSlotView>();
        _finger.Player.Tap(view.Find<RVButton>()!);
        _finger.Player.WaitUntil(() => view.IsGone);
        _finger.Player.Wait(1.5f);
        Assert.Equal((10, 2), (Coin.Balance, Rules.Locked.Count));

        // Or he buys some, and has the slot at once.
        Tap(ExtraSlotKind.Coin);
        _finger.Player.Wait(0.6f);
        _finger.Player.Tap(_finger.Player.Find<ExtraSlotView>().FindAll<Button>().First(button => button.Price is not null));
        _finger.Player.Wait(0.6f);
        var intent = Game.Store.StoreSystem.IAPIntent;
        Assert.Equal(("slot_unlock_refill_view", "shop_view_compact"), (intent.Value, intent.Placement));
        // The steps of a purchase are called by hand. The view is told last, when the coins are
        // already there, and the slot then opens without another tap.
        Give(100);
        IAPItems.CoinPacks[0].Purchased();
        _finger.Player.Find<StoreView>().PurchaseSuccess(IAPItems.CoinPacks[0]);
        _finger.Player.Wait(1);
        Assert.Single(Rules.Locked);
    }

    [Fact]
    public void Nobody_sees_a_film_for_room_in_a_level_that_he_has_won()
    {
        // The first film is there, and the second takes a while.
        Tap(ExtraSlotKind.Video);
        _finger.Player.WaitUntil(() => Film is not null);
        Game.Remote.Outside.Settings.Failures.Advertisements = Failure.Slow;
        _finger.Player.Tap(Film!.FindAll<RoundButton>().Last());
        _finger.Player.Wait(1);
        Tap(ExtraSlotKind.Video);
        // With no coins the tap on the slot opens the view instead of buying, so both a view and a
        // film are pending when the level is won.
        Coin.Spend(Coin.Balance, "test");
        Tap(ExtraSlotKind.Coin);
        _finger.Player.Wait(0.6f);
        var view = _finger.Player.Find<ExtraSlotView>();
        Game.Board.LevelGoalTracker.Goals.ForEach(goal => goal.Achieved = goal.Target);
        Game.Board.ReValidateSorting.Invoke();
        _finger.Player.Wait(1);
        Assert.True(view.IsGone);
        // Looks once a second, since a slow film could appear at any moment and a single look at
        // the end might miss it.
        for (int second = 0; second < 10; second++)
        {
            _finger.Player.Wait(1);
            Assert.Null(Film);
        }
    }

    void Give(int coins) => Game.Economy.RewardHandler.GiveRewards([new(coins, RewardTypes.Coins)]);

    /// <summary>
    /// Goes from the cell's place in the scene through the camera to the canvas, where taps are
    /// made. It throws if no slot of this kind is locked.
    /// </summary>
    void Tap(ExtraSlotKind kind)
    {
        var place = Game.Board.GridSystem.CellPosAtIndex(Rules.Locked.First(slot => slot.Kind == kind).Index);
        _finger.Player.Tap(_finger.Player.Find<LevelScene>().Camera.ToCanvas(place));
    }
}
