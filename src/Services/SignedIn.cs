namespace TessaSort.Services;

/// <summary>Who the player is. None of this is ever logged.</summary>
/// <param name="Token">Proves it to the account server, which believes nothing else.</param>
public sealed record SignedIn(string AccountId, string Token)
{
    public override string ToString() => "Somebody";
}
