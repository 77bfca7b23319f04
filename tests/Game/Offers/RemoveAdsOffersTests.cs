/*
 * Checks the rules by which RemoveAdsOffersConfig picks the offer to show, without touching the
 * interface. Read turns lines of JSON, often made by Offers, into a document and has the config
 * take it in. Start then begins the time of the offer asked for, Pass moves the clock, and Offer
 * asks which one counts now. Since asking starts nothing, a test must call Start before a limited
 * offer can appear.
 */
using System.Text.Json;
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Offers;

namespace TessaSort.Tests.Offers;

/// <summary>A player of a game with advertisements, who may buy his peace from them.</summary>
public sealed class RemoveAdsOffersTests : IDisposable
{
    /// <summary>
    /// In seconds, the unit of Duration and of ServerTime.
    /// </summary>
    const int Day = 24 * 60 * 60;

    readonly Player _player;
    Game _game = null!;

    public RemoveAdsOffersTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            _game = Menus.Start(device, 20);
            _game.Offers.Ads.IsForced.SetValue(true);
            return _game;
        });
        // A count of 0 keeps the offer from opening by itself. Tests replace this document with
        // their own.
        Read("\"MaxAutoFSPShowCount\": 0");
    }

    RemoveAdsOffersConfig Config => _game.Offers.RemoveAdsOffersConfig;

    NoAdsBoosterSystem NoAds => _game.Offers.NoAdsBoosterSystem;

    /// <summary>
    /// Asks for "Sale" but may get the offer it is based on, or null if none is left.
    /// </summary>
    IAPOffer? Offer => Config.GetCurrentOffer(new() { What = { Id = "Sale", Type = GameOfferType.NoAds } });

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_sale_runs_out_and_makes_room_for_what_it_is_based_on()
    {
        Read(Offers(("Sale", Day, "Usual"), ("Usual", -1, "")));
        // Nobody has started it, and asking does not.
        Assert.Equal(("Usual", 0), (Offer?.Id, Offer?.ExpiryTime));
        Start();
        int end = ServerTime.NowEpoch + Day;
        // Ten seconds before the end a second Start must not move it, or the sale could be
        // prolonged endlessly.
        Pass(Day - 10);
        Start();
        Assert.Equal(("Sale", end, end), (Offer?.Id, Offer?.ExpiryTime, Offer?.Item?.IAPItem?.EndTime));
        // The end itself is already outside: after exactly one day the sale is over.
        Pass(10);
        Assert.Equal("Usual", Offer?.Id);
        // More time counts from the same beginning.
        Read(Offers(("Sale", 2 * Day, "Usual"), ("Usual", -1, "")));
        Start();
        // The beginning is end - Day, so two days from there give end + Day.
        Assert.Equal(("Sale", end + Day), (Offer?.Id, Offer?.ExpiryTime));
    }

    [Fact]
    public void A_base_with_a_time_of_its_own_begins_when_its_turn_comes()
    {
        Read(Offers(("Sale", Day, "Second"), ("Second", Day, "")));
        Start();
        Pass(Day);
        // The sale is over and "Second" has a duration but no beginning yet, so there is nothing
        // to show until Start.
        Assert.Null(Offer);
        Start();
        Assert.Equal(("Second", ServerTime.NowEpoch + Day), (Offer?.Id, Offer?.ExpiryTime));
        Pass(Day);
        Start();
        Assert.Null(Offer);
    }

    [Fact]
    public void Offers_that_fall_back_on_each_other_come_to_an_end()
    {
        // "Sale" and "Other" point at each other and "Own" at itself. A search that simply
        // followed BaseId would not return. With a duration of 0 the last two do not count as
        // offers, which leaves null after the first day.
        Read(Offers(("Sale", Day, "Other"), ("Other", 0, "Sale"), ("Own", 0, "Own")));
        for (int day = 0; day < 3; day++)
        {
            Start();
            Assert.Equal(day == 0 ? "Sale" : null, Offer?.Id);
            Pass(Day);
        }
        Assert.Null(Config.GetCurrentOffer(new() { What = { Id = "Own" } }));
    }

    /// <summary>
    /// The three words of expected answer three questions: at first, at once again, and after a
    /// restart on the same day. "yes no yes" is thus once per run, "yes no no" once per day. The
    /// player is at level 20, so a first ad level of 20 still lets it open and 21 does not. For
    /// most, -1 sets no limit and 0 forbids it.
    /// </summary>
    [Theory]
    [InlineData("", "no no no")]
    [InlineData("FSPPerSessionEnabled", "yes no yes")]
    [InlineData("FSPOncePerDayEnabled", "yes no no")]
    [InlineData("FSPOncePerDayEnabled FSPPerSessionEnabled", "yes no no")]
    [InlineData("FSPOnInterUnlockLevelEnabled", "no no no")]
    [InlineData("FSPOnInterUnlockLevelEnabled", "yes yes yes", 20)]
    [InlineData("FSPOnInterUnlockLevelEnabled FSPPerSessionEnabled", "yes no yes")]
    [InlineData("FSPOnInterUnlockLevelEnabled FSPPerSessionEnabled", "no no no", 21)]
    [InlineData("FSPPerSessionEnabled", "no no no", 4, 0)]
    [InlineData("FSPPerSessionEnabled", "yes no no", 4, 1)]
    public void It_opens_by_itself_as_often_as_the_document_says(string flags, string expected, int firstAdLevel = 4, int most = -1)
    {
        string[] all = [.. flags.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(flag => $"\"{flag}\": true")];
        List<string> found = [];
        // At first, right after that, and in the next run of the same day.
        for (int time = 0; time < 3; time++)
        {
            if (time == 2)
                _player.Restart();
            // Read again in each round, because the restart brings a new game. What was shown
            // before has to survive both.
            Read([.. all, $"\"MaxAutoFSPShowCount\": {most}", Offers(("Sale", -1, ""))]);
            ReadInto(_game.Offers.Ads.AdsControlPanel, $$"""{"InterAdMinLevel": {{firstAdLevel}}}""");
            bool can = Config.CanShowMainMenuPopup(Offer!, isLevelComplete: true);
            found.Add(can ? "yes" : "no");
            // Reported only if it could open, as a refusal must not use up a showing.
            if (can)
                Config.MainMenuPopupShown(Offer!);
        }
        Assert.Equal(expected, string.Join(' ', found));
    }

    [Fact]
    public void Nobody_pays_for_a_peace_that_he_has()
    {
        Read(Offers(("Sale", -1, "")));
        Assert.NotNull(Offer);
        // The amount is in seconds: after Pass(100) the offer is back.
        Give(100, RewardTypes.NoAdsBooster);
        Assert.Null(Offer);
        Pass(100);
        Assert.NotNull(Offer);
        _game.Offers.Ads.IsForced.SetValue(false);
        Assert.Null(Offer);
        _game.Offers.Ads.IsForced.SetValue(true);
        // Unlike the booster, this reward is not measured in time; an amount of 1 is enough.
        Give(1, RewardTypes.RemoveAds);
        Assert.Null(Offer);
    }

    /// <summary>
    /// Names "Sale" even when that is over; its base then gets its beginning.
    /// </summary>
    void Start() => Config.Start(new() { What = { Id = "Sale", Type = GameOfferType.NoAds } });

    void Pass(int seconds) => _player.Time.Advance(TimeSpan.FromSeconds(seconds));

    void Give(int amount, IAPRewardType type) => _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(amount, type)));

    /// <summary>
    /// Yields a bare member such as "Offers":
    /// [{"Id":"Sale","BaseId":"","Items":[{"Sku":"noads","Duration":-1}]}], which Read puts between
    /// its braces. A duration of -1 has no end.
    /// </summary>
    static string Offers(params (string Id, int Duration, string BaseId)[] offers) =>
        $"\"Offers\": {JsonSerializer.Serialize(offers.Select(offer => new
        {
            offer.Id,
            offer.BaseId,
            Items = new[] { new { Sku = "noads", offer.Duration } },
        }))}";

    void Read(params string[] lines) => ReadInto(Config, $"{{\"IsEnabled\": true, {string.Join(", ", lines)}}}");

    static void ReadInto<T>(FirebaseJsonRemoteConfig<T> config, string text)
        where T : FirebaseJsonData, new()
    {
        // The text has to be set before Init, which takes it in.
        config.RemoteJsonVariable.SetValue(text);
        config.Init();
    }
}
