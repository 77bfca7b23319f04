using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>
/// A player: his face, his frame and his badge. It is as large as its box, which a plain frame fills; ornaments reach beyond it.
/// </summary>
/// <remarks>
/// It has the same few pictures for everybody, so a list may show hundreds. Say whom it shows with <see cref="Init()"/> for the player
/// himself, and again when his profile has changed.
/// </remarks>
public sealed class AvatarCard : Widget
{
    // The outer radius of a plain frame, whose hole has a radius of 1.
    const float Rim = 1.24f;

    readonly UserProfileAvatars _avatars;
    readonly Widget _ground = new() { Anchor = Around(1.03f), Picture = new Disc() };
    readonly Widget _frameImage = new() { Anchor = Around(Frames.Reach) };
    readonly Widget _frameContainer = new() { Anchor = Around(Frames.Reach) };
    readonly Widget _avatarImage = new() { Anchor = Around(Faces.Reach) };
    readonly Widget _badgeObject = new() { Anchor = Around(0.46f, new(0.86f, -0.86f)), Visible = false };
    Widget? _moving;
    int _frameId;
    bool _isUser;

    public AvatarCard(UserProfileAvatars avatars)
    {
        _avatars = avatars;
        Size = new(200);
        Add(
            new Widget
            {
                Anchor = Around(1.45f, new(0, -0.12f)),
                Picture = new Spot(0.7f),
                Color = Color.Rgb(0x2A1C6B, 0.3f),
            }
        );
        Add(_ground);
        Add(_frameImage);
        Add(_frameContainer);
        Add(_avatarImage);
        Add(_badgeObject);
    }

    /// <summary>Shows the player himself.</summary>
    public AvatarCard Init() => Init(_avatars.UserProfile.UserInfo, isUser: true);

    /// <summary>Shows somebody else.</summary>
    public AvatarCard Init(UserInfo player) => Init(player, isUser: false);

    /// <summary>Puts the still picture of a moving frame in its place, for a card that is on its way out.</summary>
    public void ChangeToFrameImage()
    {
        _moving?.Destroy();
        _frameImage.Picture = _avatars.GetFrameSprite(_frameId);
    }

    AvatarCard Init(UserInfo player, bool isUser)
    {
        _isUser = isUser;
        try
        {
            SetAvatar(player.AvatarId, player.ProfileImageURL);
            SetFrame(player.FrameId, player.UnlockedFrames);
            SetBadge(player.CurrentBadgeId, player.UnlockedBadges);
        }
        catch (Exception exception)
        {
            Log.Error("AvatarCard", $"ErrorMessage: {exception.Message} | StackTrace: {exception.StackTrace}");
        }
        return this;
    }

    void SetAvatar(int avatarId, string imageURL)
    {
        _avatars.SetProfileAvatar(_avatarImage, avatarId, imageURL, _isUser);
        _ground.Color = _avatars.GetAvatarColor(avatarId);
    }

    void SetFrame(int frameId, IReadOnlyList<int> unlockedFrames)
    {
        _frameId = frameId;
        ChangeToFrameImage();
        // Only what somebody was given moves.
        if (!unlockedFrames.Contains(frameId) || _avatars.GetFrameTemplate(frameId) is not { } template)
            return;
        _frameImage.Picture = null;
        _moving = _frameContainer.Add(template());
    }

    void SetBadge(int badgeId, IReadOnlyList<UserBadgeInfo> unlockedBadges)
    {
        var badge = _avatars.GetBadgeInfo(badgeId, unlockedBadges);
        _badgeObject.Visible = badge is not null;
        _badgeObject.Picture = badge?.ImageSprite;
    }

    // A square round a point of the card, all in radii of the hole.
    static Anchor Around(float radius, Vector2 middle = default)
    {
        var center = new Vector2(0.5f) + middle / (2 * Rim);
        var half = new Vector2(radius / (2 * Rim));
        return new(center - half, center + half);
    }
}
