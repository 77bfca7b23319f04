/*
 * Hands links to TextClickHandler.Open and collects what the device reports through PageOpened:
 * web and mail addresses must arrive, while file, script and schemeless ones must open nothing.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class TextClickHandlerTests
{
    [Theory]
    [InlineData("https://example.com/rules?a=1&b=2", true)]
    [InlineData("mailto:help@example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/env", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("rules", false)]
    public void Only_pages_and_letters_are_opened(string link, bool isOpened)
    {
        var opened = new List<string>();
        using var player = new Player(device =>
        {
            Statics.Begin(device);
            // OriginalString is the text as it was given, so it can be compared exactly with the
            // link.
            device.PageOpened += page => opened.Add(page.OriginalString);
            return null;
        });
        TextClickHandler.Open(link);
        Assert.Equal(isOpened ? [link] : [], opened);
    }
}
