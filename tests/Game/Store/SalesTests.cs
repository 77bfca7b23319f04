using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Store;

namespace TessaSort.Tests.Store;

/// <summary>What is sold only for a while, and what documents say of it.</summary>
public sealed class SalesTests : IDisposable
{
    const int Hour = 3600;

    static readonly TessaIAPItem Pack = IAPItems.CoinPacks[0];

    readonly Player _player = new(
        device =>
        {
            Statics.Begin(device);
            return null;
        },
        keepsData: false
    );

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_sale_ends_with_its_last_item_and_comes_back_after_a_rest()
    {
        var sale = new LimitedTimeIAPItem("test")
        {
            ExpireDuration = 24 * Hour,
            CooldownTime = Hour,
            MaxPurchaseCount = 2,
        };
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal(ServerTime.NowEpoch + 24 * Hour, sale.SetTimer(Pack)?.EndTime);
            Pass(Hour);
            sale.SetTimer(Pack)!.Purchased();
            Assert.Equal(23 * Hour, sale.GetRemainingTime());
            sale.SetTimer(Pack)!.Purchased();
            Assert.Null(sale.SetTimer(Pack));
            Pass(Hour - 5);
            Assert.Null(sale.SetTimer(Pack));
            Pass(10);
        }
        // Nobody bought, and time alone ended it.
        Assert.NotNull(sale.SetTimer(Pack));
        Pass(24 * Hour + 5);
        Assert.Null(sale.SetTimer(Pack));
        Pass(Hour);
        Assert.NotNull(sale.SetTimer(Pack));
        Assert.Equal(0, new LimitedTimeIAPItem("endless").SetTimer(Pack)?.EndTime);
    }

    [Fact]
    public void What_he_needs_is_sold_to_him_once_in_an_hour_for_each_reason()
    {
        var intents = new IntentIAPSystem();
        intents.ValidateItem(Pack, StoreOpenSource.Lives)!.Purchased();
        Assert.Null(intents.ValidateItem(Pack, StoreOpenSource.Lives));
        Assert.NotNull(intents.ValidateItem(Pack, StoreOpenSource.Hammer));
        Pass(Hour - 5);
        Assert.Null(intents.ValidateItem(Pack, StoreOpenSource.Lives));
        Pass(10);
        Assert.Equal(ServerTime.NowEpoch + Hour, intents.ValidateItem(Pack, StoreOpenSource.Lives)?.EndTime);
    }

    [Fact]
    public void A_clock_that_was_ahead_makes_no_sale_longer_and_no_rest()
    {
        var (intents, open, sold) = (new IntentIAPSystem(), Sale("open"), Sale("sold"));
        _player.Time.Calendar = _player.Time.Calendar.AddDays(30);
        intents.ValidateItem(Pack, StoreOpenSource.Lives)!.Purchased();
        open.SetTimer(Pack);
        sold.SetTimer(Pack)!.Purchased();
        _player.Time.Calendar = _player.Time.Calendar.AddDays(-30);
        Assert.NotNull(intents.ValidateItem(Pack, StoreOpenSource.Lives));
        Assert.Equal(ServerTime.NowEpoch + Hour, open.SetTimer(Pack)?.EndTime);
        Assert.Null(sold.SetTimer(Pack));
        Pass(Hour + 5);
        Assert.NotNull(sold.SetTimer(Pack));

        static LimitedTimeIAPItem Sale(string key) =>
            new(key)
            {
                ExpireDuration = Hour,
                CooldownTime = Hour,
                MaxPurchaseCount = 1,
            };
    }

    [Fact]
    public void The_intent_goes_back_through_the_last_five()
    {
        var intent = new IAPIntent();
        for (int i = 0; i <= 6; i++)
            intent.SetIntent($"{i}");
        for (int i = 0; i < 9; i++)
            intent.SetPreviousIntent();
        Assert.Equal("1", intent.Value);
        intent.SetIntent("in_game", clearPreviousStates: true);
        intent.SetPreviousIntent();
        Assert.Equal("in_game", intent.Value);
    }

    [Theory]
    [InlineData(
        """{"Items": [{"Sku": "coinpack1", "Title": "More", "ExtraValueTag": 50, "Rewards": [{"Amount": 1500, "Type": "Coins"}, {"Amount": 1, "Type": "Unicorn"}]}]}""",
        "More",
        1500
    )]
    [InlineData("""{"Items": [{"Sku": "coinpack1", "Title": "Same"}]}""", "Same", 1000)]
    [InlineData(
        """{"Items": [{"Sku": "coinpack1", "Title": "Torn", "Rewards": [{"Amount": 5, "Type": "Unicorn"}, {"Amount": -5, "Type": "Coins"}]}]}""",
        "Torn",
        1000
    )]
    [InlineData("""{"Items": [{"Sku": "coinpack2", "Title": "Other"}]}""", "Coin Pack 1", 1000)]
    public void A_document_puts_something_else_into_a_pack_but_never_nothing(string json, string title, int coins)
    {
        var document = new DBString("test", DBCollection.RemoteConfig);
        document.SetValue(json);
        var item = new StoreItemsOverrideConfig(document).Describe(Pack);
        Assert.Equal((title, coins), (item.Title, item.Rewards.Single().Amount));
        Assert.Equal(("Coin Pack 1", 1000), (Pack.Title, Pack.Rewards[0].Amount));
    }

    [Fact]
    public void The_store_offers_first_what_fits_a_player_who_has_spent_as_much()
    {
        var document = new DBString("test", DBCollection.RemoteConfig);
        var data = new IntentViewOffersData
        {
            IsEnabled = true,
            MinLevel = 10,
            IsPayerSegmentationAvailable = true,
            MidPayerMin = 5,
            HighPayerMin = 50,
            AllItems = [new() { Sku = "coinpack1", Title = "Small" }, new() { Sku = "coinpack6", Title = "Large" }],
            Sections = [Section(StorePayerSegmentationType.Mid, "Small", "Gone"), Section(StorePayerSegmentationType.High, "Large")],
        };
        document.SetValue(Json.Write(data));
        var spent = new Float();
        var level = new Int(10);
        var config = new IntentViewOffersConfig(document, level, new(spent), (entry, _) => IAPItems.Find(entry.Sku));
        foreach (var (sum, sku) in new[] { (5f, "coinpack1"), (49.99f, "coinpack1"), (50f, "coinpack6") })
        {
            spent.SetValue(sum);
            Assert.Equal(sku, config.GetSectionData(isPayer: true, StoreOpenSource.Coins)?.Items.Single().SKU);
        }
        Assert.Null(config.GetSectionData(isPayer: true, StoreOpenSource.Lives));
        Assert.Null(config.GetSectionData(isPayer: false, StoreOpenSource.Coins));
        level.SetValue(9);
        Assert.Null(config.GetSectionData(isPayer: true, StoreOpenSource.Coins));
    }

    static IntentViewSectionData Section(StorePayerSegmentationType segment, params List<string> titles) =>
        new()
        {
            IsPayer = true,
            PayerSegmentationType = segment,
            StoreOpenSource = StoreOpenSource.Coins,
            Data = new() { Title = "First", ItemIds = titles },
        };

    void Pass(int seconds) => _player.Time.Advance(TimeSpan.FromSeconds(seconds));
}
