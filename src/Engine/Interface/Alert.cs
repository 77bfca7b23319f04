using System.Globalization;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A red spot at the corner of something, with the number of things that wait behind it. Nothing is shown for none.</summary>
public sealed class Alert : Card
{
    const float Height = 68;
    const float Rim = 6;

    readonly Label _number = new() { Style = new(42, Color.White) };

    public Alert()
    {
        Anchor = Anchor.TopRight;
        Pivot = new(0.5f);
        Size = new(Height);
        Rounding = Height / 2;
        Lip = 0;
        IsTouchable = false;
        var (top, bottom) = (Palette.Current.Red.Top, Palette.Current.Red.Bottom);
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Insets = new(Rim),
                Picture = new Surface(Height - 2 * Rim, Height / 2, top, bottom, default) { Lip = 0, Shadow = 0 },
            }
        );
        Add(_number);
        Visible = false;
    }

    public int Count
    {
        get;
        set
        {
            field = value;
            Visible = value > 0;
            _number.Text = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Something wants to be looked at that cannot be counted.</summary>
    public void Call()
    {
        Visible = true;
        _number.Text = "!";
    }
}
