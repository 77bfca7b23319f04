using System.Globalization;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>
/// Sells things for money, one at a time. A payment is finished only when the device has kept that the player has his goods: whenever the game
/// ends before that, the next start hears of the payment again, and the book says by its transaction what is still to be given.
/// </summary>
public sealed class IAPStore : IPaymentListener
{
    const string Tag = "IAP";

    // In seconds, after the payment's own screen has gone. What comes later is given all the same.
    const float Patience = 10;

    readonly Device _device;
    readonly AppContent _app;
    readonly IPayments _payments;
    readonly Queue<IEnumerator<Wait>> _unseen = new();
    Purchase? _purchase;
    Task<bool>? _start;
    int _deliveries;

    public IAPStore(Device device, AppContent app, IPayments payments, EconomyContent economy)
    {
        (_device, _app, _payments) = (device, app, payments);
        IAPRecordBook = new(device.World.Clock);
        Goods = new(app, IAPRecordBook, economy.RewardManager, economy.Coin);
    }

    /// <summary>The player is being asked for money.</summary>
    public static event Action? PurchaseStarted;

    public static event Action? PurchaseSucceed;

    public static event Action<PaymentFailure>? PurchaseFailed;

    /// <summary>The player has got something for which nobody waited, and has not seen it yet.</summary>
    public event Action? Arrived;

    /// <summary>The player has got back what he had bought for good, without having asked for it.</summary>
    public event Action? Restored;

    /// <summary>The player has got what he paid for, and the device has kept it.</summary>
    public event Action? Settled;

    public IAPRecordBook IAPRecordBook { get; }

    public IAPGoods Goods { get; }

    /// <summary>The player is asked for money, so that it is no wonder if he looks at another window.</summary>
    public bool IAPInProgress => _purchase is not null;

    /// <summary>What the player is asked to pay for, as it was described to him.</summary>
    public TessaIAPItem? PurchasingItem => _purchase?.Item;

    Node Root => _device.World.Root;

    /// <summary>As in "$4.99", or "EUR 4.99" where the player is asked for other money. It stays on one line.</summary>
    public string GetLocalizePrice(TessaIAPItem item) =>
        _payments.PriceOf(item.SKU) is { } price
            ? string.Create(CultureInfo.InvariantCulture, $"{price.Currency}\u00A0{price.Amount}")
            : string.Create(CultureInfo.InvariantCulture, $"${item.Price}");

    /// <summary>What the player pays in the money that he is asked for.</summary>
    public PaymentPrice PriceOf(string sku, float dollars) => _payments.PriceOf(sku) ?? new((decimal)dollars, "USD");

    /// <summary>Asks for payments that are still open, and gives what was never given.</summary>
    public void Initialize()
    {
        _ = Start();
        Root.Run(GivePending());
    }

    /// <summary>Lets the player pay for an item, and gives him what this description says.</summary>
    /// <returns>False while he is asked for something else; then the listener hears nothing.</returns>
    public bool PurcahseItem(TessaIAPItem item, IItemPurchase purchaseListener)
    {
        if (IAPInProgress)
            return false;
        _purchase = new(item, purchaseListener, Goods.Promise(item));
        PurchaseStarted.Tell();
        _purchase.Asking = Root.Run(Ask(_purchase));
        return true;
    }

    /// <summary>Nobody will say any more whether the player has paid.</summary>
    public void ForcePurchaseFail() => Fail(PaymentFailure.NoAnswer);

    /// <summary>Gives back what the player has bought for good, such as peace from advertisements.</summary>
    /// <returns>How many purchases there were; null when nobody knows what he has bought.</returns>
    public async Task<int?> RestorePurchases()
    {
        int before = _deliveries;
        return await Start() && await Restore() ? _deliveries - before : null;
    }

    /// <summary>The player has got something for which nobody waits, and sees it as soon as the screen is free.</summary>
    public void ShowLater(IEnumerator<Wait> show)
    {
        _unseen.Enqueue(show);
        Arrived.Tell();
    }

    /// <summary>Shows what came while nobody waited for it.</summary>
    public IEnumerator<Wait> ShowUnseen()
    {
        while (_unseen.Count > 0)
        {
            // What he pays for now, or reads about, lies over everything else.
            yield return Wait.Until(() => !IAPInProgress && Root.Find<PurchaseFailView>() is null);
            if (_unseen.TryDequeue(out var show))
                yield return Wait.Guarded(show);
        }
    }

    void IPaymentListener.Delivered(Payment payment)
    {
        _deliveries++;
        if (_purchase?.Expects(payment) == true && !DBManager.IsScratch)
            Receive(payment);
        else
            Root.Run(ReceiveLater(payment));
    }

    void IPaymentListener.Failed(string orderId, PaymentFailure reason)
    {
        if (orderId != _purchase?.OrderId)
        {
            Goods.Forget(orderId);
            return;
        }
        if (reason != PaymentFailure.AlreadyBought)
        {
            Fail(reason);
            return;
        }
        _purchase.IsBought = true;
        _purchase.Asking?.Stop();
        _purchase.Asking = Root.Run(FetchBought());
    }

    IEnumerator<Wait> Ask(Purchase purchase)
    {
        // By then it is kept what he was promised.
        yield return Wait.Frame;
        var asking = TryBuy(purchase);
        yield return Wait.For(asking);
        if (!asking.Result)
        {
            Fail(PaymentFailure.Unavailable);
            yield break;
        }
        yield return Wait.RealSeconds(Patience);
        ForcePurchaseFail();
    }

