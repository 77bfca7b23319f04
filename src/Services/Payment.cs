namespace TessaSort.Services;

/// <summary>The player has paid for a product.</summary>
/// <param name="IsRestored">He did so long ago, and is only reminded of it.</param>
public sealed record Payment(string ProductId, string TransactionId, bool IsRestored = false);
