/*
 * Tests the gift box that comes with the stacks in the tray and is opened by watching a film.
 * Begin must run before WaitForBox, since it stores a configuration with a single kind of reward
 * and restarts the game with it. WaitForBox then plays until a box is there, and Watch replaces
 * the film, opens the box and starts the film from its card. The stored text behind Kept shows
 * whether a drawn gift outlives what happens to its box.
 */
using TessaSort.Ads;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Services;

namespace TessaSort.Tests.Level;

public sealed class GiftBoxTests : IDisposable
{
    readonly Finger _finger = new(20, 0.2f, 0.5f);

    /// <summary>
    /// Read through the finger at each use, because a restart puts a new Game there; a copy in a
    /// field would still point to the old one.
    /// </summary>
    Game Game => _finger.Game;

    Player Player => _finger.Player;

    DynamicRVSystem System => Game.Level.DynamicRVSystem;

    Tray Tray => Game.Level.GameState.GameLoop!.Tray;

    static string Kept => new DBString("DynamicRvGift", DBCollection.Local).Value;

    GiftBox? Box => Player.World.Root.Find<GiftBox>();

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void What_was_drawn_is_in_the_box_however_the_game_ends_and_is_given_once()
    {
        Begin("Coins");
        // Four looks with a kill after each must show one amount. Were it drawn anew, four equal
        // ones out of fifty would come up once in 125000 runs.
        var shown = new HashSet<string>();
        for (int i = 0; i < 4; i++)
        {
            WaitForBox();
            Player.Tap(Box!);
            Player.Wait(0.5f);
            shown.Add(AmountIn(Player.Find<DynamicRvView>()));
            Player.KillAndRestart();
            _finger.EnterLevel();
        }
        // The label reads like "x37", so the first character is cut off before parsing.
        int amount = int.Parse(Assert.Single(shown)[1..]);
        WaitForBox();
        int before = Game.Economy.Coin.Balance;
        Watch(earned => earned());
        Assert.Null(Player.World.Root.Find<DynamicRvView>());
        Assert.Equal(amount, Game.Economy.Coin.Balance - before);
        Assert.Null(Box);
        Player.KillAndRestart();
        // After one more kill the balance must neither fall back nor grow again, and nothing may
        // be left owing.
        Assert.Equal(
            (amount, false),
            (
                Game.Economy.Coin.Balance - before,
                Game.Economy.RewardManager.IsOwed(new(Feature.DynamicRv, new IAPReward(amount, RewardTypes.Coins)))
            )
        );
    }

    [Fact]
    public void A_booster_is_used_at_once_and_whoever_changes_his_mind_keeps_it()
    {
        Begin("Hammer");
        WaitForBox();
        var (boosters, hammer) = (Game.Level.GameState.GameLoop!.Boosters, Game.Level.BoosterSystem.HammerBooster);
        int count = hammer.Count;
        Watch(earned => earned());
        Assert.Equal(hammer, boosters.Active?.Booster);
        boosters.Cancel();
        // The gift is counted in before it is put to use, so cancelling leaves one more than
        // before.
        Assert.Equal(count + 1, hammer.Count);
    }

    [Fact]
    public void A_booster_that_comes_late_leaves_the_player_alone()
    {
        Begin("Shuffle");
        WaitForBox();
        var (boosters, shuffle) = (Game.Level.GameState.GameLoop!.Boosters, Game.Level.BoosterSystem.RefreshBooster);
        int count = shuffle.Count;
        // The film hands over its callback without calling it, so that the reward can arrive when
        // the player is already in the main menu.
        Action? seen = null;
        Watch(earned => seen = earned);
        Player.Find<DynamicRvView>().Close();
        Game.Level.GameState.LevelPauseViewClose(ViewCloseReason.Home);
        Player.WaitUntil(() => _finger.IsInMenu);
        seen!();
        Player.Wait(1);
        Assert.Equal((count + 1, null), (shuffle.Count, boosters.Active));
    }

