namespace TessaSort.Services;

/// <summary>Why a product was not sold.</summary>
public enum PaymentFailure
{
    Cancelled,
    Refused,

    /// <summary>The player has it already; <see cref="IPayments.Restore"/> delivers it.</summary>
    AlreadyBought,
    Unavailable,

    /// <summary>Nobody says whether the player has paid.</summary>
    NoAnswer,
}
