/*
 * Builds a game whose card album stands at a chosen stage. Begin fills the preferences, makes the
 * Game, sets the album's rules and saves a made-up user with the wanted cards, then returns the
 * screens that listen to the system. OpenShop rests on Begin and opens the shop a little later.
 * The order matters, since later steps read what earlier ones have stored.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Screens;
using static TessaSort.Collections.CollectionEventMacroState;

namespace TessaSort.Shots;

/// <summary>The album, as far as a player may be with it.</summary>
static class AlbumPage
{
    const int Day = 86_400;

    /// <param name="cards">How many he has of each set, from the first on.</param>
    /// <param name="claimed">How many of the full sets he has taken.</param>
    /// <param name="stars">With which he goes into its shop.</param>
    public static AlbumScreens Begin(
        Device device,
        int[] cards,
        int claimed = 0,
        CollectionEventMacroState state = Active,
        int playCount = 1,
        int level = 60,
        int stars = 128,
        bool hasHeader = false
    )
    {
        // These documents go into the preferences before the Game is made from the same device, so
        // that they are there when it begins.
        foreach (string key in new[] { "CollectionsStoreConfig", "CollectionsOffersConfig", "CollectionsDailyDealsConfig" })
            device.Preferences.SetText(key, File.ReadAllText(Assets.PathOf($"remote/{key}.json")));
        device.Preferences.SetInt("Level", level);
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        var game = new Game(device);
        if (hasHeader)
            device.World.Root.Add(new GlobalView(game.Economy));
        var system = game.Collections.CollectionsSystem;
        string rules = File.ReadAllText(Assets.PathOf("remote/CollectionConfig.json"));
        system.CollectionConfig.RemoteJsonVariable.SetValue(rules);
        // Set after the rules, so that a start 60 days back is laid over what they say.
        system.CollectionConfig.Data.StartTimeEpoch = ServerTime.NowEpoch - 60 * Day;
        var album = ToyTown.Album;
        var user = new CollectionsUserData
        {
            Name = album.DisplayName,
            State = state,
            PlayCount = playCount,
            Stars = stars,
            JoinDate = ServerTime.NowEpoch,
        };
        // Zip stops at the shorter list, so sets without a number get no cards. Of the others he
        // has the cards with the fewest stars, as many as the number says.
        foreach (var (set, count) in album.Sets.Zip(cards))
        {
            // The best one stands in the middle, and is hard to get.
            foreach (var (place, card) in set.Cards.OrderBy(static card => card.Stars).Take(count).Index())
                user.Cards.Add(
                    new()
                    {
                        CardName = card.DisplayName,
                        Count = 1 + place % 3,
                        HasSeen = count == set.Cards.Count || place != count - 1,
                    }
                );
            // Full sets are marked as taken in the album's order until the wanted number is
            // reached. Sets that are not complete are passed over and do not count.
            if (set.IsSetComplete(user) && user.SetsClaimed.Count < claimed)
                user.SetsClaimed.Add(set.Id);
        }
        system.SaveUserData(user);
        system.CollectionFtueShown.SetValue(true);
        // Read after the user is saved, since the progress comes from his cards. What he saw last
        // lies a tenth behind it: 0.45 for a progress of 0.5.
        system.CollectionLastSeenProgress.SetValue(0.9f * system.CollectionProgress);
        return (AlbumScreens)system.ViewListener!;
    }

    /// <summary>The shop that belongs to it.</summary>
    public static AlbumScreens OpenShop(Device device, int stars, bool isFull = false)
    {
        int[] cards = isFull ? [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9] : [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0];
        var screens = Begin(device, cards, isFull ? 12 : 2, isFull ? Complete : Active, stars: stars, hasHeader: true);
        screens.Shop.Offers.ActivateCollectorsGiftOffer();
        // The half second lets the caller change the deals through the returned screens before the
        // shop opens.
        device.World.Root.After(0.5f, screens.Shop.Open);
        return screens;
    }
}
