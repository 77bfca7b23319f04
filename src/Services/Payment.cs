namespace TessaSort.Services;

/// <summary>The player has paid for a product.</summary>
/// <param name="OrderId">What the game gave along when it asked for it. Empty where it did not, as on another device.</param>
/// <param name="IsRestored">He did so long ago, and is only reminded of it.</param>
public sealed record Payment(string ProductId, string TransactionId, string OrderId = "", bool IsRestored = false);
