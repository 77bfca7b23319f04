/*
 * Builds the popup that NotificationPermission.AskForLives opens while LivesRefillFTUE is set. Its
 * button passes the question on to Request; the bookkeeping waits for Leaving, which clears that
 * flag and gives the reward if one was promised.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>Asks once whether the game may tell the player that his lives are back. Whatever he answers, he is thanked for it.</summary>
public sealed class NotificationsViewFTUE : UIView
{
    readonly NotificationPermission _permission;
    /// <summary>
    /// Fixed when the popup is built, so that the text, the heart on the button and the reward in
    /// Leaving agree.
    /// </summary>
    readonly bool _canGiveReward;

    public NotificationsViewFTUE(NotificationPermission permission, bool canGiveReward)
    {
        (_permission, _canGiveReward) = (permission, canGiveReward && !permission.NotificationsViewRewardStatus);
        this.KeyWord = NotificationsFTUELives;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 44;
        Content =
        [
            new NotificationBell(),
            new Label
            {
                KeyWord = _canGiveReward ? NotificationsFTUEDescription : NotificationsFTUEDescriptionNoReward,
                Style = Palette.Current.Card.Text(50),
            },
            new Button
            {
                KeyWord = NotificationsFTUSure,
                Icon = _canGiveReward ? new Art("heart") : null,
                Clicked = () =>
                {
                    // Request is async void and may return before the system has answered, so the
                    // popup closes without waiting for the outcome.
                    permission.Request();
                    Close();
                },
            },
        ];
    }

    public static NotificationsViewFTUE? Create(NotificationPermission permission, bool canGiveReward) =>
        Open(() => new NotificationsViewFTUE(permission, canGiveReward));

    protected override void Leaving()
    {
        base.Leaving();
        // AskForLives reads this flag first, so clearing it keeps the popup from being opened
        // there again.
        _permission.LivesRefillFTUE.SetValue(false);
        if (_canGiveReward)
            _permission.GiveReward();
    }
}
