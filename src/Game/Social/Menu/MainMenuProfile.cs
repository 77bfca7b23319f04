using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Social;

/// <summary>What the main menu has of the player's profile: the way there, the faces that his wins bring, and once the question for his name.</summary>
sealed class MainMenuProfile(SocialContent social, AppContent app)
{
    readonly MainMenuFeatures _menu = app.MainMenu;
    MainMenuProfileButton? _button;

    public void Connect()
    {
        _menu.Face = () => _button = new(social, _menu);
        _menu.Add(MainMenuPlace.AvatarUnlock, ShowUnlockedAvatar);
        _menu.Add(MainMenuPlace.ProfileTutorial, UserProfileFtue);
        app.DebuggerOptions.CreateAction("ShowAvatarUnlock", DebugShow, category: "Profile");
    }

    // Who is back in a level before it is his turn sees it after the next win.
    IEnumerator<Wait> ShowUnlockedAvatar(bool isLevelComplete)
    {
        var (avatars, shown) = (social.UserProfileAvatars, social.ShownAvatarLevel);
        if (!isLevelComplete || _button is not { IsActive: true } button || _menu.View is not Node scene)
            yield break;
        var opened = avatars
            .AvatarInfo.Index()
            .Where(avatar => avatar.Item.UnlockAmount > shown && avatar.Item.UnlockAmount <= social.Level)
            .ToList();
        if (opened.Count == 0)
            yield break;
        yield return Wait.Until(() => _menu.Queue.CanOpenView);
        shown.SetValue(social.Level);
        avatars.UnClaimedAvatars.ApplyChange(opened.Count);
        button.Coming = opened.Count;
        var flight = scene.Add(new MainMenuAvatarsProduction(avatars, opened[^1].Index)).Play(button.Avatar);
        yield return Wait.For(flight.OnKill(() => button.Coming = 0));
    }

    IEnumerator<Wait> UserProfileFtue(bool isLevelComplete)
    {
        if (isLevelComplete && !social.UserProfile.UserProfileFtueShown && social.UserProfile.CanShowFtue())
            yield return Wait.For(_menu.Show(() => new ChangeNameView(social)));
    }

    // All that the player has, as if his last win had opened it.
    void DebugShow()
    {
        social.ShownAvatarLevel.SetValue(0);
        _button?.Run(ShowUnlockedAvatar(isLevelComplete: true));
    }
}
