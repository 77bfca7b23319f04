/*
 * Checks that a player who returns after at least three days gets the welcome-back present of 70
 * coins, and gets it once, whatever the clock, the network or a kill does. Each start of the game
 * runs the function given to the player, which hands over _document and applies _trouble; a test
 * therefore changes these fields first and restarts afterwards. ComeBackAfter shifts the calendar
 * and restarts up to the menu, after which the tests compare the balance with the one from before.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.Economy;

public sealed class WelcomeBackTests : IDisposable
{
    const int Coins = 70;

    readonly Player _player;
    Game _game = null!;
    Action<Failures> _trouble = _ => { };
    string _document = Document(days: 3);

    public WelcomeBackTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "WelcomeBackRewardRemoteConfig", _document);
            _game = Menus.Start(device, 10);
            _trouble(_game.Remote.Outside.Settings.Failures);
            return _game;
        });

    static RewardOptions Present => new(Feature.WelcomeBack, new IAPReward(Coins, RewardTypes.Coins));

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Who_comes_back_after_the_days_is_greeted_once()
    {
        _player.WaitForMenu(3);
        int before = Balance;
        int greetings = 0;
        // Absences do not add up: 2 days and then 1 bring nothing. Of the nine returns the 3 and
        // the 10 count, which makes 140 coins.
        foreach (int days in new[] { 0, 2, 1, 3, 0, 1, 2, 10, 0 })
        {
            ComeBackAfter(days);
            greetings += days >= 3 ? 1 : 0;
            Assert.Equal(days >= 3, _player.World.Root.Find<CollectiveRewardsView>() is not null);
            Assert.Equal(greetings * Coins, Balance - before);
        }
    }

    [Fact]
    public void Killed_in_any_frame_he_has_his_present_once()
    {
        _player.WaitForMenu(3);
        int before = Balance;
        for (int visit = 1; visit < 8; visit++)
        {
            _player.Time.Advance(TimeSpan.FromDays(3));
            _player.Restart();
            // Frames are counted from the moment the present is promised or paid, so the kill
            // falls one frame later on each visit, from the first to the seventh.
            _player.WaitUntil(() => Balance > before || _game.Economy.RewardManager.IsOwed(Present));
            for (int frame = 0; frame < visit; frame++)
                _player.Frame();
            _player.KillAndRestart();
            _player.WaitForMenu(3);
            Assert.Equal(Coins, Balance - before);
            before = Balance;
        }
    }

    [Fact]
    public void Whoever_sets_his_clock_has_the_present_of_those_days_once()
    {
        _player.WaitForMenu(3);
        int before = Balance;
        for (int round = 0; round < 4; round++)
        {
            ComeBackAfter(5);
            Assert.Equal(Coins, Balance - before);
            // Going back lets him live through the same five days again; after four rounds there
            // is still one present of 70.
            ComeBackAfter(-5);
        }
        // He was here every day when the one comes that he had ahead.
        for (int day = 0; day < 9; day++)
            ComeBackAfter(1);
        Assert.Equal(Coins, Balance - before);
        // The nine single days have passed the day already paid for, so a real absence of 3 days
        // counts again.
        ComeBackAfter(3);
        Assert.Equal(2 * Coins, Balance - before);
    }

    [Fact]
    public void He_is_greeted_as_soon_as_the_time_is_known()
    {
        _player.WaitForMenu(3);
        int before = Balance;
        _trouble = failures => failures.Server = Failure.Slow;
        ComeBackAfter(3);
        _player.Wait(10);
        Assert.True(ServerTime.IsAvailable);
        Assert.Equal(Coins, Balance - before);
    }

    [Fact]
    public void A_link_brings_it_only_when_the_cloud_has_said_that_no_other_device_did()
    {
        _player.WaitForMenu(3);
        int before = Balance;
        _trouble = failures => failures.Cloud = Failure.Slow;
        _player.Time.Advance(TimeSpan.FromDays(3));
        _player.Restart();
        _player.WaitUntil(() => ServerTime.IsAvailable);
        var data = new Dictionary<string, string> { ["link"] = "tessasort://welcome-back" };
        ((EmbeddedPushMessages)_game.Remote.Outside.Push).Deliver(new("us", null, "", data, WasOpened: true));
        _player.Frame();
        // The server's time is known but the cloud has not answered, and in this state the link
        // must promise nothing.
        Assert.False(_game.App.IsFetchCompleted);
        Assert.False(_game.Economy.RewardManager.IsOwed(Present));
        _player.WaitForMenu(3);
        _player.WaitUntil(() => Balance > before);
        // Leaves time for a second payment, since the link and the return itself could each bring
        // the present.
        _player.Wait(5);
        Assert.Equal(Coins, Balance - before);
    }

    [Theory]
    [InlineData(0, "Coin")]
    [InlineData(-3, "Coin")]
    [InlineData(3, "SixCardsPack")]
    public void A_document_without_days_or_presents_greets_nobody(int days, string type)
    {
        // The constructor has already started a game with the three-day document, so this one
        // takes effect with the restart.
        _document = Document(days, type);
        _player.Restart();
        _player.WaitForMenu(3);
        int before = Balance;
        for (int i = 0; i < 3; i++)
            ComeBackAfter(5);
        Assert.Equal((before, null), (Balance, _player.World.Root.Find<CollectiveRewardsView>()));
    }

    static string Document(int days, string type = "Coin") =>
        $$"""
            {
              "Enabled": true, "UnlockLevel": 10, "InActiveDaysCount": {{days}},
              "Rewards": { "RewardsList": [{ "Type": "{{type}}", "Amount": {{Coins}} }] }
            }
            """;

    void ComeBackAfter(int days)
    {
        _player.Time.Calendar += TimeSpan.FromDays(days);
        _player.Restart();
        _player.WaitForMenu(3);
    }
}
