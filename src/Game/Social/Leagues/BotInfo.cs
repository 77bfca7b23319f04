using System.Text.Json.Serialization;

namespace TessaSort.Social;

/// <summary>A rival who is nobody.</summary>
public sealed class BotInfo
{
    /// <summary>He as others see him; without a country, who could come from anywhere.</summary>
    public UserInfo User = new() { CountryCode = "" };

    /// <summary>The levels that he has won.</summary>
    public int Score;

    /// <summary>What he had when the player last made him play on. The rest follows from the time.</summary>
    public int Least;

    /// <summary>What he has won beyond his pace, since the player is so quick.</summary>
    public int Extra;

    /// <summary>How many he wins a day.</summary>
    public float LevelsPerDay;

    /// <summary>
    /// What he is ahead of his pace as the period begins. He loses it until the end, or he would stand still there. A part of a level stays, so
    /// that no two of them win at the same moments.
    /// </summary>
    public float HeadStartScore;

    /// <summary>Which of the <see cref="BotBehaviourInfo"/> his days follow.</summary>
    public int BehaviorInfoIndex;

    /// <summary>Whose face and name he has.</summary>
    public AvatarType AvatarType = AvatarType.Female;

    /// <summary>What he has won at the end of a period of so many days.</summary>
    public int GetTarget(float days) => (int)(LevelsPerDay * days);

    /// <summary>What he may have won when so many days are over.</summary>
    public int GetMost(int days) => (int)MathF.Ceiling(LevelsPerDay * days);

    /// <summary>What he will have won when the period ends, if the player does not make him win more.</summary>
    public int GetScoreAtEnd(LeaguesTimer timer) => Math.Max(Score, GetTarget(timer.TotalDays) + Extra);

    public void UpdateScore(LeaguesTimer timer)
    {
        var curve = BotBehaviourInfo.All[Math.Abs(BehaviorInfoIndex % BotBehaviourInfo.All.Count)].AnimationCurve;
        float played = Played(timer.LatestTime) - Played(timer.StartTime);
        int score = (int)(played * LevelsPerDay + HeadStartScore - (int)HeadStartScore * played / timer.TotalDays);
        Score = Math.Max(Least, Math.Min(score, GetTarget(timer.TotalDays)) + Extra);

        // His days are those on the wall, wherever in them the period began.
        float Played(DateTime time) => (time.Date - timer.StartTime.Date).Days + curve.At((float)time.TimeOfDay.TotalDays);
    }

    /// <summary>He wins now what he would have won later today.</summary>
    public void PlayOn() => Least = ++Score;

    /// <summary>He wins one more than he would have.</summary>
    public void PlayMore()
    {
        Extra++;
        PlayOn();
    }

    /// <summary>Gives him another face, and not the player's.</summary>
    public void ChangeFace(UserProfileAvatars avatars) =>
        User.AvatarId =
            AvatarType == AvatarType.Male
                ? avatars.GetRandomMaleSpriteIndex(avatars.UserProfile.AvatarId)
                : avatars.GetRandomFemaleSpriteIndex(avatars.UserProfile.AvatarId);

    // A period that began with an earlier version has these beside his score. They are read and never written.

    [JsonInclude]
    string UserName
    {
        set => User.Name = value;
    }

    [JsonInclude]
    string CountryCode
    {
        set => User.CountryCode = value;
    }

    // It follows his score there. Whatever his days were like, he keeps what the player has seen.
    [JsonInclude]
    int AvatarId
    {
        set => (User.AvatarId, Least) = (value, Score);
    }

    [JsonInclude]
    string ProfileImageURL
    {
        set => User.ProfileImageURL = value;
    }

    [JsonInclude]
    int FrameId
    {
        set => User.FrameId = value;
    }

    [JsonInclude]
    int CurrentBadgeId
    {
        set => User.CurrentBadgeId = value;
    }

    // A list is read only into what could also be written.
    [JsonInclude, JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    List<UserBadgeInfo>? UnlockedBadges
    {
        get => null;
        set => User.UnlockedBadges = value ?? [];
    }
}
