/*
 * Follows new terms of service from the remote document to their buttons and past a restart. Both
 * the document and the local settings with the address of a page must be in place before the game
 * starts. Tapping the buttons opens that page and accepts the terms, after which they must not
 * come back.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Screens;

namespace TessaSort.Tests.Screens;

public sealed class TermOfServiceViewTests
{
    [Fact]
    public void New_terms_come_once_and_lead_to_the_pages_that_there_are()
    {
        Game game = null!;
        // 5400 characters, far more than a screen holds; the buttons must still lie within the
        // canvas.
        string much = string.Concat(Enumerable.Repeat("Read! ", 900));
        using var player = new Player(device =>
        {
            Documents.Give(
                device,
                "TOSRemoteConfig",
                $$"""{"Key": "may", "HeaderText": "News", "BodyText": "{{much}}", "IsEnabled": true, "ShowTermButtons": true, "ShowPrivacyButton": true}"""
            );
            File.WriteAllText(Path.Combine(device.DataFolder, "settings.json"), """{"TermsPage": "https://example.com/terms"}""");
            return game = Menus.Start(device, 5);
        });
        player.WaitUntil(() => player.World.Root.Find<TermOfServiceView>() is not null);
        player.Wait(0.5f);
        var pages = new List<Uri>();
        player.Device.PageOpened += pages.Add;
        var buttons = player.Find<TermOfServiceView>().FindAll<Button>().Where(button => button is { IsActive: true } and not RoundButton);
        // No button for privacy, although the document asks for it, because the settings name only
        // a page for the terms.
        Assert.Equal(["Terms of use", "Continue"], buttons.Select(button => button.Text));
        float edge = player.World.Screen.Canvas.Y / 2;
        Assert.All(buttons, button => Assert.InRange(button.Middle.Y, -edge, edge));
        // The query runs anew on each use, so the buttons are collected before a tap can change
        // the view.
        foreach (var button in buttons.ToArray())
            player.Tap(button);
        Assert.Equal([new("https://example.com/terms")], pages);
        player.KillAndRestart();
        player.WaitForMenu(5);
        Assert.Null(player.World.Root.Find<TermOfServiceView>());
        Assert.Empty(player.Errors);
    }
}
