using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Routines;

namespace TessaSort.Shots;

/// <summary>The rainbow launcher's event, after so many wins. What it shows opens in second 8, when the menu stands.</summary>
static class LauncherPage
{
    const float Second = 8;

    /// <param name="seen">The wins that the player has seen counted.</param>
    public static void Show(Device device, int wins, int seen, Func<Game, UIView>? open = null)
    {
        device.Preferences.SetInt("Level", 110);
        device.Preferences.SetInt("NextSpinUnlock", 130);
        int step = new[] { 3, 6, 10 }.Count(needed => needed <= wins) - 1;
        device.Preferences.SetText(
            "RainbowLauncherEvent",
            $$"""
            {"StateId": 4, "CurrentLevelsCompletedCount": {{wins}}, "StepIndex": {{step}},
             "ViewSaveData": {"LastSeenLevelsCompletedCount": {{seen}}, "MMIconLastSeenLevelsCount": {{seen}} } }
            """
        );
        var game = new Game(device);
        var root = device.World.Root;
        root.After(Second - 0.5f, () => root.FindAll<UIView>().ToList().ForEach(view => view.Close()));
        if (open is not null)
            root.After(Second, () => UIView.Open(() => open(game)));
    }
}
