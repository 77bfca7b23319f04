using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>How the player has done, and the way to his chest.</summary>
sealed class RaceEventEndView : Widget
{
    const float BadgeSize = 300;

    readonly Card _card = new()
    {
        Offset = new(0, -250),
        Size = new(900, 500),
        Rounding = 92,
        Scale = default,
    };
    readonly Button _button;

    /// <param name="rank">The place whose chest he gets; 0 without one.</param>
    public RaceEventEndView(int rank, Action answered)
    {
        Anchor = Anchor.Fill;
        bool isPending = rank > 0;
        if (isPending)
            Add(new Confetti { Delay = 0.1f });
        // Without a chest nobody has a place, however near he was.
        var badge = isPending ? RaceEventBadges.Make(rank, BadgeSize) : new Widget { Size = new(BadgeSize), Picture = Karts.Icon };
        (badge.Anchor, badge.Pivot, badge.Offset) = (Anchor.Top, new(0.5f), new(0, 30));
        _card.Add(badge);
        _card.Add(
            new Column
            {
                Anchor = Anchor.FillMiddle,
                Insets = new(60, 0, 60, 0),
                Offset = new(0, -56),
                Spacing = 24,
                Children =
                [
                    new Label
                    {
                        KeyWord = isPending ? RaceEventEndCongrats : RaceEventEndFinished,
                        Style = new(88, Palette.Current.Heading),
                        Wraps = false,
                    },
                    new Label
                    {
                        KeyWord = isPending ? RaceEventDescription1.With(GetTextForRank(rank)) : RaceEventEndBetterLuck,
                        Style = new(54, Palette.Current.Card.Ink) { IsHeavy = false },
                    },
                ],
            }
        );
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

    protected override void Started()
    {
        _card.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        _button.ScaleTo(1, 0.35f).Eased(Ease.OutBack).Delayed(0.25f);
    }

    // As in "2nd place".
    static LocalizedText GetTextForRank(int rank) =>
        rank switch
        {
            1 => RaceEventPlaceFirst,
            2 => RaceEventPlaceSecond,
            _ => RaceEventPlaceThird,
        };
}
