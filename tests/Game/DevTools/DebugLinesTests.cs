using TessaSort.App;
using TessaSort.DevTools;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Screens;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.DevTools;

public sealed class DebugLinesTests
{
    public const string ForDevelopers = "Players get a build without the panel and its calendar.";

    public static bool IsDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    [Fact]
    public void A_developer_is_in_any_level_and_through_it_in_seconds()
    {
        using var finger = new Finger(3, 0, 0);
        finger.EnterLevel();
        var (player, app) = (finger.Player, finger.Game.App);
        app.DebuggerOptions.Run("IncrementScore +45");
        Assert.Equal(45, finger.Game.Board.LevelGoalTracker.TotalHexMerged);
        app.DebuggerOptions.Run("LevelFail");
        player.Wait(1);
        Assert.NotNull(player.Find<LevelReviveView>());

        app.DebuggerOptions.Set("Level", 25);
        player.Restart();
        app = finger.Game.App;
        finger.EnterLevel();
        app.DebuggerOptions.Run("LevelComplete");
        Assert.Equal(26, app.Level.Value);
        Assert.True(app.DebuggerValidUsers.HasCheated);
    }

    [Fact]
    public void The_main_menu_shows_what_there_is_at_another_level()
    {
        using var finger = new Finger(3, 0, 0);
        finger.Player.WaitUntil(() => finger.IsInMenu);
        var options = finger.Game.App.DebuggerOptions;
        options.Set("Level", 25);
        options.Run("Main menu");
        finger.Player.Wait(3);
        Assert.Equal(25, finger.Player.Find<MainMenuPlayButton>().Announced.Level);
        finger.EnterLevel();
        options.Run("Main menu");
        finger.Player.Wait(3);
        Assert.True(finger.IsInMenu);
        finger.EnterLevel();
        Assert.Empty(finger.Player.Errors);
    }

    [Fact(SkipUnless = nameof(IsDebugBuild), Skip = ForDevelopers)]
    public void A_day_later_lives_are_full_and_gifts_are_new()
    {
        using var finger = new Finger(30, 0, 0);
        finger.Player.WaitUntil(() => finger.IsInMenu);
        var (lives, gift) = (finger.Game.Economy.LifeSystem, finger.Game.DailyRewards.Data.FreeReward);
        lives.SpendLife();
        gift.Begin(0);
        Assert.Equal((false, false), (lives.IsFull, gift.GetRemainingTime() < 0));
        finger.Game.App.DebuggerOptions.Run("CalendarAdd1Day");
        Assert.True(lives.IsFull);
        finger.Player.WaitForOthers(() => gift.GetRemainingTime() < 0);
    }

    [Fact(SkipUnless = nameof(IsDebugBuild), Skip = ForDevelopers)]
    public void The_device_is_still_in_next_week_when_the_game_starts_again()
    {
        using var finger = new Finger(3, 0, 0);
        var today = finger.Player.World.Clock.Calendar.Date;
        for (int day = 0; day < 7; day++)
            finger.Game.App.DebuggerOptions.Run("CalendarAdd1Day");
        finger.Player.Restart();
        Assert.Equal(today.AddDays(7), finger.Player.World.Clock.Calendar.Date);
        Assert.Equal(2, finger.Game.App.ApplicationUserState.GetUserData().DaysSinceInstallRelative);
        finger.Game.App.DebuggerOptions.Run("CalendarResetOffset");
        Assert.Equal(today, finger.Player.World.Clock.Calendar.Date);
    }

    [Fact(SkipUnless = nameof(IsDebugBuild), Skip = ForDevelopers)]
    public void A_developer_meets_any_event_whatever_day_it_is()
    {
        using var finger = new Finger(130, 0, 0, isQuiet: false);
        finger.Player.WaitUntil(() => finger.IsInMenu);
        var today = finger.Player.World.Clock.Calendar.Date;
        var (events, options) = (finger.Game.LiveOps.LiveOpsSystem, finger.Game.App.DebuggerOptions);
        foreach (var one in events.Events)
        {
            options.Run($"Run{one.Type}");
            finger.Player.WaitUntil(() => events.IsEventActive(one.Type));
            options.Run("CalendarResetOffset");
            Assert.Equal(today, finger.Player.World.Clock.Calendar.Date);
            finger.Player.Wait(1);
        }
    }

    [Fact(SkipUnless = nameof(IsDebugBuild), Skip = ForDevelopers)]
    public void A_listed_developer_holds_the_upper_edge_and_types_a_level()
    {
        using var finger = new Finger(3, 0, 0);
        var player = finger.Player;
        player.WaitUntil(() => finger.IsInMenu && finger.Game.App.UserId.Value.Length > 0);
        HoldUpperEdge();
        Assert.Empty(player.World.Root.FindAll<TextField>());
        Documents.Give(player.Device, "DebuggerValidUsers", $$"""{"UsersList":["{{finger.Game.App.UserId}}"]}""");
        player.Restart();
        var app = finger.Game.App;
        player.WaitUntil(() => finger.IsInMenu && app.DebuggerValidUsers.ValidUsersJson.Value.Length > 0);
        HoldUpperEdge();
        player.Tap(player.Find<TextField>());
        player.Type("default level");
        player.Wait(0.5f);
        foreach (string key in (string[])["3", "3", "4", "2", "←", "OK"])
            Tap(key);
        Assert.Equal(34, app.Level.Value);
        Tap("+");
        Assert.Equal(35, app.Level.Value);

        void HoldUpperEdge()
        {
            player.Device.Pointer.Press(player.Find<DebuggerButton>().Middle);
            player.Wait(1);
            player.Device.Pointer.Release(player.Device.Pointer.Point);
        }

        void Tap(string key)
        {
            player.Tap(player.World.Root.FindAll<Button>().Last(button => button.Text == key));
            player.Wait(0.5f);
        }
    }

    [Fact(SkipUnless = nameof(IsDebugBuild), Skip = ForDevelopers)]
    public void A_developer_goes_to_the_level_editor_from_any_screen_and_finds_his_level_again()
    {
        using var finger = new Finger(3, 0, 0);
        var editor = finger.Game.DevTools.LevelEditor;
        finger.Player.WaitUntil(() => finger.IsInMenu);
        Enter();
        finger.Player.Find<EditorMode>().CellSelected(finger.Player.Find<EditorMode>().Cells.First());
        editor.Close();
        finger.Player.WaitUntil(() => finger.IsInMenu);
        finger.EnterLevel();
        Enter();
        Assert.Single(finger.Player.Find<EditorMode>().LivingCells);
        Assert.Null(finger.Game.Level.GameState.GameLoop);
        Assert.Empty(finger.Player.Errors);

        void Enter()
        {
            finger.Game.App.DebuggerOptions.Run("Level editor");
            finger.Player.WaitUntil(() => finger.Player.World.Root.Find<EditorMode>() is { IsActive: true, LevelConfig: not null });
            finger.Player.Wait(1);
            Assert.False(finger.IsInMenu);
        }
    }
}
