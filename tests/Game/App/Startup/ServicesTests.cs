/*
 * Makes one service fail at its start with a key that is taken twice, and checks that the loading
 * screens still go within ten seconds and that the failure is recorded once.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class ServicesTests
{
    [Fact]
    public void A_service_that_cannot_start_keeps_nobody_waiting()
    {
        using var player = new Player(device =>
        {
            var game = new Game(device);
            // Two values under one key cannot be handed over.
            game.Remote.FirebaseRemoteData.Add("CacheExpirationSecond", game.App.Level);
            return game;
        });
        player.WaitUntil(() => player.World.Root.FindAll<Loading>().All(loading => !loading.IsActive), 10);
        Assert.Contains("Firebase does not start", Assert.Single(player.Errors).Message);
    }
}
