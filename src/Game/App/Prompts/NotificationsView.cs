/*
 * Builds the popup that NotificationPermission.Request opens once its count has passed
 * MostRequests, so on the third request at the earliest. The button runs the callback it was given
 * and then closes the popup.
 */
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>The player's system keeps the game quiet; only he can change that.</summary>
public sealed class NotificationsView : UIView
{
    public NotificationsView(Action openSettings)
    {
        this.KeyWord = NotificationsHeader;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 44;
        Content =
        [
            new NotificationBell(),
            new Label { KeyWord = NotificationsDescription, Style = Palette.Current.Card.Text(50) },
            new Button
            {
                KeyWord = NotificationsContinue,
                Clicked = () =>
                {
                    // Request passes OpenSettings here, which sets the flag that Returned needs to
                    // take over the system's answer.
                    openSettings();
                    Close();
                },
            },
        ];
    }

    public static NotificationsView? Create(Action openSettings) => Open(() => new NotificationsView(openSettings));
}
