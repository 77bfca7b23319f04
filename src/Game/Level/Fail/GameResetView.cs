/*
 * Asks before a level is restarted or left, with wording, name and log entry chosen by the reason
 * passed in. It shows either what is at stake in events or the fallen stacks with a line about
 * lives. However it closes, the HUD gets one answer through LevelResetViewClose.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Whether the player means it: the level that he leaves or begins anew costs him a life, and what he has won in events.</summary>
sealed class GameResetView : UIView
{
    /// <summary>
    /// Stays Close unless the big button is pressed, so dismissing the popup never passes for
    /// consent.
    /// </summary>
    ViewCloseReason _reason = ViewCloseReason.Close;

    public GameResetView(IGameHud gameHud, LevelContent level, ViewCloseReason reason)
    {
        bool isRestart = reason == ViewCloseReason.Reset;
        UIName = isRestart ? nameof(GameResetView) : "LevelQuitView";
        this.KeyWord = isRestart ? GameResetTitleRestart : AreYouSureTxt;
        TitleTone = HardLevelTag.ToneOf(level.Board);
        ShowActionType = GlobalViewActionType.Reset;
        HasClose = true;
        Spacing = 44;
        var events = new GameEventsFailPanel(level.EventsWithFailPenalty, !level.Economy.LifeSystem.IsInfiniteLivesBoosterActive);
        // The events panel already shows the life, so the line about lives appears only without
        // it.
        Content =
        [
            events.CanShowRewardLosePanel ? events : LostBoard.Show(level.Board),
            new Label { KeyWord = GameResetTxtBoardReset, Style = Palette.Current.Card.Text(50) },
            new LivesLine(level.Economy.LifeSystem, GameResetTxtLife) { Visible = !events.CanShowRewardLosePanel },
            new Button
            {
                KeyWord = isRestart ? GameResetRestart : QuitTxt,
                AnswersEnter = false,
                Clicked = () =>
                {
                    LogUIInteraction($"{(isRestart ? "restart" : "quit")}_{GetUIName()}", UIViewAction.button_press, GetUIName(), "popup");
                    // Set before Close, because Closed hands this field to the HUD.
                    _reason = reason;
                    Close();
                },
            },
        ];
        Closed = () => gameHud.LevelResetViewClose(_reason);
    }
}
