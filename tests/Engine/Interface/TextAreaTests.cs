/*
 * Checks a text area that breaks its lines and takes no more text than it has room for. Each test
 * taps the one shared area to give it the caret, then types through the player or straight through
 * the keyboard of its device. Edit keys move the caret, and the text afterwards tells where it
 * stood.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Engine.Tests.Interface;

public sealed class TextAreaTests
{
    readonly TextArea _area = new() { Size = new(600, 300), TextSize = 50 };

    [Fact]
    public void It_breaks_its_lines_and_is_written_in_anywhere()
    {
        using var player = Stage.Show(_area);
        player.Tap(_area);
        // Its last word stands alone in the third line.
        player.Type("The first line is long enough for a second one");
        player.Device.Keyboard.Press(EditKey.Up);
        player.Type("|");
        Assert.Contains("enoug|h", _area.Text);
        // The plain Down has to drop what this selects, or the typed mark would replace it instead
        // of ending the text.
        player.Device.Keyboard.Press(EditKey.Up, selects: true);
        player.Device.Keyboard.Press(EditKey.Down);
        player.Device.Keyboard.Press(EditKey.Down);
        player.Type("!");
        Assert.EndsWith("one!", _area.Text);
        // A finger on the upper left corner.
        player.Tap(new System.Numerics.Vector2(-250, 90));
        player.Type("#");
        Assert.StartsWith("#The", _area.Text);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Of_a_text_that_comes_at_once_it_takes_the_beginning()
    {
        using var player = Stage.Show(_area);
        player.Tap(_area);
        // The numbers make 1091 characters, far more than fit; what is kept must be an unbroken
        // beginning of them.
        string words = string.Join(' ', Enumerable.Range(1, 300));
        player.Device.Keyboard.Type(words);
        Assert.InRange(_area.Text.Length, 20, 80);
        Assert.StartsWith(_area.Text, words);
        // The area is full by now, so typing at its start must not make it grow past its room.
        player.Device.Keyboard.Press(EditKey.Start);
        player.Device.Keyboard.Type(words);
        Assert.InRange(_area.Text.Length, 20, 80);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void It_cuts_no_letter_of_it_in_two()
    {
        // Three emoji held together by joiners are one letter to the reader but eight chars in the
        // string.
        const string letter = "👨‍👩‍👧";
        const string rest = "iiiiiiiiiiiiiiiiiii 🐸";
        using var player = Stage.Show(_area);
        player.Tap(_area);
        player.Type($"i{rest}");
        player.Device.Keyboard.Press(EditKey.Start);
        player.Device.Keyboard.Press(EditKey.Right);
        // The letters go in between the first i and the rest, so the cut falls amid the text.
        // Taking the whole letters out again must give the old text; half a letter would be left
        // over, and a lost frog would be missed.
        player.Device.Keyboard.Type(string.Concat(Enumerable.Repeat(letter, 90)));
        Assert.StartsWith($"i{letter}", _area.Text);
        Assert.Equal($"i{rest}", _area.Text.Replace(letter, ""));
        Assert.Empty(player.Errors);
    }

    [Theory]
    [InlineData("mmmm ")]
    [InlineData("mmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmmm")]
    [InlineData("どうぞ")]
    public void It_takes_what_it_has_room_for(string words)
    {
        using var player = Stage.Show(_area);
        player.Tap(_area);
        // The words break at spaces, are longer than a line, or have no spaces at all; each kind
        // must stop at the room there is.
        for (int i = 0; i < 40; i++)
            player.Type(words);
        Assert.InRange(_area.Text.Length, 20, 80);
        player.Device.Keyboard.Press(EditKey.Back);
        player.Device.Keyboard.Press(EditKey.SelectAll);
        player.Device.Keyboard.Press(EditKey.Delete);
        Assert.Equal("", _area.Text);
        Assert.Empty(player.Errors);
    }
}
