/*
 * Tests the tags that Lettering reads inside a text, such as those for weight, size, colour, links
 * and line breaks. Each check lays out a marked text and compares its size with that of a plain
 * text styled by hand. Malformed tags must stay visible as ordinary letters, and text passed
 * through Lettering.Literal must lose neither brackets nor letters.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Tests.Pictures;

public sealed class MarkupTests
{
    static readonly TextStyle Style = new(50, Color.Black) { IsHeavy = false };

    /// <summary>
    /// An unclosed tag holds to the end, a closing tag without a beginning vanishes, and the inner
    /// of two sizes wins. A percentage counts from the style: 200% of 50 gives 100.
    /// </summary>
    [Theory]
    [InlineData("<b>Go</b>", "Go", 50, true)]
    [InlineData("<size=100>Go</size>", "Go", 100, false)]
    [InlineData("<SIZE=200%><b>Go", "Go", 100, true)]
    [InlineData("<size=100><b>Go</size></b>", "Go", 100, true)]
    [InlineData("<size=20><size=100>Go</size></size>", "Go", 100, false)]
    [InlineData("<color=#FF0000>Go</color>", "Go", 50, false)]
    [InlineData("<link=\"there\">Go</link>", "Go", 50, false)]
    [InlineData("Go<br>on<br/>!", "Go\non\n!", 50, false)]
    [InlineData("Go</b></size>", "Go", 50, false)]
    [InlineData("Go<b></b>", "Go", 50, false)]
    public void Tags_change_the_words_they_hold(string text, string shown, float size, bool isHeavy)
    {
        Assert.Equal(new Lettering(shown, new(size, Color.Black) { IsHeavy = isHeavy }).Size, new Lettering(text, Style).Size);
    }

    [Theory]
    [InlineData("I <3 you, 1 < 2")]
    [InlineData("<wrong>a</wrong><>")]
    [InlineData("<size=>a<size=big>b<size=99999>c<size=-1>d<size>")]
    [InlineData("<color=red>a<color=#12345>b<color=#GGGGGG>c<link=>d<b=1>")]
    [InlineData("a<b")]
    [InlineData("a</")]
    [InlineData("<")]
    public void What_is_no_tag_is_shown_as_it_stands(string text)
    {
        // Both brackets are equally wide, and the other one never begins a tag.
        Assert.Equal(new Lettering(text.Replace('<', '>'), Style).Size, new Lettering(text, Style).Size);
    }

    [Theory]
    [InlineData("<b>Bo</b>")]
    [InlineData("<size=400>Bo")]
    [InlineData("<link=https://bo.invalid>Bo</link>")]
    [InlineData("Bo<br>Bo<lt>")]
    [InlineData("Bo\r\nBo\u2028<")]
    public void A_literal_text_is_shown_letter_by_letter_in_one_line(string name)
    {
        // Builds what should be seen: control characters and the line separator become one blank
        // each, so "\r\n" gives two, and brackets are swapped for their equally wide twins.
        string plain = string.Concat(
            name.Select(letter =>
                letter == '<' ? '>'
                : char.IsControl(letter) || letter == '\u2028' ? ' '
                : letter
            )
        );
        var lettering = new Lettering(Lettering.Literal(name), Style);
        Assert.Equal(new Lettering(plain, Style).Size, lettering.Size);
        // The middle of the text would lie on a link if the link tag had been obeyed.
        Assert.Null(lettering.LinkAt(lettering.Size / 2));
        var label = new Label
        {
            Text = name,
            IsLiteral = true,
            Style = Style,
            MostWidth = 30,
        };
        // The label may be just 30 wide, yet its height must stay within 1.2 * 50 = 60, too little
        // for two lines of this style.
        Assert.InRange(label.Size.Y, 1, 1.2f * Style.Size);
    }
}