    [Fact]
    public void A_level_won_while_the_next_film_is_on_its_way_does_not_wait_for_it()
    {
        Begin("Coins");
        WaitForBox();
        string gift = Kept;
        var failures = Game.Remote.Outside.Settings.Failures;
        (failures.Advertisements, failures.SlowSeconds) = (Failure.Slow, 12);
        // This first film earns nothing, so the gift is still to be had and the card can be asked
        // for another.
        Watch(_ => { });
        var view = Player.Find<DynamicRvView>();
        Player.Tap(view.Find<RVButton>()!);
        Game.Level.GameState.GameLoop!.Complete();
        // One second is far less than the twelve the slow film needs, so a card that is gone by
        // now has not waited for it.
        Player.Wait(1);
        Assert.Equal((true, gift), (view.IsGone, Kept));
    }

    [Fact]
    public void Who_gets_new_stacks_in_its_place_finds_it_again()
    {
        Begin("Coins");
        WaitForBox();
        string gift = Kept;
        Tray.RefreshTray();
        Player.Wait(1);
        // New stacks take the box away but not the stored gift, which is what a later box is
        // filled from.
        Assert.Equal((null, gift), (Box, Kept));
        Assert.NotEmpty(gift);
    }

    [Fact]
    public void Who_does_not_look_at_it_gets_his_next_stacks_and_no_other_box_in_this_level()
    {
        Begin("Coins");
        WaitForBox();
        while (Box is not null)
            _finger.Step();
        Player.Wait(1);
        Assert.All(Tray.TrayItems, item => Assert.Equal(TrayItemState.Idle, item.State));
        for (int i = 0; i < 6; i++)
        {
            _finger.Step();
            Assert.Null(Box);
        }
    }

    [Theory]
    [InlineData("""{"IsEnabled": true}""", 0)]
    [InlineData(
        """{"IsEnabled": true, "RewardDataList": [{"Type": "Nothing", "Probability": 1}, {"Type": "Coins", "Probability": 1}]}""",
        0
    )]
    [InlineData("""{"IsEnabled": true, "RewardDataList": [{"Type": "DiceRoll", "Probability": 1}]}""", 0)]
    [InlineData(
        """{"IsEnabled": true, "RewardDataList": [{"Type": "Hammer", "Probability": -1}, {"Type": "Shuffle", "Probability": 30}]}""",
        1
    )]
    public void Odds_may_add_up_to_anything_and_lists_may_be_empty(string document, int amount)
    {
        // Nothing is played here: the document goes straight into the configuration, and Init has
        // to follow for it to be read.
        Game.App.Level.SetValue(20);
        System.Config.RemoteJsonVariable.SetValue(document);
        System.Config.Init();
        // No reward counts as 0. With odds of -1 and 30 a booster still has to come out, and its
        // amount is 1.
        Assert.Equal(amount, System.GenerateReward()?.Amount ?? 0);
    }

    static string AmountIn(DynamicRvView view) => view.FindAll<Label>().First(label => label.Text.StartsWith('x')).Text;

    // There are fifty amounts of coins, each as likely as the others.
    void Begin(string reward)
    {
        // Fifty times 0.02 makes 1.
        var coins = string.Join(',', Enumerable.Range(1, 50).Select(i => $$"""{"Quantity": {{i}}, "Probability": 0.02}"""));
        Documents.Give(
            Player.Device,
            "DynamicRvConfig",
            $$"""
            {
              "IsEnabled": true, "LevelsBetween": 3, "RewardDataList": [{"Type": "{{reward}}", "Probability": 1}],
              "CoinRewardsData": {"FreemiumCoinRewards": [{{coins}}]}
            }
            """
        );
        Player.Restart();
        _finger.EnterLevel();
    }

    void WaitForBox()
    {
        // Gives up after twenty steps without a box, so that a wrong configuration fails with a
        // message and does not hang.
        for (int i = 0; Box is null; i++)
        {
            Assert.True(i < 20, "No box has come.");
            _finger.Step();
            Player.Wait(1);
        }
        Player.Wait(1);
    }

    /// <summary>
    /// The film is over at once; whether it was earned depends on what the given action does with
    /// the callback it receives.
    /// </summary>
    void Watch(Action<Action> film)
    {
        ((EmbeddedAdvertisements)Game.Remote.Outside.RewardedVideos).Film = (_, earned) =>
        {
            film(earned);
            return Task.CompletedTask;
        };
        Player.Tap(Box!);
        Player.Wait(0.5f);
        // Round buttons close a card, so the first other one is taken to start the film.
        Player.Tap(Player.Find<DynamicRvView>().FindAll<Button>().First(button => button is not RoundButton));
        Player.Wait(5);
    }
}
