namespace TessaSort.Offers;

/// <summary>The page can be seen now.</summary>
/// <param name="ServerTime">In seconds since 1970.</param>
/// <param name="Language">As in "German".</param>
public sealed record WebViewOpenPayload(int ServerTime, string Language, int CoinCount);
