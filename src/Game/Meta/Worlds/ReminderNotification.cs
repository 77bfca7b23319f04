/*
 * Registers one reminder whose titles and texts are built by a callback, with an emoji drawn at
 * random for each text.
 */
using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>After some days, the player's island sends its regards.</summary>
static class ReminderNotification
{
    /// <summary>
    /// In seconds: 3 * 24 * 60 * 60 = 259,200.
    /// </summary>
    const int ThreeDays = 3 * 24 * 60 * 60;

    static readonly string[] Emojis = ["😁", "😂", "😃", "😄", "😅"];

    /// <summary>
    /// Nothing is drawn from the random numbers here. The callback keeps hold of them and picks
    /// emojis whenever Lines is invoked, so a second call may give other ones.
    /// </summary>
    public static void Add(LocalNotification notifications, Random random)
    {
        notifications.Add(
            new(22, "reminder", static () => ThreeDays)
            {
                Lines = () =>
                    [
                        (LocalNotificationsHopeYouDoingWell, Say(LocalNotificationsExploreAndExpandWorldQuillmere)),
                        (LocalNotificationsLetsDigDeep, Say(LocalNotificationsQuillmereExistingWorld)),
                        (LocalNotificationsLetsGetQuillmereing, Say(LocalNotificationsDaysAreBestSoilAndSun)),
                        (LocalNotificationsSunShineBeautifulGarden, Say(LocalNotificationsWorldQuillmereReady)),
                        (LocalNotificationsGetUpYourGreenThumb, Say(LocalNotificationsFlowersSingingReady)),
                        (LocalNotificationsQuillmereingPurestPleasures, Say(LocalNotificationsLetsBeautifulWorldTogether)),
                    ],
            }
        );

        // Each text makes its own draw, so two lines can share an emoji.
        LocalizedText Say(LocalizationKeywords text) => text.With(Emojis[random.Next(Emojis.Length)]);
    }
}
