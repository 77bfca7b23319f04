/*
 * Invites the player to begin the album, for the first time or again, and carries out his answer.
 * The button leads to Continue, which accepts the invitation, has the first pack paid out and then
 * opens the album. Dismissing the view tells the system to keep the album as it is.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.LiveOps;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>
/// There is an album to be filled, be it once more. Whoever goes on has begun it, and opens his first pack; who has a full one can keep it.
/// </summary>
sealed class CollectionStartedView : UIView
{
    readonly AlbumScreens _screens;

    public CollectionStartedView(AlbumScreens screens)
    {
        _screens = screens;
        // Decides between the two forms of the view. With a count of 0 there is no close button
        // and Enter presses the great button; from 1 on he can close it, and Enter does not begin
        // the album anew.
        bool isFull = screens.System.CurrentCollectionPlayCount > 0;
        HasClose = isFull;
        ShowActionType = GlobalViewActionType.None;
        HasRays = true;
        Spacing = 40;
        this.KeyWord = screens.System.GetCurrentCollectionNameOnPlayCount();
        var stage = new GameEventStage(Niche.Day(720), AlbumToys.Album, 500, new(0, 92));
        stage.Strew(RewardTypes.SixCardsPack.Icon, (-330, 90, 170, -20), (330, 110, 190, 16));
        stage.Strew(Stars.Smiling, (-300, 230, 100, 14), (262, 284, 96, -18));
        stage.Add(
            new Countdown
            {
                EndTime = screens.System.EndTime,
                Visible = screens.System.HasEnd,
                Anchor = Anchor.TopLeft,
                Offset = new(24, -24),
            }
        );
        Content =
        [
            stage,
            new PopupWords
            {
                KeyWord = isFull
                    ? CollectionStartedViewTxt3
                    : CollectionStartedViewTxt1.With(screens.System.CurrentCollection?.TotalCards ?? 0),
            },
            new GameEventPrizes(screens.System.GetCompletionGiftOnPlayCount().Rewards),
            new GreatButton
            {
                KeyWord = isFull ? CollectionStartedViewTxt2 : TileTypeUnlockViewTxtLetsGo,
                AnswersEnter = !isFull,
                Clicked = Continue,
            },
        ];
    }

    protected override void Dismiss()
    {
        // Dismissing is an answer too, so the system hears of it before the view goes.
        _screens.System.KeepAlbum();
        base.Dismiss();
    }

    void Continue()
    {
        LogPress("main_menu");
        // Without a pack the view only closes, and the album is not opened from here. The routine
        // runs on the root of the world, since this view closes right after and the payment has to
        // outlast it.
        if (_screens.System.InviteAccepted() is { } pack)
            World.Root.Run(Begin(pack));
        Close();
    }

    /// <summary>
    /// Opens the album only when the payment is over, so that the two do not overlap.
    /// </summary>
    IEnumerator<Wait> Begin(RewardOptions pack)
    {
        yield return Wait.For(_screens.Rewards.PayRoutine(pack));
        _screens.OpenAlbum();
    }
}
