/*
 * Shows a named number that can be typed or stepped, with both ways going through one setter that
 * clamps to the range. The number itself stays with the caller: after an entry or a step, Refresh
 * asks _get again and shows what it returns, so a clamped value corrects the field.
 */
using System.Globalization;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>A number with its name: stepped, or typed. It is held within its range when the designer is done with it.</summary>
sealed class EditorHexProperty : Widget
{
    public const float Height = 116;

    readonly Func<int> _get;
    readonly Action<int> _set;
    readonly TextField _field;

    /// <summary>
    /// The getter must work already, since the constructor ends with Refresh. Least may not be
    /// above Most, or Math.Clamp throws at the first change.
    /// </summary>
    public EditorHexProperty(string name, Func<int> get, Action<int> set, (int Least, int Most) range)
    {
        (_get, _set) = (get, value => set(Math.Clamp(value, range.Least, range.Most)));
        (Anchor, Size) = (Anchor.FillMiddle, new(0, Height));
        // A lone minus is accepted, so that a negative number can be begun; Take reads it as 0 if
        // nothing follows.
        _field = new()
        {
            Size = new(190, 100),
            Rounding = 36,
            TextSize = 50,
            MostLength = 7,
            SelectsAll = true,
            Accepts = text => text is "-" || int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _),
            Entered = Take,
            FocusChanged = isFocused =>
            {
                if (!isFocused)
                    Take();
            },
        };
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Text = name,
                Style = new(46, Palette.Current.Card.Ink) { Align = Align.Left },
                MostWidth = 300,
            }
        );
        Add(
            new Row
            {
                Anchor = Anchor.Right,
                Spacing = 12,
                Children = [Step("−", -1), _field, Step("+", 1)],
            }
        );
        Refresh();
    }

    /// <summary>Shows the number as it is now.</summary>
    public void Refresh()
    {
        string text = _get().ToString(CultureInfo.InvariantCulture);
        if (_field.Text != text)
            _field.Text = text;
    }

    void Take()
    {
        // What is no number counts as none.
        if (!int.TryParse(_field.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value))
            value = 0;
        // Leaving the field without a change makes no edit.
        if (value != _get())
            _set(value);
        // With a range of 0 to 3, a typed 9 is set as 3, and the field has to be brought back from
        // 9.
        Refresh();
    }

    Button Step(string sign, int by) =>
        new()
        {
            Size = new(96, 104),
            Rounding = 36,
            Lip = 10,
            Tone = Palette.Current.Blue,
            Text = sign,
            TextSize = 60,
            Clicked = () =>
            {
                // At the end of the range the same number is set again: 20 + 1 is clamped to 20.
                _set(_get() + by);
                Refresh();
            },
        };
}
