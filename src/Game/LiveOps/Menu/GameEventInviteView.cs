using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>An event begins: its toy, what to do, what can be won, and one button.</summary>
public sealed class GameEventInviteView : GameEventPopupBase
{
    public GameEventInviteView(IGameEvent gameEvent)
        : base(gameEvent)
    {
        var look = gameEvent.Look;
        this.KeyWord = look.Name;
        HasClose = true;
        Spacing = 40;
        var stage = new GameEventStage(Niche.Day(gameEvent.Prizes.Count > 0 ? 720 : 900), look.WholeToy, 510, new(0, 92));
        // What the player collects is all about it.
        stage.Strew(look.Piece, (-344, 120, 100, -24), (-296, -20, 76, 30), (244, 262, 112, 24), (340, 130, 128, -34));
        if (gameEvent.Standing.ExpiryTime is > 0 and var end)
            stage.Add(
                new Countdown
                {
                    EndTime = end,
                    Anchor = Anchor.TopLeft,
                    Offset = new(24, -24),
                    // There is nothing left to join.
                    Ended = CloseView,
                }
            );
        Content =
        [
            stage,
            new PopupWords { KeyWord = look.Task },
            new GameEventPrizes(gameEvent.Prizes),
            new GreatButton { KeyWord = TileTypeUnlockViewTxtLetsGo, Clicked = ContinueButtonPressed },
        ];
    }
}
