namespace TessaSort.App;

/// <summary>Deletes all that the game knows of its player, in the cloud and then here.</summary>
public sealed class UserProgressDeletion(AccountRequests requests, UserProgress progress, DBString userId, DBString adjustId)
{
    /// <summary>After a success the game can only end: it keeps nothing more.</summary>
    public async Task<bool> DeleteAccount()
    {
        // Whether it arrives or not, it must not do so afterwards.
        await progress.LastWrite.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (await requests.Delete(new(userId, adjustId)) is not { Status: true })
            return false;
        DBManager.Wipe();
        return true;
    }
}
