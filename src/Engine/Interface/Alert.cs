using System.Globalization;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>
/// A red spot at the corner of something, with the number of things that can be taken there for nothing. What is only new or unread has a
/// small one without a number, so that a number always means something.
/// </summary>
public sealed class Alert : Card
{
    const float Height = 68;
    const float Rim = 6;

    // Beside one with a number.
    const float DotSize = 0.6f;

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
            Show();
        }
    }

    /// <summary>There is something that the player has not looked at yet.</summary>
    public bool IsUnread
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    void Show()
    {
        Visible = Count > 0 || IsUnread;
        Scale = new(Count > 0 ? 1 : DotSize);
        _number.Text = Count > 0 ? Count.ToString(CultureInfo.InvariantCulture) : "";
    }
}
