/*
 * Shows one debugger option as a row, its name on the left and a control for its kind on the
 * right. ControlOf returns the control together with the function that puts a value into it, and
 * Frame calls that function with what Get returns. So the control follows the stored value,
 * whoever has changed it. The option must have a getter, which DebugPanel checks before it makes a
 * row.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>A value as it is now: flags are switched, numbers stepped or typed.</summary>
sealed class DebugValue : Widget, IFrame
{
    readonly DebuggerOption _option;
    readonly Action<object> _show;

    public DebugValue(DebuggerOption option)
    {
        _option = option;
        Size = new(DebugPanel.Width, 110);
        var (control, show) = ControlOf(option);
        _show = show;
        control.Anchor = Anchor.Right;
        Add(control);
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Text = DebugPanel.Words(option.Name),
                Style = new(44, Palette.Current.Card.Ink) { Align = Align.Left },
                MostWidth = DebugPanel.Width - 30 - control.ActualSize.X,
                MostHeight = 110,
            }
        );
    }

    // Others change it too.
    void IFrame.Frame() => _show(_option.Get!());

    (Widget, Action<object>) ControlOf(DebuggerOption option)
    {
        // Asked before the missing setter, so a bool always gets a switch and has to bring a Set.
        if (option.Kind == typeof(bool))
        {
            var flag = new Switch { Changed = isOn => option.Set!(isOn) };
            return (flag, value => flag.IsOn = (bool)value);
        }
        if (option.Set is null)
        {
            var text = new Pill { Size = new(480, 96), TextSize = 44 };
            return (text, value => text.Text = $"{value}");
        }
        // Its text is empty until the first Frame fills it in. A tap opens the pad for typing.
        var number = Key("", 230, () => World.Root.Add(new NumberPad(option)));
        var row = new Row { Spacing = 16, Children = [Key("−", 110, () => Step(-1)), number, Key("+", 110, () => Step(1))] };
        // Each outer key takes its 110 and a gap of 16, which makes 230 + 2 * 126 = 482.
        row.Size = new(230 + 2 * 126, 110);
        return (row, value => number.Text = Convert.ToString(value, CultureInfo.InvariantCulture)!);
    }

    /// <summary>
    /// Calculates in double and converts back, because Set takes a plain object and should get the
    /// option's own kind: an int 5 becomes 6.0 and then the int 6.
    /// </summary>
    void Step(int by) => _option.Set!(Convert.ChangeType(Convert.ToDouble(_option.Get!()) + by, _option.Kind));

    static Button Key(string text, float width, Action clicked) =>
        new()
        {
            Text = text,
            Tone = Palette.Current.Blue,
            TextSize = 50,
            Rounding = 40,
            Lip = 10,
            Size = new(width, 110),
            Clicked = clicked,
        };
}
