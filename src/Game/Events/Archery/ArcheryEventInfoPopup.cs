/*
 * Builds a popup of three fixed steps, each a picture with its localized text, wholly in the
 * constructor. It reads neither the run nor its rules, so what it shows does not follow changes in
 * the config.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The rules of archery.</summary>
sealed class ArcheryEventInfoPopup : UIView
{
    public ArcheryEventInfoPopup()
    {
        UIName = "arrow_hunt_info";
        this.KeyWord = DartDashEventViewTxt1;
        ShowActionType = GlobalViewActionType.None;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(Bullseye.Of(3), ArrowHuntInfoViewDescriptionTxt1),
            new InfoStep(Gift.Icon, ArrowHuntInfoViewDescriptionTxt2),
            new InfoStep(LeaderboardToys.Podium, ArrowHuntInfoViewDescriptionTxt3),
        ];
    }
}
