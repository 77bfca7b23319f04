/*
 * Checks three kinds of offers that remote documents control: recurring ones bound to dates,
 * richer store bundles on certain days, and a list that moves from one offer to the next. Each
 * test sets the calendar or advances the time, puts JSON into a config's RemoteJsonVariable and
 * reads the outcome. Where FetchComplete is called, it has to follow the new text, and for the
 * list it is also the step that moves past an offer that has ended. Dispose fails a test that
 * leaves errors behind.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Store;

namespace TessaSort.Tests.Offers;

/// <summary>Documents that say by themselves what is offered.</summary>
public sealed class OfferListTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public OfferListTests() => _player = new(device => _game = new(device));

    IAPOffersConfig List => _game.Offers.IAPOffersConfig;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// The last day counts: on 7 March 2030 both packs are on, and without ShowMultiple only the
    /// first is given. In April the month rules out coinpack2, on the 8th both are over, and in
    /// 2031 the year rules out coinpack1. coinpack3 has no EndDay and is expected in no row.
    /// </summary>
    [Theory]
    [InlineData("2030-03-07", true, "coinpack1 coinpack2")]
    [InlineData("2030-03-07", false, "coinpack1")]
    [InlineData("2030-04-01", true, "coinpack1")]
    [InlineData("2030-03-08", true, "")]
    [InlineData("2031-03-07", true, "coinpack2")]
    public void Recurring_offers_have_their_days(string date, bool showMultiple, string expected)
    {
        _player.Time.Calendar = DateTimeOffset.Parse($"{date}Z");
        var config = _game.Offers.RecurringOffersConfig;
        config.RemoteJsonVariable.SetValue(
            $$"""
            {"IsEnabled": true, "MaxLevel": -1, "ShowMultiple": {{(showMultiple ? "true" : "false")}}, "Items": [
              {"Sku": "coinpack1", "StartDay": 1, "EndDay": 7, "StartYear": 2030, "EndYear": 2030, "ExtraRewards": [{"Type": "Hammer", "Amount": 2}]},
              {"Sku": "coinpack2", "StartDay": 5, "EndDay": 7, "StartMonth": 3, "EndMonth": 3},
              {"Sku": "coinpack3", "StartDay": 1}
            ]}
            """
        );
        config.FetchComplete();
        var offers = config.GetCurrentRecurringOfferData();
        Assert.Equal(expected, string.Join(' ', offers.Select(offer => offer.Sku)));
        // The extra reward stands behind the pack's own, so 1000 coins come first and the 2
        // hammers after them.
        if (expected.StartsWith("coinpack1"))
            Assert.Equal([1000, 2], offers[0].IAPItem!.Rewards.Select(reward => reward.Amount));
    }

    /// <summary>
    /// At 12:00:30 there are 11 hours, 59 minutes and 30 seconds left until midnight UTC, and the
    /// seconds are dropped from the text. On the next day the bundle has its plain amounts and no
    /// countdown.
    /// </summary>
    [Theory]
    [InlineData("2030-03-03", "3600 4 4 4", "11H 59M")]
    [InlineData("2030-03-04", "3000 3 3 3", "")]
    public void On_some_days_the_store_has_more_in_a_bundle_and_shows_it_once(string date, string amounts, string left)
    {
        _player.Time.Calendar = DateTimeOffset.Parse($"{date}T12:00:30Z");
        _game.App.Level.SetValue(42);
        _game.App.PremiumUser.SetValue(true);
        // The documents come from the game's assets, so a change to them can change the expected
        // amounts.
        foreach (
            var variable in new[]
            {
                _game.Offers.RecurringOffersConfig.RemoteJsonVariable,
                _game.Store.StoreSystem.MainStoreConfig.RemoteJsonVariable,
            }
        )
            variable.SetValue(File.ReadAllText(Assets.PathOf($"remote/{variable.Key}.json")));
        foreach (var source in new[] { StoreOpenSource.MainMenu, StoreOpenSource.Default })
        {
            var store = _game.Store.StoreSystem.ShowStore(source)!;
            // Opened this way, the store has to be asked for its further offers before the bundle
            // is looked for.
            if (source == StoreOpenSource.Default)
                store.OnMoreOffersClicked();
            _player.Wait(1);
            // Single fails on a second card, so the richer bundle has to take the place of the
            // plain one and not stand beside it.
            var card = store.FindAll<ItemView>().Single(static card => card.Item.SKU == "shopbundle1");
            Assert.Equal(amounts, string.Join(' ', card.Item.Rewards.Select(static reward => reward.Amount)));
            Assert.Equal(left, card.Find<Countdown>()?.Text.Replace('\u00A0', ' ') ?? "");
            store.Close();
            _player.Wait(1);
        }
    }

    [Fact]
    public void A_list_goes_on_with_time_and_with_purchases()
    {
        List.FetchComplete();
        Assert.Null(List.GetCurrentOffer());
        List.RemoteJsonVariable.SetValue(
            """
            {"IsEnabled": true, "Items": [
              {"Sku": "coinpack1", "Duration": 3600}, {"Sku": "coinpack2"}, {"Sku": "coinpack3", "Duration": 3600},
              {"Sku": "coinpack4", "Duration": 7200}, {"Sku": "coinpack5"}
            ]}
            """
        );
        List.FetchComplete();
        Assert.Equal(("coinpack1", ServerTime.NowEpoch + 3600), (List.GetCurrentOffer()?.SKU, List.GetCurrentOffer()?.EndTime));
        _player.Time.Advance(TimeSpan.FromHours(1));
        // At the very second of its EndTime the offer is gone, and the next one does not come
        // until FetchComplete.
        Assert.Null(List.GetCurrentOffer());
        List.FetchComplete();
        _player.Time.Advance(TimeSpan.FromDays(9));
        List.FetchComplete();
        // coinpack2 has no Duration, so nine days and another FetchComplete do not end it; only a
        // purchase does.
        Assert.Equal("coinpack2", List.GetCurrentOffer()?.SKU);
        List.GetCurrentOffer()!.Purchased();
        // A purchase moves the list on at once, without FetchComplete.
        Assert.Equal("coinpack3", List.GetCurrentOffer()?.SKU);
        _player.Time.Advance(TimeSpan.FromMinutes(20));
        List.GetCurrentOffer()!.Purchased();
        // 20 minutes are 1200 of the 3600 seconds of coinpack3. coinpack4 gets the 2400 that are
        // left and not its own 7200, so buying early does not lengthen the time.
        Assert.Equal(("coinpack4", ServerTime.NowEpoch + 2400), (List.GetCurrentOffer()?.SKU, List.GetCurrentOffer()?.EndTime));
        // Bought elsewhere.
        _game.Store.IAPStore.Goods.Book(new("coinpack4", "1"), null);
        // The booking went past the list, so coinpack4 is skipped only when FetchComplete looks at
        // the goods again.
        List.FetchComplete();
        Assert.Equal("coinpack5", List.GetCurrentOffer()?.SKU);
    }
}
