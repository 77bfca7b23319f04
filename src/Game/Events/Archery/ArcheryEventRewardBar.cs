/*
 * Shows the player's score against up to four neighbouring checkpoints. The constructor chooses
 * them, adds a gift and a sign for each, and calls Show once with the score last seen. Started
 * then counts from there to the present score and calls Show as it goes. Show moves the bar and
 * asks each Stop whether it has just been reached, which sets off the burst.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>The player's points, and the gifts that they bring on the way. It fills from where he has seen it last.</summary>
sealed class ArcheryEventRewardBar : Card
{
    // More would stand too close.
    const int Places = 4;

    const float Length = 1000;
    const float ANIM_START_DELAY = 0.7f;
    const float SLIDER_ANIM_TIME = 0.8f;

    static readonly Palette Colors = Palette.Current;

    readonly ProgressBar _bar = new()
    {
        Size = new(Length + 40, 56),
        Offset = new(0, -56),
        Seconds = 0,
    };
    readonly Caption _score = new()
    {
        Anchor = Anchor.Left,
        Offset = new(36, 34),
        Spacing = 10,
        Icon = Bullseye.Icon,
        IconSize = 60,
        Style = new(54, Colors.Heading),
    };
    readonly List<Stop> _stops = [];
    readonly int _start;
    readonly int _from;
    readonly int _to;

    public ArcheryEventRewardBar(ArcheryEventSystem system, ArcheryEventUserData run, ArcheryEventViewToolTip toolTip)
    {
        Size = new(1150, 236);
        Rounding = 60;
        Add(_bar);
        Add(_score);
        var rules = run.Rules;
        // Begins one checkpoint before the next to be reached, so that the last one passed stays
        // in sight, but stops early enough to fill the window. With 10 checkpoints, index 5 gives
        // 4, and index 9 gives 6 instead of 8.
        int first = Math.Clamp(run.CheckpointIndex - 1, 0, Math.Max(0, rules.CheckpointRewards.Count - Places));
        _start = rules.GetScoreOf(first);
        (_from, _to) = (Math.Clamp(run.LastSeenViewScore, 0, run.Score), run.Score);
        var shown = rules.CheckpointRewards.Skip(first).Take(Places).ToList();
        foreach (var (i, reward) in shown.Index())
        {
            // Stops stand equally far apart, whatever points they need: four of them come to -280,
            // -30, 220 and 470.
            float x = Length * ((i + 1f) / shown.Count - 0.5f) - 30;
            int score = rules.GetScoreOf(first + i + 1);
            var gift = Add(
                new StopGift(
                    112 + 8 * i,
                    thing =>
                        toolTip.ShowToolTip(
                            thing,
                            (tail, isBelow) => new RewardBubble(system.GetIAPRewards(reward), tail: tail, isBelow: isBelow)
                        )
                )
                {
                    Offset = new(x, 36 + 4 * i),
                }
            );
            var sign = Add(
                new Pill
                {
                    Offset = new(x, -56),
                    Size = new(120, 66),
                    Lip = 8,
                    Shadow = 0.2f,
                    IconSize = 40,
                    TextSize = 42,
                    IsTouchable = false,
                }
            );
            _stops.Add(new(score, gift, sign));
        }
        Show(_from);
    }

    protected override void Started()
    {
        // Both ends were read in the constructor, before the view's own Started records the
        // present score as seen.
        if (_from < _to)
            this.Count(_from, _to, SLIDER_ANIM_TIME, score => Show((int)score)).Eased(Ease.InOutSine).Delayed(ANIM_START_DELAY);
    }

    void Show(int score)
    {
        _score.Text = Amounts.Text(score);
        float value = 0;
        int before = _start;
        foreach (var stop in _stops)
        {
            // Each stretch between two stops adds 0 to 1, however many points it spans. From 0,
            // with stops at 100 and 300, a score of 200 gives 1 + 0.5, and so a bar at 0.75.
            // Math.Max keeps two stops with equal points from dividing by zero.
            value += Math.Clamp((score - before) / (float)Math.Max(1, stop.Score - before), 0, 1);
            before = stop.Score;
            // Stop.Show comes first because it must update the sign even while the bar is not
            // active; only the burst depends on IsActive.
            if (stop.Show(score) && IsActive)
            {
                Feedbacks.Instance.ArrowHuntParticleBurst.Play();
                stop.Gift.PunchScale(new(0.3f), 0.4f, vibrato: 2);
            }
        }
        _bar.Value = _stops.Count == 0 ? 1 : value / _stops.Count;
    }

    sealed class StopGift : Widget, ITouchable
    {
        readonly Action<Widget> _pressed;

        public StopGift(float size, Action<Widget> pressed)
        {
            _pressed = pressed;
            Size = new(size);
            Add(new Toy(Gift.Icon, size));
        }

        void ITouchable.Tapped(Touch touch) => _pressed(this);
    }

    /// <param name="Score">The points that it takes.</param>
    sealed record Stop(int Score, StopGift Gift, Pill Sign)
    {
        /// <summary>
        /// Null until the first call, so that the sign gets its look then even if the stop is not
        /// reached.
        /// </summary>
        bool? _isReached;

        /// <returns>It has just been reached.</returns>
        public bool Show(int score)
        {
            bool isReached = score >= Score;
            if (_isReached == isReached)
                return false;
            _isReached = isReached;
            Sign.Tone = isReached ? Colors.Green : Colors.Dark;
            Sign.Icon = isReached ? new Art("check") : null;
            Sign.Text = isReached ? "" : Amounts.Text(Score);
            return isReached;
        }
    }
}
