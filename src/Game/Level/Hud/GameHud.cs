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
    const float SlideTime = 0.3f;

    readonly LevelContent _level;
    readonly Widget _header = new() { Anchor = Anchor.Fill };
    GameHudGoalView? _goals;
    Tween? _sliding;

    public GameHud(LevelContent level)
    {
        _level = level;
        Order = 10;
        Add(_header);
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

    /// <summary>Shows the goals of the level that begins; they must be known.</summary>
    public void Initialize()
    {
        _goals?.Destroy();
        _goals = _header.Add(new GameHudGoalView(_level.Board, _level.App.Level));
        _header.Offset = new(0, Away);
        Show();
    }

    public void Show() => Slide(0, Ease.OutBack);

    public void Hide() => Slide(Away, Ease.InBack);

    public void GoalUpdated(LevelGoalType goal) => _goals?.GoalUpdated(goal);

    public void AllGoalsUpdated(bool canAnimate) => _goals?.AllGoalsUpdated(canAnimate);

    void Slide(float to, Func<float, float> ease)
    {
        _sliding?.Stop();
        _sliding = _header.MoveTo(new(0, to, 0), SlideTime).Eased(ease);
    }
}
