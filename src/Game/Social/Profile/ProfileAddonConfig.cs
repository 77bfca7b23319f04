/*
 * Adds catalogue frames named in remote data to the player's profile, once a fetch is complete and
 * the data is enabled.
 */
using TessaSort.App;

namespace TessaSort.Social;

/// <summary>Gives frames from afar. What was given once stays the player's.</summary>
public sealed class ProfileAddonConfig(DBString userId, UserProfileAvatars avatars)
    : FirebaseJsonRemoteConfig<ProfileAddonData>(new("ProfileAddonConfig", DBCollection.RemoteConfig))
{
    public override void FetchComplete()
    {
        base.FetchComplete();
        if (Data.IsEnabled)
            TryAddingFrames();
    }

    public void TryAddingFrames()
    {
        foreach (var addon in Data.FrameAddonData)
        {
            // An index below zero gives no frame. Otherwise the addon must be for all or list this
            // player.
            int index = avatars.GetFrameIndex(addon.FrameType);
            if (index >= 0 && (addon.UnlockForAllUsers || addon.UserIds.Contains(userId)))
                avatars.UserProfile.AddFrame(index);
        }
    }
}
