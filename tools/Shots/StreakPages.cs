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
    public static void Show(
        Device device,
        int chests,
        int steps,
        int? seen = null,
        string owed = "",
        LevelStreakEventMacroState state = LevelStreakEventMacroState.Active,
        GameEventTheme theme = GameEventTheme.Default
    )
    {
        var game = Play(device, chests, steps, owed, state, theme);
        var system = game.LiveOps.LevelStreakSystem;
        system.Saw(seen ?? system.UserData.StreakCount);
        // Not before the game has opened its curtain.
        device.World.Root.After(
            1,
            () => UIView.Open(() => new StackStreakEventPopup(system, new AvatarCard(game.Social.UserProfileAvatars).Init()))
        );
    }

    /// <summary>A game in which he is so far.</summary>
    public static Game Play(
        Device device,
        int chests,
        int steps,
        string owed = "",
        LevelStreakEventMacroState state = LevelStreakEventMacroState.Active,
        GameEventTheme theme = GameEventTheme.Default
    )
    {
        string rules = File.ReadAllText(Assets.PathOf("remote/LevelStreakConfig.json"));
        device.Preferences.SetInt("Level", 120);
        // The wheel does not open by itself yet.
        device.Preferences.SetInt("NextSpinUnlock", 132);
        device.Preferences.SetInt("LifetimeBestStreakCount", 34);
        device.Preferences.SetText("LevelStreakConfig", rules);
        if (state != LevelStreakEventMacroState.InvitePending)
            device.Preferences.SetInt("CanShowStreakRushFTUE", 0);
        int end = (int)device.World.Clock.Calendar.AddHours(52).ToUnixTimeSeconds();
        device.Preferences.SetText(
            "LevelStreakEvent",
            $$"""
            {
              "Run": {{end}}, "StackStreakActiveThemeType": {{(int)theme}}, "StreakEventState": {{(int)state}},
              "StreakLastTime": {{end}}, "StreakCheckPointIndex": {{chests}}, "StreakCountForCheckPoint": {{steps}}, "Owed": {{{owed}}}, "Rules": {{rules}}
            }
            """
        );
        return new(device);
    }
}
