/*
 * Builds the window with the island, its progress, the grand prize and a play button. The island,
 * the end time and the prizes are read from the system once, on construction, while the bar goes
 * on updating itself. The system must have a World by then.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>How far the player is on the event's island, and what waits for him there.</summary>
sealed class SpecialMetaProgressView : UIView
{
    public SpecialMetaProgressView(SpecialMetaSystem system, Action play)
    {
        var world = system.World!;
        // The countdown lies on the island's picture here, so the bar goes without its own.
        var bar = new SpecialMetaProgressBar(system, canShowTimer: false);
        bar.Clicked = bar.ShowRewards;
        this.KeyWord = world.NameKeyword;
        TitleTone = world.Banner;
        HasClose = true;
        ClosesOutside = true;
        ShowActionType = GlobalViewActionType.None;
        Spacing = 44;
        Content =
        [
            new SpecialMetaIsland(system.World!, system.GetMetaCurrencyConsumed, Niche.Day(560))
            {
                Children =
                [
                    new Countdown
                    {
                        // This is the end of the invitation until the player joins, and then that
                        // of his run.
                        EndTime = system.Run.ExpiryTime,
                        Anchor = Anchor.TopLeft,
                        Offset = new(24, -24),
                    },
                ],
            },
            bar,
            new Label { KeyWord = SpecialMetaGrandReward, Style = new(54, Palette.Current.Heading) },
            new GameEventPrizes(system.Prizes),
            new GreatButton
            {
                KeyWord = GenericPlay,
                Clicked = () =>
                {
                    // The window is closed first, so play starts after that call.
                    Close();
                    play();
                },
            },
        ];
    }
}
