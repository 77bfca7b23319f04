namespace TessaSort.Offers;

/// <summary>What the game tells a page.</summary>
public sealed record WebViewMessage<T>(string header, T payload);
