using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Services;

namespace TessaSort.Social;

/// <summary>All that players can show themselves with. An index outside a list leads back into it: others may have a newer game.</summary>
public sealed class UserProfileAvatars(UserProfile profile, AccountConnectSystem facebook, Random random)
{
    /// <summary>Stands for the picture of the player's social account.</summary>
    public const int SPEACIAL_AVATAR_ID = -1;

    const int MostRedraws = 10;

    readonly Dictionary<AvatarType, int[]> _pools = [];
    IFrameSource? _frameSource;

    public UserProfile UserProfile => profile;

    public IReadOnlyList<AvatarInfo> AvatarInfo => Faces.All;

    public IReadOnlyList<FrameInfo> FramesInfo => Frames.All;

    /// <summary>Whoever gives badges hands them in here.</summary>
    public CollectionBadgesHolder BadgesHolder { get; } = new();

    public DBString NewProfileAddonDataJson { get; } =
        new("NewProfileAddonData", DBCollection.UserState) { Join = Join.Of<NewProfileAddon>(NewProfileAddon.Join) };

    /// <summary>Faces that have opened since the player last looked at his profile.</summary>
    public DBInt UnClaimedAvatars { get; } = new("UnClaimedAvatars", DBCollection.UserState);

    public void AddFrameSourceListener(IFrameSource source) => _frameSource = source;

    /// <summary>The frames as they are now: one of them may be lent by an event.</summary>
    public IReadOnlyList<FrameInfo> GetFrames()
    {
        if (_frameSource is not { IsEventActive: true } source)
            return FramesInfo;
        var frames = FramesInfo.ToArray();
        int index = Array.FindIndex(frames, frame => frame.Type == source.FrameType);
        if (index >= 0)
            frames[index] = source.GetFrame();
        return frames;
    }

    /// <returns>-1 when there is none.</returns>
    public int GetFrameIndex(FrameType type) => GetFrames().ToList().FindIndex(frame => frame.Type == type);

    /// <returns>The first frame when there is none of the type.</returns>
    public (Picture Picture, int Index) GetFrameByType(FrameType type)
    {
        int index = Math.Max(0, GetFrameIndex(type));
        return (GetFrameSprite(index), index);
    }

    public Picture GetSprite(int id) => At(AvatarInfo, id).ImageSprite;

    /// <summary>The whole head, lying on its back.</summary>
    public Mesh GetHead(int id) => At(AvatarInfo, id).Head();

    /// <summary>The ground on which a face stands out.</summary>
    public Color GetAvatarColor(int id) => At(AvatarInfo, id).NotchColor;

    public Picture GetFrameSprite(int id) => At(GetFrames(), id).ImageSprite;

    public Color GetFrameNotchColor(int id) => At(GetFrames(), id).NotchColor;

    public Func<Widget>? GetFrameTemplate(int index)
    {
        var frames = GetFrames();
        return frames[index >= 0 && index < frames.Count ? index : 0].Template;
    }

    public BadgeInfo? GetBadgeInfo(int currentBadgeId, IReadOnlyList<UserBadgeInfo> unlockedBadges)
    {
        if (currentBadgeId < 0 || unlockedBadges.Count == 0)
            return null;
        var badge = At(unlockedBadges, currentBadgeId);
        return BadgesHolder.GetBadgeInfo(badge.CollectionType, badge.BadgeType);
    }

    /// <summary>A man's face, and not the player's own if there is another.</summary>
    public int GetRandomMaleSpriteIndex(int userIndex) => GetRandomIndex(AvatarType.Male, userIndex);

    /// <summary>A woman's face, and not the player's own if there is another.</summary>
    public int GetRandomFemaleSpriteIndex(int userIndex) => GetRandomIndex(AvatarType.Female, userIndex);

    public int GetRandomAvatarId() => random.Next(AvatarInfo.Count);

    public int GetRandomFrameId() => random.Next(FramesInfo.Count);

    /// <summary>A face opens exactly at this level.</summary>
    public bool IsAvatarUnlocked(int level) => AvatarInfo.Any(avatar => avatar.UnlockAmount == level);

    public Picture? GetUnlockedAvatar(int level) => AvatarInfo.FirstOrDefault(avatar => avatar.UnlockAmount == level)?.ImageSprite;

    public bool IsValidFrame(int frameId)
    {
        var frames = GetFrames();
        return frameId >= 0
            && frameId < frames.Count
            && frames[frameId] is not { UnlockingType: UnlockType.SpecialUnlock, UnlockVariable: { Value: false } };
    }

    /// <summary>Draws a face, which may be a picture from the network.</summary>
    /// <param name="isUser">It is the player's own.</param>
    public void SetProfileAvatar(Widget image, int avatarId, string imageURL, bool isUser)
    {
        if (isUser && avatarId == SPEACIAL_AVATAR_ID && !facebook.IsLoggedIn)
        {
            TakeOffPicture();
            avatarId = profile.AvatarId;
        }
        if (avatarId == SPEACIAL_AVATAR_ID && imageURL.Length > 0)
            _ = ImageDirectory.SetImage(image, imageURL, GetSprite(0), static photo => new RoundPhoto(photo));
        else
            image.Picture = GetSprite(avatarId);
    }

    /// <summary>Who has signed out has a face of the game again, before anybody looks.</summary>
    public void TakeOffPicture()
    {
        if (profile.AvatarId == SPEACIAL_AVATAR_ID)
            profile.SetAvatarId(0);
    }

    public NewProfileAddon GetNewProfileAddon() => NewProfileAddonDataJson.Read<NewProfileAddon>();

    public void SetNewProfileAddon(NewProfileAddon record) => NewProfileAddonDataJson.Write(record);

    /// <summary>What the server may let others wear.</summary>
    public Wardrobe GetWardrobe() =>
        new(
            [.. AvatarInfo.Select(static (face, place) => new Wardrobe.Face(place, face.UnlockAmount, face.Type == AvatarType.Male))],
            [
                .. FramesInfo
                    .Index()
                    .Where(static frame => frame.Item.UnlockingType == UnlockType.Level)
                    .Select(static frame => new Wardrobe.Frame(frame.Index, frame.Item.UnlockAmount)),
            ]
        );

    static T At<T>(IReadOnlyList<T> list, int id) => list[Math.Max(0, id) % list.Count];

    int GetRandomIndex(AvatarType type, int userIndex)
    {
        if (!_pools.TryGetValue(type, out int[]? pool))
            _pools[type] = pool = [.. Enumerable.Range(0, AvatarInfo.Count).Where(index => AvatarInfo[index].Type == type)];
        int drawn = pool[random.Next(pool.Length)];
        for (int i = 0; i < MostRedraws && drawn == userIndex; i++)
            drawn = pool[random.Next(pool.Length)];
        return drawn;
    }
}
