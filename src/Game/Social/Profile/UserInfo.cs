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

    /// <summary>A new player has a face, too.</summary>
    public void Init(Random random) => AvatarId = random.Next(FirstAvatars);
}
