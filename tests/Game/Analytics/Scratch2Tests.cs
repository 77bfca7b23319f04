/*
 * Measures how long the reports of the first 400 frames take and writes it to a file in /tmp;
 * nothing is asserted. After each frame it looks into the queue of waiting reports and, if there
 * are any, times a flush by itself.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Analytics;

public sealed class Scratch2Tests
{
    [Fact]
    public void Show()
    {
        Game game = null!;
        using var player = new Player(device => game = new(device));
        using var log = new StreamWriter("/tmp/blocks-first.txt");
        var reports = game.Analytics.Reports;
        // The private field is found by name and cast to its exact type, so a change of either
        // fails here when the test runs.
        var waiting = (ConcurrentQueue<(string Name, Action Do)>)reports.GetType().GetField("_waiting", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(reports)!;
        for (int i = 0; i < 400; i++)
        {
            long f = Stopwatch.GetTimestamp();
            player.Frame();
            double frame = Stopwatch.GetElapsedTime(f).TotalMilliseconds;
            // With nothing waiting, a frame is noted if it took more than 12 ms.
            if (waiting.IsEmpty) { if (frame > 12) log.WriteLine($"frame {i} {frame:0.0}"); continue; }
            // The names are taken before the flush empties the queue.
            var names = string.Join(", ", waiting.Select(w => w.Name));
            long a = Stopwatch.GetTimestamp();
            reports.Flush();
            log.WriteLine($"frame {i} {frame:0.0} ms: {names}: {Stopwatch.GetElapsedTime(a).TotalMilliseconds:0.00} ms");
        }
    }
}
