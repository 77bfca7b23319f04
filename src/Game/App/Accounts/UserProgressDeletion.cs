using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Deletes all that the game knows of its player, in the cloud and then here.</summary>
public sealed class UserProgressDeletion(
    AccountRequests requests,
    UserProgress progress,
    AccountConnectAuthStatus accounts,
    OutsideWorld outside,
    DBString userId,
    DBString adjustId
)
{
    /// <summary>The game was closed before there was an answer: it has to ask again.</summary>
    public bool IsUnanswered => progress.IsDeletionWanted;

    /// <summary>After a success the game can only end: it keeps nothing more.</summary>
    public async Task<bool> DeleteAccount()
    {
        progress.IsDeletionWanted.SetValue(true);
        // A write that is still on its way must not arrive after the deletion.
        await Task.WhenAll(progress.LastWrite, progress.Gifts.LastWrite)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (await requests.Delete(new(userId, adjustId)) is { Status: true })
        {
            Forget();
            return true;
        }
        progress.IsDeletionWanted.SetValue(false);
        return false;
    }

    /// <summary>The server has forgotten the player, and with him his accounts: so does this device.</summary>
    public void Forget()
    {
        accounts.Forget();
        outside.Forget();
        DBManager.Wipe();
        Log.Info("ACC", "The account is deleted.");
    }
}
