namespace TessaSort.Social;

/// <summary>The frames that the player has, and then those that he may see before he has them.</summary>
public sealed class UserFrameSelection : UserSelection
{
    readonly SocialContent _social;

    public UserFrameSelection(SocialContent social)
        : base("user_profile_frame_update")
    {
        _social = social;
        var items = social.UserProfileAvatars.GetFrames().Select((frame, index) => new UserAvatarSelectionItem(social, this, frame, index));
        foreach (
            var item in items.Where(item => IsOwn(item) || item.ProfileInfo is FrameInfo { CanShowAsLocked: true }).OrderByDescending(IsOwn)
        )
            AddItem(item, social.UserProfile.FrameId);
    }

    protected override void Choose(int index) => _social.UserProfile.SetFrameId(index);

    // What can be chosen by everybody is still not what the player has earned.
    static bool IsOwn(UserAvatarSelectionItem item) =>
        !item.IsLocked && item.ProfileInfo.UnlockingType is not (UnlockType.League or UnlockType.Collections);
}
