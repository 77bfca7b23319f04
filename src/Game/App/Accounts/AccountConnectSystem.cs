using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

/// <param name="fetchRequired">The account has progress from elsewhere, with which the next start begins: the game has to end.</param>
public delegate void AccountLoginCallback(bool status, bool fetchRequired, bool isPrimaryDeviceUpdated);

/// <inheritdoc cref="AccountLoginCallback"/>
public delegate void AccountLogoutCallback(bool status, bool fetchRequired);

/// <summary>
/// One provider of accounts, by which a player finds his progress on other devices. Whoever asks hears once how it ended, in the frame in
/// which that is kept.
/// </summary>
public sealed class AccountConnectSystem(
    AccountConnectType type,
    ISignIn signIn,
    Device device,
    AppContent app,
    DBString adjustId,
    UserProgress progress,
    AccountRequests requests
)
{
    // So long does nothing happen before the player, until nobody waits for an answer any more.
    const float TimeOutValue = 5;

    CancellationTokenSource? _asking;

    /// <summary>The player has signed in with a provider, which is named. Who he is there is nobody's business.</summary>
    public static event Action<string>? ConnectedSocialAccount;

    /// <summary>The player has signed in, and says how he is called there and what he looks like.</summary>
    public event Action<SignedIn>? Introduced;

    /// <summary>This device is not signed in any more.</summary>
    public event Action? Forgotten;

    /// <summary>The account has gone on without this device, on which it began. What is here is only a copy.</summary>
    public event Action? Parted;

    /// <summary>The player stays who he is, while the account server has told others that he has left.</summary>
    public event Action? Stayed;

    /// <summary>The account with which this device is signed in.</summary>
    public DBString AccountUserId { get; } = new($"{type}UserId", DBCollection.Local);

    public AccountConnectType AccountConnectType => type;

    public string AccountDisplayName => $"{type}";

    public bool IsSupportedPlatform => signIn.IsSupported;

    public bool IsLoggedIn => AccountUserId.Value.Length > 0;

    string AccountPlatformKey => AccountDisplayName.ToLowerInvariant();

    /// <summary>What the player would go on with, by key, since he has signed in to progress from elsewhere. He has yet to say whether he wants it.</summary>
    public IReadOnlyDictionary<string, object?>? Next { get; private set; }

    /// <param name="accepted">The account is the player's. Hears whether it has progress from elsewhere.</param>
    public async void Login(Action<bool> accepted, AccountLoginCallback callback)
    {
        if (await SignIn() is not { } account || await Connect(account) is not { } answer)
        {
            callback(false, false, false);
            return;
        }
        bool isElsewhere = answer is { FetchRequired: true, UserId.Length: > 0 } && answer.UserId != app.UserId;
        ConnectedSocialAccount.Tell(AccountDisplayName);
        accepted(isElsewhere);
        if (isElsewhere && !await GoOnAs(answer.UserId, account.AccountId))
        {
            _ = SignOut(answer.UserId, account.AccountId);
            callback(false, false, false);
            return;
        }
        AccountUserId.SetValue(account.AccountId);
        if (!isElsewhere)
        {
            Introduced.Tell(account);
            progress.SaveUserState();
        }
        callback(true, isElsewhere, !isElsewhere && answer.IsPrimaryDeviceUpdated);
    }

    /// <summary>The player has seen whose progress comes, and the next start begins with it.</summary>
    /// <returns>It could be written.</returns>
    public bool Accept() => Next is { } next && DBManager.Leave(next);

    /// <summary>He would rather go on with what he has.</summary>
    public void Decline()
    {
        if (Next is not { } next)
            return;
        _ = SignOut($"{next[app.UserId.Key]}", AccountUserId);
        Next = null;
        DBManager.EndScratch();
        Stayed.Tell();
    }

    /// <summary>
    /// Where his account began, the player leaves a copy of his progress. Who has played on progress from elsewhere goes on with his own at the
    /// next start.
    /// </summary>
    public async void Logout(AccountLogoutCallback callback)
    {
        bool hasPlayedOther = app.UserId.Value != adjustId;
        var own = hasPlayedOther ? await progress.Fetch(adjustId) : null;
        bool isSaved = hasPlayedOther ? own is not null : await progress.SaveAll();
        bool isDone = isSaved && await SignOut(app.UserId, AccountUserId) && (own is null || DBManager.Leave(own));
        if (isDone)
            Forget();
        else if (own is not null)
            DBManager.EndScratch();
        if (isDone && !hasPlayedOther)
            Parted.Tell();
        callback(isDone, isDone && hasPlayedOther);
    }

    /// <summary>Nobody waits for the player to sign in any more. What the account server has been asked for goes on.</summary>
    public void TimeOut() => _asking?.Cancel();

    /// <summary>The account server knows already that this device is not signed in any more.</summary>
    public void Forget()
    {
        signIn.SignOut();
        AccountUserId.SetValue("");
        Forgotten.Tell();
    }

    async Task<SignedIn?> SignIn()
    {
        var asking = _asking = new();
        var patience = device.World.Root.Run(LosePatience());
        try
        {
            return await signIn.SignIn(asking.Token).WaitAsync(asking.Token);
        }
        catch (Exception exception)
        {
            // What it says may have the player's name in it.
            Log.Info("ACC", $"Nobody has signed in with {AccountDisplayName}: {exception.GetType().Name}");
            return null;
        }
        finally
        {
            _asking = null;
            patience.Stop();
        }
    }

    async Task<bool> GoOnAs(string userId, string accountId)
    {
        if (await progress.Fetch(userId) is not { } next)
            return false;
        next[AccountUserId.Key] = accountId;
        Next = next;
        return true;
    }

    Task<bool> SignOut(string userId, string accountId) =>
        requests.Logout(new(AccountPlatformKey, accountId, AccountUserId.Key, userId, adjustId));

    Task<AccountConnectResponseData?> Connect(SignedIn account) =>
        requests.Connect(new(AccountPlatformKey, account.AccountId, AccountUserId.Key, app.UserId, adjustId, app.Platform, account.Token));

    // A player who is elsewhere, or has a sheet before him, takes his time.
    IEnumerator<Wait> LosePatience()
    {
        var clock = device.World.Clock;
        for (double since = clock.Real; clock.Real - since < TimeOutValue; )
        {
            yield return Wait.Frame;
            if (signIn.IsAsking || !device.HasFocus)
                since = clock.Real;
        }
        TimeOut();
    }
}
