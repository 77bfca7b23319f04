/*
 * Checks that a message of the terms appears from its minimum level on, only after a restart, and
 * not again once it was shown.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class TOSTests
{
    [Fact]
    public void A_message_is_for_everybody_once_from_a_level_on()
    {
        // Made outside the delegate, so the level outlives the restarts while the terms are built
        // anew.
        var level = new Int(4);
        TOSSystem terms = null!;
        using var player = new Player(device =>
        {
            Statics.Begin(device);
            var config = new TOSRemoteConfig(new("TOSRemoteConfig", DBCollection.RemoteConfig));
            config.RemoteJsonVariable.SetValue("""{"Key": "terms-2", "MinLevel": 5, "IsEnabled": true}""");
            terms = new(config, level);
            terms.Init();
            return null;
        });
        level.SetValue(5);
        // Level 5 is enough, but the check within the same run must not bring the message up. The
        // restart does.
        terms.CheckTOS();
        Assert.False(terms.CanShowTOSView);
        player.Restart();
        Assert.True(terms is { CanShowTOSView: true, CanShowPopUp: true });
        terms.TOSShown();
        terms.CheckTOS();
        Assert.False(terms.CanShowTOSView);
        player.Restart();
        Assert.False(terms.CanShowTOSView);
    }
}
