/*
 * Shows one goal of the level as an icon with a number that counts down, then a tick in its place.
 * UpdateUI works out what is missing and either writes it at once or runs a tween that calls Write
 * for each step. Write alone changes number and tick, so ShowsMet turns true only when the count
 * on screen has reached zero, not when the goal itself is met.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A goal: its picture, and how many are missing, or a tick.</summary>
sealed class GameHudGoalViewItem : Row
{
    readonly Label _amount = new() { Style = Palette.Current.Card.Text(64) with { Align = Engine.Pictures.Align.Left }, Wraps = false };
    readonly Widget _tick = new()
    {
        Picture = new Art("check"),
        Color = Color.Rgb(0x3CC463),
        Size = new(76),
        Visible = false,
    };

    readonly BoardContent _board;
    readonly Widget? _symbol;
    Tween? _counting;
    /// <summary>
    /// The number last aimed at, which a running count may not show yet; -1 until the first update,
    /// which is therefore written without animation.
    /// </summary>
    int _shown = -1;
    float _widest;

    public GameHudGoalViewItem(BoardContent board, LevelGoalType goal)
    {
        _board = board;
        var icon = board.IconOf(goal);
        Spacing = 8;
        // Scales to a height of 96 and keeps the proportions: a picture of 120 by 160 becomes 72
        // by 96.
        Icon = new() { Picture = icon, Size = icon.Size * (96 / icon.Size.Y) };
        if (goal is >= LevelGoalType.Red and <= LevelGoalType.Black)
        {
            // Red is index 0, so the colours from Red to Black must stay in one unbroken run, in
            // the order of the styles.
            var style = BlockColorConfig.GetStyleForIndex(goal - LevelGoalType.Red);
            _symbol = Icon.Add(
                new Widget
                {
                    Picture = style.SymbolSprite,
                    Color = style.SymbolColor,
                    Size = new(52),
                    Offset = new(0, 8),
                }
            );
        }
        Add(Icon);
        Add(_amount);
        Add(_tick);
    }

    /// <summary>Where collected things fly to.</summary>
    public Widget Icon { get; }

    public bool ShowsMet => _tick.Visible;

    public void UpdateUI(LevelGoalTracker.GoalTracker goal, bool canAnimate)
    {
        int missing = Math.Max(0, goal.Target - goal.Achieved);
        if (missing == _shown)
            return;
        int before = _shown;
        _shown = missing;
        _counting?.Stop();
        if (!canAnimate || before < 0)
        {
            Write(missing);
            return;
        }
        Icon.PunchScale(new(0.22f), 0.35f, 6);
        // Each missing piece takes 0.08 seconds, up to half a second in all: 5 to 2 takes 0.24, 9
        // to 1 takes 0.5. Rounding up keeps zero, and with it the tick, for the very end.
        _counting = this.Count(before, missing, Math.Min(0.5f, 0.08f * (before - missing)), number => Write((int)MathF.Ceiling(number)));
        if (missing == 0)
            _counting.OnComplete(HapticsSystem.PlayMediumHaptic);
    }

    protected override void Enabled()
    {
        _board.ColorBlindEnabled.AddListener(SymbolsToggled);
        SymbolsToggled();
    }

    protected override void Disabled()
    {
        _board.ColorBlindEnabled.RemoveListener(SymbolsToggled);
        // A count may be cut short here, so the final number is written; Math.Max turns the
        // initial -1 into 0.
        Write(Math.Max(0, _shown));
    }

    void SymbolsToggled() => _symbol?.Visible = _board.ColorBlindEnabled;

    void Write(int missing)
    {
        _amount.Text = Amounts.Text(missing);
        // What stands beside it does not move when it has a digit less.
        _widest = MathF.Max(_widest, _amount.Size.X);
        _amount.Size = _amount.Size with { X = _widest };
        _amount.Visible = missing > 0;
        // True only when the tick contradicts the number, so it pops once and not at every step.
        if (_tick.Visible == missing > 0)
        {
            _tick.Visible = missing <= 0;
            if (_tick.Visible && IsActive)
                _tick.PunchScale(new(0.5f), 0.4f, 4);
        }
    }
}
