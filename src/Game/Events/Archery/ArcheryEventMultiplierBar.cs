/*
 * Lays out one marker for each multiplier in the run's rules and slides a highlight from the step
 * last seen to the present one. The constructor places everything as the player left it, and
 * Started plays the move, so both indexes are fixed before the bar appears. The bar only reads
 * LastSeenViewMultiplierIndex; noting the new value is left to its user. A tap on a marker opens a
 * tooltip through the callback given to it.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>What the next win counts. Each one leads a step to the right, and a lost level back to the start.</summary>
sealed class ArcheryEventMultiplierBar : Card
{
    const float StartDelay = 0.7f;
    const float AnimTime = 0.6f;
    const float Grown = 1.3f;

    readonly Card _highlight;
    readonly List<ArcheryEventStreakMultiplier> _markers = [];
    readonly int _current;
    readonly int _last;

    public ArcheryEventMultiplierBar(ArcheryEventUserData run, ArcheryEventViewToolTip toolTip)
    {
        Size = new(1150, 400);
        Rounding = 72;
        Lip = 22;
        Tone = Palette.Current.Violet;
        var multipliers = run.Rules.Multipliers;
        // Four multipliers get 268 each at full size; five get 214.4 and a scale of 0.8. Fewer
        // than four stand further apart but do not grow. The Max keeps an empty list from dividing
        // by zero.
        float room = 1072f / Math.Max(1, multipliers.Count);
        // More than four share the room.
        float scale = Math.Min(1, room / 268);
        _highlight = Add(
            new Card
            {
                Size = new(room + 24 * scale, 440),
                Rounding = 64 * scale,
                Visible = multipliers.Count > 0,
            }
        );
        // A multiplier of 1 has a text of its own, without a number.
        foreach (var (i, multiplier) in multipliers.Index())
            _markers.Add(
                Add(
                    new ArcheryEventStreakMultiplier(
                        i,
                        multiplier,
                        scale,
                        marker =>
                            toolTip.ShowToolTip(
                                marker,
                                (tail, isBelow) =>
                                    new(
                                        new Label
                                        {
                                            KeyWord = multiplier == 1 ? DartDashEventToolTipTxt1 : DartDashEventToolTipTxt.With(multiplier),
                                            Style = Palette.Current.Card.Text(46),
                                            MostWidth = 620,
                                        },
                                        tail,
                                        isBelow
                                    )
                            )
                    )
                    {
                        // Centred around the middle of the bar: four markers stand at -402, -134,
                        // 134 and 402.
                        Offset = new(room * (i - (multipliers.Count - 1) / 2f), 0),
                    }
                )
            );
        // More wins than steps stay on the last one: index 6 of four becomes 3. The inner Max is
        // needed for an empty list, as Math.Clamp throws when its upper bound is below the lower.
        _current = Math.Clamp(run.MultiplierIndex, 0, Math.Max(0, multipliers.Count - 1));
        _last = Math.Clamp(run.LastSeenViewMultiplierIndex, 0, Math.Max(0, multipliers.Count - 1));
        if (_markers.Count == 0)
            return;
        _highlight.Offset = _markers[_last].Offset;
        _markers[_last].Mark(true);
    }

    protected override void Started()
    {
        // With an empty list both indexes are 0, though there is no marker to take.
        if (_current == _last || _markers.Count == 0)
            return;
        this.After(
            StartDelay,
            () =>
            {
                // The old marker shrinks as the highlight leaves, and the new one grows only on
                // its arrival. After a lost level the same move runs to the left, in the same time
                // however many steps it crosses.
                _markers[_last].Mark(false);
                this.Count(_markers[_last].Offset.X, _markers[_current].Offset.X, AnimTime, x => _highlight.Offset = new(x, 0))
                    .Eased(Ease.InOutCubic)
                    .OnComplete(() =>
                    {
                        Feedbacks.Instance.ArrowHuntCollectableHit.Play();
                        _markers[_current].Mark(true);
                    });
            }
        );
    }

    sealed class ArcheryEventStreakMultiplier : Widget, ITouchable
    {
        readonly Action<Widget> _pressed;
        readonly Toy _target;
        readonly Label _text;
        readonly float _scale;

        public ArcheryEventStreakMultiplier(int step, int multiplier, float scale, Action<Widget> pressed)
        {
            (_pressed, _scale) = (pressed, scale);
            Size = new(250 * scale, 380);
            _target = Add(new Toy(Bullseye.Of(step), 198 * scale) { Offset = new(0, 38) });
            _text = Add(new Label { Offset = new(0, -118), Text = $"×{multiplier}" });
            // Gives the label its style, which is not set above, and the resting offsets.
            Mark(false);
        }

        /// <summary>This is what the next win counts.</summary>
        public void Mark(bool isNow)
        {
            // The chosen target grows by 1.3, so it moves up by 14 and its text down by 24 to make
            // room for it.
            _text.Style = isNow ? new(100 * _scale, Paints.Red) : Palette.Current.Violet.Text(68 * _scale);
            _text.Offset = new(0, isNow ? -142 : -118);
            _target.Offset = new(0, isNow ? 52 : 38);
            // An inactive marker takes its scale at once, without a tween.
            if (IsActive)
                _target.ScaleTo(isNow ? Grown : 1, 0.25f).Eased(isNow ? Ease.OutBack : Ease.OutQuad);
            else
                _target.Scale = new(isNow ? Grown : 1);
        }

        void ITouchable.Tapped(Touch touch) => _pressed(this);
    }
}
