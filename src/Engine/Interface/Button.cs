using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>
/// A pill that can be pressed: it sinks onto its lip under the finger and springs back. Released elsewhere, it does nothing.
/// </summary>
public class Button : Pill, ITouchable
{
    /// <summary>No finger has to aim at less than this, however small the button looks.</summary>
    public const float LeastReach = 125;

    static readonly Vector2 Great = new(500, 150);

    Caption? _price;
    Tween? _sinking;
    bool? _answersEnter;
    bool _isEnabled = true;
    bool _isPressed;
    bool _isDown;

    public Button()
    {
        Size = new(660, 164);
        Rounding = 82;
        Lip = 18;
        TextSize = 64;
        IconSize = 84;
        Tone = Palette.Current.Green;
    }

    /// <summary>What it does.</summary>
    public Action? Clicked { get; set; }

    /// <summary>How many coins it costs, after its text.</summary>
    public int? Price
    {
        get;
        set
        {
            field = value;
            _price = value is null ? null : new() { Icon = new CoinIcon(), Spacing = 14 };
            _price?.Text = Amounts.Text(value ?? 0);
            Caption.End = _price is null ? null : new Field { Padding = new(16, 8, 30, 8), Children = [_price] };
            Redraw();
        }
    }

    /// <summary>A button that is off is grey, and shakes its head when it is tapped.</summary>
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            _isEnabled = value;
            Redraw();
        }
    }

    /// <summary>
    /// Enter presses it, if there is no other such button. By itself that is what is great and green; what costs something or takes something
    /// away says no.
    /// </summary>
    public bool AnswersEnter
    {
        get => IsEnabled && (_answersEnter ?? Price is null && Tone == Palette.Current.Green && IsGreat);
        set => _answersEnter = value;
    }

    /// <summary>A finger is on it just now; one that has slid off is not.</summary>
    public bool IsHeld => _isDown;

    bool IsGreat => ActualSize.X >= Great.X && ActualSize.Y >= Great.Y;

    protected override Tone Shown => IsEnabled ? Tone : Palette.Current.Off;

    protected internal override bool Covers(Vector2 point)
    {
        var box = Box;
        return Box.Around(box.Center, Vector2.Max(box.Size, new(LeastReach))).Contains(point);
    }

    /// <summary>What it does by itself when it is clicked, before others hear of it.</summary>
    protected virtual void Click() { }

    /// <summary>It is off, and shakes its head.</summary>
    protected virtual void Refuse() => Caption.PunchPosition(new(16, 0, 0), 0.4f, 14);

    protected override void Redraw()
    {
        base.Redraw();
        Caption.Spacing = _price is null ? 0.3f * TextSize : 30;
        if (_price is null || Caption.End is not Field field)
            return;
        field.Tone = Shown;
        _price.Style = Shown.Text(0.8f * TextSize);
        _price.IconSize = IconSize;
    }

    protected override void Disabled()
    {
        if (_isPressed)
            LetGo();
        Sunk = 0;
    }

    void ITouchable.Pressed(Touch touch)
    {
        _isPressed = true;
        if (IsEnabled)
            Tell(Press.Down);
        Follow(touch);
    }

    void ITouchable.Dragged(Touch touch)
    {
        if (_isPressed)
            Follow(touch);
    }

    void ITouchable.Released(Touch touch)
    {
        if (!_isPressed)
            return;
        LetGo();
        if (!IsUnder(touch))
            return;
        if (IsEnabled)
        {
            Tell(Press.Click);
            Click();
            Clicked?.Invoke();
        }
        else
        {
            Tell(Press.Refused);
            Refuse();
        }
    }

    void ITouchable.Cancelled()
    {
        if (_isPressed)
            LetGo();
    }

    void LetGo()
    {
        _isPressed = false;
        Sink(false);
        if (IsEnabled)
            Tell(Press.Up);
    }

    void Follow(Touch touch) => Sink(IsEnabled && IsUnder(touch));

    bool IsUnder(Touch touch)
    {
        var point = FromWorld(new(touch.Point, 0));
        return Covers(new(point.X, point.Y));
    }

    void Sink(bool isDown)
    {
        if (_isDown == isDown)
            return;
        _isDown = isDown;
        _sinking?.Stop();
        _sinking = isDown
            ? this.Count(Sunk, Lip * 0.7f, 0.06f, depth => Sunk = depth)
            : this.Count(Sunk, 0, 0.25f, depth => Sunk = depth).Eased(Ease.OutBack);
    }

    void Tell(Press press) => World.Of<Presses>().Tell(this, press);
}
