/*
 * Puts one album configuration into a device's documents before a game starts, and then makes the
 * running game read it. Begin also stores an active first play, but leaves user data that already
 * have a name alone, so that a second start on the same device goes on with the same cards.
 */
using TessaSort.Collections;
using TessaSort.Engine;

namespace TessaSort.Tests.Collections;

/// <summary>An album for a game under test.</summary>
static class Albums
{
    /// <summary>From the beginning of time to its end.</summary>
    public const string Endless = """
        {"IsEnabled": true, "IsFeatureEnabled": true, "Duration": 2147483647, "Type": "Artisan", "Tier1Data": {
          "SetRewards": [{"Amount": 1, "Type": "Hammer"}, {"Amount": 2, "Type": "Hammer"}],
          "CompletionRewards": [{"Amount": 500, "Type": "Coins"}]}}
        """;

    /// <summary>Starts a game whose player can be given cards.</summary>
    public static Game Start(Device device, int level = 1)
    {
        Documents.Give(device, "CollectionConfig", Endless);
        var game = Menus.Start(device, level);
        Begin(game);
        return game;
    }

    public static void Begin(Game game)
    {
        var album = game.Collections.CollectionsSystem;
        album.CollectionConfig.RemoteJsonVariable.SetValue(Endless);
        album.CollectionConfig.Init();
        // A name means that the album has been begun; saving here would replace its cards and
        // stars with an empty record.
        if (album.UserData.Name.Length == 0)
            album.SaveUserData(
                new()
                {
                    Name = "Artisan",
                    State = CollectionEventMacroState.Active,
                    PlayCount = 1,
                }
            );
    }
}
