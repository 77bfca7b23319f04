/*
 * Plays the donut event through a simulated player, on a device whose documents the tests write
 * themselves. The constructor starts the game at level 5 and moves the clock to a Monday on which
 * the event runs. Begin then joins it, Open brings its view up, and InTray and Tap work the donuts
 * in that view. Some tests go through the widgets, others call the event system directly where
 * only the saved run matters. Dispose ends the player and fails the test if errors were gathered
 * on the way.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.LiveOps;

namespace TessaSort.Tests.Events;

public sealed class DonutCrazeTests : IDisposable
{
    /// <summary>
    /// Two boxes: three places for 20 coins, then five places for 30 coins and a hammer, so the
    /// tests expect a tray of 3 and later one of 5. Days 1 to 3 are Monday to Wednesday, which puts
    /// Monday plus four days past the end.
    /// </summary>
    const string Rules = """
        {
          "FeatureEnabled": true, "MinLevel": 5, "StartDay": 1, "EndDay": 3, "Multipliers": [2, 3],
          "RemoteStageData": [
            {"Probabilities": [1, 1, 1], "Rewards": [{"Type": "Coin", "Amount": 20}]},
            {"Probabilities": [0, 0, 0, 0, 0], "Rewards": [{"Type": "Coin", "Amount": 30}, {"Type": "Hammer", "Amount": 1}]}]
        }
        """;

    static readonly DateTime Monday = new(2026, 12, 7, 10, 0, 0);

    readonly Player _player;
    Game _game = null!;

    public DonutCrazeTests()
    {
        // The callback keeps the game it starts in _game, so the properties below read the game of
        // the latest start.
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "DonutCraze");
            Documents.Give(device, "DonutCrazeRemoteConfig", Rules);
            _game = Menus.Start(device, 5);
            _game.Events.DonutCraze.DonutCrazeTutorialSeen.SetValue(true);
            return _game;
        });
        _player.GoTo(Monday);
    }

    DonutCrazeSystem Donuts => _game.Events.DonutCraze;

    DonutCrazeSaveData Run => Donuts.UserData;

    DonutCrazeView? View => _player.World.Root.Find<DonutCrazeView>();

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        // The player goes first, so that errors raised while it shuts down are checked too.
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// A run begins with 3 donuts, so the first win brings 2. The next two wins bring 5 together,
    /// which fits 3 with the raised multiplier, the last in [2, 3] however often it is given, and 2
    /// again after the lost level.
    /// </summary>
    [Fact]
    public void Won_levels_bring_donuts_and_so_do_gifts_while_it_runs()
    {
        Begin();
        Donuts.LevelComplete();
        Assert.Equal(5, Run.DonutsCount);
        Donuts.GiveMultiplier();
        Donuts.GiveMultiplier();
        Donuts.LevelComplete();
        Donuts.LevelFailStart();
        Donuts.LevelFail();
        Donuts.LevelComplete();
        Assert.Equal(10, Run.DonutsCount);
        _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(4, RewardTypes.Donuts)));
        Assert.Equal(14, Run.DonutsCount);
        Assert.True(_game.Economy.RewardHandler.Takes(RewardTypes.Donuts));
        _player.GoTo(Monday.AddDays(4));
        Assert.False(_game.Economy.RewardHandler.Takes(RewardTypes.Donuts));
    }

    /// <summary>
    /// Each round is a new run a week later, left after a random number of frames, so that the cut
    /// falls at different points of the payment. The balance must be up by exactly 20 each time:
    /// less is a lost prize, more is one paid twice.
    /// </summary>
    [Fact]
    public void Whenever_the_game_is_killed_a_full_box_is_paid_once()
    {
        Begin();
        var chance = new Random(3);
        for (int times = 0; times < 8; times++)
        {
            _game.App.DebuggerOptions.Run("DonutCrazeExpire");
            _player.Wait(11);
            _player.GoTo(Monday.AddDays(7 * times + 7));
            Begin();
            int before = Balance;
            Open();
            foreach (var item in InTray())
                Tap(item);
            Assert.Equal((2, 5), (Run.CurrentLevel, Run.BoardsData.Count));
            // Counts down with a tap at each multiple of 60: from 150 there are two, at 120 and at
            // 60. The fixed seed makes a failing round repeatable.
            for (int frames = chance.Next(420); frames > 0; frames--)
                if (frames % 60 == 0)
                    _player.Tap(new Vector2(0, -300));
                else
                    _player.Frame();
            _player.ReturnToMenu();
            Open();
            _player.TapUntil(() => _player.World.Root.Find<RewardStage>() is null);
            Assert.Equal(before + 20, Balance);
            Assert.Empty(Run.Owed);
        }
    }

    [Fact]
    public void Who_leaves_before_he_has_seen_his_prize_finds_one_on_the_button_and_not_as_many_as_he_has_donuts()
    {
        Begin();
        Donuts.GiveDonuts(20);
        Open();
        foreach (var item in InTray())
            Tap(item);
        View!.Close();
        _player.Wait(1);
        // Three of the 23 donuts filled the box, so 20 are left and one prize is owed. The button
        // must count the prize.
        var button = _player.Find<GameEventButton>();
        Assert.Equal((MainMenuButtonState.Reward, 1), (button.State, button.News));
    }

    [Fact]
    public void However_fast_he_taps_no_donut_is_stuck_and_every_full_row_is_judged()
    {
        Begin();
        Donuts.GiveDonuts(200);
        Open();
        foreach (var item in InTray())
            Tap(item);
        _player.TapUntil(() => InTray().Count == 5);
        var chance = new Random(5);
        for (int i = 0; i < 400 && Run.CurrentLevel == 2; i++)
        {
            // Tray and row are drawn from alike, so a tap may lay a donut or take one back. With
            // only 0 to 7 frames in between, taps can fall into a movement that is still running.
            var all = View!.FindAll<DonutCrazeTrayItem>().Where(static item => item.IsActive).ToList();
            _player.Tap(all[chance.Next(all.Count)].Middle);
            for (int frames = chance.Next(8); frames > 0; frames--)
                _player.Frame();
        }
        // If the taps have filled the second box there is no row left to compare. Otherwise tray
        // and row must agree with the saved pattern once all is at rest: with 2 of 5 places taken,
        // 3 donuts are in the tray. A negative type marks an empty place.
        if (Run.CurrentLevel == 2)
        {
            _player.Wait(4);
            Assert.Equal(Run.CurrentPattern.Count(static type => type < 0), InTray().Count);
            var row = View!.FindAll<DonutCrazeBoard>().First().BoardItemsList;
            Assert.Equal(Run.CurrentPattern, row.Select(static place => place.Item?.Color.Type ?? -1));
            Assert.DoesNotContain(row, static place => place.Item is { State: DonutSortTrayItemState.Locked });
        }
    }

    [Fact]
    public void Who_comes_back_in_the_middle_of_a_row_finds_it_as_he_left_it()
    {
        Begin();
        Open();
        // The donut at index 1 has type 2, so types 1 and 3 stay in the tray. Tapping the laid one
        // later brings it back to the tray and to the count.
        Tap(InTray()[1]);
        _player.ReturnToMenu();
        Open();
        Assert.Equal([1, 3], InTray().Select(static item => item.Color.Type));
        var laid = View!.FindAll<DonutCrazeTrayItem>().Single(static item => item.State == DonutSortTrayItemState.Placed);
        Tap(laid);
        _player.Wait(1);
        Assert.Equal((3, 3), (InTray().Count, Run.DonutsCount));
        Assert.Equal([-1, -1, -1], Run.CurrentPattern);
    }

    [Fact]
    public void What_is_left_after_the_last_box_becomes_a_booster()
    {
        Begin();
        Donuts.GiveDonuts(200);
        int swaps = _game.Economy.RewardHandler.CountOf(RewardTypes.Replace);
        // A place whose piece is already known gets that piece, any other the lowest type not yet
        // on the row. ToArray fixes the empty places first, because PiecePlaced changes the
        // pattern they are read from, while Except looks at the pattern anew for each donut.
        while (!Run.HasCompletedAllStages)
            foreach (
                int type in Run
                    .CurrentPattern.Index()
                    .Where(static place => place.Item < 0)
                    .Select(place => Run.BoardsData[place.Index].CorrectPiece)
                    .ToArray()
            )
                Donuts.PiecePlaced(type > 0 ? type : Enumerable.Range(1, Run.BoardsData.Count).Except(Run.CurrentPattern).First());
        Assert.Equal((0, 1), (Run.DonutsCount, _game.Level.UserStats.LifetimeDonutCrazeWins.Value));
        _player.ReturnToMenu();
        Open();
        _player.TapUntil(() => Run.Owed.Count == 0 && _player.World.Root.Find<RewardStage>() is null);
        Assert.Equal(swaps + 1, _game.Economy.RewardHandler.CountOf(RewardTypes.Replace));
        Assert.False(_game.Economy.RewardHandler.Takes(RewardTypes.Donuts));
    }

    [Fact]
    public void Who_has_donuts_when_it_is_over_may_lay_them_and_the_rest_becomes_a_booster()
    {
        Begin();
        Donuts.LevelComplete();
        int shuffles = _game.Economy.RewardHandler.CountOf(RewardTypes.Shuffle);
        int coins = Balance;
        _player.GoTo(Monday.AddDays(4));
        // The view comes up by itself after the end, so Open is not needed.
        _player.WaitUntil(() => View is not null);
        _player.Wait(1);
        foreach (var item in InTray())
            Tap(item);
        _player.TapUntil(() => InTray().Count == 5);
        View!.Close();
        // Nobody has to come back for the goodbye.
        _player.Wait(1);
        // Of the 5 donuts 3 filled the first box for 20 coins. The other 2 are too few for five
        // places and become one shuffle.
        Assert.Equal(RewardTypes.Shuffle, Assert.Single(Donuts.OwedRewards).RewardType);
        _player.Tap("Collect");
        Assert.Equal((shuffles + 1, coins + 20), (_game.Economy.RewardHandler.CountOf(RewardTypes.Shuffle), Balance));
        Assert.Equal(GameEventState.Inactive, Donuts.State);
    }

    [Fact]
    public void Donuts_that_fill_no_row_any_more_are_a_booster_when_it_is_over_also_those_on_the_row()
    {
        Begin();
        for (int type = 1; type <= 3; type++)
            Donuts.PiecePlaced(type);
        // The first box has used up the 3 donuts of the start. Both new ones go onto the row of
        // five, so the booster can only come from donuts already laid.
        Donuts.GiveDonuts(2);
        Donuts.PiecePlaced(1);
        Donuts.PiecePlaced(2);
        int shuffles = _game.Economy.RewardHandler.CountOf(RewardTypes.Shuffle);
        _player.GoTo(Monday.AddDays(4));
        _player.WaitUntil(() => _player.World.Root.Find<GameEventEndView>() is not null);
        Donuts.EvenEnded();
        _player.Wait(1);
        Assert.Equal(shuffles + 1, _game.Economy.RewardHandler.CountOf(RewardTypes.Shuffle));
        Assert.Equal(GameEventState.Inactive, Donuts.State);
    }

    void Begin()
    {
        Donuts.MainMenuIconPressed();
        Donuts.InviteAccepted();
        // ToList gathers the views before the first one closes, as closing can change the tree
        // that is being searched.
        foreach (var view in _player.World.Root.FindAll<UIView>().ToList())
            view.Close();
        _player.Wait(0.5f);
        Assert.Equal(GameEventState.Active, Donuts.State);
    }

    void Open()
    {
        // The view may be up already, so the icon is pressed only without it.
        if (View is null)
            Donuts.MainMenuIconPressed();
        _player.Wait(1);
    }

    List<DonutCrazeTrayItem> InTray() =>
        [.. View!.FindAll<DonutCrazeTrayItem>().Where(static item => item is { IsActive: true, State: DonutSortTrayItemState.Tray })];

    void Tap(Widget item) => _player.Tap(item.Middle);
}
