/*
 * Plays the archery event from invitation to payment in a whole simulated game, with a group
 * server and a cloud whose failures the tests choose. The constructor gives the player a start
 * delegate, which hands out the documents, starts the game and keeps it in _game; a restart
 * replaces that game, so the shorthand properties look it up afresh. Join and Win bring the event
 * to a known score, GoTo moves the date, and the tests then compare state, score and coins. A
 * value in _cloud reaches the game at its next start, while Failures.Cloud acts on the running
 * one.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Events;
using TessaSort.LiveOps;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Tests.Events;

public sealed class ArcheryTests : IDisposable
{
    /// <summary>
    /// The first three wins in a row score 10, 20 and 30, so the third makes 60 points and has
    /// earned the gifts of 1 and 20 coins. The 9000 stays out of reach of these tests. PLACES is
    /// filled in by the constructor.
    /// </summary>
    const string Rules = """
        {
          "IsEnabled": true, "MinLevel": 10, "MaxLevel": 50, "DaysOfWeek": [3, 6], "BaseScore": 10, "Multipliers": [1, 2, 3],
          "CheckpointRewards": [
            {"Key": 30, "Rewards": [{"Type": "Coins", "Amount": 1}]},
            {"Key": 30, "Rewards": [{"Type": "Coins", "Amount": 20}]},
            {"Key": 9000, "Rewards": [{"Type": "Coins", "Amount": 300}]}],
          "PositionRewards": [PLACES]
        }
        """;

    /// <summary>
    /// Day 3 of the week, so the event is on; three days later is Saturday, day 6, its other day.
    /// </summary>
    static readonly DateTime Wednesday = new(2026, 12, 9, 15, 0, 0);

    readonly Player _player;
    Game _game = null!;
    Failure _cloud;
    /// <summary>
    /// Set by a test that provokes failures. Dispose then demands at least one error, and otherwise
    /// none.
    /// </summary>
    bool _hasErrors;

    public ArcheryTests()
    {
        // All sixty places pay the same 4000 coins, so the expected balance does not depend on the
        // rank the group gives him.
        string places = string.Join(
            ", ",
            Enumerable.Range(1, 60).Select(static place => $$"""{"Key": {{place}}, "Rewards": [{"Type": "Coins", "Amount": 4000}]}""")
        );
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(
                device,
                "GameEventsConfig",
                """
                {"GameEvents": [
                  {"Type": "Archery", "IsWeeklyEvent": true, "StartDayOfWeek": 3, "EndDayOfWeek": 3, "IsLeftSideItem": true, "CanShowAsLocked": true},
                  {"Type": "Archery", "IsWeeklyEvent": true, "StartDayOfWeek": 6, "EndDayOfWeek": 6, "IsLeftSideItem": true, "CanShowAsLocked": true}
                ]}
                """
            );
            Documents.Give(device, "ArcheryEventConfig", Rules.Replace("PLACES", places));
            _game = Menus.Start(device, 20);
            // Failures is looked up through _game, so this has to come after the assignment above.
            Failures.Cloud = _cloud;
            return _game;
        });
        _player.GoTo(Wednesday);
    }

    ArcheryEventSystem Archery => _game.Events.Archery;

    ArcheryEventUserData Run => Archery.UserData;

    Failures Failures => _game.Remote.Outside.Settings.Failures;

    /// <summary>
    /// The last match is taken because several views may hold such a button. It throws when none is
    /// active, so tests wait for the view first.
    /// </summary>
    Button Collect => _player.World.Root.FindAll<Button>().Last(static button => button.IsActive && button.Text == "Collect");

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Equal(_hasErrors, _player.Errors.Count > 0);
    }

    [Fact]
    public void The_first_win_after_the_invitation_joins_a_group_and_wins_in_a_row_count_more()
    {
        _player.WaitUntil(() => _player.World.Root.Find<GameEventInviteView>() is not null);
        _player.Wait(1);
        _player.Tap(_player.World.Root.FindAll<Button>().Last(static button => button.Text == "Let’s go!"));
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuView>() is null);
        // Accepting alone does not join: there is no score until a win is reported.
        Assert.Equal((GameEventState.InvitePending, 0), (Archery.State, Run.Score));
        // The multiplier climbs 1, 2, 3 and then stays: 10, then +20, +30, +30, +30.
        foreach (int score in new[] { 10, 30, 60, 90, 120 })
        {
            Win();
            Assert.Equal(score, Run.Score);
        }
        Assert.Equal((GameEventState.Active, 2, "x3"), (Archery.State, Run.CheckpointIndex, Archery.Stake));
        // A fail that has only started and is then revived keeps the row, even with a return to
        // the menu in between: 120 + 30 = 150.
        Archery.LevelFailStart();
        _player.ReturnToMenu();
        Archery.LevelRevive();
        Win();
        Assert.Equal(150, Run.Score);
        // A fail that is carried through breaks the row, so the next win is worth the bare 10
        // again.
        Archery.LevelFailStart();
        Archery.LevelFail();
        Win();
        Assert.Equal(160, Run.Score);

        var players = Players();
        Assert.InRange(players.Count, 10, 60);
        // Rank counts from 1 and the list from 0. Both the row at his rank and the row marked as
        // his must be the same one.
        Assert.Equal((160, Run.Rank), (players[Run.Rank - 1].Score, players.ToList().FindIndex(static place => place.IsUser) + 1));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Days_later_it_shows_how_the_day_has_ended_and_pays_all_that_was_won_once(int days)
    {
        // Three wins make 60 points, enough for both small gifts, which are still owed when the
        // day is over.
        Join(wins: 3);
        int balance = Balance;
        // Killed before he has taken any gift.
        _player.GoTo(Wednesday.AddDays(days));
        _player.WaitUntil(() => _player.World.Root.Find<ArcheryEventView>() is not null);
        _player.Wait(1);
        Assert.Equal(GameEventState.RewardPending, Archery.State);
        Assert.InRange(Run.Rank, 1, 60);
        _player.ReturnToMenu();
        _player.WaitUntil(() => _player.World.Root.Find<ArcheryEventView>() is not null);
        _player.Wait(1);
        // The button is kept, since the property would search again after the first tap and might
        // find none. The second tap and the restart must not pay again.
        var collect = Collect;
        _player.Tap(collect);
        _player.Tap(collect);
        _player.KillAndRestart();
        _player.TapUntil(() => _game.App.MainMenu.IsFilled && _player.World.Root.Find<RewardStage>() is null);
        _player.ReturnToMenu();
        // 4021 is 1 + 20 for the gifts on the way and 4000 for the place. The sum of wins and
        // fails shows that the day entered his career once, whichever it was.
        Assert.Equal(
            (balance + 4021, false, 1),
            (Balance, Archery.IsOwing, Archery.Career.ArcheryEventFails + Archery.Career.ArcheryEventWins)
        );
        // The argument says yes in both cases, so the system itself has to refuse on Thursday and
        // agree on Saturday.
        Assert.Equal(days == 3, Archery.CanStart(isItsDay: true));
    }

    [Fact]
    public void A_day_that_another_device_has_left_behind_is_paid_when_the_server_says_how_it_has_ended()
    {
        Join(wins: 3);
        int balance = Balance;
        // Run counts in seconds here, so three days are added as 259200. The Wednesday run goes
        // along in Earlier, as yet unpaid.
        var saturday = new ArcheryEventUserData { Run = Run.Run + 3 * 24 * 60 * 60, Earlier = [Run] };
        _player.Device.Preferences.SetText("ArcheryEventUserData", Json.Write(saturday));
        // Set before GoTo, because the delegate passes it on when the game starts.
        _cloud = Failure.Offline;
        _player.GoTo(Wednesday.AddDays(3));
        _player.Wait(3);
        // He begins the next one before anybody knows.
        _player.GoTo(Wednesday.AddDays(7));
        Archery.MainMenuIconPressed();
        // The unpaid Wednesday is carried over into the new run, and nothing is paid on a guess.
        Assert.Equal((balance, 1, GameEventState.InvitePending), (Balance, Run.Earlier.Count, Archery.State));
        int next = Run.Run;
        _cloud = Failure.None;
        // The first round pays the old day; the second shows that another return to the menu does
        // not pay it again. The run that has begun meanwhile keeps its number.
        for (int i = 0; i < 2; i++)
        {
            _player.ReturnToMenu();
            _player.WaitUntil(() => Run.Earlier.Count == 0);
            Assert.Equal((balance + 4021, next), (Balance, Run.Run));
        }
        _hasErrors = true;
    }

    [Fact]
    public void Gifts_on_the_way_are_paid_once()
    {
        // At 30 points only the first gift is due. The second has the same Key of 30 but comes
        // with the next win, at 60.
        Join(wins: 2);
        int balance = Balance;
        // The button pays the first one by itself.
        _player.ReturnToMenu();
        _player.WaitUntil(() => !Archery.IsOwing);
        _player.ReturnToMenu();
        Assert.Equal(balance + 1, Balance);
        Win();
        _player.ReturnToMenu();
        // Unlike the first gift, this one waits in a view for his tap: 1 + 20 makes the 21 below.
        _player.WaitUntil(() => _player.World.Root.Find<ArcheryEventRewardCollectView>() is not null);
        _player.Wait(1);
        var collect = Collect;
        _player.Tap(collect);
        _player.Tap(collect);
        _player.ReturnToMenu();
        Assert.Equal((balance + 21, false), (Balance, Archery.IsOwing));
    }

    [Theory]
    [InlineData(Failure.Offline)]
    [InlineData(Failure.ErrorReply)]
    [InlineData(Failure.Empty)]
    public void Without_an_answer_nothing_is_lost(Failure failure)
    {
        _hasErrors = true;
        Archery.MainMenuIconPressed();
        Failures.Server = Failure.Offline;
        Win();
        // With the group server away the win cannot join him. It is not made up for later either:
        // the next one scores 10, not 30.
        Assert.Equal(GameEventState.InvitePending, Archery.State);
        Failures.Server = Failure.None;
        Win();
        Assert.Equal((GameEventState.Active, 10), (Archery.State, Run.Score));

        // Set twice: on the running game for now, and in the field for the start that GoTo brings.
        Failures.Cloud = _cloud = failure;
        _player.World.Root.FindAll<UIView>().ToList().ForEach(static view => view.Close());
        Win();
        Archery.MainMenuIconPressed();
        // The view may or may not be open at this point, and the test goes on either way.
        _player.World.Root.Find<ArcheryEventRewardCollectView>()?.Close();
        Archery.CollectRewards();
        Archery.MainMenuIconPressed();
        _player.WaitUntil(() => _player.World.Root.Find<NoInternetView>() is not null);
        _player.Find<NoInternetView>().Close();
        _player.Wait(1);
        Assert.Null(_player.World.Root.Find<ArcheryEventView>());
        _player.GoTo(Wednesday.AddDays(1));
        // The time is up, but without the cloud nobody knows his place, so the run stays Active
        // and waits instead of ending with a wrong result.
        Assert.Equal((GameEventState.Active, true), (Archery.State, Run.HasTimeExpired));
        _cloud = Failure.None;
        _player.ReturnToMenu();
        _player.WaitUntil(() => Archery.State == GameEventState.RewardPending);
    }

    [Fact]
    public void A_day_may_end_before_the_players_eyes()
    {
        Join(wins: 1);
        // Eight seconds before midnight, so the day ends while the screen is open and without a
        // restart.
        _player.GoTo(Wednesday.Date.AddDays(1).AddSeconds(-8));
        Archery.MainMenuIconPressed();
        Assert.Equal(GameEventState.Active, Archery.State);
        _player.WaitUntil(() => Archery.State == GameEventState.RewardPending, atMost: 15);
        _player.Wait(1);
        Assert.Equal("Collect", Collect.Text);
    }

    [Fact]
    public void Only_a_group_with_a_name_takes_the_player_in()
    {
        Archery.MainMenuIconPressed();
        // A blank name, no name at all, and a name that comes with 201 and no status: none of them
        // may make the event Active.
        foreach (var reply in new object[] { new { status = "ok", uuid = " " }, new { }, new ServerReply(201, """{"uuid": "a"}""") })
        {
            _game.Remote.Outside.GameServer.Answer("/events/get-bucket", (string _) => reply);
            Win();
            Assert.Equal(GameEventState.InvitePending, Archery.State);
        }
    }

    [Fact]
    public void Who_goes_on_under_another_name_keeps_his_place()
    {
        string device = _game.App.UserId;
        Write("first", new() { ["Level"] = 30L, ["AllowedDeviceIds"] = Devices() });
        _game.App.UserId.SetValue("first");
        _player.ReturnToMenu();
        Join(wins: 2);
        int before = Players().Count;
        // The device on which his account began has signed out.
        Write("account", new() { ["Level"] = 30L, ["AllowedDeviceIds"] = Devices() });
        // Maps this device to the account it now belongs to. Together with the emptied list of
        // devices it sends the game from "first" to "account" at the next return to the menu.
        var moved = new Dictionary<string, object?> { [device] = "account" };
        Write("first", new() { [AccountServer.MovedTo] = moved, ["AllowedDeviceIds"] = new List<object?>() });
        _player.ReturnToMenu();
        Assert.Equal(("account", 30), (_game.App.UserId.Value, Run.Score));
        var players = Players();
        // Single throws if two rows are marked as his, and the equal count shows that the new name
        // took over the old row instead of adding one.
        Assert.Equal((before, 30), (players.Count, players.Single(static place => place.IsUser).Score));

        object[] Devices() => [new Dictionary<string, object?> { ["UserId"] = device }];

        void Write(string player, Dictionary<string, object?> state)
        {
            var written = _game.Remote.Outside.Cloud.Commit([new("UserState", player, state)]);
            _player.WaitUntil(() => written.IsCompleted);
        }
    }

    // A group that nobody finds may come back. One without him does not.
    [Theory]
    [InlineData("someone", 1)]
    [InlineData("nobody", 8)]
    public void Who_is_missing_in_his_group_ends_without_a_place(string member, int days)
    {
        Join(wins: 1);
        var server = _game.Remote.Outside.Server;
        string question = $$"""{"event_id": "archery_{{Run.Run}}", "user_id": "someone"}""";
        // Puts somebody else into a group of this day, so that one exists in which the player is
        // missing.
        var joined = server.Post(_game.Remote.ServerEndpoints.ArcheryURL, question);
        _player.WaitUntil(() => joined.IsCompleted);
        // Points his run at another group: "someone" leads to the one just made, "nobody" to one
        // that does not exist.
        Archery.Change(run => run.CurrentEventKey = $"archery_{run.Run}_{member}");
        if (days > 1)
        {
            // A group that is not found leaves the run open on the first day after; by the eighth
            // it is given up.
            _player.GoTo(Wednesday.AddDays(1));
            Assert.Equal(GameEventState.Active, Archery.State);
        }
        _player.GoTo(Wednesday.AddDays(days));
        _player.WaitUntil(() => Archery.State == GameEventState.Finished);
        _player.WaitUntil(() => _player.World.Root.Find<ArcheryEventView>() is not null);
        Archery.EvenEnded();
        _player.GoTo(Wednesday.AddDays(10));
        Assert.True(Archery.CanStart(isItsDay: true));
    }

    [Theory]
    // Who has all gifts and a place among the first three gains by how often he fails.
    [InlineData(0, 1, true, 25, 0, 1050)]
    [InlineData(0, 5, true, 25, 0, 999.84f)]
    [InlineData(1000, 5, true, 25, 3, 984.84f)]
    [InlineData(1990, 1, true, 25, 0, 2000)]
    // Also who never fails.
    [InlineData(1000, 1, true, 0, 0, 1020)]
    [InlineData(1000, 5, true, 1, 0, 999.6f)]
    public void A_day_moves_the_rating(float before, int place, bool isComplete, float failRate, int rests, float expected)
    {
        // A rating of 0 counts as 1000, as the second and third rows show: both come to 999.84,
        // less 3 rests of 5 in the third, which gives 984.84. The fourth stops at 2000, though the
        // first gains 50.
        var rules = new ArcheryEventMMRData
        {
            MaxScalingK = 2,
            HighScalingK = 4,
            DecayOnInactivity = 5,
        };
        Assert.Equal(expected, rules.CalculateMMR(before, place, isComplete, failRate, rests), 0.01f);
        // Only full spans of 21600 count: 54000 is two and a half of them and gives 2.
        Assert.Equal([0, 1, 2], new[] { 21599, 21600, 54000 }.Select(rules.GetPenaltyCount));
        // A span of 0 means no penalties, not a division by zero.
        rules.InactiveTime = 0;
        Assert.Equal(0, rules.GetPenaltyCount(100));
    }

    void Join(int wins)
    {
        _player.World.Root.FindAll<UIView>().ToList().ForEach(static view => view.Close());
        // This win is not one of `wins` and adds no points: Join(wins: 2) has to leave exactly 30.
        if (Archery.State == GameEventState.Inactive)
            Win();
        for (int i = 0; i < wins; i++)
            Win();
        Assert.Equal(GameEventState.Active, Archery.State);
    }

    // Until the server has answered.
    void Win()
    {
        // The win is reported to the leaderboards, not to Archery, so the way from there to the
        // event is tested too.
        _game.Social.LeaderboardSystem.LevelComplete();
        _player.Wait(0.3f);
    }

    IReadOnlyList<LeaderboardPlace> Players()
    {
        var answer = Archery.GetPlayers();
        // Waiting this way keeps the game running until the task is done; Result is then there
        // without blocking.
        _player.WaitUntil(() => answer.IsCompleted);
        return answer.Result!;
    }
}