    // Over when the player has been asked, and false when he cannot be.
    async Task<bool> TryBuy(Purchase purchase)
    {
        if (!await Start())
            return false;
        try
        {
            await _payments.Buy(purchase.Item.SKU, purchase.OrderId);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error(Tag, $"The player cannot be asked for money: {exception.Message}");
            return false;
        }
    }

    IEnumerator<Wait> FetchBought()
    {
        yield return Wait.For(Restore());
        Fail(PaymentFailure.AlreadyBought);
    }

    // One that failed is tried again by the next who asks.
    Task<bool> Start() => _start is null or { IsCompleted: true, Result: false } ? _start = TryStart() : _start;

    async Task<bool> TryStart()
    {
        bool isStarted = await Guarded(() =>
            _payments.Start([.. IAPItems.All.Select(item => new PaymentProduct(item.SKU, item.ProductType, item.Price))], this)
        );
        if (isStarted)
            _ = Restore();
        return isStarted;
    }

    Task<bool> Restore() => Guarded(_payments.Restore);

    async Task<bool> Guarded(Func<Task<bool>> request)
    {
        try
        {
            return await request().WaitAsync(TimeSpan.FromSeconds(Patience), _device.World.Clock.Source);
        }
        catch (Exception exception)
        {
            Log.Info(Tag, $"The payments do not answer: {exception.Message}");
            return false;
        }
    }

    IEnumerator<Wait> GivePending()
    {
        yield return Wait.Until(() => _app.IsFetchCompleted);
        foreach (var record in IAPRecordBook.GetPendingRecords())
            Give(record, null);
    }

    // Another device may have given these goods, and then the cloud knows.
    IEnumerator<Wait> ReceiveLater(Payment payment)
    {
        yield return Wait.Until(() => _app.IsFetchCompleted && !DBManager.IsScratch);
        Receive(payment);
    }

    void Receive(Payment payment)
    {
        var purchase = _purchase?.Expects(payment) == true ? _purchase : null;
        var record = IAPRecordBook.GetIAPRecord(payment.TransactionId);
        if (purchase is null && payment.IsRestored)
        {
            if (Goods.GiveBack(payment.ProductId, new(Feature.None)) is not null)
                Restored.Tell();
            return;
        }
        record ??= Goods.Book(payment, purchase?.OrderId);
        if (record is null)
        {
            // Another version of the game will know it, and until then the payment stays open.
            Log.Error(Tag, $"IAPItem with SKU:{payment.ProductId} not found.");
            return;
        }
        if (record.IsPending)
            Give(record, purchase);
        else if (purchase is not null && Goods.GiveBack(payment.ProductId, purchase.ShowOptions) is { } show)
            Succeed(purchase, show);
        else if (purchase is { IsBought: true })
            Fail(PaymentFailure.AlreadyBought);
        Root.Run(Finish(payment));
    }

    void Give(IAPRecord record, Purchase? purchase)
    {
        var show = Goods.Give(record, purchase?.ShowOptions);
        if (purchase is not null)
        {
            Succeed(purchase, show);
            return;
        }
        ShowLater(show);
    }

    IEnumerator<Wait> Finish(Payment payment)
    {
        // A payment may come between two frames, and the next one is the first whose end keeps it.
        yield return Wait.Frame;
        yield return Wait.Frame;
        yield return Wait.Until(() => _device.Preferences.IsKept);
        _payments.Finish(payment.TransactionId);
        Settled.Tell();
    }

    void Succeed(Purchase purchase, IEnumerator<Wait> show)
    {
        End(purchase);
        // An earlier payment has brought it, and there is no other.
        if (purchase.IsBought)
            Goods.Forget(purchase.OrderId);
        PurchaseSucceed.Tell();
        Tell(purchase.Listener.PurchaseSuccess, purchase.Item);
        Root.Run(show);
    }

    void Fail(PaymentFailure reason)
    {
        if (_purchase is not { } purchase)
            return;
        End(purchase);
        // What nobody knows of may have been paid for.
        if (reason != PaymentFailure.NoAnswer)
            Goods.Forget(purchase.OrderId);
        PurchaseFailed.Tell(reason);
        Tell(purchase.Listener.PurchaseFail, purchase.Item);
    }

    void End(Purchase purchase)
    {
        _purchase = null;
        purchase.Asking?.Stop();
    }

    // Whoever asked may fail when he hears of it; nothing else depends on him.
    static void Tell(Action<TessaIAPItem> listener, TessaIAPItem item) => listener.Tell(item);

    sealed record Purchase(TessaIAPItem Item, IItemPurchase Listener, string OrderId)
    {
        public Routine? Asking { get; set; }

        /// <summary>An earlier payment for the product is what he gets.</summary>
        public bool IsBought { get; set; }

        public RewardOptions ShowOptions
        {
            get
            {
                var options = Listener.ShowOptions;
                return options with { Callback = options.Callback + (() => Listener.PurchaseSeen(Item)) };
            }
        }

        // One that nobody expected any more may come while he is asked for the same product again.
        public bool Expects(Payment payment) =>
            payment.ProductId == Item.SKU && (IsBought || payment.OrderId.Length == 0 || payment.OrderId == OrderId);
    }
}
