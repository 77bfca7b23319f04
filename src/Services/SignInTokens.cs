using System.Security.Cryptography;

namespace TessaSort.Services;

/// <summary>By these the account server knows that a player has signed in. Each is good once, and only in the run that made it.</summary>
public sealed class SignInTokens
{
    readonly Dictionary<string, string> _accounts = [];

    /// <param name="account">As in "google:robin".</param>
    public string Issue(string account)
    {
        string token = RandomNumberGenerator.GetHexString(32);
        _accounts.Add(token, account);
        return token;
    }

    public bool Prove(string token, string account) => _accounts.Remove(token, out string? proven) && proven == account;
}
