/*
 * Registers pages that show the launcher's event at different points of its progress. Show writes
 * the saved state into the preferences before it makes the Game, so that the game starts from it,
 * and then works by the clock: open views are closed at 7.5 seconds and the page's own view opens
 * at 8. The factories run only then, so they can use the finished game and look for nodes in the
 * menu.
 */
using TessaSort.App;
using TessaSort.Level;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>The rainbow launcher's event, after so many wins. What it shows opens in second 8, when the menu stands.</summary>
static class LauncherPages
{
    const float Second = 8;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["launcher"] = device => Show(device, wins: 4, seen: 4, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher));
        pages["launcher-won"] = device =>
            Show(device, wins: 6, seen: 2, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher));
        // More wins seen than there are now, 7 against 0: progress that was lost.
        pages["launcher-lost"] = device =>
            Show(device, wins: 0, seen: 7, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher));
        pages["launcher-best"] = device =>
            Show(device, wins: 10, seen: 10, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher));
        pages["launcher-info"] = device => Show(device, wins: 4, seen: 4, _ => new RainbowLauncherInfoView(isStreakBased: false));
        // The first launcher is won.
        pages["launcher-leaps"] = device =>
            Show(
                device,
                wins: 3,
                seen: 3,
                game => new RainbowLauncherMMActivationAnim(
                    game.LiveOps.RainbowLauncher,
                    device.World.Root.FindAll<GameEventButton>().First()
                )
            );
        pages["launcher-at-stake"] = device =>
            Show(device, wins: 4, seen: 4, game => new GameResetView(Nobody.Instance, game.Level, ViewCloseReason.Abandon));
        // Without a view to open, the menu is left by itself.
        pages["launcher-menu"] = device => Show(device, wins: 8, seen: 8);
    }

    /// <param name="seen">The wins that the player has seen counted.</param>
    static void Show(Device device, int wins, int seen, Func<Game, UIView>? open = null)
    {
        device.Preferences.SetInt("Level", 110);
        device.Preferences.SetInt("NextSpinUnlock", 130);
        // The index of the last step reached: 4 wins reach only the 3 and give 0, 8 give 1, 10
        // give 2, and no wins give -1.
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
        root.After(Second - 0.5f, root.CloseAll);
        if (open is not null)
            root.After(Second, () => UIView.Open(() => open(game)));
    }
}
