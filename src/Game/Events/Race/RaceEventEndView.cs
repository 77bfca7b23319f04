/*
 * Tells the player how his race went and gives him one button to go on. The constructor picks one
 * of two cards: confetti and a badge if a chest is still owed, or else a plain card with his rank
 * and steps. Card and button are built at scale zero and grow in Started. Nothing is written to
 * the record here; a press only calls the action handed in.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>How the player has done, and the way to his chest.</summary>
sealed class RaceEventEndView : Widget
{
    const float BadgeSize = 300;

    readonly Card _card = new() { Rounding = 92, Scale = default };
    readonly Button _button;

    /// <param name="rank">His place.</param>
    public RaceEventEndView(RaceEventRecord run, int rank, Action answered)
    {
        Anchor = Anchor.Fill;
        // Read once, so that card and button agree. With a chest owed the place comes from
        // run.OwedPlace, and rank is ignored.
        bool isPending = run.HasPendingRewards;
        if (isPending)
            ShowChest(run.OwedPlace);
        else
            ShowPlace(run, rank);
        Add(_card);
        _button = Add(
            new FootButton
            {
                KeyWord = isPending ? GenericClaim : GenericContinue,
                Clicked = answered,
                Scale = default,
            }
        );
    }

    /// <summary>
    /// Without these tweens both would stay at scale zero, out of sight. The card is full after 0.4
    /// seconds, the button after 0.25 + 0.35 = 0.6.
    /// </summary>
    protected override void Started()
    {
        _card.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        _button.ScaleTo(1, 0.35f).Eased(Ease.OutBack).Delayed(0.25f);
    }

    // His car is behind the gate, and the card may lie over the road.
    void ShowChest(int place)
    {
        Add(new Confetti { Delay = 0.1f });
        (_card.Offset, _card.Size) = (new(0, -250), new(900, 500));
        // Its middle sits 30 above the card's upper edge, so about 120 of its 300 hang into the
        // card. That is why the column is moved down by 56.
        var badge = _card.Add(RaceEventBadges.Make(place, BadgeSize));
        (badge.Anchor, badge.Pivot, badge.Offset) = (Anchor.Top, new(0.5f), new(0, 30));
        // GetTextForRank takes whatever is not 1 or 2 for the third, so only a place from 1 to 3
        // belongs here.
        _card.Add(
            new Column
            {
                Anchor = Anchor.FillMiddle,
                Insets = new(60, 0, 60, 0),
                Offset = new(0, -56),
                Spacing = 24,
                Children = [Heading(RaceEventEndCongrats), new PopupWords { KeyWord = RaceEventDescription1.With(GetTextForRank(place)) }],
            }
        );
    }

    // Below his car, which has stopped on the road.
    void ShowPlace(RaceEventRecord run, int place)
    {
        (_card.Anchor, _card.Offset, _card.Size) = (Anchor.Bottom, new(0, 320), new(1080, 300));
        _card.Add(
            new Column
            {
                Anchor = Anchor.FillMiddle,
                Insets = new(50, 0, 50, 0),
                Spacing = 22,
                Children =
                [
                    Heading(RaceEventEndFinished),
                    new Row
                    {
                        Spacing = 30,
                        Children =
                        [
                            new Pill
                            {
                                // Pill 320, gap 30 and words of at most 620 make 970, just within
                                // the 980 that the insets leave of the card's 1080.
                                Size = new(320, 92),
                                Rounding = 46,
                                Lip = 10,
                                Tone = Palette.Current.Blue,
                                KeyWord = DartDashEventRank.With(place),
                                TextSize = 50,
                            },
                            new Label
                            {
                                KeyWord =
                                    run.Score > 0 ? EventOverSteps.With(run.Score, run.Race.LevelsToComplete) : RaceEventEndBetterLuck,
                                Style = new(50, Palette.Current.Card.Ink) { IsHeavy = false },
                                MostWidth = 620,
                            },
                        ],
                    },
                ],
            }
        );
    }

    static Label Heading(LocalizedText text) =>
        new()
        {
            KeyWord = text,
            Style = new(88, Palette.Current.Heading),
            Wraps = false,
        };

    // As in "2nd place".
    static LocalizedText GetTextForRank(int rank) =>
        rank switch
        {
            1 => RaceEventPlaceFirst,
            2 => RaceEventPlaceSecond,
            _ => RaceEventPlaceThird,
        };
}
