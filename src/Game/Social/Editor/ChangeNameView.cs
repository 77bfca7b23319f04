/*
 * Shows the player's face above a name field and lets him go on once the field has accepted a
 * name. The button and the field's own Entered both lead to OnContinueButtonPressed, so there is
 * one way to finish.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>
/// Asks the player what others may call him. Who has never chosen a name has to; only who has lost the one he had may do it later.
/// </summary>
public sealed class ChangeNameView : UIView
{
    readonly SocialContent _social;
    readonly NameField _userNameText;

    public ChangeNameView(SocialContent social)
    {
        _social = social;
        this.KeyWord = ChangeNameViewEnterUserName;
        TitleTone = Palette.Current.Violet;
        HasClose = social.UserNameValidation.UserProfileNameReset;
        Spacing = 40;
        // Above the card.
        _userNameText = new(social.UserProfile) { FloaterHeight = 960, Entered = OnContinueButtonPressed };
        // A default name is not filled in. ShowName also lets the name it fills in pass unchanged,
        // whatever its length.
        if (!social.UserProfile.HasDefaultUserName)
            _userNameText.ShowName();
        var sky = Niche.Day(440);
        Content =
        [
            new Widget
            {
                Size = sky.Size,
                Picture = sky,
                Children = [new AvatarCard(social.UserProfileAvatars) { Size = new(330) }.Init()],
            },
            new Label { KeyWord = ChangeNameViewText, Style = Palette.Current.Card.Text(50) },
            _userNameText,
            new Button { KeyWord = ChangeNameViewContText, Clicked = OnContinueButtonPressed },
        ];
    }

    protected override void Started()
    {
        base.Started();
        // Focus comes first, so that the key reaches this field. With the old name selected,
        // typing replaces it.
        _userNameText.Focus();
        World.Of<Keyboard>().Press(EditKey.SelectAll);
    }

    protected override void Leaving()
    {
        base.Leaving();
        // Runs however the view is left, by the cross too.
        _social.UserProfile.FtueShown();
    }

    void OnContinueButtonPressed()
    {
        // The field has already said what is wrong and taken the focus back, so the view just
        // stays.
        if (!_userNameText.Finish())
            return;
        // Cleared once a name is kept. Leaving by the cross does not touch it, so the view can
        // still be closed the next time.
        _social.UserNameValidation.UserProfileNameReset.SetValue(false);
        Close();
    }
}
