namespace TessaSort.Services;

/// <summary>Hears of payments, whoever asked for them, and always in a frame of their own.</summary>
public interface IPaymentListener
{
    void Delivered(Payment payment);

    /// <summary>Nothing is paid for this order.</summary>
    void Failed(string orderId, PaymentFailure reason);
}
