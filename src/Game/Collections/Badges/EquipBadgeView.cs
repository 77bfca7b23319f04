/*
 * Shows one medal large, with a button whose meaning depends on whether the player owns it. The
 * constructor looks the medal up among the unlocked ones, and the position found there decides the
 * text below it, the label of the button and what a press does. A press stores the choice in the
 * profile and closes the view, so the label is worked out only once.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>A medal to be looked at from all sides. Whoever has won it can wear it, and others read how it is won.</summary>
sealed class EquipBadgeView : UIView
{
    readonly UserProfile _profile;
    readonly int _index;

    public EquipBadgeView(AlbumScreens screens, BadgeInfo badge)
    {
        _profile = screens.Social.UserProfile;
        var holder = screens.Social.UserProfileAvatars.BadgesHolder;
        // The position in UnlockedBadges is also what BadgeId holds. It is -1 for a medal not yet
        // won, and it must be known before Content is built, which reads it through IsEquipped.
        _index = _profile.UnlockedBadges.ToList().FindIndex(own => holder.GetBadgeInfo(own.CollectionType, own.BadgeType) == badge);
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = badge.LockTextKeyword ?? UserProfileBadges;
        TitleTone = Palette.Current.Violet;
        HasClose = ClosesOutside = true;
        Spacing = 40;
        Content =
        [
            new Showcase(Niche.Night(700), 300)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(900),
                        Picture = new Spot(0),
                        Color = Color.Rgb(0xFFE6B0, 0.35f),
                    },
                    new CollectionBadgeInteractionHandler(badge) { Offset = new(0, 10) },
                ],
            },
            _index < 0
                ? new PopupWords
                {
                    KeyWord = screens.System.IsUnlocked
                        ? EquipBadgeViewTxt3.With(screens.System.GetCurrentCollectionName())
                        : screens.ComingSoon,
                }
                : new AvatarCard(screens.Social.UserProfileAvatars) { Size = new(220) }.Init(),
            new Button
            {
                KeyWord =
                    _index < 0 ? GenericOkay
                    : IsEquipped ? EquipBadgeViewTxt2
                    : EquipBadgeViewTxt1,
                AnswersEnter = !IsEquipped,
                Clicked = OnEquipButtonPressed,
            },
        ];
    }

    /// <summary>The player wears it.</summary>
    public bool IsEquipped => _index >= 0 && _index == _profile.BadgeId;

    void OnEquipButtonPressed()
    {
        LogPress("main_menu");
        // Wearing it already means taking it off, stored as -1. That is why IsEquipped also asks
        // for an index of at least 0: otherwise a medal not won would match a profile that wears
        // none. For such a medal the button only closes.
        if (_index >= 0)
            _profile.SetBadgeId(IsEquipped ? -1 : _index);
        Close();
    }
}
