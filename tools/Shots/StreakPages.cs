/*
 * Fills a table of named pages, each an action that brings a device into one state of the level
 * streak once it is run; adding a page starts nothing. The actions go through Play, which writes
 * the saved state into the preferences and only then creates the game on the same device. Show
 * builds on Play and opens the popup with the tower one second later. Further steps, such as a tap
 * or the info view, hang on timers that must fire after that second.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.LiveOps;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>The tower of the level streak, as the player finds it.</summary>
static class StreakPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["streak"] = device => Show(device, chests: 3, steps: 6);
        pages["streak-button"] = device =>
        {
            // Goes to Play and not to Show, so no tower is opened here. After seven seconds
            // whatever is open is closed, which leaves the screen behind it.
            Play(device, chests: 3, steps: 4);
            device.World.Root.After(7, device.World.Root.CloseAll);
        };
        pages["streak-low"] = device => Show(device, chests: 0, steps: 2);
        pages["streak-winter"] = device => Show(device, chests: 3, steps: 6, theme: GameEventTheme.Christmas);
        pages["streak-top"] = device => Show(device, chests: 12, steps: 7);
        pages["streak-invite"] = device => Show(device, 0, 0, state: LevelStreakEventMacroState.InvitePending);
        // The player joins in the third second.
        pages["streak-drop"] = device =>
        {
            Show(device, 0, 0, state: LevelStreakEventMacroState.InvitePending);
            // The popup opens after one second, so at two Find can meet it. The last button found
            // is the one clicked; another button placed after it would change what this page does.
            device.World.Root.After(2, () => device.World.Root.Find<StackStreakEventPopup>()!.FindAll<Button>().Last().Clicked!());
        };
        pages["streak-info"] = device =>
        {
            Show(device, chests: 3, steps: 6);
            device.World.Root.After(1.5f, () => UIView.Open(() => new StackStreakInfoView()));
        };
        pages["streak-climb"] = device => Show(device, chests: 2, steps: 0, seen: 8, owed: "\"10\": 1");
        pages["streak-fall"] = device => Show(device, chests: 3, steps: 0, seen: 22);
        pages["streak-done"] = device => Show(device, chests: 13, steps: 0, seen: 97, owed: "\"90\": 11, \"100\": 12");
        pages["streak-end"] = device =>
            Show(device, chests: 5, steps: 2, owed: "\"23\": 3, \"30\": 4", state: LevelStreakEventMacroState.Inactive);
    }

    /// <param name="chests">How many he has reached.</param>
    /// <param name="steps">How many levels he has won since the last one.</param>
    /// <param name="seen">The step on which he has seen himself last, if it was another one.</param>
    static void Show(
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
        // Without a value for seen the current count is taken, so the step last seen and the
        // present one agree. A value such as 8 makes them differ.
        system.Saw(seen ?? system.UserData.StreakCount);
        // Not before the game has opened its curtain.
        device.World.Root.After(
            1,
            () => UIView.Open(() => new StackStreakEventPopup(system, new AvatarCard(game.Social.UserProfileAvatars).Init()))
        );
    }

    /// <summary>A game in which he is so far.</summary>
    static Game Play(
        Device device,
        int chests,
        int steps,
        string owed = "",
        LevelStreakEventMacroState state = LevelStreakEventMacroState.Active,
        GameEventTheme theme = GameEventTheme.Default
    )
    {
        string rules = Document("LevelStreakConfig");
        device.Preferences.SetInt("Level", 120);
        // The wheel does not open by itself yet.
        device.Preferences.SetInt("NextSpinUnlock", 132);
        device.Preferences.SetInt("LifetimeBestStreakCount", 34);
        device.Preferences.SetText("LevelStreakConfig", rules);
        // The pending invitation leaves this key as it is; the other states write 0.
        if (state != LevelStreakEventMacroState.InvitePending)
            device.Preferences.SetInt("CanShowStreakRushFTUE", 0);
        int end = (int)device.World.Clock.Calendar.AddHours(52).ToUnixTimeSeconds();
        // With two dollar signs a value stands in two braces, and a single brace is plain JSON.
        // Around owed there are three, one of JSON and two of the value, so owed holds only the
        // inside of an object: "10": 1 becomes {"10": 1}. The rules go in unquoted and must be
        // JSON themselves.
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
