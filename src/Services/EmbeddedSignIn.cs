using System.Security.Cryptography;
using System.Text;

namespace TessaSort.Services;

/// <summary>
/// Stands in for a provider of accounts. The player is whom his computer takes him for; the game asks him whether he wants to sign in as
/// that, and nobody outside hears of it.
/// </summary>
/// <param name="platform">As the account server calls the provider: "facebook", "google" or "apple".</param>
public sealed class EmbeddedSignIn(string platform, SignInTokens tokens, TimeProvider time, Failures failures) : ISignIn
{
    // The same one for each start, and yet not his name.
    static readonly string AccountId = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Environment.UserName)))[..16];

    /// <summary>What the computer calls him.</summary>
    public static string Name => Environment.UserName;

    public static AccountPicture Picture => AccountPicture.Of(Name);

    /// <summary>How the game asks the player. True: he signs in.</summary>
    public Func<Task<bool>>? Ask { get; set; }

    public bool IsSupported { get; init; } = true;

    public bool IsAsking { get; private set; }

    public async Task<SignedIn?> SignIn(CancellationToken cancellation)
    {
        await Task.Yield();
        if (failures.SignIn == Failure.Silent)
            await Task.Delay(Timeout.Infinite, cancellation);
        if (failures.SignIn == Failure.Slow)
            await failures.Delay(time, cancellation);
        if (failures.IsOffline || failures.SignIn is not (Failure.None or Failure.Slow) || Ask is null || !await AskPlayer(Ask))
            return null;
        return new(AccountId, tokens.Issue($"{platform}:{AccountId}"), Name, Picture.Url);
    }

    // Whoever is signed in here is so by his computer.
    public void SignOut() { }

    async Task<bool> AskPlayer(Func<Task<bool>> ask)
    {
        IsAsking = true;
        try
        {
            return await ask();
        }
        finally
        {
            IsAsking = false;
        }
    }
}
