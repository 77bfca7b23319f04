using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Tests.Pictures;

public sealed class ArtTests
{
    [Fact]
    public void Missing_art_is_reported_once_and_shows_nothing()
    {
        var reports = new List<LogLine>();
        Log.Written += reports.Add;
        using var first = new Art("no-such-art").Bake(1);
        using var second = new Art("no-such-art") { IsGrey = true }.Bake(1);
        Log.Written -= reports.Add;

        Assert.Single(reports, line => line.Message.Contains("no-such-art"));
        Assert.All(second.Pixels, pixel => Assert.Equal(0, pixel.Alpha));
    }
}
