/*
 * Tests the level streak event, a tower climbed by one step per won level that falls back to the
 * last chest when a level is lost. The constructor starts a player on Monday morning, and the
 * tests then call the event's level methods directly or tap through its popup. A change to _rules
 * takes effect at the next restart, because the factory reads it each time. Event and Run are
 * looked up through _game at each use, so they follow a restart as well.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.LiveOps;
using static TessaSort.LiveOps.LevelStreakEventMacroState;

namespace TessaSort.Tests.LiveOps;

/// <summary>A tower of ten steps from Monday to Sunday, with a chest after two, five and ten.</summary>
public sealed class LevelStreakTests : IDisposable
{
    /// <summary>
    /// The counts are the steps between chests, not from the ground: 2, 3 and 5 put them at 2, 5
    /// and 10. Days are numbered from Sunday as 0, so the event runs from day 1 to day 0.
    /// </summary>
    const string Rules = """
        {
          "IsEnabled": true, "FeatureEnabled": true, "MinLevel": 5, "MaxLevel": 90, "EventStartDay": 1, "EventEndDay": 0,
          "CheckPointRewards": [
            {"Count": 2, "Rewards": [{"Type": 0, "Amount": 10}]},
            {"Count": 3, "Rewards": [{"Type": 0, "Amount": 20}]},
            {"Count": 5, "Rewards": [{"Type": 0, "Amount": 70}, {"Type": 3, "Amount": 1}]}
          ],
          "CollectionRewards": [{"Index": 1, "CheckPoint": {"Count": 3, "Rewards": [{"Type": 10, "Amount": 1}]}}]
        }
        """;

    static readonly DateTime Monday = new(2026, 12, 7, 10, 0, 0);

    readonly Player _player;
    Game _game = null!;
    string _rules = Rules;

    public LevelStreakTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "Streak");
            Documents.Give(device, "LevelStreakConfig", _rules);
            return _game = Menus.Start(device, 5);
        });
        // Before he is invited.
        _player.GoTo(Monday, rest: 1);
    }

    /// <summary>
    /// A property and not a field, since the system of the game before a restart must not be used
    /// again.
    /// </summary>
    LevelStreakSystem Event => _game.LiveOps.LevelStreakSystem;

    LevelStreakRecord Run => Event.UserData;

    int Balance => _game.Economy.Coin.Balance;

    StackStreakEventPopup? Tower => _player.World.Root.Find<StackStreakEventPopup>();

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Who_joins_climbs_opens_his_chests_once_and_gets_the_rest_at_the_end()
    {
        Press("Climb!");
        Close();
        int before = Balance;
        Win(5);
        Event.MainMenuIconPressed();
        // The popup climbs step by step and stores the last one shown, so the test waits for the
        // fifth before it collects.
        _player.WaitUntil(() => Run.StackEventStreakLastSeenRank == 5, atMost: 12);
        Press("Collect");
        // The chest at 5 has just been collected. Opening it again must change nothing, which
        // leaves only the chest at 2 owed.
        Event.OpenRewardChest(5, new());
        Assert.Equal(["2"], Run.Owed.Keys);
        _player.GoTo(Monday.AddDays(6));
        Assert.Equal(Active, Event.State);
        _player.GoTo(Monday.AddDays(7));
        // It opens by itself, and nobody leaves without what is his.
        _player.WaitUntil(() => Tower is not null);
        _player.Wait(0.5f);
        // The handler is kept in a variable, so it can be called twice even if the button is gone
        // after the first call.
        var collect = Find("Collect")!.Clicked!;
        collect();
        collect();
        _player.Wait(1);
        _player.KillAndRestart();
        // Pays 20 from the chest at 5 and 10 from the one at 2, each once, in spite of the double
        // click and the restart.
        Assert.Equal((Inactive, before + 30), (Event.State, Balance));
    }

    [Fact]
    public void Whoever_reaches_the_top_has_finished_it_at_once_and_does_not_begin_again()
    {
        Join();
        int before = Balance;
        // One win more than the tower has steps: the eleventh counts for nothing, and the tower is
        // counted as won once.
        Win(11);
        Assert.Equal((RewardPending, 10, 1), (Event.State, Run.StreakCount, (int)_game.Analytics.UserStats.LifetimeTessaBlazeWon));
        Event.EvenEnded();
        _player.Wait(1);
        // All three chests together bring 10 + 20 + 70 coins. The event then cannot start again in
        // the same week.
        Assert.Equal((Inactive, before + 100, false), (Event.State, Balance, Event.CanStart(isItsDay: true)));
        _game.App.Level.SetValue(20);
        _player.GoTo(Monday.AddDays(7));
        _player.WaitUntil(() => Tower is not null);
        // The next Monday invites him again, and his best streak outlives the finished run.
        Assert.Equal((InvitePending, 10), (Event.State, Event.LifetimeBestStreakCount));
    }

    [Theory]
    [InlineData("start revive", 4)]
    [InlineData("start", 2)]
    [InlineData("start kill revive", 4)]
    [InlineData("start fail", 2)]
    [InlineData("fail", 2)]
    [InlineData("start kill fail win", 3)]
    public void A_lost_level_takes_the_steps_since_the_last_chest(string story, int steps)
    {
        Join();
        Win(4);
        // Four steps with the last chest at 2 put two steps at stake.
        Assert.Equal("x2", Event.Stake);
        // Each word of the story becomes one call. The steps are already gone at "start" and come
        // back at "revive", even after a restart; a "fail" after "start" does not take them twice.
        // "kill" falls to the last arm.
        foreach (string word in story.Split(' '))
            (
                word switch
                {
                    "start" => Event.LevelFailStart,
                    "revive" => Event.LevelRevive,
                    "fail" => Event.LevelFail,
                    "win" => Event.LevelComplete,
                    _ => (Action)(() => _player.ReturnToMenu(0)),
                }
            )();
        // The chest at 2 stays owed and the best streak stays 4, whatever happens to the steps.
        Assert.Equal((steps, true, 4), (Run.StreakCount, Run.IsOwed(2), Event.LifetimeBestStreakCount));
    }

    [Fact]
    public void Of_two_devices_the_one_that_has_reached_more_chests_is_further()
    {
        Join();
        string before = Json.Write(Run);
        // A step won and lost again five times never reaches the first chest at 2, so this device
        // has played more but stands at 0.
        for (int i = 0; i < 5; i++)
        {
            Win(1);
            Event.LevelFail();
        }
        string here = Json.Write(Run);
        DBManager.LoadJsonData([new("LevelStreakEvent", before)]);
        Win(3);
        // Both devices began from the same record. The other one won only three levels but reached
        // a chest, so its record has to come out of the merge.
        DBManager.LoadJsonData([new("LevelStreakEvent", TessaSort.Join.Run.Merge(before, here, Json.Write(Run)))]);
        Assert.Equal((3, true), (Run.StreakCount, Run.IsOwed(2)));
    }

    [Fact]
    public void Switched_off_or_grown_out_of_it_still_pays_and_goes_on_when_it_is_back()
    {
        Join();
        Win(1);
        // MaxLevel is 90 and still belongs to the event: 91 switches it off, 90 brings it back.
        _game.App.Level.SetValue(91);
        Assert.Equal(Inactive, Event.State);
        _game.App.Level.SetValue(90);
        Win(1);
        _rules = Rules.Replace("\"FeatureEnabled\": true", "\"FeatureEnabled\": false");
        _player.ReturnToMenu(0);
        Assert.Equal(RewardPending, Event.State);
        // This win comes while the event only pays out, and adds no step.
        Win(1);
        // A new device has yet to hear of it.
        Event.RemoteConfig.RemoteJsonVariable.SetValue("");
        Event.RemoteConfig.Init();
        Assert.Equal(Active, Event.State);
        // What has begun keeps its rules.
        _rules = Rules.Replace("\"Count\": 3", "\"Count\": 1");
        _player.ReturnToMenu(0);
        Win(1);
        // The wins that counted are the first, the second and this one. Under the new rules the
        // second chest would stand at 2 + 1 = 3 and the index would be 2; it is 1, so the run kept
        // its own rules.
        Assert.Equal((Active, 3, 1), (Event.State, Run.StreakCount, Run.StreakCheckPointIndex));
    }

    [Theory]
    [InlineData("2026-12-07 11:59:59", InvitePending)]
    [InlineData("2026-12-07 12:00:00", Inactive)]
    [InlineData("2026-12-08 09:00:00", Inactive)]
    public void A_mornings_invitation_holds_until_noon(string time, LevelStreakEventMacroState state)
    {
        Close();
        _player.Time.Advance(DateTime.Parse(time) - ServerTime.Now);
        // From noon on the invitation has lapsed, but the event can still be started on Monday
        // itself; on Tuesday it cannot.
        Assert.Equal((state, state == InvitePending || time.Contains("-07")), (Event.State, Event.CanStart(isItsDay: true)));
    }

    [Fact]
    public void Closed_or_killed_in_the_middle_of_a_climb_it_goes_on_from_there()
    {
        Join();
        Win(9);
        Event.MainMenuIconPressed();
        _player.WaitUntil(() => Run.StackEventStreakLastSeenRank == 5, atMost: 12);
        // What he has reached can be taken while he climbs on.
        _player.Tap("Collect");
        // At least one of the two chests must be taken. Which one is left open, since the climb
        // goes on during the tap.
        Assert.False(Run.IsOwed(5) && Run.IsOwed(2));
        Assert.InRange(Run.StackEventStreakLastSeenRank, 5, 8);
        _player.WaitUntil(() => Run.StackEventStreakLastSeenRank == 7, atMost: 12);
        Close();
        _player.Wait(3);
        // Closing stops the climb: three seconds later the last step seen is still 7, and after a
        // restart it continues from there to 9.
        Assert.Equal(7, Run.StackEventStreakLastSeenRank);
        _player.ReturnToMenu(0);
        Event.MainMenuIconPressed();
        _player.WaitUntil(() => Run.StackEventStreakLastSeenRank == 9, atMost: 6);
        Event.LevelFail();
        Close();
        Event.MainMenuIconPressed();
        // Losing a level drops him from 9 to the chest at 5, and the tower shows that quickly.
        _player.WaitUntil(() => Run.StackEventStreakLastSeenRank == 5, atMost: 3);
        // The finger moves the tower again.
        _player.Wait(2);
        var list = _player.World.Root.Find<ScrollList>()!;
        float place = list.Place;
        _player.Drag(Vector2.Zero, new Vector2(0, 400));
        Assert.NotEqual(place, list.Place);
    }

    [Fact]
    public void The_tower_has_a_hundred_steps_and_whatever_waits_there_can_be_given()
    {
        _rules = File.ReadAllText(Engine.Nodes.Assets.PathOf("remote/LevelStreakConfig.json"));
        _player.ReturnToMenu(0);
        var rules = Event.RemoteConfig.Data;
        // Asking for more chests than there are gives the height of the whole tower: 100 steps
        // with 13 chests.
        Assert.Equal((100, 13), (rules.CountUntil(99), rules.CheckPointRewards.Length));
        Assert.All(
            rules.CheckPointRewards.SelectMany(LevelStreakSystem.RewardsOf),
            reward => Assert.True(_game.Economy.RewardManager.CanGive(reward, Feature.StackStreak))
        );
    }

    [Theory]
    [InlineData("100000", 107)]
    [InlineData("-4", 8)]
    public void No_way_to_a_chest_is_endless_or_leads_down(string count, int steps)
    {
        _rules = Rules.Replace("\"Count\": 3", $"\"Count\": {count}");
        _player.ReturnToMenu(0);
        Join();
        // The way to a chest is held between 1 and 100 steps: 2 + 100 + 5 is 107 for the huge
        // count, and 2 + 1 + 5 is 8 for the negative one.
        Assert.Equal(steps, Run.Rules.CountUntil(99));
        Win(steps);
        Assert.Equal(3, Run.StreakCheckPointIndex);
    }

    void Join()
    {
        Press("Climb!");
        Close();
    }

    void Win(int times)
    {
        // Reports the wins to the event directly, without playing a level.
        for (; times > 0; times--)
            Event.LevelComplete();
    }

    void Close()
    {
        // Waits for the tower to appear, so it must be called only when one is open or about to
        // open.
        _player.WaitUntil(() => Tower is not null);
        Tower!.CloseView();
        _player.Wait(0.5f);
    }

    void Press(string text)
    {
        _player.Tap(text);
        _player.Wait(0.5f);
    }

    /// <summary>
    /// Takes the last match in the tree, and gives null when no active button has the text.
    /// </summary>
    Button? Find(string text) => _player.World.Root.FindAll<Button>().LastOrDefault(button => button.IsActive && button.Text == text);
}
