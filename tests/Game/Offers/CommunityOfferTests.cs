/*
 * Follows a promo code from the typing to the payment for the offer it opens. The start callback
 * gives the device the offers and the codes that lead to them, and web pages only if _pages is
 * set, so a change to _pages needs a restart. Enter types a code in the main menu once the codes
 * have arrived, and the tests then look at the page, the coins and the hammers. Dispose fails a
 * test that leaves errors behind, so expected ones have to be cleared first.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Offers;

/// <summary>A player knows a code, and buys for coins what it opens.</summary>
public sealed class CommunityOfferTests : IDisposable
{
    /// <summary>
    /// The game starts at level 20, so Box with MinLevel 15 is open to the player and Late with 99
    /// is not, while Empty has no rewards. Capitals and the space before FrienDs must not matter:
    /// fRIENDS has to open Box all the same.
    /// </summary>
    const string Offers = """
        {
          "IsEnabled": true, "FeatureEnabled": true,
          "Offers": [
            { "Item": { "Id": "Box", "PromoCode": " FrienDs", "CoinCost": 1500, "MinLevel": 15, "Rewards": [{ "Type": "Hammer", "Amount": 3 }] } },
            { "Item": { "Id": "Late", "PromoCode": "late", "MinLevel": 99, "Rewards": [{ "Type": "Hammer", "Amount": 3 }] } },
            { "Item": { "Id": "Empty", "PromoCode": "empty", "CoinCost": 5 } }
          ]
        }
        """;
    const string Codes = """
        { "friends": { "OfferType": "CommunityOffer" }, "LATE": { "OfferType": "CommunityOffer" }, "Empty": { "OfferType": "CommunityOffer" } }
        """;

    readonly Player _player;
    Game _game = null!;
    string? _pages;

    public CommunityOfferTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "CommunityOffersRemoteConfig", Offers);
            Documents.Give(device, "PromoOffersAvailable", Codes);
            if (_pages is not null)
                Documents.Give(device, "WebOffersConfig", _pages);
            return _game = Menus.Start(device, 20);
        });

    int Coins => _game.Economy.Coin.Balance;

    int Hammers => _game.Economy.RewardHandler.CountOf(RewardTypes.Hammer);

    CommunityOffersWebUIView? View => _player.World.Root.FindAll<CommunityOffersWebUIView>().FirstOrDefault(view => view.IsOpen);

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Who_has_too_few_coins_buys_some_comes_back_and_pays_once()
    {
        Enter("fRIENDS");
        var (coins, hammers) = (Coins, Hammers);
        // Box costs 1500 and a pack brings 1000. From 499 coins at most, one pack gives no more
        // than 1499, which is still too few, and two are enough. The loop relies on this.
        Assert.InRange(coins, 0, 499);
        foreach (int pack in new[] { 1, 2 })
        {
            // The coins do not suffice in either round, so this tap leads to the store and not to
            // a purchase.
            _player.Tap(Buy);
            _player.Wait(1);
            var store = _player.Find<StoreView>();
            store.PurchaseItem(IAPItems.CoinPacks[0], "", 1);
            _player.Wait(1);
            _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(button => button is not RoundButton));
            _player.Wait(6);
            // The pack has been credited, the offer is still unpaid, and its page is open again
            // with the store gone.
            Assert.Equal((coins + 1000 * pack, hammers, true), (Coins, Hammers, View is not null));
            Assert.Null(_player.World.Root.Find<StoreView>());
        }
        // Kept in a variable, because the property would search for the page again before the
        // second tap.
        var buy = Buy;
        _player.Tap(buy);
        _player.Tap(buy);
        _player.KillAndRestart();
        Enter("FRIENDS");
        // Two packs bring 2000 and one payment takes 1500, which leaves 500 more than at first. A
        // second payment would show in both numbers, and a lost one would show after the kill.
        Assert.Equal((coins + 500, hammers + 3), (Coins, Hammers));
        Assert.Contains("\"itemType\":\"Boosters\"", Assert.Single(_player.ReadReports(), line => line.Contains("\"economy\"")));
        Assert.Equal("PromoCodeAlreadyClaimedView", _player.Find<PromoCodeFailView>().GetUIName());
    }

    [Theory]
    [InlineData("late")]
    [InlineData("empty")]
    public void What_is_not_for_him_or_brings_nothing_does_not_open(string code)
    {
        Enter(code);
        Assert.Equal("PromoCodeInvalidOfferView", _player.Find<PromoCodeFailView>().GetUIName());
        Assert.Null(View);
    }

    [Fact]
    public void A_page_that_does_not_come_says_so_and_the_code_stays_good()
    {
        // Both pages are for the same type of offer, but only New carries IsEnabled, so New is the
        // one to be chosen. Neither address answers yet.
        _pages = """
            {
              "IsEnabled": true, "FeatureEnabled": true,
              "Offers": [
                { "OfferType": "CommunityOffer", "Url": "http://tessasort.invalid/offers/Old.json" },
                { "IsEnabled": true, "OfferType": "CommunityOffer", "Url": "http://tessasort.invalid/offers/New.json" }
              ]
            }
            """;
        _player.Restart();
        Enter("friends");
        Assert.NotNull(_player.World.Root.Find<GenericFloaterView>());
        Assert.Null(View);
        // A code counts as claimed only when its offer is bought, so a missing page must not use
        // it up.
        Assert.Equal("", _game.Screens.PromoCodeSystem.PromoOffersClaimed.Value);
        Assert.All(_player.Errors, error => Assert.Equal("WebOffersConfig", error.Tag));
        // These errors were expected, and Dispose would fail on them.
        _player.Errors.Clear();

        // Who tries it again gets it.
        foreach (string page in new[] { "Old", "New" })
            _game.Remote.Outside.GameServer.Answer(
                $"/offers/{page}.json",
                _ => new ServerReply(200, $$"""{"Layout": "Bundle", "Title": "{{page}}"}""")
            );
        Enter("friends");
        Assert.Equal("New", _player.Find<OfferPageView>().Title);
    }

    Button Buy => _player.Find<OfferPageView>().FindAll<Button>().Single(button => button is not RoundButton);

    void Enter(string code)
    {
        var codes = _game.Screens.PromoCodeSystem;
        _player.WaitForMenu(0);
        // The value is compared with the whole text of Codes, so typing starts only when the
        // document has arrived and the code can be known.
        _player.WaitUntil(() => codes.PromoOffersAvailable.Value == Codes && codes.IsPromoOffersEnabled);
        _player.Wait(2);
        codes.ShowPromo();
        // The view gets a frame to appear in before the letters are typed.
        _player.Frame();
        _player.Type(code);
        _player.Device.Keyboard.Press(EditKey.Enter);
        _player.Wait(1);
    }
}
