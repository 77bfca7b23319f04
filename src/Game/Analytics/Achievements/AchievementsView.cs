using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Analytics;

/// <summary>All that a player can achieve, and how far he is.</summary>
public sealed class AchievementsView : UIView
{
    const float Width = 846;

    // How much wider the place is in which they lie.
    const float Rim = 26;

    // What the title, the total and the sky above and below need.
    const float Around = 700;

    readonly AchievementSystem _achievements;
    readonly ProgressBar _total = new()
    {
        Size = new(Width, 84),
        Rounding = 42,
        Tone = Palette.Current.Yellow,
        IsGlossy = true,
        HasNumber = true,
    };
    readonly Field _place = new() { Rounding = 70, Tone = Palette.Current.Dark };

    public AchievementsView(AchievementSystem achievements)
    {
        _achievements = achievements;
        UIName = "achievements_view";
        this.KeyWord = AchievementsBtn;
        TitleTone = Palette.Current.Yellow;
        HasClose = ClosesOutside = true;
        Spacing = 34;
        Content = [_total, _place];
        _total.Most = achievements.GetTotalAchievementsCount();
        _place.Add(
            new ScrollList
            {
                Anchor = Anchor.Fill,
                // What fades at its ends stays within the round corners.
                Insets = new(Rim, 18, Rim, 18),
                Margin = 10,
                Backdrop = _place.Ground,
                Content = new Column
                {
                    Spacing = 22,
                    Children = [.. AchievementFamily.All.Select(family => new AchievementCard(achievements, family, Width))],
                },
            }
        );
    }

    protected override void Started()
    {
        base.Started();
        _total.Value = _achievements.GetCompletedAchievementsCount();
    }

    protected override void Resized()
    {
        base.Resized();
        _place.Size = new(Width + 2 * Rim, ActualSize.Y - Around);
    }
}
