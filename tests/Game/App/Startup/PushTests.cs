/*
 * Checks the token and topics by which a device is reached, and what becomes of a push message
 * that arrives. Both tests run the whole game and use its embedded push service to renew a token
 * or deliver a message. What the game makes of it is read from the stored values, or from a list
 * to which a link listener and two events write.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class PushTests
{
    [Fact]
    public void A_device_is_reachable_by_a_fresh_token_and_by_its_topics()
    {
        Game game = null!;
        using var player = new Player(device =>
        {
            // The region of the language becomes the topic "country_at" below.
            device.Language = "de-AT";
            return game = new(device);
        });
        player.Wait(2);
        string token = game.Remote.FirebaseMessagingToken.UserPushNotificationToken;
        Assert.Equal(32, token.Length);
        player.Restart();
        player.Wait(2);
        Assert.Equal(token, game.Remote.FirebaseMessagingToken.UserPushNotificationToken.Value);
        Assert.Equal("""{"UserTopics":["global","country_at"]}""", game.Remote.FirebaseMessagingToken.UserPushNotificationTopics.Value);
        ((EmbeddedPushMessages)game.Remote.Outside.Push).Renew("another");
        Assert.Equal("another", game.Remote.FirebaseMessagingToken.UserPushNotificationToken.Value);
        player.Time.Calendar += TimeSpan.FromHours(25);
        player.Restart();
        player.Wait(2);
        // "another" has 7 characters, so a length of 32 shows that the token was replaced after 25
        // hours. The restart without a delay above kept it.
        Assert.Equal(32, game.Remote.FirebaseMessagingToken.UserPushNotificationToken.Value.Length);
    }

    [Fact]
    public void A_message_is_reported_later_and_its_links_go_to_whoever_follows_them()
    {
        Game game = null!;
        using var player = new Player(device => game = new(device));
        player.Wait(1);
        List<string> heard = [];
        game.Remote.DeepLinkSystem.DeepLinkListeners.Add(new Follower(heard));
        AnalyticsEvents.NotificationReceived += (_, name) => heard.Add(name);
        FirebaseInit.NotificationOpened += (_, name) => heard.Add("opened");
        // Only the first value may reach the follower. "/hello" is the hard one, since Uri takes
        // it for an absolute file path on Unix.
        var data = new Dictionary<string, string>
        {
            ["link"] = "https://gifts.example/1",
            ["text"] = "hello",
            ["more"] = "/hello",
        };
        ((EmbeddedPushMessages)game.Remote.Outside.Push).Deliver(new("us", "Daily Bonus", "Come!", data, WasOpened: true));
        // After 19 seconds only the link has been followed. The reports come by second 21, with
        // the title in small letters behind "push_".
        player.Wait(19);
        Assert.Equal(["gifts.example"], heard);
        player.Wait(2);
        Assert.Equal(["gifts.example", "push_daily bonus", "opened"], heard);
    }

    sealed class Follower(List<string> heard) : DeeplinkListener
    {
        /// <summary>
        /// "gifts" is enough to be given links to the host "gifts.example".
        /// </summary>
        public override string GetHost() => "gifts";

        public override void DeeplinkOpened(Uri uri) => heard.Add(uri.Host);
    }
}
