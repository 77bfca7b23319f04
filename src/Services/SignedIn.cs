namespace TessaSort.Services;

/// <summary>Who the player is. None of this is ever logged.</summary>
/// <param name="Token">Proves it to the account server, which believes nothing else.</param>
/// <param name="Name">As he is called there; empty if nobody says.</param>
/// <param name="PictureUrl">Where his picture is, if he has one.</param>
public sealed record SignedIn(string AccountId, string Token, string Name = "", string PictureUrl = "")
{
    public override string ToString() => "Somebody";
}
