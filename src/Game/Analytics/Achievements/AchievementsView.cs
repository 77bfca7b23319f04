using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Analytics;

/// <summary>All that a player can achieve, and how far he is.</summary>
public sealed class AchievementsView : UIView
{
    const float Width = 846;

    // What the title, the total and the sky above and below need.
    const float Around = 720;

    readonly ScrollList _list;

    public AchievementsView(AchievementSystem achievements)
    {
        UIName = "achievements_view";
        this.KeyWord = AchievementsBtn;
        TitleTone = Palette.Current.Yellow;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        _list = new()
        {
            Size = new(Width + 40, 1400),
            Margin = 20,
            Backdrop = Palette.Current.Card.Bottom,
            Content = new Column
            {
                Spacing = 24,
                Children = [.. AchievementFamily.All.Select(family => new AchievementCard(achievements, family, Width))],
            },
        };
        Content =
        [
            new ProgressBar
            {
                Size = new(Width, 84),
                Rounding = 42,
                Tone = Palette.Current.Yellow,
                IsGlossy = true,
                HasNumber = true,
                Most = achievements.GetTotalAchievementsCount(),
                Value = achievements.GetCompletedAchievementsCount(),
            },
            _list,
        ];
    }

    protected override void Resized()
    {
        base.Resized();
        _list.Size = _list.Size with { Y = ActualSize.Y - Around };
    }
}
