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

    /// <summary>The account with which this device is signed in.</summary>
    public DBString AccountUserId { get; } = new($"{type}UserId", DBCollection.Local);

    public AccountConnectType AccountConnectType => type;

    public string AccountDisplayName => $"{type}";

    public bool IsSupportedPlatform => signIn.IsSupported;

    public bool IsLoggedIn => AccountUserId.Value.Length > 0;

    string AccountPlatformKey => AccountDisplayName.ToLowerInvariant();

    /// <param name="accepted">The account is the player's. Hears whether it has progress from elsewhere.</param>
    public async void Login(Action<bool> accepted, AccountLoginCallback callback)
    {
        if (await SignIn() is not { } account || await Connect(account) is not { } answer)
        {
            callback(false, false, false);
            return;
        }
        bool isElsewhere = answer is { FetchRequired: true, UserId.Length: > 0 } && answer.UserId != app.UserId;
        Introduced.Tell(account);
        accepted(isElsewhere);
        // The next start replaces what is here. Who signs out finds it again, and that he has had his thank-you.
        if (isElsewhere && !await progress.SaveAll())
        {
            callback(false, false, false);
            return;
        }
        AccountUserId.SetValue(account.AccountId);
        ConnectedSocialAccount.Tell(AccountDisplayName);
        if (isElsewhere)
        {
            progress.NextUserId.SetValue(answer.UserId);
            // What he does until he has closed the game would be another player's.
            DBManager.BeginScratch();
        }
        else
            progress.SaveUserState();
        callback(true, isElsewhere, !isElsewhere && answer.IsPrimaryDeviceUpdated);
    }

    /// <summary>Who has played on progress from elsewhere goes on with his own at the next start.</summary>
    public async void Logout(AccountLogoutCallback callback)
    {
        bool hasPlayedOther = app.UserId.Value != adjustId;
        // What the cloud does not have would be lost with the device's copy.
        bool isDone =
            (!hasPlayedOther || await progress.SaveAll())
            && await requests.Logout(new(AccountPlatformKey, AccountUserId, AccountUserId.Key, app.UserId, adjustId));
        if (isDone)
        {
            Forget();
            if (hasPlayedOther)
                DBManager.Leave();
        }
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
