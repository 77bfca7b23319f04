using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;

namespace TessaSort.Shots.Tests;

/// <summary>Every screen, cell and level that can be drawn comes up without an error and comes to rest.</summary>
public sealed class PagesTests
{
    public static TheoryData<string> Names => [.. Pages.All.Keys];

    [Theory, MemberData(nameof(Names))]
    public void A_page_shows_itself_and_then_stands_still(string name)
    {
        using var player = new Player(device =>
        {
            Pages.Find(name)!(device);
            return null;
        });
        player.Wait(MathF.Max(3, Pages.SecondOf(name)));

        var viewer = new Viewer(player.World);
        viewer.SeesNews();
        Assert.NotEqual(0, viewer.Seen.Steps.Length);
        // What moves without end costs the player's machine most of a core. Idle things breathe instead.
        if (!IsEverMoving(name))
            player.WaitUntil(() => !viewer.SeesNews());
        Assert.False(player.Device.Pointer.FindAnswerToEnter() is { } answer && HasPrice(answer), "Enter buys something.");
        // The pages of offers are closed by whoever shows them.
        if (!name.StartsWith("offer-page"))
            LeaveByKey(player);
        Assert.Empty(player.Errors);
    }

    /// <summary>What players see most has room for the longest words.</summary>
    [Theory]
    [InlineData("menu")]
    [InlineData("menu-full")]
    [InlineData("level")]
    [InlineData("level-won")]
    [InlineData("booster-new")]
    [InlineData("settings")]
    [InlineData("profile")]
    [InlineData("store-sections")]
    [InlineData("album")]
    [InlineData("album-set")]
    [InlineData("album-shop")]
    [InlineData("league")]
    [InlineData("offer-lives")]
    [InlineData("offer-tree")]
    public void All_its_words_can_be_read(string name)
    {
        Assert.Empty(Reader.FaultsOf(name, "de"));
        Assert.Empty(Reader.FaultsOf(name, "ru"));
    }

    // Whatever can be closed at its corner, Escape closes.
    static void LeaveByKey(Player player)
    {
        var close = player
            .World.Root.FindAll<Popup>()
            .SelectMany(static popup => popup.FindAll<RoundButton>())
            .LastOrDefault(static button => button.Icon == new Art("close"));
        if (!CanBePressed())
            return;
        player.Device.SetBack(true);
        player.Device.SetBack(false);
        player.Wait(1);
        Assert.False(CanBePressed(), "Escape does not lead out.");

        bool CanBePressed()
        {
            if (close is not { IsActive: true })
                return false;
            foreach (var view in player.World.Of<Views>().FromBelow.ToArray().Reverse())
                if (view.Hit(close.Middle) is { } hit)
                    return hit == close;
            return false;
        }
    }

    static bool HasPrice(Button button) =>
        button
            .FindAll<Label>()
            .Select(static label => label.Text)
            .Append(button.Text)
            .Any(static text => text.Contains('$') || int.TryParse(text.Replace(" ", ""), out _));

    static bool IsEverMoving(string name) => name is "menu" or "payment-wait" or "shapes" || name.StartsWith("loading");
}
