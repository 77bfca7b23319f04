using TessaSort.Engine.Drawing;
using TessaSort.Engine.Play;

namespace TessaSort.Shots.Tests;

/// <summary>Every screen, cell and level that can be drawn comes up and lives for a while without an error.</summary>
public sealed class PagesTests
{
    public static TheoryData<string> Names => [.. Pages.All.Keys];

    [Theory, MemberData(nameof(Names))]
    public void A_page_shows_itself(string name)
    {
        using var player = new Player(device =>
        {
            Pages.All[name](device);
            return null;
        });
        player.Wait(3);

        var list = new DrawList();
        list.Collect(player.World);
        Assert.NotEqual(0, list.Steps.Length);
        Assert.Empty(player.Errors);
    }
}
