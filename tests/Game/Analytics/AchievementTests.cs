/*
 * Follows achievement progress from the game's events to achievements.json in the data folder, the
 * ledger in which the outside service keeps what has arrived. Tests raise AchievementEvents, sign
 * in, let some time pass and compare Arrived, which reads that file, with the game's own progress.
 * _unlocked gathers the unlock news and outlives restarts, while _game is replaced by them. In
 * between, the tests break the connection, kill the game, delete files or move the calendar.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Screens;
using TessaSort.Services;
using static TessaSort.Analytics.AchievementKey;

namespace TessaSort.Tests.Analytics;

public sealed class AchievementTests : IDisposable
{
    readonly Player _player;
    readonly List<string> _unlocked = [];
    Game _game = null!;

    public AchievementTests() =>
        _player = new(device =>
        {
            _game = new(device);
            // Subscribed inside the factory, so a restarted game reports to the same list. Were
            // old subscriptions to survive a restart, one unlock would be entered several times.
            AchievementEvents.AchievementUnlocked += (_, id, _) => _unlocked.Add(id);
            return _game;
        });

    AchievementSystem Achievements => _game.Achievements;

    Failures Failures => _game.Remote.Outside.Settings.Failures;

    public void Dispose()
    {
        // The player goes first, so errors raised while closing are examined too.
        _player.Dispose();
        // Without a connection others complain.
        Assert.DoesNotContain(_player.Errors, line => $"{line}".Contains("Achievement"));
    }

    [Fact]
    public void Every_key_is_shown_once()
    {
        var shown = AchievementFamily.All.SelectMany(family => family.Keys).ToList();
        // Sorting the shown keys and comparing them with the whole enum fails on a missing key as
        // well as on a doubled one.
        Assert.Equal(Enum.GetValues<AchievementKey>(), shown.Order());
        Assert.Equal(45, Achievements.GetTotalAchievementsCount());
    }

    [Fact]
    public void A_won_level_counts_and_arrives()
    {
        // The debug command wins the level in play, so a game loop has to exist first.
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is not null);
        _player.Wait(3);
        _game.App.DebuggerOptions.Run("LevelComplete");
        _player.Wait(0.1f);
        Assert.Equal([1, 1, 1, 1], new[] { SupremeSorterIII, AttemptSpeacilistI, StreakKingI, SteadySorterI }.Select(Arrived));
        Assert.Empty(_unlocked);
    }

    [Fact]
    public void What_was_done_before_counts_and_reaching_it_is_news_once()
    {
        SignIn();
        foreach (int level in new[] { 499, 500, 501 })
        {
            // Level holds the level to be played next: 500 means that 499 are won. The first goal
            // is capped, so 499, 500 and 501 arrive as 499, 500 and 500, while the second goes on
            // to 501.
            _game.App.Level.SetValue(level + 1);
            AchievementEvents.LevelComplete();
            _player.Wait(0.1f);
            Assert.Equal((Math.Min(500, level), level), (Arrived(SupremeSorterI), Arrived(SupremeSorterII)));
            // At 501 the banner from 500 is still up, since just a tenth of a second has passed.
            Assert.Equal(level < 500 ? [] : ["Supreme Sorter I"], Announced);
            if (level > 499)
                AchievementEvents.UnlockAchievement(SupremeSorterI);
        }
        // Who begins anew goes on from there.
        _game.App.Level.SetValue(2);
        AchievementEvents.LevelComplete();
        _player.Wait(0.1f);
        // Level 2 would mean one win, but the win is added to the 501 known before.
        Assert.Equal(502, Arrived(SupremeSorterII));
        Assert.Equal(["SupremeSorterI"], _unlocked);
        _player.Wait(4);
        Assert.Empty(Announced);
    }

    [Fact]
    public void Of_several_that_are_reached_together_the_highest_of_each_kind_is_announced_in_its_turn()
    {
        SignIn();
        AchievementEvents.UnlockAchievement(RisingUp);
        AchievementEvents.UnlockAchievement(StarCollectorI);
        AchievementEvents.UnlockAchievement(StarCollectorII);
        List<string> announced = [];
        // Looks once a second. A banner may be seen in several looks, hence Distinct; the sorting
        // means that the order of the banners is not checked.
        for (int second = 0; second < 10; second++)
        {
            _player.Wait(1);
            Assert.InRange(Announced.Length, 0, 1);
            announced.AddRange(Announced);
        }
        Assert.Equal(["Rising Up", "Star Collector II"], announced.Distinct().Order());
    }

    // Whatever happens to the game or to an answer, in whichever frame.
    [Theory]
    [InlineData(Failure.None)]
    [InlineData(Failure.Slow)]
    [InlineData(Failure.Silent)]
    [InlineData(Failure.ErrorReply)]
    public void No_step_is_lost_or_counted_twice(Failure failure)
    {
        const int Kills = 12;
        // Each round lives one frame longer than the one before, so the kill falls on a different
        // moment of the reporting.
        for (int frames = 0; frames < Kills; frames++)
        {
            SignIn();
            // The restart has replaced the game, so the failure is set anew, and not before a
            // first sign-in has gone through.
            Failures.Achievements = failure;
            // Nobody else counts these.
            AchievementEvents.ReportAchievementProgress(SharpHawkeyeIII, 1);
            // Two sign-ins at once, with one step reported before them and one after, must not
            // send a step twice.
            _ = Achievements.SignIn();
            _ = Achievements.SignIn();
            _player.Frame();
            AchievementEvents.ReportAchievementProgress(SharpHawkeyeIII, 1);
            for (int i = 0; i < frames; i++)
                _player.Frame();
            if (frames == 5)
                AchievementEvents.UnlockAchievement(RisingUp);
            _player.Frame();
            _player.KillAndRestart();
        }
        SignIn();
        _player.Wait(0.1f);
        // Two steps in each of twelve rounds make 24.
        Assert.Equal(2 * Kills, Arrived(SharpHawkeyeIII));
        Assert.Equal(1, Arrived(RisingUp));
        // Unlocked in one round only; the six kills after that must not turn it into news again.
        Assert.Equal(1, _unlocked.Count(id => id == nameof(RisingUp)));
    }

    [Fact]
    public void What_is_achieved_without_a_connection_arrives_with_the_next_sign_in()
    {
        Failures.Server = Failure.Offline;
        _player.Wait(4);
        Assert.False(Achievements.IsAuthenticated);
        AchievementEvents.ReportAchievementProgress(PinataMasterI, 40);
        AchievementEvents.ReportAchievementProgress(PinataMasterI, 70);
        _player.Wait(0.1f);
        // 40 and 70 would be 110, but progress stops at the goal of 100. Nothing has arrived, so
        // there is no unlock news yet either.
        Assert.Equal((100, 0), (Achievements.GetProgress(PinataMasterI), Arrived(PinataMasterI)));
        Assert.Empty(_unlocked);
        Failures.Server = Failure.None;
        SignIn();
        _player.Wait(0.1f);
        Assert.Equal(100, Arrived(PinataMasterI));
        Assert.Equal(["PinataMasterI"], _unlocked);
    }

    [Fact]
    public void What_was_achieved_on_another_device_is_there_without_being_reported_again()
    {
        File.WriteAllText(Ledger, """{"RisingUp": 1, "SharpHawkeyeI": 4, "Gone": 3}""");
        SignIn();
        // The ledger already says 4, and this step has to be added to it, not replace it.
        AchievementEvents.ReportAchievementProgress(SharpHawkeyeI, 1);
        _player.Wait(0.1f);
        Assert.True(Achievements.IsAchievementCompleted(RisingUp));
        Assert.Equal(5, Arrived(SharpHawkeyeI));
        Assert.Empty(_unlocked);
    }

    [Fact]
    public void Progress_that_comes_back_late_counts_at_once()
    {
        // The level is set after the fetch, so that what the cloud sends at the start cannot
        // overwrite it.
        _player.WaitUntil(() => _game.App.IsFetchCompleted);
        _game.App.Level.SetValue(300);
        _game.Remote.UserProgress.SaveFullState();
        _player.Wait(1);
        string folder = _player.Device.DataFolder;
        File.WriteAllText(Path.Combine(folder, "settings.json"), """{"Failures": {"Cloud": "Slow"}}""");
        _player.Device.Close();
        // Without preferences and ledger the next start knows nothing, and the level can come back
        // only from the cloud, which is slow now.
        foreach (string path in Directory.GetFiles(folder, "preferences*").Append(Ledger))
            File.Delete(path);
        _player.KillAndRestart();
        _player.WaitUntil(() => Achievements.IsAuthenticated);
        // Signed in before the cloud has answered. Level 300 then brings 299 wins without any
        // level being played.
        Assert.Equal(0, Achievements.GetProgress(SupremeSorterI));
        _player.WaitUntil(() => _game.App.Level == 300);
        _player.Wait(0.1f);
        Assert.Equal(299, Arrived(SupremeSorterI));
    }

    [Fact]
    public void Days_count_once_and_a_missed_one_ends_the_row()
    {
        // After a while of daily play the clock is a day ahead, right again, years behind, and right again.
        int[] wait = [0, 0, 1, 1, 2, 1, 1, -1, 1, -5000, 5001];
        // Counted from the start, the visits fall on days 0, 0, 1, 2, 4, 5, 6, 5, 6, -4994 and 7.
        // The gap before day 4 begins a new row, going back to day 5 leaves it at 3, and day 7
        // makes it 4 because it follows day 6 despite the trip in between.
        int[] row = [1, 1, 2, 3, 1, 2, 3, 3, 3, 1, 4];
        foreach (var (days, expected) in wait.Zip(row))
        {
            _player.Time.Calendar += TimeSpan.FromDays(days);
            _player.Restart();
            SignIn();
            Assert.Equal(expected, Achievements.UserData.ConsecutiveLogins);
        }
        // The different days are 0, 1, 2, 4, 5, 6, -4994 and 7; those seen again add nothing.
        Assert.Equal(8, Achievements.UserData.LoggedInDays);
        for (int day = 0; day < 30; day++)
        {
            _player.Time.Calendar += TimeSpan.FromDays(1);
            AchievementEvents.LevelComplete();
        }
        _player.Wait(0.1f);
        Assert.Equal(["SteadySorterI"], _unlocked);
    }

    [Fact]
    public void The_button_shows_the_achievements_or_says_why_not()
    {
        Failures.Server = Failure.Offline;
        _game.App.Level.SetValue(2);
        _player.WaitForMenu(3);
        UIView.Open(() => new UserStatsView(_game.Screens));
        _player.Wait(0.5f);
        var button = _player.Find<AchievementPanelOpenButton>();
        _player.Tap(button);
        _player.Find<NoInternetView>().Close();
        _player.Wait(0.5f);

        Failures.Server = Failure.None;
        Failures.Achievements = Failure.Silent;
        _player.Tap(button);
        // While the sign-in gets no answer the button is locked, and it must free itself within
        // about five seconds.
        Assert.False(button.IsTouchable);
        _player.Wait(5.1f);
        Assert.True(button.IsTouchable);

        Failures.Achievements = Failure.None;
        // One count that throws must not keep the view from opening.
        Achievements.LifetimeCounts[RaceChampionI] = () => throw new InvalidOperationException("Nobody knows.");
        _player.Tap(button);
        _player.Wait(0.5f);
        Assert.NotNull(_player.Find<AchievementsView>());
        Assert.True(button.IsTouchable);
        // The exception may have left a line that names achievements, and Dispose would fail on
        // it.
        _player.Errors.Clear();
        Assert.Equal("Achievements", button.Text);
    }

    /// <summary>
    /// Leaves out the first active label of a banner; what follows is the name of the achievement.
    /// </summary>
    string[] Announced =>
        [
            .. _player
                .World.Root.FindAll<AchievementBanner>()
                .SelectMany(banner => banner.FindAll<Label>().Where(label => label.IsActive).Skip(1))
                .Select(label => label.Text),
        ];

    string Ledger => Path.Combine(_player.Device.DataFolder, "achievements.json");

    /// <summary>
    /// A missing file or key reads as zero, so nothing arrived and never reported look the same.
    /// </summary>
    int Arrived(AchievementKey key) =>
        File.Exists(Ledger) ? Json.Read<Dictionary<string, int>>(File.ReadAllText(Ledger)).GetValueOrDefault($"{key}") : 0;

    void SignIn()
    {
        // The task is not awaited, because the game moves on only while the player runs its
        // frames.
        _ = Achievements.SignIn();
        _player.WaitUntil(() => Achievements.IsAuthenticated);
    }
}
