namespace TessaSort.Social;

/// <summary>A rival who is nobody.</summary>
public sealed class BotInfo
{
    public string UserName = "";

    /// <summary>Two letters; none for who could come from anywhere.</summary>
    public string CountryCode = "";

    /// <summary>The levels that he has won.</summary>
    public int Score;

    /// <summary>What he had when the player last made him play on. The rest follows from the time.</summary>
    public int Least;

    /// <summary>How many he wins a day.</summary>
    public float LevelsPerDay;

    /// <summary>What he is ahead of his pace.</summary>
    public int HeadStartScore;

    /// <summary>Which of the <see cref="BotBehaviourInfo"/> his days follow.</summary>
    public int BehaviorInfoIndex;

    /// <summary>Whose face and name he has.</summary>
    public AvatarType AvatarType = AvatarType.Female;
    public int AvatarId;
    public string ProfileImageURL = "";
    public int FrameId = -1;
    public int CurrentBadgeId = -1;
    public List<UserBadgeInfo> UnlockedBadges = [];

    /// <summary>What he has won at the end of a period of so many days.</summary>
    public int GetTarget(float days) => (int)(LevelsPerDay * days);

    /// <summary>What he may have won when so many days are over.</summary>
    public int GetMost(int days) => (int)MathF.Ceiling(LevelsPerDay * days);

    public void UpdateScore(LeaguesTimer timer)
    {
        float passed = timer.DaysPassed;
        int days = (int)passed;
        var curve = BotBehaviourInfo.All[Math.Abs(BehaviorInfoIndex % BotBehaviourInfo.All.Count)].AnimationCurve;
        int score = (int)(curve.At(passed - days) * LevelsPerDay) + GetMost(days) + HeadStartScore;
        Score = Math.Max(Least, Math.Min(score, GetTarget(timer.TotalDays)));
    }

    public void PlayOn() => Least = ++Score;

    /// <summary>Gives him another face, and not the player's.</summary>
    public void ChangeFace(UserProfileAvatars avatars) =>
        AvatarId =
            AvatarType == AvatarType.Male
                ? avatars.GetRandomMaleSpriteIndex(avatars.UserProfile.AvatarId)
                : avatars.GetRandomFemaleSpriteIndex(avatars.UserProfile.AvatarId);

    /// <summary>Lets him look like somebody else.</summary>
    public void Wear(UserInfo user) =>
        (UserName, CountryCode, AvatarId, ProfileImageURL, FrameId, CurrentBadgeId, UnlockedBadges) = (
            user.Name,
            user.CountryCode,
            user.AvatarId,
            user.ProfileImageURL,
            user.FrameId,
            user.CurrentBadgeId,
            user.UnlockedBadges
        );

    /// <summary>He as others see him.</summary>
    public UserInfo ToUser() =>
        new()
        {
            Name = UserName,
            CountryCode = CountryCode,
            AvatarId = AvatarId,
            ProfileImageURL = ProfileImageURL,
            FrameId = FrameId,
            CurrentBadgeId = CurrentBadgeId,
            UnlockedBadges = UnlockedBadges,
        };
}
