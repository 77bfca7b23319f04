/*
 * Keeps an on/off state and shows it as a knob on a groove, with a coloured groove fading in over
 * the plain one. A tap arrives in Click, which flips IsOn and then calls Changed; setting IsOn
 * from code moves the knob without calling it. Slide places knob and light together, for a tween
 * as for a direct call.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>On or off: a tap slides its knob to the other side.</summary>
public sealed class Switch : Button
{
    const float Rim = 7;

    readonly Widget _lit = new() { Anchor = Anchor.Fill, Alpha = 0 };
    readonly Card _knob = new() { Anchor = Anchor.Left, Lip = 9 };
    Tween? _sliding;
    bool _isOn;

    public Switch()
    {
        Lip = 0;
        Size = new(184, 104);
        Add(_lit);
        Add(_knob);
        Slide(0);
    }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            // The alpha of the lit groove doubles as the place reached, so a tap midway turns the
            // knob back from there.
            _sliding?.Stop();
            if (IsActive)
                _sliding = this.Count(_lit.Alpha, value ? 1 : 0, 0.25f, Slide).Eased(Ease.OutCubic);
            else
                Slide(value ? 1 : 0);
        }
    }

    /// <summary>The player switched it.</summary>
    public Action<bool>? Changed { get; set; }

    protected override void Click()
    {
        IsOn = !IsOn;
        Changed?.Invoke(IsOn);
    }

    protected override Picture Shape(Surface surface) => new Groove(surface.Height, surface.Rounding, Palette.Current.Groove);

    protected override void Redraw()
    {
        base.Redraw();
        float height = ActualSize.Y;
        _lit.Picture = new Groove(height, height / 2, Shown.Bottom);
        _knob.Rounding = height / 2;
        _knob.Size = new(height - 2 * Rim - _knob.Lip, height - 2 * Rim);
    }

    protected override void Disabled()
    {
        base.Disabled();
        Slide(IsOn ? 1 : 0);
    }

    /// <summary>
    /// At 184 by 104 the knob is 104 - 14 - 9 = 81 wide, so its left edge runs from 7 to 96 and its
    /// right edge stops 7 before the end.
    /// </summary>
    void Slide(float share)
    {
        _lit.Alpha = Math.Clamp(share, 0, 1);
        _knob.Offset = new(Rim + share * (ActualSize.X - _knob.Size.X - 2 * Rim), 0);
    }
}
