/*
 * Tests how Lettering breaks, shapes and measures text and when two letterings count as equal.
 * Expected sizes come from a second Lettering with the breaks or letters written out, so few fixed
 * measures are needed.
 */
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Tests.Pictures;

public sealed class LetteringTests
{
    static readonly TextStyle Style = new(50, Color.Black);

    [Theory]
    [InlineData("Stapel-|Sieg |im |Höchstgeschwindigkeitslauf!")]
    [InlineData("от |10\u00A0до |-5")]
    [InlineData("「タイル」は、|二倍に！")]
    [InlineData("レベルを|クリアして、|お知らせを|受け取ろう")]
    [InlineData("한국어 |문장")]
    public void Lines_break_where_the_script_allows(string text)
    {
        // A room of width 1 forces a break wherever one is allowed, and LeastSize at the style's
        // own size rules out shrinking instead. The expected text has a newline at each bar, the
        // tested one must find the same places unaided.
        var narrow = new Room(1, float.PositiveInfinity) { LeastSize = Style.Size };
        Assert.Equal(new Lettering(text.Replace('|', '\n'), Style).Size, new Lettering(text.Replace("|", ""), Style, narrow).Size);
    }

    [Fact]
    public void Letters_are_shaped_with_their_marks()
    {
        Assert.Equal(WidthOf("é"), WidthOf("e\u0301"));
        // A blank at the end adds nothing to the width, which the centring test relies on too.
        Assert.Equal(WidthOf("end"), WidthOf("end "));
    }

    [Theory]
    [InlineData("\uE123 \U0010FFFD")]
    [InlineData("漢字 ไทย עברית 👍🏽")]
    [InlineData("half \uD83D a pair")]
    [InlineData("\t\r\n\n\u200B")]
    public void Characters_that_no_typeface_has_do_no_harm(string text)
    {
        using var pixels = new Lettering(text, Style).Bake(1);
        Assert.True(pixels.Height > 50);
    }

    [Theory]
    [InlineData("Zoë Łukasz Ёлка", true)]
    [InlineData("Zoë \uE123", false)]
    public void It_is_known_which_letters_can_be_written(string text, bool canWrite) => Assert.Equal(canWrite, Lettering.CanWrite(text));

    [Fact]
    public void Centred_lines_are_about_equally_long()
    {
        float width = WidthOf("one two one two one two");
        var text = new Lettering("one two one two one two one two", Style, Room.Endless with { Width = width });
        // The room holds six words, so filling lines greedily would give six and two. The width of
        // four words shows a split into four and four.
        Assert.Equal(WidthOf("one two one two"), text.Size.X, 0.01f);
    }

    [Fact]
    public void Texts_that_look_alike_share_a_texture()
    {
        const string text = "one two one two";
        var open = new Lettering(text, Style);
        // This room is large enough to leave the text in one line, so it changes nothing. A width
        // of 250 does change the result.
        Assert.Equal(open, new Lettering(text, new(50, Color.Black), new(2000, 90)));
        Assert.NotEqual(open, new Lettering(text, Style, Room.Endless with { Width = 250 }));
        Assert.NotEqual(open, new Lettering(text, Style with { Color = Color.White }));
    }

    static float WidthOf(string text) => new Lettering(text, Style).Size.X;
}
