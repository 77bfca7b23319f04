/*
 * Setting the count drives everything here: it shows or hides the badge, writes the number, widens
 * the pill to fit and, while active, gives it a punch.
 */
using System.Globalization;
using System.Numerics;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>How many of something there are, at the corner of what it belongs to. Nothing is shown for none.</summary>
public sealed class Badge : Card
{
    const float Height = 76;
    const float Rim = 6;

    readonly Widget _face = new()
    {
        Anchor = Anchor.Fill,
        Insets = new(Rim),
        Picture = new Groove(Height - 2 * Rim, Height / 2, Palette.Current.Dark.Bottom),
    };
    readonly Label _number = new() { Style = Palette.Current.Dark.Text(40) };

    public Badge()
    {
        Anchor = Anchor.TopRight;
        Pivot = new(0.5f);
        Size = new(Height);
        Rounding = Height / 2;
        Lip = 0;
        Add(_face);
        _face.Add(_number);
        Visible = false;
    }

    public int Count
    {
        get;
        set
        {
            // A first 0 ends here, which is why the constructor hides the badge itself.
            if (field == value)
                return;
            field = value;
            Visible = value > 0;
            _number.Text = value.ToString(CultureInfo.InvariantCulture);
            // Reads the width of the text just written, so it must follow it: 20 wide needs 64 and
            // stays a circle of 76, 60 wide makes 104.
            Size = new(MathF.Max(Height, _number.Size.X + 44), Height);
            if (IsActive)
                this.PunchScale(new Vector3(0.25f), 0.3f);
        }
    }
}
