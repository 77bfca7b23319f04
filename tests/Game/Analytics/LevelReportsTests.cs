/*
 * Drives a player through levels, pauses, losses, films and restarts, and checks the titles of the
 * reports that come out and their order. News hands out what was reported since its last call,
 * with _read as the mark, so each assertion covers just the acts before it. A call whose result is
 * dropped clears away what came earlier. The last test looks at memory instead of reports: a frame
 * in which nothing happens must be able to pass without allocating.
 */
using TessaSort.Ads;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Store;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Analytics;

/// <summary>A player at level 5, and what is told of him in which order.</summary>
public sealed class LevelReportsTests : IDisposable
{
    readonly Finger _finger = new(5, 0.1f, 0.3f);
    /// <summary>
    /// How many reports News has gone through. The reports go on over restarts, so it is not set
    /// back.
    /// </summary>
    int _read;

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void A_level_is_reported_from_its_start_to_its_win()
    {
        _finger.EnterLevel();
        var state = _finger.Game.Level.GameState;
        Assert.Equal(["publisher game_start", "social fb_vkz_app_open", "publisher level_start", "cloud level_start"], News());

        // Going home keeps the board. Coming back is therefore a resume, with no second
        // level_start.
        state.LevelPauseViewClose(ViewCloseReason.Home);
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        _finger.EnterLevel();
        Assert.Equal(["publisher level_step level_pause", "publisher level_step level_resume"], News());

        state.GameLoop!.Fail(FailReason.out_of_space);
        _finger.Player.Wait(1);
        Press<LevelReviveView>();
        // Long enough for the window to close, so that its closing is among the news.
        _finger.Player.Wait(4);
        Assert.Equal(
            ["publisher ui_interaction", "cloud LevelReviveView_open", "publisher level_step level_revive", "cloud LevelReviveView_close"],
            News()
        );

        // For nothing, as every first time.
        Assert.Equal(1, _finger.Game.Analytics.Tracker.LifetimeReviveUsed.Value);

        state.GameLoop!.Complete();
        _finger.Player.Wait(1);
        // The level is part of some titles, in two spellings: plain in LevelCompleted5, with four
        // digits in level_completed_0005.
        Assert.Equal(
            [
                "publisher level_completed",
                "attribution LevelCompleteGenericEvent",
                "attribution LevelCompleted5",
                "cloud level_completed_0005",
                "cloud level_up",
                "social fb_vkz_level_complete",
                "social fb_vkz_level_complete_5",
                "publisher item_collected",
                "cloud earn_virtual_currency",
                "publisher ui_interaction",
                "cloud LevelCompleteView_open",
            ],
            News()
        );
    }

    [Fact]
    public void Who_leaves_in_the_middle_is_reported_however_he_comes_back()
    {
        _finger.EnterLevel();
        News();
        // Looking away is told as leaving and resuming in the same run, with no new game_start.
        _finger.Player.LookAway();
        Assert.Equal(["publisher level_step session_quit", "publisher level_step level_resume"], News());

        // An orderly restart still tells of the leaving, and the next start adds game_restarted.
        // After the kill further down both are missing, and the resume alone shows that the board
        // was kept.
        _finger.Player.Restart();
        _finger.EnterLevel();
        Assert.Equal(
            [
                "publisher level_step session_quit",
                "publisher game_start",
                "publisher level_step game_restarted",
                "social fb_vkz_app_open",
                "publisher level_step level_resume",
            ],
            News()
        );

        // Nobody could say a word.
        _finger.Player.KillAndRestart();
        _finger.EnterLevel();
        Assert.Equal(["publisher game_start", "social fb_vkz_app_open", "publisher level_step level_resume"], News());
        // He entered three times, but it was one board and so one play.
        Assert.Equal(1, _finger.Game.Analytics.Tracker.LifetimePlays.Value);
    }

