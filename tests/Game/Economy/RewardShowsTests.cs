/*
 * Plays the ways of showing rewards on an economy without a whole game, and checks that they end.
 * Show starts a routine and returns at once, so a test has to move the frames itself, with Tap,
 * Frame, Wait or TapUntil, until IsOver is true. Some tests then look at the errors that the
 * player collected.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;

namespace TessaSort.Tests.Economy;

public sealed class RewardShowsTests : IDisposable
{
    static readonly IAPReward[] Gifts = [.. RewardTypes.All.Take(9).Select(type => new IAPReward(50, type)), new(30, RewardTypes.Coins)];

    readonly Player _player;
    EconomyContent _economy = null!;

    public RewardShowsTests() =>
        _player = new(
            device =>
            {
                Statics.Begin(device);
                _economy = new(device, new(device));
                return null;
            },
            keepsData: false
        );

    /// <summary>
    /// Five shows by three rhythms make 15 cases, from a tap in every frame to one in 300.
    /// </summary>
    public static TheoryData<RewardAnimationType, int> Hands =>
        new MatrixTheoryData<RewardAnimationType, int>(
            [
                RewardAnimationType.Chest,
                RewardAnimationType.Collective,
                RewardAnimationType.Economy,
                RewardAnimationType.Floater,
                RewardAnimationType.Fan,
            ],
            [1, 7, 300]
        );

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The amount is in seconds: 1.25 hours are 4500, shown with their minutes. 24 hours become a
    /// day, while 36 stay hours.
    /// </summary>
    [Theory]
    [InlineData(1, "1H")]
    [InlineData(1.25f, "1H 15M")]
    [InlineData(24, "1D")]
    [InlineData(36, "36H")]
    public void A_gift_of_hours_says_all_of_them(float hours, string text) =>
        Assert.Equal(text, RewardItem.AmountOf(new((int)(3600 * hours), RewardTypes.InfiniteLives)));

    [Theory, MemberData(nameof(Hands))]
    public void A_show_ends_however_often_the_player_taps_and_leaves_nothing_behind(RewardAnimationType how, int framesBetweenTaps)
    {
        int before = _player.World.Root.Children.Count;
        var show = Show(how);
        // An ended routine is not enough: the children of the root must be back at their old
        // number too.
        for (int frame = 1; !show.IsOver || _player.World.Root.Children.Count > before; frame++)
        {
            // Turns a show that hangs into a failed test.
            Assert.True(frame < 2000, "It never ends.");
            if (frame % framesBetweenTaps == 0)
                _player.Tap(default(Vector2));
            else
                _player.Frame();
        }
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void A_second_chest_waits_for_the_first()
    {
        Routine[] shows = [Show(RewardAnimationType.Chest), Show(RewardAnimationType.Collective), Show(RewardAnimationType.Chest)];
        int most = 0;
        _player.TapUntil(() =>
        {
            // TapUntil asks its condition again and again, which serves here to catch the highest
            // number of stages. Two at once would make it 2, and none at all 0.
            most = Math.Max(most, _player.World.Root.FindAll<RewardStage>().Count());
            return shows.All(show => show.IsOver);
        });
        Assert.Equal(1, most);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(8)]
    public void What_was_hidden_in_the_middle_keeps_nobody_waiting(float seconds)
    {
        var show = Show(RewardAnimationType.Chest);
        _player.Wait(seconds);
        var chest = _player.Find<ChestView>();
        chest.PauseView();
        _player.Wait(1);
        chest.ResumeView();
        _player.TapUntil(() => show.IsOver);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Counters_hear_of_as_many_coins_as_the_eye_can_follow()
    {
        int coins = 0;
        EconomyAnimationEvents.PlayCoinCounterJumpAnim += () => coins++;
        var show = _player.World.Root.Run(
            _economy.RewardManager.Shows[RewardAnimationType.Economy]([new(9000, RewardTypes.Coins)], new(default))
        );
        _player.WaitUntil(() => show.IsOver);
        // 9000 coins arrive in about ten jumps, not in one for each coin.
        Assert.InRange(coins, 8, 12);
    }

    Routine Show(RewardAnimationType how) => _player.World.Root.Run(_economy.RewardManager.Shows[how](Gifts, new(default)));
}
