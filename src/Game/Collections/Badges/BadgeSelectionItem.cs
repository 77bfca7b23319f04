using TessaSort.App;
using TessaSort.Social;

namespace TessaSort.Collections;

/// <summary>A medal among those of the player, or the one that he can win just now.</summary>
sealed class BadgeSelectionItem(AlbumScreens screens, IUserAvatarSelectionListener listener, BadgeInfo badge, int index, bool isLocked)
    : UserAvatarSelectionItem(screens.Social, listener, badge, index)
{
    // Known before the rest is made.
    readonly bool _isLocked = isLocked;

    public override bool IsLocked => _isLocked;

    protected override void OnButtonPressed() => UIView.Open(() => new EquipBadgeView(screens, badge))?.Closed = Update;

    protected override void Refuse()
    {
        base.Refuse();
        UIView.Open(() => new EquipBadgeView(screens, badge));
    }

    void Update()
    {
        if (screens.Social.UserProfile.BadgeId != ItemIndex)
            UpdateState(false);
        else if (!IsSelected)
            Select();
    }
}
