/*
 * Fills a row with the won medals, then adds the one to be won next as a locked item. An item's
 * index is its medal's position in UnlockedBadges, and Choose hands that index to the profile.
 */
using TessaSort.Social;

namespace TessaSort.Collections;

/// <summary>The medals that the player has won, and the next one.</summary>
public sealed class UserBadgeSelection : UserSelection
{
    readonly UserProfile _profile;
    readonly List<BadgeSelectionItem> _items = [];

    public UserBadgeSelection(AlbumScreens screens)
        : base("user_profile_badge_update")
    {
        var avatars = screens.Social.UserProfileAvatars;
        _profile = avatars.UserProfile;
        var news = avatars.GetNewProfileAddon();
        foreach (var (index, own) in _profile.UnlockedBadges.Index())
        {
            // Skipping does not shift the rest: if entry 1 has no info, the items keep 0 and 2.
            if (avatars.BadgesHolder.GetBadgeInfo(own.CollectionType, own.BadgeType) is not { } badge)
                continue;
            var item = AddItem(new BadgeSelectionItem(screens, this, badge, index, isLocked: false), _profile.BadgeId);
            _items.Add(item);
            if (news.BadgeInfos.Contains(own))
                item.SetNewTag();
        }
        if (news.BadgeInfos.Count > 0)
        {
            // Cleared only after the loop, which needs the list for its tags. Stored back, so the
            // tags show once.
            news.BadgeInfos.Clear();
            avatars.SetNewProfileAddon(news);
        }
        // The locked one takes the first index after the won ones.
        if (screens.System.GetCurrentBadgeInfo() is { } next && !Has(next))
            AddItem(new BadgeSelectionItem(screens, this, next, _profile.UnlockedBadges.Count, isLocked: true), -1);
    }

    bool Has(BadgeInfo badge) => _items.Exists(item => item.ProfileInfo == badge);

    protected override void Choose(int index) => _profile.SetBadgeId(index);
}
