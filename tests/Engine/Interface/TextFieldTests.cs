/*
 * Checks a text field of one line: the caret, selecting, copying, the limit on length, and which
 * field gets the keys. The long theory plays a script of keys and then types a bar, so that the
 * text itself shows where the caret stands. The other tests put the caret with taps and drags, and
 * a field must be tapped before it takes any typing.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Engine.Tests.Interface;

public sealed class TextFieldTests
{
    /// <summary>
    /// One letter to the reader but eight chars. After 12345678 only four chars of the twelve are
    /// free, so it is refused whole; Back likewise removes it whole.
    /// </summary>
    const string Family = "\U0001F468\u200D\U0001F469\u200D\U0001F467";

    /// <summary>
    /// In the full 123456789abc with the caret before c, d is refused, Back takes b, and e then
    /// fits: 123456789ae|c.
    /// </summary>
    readonly TextField _field = new() { MostLength = 12 };

    // Keys are separated by spaces; what is none is typed.
    [Theory]
    [InlineData("Robin", "Robin|")]
    [InlineData("Robin Left Left x", "Robx|in")]
    [InlineData("Robin Start Delete r", "r|obin")]
    [InlineData("Robin Back Back Back Back Back Back a", "a|")]
    [InlineData("Robin +Left +Left Left x", "Robx|in")]
    [InlineData("Robin +Left +Left x", "Robx|")]
    [InlineData("Robin SelectAll Cut Paste Paste", "RobinRobin|")]
    [InlineData("Robin Start +Right +Right Copy End Paste", "RobinRo|")]
    [InlineData("Robin Copy Paste", "Robin|")]
    [InlineData("123456789 abcdef", "123456789abc|")]
    [InlineData("123456789abc Left d Back e", "123456789ae|c")]
    [InlineData("a" + Family + "b Left Back", "a|b")]
    [InlineData("12345678" + Family, "12345678|")]
    [InlineData("<b>1</b> Left Left x", "<b>1</x|b>")]
    [InlineData("e\u0301 Back", "|")]
    [InlineData("\u05E9\u05DC\u05D5\u05DD Left Back", "\u05E9\u05DC|\u05DD")]
    [InlineData("a\u0007\r\nb\u202Ec\n", "a bc|")]
    public void What_is_typed_stands_where_the_caret_is(string keys, string expected)
    {
        using var player = Stage.Show(_field);
        // The test plays the clipboard: it keeps what the field copies, and Paste types it back.
        // Copy with nothing selected leaves it empty, so that Paste adds nothing.
        string clipboard = "";
        player.Device.TextCopied += text => clipboard = text;
        // The field has not been tapped yet, so none of this may turn up in its text.
        player.Type("nobody hears this");
        player.Tap(_field);
        // A leading plus means that the key selects. Digits are ruled out because TryParse also
        // takes a number for an enum value, and 123456789 would be pressed instead of typed.
        foreach (string key in keys.Split(' '))
            if (Enum.TryParse(key.TrimStart('+'), out EditKey edit) && !char.IsDigit(key[0]))
                player.Device.Keyboard.Press(edit, selects: key[0] == '+');
            else
                player.Device.Keyboard.Type(key == "Paste" ? clipboard : key);
        player.Frame();
        // The text is kept before the bar goes in, and the limit then rises by one so that a full
        // field still takes the bar.
        string text = _field.Text;
        // Where the next letter goes.
        _field.MostLength++;
        player.Type("|");
        Assert.Equal((expected, expected.Remove(expected.IndexOf('|'), 1)), (_field.Text, text));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_number_is_replaced_by_what_is_typed_and_mended_after_a_second_tap()
    {
        var number = new TextField { Text = "200", SelectsAll = true };
        using var player = Stage.Show(number);
        player.Tap(number);
        player.Type("41");
        // The first tap selected the whole 200, so 41 replaced it. This second one only puts the
        // caret behind the 1, and the 0 makes 410.
        player.Tap(new System.Numerics.Vector2(400, 0));
        player.Type("0");
        Assert.Equal("410", number.Text);
    }

    [Fact]
    public void A_finger_puts_the_caret_and_selects_also_in_a_text_that_is_longer_than_the_field()
    {
        _field.MostLength = 200;
        using var player = Stage.Show(_field);
        _field.Text = "Robin";
        player.Tap(new System.Numerics.Vector2(-400, 0));
        player.Type("a");
        player.Drag(new System.Numerics.Vector2(-400, 0), new(400, 0));
        Assert.Equal("aRobin", _field.Selected);
        // The 120 digits replace the selected aRobin and are wider than the field, which has to
        // move its text along to keep the caret in view.
        player.Type(string.Concat(Enumerable.Repeat("0123456789", 12)));
        // Its end is to be seen now.
        player.Tap(new System.Numerics.Vector2(400, 0));
        player.Type("!");
        Assert.EndsWith("89!", _field.Text);
        Assert.StartsWith("0123", _field.Text);
    }

    [Fact]
    public void Only_the_field_that_was_tapped_last_and_can_be_seen_is_written_in()
    {
        var other = new TextField { Offset = new(0, 300) };
        using var player = Stage.Show(_field, other);
        player.Tap(_field);
        player.Type("a");
        player.Tap(other);
        player.Type("b");
        // Hiding the field takes the caret from it, and showing it again does not give it back, so
        // both c and d go nowhere.
        other.Visible = false;
        player.Type("c");
        other.Visible = true;
        player.Type("d");
        Assert.Equal(("a", "b"), (_field.Text, other.Text));
        player.Tap(_field);
        // The field goes while it has the caret, and the next key must not reach it or raise an
        // error.
        _field.Destroy();
        player.Type("e");
        Assert.Empty(player.Errors);
    }
}
