using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.LiveOps;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>The tower of the level streak, as the player finds it.</summary>
static class StreakPages
{
    /// <param name="chests">How many he has reached.</param>
    /// <param name="steps">How many levels he has won since the last one.</param>
    /// <param name="seen">The step on which he has seen himself last, if it was another one.</param>
    public static LevelStreakSystem Show(
        Device device,
        int chests,
        int steps,
        int? seen = null,
        string owed = "",
        LevelStreakEventMacroState state = LevelStreakEventMacroState.Active
    )
    {
        string rules = File.ReadAllText(Assets.PathOf("remote/LevelStreakConfig.json"));
        device.Preferences.SetInt("Level", 120);
        device.Preferences.SetInt("LifetimeBestStreakCount", 34);
        device.Preferences.SetText("LevelStreakConfig", rules);
        int end = (int)device.World.Clock.Calendar.AddHours(52).ToUnixTimeSeconds();
        device.Preferences.SetText(
            "LevelStreakEvent",
            $$"""
            {
              "Run": {{end}}, "StreakEventState": {{(int)state}}, "StreakLastTime": {{end}}, "StreakCheckPointIndex": {{chests}},
              "StreakCountForCheckPoint": {{steps}}, "Owed": {{{owed}}}, "Rules": {{rules}}
            }
            """
        );
        var game = new Game(device);
        var system = game.LiveOps.LevelStreakSystem;
        system.Saw(seen ?? system.UserData.StreakCount);
        // Not before the game has opened its curtain.
        device.World.Root.After(
            1,
            () => UIView.Open(() => new StackStreakEventPopup(system, new AvatarCard(game.Social.UserProfileAvatars).Init()))
        );
        return system;
    }
}
