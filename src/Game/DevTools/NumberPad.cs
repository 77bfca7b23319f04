/*
 * Lets a designer type a value for one option: the keys only change the text in the display, and
 * OK parses that text, hands it to the option's setter and closes the pad.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>A number is typed, and counts once it is confirmed.</summary>
sealed class NumberPad : Popup
{
    // No number is longer than an int can hold.
    const int MostDigits = 9;

    const string Back = "←";

    readonly Pill _typed = new() { Size = new(700, 140) };

    public NumberPad(DebuggerOption option)
    {
        Order = int.MaxValue;
        Title = DebugPanel.Words(option.Name);
        TitleTone = Palette.Current.Dark;
        HasClose = true;
        var keys = new Grid { Columns = 3, Spacing = 24 };
        // An int gets a sign key, every other kind a decimal point in the same place.
        foreach (string key in (string[])["1", "2", "3", "4", "5", "6", "7", "8", "9", option.Kind == typeof(int) ? "−" : ".", "0", Back])
            keys.Add(
                new Button
                {
                    Text = key,
                    Tone = Palette.Current.Blue,
                    Size = new(216, 150),
                    Clicked = () => Type(key),
                }
            );
        Content =
        [
            _typed,
            keys,
            new Button
            {
                Text = "OK",
                Clicked = () =>
                {
                    // The key's minus is not the hyphen that the parser expects, so it is swapped
                    // first. Text that is no number, such as "1.2.3", leaves the option as it was,
                    // and the pad closes all the same.
                    if (double.TryParse(_typed.Text.Replace('−', '-'), CultureInfo.InvariantCulture, out double number))
                        option.Set!(Convert.ChangeType(number, option.Kind));
                    Close();
                },
            },
        ];
    }

    void Type(string key)
    {
        // On empty text Back cuts off nothing, as the range would otherwise be invalid. Sign and
        // point count towards the limit too.
        string text = _typed.Text;
        if (key == Back)
            _typed.Text = text[..^Math.Min(1, text.Length)];
        else if (text.Length < MostDigits)
            _typed.Text += key;
    }
}
