/*
 * Plays one player's progress on two devices, desk and lap, each with a clock of its own. The desk
 * earns a season key, a pass, a timed hammer and quest progress, and the lap then joins and must
 * have the same. The desk's clock is next set ten days off and put right again, and both devices
 * are visited and meet in turn. Have takes a snapshot of what hangs on the time, and each later
 * one must equal the first from the lap.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Tests.Events;

namespace TessaSort.Tests.App;

/// <summary>The player has two devices, and the clock of one of them is wrong for a while.</summary>
public sealed class SharedClockTests : IDisposable
{
    static readonly DateTimeOffset Evening = new(2026, 12, 23, 19, 0, 0, default);

    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;

    [Theory]
    [InlineData(10)]
    [InlineData(-10)]
    public void No_device_loses_what_hangs_on_the_time_by_the_clock_of_another(int days)
    {
        // Two separate clocks, so that one can be wrong while the other stays right.
        var (deskTime, lapTime) = (new SteppedTime { Calendar = Evening }, new SteppedTime { Calendar = Evening });
        using var desk = new SharedGame(Path.Combine(_folder, "desk"), AllEventsTests.Describe, deskTime);
        desk.Game.App.Level.SetValue(120);
        Visit(desk);
        desk.Game.Economy.RewardHandler.GiveRewards([new(1, RewardTypes.GoldPass), new(3600 * 8, RewardTypes.TimedHammer)]);
        desk.Game.BattlePass.LevelComplete();
        desk.Game.Quests.WeeklyQuestSystem.LevelCompleted();
        // This comes before the lap is made, which gets the desk as its partner and is expected to
        // have its progress at once.
        desk.Meet();
        using var lap = new SharedGame(Path.Combine(_folder, "lap"), AllEventsTests.Describe, lapTime, desk);
        var before = Have(lap);
        // Makes sure that the lap has really received something. Otherwise two empty snapshots
        // could be equal below.
        Assert.Equal((1, true), (before.Keys, before.HasPass));

        // The desk acts on its wrong clock and passes on the outcome before the lap looks, so the
        // lap has to cope with whatever the desk has ended or begun too soon.
        deskTime.Calendar += TimeSpan.FromDays(days);
        Visit(desk);
        desk.Meet();
        Advance();
        Visit(lap);
        lap.Meet();
        Visit(lap);
        Assert.Equal(before, Have(lap));
        deskTime.Calendar -= TimeSpan.FromDays(days);
        Advance();
        // The desk comes twice, so that it is also checked after the lap has had its turn with the
        // right time.
        foreach (var device in new[] { desk, lap, desk })
        {
            Visit(device);
            device.Meet();
            Visit(device);
            Assert.Equal(before, Have(device));
        }

        // Both clocks go on by the same minute, so the gap between them stays what the test has
        // set.
        void Advance()
        {
            deskTime.Advance(TimeSpan.FromMinutes(1));
            lapTime.Advance(TimeSpan.FromMinutes(1));
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    // He comes back to his window, and what begins or ends by itself does so.
    static void Visit(SharedGame device)
    {
        // Two games run side by side in this test, so each look at one begins with Enter, here and
        // in Have.
        device.Enter();
        device.Player.LookAway();
        device.Player.Wait(0.5f);
        device.Game.Quests.WeeklyQuestSystem.MainMenuInit();
        device.Game.BattlePass.MainMenuInit(isLevelComplete: false);
        device.Game.BattlePass.EvenEnded();
        device.Game.BattlePass.InviteAccepted();
        device.Player.Frame();
    }

    static (int Season, int Keys, bool HasPass, int Week, int Missions, int Hammer) Have(SharedGame device)
    {
        device.Enter();
        var (season, week) = (device.Game.BattlePass.Season, device.Game.Quests.WeeklyQuestSystem.SaveData);
        // The remaining seconds are rounded to the nearest hour below, so the minutes that pass
        // between visits do not matter: 28,620 seconds give (28620 + 1800) / 3600 = 8.
        int hammer = device.Game.Level.TimedBoosters.GetRemainingTime(BoosterType.Hammer);
        return (
            season.LastTime,
            season.Progress,
            device.Game.BattlePass.HasPremiumPass,
            week.ExpiryTime,
            week.Progress,
            (hammer + 1800) / 3600
        );
    }
}
