using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Tests.Store;

/// <summary>
/// A player buys coins, and the game may end at any time. What he must have is counted apart from it: each payment that was ever seen in the
/// payments' own file brings its coins once.
/// </summary>
public sealed class PurchaseTests : IDisposable
{
    readonly Player _player;
    readonly Dictionary<string, int> _promised = [];
    readonly Dictionary<string, int> _paid = [];
    Game _game = null!;
    int _wallet;
    readonly Buyer _buyer = new();

    public PurchaseTests()
    {
        _player = new(device =>
        {
            _game = Menus.Start(device, 2);
            device.World.Root.Add(new Watcher(() => See(device)));
            return _game;
        });
        WaitForMenu();
        _wallet = Coins;
    }

    int Coins => _game.Economy.Coin.Balance;

    int Expected => _wallet + _paid.Values.Sum();

    IAPStore Store => _game.Store.IAPStore;

    Failures Failures => _game.Remote.Outside.Settings.Failures;

    PaymentSheet? Sheet => _player.World.Root.FindAll<PaymentSheet>().FirstOrDefault(sheet => sheet.IsTouchable);

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(Failure.None)]
    [InlineData(Failure.OtherFirst)]
    [InlineData(Failure.NextStart)]
    public void Killed_in_any_frame_the_next_start_has_what_was_paid_for_once(Failure failure)
    {
        for (int frame = 0; frame < 12; frame++)
        {
            Failures.Payments = failure;
            Ask();
            _player.Tap(ButtonOf(Sheet!, 0));
            Frames(frame);
            _player.KillAndRestart();
            WaitForMenu();
            Check();
        }
        Assert.True(_paid.Count > 5);
    }

    [Fact]
    public void Killed_in_any_frame_of_the_next_start_it_is_still_given_once()
    {
        Failures.Payments = Failure.NextStart;
        Ask();
        _player.Tap(ButtonOf(Sheet!, 0));
        Frames(5);
        Assert.Equal((_wallet, 1), (Coins, _paid.Count));
        for (int frame = 0; Coins == _wallet; frame++)
        {
            _player.KillAndRestart();
            Frames(frame);
        }
        for (int frame = 0; frame < 6; frame++)
        {
            Frames(frame);
            _player.KillAndRestart();
        }
        WaitForMenu();
        Check();
    }

    /// <summary>Whatever is bought, however it fails, and however often the game ends meanwhile.</summary>
    [Fact]
    public void Nothing_that_was_paid_for_is_lost_or_given_twice()
    {
        var random = new Random(1);
        Failure[] failures =
        [
            Failure.None,
            Failure.None,
            Failure.Slow,
            Failure.OtherFirst,
            Failure.NextStart,
            Failure.Silent,
            Failure.ErrorReply,
        ];
        for (int i = 0; i < 30; i++)
        {
            (Failures.Payments, Failures.SlowSeconds) = (failures[random.Next(failures.Length)], 0.1f);
            // What is in a pack changes from day to day.
            int coins = random.Next(1, 9999);
            Store.PurcahseItem(IAPItems.CoinPacks[random.Next(3)] with { Rewards = [new(coins, RewardTypes.Coins)] }, _buyer);
            var orders = Json.Read<List<IAPRecord>>(_player.Device.Preferences.GetText("IAPOrders"));
            _promised.TryAdd(orders[^1].TransactionID, coins);
            Frames(30);
            if (Sheet is { } sheet)
                _player.Tap(ButtonOf(sheet, random.Next(8) == 0 ? 1 : 0));
            Frames(random.Next(20));
            while (random.Next(3) > 0)
            {
                if (random.Next(4) == 0)
                    _player.Restart();
                else
                    _player.KillAndRestart();
                Frames(random.Next(random.Next(2) == 0 ? 10 : 120));
            }
            if (random.Next(3) == 0)
                continue;
            _player.KillAndRestart();
            WaitForMenu();
            Check();
        }
        Assert.True(_paid.Count > 5);
    }

    [Theory]
    [InlineData(Failure.ErrorReply, PurchaseFailRefused)]
    [InlineData(Failure.Silent, PurchaseFailNoAnswer)]
    [InlineData(Failure.Offline, PurchaseFailUnavailable)]
    public void What_cannot_be_bought_says_why_and_can_be_tried_again(Failure failure, LocalizationKeywords reason)
    {
        Failures.Payments = failure;
        Buy(IAPItems.CoinPacks[0]);
        Assert.Equal(LocalizeString.Get(reason), TextOf<PurchaseFailView>());
        Failures.Payments = Failure.None;
        Buy(IAPItems.CoinPacks[0]);
        Assert.Equal(["fail", "success"], _buyer.Told);
        Check();
    }

    [Fact]
    public void Two_quick_taps_open_one_payment_and_who_cancels_pays_nothing()
    {
        _player.Tap(_player.Find<CoinCounter>());
        _player.Wait(0.5f);
        var button = SmallestPack;
        _player.Tap(button);
        _player.Tap(button);
        _player.Wait(0.5f);
        Assert.Single(_player.World.Root.FindAll<PaymentSheet>());
        _player.Tap(ButtonOf(Sheet!, 1));
        _player.Wait(0.5f);
        Assert.Equal(LocalizeString.Get(PurchaseFailCanceled), TextOf<PurchaseFailView>());
        var notice = _player.Find<PurchaseFailView>();
        _player.Tap(notice.FindAll<Card>().First());
        Assert.True(notice.IsTouchable);
        _player.Tap(new System.Numerics.Vector2(0, 900));
        Assert.False(notice.IsTouchable);
        _player.Wait(0.5f);

        _player.Tap(button);
        _player.Wait(0.5f);
        var buy = ButtonOf(Sheet!, 0);
        _player.Tap(buy);
        _player.Tap(buy);
        _player.Wait(1);
        Assert.Equal((1000, 1), (Coins - _wallet, Store.IAPRecordBook.GetIAPRecordList().Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Goods_that_come_after_everybody_has_given_up_are_given_and_shown(bool isInLevel)
    {
        if (isInLevel)
        {
            _player.Tap(_player.Find<MainMenuView>().FindAll<Button>().Single(button => button.Text == "Level 2"));
            _player.Wait(4);
            _player.Tap(_player.Find<CoinCounter>());
        }
        (Failures.Payments, Failures.SlowSeconds) = (Failure.Slow, 20);
        Buy(IAPItems.CoinPacks[1]);
        Assert.Equal(["fail"], _buyer.Told);
        Frames(600);
        Check();
        Assert.Single(_paid);
        // Not below the notice that he still reads.
        Assert.Null(_player.World.Root.Find<CollectiveRewardsView>());
        _player.Find<PurchaseFailView>().Close();
        Frames(30);
        Assert.NotNull(_player.World.Root.Find<CollectiveRewardsView>());
    }

    [Fact]
    public void Who_waits_in_the_store_goes_on_when_he_has_seen_what_comes_late()
    {
        int calls = 0;
        _game.Store.StoreSystem.ShowStore(StoreOpenSource.Coins, () => calls++);
        (Failures.Payments, Failures.SlowSeconds) = (Failure.Slow, 12);
        Buy(IAPItems.CoinPacks[0]);
        _player.Find<PurchaseFailView>().Close();
        _player.WaitUntil(() => _player.World.Root.Find<CollectiveRewardsView>() is not null);
        Assert.Equal(0, calls);
        _player.Wait(2);
        _player.Tap(default(System.Numerics.Vector2));
        _player.Wait(3);
        Assert.Equal((1, null), (calls, _player.World.Root.Find<StoreView>()));
    }

    [Theory]
    [InlineData(Failure.NextStart, 7000)]
    [InlineData(Failure.Slow, 8000)]
    public void A_late_payment_brings_what_was_promised_for_it_though_the_same_pack_is_wanted_again(Failure failure, int coins)
    {
        (Failures.Payments, Failures.SlowSeconds) = (failure, 12);
        Buy(IAPItems.CoinPacks[0] with { Rewards = [new(7000, RewardTypes.Coins)] });
        Assert.Equal((0, "fail"), (Coins - _wallet, _buyer.Told.Single()));
        Failures.Payments = Failure.None;
        // He cannot make up his mind.
        for (int i = 0; i < 60; i++)
        {
            Store.PurcahseItem(IAPItems.CoinPacks[1], _buyer);
            _player.WaitUntil(() => Sheet is not null);
            Sheet!.Close();
            _player.WaitUntil(() => !Store.IAPInProgress);
            _player.Find<PurchaseFailView>().Close();
        }
        Store.PurcahseItem(IAPItems.CoinPacks[0], _buyer);
        Frames(200);
        Assert.Equal(7000, Coins - _wallet);
        if (Sheet is { } sheet)
            _player.Tap(ButtonOf(sheet, 0));
        Frames(30);
        Assert.Equal((coins, "success"), (Coins - _wallet, _buyer.Told[^1]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_payment_from_another_device_takes_nothing_from_the_one_that_the_player_is_asked_for(bool isDoubled)
    {
        if (isDoubled)
            ((IPaymentListener)Store).Delivered(new("coinpack1", "elsewhere"));
        Frames(5);
        Store.PurcahseItem(IAPItems.CoinPacks[0] with { Rewards = [new(7000, RewardTypes.Coins)] }, _buyer);
        _player.WaitUntil(() => Sheet is not null);
        ((IPaymentListener)Store).Delivered(new("coinpack1", "elsewhere"));
        Frames(30);
        int before = Coins;
        _player.Tap(ButtonOf(Sheet!, 0));
        Frames(30);
        Assert.Equal((true, 7000), (before > _wallet, Coins - before));
    }

    [Fact]
    public void What_was_bought_elsewhere_is_given_once_and_only_what_lasts_comes_back()
    {
        Failures.Payments = Failure.AlreadyBought;
        var bundle = IAPItems.NoAdsBundle;
        Buy(bundle);
        Assert.Equal(6000, Coins - _wallet);
        for (int i = 0; i < 2; i++)
        {
            _game.Offers.NoAdsBoosterSystem.RemoveAds.SetValue(false);
            Buy(bundle);
            Assert.Equal((6000, true), (Coins - _wallet, _game.Offers.NoAdsBoosterSystem.RemoveAds.Value));
        }
        Buy(IAPItems.CoinPacks[0]);
        Buy(IAPItems.CoinPacks[0]);
        Assert.Equal(["success", "success", "success", "success", "fail"], _buyer.Told);
        Assert.Equal(7000, Coins - _wallet);

        // A player who has lost everything else has at least that.
        File.Delete(Path.Combine(_player.Device.DataFolder, "cloud.db"));
        _player.Device.Preferences.DeleteAll();
        _player.Restart();
        _player.Wait(5);
        Assert.True(_game.Offers.NoAdsBoosterSystem.RemoveAds);
        Assert.Equal(_wallet, Coins);
    }

    [Fact]
    public void A_seller_hears_of_his_sale_and_what_he_promised_is_given_in_another_run()
    {
        var seller = new Seller();
        Failures.Payments = Failure.NextStart;
        Buy(
            IAPItems.CoinPacks[0] with
            {
                Listener = seller,
                Memo = "red",
                Rewards = [new(7, RewardTypes.Coins), new(2, RewardTypes.Hammer), new(7, RewardTypes.Coins)],
            }
        );
        int hammers = _game.Level.BoosterSystem.HammerBooster.Count;
        _player.KillAndRestart();
        Store.Goods.AddSeller(seller);
        WaitForMenu();
        Assert.Equal((14, 2), (Coins - _wallet, _game.Level.BoosterSystem.HammerBooster.Count - hammers));
        Assert.Equal(["coinpack1 red"], seller.Sold);
    }

    [Fact]
    public void What_nobody_can_give_yet_is_not_sold_and_of_boosters_he_sees_as_many_as_he_gets()
    {
        StoreViewItemData Bundle(params List<RewardData> rewards) => new() { Sku = "shopbundle1", Rewards = rewards };
        Assert.Null(
            _game.Store.StoreSystem.GetValidIAPItem(
                Bundle(new(1, "GoldPass"), new(1, "IAPRewardType_SixCardsPack")),
                StoreOpenSource.MainMenu
            )
        );
        var item = _game.Store.StoreSystem.GetValidIAPItem(Bundle(new(50, "Hammer"), new(1, "GoldPass")), StoreOpenSource.MainMenu);
        Assert.Equal([new(40, RewardTypes.Hammer)], item?.Rewards);
    }

    [Fact]
    public void A_bundle_changes_each_thing_by_what_it_showed()
    {
        var (boosters, ads, lives) = (_game.Level.BoosterSystem, _game.Offers.NoAdsBoosterSystem, _game.Economy.LifeSystem);
        int[] Have() => [Coins, boosters.HammerBooster.Count, boosters.ReplaceBooster.Count, boosters.RefreshBooster.Count];
        int[] before = Have();
        lives.SpendLife();
        Buy(IAPItems.NoAdsBundle);
        Assert.Equal([6000, 3, 3, 3], Have().Zip(before, (now, then) => now - then));
        Assert.Equal((true, true, true), (ads.RemoveAds, lives.IsInfiniteLivesBoosterActive, _game.App.PremiumUser));
        Assert.Equal(19.99f, _game.App.TotalIAPRevenue);
    }

    [Fact]
    public void A_start_gives_everything_that_was_booked_and_never_given()
    {
        foreach (string id in new[] { "one", "two" })
            Store.IAPRecordBook.Keep(
                new()
                {
                    TransactionID = id,
                    SkuId = "coinpack1",
                    RecordStatus = IAPRecordStatus.Valid,
                }
            );
        for (int i = 0; i < 2; i++)
        {
            _player.Restart();
            WaitForMenu();
            Assert.Equal(2000, Coins - _wallet);
        }
    }

    [Fact]
    public void A_purchase_book_that_cannot_be_read_is_set_aside()
    {
        Buy(IAPItems.CoinPacks[0]);
        string torn = Store.IAPRecordBook.InAppRecords.Value[..^5];
        Store.IAPRecordBook.InAppRecords.SetValue(torn);
        Buy(IAPItems.CoinPacks[0]);
        Assert.Equal((2000, torn), (Coins - _wallet, _player.Device.Preferences.GetText("IAPRecords.unreadable")));
    }

    Button SmallestPack =>
        _player.Find<StoreView>().FindAll<ItemView>().First(card => card.Item.SKU == "coinpack1").FindAll<Button>().First();

    void Check()
    {
        Assert.Equal(Expected, Coins);
        Assert.Equal(_paid.Keys.Order(), Store.IAPRecordBook.GetIAPRecordList().Select(record => record.TransactionID).Order());
        Assert.All(Store.IAPRecordBook.GetIAPRecordList(), record => Assert.Equal(IAPRecordStatus.RewardClaimed, record.RecordStatus));
        Assert.Equal(_paid.Count, _game.Analytics.Tracker.GetPurchaseBreakdown().PurchasedItems.Sum(item => item.Count));
        Assert.Equal(Enumerable.Repeat(2, Math.Min(5, _paid.Count)), _game.Analytics.Tracker.GetPurchaseBreakdown().LevelsList);
        Assert.Empty(_player.Errors);
    }

    // Opens the store at the header, and asks for the smallest pack.
    void Ask()
    {
        _player.Tap(_player.Find<CoinCounter>());
        _player.Wait(0.5f);
        _player.Tap(SmallestPack);
        _player.WaitUntil(() => Sheet is not null, atMost: 1);
        _player.Wait(0.5f);
    }

    void Frames(int count)
    {
        for (; count > 0; count--)
            _player.Frame();
    }

    void See(Device device)
    {
        string path = Path.Combine(device.DataFolder, "payments.json");
        if (File.Exists(path))
            foreach (var payment in Json.Read<Ledger>(File.ReadAllText(path)).Unfinished)
                _paid[payment.TransactionId] = _promised.TryGetValue(payment.OrderId, out int coins)
                    ? coins
                    : IAPItems.Find(payment.ProductId)!.Rewards.Where(reward => reward.RewardType.IsCoins).Sum(reward => reward.Amount);
    }

    void WaitForMenu()
    {
        _player.WaitForMenu();
        foreach (var view in _player.World.Root.FindAll<UIView>().ToList())
            view.Close();
    }

    // Somebody else than the store sells something, and the player wants it.
    void Buy(TessaIAPItem item)
    {
        Assert.True(Store.PurcahseItem(item, _buyer));
        for (int frame = 0; Store.IAPInProgress; frame++)
        {
            Frames(1);
            if (frame > 30 && Sheet is { } sheet)
                _player.Tap(ButtonOf(sheet, 0));
        }
        Frames(5);
    }

    string TextOf<T>()
        where T : UIView => _player.Find<T>().FindAll<Label>().MaxBy(label => label.Text.Length)!.Text;

    static Button ButtonOf(UIView view, int index) => view.FindAll<Button>().Where(button => button is not RoundButton).ElementAt(index);

    sealed class Watcher(Action see) : Node, IFrame
    {
        public void Frame() => see();
    }

    sealed class Seller : ITessaIAPItem
    {
        public List<string> Sold { get; } = [];

        public string SellerName => "test";

        public void Purchased(string sku, string memo) => Sold.Add($"{sku} {memo}");
    }

    sealed class Ledger
    {
        public List<Payment> Unfinished = [];
    }
}
