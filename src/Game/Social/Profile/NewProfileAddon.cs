namespace TessaSort.Social;

/// <summary>What the player was given for his profile and has not looked at.</summary>
public sealed class NewProfileAddon
{
    public List<int> AvatarIds = [];
    public List<int> FrameIds = [];
    public List<UserBadgeInfo> BadgeInfos = [];

    /// <summary>What he has looked at on either device is not new any more.</summary>
    public static NewProfileAddon Join(NewProfileAddon before, NewProfileAddon here, NewProfileAddon there) =>
        new()
        {
            AvatarIds = TessaSort.Join.Unite(before.AvatarIds, here.AvatarIds, there.AvatarIds),
            FrameIds = TessaSort.Join.Unite(before.FrameIds, here.FrameIds, there.FrameIds),
            BadgeInfos = TessaSort.Join.Unite(before.BadgeInfos, here.BadgeInfos, there.BadgeInfos),
        };
}
