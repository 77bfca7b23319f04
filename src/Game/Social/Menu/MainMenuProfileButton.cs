using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>The player in the first corner of the menu. It is always as his profile is, and leads there.</summary>
public sealed class MainMenuProfileButton : Button, IFrame
{
    // As much as there is between the edge of the window and the next thing.
    const float NameWidth = 230;

    readonly SocialContent _social;
    readonly MainMenuFeatures _menu;
    readonly AvatarCard _avatarCard;
    readonly Label _userNameText = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f, 1),
        Offset = new(0, -4),
        IsLiteral = true,
        Style = Palette.Current.Dark.Text(36) with { Outline = Palette.Current.Dark.Lip },
        MostWidth = NameWidth,
    };
    readonly Alert _profileNewNotification = new() { Offset = new(-12, -12) };
    (string Profile, bool IsUnread)? _shown;

    public MainMenuProfileButton(SocialContent social, MainMenuFeatures menu)
    {
        (_social, _menu) = (social, menu);
        social.UserNameValidation.Validate();
        Anchor = Anchor.TopLeft;
        Size = new(150);
        Lip = 12;
        _avatarCard = Add(new AvatarCard(social.UserProfileAvatars) { Size = new(150) });
        Add(_userNameText);
        Add(_profileNewNotification);
    }

    /// <summary>Where a new face flies.</summary>
    public Widget Avatar => _avatarCard;

    /// <summary>What is on its way here is not counted before it has arrived.</summary>
    public int Coming { get; set; }

    void IFrame.Frame()
    {
        var now = (_social.UserProfile.ProfileSaveString.Value, IsUnread);
        if (_shown == now)
            return;
        _shown = now;
        _avatarCard.Init();
        _userNameText.Text = _social.UserProfile.Name;
        _profileNewNotification.IsUnread = IsUnread;
    }

    // Who has lost his name is told so until he has another.
    bool IsUnread => _social.UserProfileAvatars.UnClaimedAvatars > Coming || _social.UserNameValidation.UserProfileNameReset;

    protected override Picture? Shape(Surface surface) => null;

    protected override void Click()
    {
        AnalyticsButtonClickLogger.LogButtonClickEvent("profile_mm_icon", "button_press", "main_menu", "button");
        // Something may have opened by itself under the finger.
        if (!_menu.Queue.CanOpenView)
            return;
        HapticsSystem.PlaySelectionHaptic();
        if (_social.UserNameValidation.UserProfileNameReset)
            UIView.Open(() => new ChangeNameView(_social));
        else if (_social.UserStatsViewEnabled)
            _social.OpenCard(null);
        else
            UIView.Open(() => new UserProfileView(_social));
    }
}
