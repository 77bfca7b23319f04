/*
 * Builds, all in its constructor, the card that shows one weekly mission at the start of a level:
 * picture on the left, description over a progress bar in the middle, stars on the right. It
 * copies the numbers once and does not follow the mission afterwards, so a new card is needed to
 * show new progress.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Quests;

/// <summary>A mission of the week that the player may finish in the level that begins.</summary>
sealed class GoalHudWeeklyQuestCard : Card
{
    public GoalHudWeeklyQuestCard(WeeklyQuestSystem quest, WeeklyQuestMissionSaveData mission)
    {
        Rounding = 50;
        Lip = 12;
        // Set before the description is made, as that takes its text style from Tone.
        Tone = Palette.Current.Violet;
        Size = new(760, 172);
        IsTouchable = false;
        Add(
            new Widget
            {
                Anchor = Anchor.Left,
                Offset = new(24, 4),
                Size = new(136),
                Picture = quest.GetMissionSprite(mission),
            }
        );
        // With 0 seconds the bar stands at its value at once. A goal of 20 and a progress of 5
        // fill a quarter of it.
        var bar = new ProgressBar
        {
            Size = new(410, 58),
            Rounding = 29,
            Groove = Color.Rgb(0x5A2BAE),
            Tone = Palette.Current.Yellow,
            Seconds = 0,
            Most = mission.Goal,
            Value = mission.Progress,
        };
        bar.Add(new Label { Text = mission.TextOf(mission.Progress), Style = Palette.Current.Yellow.Text(38) });
        Add(
            new Column
            {
                Offset = new(0, 2),
                Spacing = 8,
                Children =
                [
                    new Label
                    {
                        // Long descriptions have to fit into 430 by 84, which leaves room for the
                        // picture and the stars.
                        Text = quest.GetDescription(mission),
                        Style = Tone.Text(42),
                        MostWidth = 430,
                        MostHeight = 84,
                    },
                    bar,
                ],
            }
        );
        Add(
            new Widget
            {
                Anchor = Anchor.Right,
                Offset = new(-20, 2),
                Size = new(126),
                Picture = Stars.Plain,
                Children =
                [
                    new Label
                    {
                        Offset = new(0, -3),
                        Text = Amounts.Text(mission.StarsCount),
                        Style = Palette.Current.Yellow.Text(56),
                    },
                ],
            }
        );
    }
}
