/*
 * Starts the game in a real window, and a routine in the world does the measuring: it waits,
 * closes views, joins the events, closes what that opened, waits again, and compares processor
 * time with real time before it quits. Quitting ends Run, after which everything is disposed.
 */
using TessaSort.Desktop;
using TessaSort.Engine;
using TessaSort.Engine.Routines;

namespace TessaSort.Bench;

/// <summary>
/// What the game costs while its player only looks at it: in its own window with everything on, over two breaths of its idle things.
/// </summary>
static class Still
{
    const float SecondsToSettle = 12;
    const double MostPercent = 10;

    // Much in it breathes.
    const int LivelyLevel = 42;

    public static void Report(string dataFolder, bool isInLevel)
    {
        // Written before the game is made, so that the files are there when it reads them.
        Evening.BringAll(dataFolder);
        using var device = new Device(dataFolder);
        var making = Device.Beside(() => new Game(device));
        using var window = new GameWindow(device, new(dataFolder), making);
        using var game = making.Result;
        Evening.Begin(game);
        if (isInLevel)
            game.App.Level.SetValue(LivelyLevel);
        game.App.Splash.IsInGameEnable = () => isInLevel;
        device.World.Root.Run(Measure(device, game, isInLevel ? "a waiting level" : "the still menu"));
        window.Run();
    }

    static IEnumerator<Wait> Measure(Device device, Game game, string name)
    {
        yield return Wait.RealSeconds(SecondsToSettle);
        // Closing one view may let the next open, so it looks again after 2 s until nothing is
        // active.
        while (Evening.CloseAll(device))
            yield return Wait.RealSeconds(2);
        Evening.JoinAll(game);
        while (Evening.CloseAll(device))
            yield return Wait.RealSeconds(2);
        yield return Wait.RealSeconds(SecondsToSettle);
        var (before, began) = (Environment.CpuUsage.TotalTime, device.World.Clock.Real);
        yield return Wait.RealSeconds(2 * device.World.Clock.BreathPause);
        var busy = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
        // 0.5 s of work in 10 s give 5 %.
        Verdict.AtMost(MostPercent, 100 * busy / (device.World.Clock.Real - began), "% of a core", name);
        device.Quit();
    }
}
