/*
 * Drives the race event through a simulated player: invitation, score, nitros, finish, prizes and
 * the end of its time. The constructor starts the game at level 20 and sets the clock to a Tuesday
 * morning, when the shorter race of the rules is on. Join enters it without the screens, Win
 * counts levels for the player, and Finish puts rivals over the line before him. The start
 * callback writes the documents from fields, so a test that changes _rules meets the new ones at
 * the next start. Dispose fails the test if the player gathered errors.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Events;
using TessaSort.LiveOps;
using TessaSort.Screens;

namespace TessaSort.Tests.Events;

public sealed class RaceTests : IDisposable
{
    /// <summary>
    /// The Tuesday race has 4 levels in four hours, the Friday race 10 levels in two. The 7 coins
    /// with probability 0 must not turn up, so first place is worth 100. Second place is worth 50:
    /// no album runs here, and the pack of three cards is paid as 30 coins.
    /// </summary>
    const string Rules = """
        {
          "IsEnabled": true, "MinLevel": 10, "MaxLevel": 50, "NitrosAvailable": 2, "RaceEventInfos": [
            {"DayOfWeek": 2, "Time": 14400, "LevelsToComplete": 4, "RewardData": [
              {"Position": "First", "Rewards": [{"Reward": {"Type": "Coins", "Amount": 100}}, {"Reward": {"Type": "Coins", "Amount": 7}, "Probability": 0}]},
              {"Position": "Second", "Rewards": [{"Reward": {"Type": "Coins", "Amount": 20}}, {"Reward": {"Type": "ThreeCardsPack", "Amount": 1}}]},
              {"Position": "Third", "Rewards": [{"Reward": {"Type": "Coins", "Amount": 25}}]}]},
            {"DayOfWeek": 5, "Time": 7200, "LevelsToComplete": 10}
          ]
        }
        """;

    static readonly DateTime Tuesday = new(2026, 12, 8, 10, 0, 0);

    readonly Player _player;
    readonly List<WeeklyQuestMissionSubType> _missions = [];
    string _rules = Rules;
    string _schedule = """
        {"GameEvents": [
          {"Type": "Race", "IsWeeklyEvent": true, "StartDayOfWeek": 2, "EndDayOfWeek": 2, "IsLeftSideItem": true, "CanShowAsLocked": true},
          {"Type": "Race", "IsWeeklyEvent": true, "StartDayOfWeek": 5, "EndDayOfWeek": 5, "IsLeftSideItem": true, "CanShowAsLocked": true}
        ]}
        """;
    Game _game = null!;

    public RaceTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "GameEventsConfig", _schedule);
            Documents.Give(device, "RaceEventConfig", _rules);
            _game = Menus.Start(device, 20);
            WeeklyQuestEvents.MissionUpdated += (_, type, _) => _missions.Add(type);
            return _game;
        });
        _player.GoTo(Tuesday);
    }

    RaceEventSystem Race => _game.Events.Race;

    RaceEventRecord Run => Race.UserData;

    GameEventButton? Button => _player.World.Root.Find<GameEventButton>();

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_player_is_invited_joins_and_drives()
    {
        _player.Tap("Join the race");
        _player.Tap("Let’s go!");
        _player.Wait(2);
        // The target includes the level he is on: four levels from 20 end with 23. On Friday ten
        // levels end with 29, hence the 30 below.
        Assert.Equal((RaceEventState.Active, 4, 23), (Race.State, Run.Race.LevelsToComplete, Race.TargetLevel));
        _player.Tap("Play");
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuView>() is null);

        // He is not asked twice on one day, be it that the race is over.
        _player.ReturnToMenu();
        Race.LevelComplete();
        Assert.Equal(1, Run.Score);
        // One hour past the four hours of the race, with one level of four won.
        _player.GoTo(Tuesday.AddHours(5));
        _player.Wait(2);
        Assert.Equal((RaceEventState.Finished, null), (Race.State, _player.World.Root.Find<RaceEventInviteView>()));
        _player.GoTo(Tuesday.AddDays(1));
        Assert.Equal((RaceEventState.InActive, null), (Race.State, Button));
        _player.GoTo(Tuesday.AddDays(3));
        Assert.Equal((RaceEventState.InvitePending, 30), (Race.State, Race.TargetLevel + 1));
    }

    [Fact]
    public void A_race_keeps_the_rules_with_which_it_began()
    {
        Join();
        // The next start finds a document without races. Levels, prizes and the span from start to
        // end must therefore come from the saved run.
        _rules = "{}";
        // The clock was ahead.
        _player.GoTo(Tuesday.AddMinutes(-30));
        Assert.Equal((RaceEventState.Active, 4, 14400), (Race.State, Run.Race.LevelsToComplete, Run.EndTimeEpoch - Run.StartTimeEpoch));
        Win(4);
        Assert.Equal(100, Assert.Single(Race.OwedRewards).Amount);
    }

    [Fact]
    public void An_armed_nitro_counts_two_levels_once_and_a_lost_level_spends_it()
    {
        Join();
        Race.ArmNitro();
        Race.ArmNitro();
        Assert.Equal("x2", Race.Stake);
        // The first win counts 2 and uses up the nitro, the second counts 1. The second ArmNitro
        // above added nothing. A score of 3 also keeps the race of 4 levels open for the rest of
        // the test.
        Win(2);
        Assert.Equal((3, 1), (Run.Score, Run.NitrosUsed));
        Race.ArmNitro();
        // The first loss spends the armed nitro and the second finds none. Both nitros of the
        // rules are then used, so the last ArmNitro leaves the stake empty.
        Race.LevelFail();
        Race.LevelFail();
        Race.ArmNitro();
        Assert.Equal((3, 2, ""), (Run.Score, Run.NitrosUsed, Race.Stake));
    }

    [Fact]
    public void A_film_arms_a_nitro_and_who_leaves_it_early_may_try_again()
    {
        Join();
        _player.Find<RaceEventView>().Close();
        // Marked as shown, so that the info popup does not come up over the race view.
        Race.RaceEventInfoPopupShown.SetValue(true);
        Race.MainMenuIconPressed();
        _player.Wait(1);
        var nitro = _player.World.Root.FindAll<RVButton>().Last();
        _player.Tap(nitro);
        _player.Wait(2);
        // Closes the film after two seconds, too early for it to count. The button must stay
        // enabled and nothing may be armed.
        _player.Tap(_player.Find<HouseAdView>().FindAll<RoundButton>().Last());
        _player.Wait(3);
        Assert.Equal((true, ""), (nitro.IsEnabled, Race.Stake));
        _player.Tap(nitro);
        _player.WaitUntil(() => Race.Stake.Length > 0);
        // He plays on with it at once.
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuView>() is null);
    }

    /// <summary>
    /// The cases give the rivals already over the line, the days until he comes back, and the coins
    /// due. After 1 day the day of the race is past. After 7 it is race day again, and the new race
    /// must not push out the old prize.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100)]
    [InlineData(0, 7, 100)]
    [InlineData(1, 7, 50)]
    [InlineData(2, 0, 25)]
    [InlineData(2, 1, 25)]
    public void Who_comes_in_among_the_first_three_gets_his_chest_whenever_he_comes(int before, int days, int coins)
    {
        Join();
        Finish(before);
        int balance = Balance;
        Win(4);
        Assert.Equal(before + 1, Run.FinishRank);
        // Meanwhile one of the others has gone as far as he can.
        _player.GoTo(Tuesday.AddDays(days));
        Assert.NotNull(Button);
        Assert.Equal(before + 1, Race.GetRankings(Run).CurrentRank);
        _player.Tap("Collect");
        // The game is killed one frame after the tap. The exact balance below shows that the chest
        // is neither lost nor paid twice.
        _player.Frame();
        _player.KillAndRestart();
        _player.TapUntil(() => _player.World.Root.Find<RewardStage>() is null);
        _player.ReturnToMenu();
        Assert.Equal((balance + coins, false), (Balance, Race.IsOwing));
        // First place reports two missions, second and third only one.
        Assert.Equal(before == 0 ? 2 : 1, _missions.Count);
    }

    [Fact]
    public void A_chest_won_on_one_device_outlives_the_same_race_given_up_on_another()
    {
        Join();
        // The save as it was right after joining, which is the common base for the merge: both
        // later versions start from it.
        string before = Json.Write(Run);
        int balance = Balance;
        Win(4);
        var other = Json.Read<RaceEventRecord>(before);
        (other.State, other.Progress) = (RaceEventState.InActive, EventRun.AtEnd);
        // The full name is needed, because Join and Run alone mean the method and the property of
        // this class.
        string merged = (string)TessaSort.Join.Run.Merge(before, Json.Write(Run), Json.Write(other))!;
        // The merged save takes the place of the device's own, and the return to the menu has to
        // pay the chest from it although the race is no longer active.
        _player.Device.Preferences.SetText("RaceEvent", merged);
        _player.ReturnToMenu();
        Assert.Equal((balance + 100, RaceEventState.InActive), (Balance, Race.State));
    }

    [Fact]
    public void Who_has_crossed_the_line_is_before_all_who_have_not()
    {
        // The first rival has all 10 levels but finish 0, so he has not crossed the line and comes
        // third, behind the two who have. The rows stay in the order player, then rivals, which
        // gives 2, 3, 1, 4, 5.
        var run = new RaceEventRecord { Score = 10, FinishRank = 2 };
        foreach (var (score, finish) in new[] { (10, 0), (10, 1), (7, 0), (7, 0) })
            run.Bots.BotDetails.Add(
                new()
                {
                    UserName = $"{run.Bots.BotDetails.Count}",
                    Score = score,
                    FinishedIndex = finish,
                }
            );
        Assert.Equal([2, 3, 1, 4, 5], Race.GetRankings(run).RankInfos.Select(static row => row.Rank));
        (run.Score, run.FinishRank) = (7, 0);
        // With 7 levels the player ties with two rivals and is placed before them. Only the two
        // with 10 are ahead, so he is third.
        Assert.Equal(3, Race.GetRankings(run).CurrentRank);
    }

    [Fact]
    public void Rivals_are_five_different_people_who_never_drive_backwards_or_too_far()
    {
        for (int i = 0; i < 100; i++)
        {
            // Four rivals and the player make five. The avatars must differ from his as well, the
            // names only among the rivals.
            var bots = RaceEventBotData.GenerateBots(10, i % 4, _game.Social, _game.LiveOps.BotNames, _player.World.Random);
            Assert.Distinct(bots.BotDetails.Select(static bot => bot.UserName));
            Assert.Distinct(bots.BotDetails.Select(static bot => bot.AvatarId).Append(_game.Social.UserProfile.AvatarId));
            int[] before = new int[4];
            // The clock is set to 0 at 0, 6000 and 12000 seconds, the common multiples of 240 and
            // 1000, and no score may fall then. One level for 1440 seconds makes 10 at the end.
            for (int seconds = 0; seconds <= 14400; seconds += 240)
            {
                // The clock goes back now and then.
                bots.UpdateScore(seconds % 1000 == 0 ? 0 : seconds, static passed => passed / 1440);
                int[] scores = [.. bots.BotDetails.Select(static bot => bot.Score)];
                Assert.All(scores.Zip(before), static pair => Assert.True(pair.First >= pair.Second));
                before = scores;
            }
            Assert.All(bots.BotDetails, static bot => Assert.InRange(bot.Score, 0, Math.Min(10, bot.TargetScore)));
        }
    }

    [Fact]
    public void A_race_is_over_when_it_comes_again()
    {
        Assert.Equal(600, Json.Read<RaceEventInfo>("""{ "Time": 600 }""").Time);
        // A longer time is cut to one week, 604800 seconds, so that a weekly race has ended before
        // its next turn.
        Assert.Equal(7 * 86400, Json.Read<RaceEventInfo>("""{ "Time": 2147483647 }""").Time);
    }

    [Fact]
    public void Everybody_drives_on_from_where_he_was_seen()
    {
        Join();
        Win(2);
        // Won levels are in the score at once. The shown score follows only when the race view has
        // played them, so the cars can start from where he last saw them.
        Assert.Equal((2, 0), (Run.Score, Run.LastShownScore));
        Race.MainMenuIconPressed();
        _player.Wait(4);
        Assert.Equal(2, Run.LastShownScore);
        Assert.Contains(_player.World.Root.FindAll<Pill>(), static pill => pill.Text == "2/4");
        _player.Find<RaceEventView>().Close();
        _player.Wait(1);
        // The time runs out before his eyes.
        _player.GoTo(Tuesday.AddHours(4).AddSeconds(-5));
        Race.MainMenuIconPressed();
        _player.Tap("Continue");
        _player.Wait(1);
        Assert.Equal((RaceEventState.InActive, null), (Race.State, Button));
    }

    [Fact]
    public void There_is_no_race_for_who_is_not_meant_or_has_a_pinata()
    {
        // The lower bound belongs to the range and the upper one does not: levels 10 to 49 may
        // race.
        foreach (var (level, expected) in new[] { (9, false), (10, true), (49, true), (50, false) })
        {
            _game.App.Level.SetValue(level);
            Assert.Equal(expected, Race.CanStart(isItsDay: true));
        }
        _game.App.Level.SetValue(9);
        Assert.True(Race.CanShowAsLocked(isItsDay: true));
        _game.App.Level.SetValue(20);
        // The level is back at 20, so only the pinata can stand in the way. It is active, has a
        // minute left and a checkpoint still to reach.
        _game.LiveOps.PinataSystem.Change(static run =>
            (run.StateIndex, run.EventEndTimeEpoch, run.PinataCheckPoints) = (
                PinataMacroState.Active,
                ServerTime.NowEpoch + 60,
                [new() { LevelsRequired = 5 }]
            )
        );
        Assert.False(Race.CanStart(isItsDay: true));
        // Accepting must fail too, not only the offer, so no run is begun.
        Race.InviteAccepted();
        Assert.Equal(0, Run.Run);
    }

    void Join()
    {
        _player.World.Root.Find<RaceEventInviteView>()?.Close();
        Race.InviteAccepted();
        _player.Frame();
        Assert.Equal(RaceEventState.Active, Race.State);
    }

    // So many of the others are there already.
    void Finish(int count) =>
        Race.Change(run =>
        {
            // The shared counter goes up before it is stored: the first rival gets 1, the second
            // 2, and a player who finishes after them gets rank 3.
            foreach (var bot in run.Bots.BotDetails.Take(count))
                (bot.Score, bot.FinishedIndex) = (bot.LevelsInRace, ++run.Bots.FinishedIndex);
        });

    void Win(int times)
    {
        for (int i = 0; i < times; i++)
            Race.LevelComplete();
        // One frame lets the game act on the wins before the test looks.
        _player.Frame();
    }
}
