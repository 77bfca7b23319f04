/*
 * Sells products without a store, against a JSON ledger on the disk that lists unfinished payments
 * and owned ones. Start has to come first: it brings the listener, and the products whose types
 * decide what is owned. Buy asks the player and hands his wish to Answer, where the failure set
 * for payments decides what is recorded and what the listener hears. Finish strikes a payment from
 * the unfinished ones, and Restore delivers again what either list still holds. Each operation
 * reads the ledger anew and writes it back whole.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// Everything is free here: the game asks the player whether he wants to buy, and no money is taken. What he has bought is kept as carefully
/// as if it were, in a file apart from the preferences.
/// </summary>
public sealed class EmbeddedPayments(string dataFolder, TimeProvider time, Failures failures) : IPayments
{
    const string Tag = "Payments";

    readonly string _path = Path.Combine(dataFolder, "payments.json");
    IReadOnlyList<PaymentProduct> _products = [];
    IPaymentListener? _listener;

    /// <summary>How the game asks the player. True: he buys it.</summary>
    public Func<string, Task<bool>>? Ask { get; set; }

    bool IsOffline => failures.IsOffline || failures.Payments == Failure.Offline;

    public async Task<bool> Start(IReadOnlyList<PaymentProduct> products, IPaymentListener listener)
    {
        await Task.Yield();
        (_products, _listener) = (products, listener);
        // Products and listener are kept even when this is false, so buying works as soon as the
        // failure is lifted.
        return !IsOffline;
    }

    public PaymentPrice? PriceOf(string productId) => null;

    /// <summary>
    /// The task ends with the player's answer; how the purchase went comes later, through the
    /// listener alone.
    /// </summary>
    public async Task Buy(string productId, string orderId)
    {
        await Task.Yield();
        if (IsOffline || Ask is null)
            _listener?.Failed(orderId, PaymentFailure.Unavailable);
        else if (IsBought(productId))
            _listener?.Failed(orderId, PaymentFailure.AlreadyBought);
        else
            _ = Answer(productId, orderId, await Ask(productId));
    }

    /// <summary>
    /// Owned payments stay. An unknown id, or one finished before, writes nothing.
    /// </summary>
    public void Finish(string transactionId)
    {
        if (Read() is { } ledger && ledger.Unfinished.RemoveAll(payment => payment.TransactionId == transactionId) > 0)
            TryWrite(ledger);
    }

    public async Task<bool> Restore()
    {
        await Task.Yield();
        if (IsOffline || Read() is not { } ledger)
            return false;
        // The listener may call Finish from here: that changes a ledger of its own reading, not
        // the list being walked.
        foreach (var payment in ledger.Unfinished)
            _listener?.Delivered(payment);
        // An unfinished payment may stand in both lists under one transaction id, and is delivered
        // only once.
        foreach (var payment in ledger.Owned)
            if (!ledger.Unfinished.Exists(unfinished => unfinished.TransactionId == payment.TransactionId))
                _listener?.Delivered(payment with { IsRestored = true });
        return true;
    }

    async Task Answer(string productId, string orderId, bool isWanted)
    {
        await Task.Yield();
        if (!isWanted)
        {
            _listener?.Failed(orderId, PaymentFailure.Cancelled);
            return;
        }
        switch (failures.Payments)
        {
            case Failure.None:
                break;
            case Failure.Slow:
                await failures.Delay(time);
                break;
            case Failure.OtherFirst:
                Deliver(_products.First(product => product.Id != productId).Id, "");
                await Task.Yield();
                break;
            case Failure.NextStart:
                // The payment is recorded but not announced, so the next Restore delivers it as
                // unfinished.
                Pay(productId, orderId);
                return;
            case Failure.Silent:
                return;
            default:
                _listener?.Failed(orderId, PaymentFailure.Refused);
                return;
        }
        Deliver(productId, orderId);
    }

    void Deliver(string productId, string orderId)
    {
        // The listener hears of a payment only after it is on the disk.
        if (Pay(productId, orderId) is { } payment)
            _listener?.Delivered(payment);
        else
            _listener?.Failed(orderId, PaymentFailure.Refused);
    }

    // What cannot be written down is not sold.
    Payment? Pay(string productId, string orderId)
    {
        var payment = new Payment(productId, $"{Guid.NewGuid():N}", orderId);
        if (Read() is not { } ledger)
            return null;
        ledger.Unfinished.Add(payment);
        // A consumable is forgotten once finished and can be bought again; another type stays
        // owned and blocks a second purchase.
        if (_products.Any(product => product.Id == productId && product.Type != ProductType.Consumable))
            ledger.Owned.Add(payment);
        return TryWrite(ledger) ? payment : null;
    }

    bool IsBought(string productId)
    {
        if (Read() is not { } ledger)
            return false;
        // Unfinished payments count too, so even a consumable cannot be bought twice before
        // Finish.
        if (ledger.Unfinished.Concat(ledger.Owned).Any(payment => payment.ProductId == productId))
            return true;
        if (failures.Payments != Failure.AlreadyBought)
            return false;
        // On another device, say.
        ledger.Owned.Add(new(productId, $"{Guid.NewGuid():N}"));
        return TryWrite(ledger);
    }

    // Null while the file is there and cannot be opened: it must not be written over.
    Ledger? Read()
    {
        try
        {
            if (!File.Exists(_path))
                return new();
            // Unreadable JSON gives an empty ledger, and the call inside the log message is what
            // sets the old file aside.
            if (Json.TryRead<Ledger>(File.ReadAllText(_path), out var ledger))
                return ledger;
            Log.Error(Tag, $"The payments begin anew; the old ones were set aside as {FileUse.SetAside(_path)}.");
            return new();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(Tag, $"What was bought cannot be read: {exception.Message}");
            return null;
        }
    }

    bool TryWrite(Ledger ledger)
    {
        try
        {
            // Half a file would be none.
            File.WriteAllText(_path + ".new", Json.Write(ledger, indented: true));
            // A failed write never gets this far, which leaves the old ledger whole.
            File.Move(_path + ".new", _path, overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(Tag, $"Nothing can be sold at the moment: {exception.Message}");
            return false;
        }
    }

    sealed class Ledger
    {
        public List<Payment> Unfinished = [];
        public List<Payment> Owned = [];
    }
}
