using System.Security.Cryptography;

namespace TessaSort.Services;

/// <summary>
/// Stands in for a provider of accounts. Whoever has the file with the game's cloud is the player whose progress lies in it. He goes by the name
/// that he has in the game: what his computer calls him is nobody's business.
/// </summary>
/// <param name="platform">As the account server calls the provider: "facebook", "google" or "apple".</param>
/// <param name="findAccount">The account that there is already with a provider.</param>
public sealed class EmbeddedSignIn(
    string platform,
    Func<string, Task<string?>> findAccount,
    SignInTokens tokens,
    TimeProvider time,
    Failures failures
) : ISignIn
{
    /// <summary>How the game asks the player. It answers with his name, or with nothing when he does not want to sign in.</summary>
    public Func<Task<string?>>? Ask { get; set; }

    public bool IsSupported { get; init; } = true;

    public bool IsAsking { get; private set; }

    public async Task<SignedIn?> SignIn(CancellationToken cancellation)
    {
        await Task.Yield();
        if (failures.SignIn == Failure.Silent)
            await Task.Delay(Timeout.Infinite, cancellation);
        if (failures.SignIn == Failure.Slow)
            await failures.Delay(time, cancellation);
        if (
            failures.IsOffline
            || failures.SignIn is not (Failure.None or Failure.Slow)
            || Ask is null
            || await AskPlayer(Ask) is not { } name
        )
            return null;
        string accountId = await findAccount(platform) ?? RandomNumberGenerator.GetHexString(16, lowercase: true);
        return new(accountId, tokens.Issue($"{platform}:{accountId}"), name, AccountPicture.Of(name).Url);
    }

    // Nobody keeps that he is.
    public void SignOut() { }

    async Task<string?> AskPlayer(Func<Task<string?>> ask)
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
