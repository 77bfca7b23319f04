using System.Globalization;
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>How much the player has of something. The number runs to its new value while its symbol jumps.</summary>
public class Counter : Card
{
    readonly Widget _icon = new() { Anchor = Anchor.Left };
    readonly Label _number = new() { Wraps = false, Style = Palette.Current.Dark.Text(50) };
    readonly Button _plus = new()
    {
        Anchor = Anchor.Right,
        Offset = new(-8, 0),
        Size = new(82, 84),
        Lip = 8,
        Shadow = 0,
        Icon = new Art("plus"),
        IconSize = 46,
        Visible = false,
    };
    Tween? _counting;
    Tween? _jump;
    double _shown;

    public Counter()
    {
        Tone = Palette.Current.Dark;
        Size = new(270, 104);
        Rounding = 52;
        Lip = 10;
        Add(_number);
        Add(_icon);
        Add(_plus);
        Write(0);
    }

    public Picture? Icon
    {
        get => _icon.Picture;
        set
        {
            _icon.Picture = value;
            _icon.Size = value is null ? default : value.Size * (114 / value.Size.Y);
            Place();
        }
    }

    /// <summary>What its plus button does; without it there is none.</summary>
    public Action? Plus
    {
        get => _plus.Clicked;
        set
        {
            if (value == Plus)
                return;
            _plus.Clicked = value;
            _plus.Visible = value is not null;
            Place();
        }
    }

    /// <summary>How long a new value waits before the number runs to it.</summary>
    public float Delay { get; init; }

    /// <summary>How long it runs.</summary>
    public float Seconds { get; init; } = 0.6f;

    /// <summary>Where on the canvas its symbol is.</summary>
    public Vector2 IconMiddle => _icon.Middle;

    public long Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _counting?.Stop();
            if (!IsActive)
            {
                Write(value);
                return;
            }
            _counting = this.Count(0, 1, Seconds, Towards(_shown, value)).Eased(Ease.OutCubic).Delayed(Delay);
            Jump();
        }
    }

    /// <summary>Something has arrived.</summary>
    public void Jump()
    {
        _jump?.Stop();
        _icon.Scale = Vector3.One;
        _jump = _icon.PunchScale(new Vector3(0.25f), 0.35f);
    }

    protected override void Resized()
    {
        base.Resized();
        Place();
    }

    protected override void Disabled() => Write(Value);

    // The number has the room between its neighbours, and stands in its middle.
    void Place()
    {
        _icon.Offset = new(-18, 0);
        float left = _icon.Picture is null ? 24 : _icon.Size.X - 12;
        float right = _plus.Visible ? _plus.Size.X + 14 : 24;
        _number.Offset = new((left - right) / 2, 0);
        _number.MostWidth = MathF.Max(1, ActualSize.X - left - right);
    }

    Action<float> Towards(double from, long to) => share => Write(from + (to - from) * share);

    void Write(double value)
    {
        _shown = value;
        // More digits have no room.
        _number.Text =
            value < 1_000_000 ? Amounts.Text(value) : (Math.Floor(value / 10_000) / 100).ToString("0.##M", CultureInfo.InvariantCulture);
    }
}
