/*
 * Checks the header with the coin and life counters without a whole game: the start callback
 * builds only the economy and the GlobalView, and returns null. The tests raise header states,
 * open bare cards, spend and give rewards, and then read the counters' labels and the canvas they
 * lie on. As the header moves and counts over time, each change is followed by a wait before it is
 * judged.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Screens;
using static TessaSort.App.GlobalViewActionType;

namespace TessaSort.Tests.Screens;

public sealed class GlobalViewTests : IDisposable
{
    readonly Player _player;
    EconomyContent _economy = null!;

    public GlobalViewTests()
    {
        _player = new(device =>
        {
            Statics.Begin(device);
            _economy = new(device, new(device));
            // The amounts expected below, 400, 450 and 500, all start from this.
            _economy.Coin.SetDefaultValue(500);
            device.World.Root.Add(new GlobalView(_economy));
            // The state the header returns to when no view is open.
            _economy.App.GlobalViewStateUpdate.Raise(MainMenu);
            return null;
        });
        _player.Wait(1);
    }

    string Header => $"{PlaceOf<CoinCounter>()} {PlaceOf<LivesCounter>()}";

    string Coins => _player.Find<CoinCounter>().FindAll<Label>().First().Text;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// All six orders in which three views can close.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 2)]
    [InlineData(0, 2, 1)]
    [InlineData(1, 0, 2)]
    [InlineData(1, 2, 0)]
    [InlineData(2, 0, 1)]
    [InlineData(2, 1, 0)]
    public void Each_view_has_its_header_whatever_closes_first(params int[] order)
    {
        // Coins first, then lives, as Header puts them together.
        var looks = new Dictionary<GlobalViewActionType, string>
        {
            [MainMenu] = "behind behind",
            [Refill] = "front front",
            [Piggy] = "front away",
            [Pause] = "behind behind",
        };
        List<UIView> open = [];
        foreach (var action in new[] { Refill, Piggy, Pause })
            open.Add(UIView.Open(() => new Card { ShowActionType = action })!);
        // Keeps the order of opening, so that the numbers in order still fit while open gets
        // shorter.
        var views = open.ToArray();
        foreach (int next in order)
        {
            Check();
            open.Remove(views[next]);
            views[next].Close();
        }
        Check();

        void Check()
        {
            _player.Wait(0.5f);
            // The last opened view that is still open decides. With 2, 0, 1 Pause closes first and
            // Piggy's look appears; Refill closing beneath it changes nothing, and at the end the
            // menu's look is back.
            Assert.Equal(looks[open.Count > 0 ? open[^1].ShowActionType : MainMenu], Header);
        }
    }

    [Fact]
    public void What_shines_beside_the_coins_means_something()
    {
        _economy.OpenStore = (_, _, _, _, _) => null;
        // Raised again so that the header takes notice of the store, which was not there the first
        // time.
        _economy.App.GlobalViewStateUpdate.Raise(MainMenu);
        _player.Wait(1);
        var coins = _player.Find<CoinCounter>();
        Assert.NotNull(coins.Plus);
        var popup = UIView.Open(() => new Card { ShowActionType = Refill })!;
        _player.Wait(1);
        Assert.Null(coins.Plus);
        popup.Close();

        // The header leaves before the player has read what he got.
        EconomyAnimationEvents.PlayCoinTextAnimation();
        _player.Wait(1);
        _economy.App.GlobalViewStateUpdate.Raise(SlideOut);
        _player.Wait(1);
        _economy.App.GlobalViewStateUpdate.Raise(SlideIn);
        _player.Wait(1);
        // A "+" label that was cut short by sliding out must not be visible when the header
        // returns.
        Assert.DoesNotContain(coins.FindAll<Label>(), label => label.Text.StartsWith('+') && label.Alpha > 0);
    }

    [Fact]
    public void Coins_count_down_when_they_are_spent_and_up_when_they_arrive()
    {
        _economy.Coin.Spend(100, "test");
        _player.Wait(1.5f);
        // In the middle of counting: no longer 500 and not yet 400.
        Assert.InRange(int.Parse(Coins), 401, 499);
        _player.Wait(1);
        Assert.Equal("400", Coins);

        var chest = UIView.Open(() => new Card())!;
        _economy.RewardHandler.GiveRewards([new(50, RewardTypes.Coins)]);
        _player.Wait(3);
        // The 50 are already given, but while the card is open the counter waits for the animation
        // to be played.
        Assert.Equal("400", Coins);
        EconomyAnimationEvents.PlayCoinCounterTextAnimation();
        _player.Wait(3);
        Assert.Equal("450", Coins);

        // Nobody lets these fly.
        _economy.RewardHandler.GiveRewards([new(50, RewardTypes.Coins)]);
        // Closing the card makes the counter catch up, even though no animation was asked for.
        chest.Close();
        _player.Wait(3);
        Assert.Equal("500", Coins);
    }

    [Fact]
    public void As_many_hearts_fly_as_are_missing()
    {
        for (int i = 0; i < 3; i++)
            _economy.LifeSystem.SpendLife();
        // One frame lets the counter show 2 before the lives are refilled.
        _player.Frame();
        _economy.App.DebuggerOptions.Run("RefillLives");
        List<string> seen = [];
        for (int i = 0; i < 150; i++)
        {
            _player.Frame();
            string count = _player.Find<LivesCounter>().FindAll<Label>().Last().Text;
            // Notes only changes, so 2, 2, 3 becomes 2, 3. A jump from 2 to 5 would show as
            // missing steps.
            if (seen.Count == 0 || seen[^1] != count)
                seen.Add(count);
        }
        Assert.Equal(["2", "3", "4", "5"], seen);
        Assert.Equal("behind behind", Header);
    }

    string PlaceOf<T>()
        where T : Node
    {
        var canvas = _player.World.Root.Find<T>()!.FindAbove<Canvas>()!;
        // Visibility goes first: a hidden canvas is away, whatever its order.
        return !canvas.Visible ? "away"
            : canvas.Order > 100 ? "front"
            : "behind";
    }

    /// <summary>
    /// An empty view; the tests need it only for its ShowActionType and for being open.
    /// </summary>
    sealed class Card : UIView;
}
