/*
 * Counts down to the end of the player's rest, then puts a button in place of the countdown and
 * the event's task in place of the text. The end time is read once, when the view is built.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The player has fallen, and the next quest begins in a while.</summary>
public sealed class CloudQuestEventCooldownView : UIView
{
    public CloudQuestEventCooldownView(CloudQuestEventSystem system)
    {
        UIName = "treasure_quest_cooldown_view";
        this.KeyWord = TreasureQuestEventViewTxt1;
        TitleTone = Palette.Current.Violet;
        ShowActionType = GlobalViewActionType.None;
        HasClose = ClosesOutside = true;
        Spacing = 44;
        var begin = new GreatButton
        {
            KeyWord = TileTypeUnlockViewTxtLetsGo,
            Visible = false,
            Clicked = () =>
            {
                Close();
                // The system picks the view by its state at this moment, so once the rest is over
                // this can be the invitation instead of this view.
                system.MainMenuIconPressed();
            },
        };
        var countdown = new Countdown
        {
            Size = new(420, 120),
            IconSize = 72,
            TextSize = 64,
            EndTime = system.UserData.StateEndTime,
        };
        var text = new PopupWords { KeyWord = TreasureQuestCoolDownViewTxt1 };
        // Set only here because the handler uses the text, which is declared after the countdown.
        countdown.Ended = () =>
        {
            (countdown.Visible, begin.Visible) = (false, true);
            text.KeyWord = system.Look.Task;
        };
        Content = [new GameEventStage(Niche.Day(640), CloudQuestPictures.Stone, 470, new(0, 92)), text, countdown, begin];
    }
}
