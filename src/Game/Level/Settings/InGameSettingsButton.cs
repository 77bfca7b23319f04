using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>A round button at the left edge, with its name beside it. One that is off is struck through.</summary>
sealed class InGameSettingsButton : Widget
{
    readonly Widget _strike = new()
    {
        Size = new(112, 16),
        Angles = new(0, 0, -45),
        Picture = new Groove(16, 8, Palette.Current.Red.Bottom),
        Visible = false,
    };
    readonly RoundButton _button;

    public InGameSettingsButton(Picture icon, LocalizationKeywords text, Action clicked)
    {
        Anchor = Anchor.TopLeft;
        Size = new(136, 148);
        var name = new Label
        {
            Anchor = Anchor.Right,
            Pivot = new(0, 0.5f),
            Offset = new(36, 6),
            KeyWord = text,
            Style = new(56, Color.White),
            Wraps = false,
        };
        _button = Add(new NamedButton(name) { Icon = icon, Clicked = clicked });
        _button.Add(_strike);
        Add(name);
    }

    public bool IsOn
    {
        get => !_strike.Visible;
        set => _strike.Visible = !value;
    }

    // Whoever taps its name means it, too.
    sealed class NamedButton(Label name) : RoundButton
    {
        protected override bool Covers(Vector2 point) =>
            (Box with { Right = Box.Right + name.Offset.X + name.ActualSize.X }).Contains(point);
    }
}
