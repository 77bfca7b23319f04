namespace TessaSort.Services;

/// <param name="Currency">Its ISO code.</param>
public sealed record PaymentPrice(decimal Amount, string Currency);
