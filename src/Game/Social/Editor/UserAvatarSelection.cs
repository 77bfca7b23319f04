using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>All faces. The picture that the player's friends know him by is among them.</summary>
public sealed class UserAvatarSelection : UserSelection
{
    const float ScrollTime = 0.3f;

    readonly SocialContent _social;
    readonly List<UserAvatarSelectionItem> _selectionItems = [];

    readonly int _unClaimedAvatars;

    public UserAvatarSelection(SocialContent social)
        : base("user_profile_avatar_update")
    {
        _social = social;
        int selected = social.UserProfile.AvatarId;
        _selectionItems.AddRange(
            social.UserProfileAvatars.AvatarInfo.Select((avatar, index) => new UserAvatarSelectionItem(social, this, avatar, index))
        );
        // The picture comes after all that the player has anyway.
        foreach (var item in _selectionItems.Where(static item => !item.IsLocked))
            AddItem(item, selected);
        if (social.SocialAvatar(this) is { } picture)
            AddItem(picture, selected);
        foreach (var item in _selectionItems.Where(static item => item.IsLocked))
            AddItem(item, selected);
        _unClaimedAvatars = social.UserProfileAvatars.UnClaimedAvatars;
        foreach (var item in _selectionItems.Where(static item => !item.IsLocked).TakeLast(_unClaimedAvatars))
            item.SetNewTag();
    }

    /// <summary>Leads the player's eye to the newest face, if there is one that he has not seen here.</summary>
    public override IEnumerator<Wait> Animate()
    {
        _social.UserProfileAvatars.UnClaimedAvatars.SetValue(0);
        int index = GetLastUnlockedItem();
        if (_unClaimedAvatars == 0 || index < 0)
            yield break;
        var item = _selectionItems[index];
        // What is seen already stays where it is.
        if (MathF.Abs(item.Middle.Y - List.Middle.Y) > (List.ActualSize.Y - UserAvatarSelectionItemBase.Edge) / 2)
            yield return Wait.For(List.Count(List.Place, List.PlaceOf(item), ScrollTime, place => List.Place = place).Eased(Ease.OutQuad));
        yield return Wait.For(item.PlayParticles());
    }

    protected override void Choose(int index) => _social.UserProfile.SetAvatarId(index);

    // The one before the first that is locked.
    int GetLastUnlockedItem()
    {
        int locked = _selectionItems.FindIndex(static item => item.IsLocked);
        return (locked < 0 ? _selectionItems.Count : locked) - 1;
    }
}
