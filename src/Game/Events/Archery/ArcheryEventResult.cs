/*
 * Lays out the end of a day from a run and its prizes: the target, the place with a line on the
 * checkpoints, and the prizes below. The constructor sets the final layout, and Started then hides
 * the three main parts and lets them pop up in turn.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>How a day has ended for the player, and what it has brought him.</summary>
sealed class ArcheryEventResult : Card
{
    readonly Toy _target;
    readonly Label _place;
    readonly GameEventPrizes _prizes;

    public ArcheryEventResult(ArcheryEventUserData run, IReadOnlyList<IAPReward> prizes)
    {
        Size = new(1150, 710);
        Rounding = 72;
        // Without prizes the rest stands in the middle.
        float drop = prizes.Count > 0 ? 0 : 140;
        // One less than CheckpointIndex, so a run with index 0 asks for -1. Without prizes the
        // offset goes from -40 to -180, which is lower.
        _target = Add(new Toy(Bullseye.Of(run.CheckpointIndex - 1), 330) { Anchor = Anchor.TopLeft, Offset = new(70, -40 - drop) });
        // Rank 0 means that no place is known, and a general text stands in for it.
        _place = new()
        {
            KeyWord = run.Rank > 0 ? DartDashEventRank.With(run.Rank) : GenericEventFinished,
            Style = Palette.Current.Yellow.Text(130),
            MostWidth = 660,
            Wraps = false,
        };
        Add(
            new Column
            {
                Anchor = Anchor.Top,
                Offset = new(170, -60 - drop),
                Spacing = 14,
                Children =
                [
                    _place,
                    new Label
                    {
                        KeyWord = run.HasCompletedAllCheckpoints ? ArrowHuntFinishedComplete : ArrowHuntFinishedIncomplete,
                        Style = Palette.Current.Card.Text(50),
                        MostWidth = 640,
                    },
                ],
            }
        );
        _prizes = Add(new GameEventPrizes(prizes) { Anchor = Anchor.Bottom, Offset = new(0, 60) });
    }

    protected override void Started()
    {
        float delay = 0.15f;
        // They start after 0.15, 0.35 and 0.55 seconds. The line under the place is not among them
        // and stands there from the beginning.
        foreach (var widget in new Widget[] { _target, _place, _prizes })
        {
            widget.Scale = default;
            widget.ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(delay);
            delay += 0.2f;
        }
    }
}
