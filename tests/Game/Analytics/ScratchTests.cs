/*
 * Measures what a report to the publisher costs and writes the times to a file in /tmp; nothing is
 * asserted. It times the building of the data, then whole reports, early and after the game has
 * gone on, and at last single readings of the tracker. The order matters, as each block warms up
 * code for those after it.
 */
using System.Diagnostics;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Analytics;

public sealed class ScratchTests
{
    [Fact]
    public void Show()
    {
        Game game = null!;
        using var player = new Player(device => game = new(device));
        player.Frame();
        var log = new StreamWriter("/tmp/blocks-report.txt");
        var flags = System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic;
        // Private methods, found by name. If one is renamed, this is null and the call below
        // throws.
        var add = typeof(global::TessaSort.Analytics.AnalyticsZALogger).GetMethod("AddCommonParameters", flags)!;
        var write = typeof(global::TessaSort.Analytics.AnalyticsZALogger).GetMethod("ValidateAdditionalData", flags)!;
        // With WARM set in the environment, each class that fits is written and read once
        // beforehand, so the later times can be compared with and without the cost of first use.
        if (Environment.GetEnvironmentVariable("WARM") is not null)
        {
            long w = Stopwatch.GetTimestamp();
            // Takes classes that can be made without arguments and have public fields.
            foreach (var type in typeof(global::TessaSort.Analytics.AnalyticsZALogger).Assembly.GetTypes().Where(type => type.Namespace == "TessaSort.Analytics" && type is { IsClass: true, IsAbstract: false } && type.GetConstructor([]) is not null && type.GetFields().Length > 0))
            {
                object o = Activator.CreateInstance(type)!;
                TessaSort.Engine.Storage.Json.Write(o);
                // GetMethod throws if there is more than one public Read.
                typeof(TessaSort.Engine.Storage.Json).GetMethod("Read")!.MakeGenericMethod(type).Invoke(null, ["{}"]);
                log.WriteLine(type.Name);
            }
            log.WriteLine($"warm {Stopwatch.GetElapsedTime(w).TotalMilliseconds}");
        }
        for (int i = 0; i < 3; i++)
        {
            var data = new OrderedDictionary<string, object?>();
            long a = Stopwatch.GetTimestamp();
            add.Invoke(game.Analytics.ZALogger, [data]);
            double x = Stopwatch.GetElapsedTime(a).TotalMilliseconds;
            write.Invoke(game.Analytics.ZALogger, [data]);
            // The first time is for adding alone, the second for both steps, as the clock is not
            // started again between them.
            log.WriteLine($"add {x:0.00} all {Stopwatch.GetElapsedTime(a).TotalMilliseconds:0.00} frame {player.Device.World.Clock.Real}");
        }
        // Repeated so that the first call, which pays for first use, can be told from the later
        // ones.
        for (int i = 0; i < 4; i++)
        {
            long a = Stopwatch.GetTimestamp();
            game.Analytics.ZALogger.LogLevelStep(1, "first", null);
            log.WriteLine($"first {Stopwatch.GetElapsedTime(a).TotalMilliseconds:0.000} ms");
        }
        game.App.Level.SetValue(60);
        game.Offers.GameOffersConfig.StartOffers();
        // Either a level or the main menu will do, whichever the game reaches.
        player.WaitUntil(() => game.Level.GameState.GameLoop is not null || game.App.GlobalViewListener == game.App.MainMenuState);
        player.Wait(3);
        log.WriteLine(player.ReportsTo("publisher").Last().GetRawText());
        for (int i = 0; i < 40; i++)
        {
            long a = Stopwatch.GetTimestamp();
            // Counts the bytes of this thread, so work on other threads does not show.
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Analytics.ZALogger.LogLevelStep(1, "level_pause", null);
            log.WriteLine($"{i}: {Stopwatch.GetElapsedTime(a).TotalMilliseconds:0.000} ms {GC.GetAllocatedBytesForCurrentThread() - before}");
        }
        var t = game.Analytics.Tracker;
        foreach (var (name, read) in new (string, Func<object?>)[] {
            ("LevelInfo", t.GetLevelInfo), ("Status", t.GetCurrentGameStatus), ("Life", t.GetLifetimeGameStatus), ("Icons", t.GetLeftSideIcons), ("Econ", () => t.EconomyName), ("Device", t.GetDeviceInfoStats), ("Devices", t.GetUniqueDevicesInteracted), ("MMR", () => t.GetCurrentMMR()), ("Last", t.GetLastSessionTime), ("IAP", t.GetPurchaseBreakdown), ("Board", () => t.GetScore()), ("Store", t.GetShopIntent), ("Acc", t.GetAccountConnectAnalyticStats), ("Tag", () => t.UserTag), ("Sess", () => t.GetSessionCount()), ("Ach", t.GetAchievementsData), ("Piggy", t.GetPiggyBankData)})
        {
            long a = Stopwatch.GetTimestamp();
            // Twenty readings are averaged, as one alone may be too short to measure well.
            for (int i = 0; i < 20; i++) read();
            log.WriteLine($"{name} {Stopwatch.GetElapsedTime(a).TotalMilliseconds / 20:0.000} ms");
        }
        // Writes out what the writer still holds, so it has to come after the last measurement.
        log.Close();
    }
}
