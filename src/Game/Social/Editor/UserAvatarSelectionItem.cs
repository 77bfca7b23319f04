/*
 * Shows one ProfileInfo as an item to choose, with its lock, a tag for what is new and a burst of
 * sparks. The constructor picks between the live template and the flat image by asking IsLocked,
 * and sets up the rest through the base class. Later the owner may call SetNewTag and step through
 * PlayParticles, while a refused choice comes in through Refuse, which explains the lock with
 * LockText.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>An entry of the catalogue: a face, a frame, a badge.</summary>
public class UserAvatarSelectionItem : UserAvatarSelectionItemBase
{
    const int SparkCount = 26;
    const float FrameSize = 1.25f;
    const float FaceSize = 1.15f;

    static readonly Color Ground = Color.Rgb(0xDDE4FF);

    /// <summary>
    /// One description for all items; the particles themselves belong to each.
    /// </summary>
    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Colors = [Color.White, Color.Rgb(0xFFE27A), Color.Rgb(0xFFB3D1), Color.Rgb(0x9FE3FF)],
        Life = (0.5f, 0.9f),
        Speed = (300, 620),
        Spread = 180,
        Gravity = new(0, -500, 0),
        Size = (26, 64),
    };

    readonly SocialContent _social;
    /// <summary>
    /// Silent until PlayParticles asks for a burst.
    /// </summary>
    readonly Particles _sparks = new(Sparks) { IsRunning = false };
    readonly Card _newTag = new()
    {
        Anchor = Anchor.TopLeft,
        Pivot = new(0, 0.5f),
        Offset = new(-8, -14),
        Angles = new(0, 0, 8),
        Rounding = 30,
        Lip = 6,
        Tone = Palette.Current.Red,
        Padding = new(18, 2, 18, 2),
        IsTouchable = false,
        Visible = false,
        Children = [new Label { KeyWord = UserProfileNew, Style = Palette.Current.Red.Text(36) }],
    };

    public UserAvatarSelectionItem(SocialContent social, IUserAvatarSelectionListener listener, ProfileInfo profileInfo, int itemIndex)
        : base(listener, itemIndex)
    {
        (_social, ProfileInfo) = (social, profileInfo);
        // IsLocked reads both fields set above, so they have to come first. What is locked, or has
        // no template, is shown by its flat image.
        var template = IsLocked ? null : profileInfo.Template;
        // An entry that opens at level 12 passes "12", others no text. The size is multiplied
        // afterwards, so this call has to come before it.
        SetupItem(
            template is null ? profileInfo.ImageSprite : null,
            profileInfo is AvatarInfo ? profileInfo.NotchColor : Ground,
            profileInfo.UnlockingType == UnlockType.Level ? $"{profileInfo.UnlockAmount}" : ""
        );
        // Ornaments and ears may reach beyond the edge.
        ProfileImage.Size *= profileInfo is FrameInfo ? FrameSize : FaceSize;
        if (template is not null)
            ProfileImage.Add(template());
        Add(_newTag);
        Add(_sparks);
    }

    public ProfileInfo ProfileInfo { get; }

    /// <summary>
    /// Worked out anew on each reading, while the picture chosen in the constructor stays. With an
    /// amount of 10, level 9 is locked and level 10 is open. A special unlock without a variable is
    /// locked. A frame is looked up by ItemIndex, so the index has to be the one under which the
    /// profile knows it. Other kinds are open.
    /// </summary>
    public override bool IsLocked =>
        ProfileInfo.UnlockingType switch
        {
            UnlockType.Level => _social.Level < ProfileInfo.UnlockAmount,
            UnlockType.SpecialUnlock => ProfileInfo.UnlockVariable is not { Value: true },
            UnlockType.OwnedFrame => !_social.UserProfile.HasFrame(ItemIndex),
            _ => false,
        };

    /// <summary>The player has not seen it yet.</summary>
    public void SetNewTag() => _newTag.Visible = true;

    /// <summary>It swells, and then sparks fly.</summary>
    public IEnumerator<Wait> PlayParticles()
    {
        // Nothing happens until somebody steps through it, and each step waits for the one before.
        // The sparks fly while the picture is at its largest.
        yield return Wait.Seconds(0.1f);
        yield return Wait.For(ProfileImage.ScaleTo(1.2f, 0.5f));
        yield return Wait.Seconds(0.15f);
        _sparks.Burst(SparkCount);
        // Back to 1, not to a remembered scale, so the picture has to rest at 1.
        yield return Wait.For(ProfileImage.ScaleTo(1, 0.5f));
    }

    protected override void Refuse()
    {
        base.Refuse();
        // A frame that is not owned, or a special unlock without a text, has nothing to explain
        // and gets just the refusal of the base class.
        if (LockText is { } text)
            GenericFloaterView.Create(text);
    }

    LocalizedText? LockText =>
        ProfileInfo.UnlockingType switch
        {
            UnlockType.Level => UserProfileReachLevel.With(ProfileInfo.UnlockAmount),
            UnlockType.SpecialUnlock when ProfileInfo.LockTextKeyword is { } text => text,
            _ => null,
        };
}
