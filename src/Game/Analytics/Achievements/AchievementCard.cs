using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Analytics;

/// <summary>Achievements that follow each other: their badge, how far it is to the next one, and which the player has.</summary>
sealed class AchievementCard : Card
{
    const float Left = 240;
    const float BarWidth = 330;

    public AchievementCard(AchievementSystem achievements, AchievementFamily family, float width)
    {
        int completed = achievements.GetCompletedAchievementsCount(family);
        bool isDone = completed == family.Steps.Count;
        Size = new(width, 250);
        Rounding = 60;
        Lip = 14;
        Shadow = 0.2f;
        Tone = isDone ? Palette.Current.Yellow : Palette.Current.Card;
        StopsTouches = false;
        if (isDone)
            Add(
                new Widget
                {
                    Anchor = Anchor.Left,
                    Offset = new(-52, 0),
                    Size = new(340),
                    Picture = new Spot(0.1f),
                    Color = Color.White.Fade(0.75f),
                }
            );
        Add(new Toy(family.GetBadge(completed), 206, 0.04f) { Anchor = Anchor.Left, Offset = new(18, 4) });
        Add(
            new Column
            {
                Anchor = Anchor.Left,
                Offset = new(Left, 0),
                Align = new(0, 0.5f),
                Spacing = 6,
                Children =
                [
                    new Label
                    {
                        KeyWord = family.Name,
                        Style = Tone.Text(54) with { Align = Align.Left },
                        MostWidth = width - Left - 40,
                        Wraps = false,
                    },
                    new Label
                    {
                        KeyWord = family.Task,
                        Style = new(38, isDone ? Palette.Current.Yellow.Outline!.Value : Palette.Current.Heading) { Align = Align.Left },
                        MostWidth = width - Left - 40,
                        Wraps = false,
                    },
                    new Row { Spacing = 16, Children = [Progress(achievements, family, completed), .. Medals(family, completed)] },
                ],
            }
        );
    }

    static Widget Progress(AchievementSystem achievements, AchievementFamily family, int completed)
    {
        int next = Math.Min(completed, family.Steps.Count - 1);
        return new ProgressBar
        {
            Size = new(BarWidth, 60),
            Most = family.Steps[next],
            Value = achievements.GetProgress(family.First + next),
            HasNumber = true,
        };
    }

    static IEnumerable<Widget> Medals(AchievementFamily family, int completed) =>
        family.Steps.Select(
            (_, tier) =>
                new Widget { Size = new(52), Picture = new Hexagon(tier < completed ? family.GetMetal(tier) : Palette.Current.Groove) }
        );
}
