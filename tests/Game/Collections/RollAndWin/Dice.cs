using TessaSort.Engine;

namespace TessaSort.Tests.Collections;

/// <summary>Dice for a game under test.</summary>
static class Dice
{
    /// <summary>Starts a game whose player has an album, and is far enough.</summary>
    public static Game Start(Device device)
    {
        Documents.Silence(device, except: "CollectionConfig");
        Documents.Give(
            device,
            "GameOffersConfig",
            """{"MaxAllowedConsecutiveEventsCount": 3, "Offers": [{"What": {"Id": "Dice", "Type": "RollAndWin"}}]}"""
        );
        var game = Albums.Start(device, 120);
        game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(true);
        var config = game.Collections.RollAndWin.RollAndWinSystem.RemoteConfig;
        config.RemoteJsonVariable.SetValue(File.ReadAllText(Engine.Nodes.Assets.PathOf("remote/RollAndWinConfig.json")));
        config.Init();
        return game;
    }
}
