/*
 * Offers the player a way to go on when the board is full, and tells the listener whether he has
 * taken it. Revive changes the reason and closes; Closed hands it over together with the
 * failReason that came in.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>The board is full, and the player may make room and go on.</summary>
sealed class LevelReviveView : UIView
{
    readonly Widget _heart = new()
    {
        Picture = new Art("heart"),
        Color = BlockColorConfig.StyleOf(HexType.Red).Color,
        Size = new(300),
    };
    /// <summary>
    /// Refusing is the default: unless Revive has run, closing counts as a failure.
    /// </summary>
    ViewCloseReason _reason = ViewCloseReason.Fail;

    public LevelReviveView(IGameStateView listener, FailReason failReason)
    {
        this.KeyWord = LevelReviveSpaceOut;
        ShowActionType = GlobalViewActionType.Revive;
        PurchaseIntent = "play_on";
        HasClose = true;
        Content =
        [
            _heart,
            new Label { KeyWord = LevelReviveSpaceKeepPlayingTxt, Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = LevelRevivePlayOn, Clicked = Revive },
        ];
        Closed = () => listener.LevelReviveViewClose(_reason, failReason);
    }

    protected override void Started()
    {
        Feedbacks.Instance.OutOfSpace.Play();
        _heart.Breathe(0.12f);
    }

    void Revive()
    {
        // Has to come before Close, or the listener could still be told Fail.
        _reason = ViewCloseReason.Revive;
        Close();
    }
}
