/*
 * Plays a chain of gifts through its real page and checks that each step is granted once, across
 * taps, restarts, cloud progress, late payment and the end of its time. The constructor's callback
 * writes the documents and starts the game, and it runs anew at a restart, replacing _game. A test
 * therefore sets its fields first and calls Begin, which restarts into a fitting week. Then Open
 * leads from the menu button to the page, Take finds the button of the current step, and Pay
 * confirms the payment sheet of a step that costs money.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Services;
using TessaSort.Store;
using static TessaSort.Offers.GameOfferType;

namespace TessaSort.Tests.Offers;

/// <summary>A player climbs the tree of gifts, from its button to its last step.</summary>
public sealed class PurchaseTreeTests : IDisposable
{
    /// <summary>
    /// Five entries, but four steps: the sku chainoffer99 is unknown to the game and is passed over
    /// without using up an index. The steps pay 50, 70, 1500 (from the sku, not from this text) and
    /// 900 coins.
    /// </summary>
    const string Chain = """
        {
          "Offers": [{ "Id": "GiftTree", "RunInEvenWeeks": true, "Items": [
            { "Sku": "free1", "Rewards": [{ "Type": "Coins", "Amount": 50 }] },
            { "Sku": "free2", "Rewards": [{ "Type": "Coins", "Amount": 70 }] },
            { "Sku": "chainoffer99", "Title": "Of a later version" },
            { "Sku": "chainoffer1", "Title": "Small Chain Offer" },
            { "Sku": "free3", "Rewards": [{ "Type": "Coins", "Amount": 900 }] }
          ] }]
        }
        """;

    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Both types are read when the callback runs, so a change takes effect with the next restart.
    /// </summary>
    GameOfferType _type = ChainOffer;
    GameOfferType _pageType = ChainOffer;

    public PurchaseTreeTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "ChainedOffersConfig", Chain);
            Documents.Give(
                device,
                "GameOffersConfig",
                $$"""
                {
                  "MaxAllowedConsecutiveEventsCount": 3,
                  "Offers": [{ "What": { "Id": "GiftTree", "Type": "{{_type}}" }, "Who": { "FreemiumUser": true, "PremiumUser": true } }]
                }
                """
            );
            // The page has the offer's Id but a type of its own, so that the two can be made to
            // differ.
            string page =
                $$"""{ "IsEnabled": true, "OfferType": "{{_pageType}}", "Id": "GiftTree", "Url": "http://a.invalid/PurchaseTree.json" }""";
            Documents.Give(device, "WebOffersConfig", $$"""{ "IsEnabled": true, "FeatureEnabled": true, "Offers": [{{page}}] }""");
            return _game = Menus.Start(device, 40);
        });

    int Coins => _game.Economy.Coin.Balance;

    /// <summary>
    /// Null once the offer is gone. Two such buttons at once would throw.
    /// </summary>
    IAPOfferButton? Button => _game.Offers.Buttons.SingleOrDefault(button => button.Type is ChainOffer or ChainOfferWeeklyPersistent);

    /// <summary>
    /// Looked up anew at each use, since a step taken changes the page. Exactly one button that is
    /// not round has to be there, or this throws.
    /// </summary>
    Button Take => Page.FindAll<Button>().Single(button => button is not RoundButton);

    OfferPageView Page => _player.Find<OfferPageView>();

    /// <summary>
    /// Errors are examined after the player is disposed, so that those raised while closing count
    /// as well.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Theory]
    [InlineData(ChainOffer, ChainOffer)]
    [InlineData(ChainOfferWeeklyPersistent, ChainOfferWeeklyPersistent)]
    // Without a page of its own it has the usual one.
    [InlineData(ChainOffer, OnePlusOne)]
    public void Each_step_is_taken_once_and_the_tree_goes_on_where_the_player_left_it(GameOfferType type, GameOfferType pageType)
    {
        (_type, _pageType) = (type, pageType);
        Begin();
        int coins = Coins;

        Open();
        // The second tap was meant for the first gift, too.
        _player.Tap(Take);
        _player.Tap(Take);
        // 50 and not 120, so the second tap has not reached the next gift.
        Assert.Equal(coins + 50, Coins);
        _player.KillAndRestart();
        _player.WaitForMenu();
        // The index was stored before the kill, otherwise the first gift could be taken again.
        Assert.Equal((coins + 50, 1), (Coins, Button!.CurrentOffer.CurrentIndex));

        Open();
        _player.Tap(Take);
        _player.Wait(2);
        Assert.Equal(coins + 120, Coins);
        _player.Tap(Page.FindAll<RoundButton>().First(button => button.Visible));
        _player.Wait(1);
        // What has begun goes on, though new documents have no such offer.
        _game.Offers.GameOffersConfig.Data.Offers.Clear();
        Open();
        _player.Tap(Take);
        _player.Tap(Take);
        // Pay insists on a single payment sheet, which is how the double tap before it is checked.
        Pay();
        // 120 from the gifts and 1500 from the purchase make 1620. The index is 3, as the unknown
        // sku is not counted.
        Assert.Equal((coins + 1620, 3), (Coins, _game.Offers.PurchaseTreeSystem.CurrentIndex));

        _player.Tap(Take);
        _player.Wait(3);
        Assert.Equal(coins + 2520, Coins);
        // After the last gift one more tap pays nothing, and then both button and page are gone.
        _player.Tap(Take);
        _player.Wait(2);
        Assert.Equal((coins + 2520, null), (Coins, Button));
        Assert.Null(_player.World.Root.Find<PurchaseTreeWebOfferUIView>());
        var taken = _player.ReportsTo("cloud").Select(report => $"{report.GetProperty("event")}").Where(what => what.Contains("_card"));
        // Each step has been reported once and in order, numbered from 1.
        Assert.Equal(["1", "2", "3", "4"], taken.Select(what => what.Split("_card")[1]));
    }

    [Fact]
    public void What_was_taken_does_not_come_again_with_progress_from_another_device()
    {
        Begin();
        var (progress, cloud) = (_game.Remote.UserProgress, _game.Remote.Outside.Cloud);
        // The state is saved before the gift is taken, so the cloud knows nothing of the gift when
        // the other device writes.
        progress.SaveFullState();
        _player.Wait(1);
        int coins = Coins;
        Open();
        _player.Tap(Take);
        var saves = new Dictionary<string, object?> { ["other"] = 1L };
        var there = new Dictionary<string, object?> { ["Level"] = 60, ["Saves"] = saves };
        var isWritten = cloud.Commit([new("UserState", _game.App.UserId, there)]);
        _player.WaitUntil(() => isWritten.IsCompleted);
        _player.Restart();
        // Level 60 stands only in what the other device wrote, so reaching it proves that the
        // foreign progress was adopted. The lambda reads _game afresh, because the restart has
        // replaced it.
        _player.WaitUntil(() => _game.App.Level == 60);
        _player.WaitForMenu();
        Assert.Equal((coins + 50, 1), (Coins, Button!.CurrentOffer.CurrentIndex));
    }

    [Fact]
    public void A_step_that_is_paid_for_late_is_not_sold_once_more()
    {
        Begin();
        Open();
        _player.Tap(Take);
        _player.Wait(3);
        _player.Tap(Take);
        _player.Wait(3);
        int coins = Coins;
        var failures = _game.Remote.Outside.Settings.Failures;
        (failures.Payments, failures.SlowSeconds) = (Failure.Slow, 14);
        _player.Tap(Take);
        Pay();
        _player.WaitUntil(() => _player.World.Root.Find<PurchaseFailView>() is not null);
        _player.Find<PurchaseFailView>().Close();
        _player.Wait(0.5f);
        Open();
        _player.WaitUntil(() => Coins > coins);
        _player.Wait(4);
        _player.Tap(default(System.Numerics.Vector2));
        // The view of the rewards must be gone before the next step can be tapped.
        _player.WaitUntil(() => _player.World.Root.Find<CollectiveRewardsView>() is null);
        _player.Tap(Take);
        _player.Wait(3);
        // 1500 came once, and the following tap yielded the free 900 instead of a second payment
        // sheet.
        Assert.Equal(coins + 1500 + 900, Coins);
    }

    [Fact]
    public void When_its_days_are_over_nothing_can_be_taken_any_more()
    {
        Begin();
        int coins = Coins;
        Open();
        // From Wednesday, 9 January, to Tuesday of the following week, while the page stays open.
        _player.Time.Advance(TimeSpan.FromDays(6));
        _player.Wait(1);
        _player.Tap(Take);
        _player.Wait(1);
        Assert.Equal((coins, null), (Coins, Button));
    }

    // In a second week, as the chain wants it.
    void Begin()
    {
        _player.Time.Calendar = DateTimeOffset.Parse("2030-01-09 12:00Z");
        _player.Restart();
        _player.WaitForMenu();
    }

    void Open()
    {
        _player.Tap(Button!);
        _player.Wait(1);
    }

    void Pay()
    {
        _player.Wait(1);
        // Fails on no sheet as well as on two. The button that is not round confirms.
        _player.Tap(Assert.Single(_player.World.Root.FindAll<PaymentSheet>()).FindAll<Button>().First(button => button is not RoundButton));
        _player.Wait(6);
    }
}
