namespace TessaSort.Social;

/// <summary>A rival who is nobody.</summary>
public sealed class BotInfo
{
    public string UserName = "";

    /// <summary>The levels that he has won. They never get fewer.</summary>
    public int Score;

    /// <summary>How many he wins a day.</summary>
    public float LevelsPerDay;

    /// <summary>What he is ahead of his pace.</summary>
    public int HeadStartScore;

    /// <summary>Which of the <see cref="BotBehaviourInfo"/> his days follow.</summary>
    public int BehaviorInfoIndex;

    /// <summary>1 for a man, 2 for a woman.</summary>
    public int AvatarType = 2;
    public int AvatarId;
    public string ProfileImageURL = "";
    public int FrameId = -1;
    public int CurrentBadgeId = -1;
    public List<UserBadgeInfo> UnlockedBadges = [];

    /// <summary>He as others see him.</summary>
    public UserInfo ToUser() =>
        new()
        {
            Name = UserName,
            AvatarId = AvatarId,
            ProfileImageURL = ProfileImageURL,
            FrameId = FrameId,
            CurrentBadgeId = CurrentBadgeId,
            UnlockedBadges = UnlockedBadges,
        };
}
