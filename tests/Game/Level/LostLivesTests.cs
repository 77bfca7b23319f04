/*
 * Follows the player's lives through losing, playing on, restarting and waiting. Lose and Restart
 * bring the game to the moment in question, Close and Press answer the card that is then open, and
 * Lives is read to see what it cost. The player starts with five lives, and the loops that spend
 * some set up how many are left, so their counts belong to the numbers asserted later. Time passes
 * by moving the player's calendar.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Services;

namespace TessaSort.Tests.Level;

public sealed class LostLivesTests : IDisposable
{
    readonly Finger _finger = new(2, 0.1f, 0);

    /// <summary>
    /// Looked up anew each time, because after KillAndRestart the finger has another Game.
    /// </summary>
    LifeSystem Lives => _finger.Game.Economy.LifeSystem;

    public void Dispose() => _finger.Dispose();

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 5)]
    public void A_lost_level_costs_a_life_and_whoever_plays_on_has_it_back(bool playsOn, int left)
    {
        Lose();
        Assert.Equal(4, Lives.GetLivesCount());
        if (playsOn)
            Press<LevelReviveView>(0);
        else
            _finger.Player.Find<LevelReviveView>().Close();
        _finger.Player.Wait(1);
        Assert.Equal(left, Lives.GetLivesCount());
        _finger.Player.KillAndRestart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        Assert.Equal(left, Lives.GetLivesCount());
        // With 4 lives the next one is under half an hour away, a little less than 1800 seconds.
        // With 5 nothing is awaited, so the comparison has to be false.
        Assert.Equal(left < 5, Lives.GetRemainingTime() is > 1700 and < 1800);
    }

    /// <summary>He presses Escape in the frame after he has asked for the film, or as soon as it is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_sees_a_film_for_a_level_that_is_lost_all_the_same(bool hasSeenIt)
    {
        var player = _finger.Player;
        _finger.Game.Level.IsFirstRevive.SetValue(false);
        // The reward comes late, which leaves a gap between the film and the new life in which
        // Escape can be pressed.
        _finger.Game.Remote.Outside.Settings.Failures.Advertisements = Failure.LateReward;
        Lose();
        player.Tap(player.Find<LevelReviveView>().Find<RVButton>()!);
        if (hasSeenIt)
        {
            player.WaitUntil(() => player.World.Root.Find<HouseAdView>() is not null);
            player.WaitUntil(() => player.World.Root.Find<HouseAdView>() is null);
        }
        player.Device.SetBack(true);
        player.Wait(2);
        Assert.Null(player.World.Root.Find<HouseAdView>());
        // A film that was seen counts although the card was left: the loop goes on and the life is
        // back. One that was not seen must not open any more, and the loss stands.
        Assert.Equal(!hasSeenIt, _finger.Game.Level.GameState.GameLoop!.IsFail);
        Assert.Equal(hasSeenIt ? 5 : 4, Lives.GetLivesCount());
    }

    [Fact]
    public void Infinite_lives_cost_nothing_and_playing_on_earns_none()
    {
        _finger.Game.Economy.RewardHandler.GiveRewards([new(600, RewardTypes.InfiniteLives)]);
        Lose();
        _finger.Player.Time.Calendar += TimeSpan.FromMinutes(20);
        Press<LevelReviveView>(0);
        // The loss was free, so playing on must give nothing back, and no wait for a life may have
        // begun.
        Assert.Equal((5, 0), (Lives.GetLivesCount(), Lives.GetRemainingTime()));
    }

    [Fact]
    public void A_level_that_cost_the_last_life_is_lost_once_also_for_who_gets_new_ones_and_tries_again()
    {
        List<string> ends = [];
        GameState.LevelFailed += ends.Add;
        GameState.Abandoned += ends.Add;
        // Leaves one life, which the loss then takes.
        while (Lives.GetLivesCount() > 1)
            Lives.SpendLife();
        Lose();
        _finger.Player.Find<LevelReviveView>().Close();
        _finger.Player.Wait(1);
        var state = _finger.Game.Level.GameState;
        // Refused at zero lives; after the gift of one, the same level can begin again through the
        // closed card.
        Assert.False(state.Restart());
        _finger.Game.Economy.RewardHandler.GiveRewards([new(1, RewardTypes.Lives)]);
        state.LevelResetViewClose(ViewCloseReason.Reset);
        _finger.Player.Wait(1);
        // The new try must not report the old board a second time, neither as failed nor as
        // abandoned.
        Assert.Equal(["out_of_space"], ends);
    }

    [Fact]
    public void Without_a_life_no_level_begins()
    {
        // Three of five are spent, so two are left: the first restart takes one and gets a new
        // loop, the second finds just one and is turned down.
        for (int i = 0; i < 3; i++)
            Lives.SpendLife();
        _finger.EnterLevel();
        var first = _finger.Game.Level.GameState.GameLoop;
        Restart();
        var loop = _finger.Game.Level.GameState.GameLoop;
        Assert.NotSame(first, loop);
        Assert.Equal(1, Lives.GetLivesCount());

        // The last one does not pay for another try, and the level goes on.
        Restart();
        Close<RefillLivesView>();
        Assert.Equal(1, Lives.GetLivesCount());
        Assert.Same(loop, _finger.Game.Level.GameState.GameLoop);

        // This loss takes the last life. From here on the retry on the fail card and the level
        // button in the menu both have to end at the offer of lives.
        loop!.Fail(FailReason.out_of_space);
        _finger.Player.Wait(1);
        Close<LevelReviveView>();
        Press<LevelFailView>(0);
        Close<RefillLivesView>();
        Press<LevelFailView>(1);
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        _finger.Player.Wait(1);
        _finger.Player.Tap(_finger.Player.World.Root.FindAll<Button>().First(button => button.Text.StartsWith("Level")));
        Close<RefillLivesView>();
        Assert.True(_finger.IsInMenu);

        // A life takes no more than thirty minutes, so after 31 there is one to enter with.
        _finger.Player.Time.Calendar += TimeSpan.FromMinutes(31);
        _finger.EnterLevel();
        Assert.NotSame(loop, _finger.Game.Level.GameState.GameLoop);
    }

    [Fact]
    public void Who_goes_without_a_life_is_asked_about_notifications_once_and_has_all_lives_back()
    {
        var (player, root) = (_finger.Player, _finger.Player.World.Root);
        player.WaitUntil(() => _finger.IsInMenu);
        player.Wait(1);
        UIView.Open(() => new RefillLivesView(_finger.Game.Economy));
        SpendAll();
        GoBack();
        // Going back with no lives does not close the offer at first but puts the question about
        // notifications over it.
        Assert.NotNull(root.Find<NotificationsViewFTUE>());
        GoBack();
        Assert.Null(root.Find<NotificationsViewFTUE>());
        Assert.NotNull(root.Find<RefillLivesView>());
        // Answering with back is enough for the lives to return, and the offer below stays open.
        Assert.Equal(5, Lives.GetLivesCount());
        // He sees them come.
        player.Wait(3);
        SpendAll();
        GoBack();
        // The second time the question is not repeated, so the same key closes the offer itself.
        Assert.Null(root.Find<RefillLivesView>());
        // From then on a line in it asks him.
        UIView.Open(() => new RefillLivesView(_finger.Game.Economy));
        player.Wait(0.6f);
        player.Tap(player.Find<NotificationFooterCheckBox>().Find<Switch>()!);
        player.Wait(1);
        Assert.True(_finger.Game.Remote.NotificationPermission.IsOn);

        void SpendAll()
        {
            for (int i = 0; i < 5; i++)
                Lives.SpendLife();
        }

        void GoBack()
        {
            player.Wait(0.6f);
            player.Device.SetBack(true);
            // Let go at once, so that the next call is a new press and not one long one.
            player.Device.SetBack(false);
            player.Wait(0.6f);
        }
    }

    [Fact]
    public void A_board_that_is_lost_while_lives_are_offered_has_its_own_card()
    {
        // One life is left, too few for a restart, so Restart ends at the offer of lives with the
        // level still running beneath it.
        for (int i = 0; i < 4; i++)
            Lives.SpendLife();
        _finger.EnterLevel();
        Restart();
        Assert.NotNull(_finger.Player.Find<RefillLivesView>());
        _finger.Game.Level.GameState.GameLoop!.Fail(FailReason.out_of_space);
        _finger.Player.Wait(1);
        // Among the active views there must be exactly one, so the offer has to make way for the
        // card of the lost board.
        Assert.IsType<LevelReviveView>(Assert.Single(_finger.Player.World.Root.FindAll<UIView>(), view => view.IsActive));
    }

    void Lose()
    {
        _finger.EnterLevel();
        _finger.Player.Wait(3);
        // The loop is told that it has failed; filling the board by hand would take long and
        // depend on the stacks.
        _finger.Game.Level.GameState.GameLoop!.Fail(FailReason.out_of_space);
        _finger.Player.Wait(1);
    }

    void Restart()
    {
        _finger.Player.Wait(3);
        _finger.Player.Tap(_finger.Player.Find<RoundButton>());
        _finger.Player.Wait(0.6f);
        // The third button from the end asks for a restart, and the first on the card that follows
        // confirms it. Whether a new loop begins depends on the lives, which callers check
        // themselves.
        _finger.Player.Tap(_finger.Player.Find<InGameSettings>().FindAll<Button>().ToArray()[^3]);
        Press<GameResetView>(0);
        _finger.Player.Wait(1);
    }

    void Close<T>()
        where T : UIView
    {
        _finger.Player.Wait(0.6f);
        _finger.Player.Find<T>().Close();
        _finger.Player.Wait(0.6f);
    }

    void Press<T>(int index)
        where T : UIView
    {
        _finger.Player.Wait(0.6f);
        // The index counts from 0 without the round buttons, so a close button in a corner does
        // not shift it.
        var buttons = _finger.Player.Find<T>().FindAll<Button>().Where(button => button is not RoundButton);
        _finger.Player.Tap(buttons.ElementAt(index));
    }
}
