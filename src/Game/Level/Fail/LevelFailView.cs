/*
 * Tells the player that the level is lost and offers another try or the way home. Both buttons go
 * through Leave, which stores the reason and closes; Closed then passes it to the listener. The
 * loss sound plays at the start unless CanPlaySound is false.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Lost: once more, or home.</summary>
sealed class LevelFailView : UIView
{
    /// <summary>
    /// Dismissing the popup leaves this at Close, the same answer as the main menu button gives;
    /// only Retry reports Reset.
    /// </summary>
    ViewCloseReason _reason = ViewCloseReason.Close;

    public LevelFailView(IGameStateView listener, LevelContent level)
    {
        this.KeyWord = LevelFailConfirmation;
        TitleTone = HardLevelTag.ToneOf(level.Board);
        ShowActionType = GlobalViewActionType.Fail;
        HasClose = true;
        Spacing = 44;
        Content =
        [
            LostBoard.Show(level.Board),
            new LivesLine(level.Economy.LifeSystem, LevelFailLoseLLife) { IsPaid = true },
            new Button { KeyWord = LevelFailReset, Clicked = Retry },
            new Button
            {
                KeyWord = SettingsMainMenuText,
                Tone = Palette.Current.Blue,
                Size = new(600, 150),
                Clicked = () => Leave(ViewCloseReason.Close),
            },
        ];
        Closed = () => listener.LevelFailViewClose(_reason);
    }

    /// <summary>The player has not heard of it yet.</summary>
    public bool CanPlaySound { get; init; } = true;

    protected override void Started()
    {
        if (CanPlaySound)
            Feedbacks.Instance.LevelFail.Play();
    }

    void Retry()
    {
        LogUIInteraction(GetUIName(), UIViewAction.button_press, GetUIName(), "popup");
        Leave(ViewCloseReason.Reset);
    }

    /// <summary>
    /// The reason must be stored before Close, since Closed reads the field and not this parameter.
    /// </summary>
    void Leave(ViewCloseReason reason)
    {
        _reason = reason;
        Close();
    }
}
