/*
 * Runs a whole game under a simulated player and checks how long gifts and purchases keep
 * advertisements away. The factory handed to the player puts the game it makes into _game, and
 * NoAds reads through that field, so it follows a restart. Time passes when a test advances the
 * player's clock.
 */
using TessaSort.Ads;
using TessaSort.Economy;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Ads;

public sealed class NoAdsTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public NoAdsTests() => _player = new(device => _game = new(device));

    NoAdsBoosterSystem NoAds => _game.Offers.NoAdsBoosterSystem;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Bought_time_adds_up_and_runs_out_also_while_the_game_is_closed()
    {
        Give(100, RewardTypes.NoAdsBooster);
        Give(3600, RewardTypes.NoAdsBooster);
        // 100 and 3600 seconds make 3700; one second may already have gone.
        Assert.InRange(NoAds.RemainingTime, 3699, 3700);
        _player.Restart();
        Assert.True(NoAds.IsNoAdsBoosterActive);
        // One second more than was ever given.
        _player.Time.Advance(TimeSpan.FromSeconds(3701));
        Assert.Equal((false, true), (NoAds.IsNoAdsBoosterActive, NoAds.CanShowRemoveAdsOffers));
        Give(60, RewardTypes.NoAdsBooster);
        Assert.InRange(NoAds.RemainingTime, 59, 60);
    }

    [Fact]
    public void Whoever_buys_something_has_peace_for_a_while_unless_he_has_it_anyway()
    {
        int heard = 0;
        NoAdsBoosterSystem.NoAdsBoosterActivated += () => heard++;
        NoAds.IAPPurchased();
        Assert.False(NoAds.IsNoAdsBoosterActive);
        NoAds.RemoveAdsOnIAPConfig.RemoteJsonVariable.SetValue("""{"IsFeatureEnabled": true, "NoAdsBoosterTime": 500}""");
        NoAds.RemoveAdsOnIAPConfig.Init();
        // Two purchases in a row leave 500 seconds, not 1000, and raise no activation event.
        NoAds.IAPPurchased();
        NoAds.IAPPurchased();
        Assert.Equal((500, 0), (NoAds.RemainingTime, heard));
        // Outlasts the 500 seconds, so the zero below shows that RemoveAds keeps a purchase from
        // adding time.
        _player.Time.Advance(TimeSpan.FromSeconds(501));
        Give(1, RewardTypes.RemoveAds);
        NoAds.IAPPurchased();
        Assert.Equal((0, false), (NoAds.RemainingTime, NoAds.CanShowRemoveAdsOffers));
    }

    void Give(int amount, IAPRewardType type) => _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(amount, type)));
}
