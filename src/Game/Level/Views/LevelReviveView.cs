using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>The board is full, and the player may make room and go on.</summary>
sealed class LevelReviveView : Popup
{
    ViewCloseReason _reason = ViewCloseReason.Fail;

    public LevelReviveView(IGameStateView listener, FailReason failReason)
    {
        this.KeyWord = LevelReviveSpaceOut;
        HasClose = true;
        Content =
        [
            new Widget
            {
                Picture = new Art("heart"),
                Color = Color.Rgb(0xF4485E),
                Size = new(260, 260),
            },
            new Label
            {
                KeyWord = LevelReviveSpaceKeepPlayingTxt,
                Style = Palette.Current.Card.Text(50),
                MostWidth = 846,
            },
            new Button
            {
                KeyWord = LevelRevivePlayOn,
                Clicked = () =>
                {
                    _reason = ViewCloseReason.Revive;
                    Close();
                },
            },
        ];
        Closed = () => listener.LevelReviveViewClose(_reason, failReason);
    }
}
