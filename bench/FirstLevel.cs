/*
 * Runs the whole start in a real window: Device.Beside is given the making of the game, the window
 * gets the pending result, and when loading completes, the handler prints the figures and quits,
 * so that Run returns.
 */
using System.Diagnostics;
using TessaSort.App;
using TessaSort.Desktop;
using TessaSort.Engine;

namespace TessaSort.Bench;

/// <summary>A new player starts the game: how long until his first level is his.</summary>
static class FirstLevel
{
    public static void Report(string dataFolder)
    {
        using var device = new Device(dataFolder);
        var making = Device.Beside(() => new Game(device));
        using var window = new GameWindow(device, new(dataFolder), making);
        using var game = making.Result;
        Loading.LoadingCompleted += () =>
        {
            // Counted from the start of the process, so the runtime's own loading is in it.
            using var process = Process.GetCurrentProcess();
            Verdict.AtMost(1.5, (DateTime.Now - process.StartTime).TotalSeconds, "s", "from the start to the first level, by the clock");
            Console.WriteLine($"    of which {Work.Now.Here / 1000:0.00} s are work that nothing else can do meanwhile");
            device.Quit();
        };
        window.Run();
    }
}
