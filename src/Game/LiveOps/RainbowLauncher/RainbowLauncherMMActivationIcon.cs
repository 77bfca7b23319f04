/*
 * Draws the flying button and builds the two sequences that move it, which
 * RainbowLauncherMMActivationAnim plays one after the other. The first takes it from its place to
 * the middle, and the second starts from the scales that the first leaves behind. The ring, the
 * toy's picture and the text with the shots all change through Fill, which the constructor calls
 * for one win too few and the second sequence counts up to full.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>The event's button as it flies, with the last win still missing in its ring.</summary>
sealed class RainbowLauncherMMActivationIcon : Widget
{
    // It is drawn as large as it gets, since it is looked at from near then.
    const float Whole = 600;

    // A ring of its own picture for each step is enough.
    const int RingSteps = 30;

    readonly RainbowLauncherEventAnimationConfig _config;
    readonly string _shots;
    readonly Widget _background = new();
    readonly Widget _ring = new() { Size = new(0.94f * Whole) };
    readonly Widget _toy = new()
    {
        Size = new(0.74f * Whole),
        Offset = new(0, 0.05f * Whole),
        Picture = RainbowLauncherEventSystem.PaleLauncher,
    };
    /// <summary>
    /// Apart from the background, because the two grow at different times and are squashed by
    /// different amounts.
    /// </summary>
    readonly Widget _amountText = new();
    readonly Label _amount = new() { Style = new(150, Color.White) { Outline = Palette.Current.Dark.Bottom } };
    float _filled;

    /// <param name="wins">So many reach the first step.</param>
    /// <param name="shots">What it gives.</param>
    public RainbowLauncherMMActivationIcon(int wins, string shots, RainbowLauncherEventAnimationConfig config)
    {
        (_config, _shots) = (config, shots);
        // Nothing is seen until the first sequence scales it up.
        Scale = default;
        // Undoes the two scales that multiply in the middle, so the content has its drawn size
        // there. If they were 1.5 and 2, this would be 1/3: the card of 600 shows as 300 after
        // appearing and as 600 at the end of the bow.
        var size = new Vector3(1 / (config.AppearScale * config.ArcScale));
        Add(_background);
        Add(_amountText);
        _background.Add(
            new Card
            {
                Size = new(Whole, Whole + 32),
                Rounding = Whole / 2,
                Lip = 32,
                Scale = size,
                Children =
                [
                    _ring,
                    new Widget { Size = new(0.76f * Whole), Picture = new Groove(0.76f * Whole, 0.38f * Whole, Color.Rgb(0x6C8CF8)) },
                    _toy,
                ],
            }
        );
        _amountText.Add(new Widget { Scale = size, Children = [_amount] });
        _amount.Offset = new(0, -0.4f * Whole);
        // With 3 wins this is 2/3, or 20 of the 30 ring steps; with 1 win the ring starts empty.
        Fill((wins - 1f) / wins);
    }

    /// <summary>Out of the button, and in a bow to the middle.</summary>
    public Sequence PlayJumpToCenterAnimation()
    {
        var start = Position;
        float side = MathF.Sign(start.X) * 50;
        // A button above the middle gets its top relative to itself, any other one at a fixed
        // height.
        var top = new Vector3(start.X / 2, start.Y > 0 ? start.Y + _config.UpperArcHeight : _config.LowerArcHeight, 0);
        // Two curves of three points each: the end, then the handle at the start, then the handle
        // at the end. The handles at the top lie on either side of it at the same height, so the
        // bow passes it without a kink.
        Vector3[] bow =
        [
            top,
            start + new Vector3(0, 150, 0),
            top + new Vector3(side, 0, 0),
            default,
            top - new Vector3(side, 0, 0),
            new(0, -50, 0),
        ];
        // Inserted parts count from the start of the sequence. The background starts late enough
        // to finish growing just as the bow ends.
        float arc = _config.AppearDuration + _config.DelayBeforeArc;
        return this.Sequence()
            .Append(
                this.ScaleTo(_config.AppearScale, _config.AppearDuration)
                    .Eased(Ease.OutBack)
                    .OnStart(Feedbacks.Instance.LivesRewardCollect.Play)
            )
            .Insert(arc, this.MoveAlong(bow, _config.ArcDuration).Eased(Ease.OutQuad))
            .Insert(arc, _amountText.ScaleTo(_config.ArcScale, _config.ArcScaleDuration).Eased(Ease.OutBack))
            .Insert(
                arc + _config.ArcDuration - _config.ArcScaleDuration,
                _background.ScaleTo(_config.ArcScale, _config.ArcScaleDuration).Eased(Ease.OutBack)
            );
    }

    /// <summary>It lands, gets its last win, and falls where the next level begins.</summary>
    public Sequence PlayJumpToButtonAnimation(Vector2 destination)
    {
        float text = _config.ArcScale;
        float back = _config.ReturnToArcScaleDuration;
        // The background takes its squash scales from the config as they are, so they must already
        // include ArcScale, while the text's factors are multiplied by it. The count begins at the
        // share that Fill has stored by the time this is built.
        return this.Sequence()
            .Append(_background.ScaleTo(new Vector3(_config.SquashScaleY, 1), _config.SquashDurationY).Eased(Ease.OutQuint))
            .Join(_amountText.ScaleTo(new Vector3(1.125f * text, 0.875f * text, 1), _config.SquashDurationY))
            .Append(_background.ScaleTo(new Vector3(_config.SquashScaleX, 1), _config.SquashDurationX).Eased(Ease.OutQuint))
            .Join(_amountText.ScaleTo(new Vector3(0.95f * text, 1.05f * text, 1), _config.SquashDurationX))
            .Append(_background.ScaleTo(_config.ArcScale, back))
            .Join(_amountText.ScaleTo(text, back))
            .Append(this.Count(_filled, 1, _config.FillDuration, Fill))
            .Append(_amountText.PunchScale(new(_config.TextPunchScale), _config.TextPunchDuration))
            .Wait(_config.DelayBeforeFall)
            .Append(this.MoveTo(new(0, _config.OffsetUpY, 0), _config.OffsetUpYDuration).Eased(Ease.OutBack))
            .Append(this.MoveTo(new(destination.X, destination.Y - _config.FallYOffset, 0), _config.FallDuration).Eased(Ease.OutExpo))
            .Join(this.ScaleTo(_config.FinalScale, _config.FinalScaleDuration));
    }

    void Fill(float share)
    {
        // Rounding limits the ring to few different pictures, and 30 / 30 is exactly 1, so the
        // comparisons below can rely on equality.
        _filled = MathF.Round(RingSteps * share) / RingSteps;
        _ring.Picture = new Dial(_filled, 0.17f, Palette.Current.Groove, Color.Rgb(0xFFC62E), Color.Rgb(0xE08A00));
        _amount.Text = _filled < 1 ? "" : _shots;
        // The coloured launcher replaces the pale one only when the ring is full, and nothing here
        // turns it back.
        if (_filled == 1)
            _toy.Picture = RainbowLauncherEventSystem.Launcher;
    }
}
