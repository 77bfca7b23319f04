/*
 * Runs the cloud quest in a simulated game: a hundred players set out, each win thins them out,
 * and those left after the seventh share the coins. Join accepts the invitation and leaves the
 * event Active with its screen closed; the tests then report wins and losses straight to Quest,
 * open the screen with MainMenuIconPressed and wait for the button that ends its show: Play,
 * Continue or Collect. The start delegate hands out _rules and sets _game again at each start, so
 * a changed document counts from the next start on. Time.Advance moves the clock under a running
 * game, while GoTo goes to a given date.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.LiveOps;
using static TessaSort.Events.CloudQuestEventMacroState;

namespace TessaSort.Tests.Events;

/// <summary>With the rules that ship: seven wins in two hours, on Sunday, Monday and Thursday.</summary>
public sealed class CloudQuestTests : IDisposable
{
    /// <summary>
    /// Marks where the list of steps begins in the shipped document, so that one test can exchange
    /// just that list.
    /// </summary>
    const string Steps = "\"CloudQuestEventSteps\": [";

    static readonly DateTime Monday = new(2026, 12, 7, 10, 0, 0);

    readonly Player _player;
    /// <summary>
    /// Sums only what is reported for the treasure quest, so that a finished run can be shown to
    /// count once.
    /// </summary>
    int _missions;
    string _rules = File.ReadAllText(Engine.Nodes.Assets.PathOf("remote/CloudQuestEventRemoteConfig.json"));
    Game _game = null!;

    public CloudQuestTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "TreasureQuest");
            Documents.Give(device, "CloudQuestEventRemoteConfig", _rules);
            _game = Menus.Start(device, 31);
            WeeklyQuestEvents.MissionUpdated += (_, type, count) =>
                _missions += type == WeeklyQuestMissionSubType.CompleteTreasureQuest ? count : 0;
            return _game;
        });
        _player.GoTo(Monday);
    }

    CloudQuestEventSystem Quest => _game.Events.CloudQuest;

    CloudQuestRecord Run => Quest.UserData;

    int Balance => _game.Economy.Coin.Balance;

    CloudQuestEventView? View => _player.World.Root.Find<CloudQuestEventView>();

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void After_each_win_the_counter_falls_from_what_was_seen_and_the_players_agree()
    {
        Join();
        // What the screen showed last. The counter must start from here, not from the number that
        // the win has already written to UserCount.
        int seen = 100;
        for (int wins = 1; wins < 4; wins++)
        {
            Quest.LevelComplete();
            // Taken after the win but before the screen opens, because the faces are exchanged for
            // the show. Of the ten, 7 to 9 must stay, so one to three are new.
            var before = Run.Entities;
            Quest.MainMenuIconPressed();
            Assert.Equal($"{seen} players left", Count());
            _player.WaitUntil(() => Find("Play") is not null, atMost: 10);
            Assert.Equal(($"{Run.UserCount} players left", true), (Count(), Run.UserCount < seen));
            Assert.Equal((10, 10), (Run.Entities.Count, Run.Entities.Distinct().Count()));
            Assert.InRange(Run.Entities.Intersect(before).Count(), 7, 9);
            seen = Run.UserCount;
            View!.CloseView();
            _player.Wait(0.5f);
        }
        // Nothing is new now.
        Quest.MainMenuIconPressed();
        // Far too short for a jump: with no unseen win the screen has to offer Play at once.
        _player.Wait(0.2f);
        Assert.NotNull(Find("Play"));
    }

    [Theory]
    [InlineData("start revive win", Active, 3)]
    [InlineData("start kill start revive win", Active, 3)]
    [InlineData("start fail", Fail, 2)]
    [InlineData("fail start revive win", Fail, 2)]
    [InlineData("late win", EventOver, 2)]
    [InlineData("start late revive win", EventOver, 2)]
    public void A_loss_ends_it_unless_the_player_goes_on_and_its_end_stays(string story, CloudQuestEventMacroState state, int wins)
    {
        // Two wins come before the story, so a win that counts makes 3 and one that comes too late
        // leaves 2.
        Join();
        Quest.LevelComplete();
        Quest.LevelComplete();
        int end = Run.StateEndTime;
        // LevelFailStart and LevelRevive are called through the interface. It is a function and
        // not a variable because "kill" may put another game in place, and the next word must
        // reach that one.
        ILiveOpsEvent Event() => Quest;
        foreach (string word in story.Split(' '))
            (
                word switch
                {
                    "start" => Event().LevelFailStart,
                    "revive" => Event().LevelRevive,
                    "fail" => Quest.LevelFail,
                    "win" => Quest.LevelComplete,
                    "late" => () => _player.Time.Advance(TimeSpan.FromHours(2.1)),
                    _ => (Action)(() => _player.ReturnToMenu(0)),
                }
            )();
        Assert.Equal((state, wins), (Quest.State, Run.StreakCount));
        // His rest begins as he falls.
        Assert.Equal(state == Fail, Run.StateEndTime < end);
    }

    [Theory]
    [InlineData("")]
    [InlineData("won")]
    [InlineData("seen")]
    [InlineData("share")]
    [InlineData("taken")]
    [InlineData("later")]
    public void The_last_win_pays_once_wherever_the_game_is_killed(string killed)
    {
        Join();
        int before = Balance;
        // He grows out of it with his last win.
        for (int i = 0; i < 7; i++)
            Quest.LevelComplete();
        // 1300 coins are divided in whole numbers. A share from 90 to 110 means 12 to 14 winners:
        // 1300 / 13 is 100, and 1300 / 12 gives 108.
        int share = 1300 / Run.UserCount;
        Assert.InRange(share, 90, 110);
        if (killed == "later")
            _player.GoTo(Monday.AddDays(8));
        else if (killed == "won")
            _player.ReturnToMenu(0);
        // What he has won opens by itself, on whatever day.
        if (killed is "won" or "later")
            _player.WaitUntil(() => View is not null);
        else
            Quest.MainMenuIconPressed();
        if (killed == "seen")
            _player.ReturnToMenu(0);
        // Each way leads to the same button, whether the show ran through once or began again
        // after a kill.
        _player.WaitUntil(() => Find("Collect") is not null, atMost: 12);
        if (killed == "share")
        {
            _player.ReturnToMenu(0);
            _player.WaitUntil(() => Find("Collect") is not null, atMost: 12);
        }
        _player.Wait(0.5f);
        // The handler is kept and called twice directly, so the second call arrives even if the
        // button has gone by then.
        var collect = Find("Collect")!.Clicked!;
        collect();
        collect();
        // For "taken" there is no pause: the game ends right after the tap, and the coins must
        // still arrive exactly once.
        if (killed != "taken")
            _player.Wait(3);
        _player.ReturnToMenu();
        Assert.Equal((before + share, 1, Inactive), (Balance, _missions, Quest.State));
        // Nothing is owed any more, and the quest refuses to begin again even when told that it is
        // its day.
        Assert.Equal((1, false, false), ((int)_game.Analytics.UserStats.LifetimeTreasureQuestWins, Quest.IsOwing, Quest.CanStart(true)));
    }

    [Fact]
    public void Who_has_fallen_begins_again_after_a_rest_but_not_past_midnight()
    {
        Join();
        Quest.LevelFail();
        Quest.MainMenuIconPressed();
        _player.WaitUntil(() => Find("Continue") is not null, atMost: 10);
        // Seeing the fall through turns Fail into Cooldown, in which no new run may begin.
        Assert.Equal((Cooldown, false), (Quest.State, Quest.CanStart(isItsDay: true)));
        View!.CloseView();
        // One minute more than the half hour of rest. The next run then gets the next number.
        _player.Time.Advance(TimeSpan.FromMinutes(31));
        Assert.True(Quest.CanStart(isItsDay: true));
        int first = Run.Run;
        Join();
        Assert.Equal(first + 1, Run.Run);
        // Thursday at a quarter to twelve, another day of the quest.
        _player.GoTo(Monday.Date.AddDays(3).AddHours(23.75));
        Join();
        // It has its two hours, also over midnight.
        Assert.InRange(Run.StateEndTime - ServerTime.NowEpoch, 7100, 7200);
        Quest.LevelFail();
        Quest.MainMenuIconPressed();
        // The screen stays over midnight.
        _player.WaitUntil(() => Find("Continue") is not null, atMost: 10);
        // Five past midnight or a little later. The rest ends with the day, so the state is
        // Inactive and not Cooldown, but the open screen is not taken from him.
        _player.Time.Advance(TimeSpan.FromMinutes(20));
        _player.Wait(2);
        Assert.Equal((Inactive, false, true), (Quest.State, Quest.CanStart(isItsDay: true), View is not null));
    }

    [Fact]
    public void What_the_player_leaves_over_night_is_over_in_the_morning()
    {
        Join();
        for (int i = 0; i < 7; i++)
            Quest.LevelComplete();
        Quest.EvenEnded();
        _player.GoTo(Monday.AddDays(3));
        Join();
        // All seven wins of Monday made a streak of one, since it counts finished runs and not
        // levels.
        Assert.Equal(1, Run.WinStreak);
        Quest.LevelFail();
        // He does not come back to see himself fall, and lets the next invitation stand.
        _player.GoTo(Monday.Date.AddDays(7).AddHours(23.9));
        if (_player.World.Root.Find<GameEventInviteView>() is null)
            Quest.MainMenuIconPressed();
        _player.Wait(0.5f);
        // The fall has broken the streak though he never saw it, and it did not keep the new
        // invitation away.
        Assert.Equal((0, true), (Run.WinStreak, _player.World.Root.Find<GameEventInviteView>() is not null));
        _player.Time.Advance(TimeSpan.FromMinutes(10));
        _player.Wait(1);
        Assert.Null(_player.World.Root.Find<GameEventInviteView>());
    }

    [Fact]
    public void Levels_are_eased_while_a_run_is_on_and_a_short_document_changes_nothing_else()
    {
        // Only the text between the opening bracket and the next closing one is replaced; the rest
        // of the shipped rules stays.
        int at = _rules.IndexOf(Steps) + Steps.Length;
        _rules =
            _rules[..at]
            + """{"MinPlayers": 0, "MaxPlayers": 0, "DDPercentage": 20}, {"MinPlayers": 0, "MaxPlayers": 0, "DDPercentage": 10}"""
            + _rules[_rules.IndexOf(']', at)..];
        // The changed rules are read when the game starts, so this has to follow the assignment.
        _player.GoTo(Monday.AddDays(3));
        var difficulty = _game.Board.DDSystem;
        // Null means that the quest has no say in the difficulty, as before a run and after a
        // fall.
        float? Ease() => difficulty.CloudQuest!(new());
        Assert.Null(Ease());
        Join();
        // The first step has 20 percent, which leaves 0.8; after a win the second has 10 and
        // leaves 0.9.
        Assert.Equal(0.8f, Ease());
        Quest.LevelComplete();
        // No other players are left by these steps, so the count is 1, himself, and there are no
        // faces to show.
        Assert.Equal((0.9f, 1), (Ease(), Run.UserCount));
        Quest.MainMenuIconPressed();
        _player.WaitUntil(() => Find("Play") is not null, atMost: 10);
        Assert.Empty(Run.Entities);
        Quest.LevelComplete();
        // A second win goes past the two steps given, and the last one goes on applying.
        Assert.Equal((0.9f, 1), (Ease(), Run.UserCount));
        // Exactly one error is expected here. It is cleared because Dispose allows none.
        Assert.Single(_player.Errors);
        _player.Errors.Clear();
        Quest.LevelFail();
        Assert.Null(Ease());
    }

    [Fact]
    public void Taps_in_the_middle_of_a_jump_bring_everybody_where_he_belongs()
    {
        Join();
        // He has not looked in between.
        Quest.LevelComplete();
        Quest.LevelComplete();
        Quest.MainMenuIconPressed();
        _player.Wait(1.5f);
        _player.Tap(new Vector2(0, -200));
        _player.Tap(new Vector2(0, -200));
        _player.Wait(0.5f);
        Assert.Equal(($"{Run.UserCount} players left", true), (Count(), Find("Play") is not null));
        // Eleven cards, the ten others and himself, all have to stand on stone 2, and none may be
        // left behind in the air.
        Assert.Equal(Enumerable.Repeat(2, 11), _player.World.Root.FindAll<CloudQuestEventUserCard>().Select(static card => card.Stone));
    }

    /// <summary>
    /// Half a second falls into the show of the jump; eight seconds leave the screen standing for a
    /// while.
    /// </summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(8)]
    public void Time_that_runs_out_before_his_eyes_ends_the_run(float seconds)
    {
        Join();
        Quest.LevelComplete();
        Quest.MainMenuIconPressed();
        _player.Wait(seconds);
        _player.Time.Advance(TimeSpan.FromHours(2));
        _player.WaitUntil(() => Find("Continue") is not null, atMost: 10);
        _player.Wait(0.5f);
        Assert.Equal((Cooldown, null), (Quest.State, Find("Play")));
    }

    /// <summary>
    /// Single throws if no pill or more than one carries the count, so a doubled screen would show
    /// up here.
    /// </summary>
    string Count() => _player.World.Root.FindAll<Pill>().Single(pill => pill.Text.Contains("players left")).Text;

    void Join()
    {
        _player.WaitForMenu(0);
        // The invitation may have opened by itself; pressing the icon then would be one step too
        // many.
        if (_player.World.Root.Find<GameEventInviteView>() is null)
            Quest.MainMenuIconPressed();
        _player.Wait(0.5f);
        _player.Tap(Find("Let’s go!")!);
        _player.WaitUntil(() => Find("Play") is not null, atMost: 8);
        View!.CloseView();
        _player.Wait(0.5f);
        // Each run starts with a hundred players, on which the first counter test relies.
        Assert.Equal((Active, 100), (Quest.State, Run.UserCount));
    }

    /// <summary>
    /// Gives null when there is no active button with this text, so tests can wait for it or check
    /// that it is gone. The last match wins.
    /// </summary>
    Button? Find(string text) => _player.World.Root.FindAll<Button>().LastOrDefault(button => button.IsActive && button.Text == text);
}
