namespace TessaSort.Social;

/// <summary>What the player was given for his profile and has not looked at.</summary>
public sealed class NewProfileAddon
{
    public List<int> AvatarIds = [];
    public List<int> FrameIds = [];
    public List<UserBadgeInfo> BadgeInfos = [];
}
