using System.Diagnostics;
using TessaSort.Board;
using TessaSort.Desktop;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.Bench;

/// <summary>What a level costs that waits for its player: the whole game in its own window, over two breaths of its idle things.</summary>
static class QuietLevel
{
    const int Level = 42;
    const float SecondsToSettle = 5;

    public static void Report(string dataFolder)
    {
        using var device = new Device(dataFolder);
        using var window = new GameWindow(device, new(dataFolder));
        using var game = new Game(device);
        game.App.Level.SetValue(Level);
        // Nothing is new to him, or it would be explained.
        game.Level.GameHudGoalDataJson.Write(new GoalProgressInfo { Indices = [.. Enum.GetValues<LevelGoalType>()] });
        game.App.Splash.IsInGameEnable = static () => true;
        device.World.Root.Run(Measure(device));
        window.Run();
    }

    static IEnumerator<Wait> Measure(Device device)
    {
        yield return Wait.RealSeconds(SecondsToSettle);
        var (busy, real) = (Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());
        yield return Wait.RealSeconds(2 * Clock.BreathEvery);
        var share = (Environment.CpuUsage.TotalTime - busy) / Stopwatch.GetElapsedTime(real);
        Console.WriteLine($"quiet level: {100 * share:0.0} % of a core");
        device.Quit();
    }
}
