namespace TessaSort.Services;

/// <summary>
/// Sells the game's products for money. A payment is delivered to the listener again and again, also in later runs, until the game has
/// finished it: until then, the player has paid for something that he may not have.
/// </summary>
public interface IPayments
{
    /// <summary>Declares all that is sold, and who hears of payments from now on.</summary>
    /// <returns>False when nothing can be sold now.</returns>
    Task<bool> Start(IReadOnlyList<PaymentProduct> products, IPaymentListener listener);

    /// <summary>What the player is asked for. Null: the declared price, in dollars.</summary>
    PaymentPrice? PriceOf(string productId);

    /// <summary>
    /// Lets the player pay. This is over when the screen is the game's again. The listener hears of the outcome in a later frame than this
    /// one: before that, after it, in another run, or never.
    /// </summary>
    /// <param name="orderId">Comes back with the payment, whenever that is, and so says what the player was promised for it.</param>
    /// <exception cref="IOException">He cannot be asked now.</exception>
    Task Buy(string productId, string orderId);

    /// <summary>The player has his goods, and the device has kept that he has them.</summary>
    void Finish(string transactionId);

    /// <summary>Delivers every payment that was never finished, and once more what was bought for good.</summary>
    /// <returns>False when nobody knows what the player has bought.</returns>
    Task<bool> Restore();
}
