using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>What stands over the board while it is played. It slides away for everything that matters more.</summary>
public sealed class GameHud : Canvas, IGoalView
{
    // Out of sight, above the upper edge.
    const float Away = 460;
    const float Widest = 1130;
    const float SlideTime = 0.3f;
    const float QuestPlace = 1052;

    // From the lower edge to the boosters, without a banner and with one.
    const float Margin = 72;
    const float BannerMargin = 132;

    readonly LevelContent _level;
    readonly Widget _header = new() { Anchor = Anchor.Fill };
    readonly Widget _footer = new() { Anchor = Anchor.Fill };
    GameHudGoalView? _goals;
    Tween? _sliding;

    public GameHud(LevelContent level)
    {
        _level = level;
        Order = 10;
        BackPressed = () => SettingsPressed?.Invoke();
        Add(_header);
        Add(_footer);
        if (level.Stats is { } stats)
            Add(new InGameGameplayStats(stats));
        _header.Add(
            new RoundButton
            {
                Icon = new Art("gear"),
                Anchor = Anchor.TopLeft,
                Offset = new(56, -70),
                Clicked = () => SettingsPressed?.Invoke(),
            }
        );
    }

    /// <summary>The player asks for the menu of the level.</summary>
    public Action? SettingsPressed { get; set; }

    /// <summary>What was collected last has landed, and every goal has its tick.</summary>
    public bool ShowsAllMet => _goals is { ShowsAllMet: true };

    /// <summary>Shows the goals of the level that begins; they must be known. New ones are seen large before they take their place.</summary>
    public void Initialize(bool isResume)
    {
        _goals?.Destroy();
        _goals = _header.Add(new GameHudGoalView(_level.Board, _level.App.Level));
        _header.Offset = default;
        if (isResume)
            return;
        Announce(_goals);
        _level.MakeQuestCard.Tell(make => Announce(make()));
    }

    /// <summary>What the player has to help himself.</summary>
    internal void ShowBoosters(BoosterPlay play)
    {
        var bar = new Row
        {
            Anchor = Anchor.Bottom,
            Offset = new(0, _level.HasBanner?.Invoke() == true ? BannerMargin : Margin),
            Spacing = 36,
        };
        foreach (var action in play.Actions)
            bar.Add(new BoosterButton(play, action));
        _footer.Add(bar);
    }

    public void Show() => Slide(0, Ease.OutBack);

    public void Hide() => Slide(Away, Ease.InBack);

    public void GoalUpdated(LevelGoalType goal) => _goals?.GoalUpdated(goal);

    public void AllGoalsUpdated(bool canAnimate) => _goals?.AllGoalsUpdated(canAnimate);

    static void Announce(GameHudGoalView goals)
    {
        var (place, scale) = (goals.Position, goals.Scale);
        goals.IsTouchable = false;
        goals.Position = new(0, place.Y - 640, 0);
        goals.Scale = new(0.4f);
        float largest = MathF.Min(1.3f, Widest / goals.ActualSize.X);
        goals
            .Sequence()
            .Append(goals.ScaleTo(largest, 0.35f).Eased(Ease.OutBack))
            .Wait(0.8f)
            .Append(goals.MoveTo(place, 0.45f).Eased(Ease.InOutCubic))
            .Join(goals.ScaleTo(scale, 0.45f).Eased(Ease.InOutCubic));
    }

    // Below the goals while they are large.
    void Announce(Widget? quest)
    {
        if (quest is null)
            return;
        _header.Add(quest);
        (quest.Anchor, quest.Offset, quest.Scale) = (Anchor.Top, new(0, -QuestPlace), default);
        quest
            .Sequence()
            .Wait(0.15f)
            .Append(quest.ScaleTo(1, 0.35f).Eased(Ease.OutBack))
            .Wait(0.9f)
            .Append(quest.ScaleTo(0, 0.2f).Eased(Ease.InBack))
            .OnKill(quest.Destroy);
    }

    void Slide(float to, Func<float, float> ease)
    {
        _sliding?.Stop();
        _sliding = this.Sequence()
            .Insert(0, _header.MoveTo(new(0, to, 0), SlideTime).Eased(ease))
            .Insert(0, _footer.MoveTo(new(0, -to, 0), SlideTime).Eased(ease));
    }
}
