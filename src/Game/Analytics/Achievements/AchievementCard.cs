/*
 * Shows one family of achievements as a card: badge, name, task, a bar towards the next step and a
 * medal for each step. The constructor asks the AchievementSystem once how many are completed and
 * derives everything from that number, so a card shows the state at the time it was made. Progress
 * and Medal build the lower row for it, and Started moves the badge if the family is finished.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Analytics;

/// <summary>Achievements that follow each other: their badge, how far it is to the next one, and which the player has.</summary>
sealed class AchievementCard : Card
{
    const float Left = 244;
    /// <summary>
    /// With three medals the lower row needs 350 + 20 + (3 * 58 + 2 * 12) = 568, and unlike the
    /// labels it is not held to the room beside the badge.
    /// </summary>
    const float BarWidth = 350;
    const float MedalSize = 58;

    readonly Toy _badge;
    readonly bool _isDone;

    public AchievementCard(AchievementSystem achievements, AchievementFamily family, float width)
    {
        int completed = achievements.GetCompletedAchievementsCount(family);
        _isDone = completed == family.Steps.Count;
        float room = width - Left - 36;
        Size = new(width, 276);
        Rounding = 60;
        Lip = 14;
        Shadow = 0.2f;
        Tone = _isDone ? Palette.Current.Yellow : Palette.Current.Card;
        StopsTouches = false;
        if (_isDone)
            Add(
                new Widget
                {
                    Anchor = Anchor.Left,
                    Offset = new(-60, 0),
                    Size = new(366),
                    Picture = new Spot(0.1f),
                    Color = Color.White.Fade(0.75f),
                }
            );
        // GetBadge takes the number completed, from zero up to all, while Medal below takes the
        // place of one step, counted from zero.
        _badge = Add(new Toy(family.GetBadge(completed), 212, 0.04f) { Anchor = Anchor.Left, Offset = new(18, 4) });
        var medals = new Row { Spacing = 12 };
        for (int tier = 0; tier < family.Steps.Count; tier++)
            medals.Add(Medal(family, tier, tier < completed));
        Add(
            new Column
            {
                Anchor = Anchor.Left,
                Offset = new(Left, 0),
                Align = new(0, 0.5f),
                Spacing = 8,
                Children =
                [
                    new Label
                    {
                        KeyWord = family.Name,
                        Style = Tone.Text(54) with { Align = Align.Left },
                        MostWidth = room,
                        Wraps = false,
                    },
                    new Label
                    {
                        KeyWord = family.Task,
                        Style = new(38, Tone.Outline ?? Palette.Current.Heading) { Align = Align.Left },
                        MostWidth = room,
                        MostHeight = 100,
                    },
                    new Row { Spacing = 20, Children = [Progress(achievements, family, completed), medals] },
                ],
            }
        );
    }

    protected override void Started()
    {
        if (_isDone)
            _badge.Breathe(0.05f);
    }

    static ProgressBar Progress(AchievementSystem achievements, AchievementFamily family, int completed)
    {
        // Completed is also the index of the first step not yet reached: with steps 10, 30, 50 and
        // one completed, the bar runs to 30. When all three are, index 3 would lie past the end,
        // so the last step stays and its bar is full.
        int next = Math.Min(completed, family.Steps.Count - 1);
        return new()
        {
            Size = new(BarWidth, 62),
            Most = family.Steps[next],
            Value = achievements.GetProgress(family.First + next),
            HasNumber = true,
        };
    }

    static Widget Medal(AchievementFamily family, int tier, bool isCompleted)
    {
        var medal = new Widget
        {
            Size = new(MedalSize),
            Picture = new Hexagon(isCompleted ? family.GetMetal(tier) : Palette.Current.Groove),
        };
        if (isCompleted)
            medal.Add(new Widget { Size = new(0.6f * MedalSize), Picture = new Art("check") });
        return medal;
    }
}
