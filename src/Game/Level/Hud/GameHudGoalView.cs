using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>
/// The card at the top: which level it is, and how far its goals are. Clearing tiles of any colour is a bar, everything else a picture with
/// a number.
/// </summary>
public sealed class GameHudGoalView : Card, IGoalView
{
    // The room beside the settings and the player's coins, from the middle of the screen.
    const float Left = -416;
    const float Right = 276;

    readonly LevelGoalTracker _tracker;
    readonly Dictionary<LevelGoalType, GameHudGoalViewItem> _items = [];
    readonly ProgressBar _bar = new() { Size = new(336, 72), HasNumber = true };
    readonly Widget _tile = new() { Size = new(96) };

    readonly Widget _tick = new()
    {
        Anchor = Anchor.BottomRight,
        Pivot = new(0.5f),
        Offset = new(-12, 16),
        Size = new(66),
        Picture = new Art("check"),
        Color = Palette.Current.Green.Lip,
        Visible = false,
    };

    public GameHudGoalView(BoardContent board, int level)
    {
        _tile.Add(_tick);
        _tracker = board.LevelGoalTracker;
        _tile.Picture = board.IconOf(LevelGoalType.AnyColor);
        Anchor = Anchor.Top;
        Padding = new(54, 18, 54, 22);
        Rounding = 64;
        var goals = new Row { Spacing = 44 };
        foreach (var goal in _tracker.Goals.Where(goal => goal.Type != LevelGoalType.None))
        {
            if (goal.Type == LevelGoalType.AnyColor)
                goals.Add(new Row { Spacing = 10, Children = [_tile, _bar] });
            else
                _items[goal.Type] = goals.Add(new GameHudGoalViewItem(board, goal.Type));
        }
        if (_items.Count > 0)
            _bar.Size = _bar.Size with { X = _items.Count > 1 ? 200 : 300 };
        // More than two stand closer.
        if (goals.Children.Count > 2)
            (goals.Spacing, Padding) = (24, new(36, 18, 36, 22));
        if (goals.Children.Count > 4)
            (goals.Spacing, Padding) = (12, new(28, 18, 28, 22));
        // A wide card shrinks to its room, and its title stays readable.
        float titleSize = goals.Children.Count > 2 ? 58 : 50;
        Add(
            new Column
            {
                Spacing = 6,
                Children =
                [
                    new Label
                    {
                        KeyWord = LocalizationKeywords.GameHudLevelNo.With(level),
                        Style = new(titleSize, Palette.Current.Heading),
                    },
                    goals,
                ],
            }
        );
        Add(new HardLevelTag(board));
    }

    public bool ShowsAllMet => (_tick.Visible || !_tracker.HasAnyTileGoal) && _items.Values.All(item => item.ShowsMet);

    /// <summary>Something has landed. What still flies to other goals does not show yet; every tile also counts for any colour.</summary>
    public void GoalUpdated(LevelGoalType goal)
    {
        bool isTile = GameHudScorePositions.IsTile(goal);
        if (isTile && !_items.ContainsKey(goal))
            _tile.PunchScale(new(0.2f), 0.35f, 6);
        foreach (var shown in _tracker.Goals)
            if (shown.Type == goal || isTile && shown.Type == LevelGoalType.AnyColor)
                UpdateUI(shown, canAnimate: true);
    }

    public void AllGoalsUpdated(bool canAnimate)
    {
        foreach (var goal in _tracker.Goals)
            UpdateUI(goal, canAnimate);
    }

    // In the middle as long as it leaves room for the coins, and else between them and the settings.
    void Fit()
    {
        float middle = (Left + Right) / 2;
        float width = ActualSize.X;
        Scale = new(MathF.Min(1, (Right - Left) / width));
        Offset = new(MathF.Max(middle, MathF.Min(0, Right - width / 2)), -64);
    }

    void UpdateUI(LevelGoalTracker.GoalTracker goal, bool canAnimate)
    {
        if (goal.Type == LevelGoalType.AnyColor)
        {
            (_bar.Most, _bar.Value) = (goal.Target, Math.Min(goal.Target, goal.Achieved));
            if (!canAnimate || goal.Achieved < goal.Target)
                _tick.Visible = goal.Achieved >= goal.Target;
            else if (!_tick.Visible)
                this.After(_bar.Seconds, Tick);
        }
        else if (_items.TryGetValue(goal.Type, out var item))
            item.UpdateUI(goal, canAnimate);
    }

    // The bar is full.
    void Tick()
    {
        if (_tick.Visible)
            return;
        _tick.Visible = true;
        _tick.PunchScale(new(0.5f), 0.4f, 4);
        HapticsSystem.PlayMediumHaptic();
    }

    protected override void Enabled()
    {
        var icons = _items.ToDictionary(item => item.Key, Widget (item) => item.Value.Icon);
        if (_tracker.HasAnyTileGoal)
            icons[LevelGoalType.AnyColor] = _tile;
        GameHudScorePositions.SetHitPositions(icons);
        AllGoalsUpdated(canAnimate: false);
        Fit();
    }

    protected override void Disabled() => GameHudScorePositions.Clear();
}
