/*
 * Fills an event's closing popup once, in the constructor, from the event's look, standing and
 * owed rewards. What is owed decides on the chest, the place of the toy, the prizes and the word
 * on the button; the standing decides on the text and the row of steps. With or without a prize,
 * the button runs EndEventButtonPressed of the base class, which tells the event and closes the
 * popup.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>An event is over: how far the player has come, and what he is paid for it now.</summary>
public sealed class GameEventEndView : GameEventPopupBase
{
    // More of them would be too small.
    const int MostSteps = 5;

    static readonly Picture ChestOfCoins = Seen(hasCoins: true);
    static readonly Picture Chest = Seen(hasCoins: false);

    public GameEventEndView(IGameEvent gameEvent)
        : base(gameEvent)
    {
        this.KeyWord = EventOverTitle;
        TitleTone = Palette.Current.Violet;
        Spacing = 54;
        var (look, standing) = (gameEvent.Look, gameEvent.Standing);
        var owed = gameEvent.OwedRewards;
        // With a prize the toy moves 150 to the left and leaves room for the chest at 156; without
        // one it stands in the middle.
        var stage = new GameEventStage(Niche.Night(590), look.WholeToy, 440, new(owed.Count > 0 ? -150 : 0, 96));
        if (owed.Count > 0)
            stage.Stand(owed.Any(static reward => reward.RewardType.IsCoins) ? ChestOfCoins : Chest, 380, new(156, 6));
        Content =
        [
            stage,
            new PopupWords
            {
                KeyWord = standing is { Steps: > 0, Reached: > 0 } ? EventOverSteps.With(standing.Reached, standing.Steps) : look.Name,
            },
            .. standing.Rest is { } rest
                ?
                [
                    new Label
                    {
                        KeyWord = rest,
                        Style = new(46, Palette.Current.Card.Ink) { IsHeavy = false },
                    },
                ]
                : Array.Empty<Widget>(),
            .. standing.Steps is > 0 and <= MostSteps ? [StepsOf(look, standing)] : Array.Empty<Widget>(),
            new GameEventPrizes(owed),
            new GreatButton { KeyWord = owed.Count > 0 ? GenericClaim : GenericContinue, Clicked = EndEventButtonPressed },
        ];
    }

    static Portrait Seen(bool hasCoins) =>
        new(new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Gold, hasCoins) { Openness = hasCoins ? 1 : 0 }] }, 28);

    /// <summary>
    /// Called for one to five steps only. Five take 5 × 146 + 4 × 26 = 834, just within the 846 of
    /// the prizes' field. With 2 of 3 reached, steps 0 and 1 get the event's colour and a seal,
    /// step 2 a pale groove.
    /// </summary>
    static Row StepsOf(GameEventLook look, GameEventStanding standing)
    {
        var row = new Row { Spacing = 26 };
        for (int i = 0; i < standing.Steps; i++)
        {
            bool isReached = i < standing.Reached;
            var step = row.Add(
                new Widget { Size = new(146), Picture = new Groove(146, 73, isReached ? look.Ground : Color.Rgb(0xD5DBF6)) }
            );
            // Only a Portrait can offer a pale look. Without one the toy keeps its full colours,
            // and the groove and the missing seal alone show that the step was not reached.
            step.Add(
                new Widget
                {
                    Size = new(148 * look.ToySize),
                    Offset = new(0, 10),
                    Picture = isReached ? look.Toy : (look.Toy as Portrait)?.Pale ?? look.Toy,
                }
            );
            if (isReached)
                step.Add(Seal.Got);
        }
        return row;
    }
}
