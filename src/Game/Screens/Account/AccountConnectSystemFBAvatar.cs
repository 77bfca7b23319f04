/*
 * Offers the Facebook picture as an avatar, or a way to sign in while it is locked. A press on the
 * locked face starts GameLogin.SignIn, which reports back through ShowBusy; once that ends with
 * Facebook signed in, Setup runs a second time and the face selects itself.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Social;

namespace TessaSort.Screens;

/// <summary>The picture by which the player's friends know him, as one of the faces. Who is not signed in anywhere can do so here.</summary>
public sealed class AccountConnectSystemFBAvatar : UserAvatarSelectionItemBase
{
    readonly GameLogin _login;
    readonly UserProfileAvatars _avatars;
    readonly AccountConnectSystem _facebook;
    readonly WaitingRing _processLoading = new() { Visible = false };

    public AccountConnectSystemFBAvatar(GameLogin login, UserProfileAvatars avatars, IUserAvatarSelectionListener listener)
        : base(listener, UserProfileAvatars.SPEACIAL_AVATAR_ID)
    {
        (_login, _avatars) = (login, avatars);
        // First throws if no Facebook system is in the list.
        _facebook = login.ConnectSystems.First(static system => system.AccountConnectType == AccountConnectType.Facebook);
        Add(_processLoading);
        Setup();
    }

    public override bool IsLocked => !_facebook.IsLoggedIn;

    protected override void OnButtonPressed()
    {
        if (!IsLocked)
            base.OnButtonPressed();
        else if (Connectivity.CheckInternet())
            _login.SignIn(_facebook, _login.GetConnectionRewards(AccountConnectViewOpenSource.settings), ShowBusy);
    }

    void Setup()
    {
        SetupItem(new Art("facebook") { Tint = Palette.Current.Symbol }, Color.Rgb(0xDDE4FF), "");
        ProfileImage.Size = new(IsLocked ? 0.5f * Edge : Edge);
        if (!IsLocked)
            _avatars.SetProfileAvatar(ProfileImage, ItemIndex, _avatars.UserProfile.ImageURL, isUser: false);
        // Signed in elsewhere but not with Facebook, the player finds the face disabled.
        IsEnabled = !IsLocked || !_login.IsSignedIn;
    }

    /// <summary>
    /// Called with true at the start and false at the end. After a failure IsLocked still holds, so
    /// the face just goes back to how it was.
    /// </summary>
    void ShowBusy(bool isBusy)
    {
        (ProfileImage.Visible, _processLoading.Visible, IsTouchable) = (!isBusy, isBusy, !isBusy);
        if (isBusy || IsLocked)
            return;
        // That is what he has signed in for.
        Setup();
        Select();
    }
}
