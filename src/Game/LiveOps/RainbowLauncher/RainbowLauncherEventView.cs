/*
 * Shows the player's wins as a bar that runs from the count he last saw to the one he has now. The
 * constructor sets bar, checkpoints and launcher to the seen state; Started then counts the bar up
 * or down to the current share. Each tick goes through OnBarFillUpdate, which turns the share back
 * into a step, moves _step there and plays checkpoints and launcher on the way. ShareOf,
 * OnBarFillUpdate and the places of the checkpoints all rest on the bar being split evenly among
 * the steps, so they must change together.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using TessaSort.Mechanics;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>
/// The player's launcher in its sky, and the bar on which his wins lead from one launcher to a better one. What he has won or lost since he
/// last looked runs along it, and the launcher wakes or goes out as the bar passes its checkpoints.
/// </summary>
sealed class RainbowLauncherEventView : UIView
{
    const int LauncherLayer = 23;
    const float Tilt = 40;
    const float Nearness = 3.6f;
    const float BarWidth = 900;
    const float BarHeight = 96;

    // It floats on them. What is low in its mesh is dark, and clouds are not.
    const float CloudHeight = -2.7f;

    static readonly Mesh Clouds = new MeshBuilder()
        .AddPair(Shape.Ball(0.34f), Color.White, at: new(1.32f, 1.7f, 0.1f))
        .AddPair(Shape.Ball(0.46f), Color.White, at: new(0.96f, 1.5f, -0.3f))
        .AddPair(Shape.Ball(0.4f), Color.White, at: new(0.42f, 1.46f, -0.62f))
        .Add(Shape.Ball(0.36f), Color.White, at: new(-0.06f, 1.5f, -0.8f))
        .Build();

    readonly RainbowLauncherEventSystem _system;
    readonly RainbowLauncherEventAnimationConfig _config = new();
    readonly SolidLayer _solid = new(LauncherLayer, Tilt) { Order = 100, Nearness = Nearness };
    readonly Widget _sky = new()
    {
        Anchor = Anchor.Fill,
        Picture = new Gradient(Color.Rgb(0x5E9BFF), Color.Rgb(0xA9A2FF), Color.Rgb(0xF3C6F2)),
        Children =
        [
            new FaintHexagons(),
            new Widget
            {
                Offset = new(0, 190),
                Size = new(2100),
                Picture = new Rays(),
                Color = Color.White.Fade(0.2f),
            },
            new Widget
            {
                Offset = new(0, 190),
                Size = new(1500),
                Picture = new Spot(0),
                Color = Color.Rgb(0xFFF6E8, 0.6f),
            },
            Bank(900, 0.6f, 0.55f),
            Bank(690, 2.1f, 0.9f),
        ],
    };
    /// <summary>
    /// Holds the controls and texts apart from sky and launcher, so that Leaving can stop touches
    /// and fade them all in one go.
    /// </summary>
    readonly Canvas _front = new() { Order = 100 };
    readonly RainbowLauncherHex _launcher;
    readonly RainbowLauncherCheckpoint[] _checkpoints;
    readonly ProgressBar _bar = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 520),
        Size = new(BarWidth, BarHeight),
        Rounding = BarHeight / 2,
        Groove = Color.Rgb(0x7C6BD6),
        Tone = Palette.Current.Yellow,
        IsGlossy = true,
        Seconds = 0,
    };
    /// <summary>
    /// The highest step that the bar shows as reached, or -1 for none. It follows the bar and not
    /// the record, so it differs from the real step until the count has run out.
    /// </summary>
    int _step;

    public RainbowLauncherEventView(RainbowLauncherEventSystem system)
    {
        _system = system;
        Darkness = 1;
        ShowActionType = GlobalViewActionType.InfoView;
        BackPressed = Close;
        var run = system.UserData;
        int seen = run.ViewSaveData.LastSeenLevelsCompletedCount;
        // Taken from the current wins, so the pill tells the new state while the bar still shows
        // the old one. Min keeps the index on the last step: with steps at 2, 5 and 9 wins and 9
        // won, index 3 becomes 2 and left is 0, which picks the text for completion. At least one
        // step must exist.
        int left =
            system.StepsConfigs[Math.Min(system.StepAt(run.CurrentLevelsCompletedCount) + 1, system.StepsConfigs.Count - 1)].LevelsRequired
            - run.CurrentLevelsCompletedCount;
        _step = system.StepAt(seen);
        _launcher = new(isCharged: _step >= 0);
        _bar.Value = ShareOf(seen);

        Add(_sky);
        _solid.Add(
            new Node
            {
                Position = SolidLayer.Place(new(0, 230 / Nearness), 50),
                Angles = _solid.Upright,
                Children = [new Model { Mesh = Clouds, Position = new(0, CloudHeight, 0) }, RainbowBoosterHex.GoldenCell(), _launcher],
            }
        );
        Add(_solid);
        _front.Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Offset = new(0, -46),
                Size = new(640, 150),
                KeyWord = MultiGoalsRainbowLauncherTitle,
            }
        );
        _front.Add(Corner("info", Anchor.TopLeft, 40, () => Open(() => new RainbowLauncherInfoView(system.RemoteConfig.IsStreakBased))));
        _front.Add(Corner("close", Anchor.TopRight, -40, Close));
        _front.Add(_bar);
        // Checkpoint i stands for step i, which is why OnBarFillUpdate can use a step as an index
        // here.
        _checkpoints = [.. system.StepsConfigs.Select((_, i) => new RainbowLauncherCheckpoint(system.ShotsOf(i), _config))];
        // The span leaves out half a bar height at each end, where the bar is round. With three
        // checkpoints the offsets are 804 * (1/3 - 0.5) = -134, then 134, then 402, which is the
        // middle of the right-hand rounding.
        foreach (var (i, checkpoint) in _checkpoints.Index())
        {
            (checkpoint.Anchor, checkpoint.Offset) = (
                Anchor.Top,
                new((BarWidth - BarHeight) * ((i + 1f) / _checkpoints.Length - 0.5f), 10)
            );
            checkpoint.Set(i <= _step, i == _step);
            _bar.Add(checkpoint);
        }
        _front.Add(
            new Pill
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 352),
                Size = new(900, 110),
                Rounding = 55,
                Tone = Palette.Current.Dark,
                TextSize = 52,
                KeyWord =
                    left <= 0 ? RainbowLauncherEventViewCompleteTxt
                    : system.RemoteConfig.IsStreakBased ? RainbowLauncherEventViewStreakTxt.With(left)
                    : RainbowLauncherEventViewLevelTxt.With(left),
            }
        );
        _front.Add(new FootButton { KeyWord = GenericPlay, Clicked = OnPlayButtonPressed });
        Add(_front);
    }

    protected override void Started()
    {
        var run = _system.UserData;
        float from = _bar.Value;
        float to = ShareOf(run.CurrentLevelsCompletedCount);
        // The bar got the old share in the constructor and the new one is worked out above, so the
        // way between them is fixed before Seen is called. It is called even when nothing has
        // changed.
        _system.Seen();
        if (from != to)
            this.Count(from, to, _config.FillbarAnimationDuration, OnBarFillUpdate).Eased(Ease.InOutSine).Delayed(0.4f);
    }

    protected override void Enabled()
    {
        base.Enabled();
        _sky.Alpha = 0;
        _sky.FadeTo(1, 0.2f);
    }

    protected override void Leaving()
    {
        base.Leaving();
        _front.IsTouchable = false;
        _front.FadeTo(0, 0.15f);
        _sky.FadeTo(0, 0.2f);
        // The launcher's layer has no fade here and vanishes at once, while sky and front take a
        // moment longer.
        _solid.Visible = false;
    }

    static Widget Bank(float height, float start, float strength) =>
        new()
        {
            Anchor = Anchor.FillBottom,
            Size = new(0, height),
            Picture = new CloudBank(start, Color.Rgb(0xFFF6FF, strength), Color.Rgb(0xE6D2FF, strength)),
        };

    static RoundButton Corner(string icon, Anchor anchor, float offset, Action clicked) =>
        new()
        {
            Anchor = anchor,
            Offset = new(offset, -48),
            Icon = new Art(icon),
            Clicked = clicked,
        };

    // Each step has the same share of the bar, however many wins it needs.
    float ShareOf(int wins)
    {
        var steps = _system.StepsConfigs;
        int next = _system.StepAt(wins) + 1;
        // After the last step there is no next one to measure against, so the bar stays full.
        if (next == steps.Count)
            return 1;
        float start = next > 0 ? steps[next - 1].LevelsRequired : 0;
        // Whole steps plus the part of the one under way. With steps at 2, 5 and 9 wins, 3 wins
        // give (1 + 1/3) / 3 = 0.44. LevelsRequired must rise from step to step, as two equal ones
        // would divide by zero.
        return (next + (wins - start) / (steps[next].LevelsRequired - start)) / steps.Count;
    }

    void OnBarFillUpdate(float share)
    {
        _bar.Value = share;
        // Inverse of ShareOf: with three steps, a share of 2/3 gives 2 - 1 = step 1, and less than
        // 1/3 gives -1. The small addend keeps a share that rounding left just under a checkpoint
        // from missing it.
        int step = (int)MathF.Floor(share * _checkpoints.Length + 0.001f) - 1;
        // Must come before the loop below, which lowers _step and with it the sign that a launcher
        // was there to lose.
        if (step < 0 && _step >= 0)
            _launcher.Run(_launcher.Cough());
        while (_step > step)
            _checkpoints[_step--].Leave(isReached: false);
        // Ends here both after a loss and on the many ticks that pass no checkpoint.
        if (_step == step)
            return;
        // One tick may pass several checkpoints. From -1 to 1, the loop skips -1, leaves
        // checkpoint 0 as reached and stops at 1, so only the highest one plays its arrival.
        for (; _step < step; _step++)
            if (_step >= 0)
                _checkpoints[_step].Leave(isReached: true);
        _checkpoints[_step].Reach();
        _launcher.Run(_launcher.Activate());
    }

    void OnPlayButtonPressed()
    {
        LogPress(GetUIName());
        Close();
        _system.PlayGameLevel();
    }
}
