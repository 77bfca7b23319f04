/*
 * Builds the rules as a column of pictures with texts, three fixed steps and sometimes a fourth.
 * The event's remote rules decide on the fourth when the view is constructed, so later changes to
 * them do not reach a view that is already made.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The rules of the donut craze.</summary>
public sealed class DonutCrazeInfoView : UIView
{
    public DonutCrazeInfoView(DonutCrazeRemoteData rules)
    {
        UIName = "donut_craze_info_view";
        this.KeyWord = donutcraze;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        // A text for exactly one kind of multiplier. With both switched on, as with neither, there
        // is none, and the fourth step is left out.
        LocalizationKeywords? more = (rules.IsRvMultiplierEnabled, rules.IsMultiplierOnStageCompletionEnabled) switch
        {
            (true, false) => DonutCrazeInfoViewRVMultiplierText,
            (false, true) => DonutCrazeInfoViewStageMultiplierText,
            _ => null,
        };
        Content =
        [
            new InfoStep(Stars.Smiling, DonutCrazeInfoViewCollectDonuts),
            new InfoStep(RewardTypes.Donuts.Icon, DonutCrazeInfoViewFindCorrectSequence),
            new InfoStep(OpenBox, DonutCrazeInfoViewUnlockRewards),
            .. more is { } text ? new[] { new InfoStep(DonutColorConfig.Colors[3].Sprite, text) } : [],
        ];
    }

    static Picture OpenBox => field ??= new Portrait(DonutCrazeViewContainerBox.Make(2), 50);
}
