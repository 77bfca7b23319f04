/*
 * Draws a groove with a coloured fill whose length shows Value as a share of Most. Setting Value
 * stores the target and, while the bar is active and Seconds is above zero, runs a tween that
 * hands its steps to Show; otherwise Show gets the value at once. Show sizes the fill, writes the
 * number and keeps its argument in _shown. The setters for tone, number and Most call it again
 * with _shown, as Resized does, so a change during a tween leaves the fill where it stands.
 */
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>Fills up to its value, smoothly once it can be seen.</summary>
public sealed class ProgressBar : Widget
{
    const float Rim = 6;

    readonly Card _fill = new()
    {
        Anchor = Anchor.FillLeft,
        Insets = new(Rim),
        Offset = new(Rim, 0),
        Lip = 6,
        Shadow = 0,
        Tone = Palette.Current.Green,
    };
    readonly Widget _gloss = new()
    {
        Anchor = Anchor.FillTop,
        Color = Color.White.Fade(0.4f),
        Visible = false,
    };
    readonly Label _number = new() { Visible = false };
    Tween? _filling;
    float _value;
    float _shown;

    public ProgressBar()
    {
        Size = new(600, 68);
        Rounding = Size.Y / 2;
        Add(_fill);
        _fill.Add(_gloss);
        Add(_number);
    }

    public Tone Tone
    {
        get => _fill.Tone;
        set
        {
            _fill.Tone = value;
            Show(_shown);
        }
    }

    public Color Groove
    {
        get;
        set
        {
            field = value;
            Resized();
        }
    } = Palette.Current.Groove;

    /// <summary>The radius of its corners.</summary>
    public float Rounding
    {
        get;
        set
        {
            field = value;
            _fill.Rounding = MathF.Max(0, value - Rim);
            Resized();
        }
    }

    /// <summary>Light lies on what is filled: for a bar that is the only thing to look at.</summary>
    public bool IsGlossy
    {
        get => _gloss.Visible;
        set => _gloss.Visible = value;
    }

    /// <summary>It says how far it has come, as in 12/20.</summary>
    public bool HasNumber
    {
        get => _number.Visible;
        set
        {
            _number.Visible = value;
            Show(_shown);
        }
    }

    /// <summary>How long it fills.</summary>
    public float Seconds { get; set; } = 0.5f;

    /// <summary>The value at which it is full.</summary>
    public float Most
    {
        get;
        set
        {
            field = value;
            Show(_shown);
        }
    } = 1;

    public float Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;
            _value = value;
            // The next tween starts from what is drawn, so a value set midway goes on from there
            // without a jump.
            _filling?.Stop();
            if (IsActive && Seconds > 0)
                _filling = this.Count(_shown, value, Seconds, Show).Eased(Ease.OutCubic);
            else
                Show(value);
        }
    }

    protected override void Resized()
    {
        float height = ActualSize.Y;
        Picture = height > 0 ? new Groove(height, Rounding, Groove) : null;
        float light = MathF.Max(0, height - 2 * Rim) * 0.26f;
        _gloss.Size = new(0, light);
        _gloss.Insets = new(_fill.Rounding * 0.6f, 0, _fill.Rounding * 0.6f, 0);
        _gloss.Offset = new(0, -light * 0.55f);
        _gloss.Picture = new Surface(light, light / 2, Color.White, Color.White, Color.White) { Lip = 0, Shadow = 0 };
        Show(_shown);
    }

    /// <summary>
    /// A bar that is switched off midway shows its final value, so that it does not keep a half-run
    /// fill.
    /// </summary>
    protected override void Disabled() => Show(_value);

    void Show(float value)
    {
        _shown = value;
        var size = ActualSize - new Vector2(2 * Rim);
        // A Most of zero or less counts as full, which also avoids dividing by zero.
        float share = Most > 0 ? Math.Clamp(value / Most, 0, 1) : 1;
        _fill.Visible = share > 0;
        // The shortest fill is a whole round end, so that it never looks squeezed.
        float least = MathF.Min(2 * _fill.Rounding, size.Y);
        // At the default size there is room for 588 by 56 and the least width is 56, so a
        // half-full bar gets 56 + 532 * 0.5 = 322. A share of zero would still give 56, which is
        // why the fill is hidden then.
        _fill.Size = new(least + (size.X - least) * share, 0);
        if (!HasNumber)
            return;
        _number.Text = $"{Amounts.Text(value)}/{Amounts.Text(Most)}";
        _number.Style = Tone.Text(MathF.Max(36, ActualSize.Y * 0.62f));
    }
}
