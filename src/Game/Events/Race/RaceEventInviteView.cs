/*
 * Invites the player to today's race, with its prizes, the time left and the way to join. All is
 * read from the race system once, in the constructor; only the countdown acts later, closing the
 * popup when it ends. Both kinds of join button lead to the same ContinueButtonPressed.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>There is a race today: how to win it, what the first one gets, and what helps on the way.</summary>
public sealed class RaceEventInviteView : GameEventPopupBase
{
    public RaceEventInviteView(RaceEventSystem system)
        : base(system)
    {
        UIName = "race_event_invite";
        var look = system.Look;
        this.KeyWord = look.Name;
        HasClose = true;
        Spacing = 36;
        var stage = new GameEventStage(Niche.Day(690), look.WholeToy, 540, new(0, 74));
        stage.Add(
            new Countdown
            {
                EndTime = system.Standing.ExpiryTime,
                Anchor = Anchor.TopLeft,
                Offset = new(24, -24),
                Ended = CloseView,
            }
        );
        // Taken from the config, and the pattern binds nitros only when it is above 0, so the pill
        // can't offer "0".
        if (system.Config.Data.NitrosAvailable is > 0 and var nitros)
            stage.Add(
                new Pill
                {
                    Anchor = Anchor.BottomRight,
                    Offset = new(-24, 24),
                    Size = new(330, 96),
                    Rounding = 48,
                    Lip = 10,
                    Tone = Palette.Current.Blue,
                    Icon = RaceEventInfoView.Nitro,
                    IconSize = 92,
                    KeyWord = RaceEventNitro.With(nitros),
                    TextSize = 46,
                    IsTouchable = false,
                }
            );
        // With 1 film of 2 watched the film button is shown, with 2 of 2 the plain one. If none
        // are asked for, 0 < 0 is false and the player can join at once.
        var (watched, total) = system.JoiningRvs;
        Content =
        [
            stage,
            new PopupWords { KeyWord = RaceEventInviteGrandPrize.With(system.TargetLevel) },
            new GameEventPrizes(system.Prizes, static place => RaceEventBadges.Make(place, 92)),
            watched < total
                ? new RaceEventRvButton(system, ContinueButtonPressed)
                : new GreatButton { KeyWord = RaceEventJoinTxt, Clicked = ContinueButtonPressed },
        ];
    }

    protected override void Started() => Feedbacks.Instance.RaceEventInviteViewSound.Play();

    /// <summary>
    /// Pairs with the Play in Started; without it the sound could outlast the popup.
    /// </summary>
    protected override void Leaving()
    {
        base.Leaving();
        Feedbacks.Instance.RaceEventInviteViewSound.Stop();
    }
}
