/*
 * Lets an evening play level after level until an hour has passed on the player's own calendar,
 * then compares the process's memory with an earlier reading. A Painter in the root draws from
 * within the world's frames, so that pictures take their share of memory too.
 */
using System.Globalization;
using TessaSort.Desktop;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Bench;

/// <summary>An hour of play in fast motion, drawn now and then: what counts is that nothing stays that nobody needs.</summary>
static class Hour
{
    const int FramesPerSecond = 12;
    const int FramesPerPicture = 12;

    public static void Report()
    {
        using var window = new MeasuringWindow(Program.Width, Program.Height);
        using var evening = new Evening { Player = { FramesPerSecond = FramesPerSecond } };
        var time = evening.Player.Time;
        var end = time.Calendar.AddHours(1);
        evening.Player.World.Root.Add(new Painter(window));
        evening.GoToMenu();
        Evening.JoinAll(evening.Game);
        int levels = 0;
        int early = 0;
        for (; time.Calendar < end; levels++)
        {
            evening.PlayLevel();
            evening.GoToMenu();
            // Read once, after the first level that ends past minute 15, so that what is loaded at
            // the beginning does not count as growth.
            if (early == 0 && time.Calendar > end.AddMinutes(-45))
                early = Megabytes();
        }
        int late = Megabytes();
        Verdict.AtMost(300, late, "MB", $"memory after an hour and {levels} levels");
        Verdict.AtMost(20, late - early, "MB", "of which came in the last three quarters");
    }

    // Libraries, which lie in files and which other programs share, do not count.
    static int Megabytes()
    {
        if (!OperatingSystem.IsLinux())
            return (int)(Environment.WorkingSet >> 20);
        // In a line such as "RssAnon: 204800 kB" the number is last but one; >> 10 turns kB into
        // MB, here 200.
        return File.ReadLines("/proc/self/status")
                .Where(static line => line.StartsWith("RssAnon") || line.StartsWith("RssShmem"))
                .Sum(static line => int.Parse(line.Split(' ', '\t')[^2], CultureInfo.InvariantCulture)) >> 10;
    }

    sealed class Painter(MeasuringWindow window) : Node, IFrame
    {
        Viewer? _viewer;
        int _frame;

        void IFrame.Frame()
        {
            _viewer ??= new(World);
            bool isStill = !_viewer.SeesNews();
            // Every twelfth frame is drawn, once per second of play.
            if (++_frame % FramesPerPicture == 0)
                window.Draw(_viewer.Seen, World);
            else if (isStill)
                window.Rest(World);
        }
    }
}
