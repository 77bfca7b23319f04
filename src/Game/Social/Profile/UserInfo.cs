namespace TessaSort.Social;

/// <summary>
/// A player as others see him. It is stored and sent to them as it stands here, so what it counts, positions in the catalogue, never
/// changes its meaning.
/// </summary>
public sealed class UserInfo
{
    public const string DefaultUserName = "UserId7661";

    // Faces that look good on everybody.
    const int FirstAvatars = 4;

    public string Name = DefaultUserName;

    /// <summary>The position of his face, or <see cref="UserProfileAvatars.SPEACIAL_AVATAR_ID"/>.</summary>
    public int AvatarId;
    public int FrameId;

    /// <summary>Two letters.</summary>
    public string CountryCode = "US";

    /// <summary>Where the picture of his social account is.</summary>
    public string ProfileImageURL = "";

    /// <summary>Which of his badges he wears; -1 for none.</summary>
    public int CurrentBadgeId = -1;
    public List<UserBadgeInfo> UnlockedBadges = [];

    /// <summary>The frames that were granted to him, besides those that everybody has.</summary>
    public List<int> UnlockedFrames = [];

    /// <summary>A new player has a face, too, and lives somewhere.</summary>
    public void Init(Random random, string country)
    {
        AvatarId = random.Next(FirstAvatars);
        if (country.Length > 0)
            CountryCode = country;
    }

    /// <summary>
    /// What a player chose elsewhere counts, unless he has chosen only here since both devices knew the same. What he was given on either is
    /// his, and what was taken from him stays away.
    /// </summary>
    public static UserInfo Join(UserInfo known, UserInfo mine, UserInfo merged)
    {
        var worn = Worn(Chosen(Worn) ? mine : merged);
        if (Chosen(user => user.Name))
            merged.Name = mine.Name;
        if (Chosen(user => (user.AvatarId, user.ProfileImageURL)))
            (merged.AvatarId, merged.ProfileImageURL) = (mine.AvatarId, mine.ProfileImageURL);
        if (Chosen(user => user.FrameId))
            merged.FrameId = mine.FrameId;
        if (Chosen(user => user.CountryCode))
            merged.CountryCode = mine.CountryCode;
        merged.UnlockedFrames = Owned(user => user.UnlockedFrames);
        merged.UnlockedBadges = Owned(user => user.UnlockedBadges);
        merged.CurrentBadgeId = worn is null ? -1 : merged.UnlockedBadges.IndexOf(worn);
        return merged;

        bool Chosen<T>(Func<UserInfo, T> choice) => Equals(choice(merged), choice(known)) && !Equals(choice(mine), choice(known));

        List<T> Owned<T>(Func<UserInfo, List<T>> things) => TessaSort.Join.Unite(things(known), things(mine), things(merged));
    }

    static UserBadgeInfo? Worn(UserInfo user) => user.UnlockedBadges.ElementAtOrDefault(user.CurrentBadgeId);
}