    [Fact]
    public void Who_looks_away_from_what_covers_the_game_has_not_left_it()
    {
        _finger.EnterLevel();
        News();
        // Not awaited: the film has to be showing while he looks away.
        _ = RewardedAd.Instance!.Show(new(Feature.None));
        _finger.Player.Wait(0.5f);
        _finger.Player.LookAway();
        _finger.Player.KillAndRestart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        // This time he is in the menu, and the purchase is what covers the game.
        _finger.Game.Store.IAPStore.PurcahseItem(IAPItems.Find("coinpack1")!, null!);
        _finger.Player.Wait(0.5f);
        _finger.Player.LookAway();
        // The last word of a step tells what lay over the game: "publisher level_step
        // session_quit_rv" becomes "session_quit_rv". In the menu the return is a session_resume,
        // in the level a level_resume.
        Assert.Equal(
            ["session_quit_rv", "level_resume_rv", "session_quit_iap_mm", "session_resume_iap_mm"],
            News().Where(line => line.Contains("level_step")).Select(line => line.Split(' ')[^1])
        );
    }

    [Theory]
    [InlineData(true, "reminder")]
    [InlineData(false, "null")]
    public void Whoever_comes_back_for_a_notification_is_reported_with_it(bool isPressed, string expected)
    {
        _finger.EnterLevel();
        var device = _finger.Player.Device;
        // Answers at once whether the notification was pressed, so both cases run through the same
        // absence of three days.
        device.Notify = (_, _, _) => Task.FromResult(isPressed);
        _finger.Game.Remote.NotificationPermission.GameSettingsNotificationStatus.SetValue(true);
        device.SetFocus(false);
        device.SetPaused(true);
        _finger.Player.Time.Advance(TimeSpan.FromDays(3));
        device.Rest();
        // Some windows are told in this order.
        device.SetFocus(true);
        device.SetPaused(false);
        _finger.Player.Frame();
        // The last one, as earlier resumes may stand in the file.
        var step = _finger.Player.ReportsTo("publisher").Last(report => $"{report}".Contains("\"level_resume\""));
        // Without a press the report holds the word "null" as a string. A JSON null would come out
        // of GetString as a null reference and fail here.
        Assert.Equal(expected, step.GetProperty("additionalData").GetProperty("notification").GetString());
    }

    [Fact]
    public void A_level_that_is_lost_or_given_up_is_reported_once()
    {
        _finger.EnterLevel();
        var state = _finger.Game.Level.GameState;
        News();
        state.GameLoop!.Fail(FailReason.out_of_time);
        _finger.Player.Wait(1);
        // The window is closed twice with the same failure, and the second time must add no
        // report.
        for (int time = 0; time < 2; time++)
            state.LevelReviveViewClose(ViewCloseReason.Fail, FailReason.out_of_time);
        _finger.Player.Wait(1);
        Assert.Equal(["publisher level_fail", "cloud level_end"], News().Where(line => line.Contains("fail") || line.Contains("end")));

        state.Restart();
        _finger.Player.Wait(3);
        state.LevelResetViewClose(ViewCloseReason.Abandon);
        _finger.Player.Wait(3);
        // The space before level_ keeps the events whose own name begins so, and leaves out those
        // of the views.
        Assert.Equal(
            ["publisher level_start", "cloud level_start", "publisher level_abandoned", "cloud level_end"],
            News().Where(line => line.Contains(" level_"))
        );
    }

    [Fact]
    public void A_quiet_frame_leaves_no_garbage()
    {
        _finger.EnterLevel();
        // Lets the work of entering the level pass before anything is measured.
        _finger.Player.Wait(5);
        // Now and then the board is kept.
        long least = long.MaxValue;
        // The smallest of twenty frames counts. A frame that allocates for a save does no harm,
        // but if each one allocates, even a little, the test fails.
        for (int frame = 0; frame < 20; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            _finger.Player.Frame();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    void Press<TView>()
        where TView : Popup =>
        _finger.Player.Tap(_finger.Player.Find<TView>().FindAll<Button>().First(button => button is not RoundButton));

    /// <summary>What was told since the last time, but for films that are fetched and buttons that are pressed.</summary>
    List<string> News()
    {
        string[] all = _finger.Player.ReadReports();
        // The slice is copied here, so moving _read on the next line does not change what is
        // selected.
        var news = all[_read..].Where(line => !line.Contains("reward_video") && !line.Contains("button_press"));
        // Counts the lines that were filtered out as well; otherwise the next call would begin too
        // early.
        _read = all.Length;
        return [.. news.Select(ReportLines.TitleOf)];
    }
}
