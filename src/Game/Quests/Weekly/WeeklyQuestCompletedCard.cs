/*
 * Builds the card that fills the place of the missions once none is left to do: a laughing star,
 * praise, and a countdown to the next week. All is laid out in the constructor, and Started then
 * sets the star moving.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>Stands in the place of the missions when all of them are done.</summary>
sealed class WeeklyQuestCompletedCard : Card
{
    /// <summary>
    /// Kept in a field because Started needs it after the constructor has put it into the column.
    /// </summary>
    readonly Widget _star = new() { Size = new(620), Picture = Stars.Laughing };

    /// <summary>
    /// The texts follow the width: at 1000 the praise gets at most 880 and the line below it 840.
    /// nextWeek is the moment at which the countdown ends, not a length of time.
    /// </summary>
    public WeeklyQuestCompletedCard(float width, int nextWeek)
    {
        Size = new(width, 1360);
        Rounding = 72;
        Lip = 22;
        Add(
            new Column
            {
                Spacing = 40,
                Children =
                [
                    _star,
                    new Label
                    {
                        KeyWord = WeeklyQuestAffirmation,
                        Style = Palette.Current.Card.Text(104),
                        MostWidth = width - 120,
                    },
                    new Label
                    {
                        KeyWord = WeeklyQuesCompletedAllTask,
                        Style = new(56, Palette.Current.Heading) { IsHeavy = false },
                        MostWidth = width - 160,
                    },
                    new Label { KeyWord = WeeklyQuestNextTaskIn, Style = new(50, Palette.Current.Heading) },
                    new Countdown
                    {
                        EndTime = nextWeek,
                        Size = new(420, 120),
                        TextSize = 64,
                        IconSize = 72,
                    },
                ],
            }
        );
    }

    protected override void Started() => _star.Breathe(0.05f);
}
