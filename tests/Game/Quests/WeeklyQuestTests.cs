/*
 * Plays the weekly quest through a whole game started on a test device, and checks missions,
 * stars, chests and saved state from outside. Most tests write a week of missions from a short
 * text, report play through WeeklyQuestEvents or the quest's own methods, and compare the result
 * with a one-line summary of progress. The others let MainMenuInit choose or end a week, after
 * moving the calendar, the configuration or the stored data. The constructor builds a player and
 * game for each test, and the quest and its save data are looked up through the current game, so
 * they stay right after a restart.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Quests;
using static TessaSort.App.WeeklyQuestMissionSubType;
using static TessaSort.App.WeeklyQuestMissionType;

namespace TessaSort.Tests.Quests;

/// <summary>Weeks of missions on a clock that is moved by hand.</summary>
public sealed class WeeklyQuestTests : IDisposable
{
    const int Week = 7 * WeeklyQuestSystem.DAY_TIME_SECONDS;

    /// <summary>
    /// Owns the device, its stored preferences, the clock and the list of errors; Dispose ends it
    /// after each test.
    /// </summary>
    readonly Player _player;
    /// <summary>
    /// Set by the start function below, not by the constructor itself, so that a restart can put a
    /// new Game here.
    /// </summary>
    Game _game = null!;

    public WeeklyQuestTests()
    {
        // The order matters: _game must be set before Configure, which reaches the quest through
        // it. DebugServerTimeDisabled is switched on so that the calendar set by a test decides
        // the quest's time.
        _player = new(device =>
        {
            Documents.Silence(device);
            _game = Menus.Start(device, 60);
            _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(true);
            Configure("""{"IsEnabled": true, "FeatureEnabled": true, "MinLevel": 45}""");
            return _game;
        });
        // A Wednesday.
        _player.Time.Calendar = new(2026, 12, 9, 10, 0, 0, default);
    }

    /// <summary>
    /// Read anew at each use. A quest kept in a local variable across KillAndRestart would belong
    /// to the game that was killed.
    /// </summary>
    WeeklyQuestSystem Quest => _game.Quests.WeeklyQuestSystem;

    WeeklyQuestSaveData Run => Quest.SaveData;

    // What was promised and has yet to be paid.
    List<RewardData> Promised =>
        [
            .. Records
                .Read<PendingRewards>(_player.Device.Preferences.GetText("PendingRewards", ""), "")
                .Items.Where(entry => entry.Feature == Feature.WeeklyQuest)
                .SelectMany(entry => entry.Items),
        ];

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// A mission is written type:subtype:count, with xN when it must be done N times. For 10x3, a
    /// report of 25 completes one time and leaves 15, shown as 15x1; a further report of 0
    /// completes the next and leaves 5x2. In the last case 10 and then 17 complete both times, and
    /// the count stops at the required 10. A mission for Any takes a Hammer report, but one for
    /// None does not take a report for Any.
    /// </summary>
    [Theory]
    // The first mission that fits takes what is reported, even when it is done.
    [InlineData("UseBooster:Hammer:1 UseBooster:Any:5", "UseBooster:Hammer:1 UseBooster:Hammer:1", "Claim:1 InProgress:0")]
    [InlineData("UseBooster:Any:5", "UseBooster:Hammer:1 UseBooster:Swap:1", "InProgress:2")]
    [InlineData("CompleteLevel:None:5", "CompleteLevel:Any:1", "InProgress:0")]
    // What is too much counts for the next time, but each report is one time at most.
    [InlineData("CollectCoins:None:10x3", "CollectCoins:None:25", "InProgress:15x1")]
    [InlineData("CollectCoins:None:10x3", "CollectCoins:None:25 CollectCoins:None:0", "InProgress:5x2")]
    [InlineData("CollectCoins:None:10x2", "CollectCoins:None:10 CollectCoins:None:17", "Claim:10x2")]
    public void Reports_advance_the_missions(string missions, string reports, string expected)
    {
        Begin(missions);
        foreach (string report in reports.Split(' '))
        {
            var (type, subType, count, _) = Read(report);
            // Goes through the static entry point that the game's own reports use, so the link
            // from there to the quest is tested too.
            WeeklyQuestEvents.UpdateMission(type, subType, count);
        }
        Assert.Equal(expected, Progress);
    }

    /// <summary>
    /// One merge is offered to both kinds of mission. CollectHexTiles adds the number of tiles if
    /// the colour fits, while MergeStack takes its count as the least size of a single stack: with
    /// 5 required, 4 tiles leave it at 0 and 6 complete it at once, shown as 5.
    /// </summary>
    [Theory]
    [InlineData("CollectHexTiles:Blue:9 CollectHexTiles:Red:9", HexType.Red, 4, "InProgress:0 InProgress:4")]
    [InlineData("CollectHexTiles:Blue:9", HexType.Green, 4, "InProgress:0")]
    [InlineData("CollectHexTiles:Any:9 MergeStack:None:5", HexType.Green, 4, "InProgress:4 InProgress:0")]
    [InlineData("MergeStack:None:5", HexType.Green, 6, "Claim:5")]
    public void Cleared_tiles_count_by_their_colour_and_their_number(string missions, HexType color, int count, string expected)
    {
        Begin(missions);
        Quest.OnCellMerged(null, color, count);
        Assert.Equal(expected, Progress);
    }

    /// <summary>
    /// Needs two stacks at once, twice. 0 and 1 add nothing, 3 completes one time and its surplus
    /// is dropped, and the last 1 adds nothing, which gives 0x1. If single stacks were added up,
    /// the count would not be 0.
    /// </summary>
    [Fact]
    public void Stacks_count_only_when_they_are_cleared_together()
    {
        Begin("MergeStacksTogether:None:2x2");
        foreach (int stacks in new[] { 0, 1, 3, 1 })
            WeeklyQuestEvents.StacksMerged(stacks);
        Assert.Equal("InProgress:0x1", Progress);
    }

    [Fact]
    public void A_lost_level_ends_the_streak_unless_the_player_goes_on_be_it_after_a_restart()
    {
        Begin("LevelCompletionStreak:None:5 UsePlayOn:None:3");
        Quest.LevelCompleted();
        Quest.LevelCompleted();
        // The streak drops to 0 as soon as the level is failing, and the 2 is kept aside in the
        // save data until the player decides.
        Quest.LevelFailStart();
        Assert.Equal("InProgress:0 InProgress:0", Progress);
        _player.Frame();
        // The restart makes a new Game, so the 2 that LevelRevived brings back can only come from
        // what was stored.
        _player.KillAndRestart();
        Quest.LevelRevived();
        Assert.Equal("InProgress:2 InProgress:1", Progress);
        // This time he does not.
        Quest.LevelFailStart();
        // This makes the loss final. The LevelRevived after it still counts for UsePlayOn, which
        // goes to 2, but finds no streak to restore.
        Quest.LevelFailed();
        Quest.LevelRevived();
        Assert.Equal("InProgress:0 InProgress:2", Progress);
        // The next level has nothing to lose that went with one he gave up.
        Quest.LevelCompleted();
        // There is no LevelFailStart before it, so nothing was set aside for this level, and an
        // old value left in StreakBeforeFail would show up here.
        Quest.LevelFailed();
        Assert.Equal(0, Run.StreakBeforeFail);
    }

    [Fact]
    public void Only_a_first_try_counts_as_one()
    {
        Begin("LevelCompleteInOneAttempt:None:5 CompleteLevel:None:5");
        foreach (int tries in new[] { 1, 2 })
        {
            // Must be set before LevelCompleted, which looks at it: attempt 1 advances both
            // missions, attempt 2 only CompleteLevel.
            _game.Level.UserStats.CurrentLevelAttempts.SetValue(tries);
            Quest.LevelCompleted();
        }
        Assert.Equal("InProgress:1 InProgress:2", Progress);
    }

    /// <summary>
    /// Each number is how many days pass before the menu opens again. The same day twice counts
    /// once, the next day adds one, and a gap of two days starts again at 1. The steps add up to
    /// six days, so the week written by Begin does not run out on the way.
    /// </summary>
    [Fact]
    public void Days_count_in_a_row()
    {
        Begin("PlaytimeStreak:None:5");
        List<string> days = [];
        foreach (int day in new[] { 0, 0, 1, 1, 1, 2, 1 })
        {
            _player.Time.Calendar = _player.Time.Calendar.AddDays(day);
            Quest.MainMenuInit();
            days.Add(Progress);
        }
        Assert.Equal([1, 1, 2, 3, 4, 1, 2], days.Select(day => int.Parse(day.Split(':')[1])));
    }

    /// <summary>
    /// Begin notes the app time at the start, so only the 90 seconds added here count: 60 complete
    /// one time and 30 remain. The second check at the same time must add nothing. 30 more make 60
    /// and complete the second time.
    /// </summary>
    [Fact]
    public void Each_completion_of_a_playing_time_takes_its_own_time()
    {
        Begin("GameplayTime:None:60x2");
        _game.App.TotalAppTime.ApplyChange(90);
        Quest.CheckGamePlayTime();
        Quest.CheckGamePlayTime();
        Assert.Equal("InProgress:30x1", Progress);
        _game.App.TotalAppTime.ApplyChange(30);
        Quest.CheckGamePlayTime();
        Assert.Equal("Claim:60x2", Progress);
    }

    [Fact]
    public void A_week_pays_each_chest_once_and_the_next_one_begins_with_what_was_not_taken()
    {
        Quest.MainMenuInit();
        Assert.Equal((0, 6, ServerTime.NowEpoch + Week), (Run.Week, Run.WeekUserData.Count, Run.ExpiryTime));
        Quest.DebugCompleteAllMissions();
        // Finished missions fill StarsProgress, but stars are collected only when their cards are
        // claimed. That is why no chest can be claimed yet.
        Assert.Equal((100, 6, 0), (Run.StarsProgress, Quest.LifetimeMissionsCompleted.Value, Run.StarsCollected));
        Assert.Null(Quest.ClaimRewards(Quest.GetCurrentWeekRewards()[0]));

        // 3, 4 and 5 of 30 stars.
        foreach (var mission in Run.WeekUserData.Take(3))
            Assert.True(Quest.CardClaimed(mission.MissionId));
        // A card pays its stars once; a second claim is refused and the sum stays at 12.
        Assert.False(Quest.CardClaimed(Run.WeekUserData[0].MissionId));
        var chests = Quest.GetCurrentWeekRewards();
        // 12 stars reach the first chest but not the second.
        Assert.Equal([true, false, false], chests.Select(Run.IsPending));
        _player.Frame();
        _player.KillAndRestart();
        // The chest objects were read before the restart and must still be recognised by the new
        // quest, which also has to remember that this one is pending.
        Assert.NotNull(Quest.ClaimRewards(chests[0]));
        Assert.Null(Quest.ClaimRewards(chests[0]));
        Assert.Equal(2, Promised.Count);

        // One second past the end of the week, so that the next MainMenuInit closes it.
        _player.Time.Calendar = _player.Time.Calendar.AddDays(7).AddSeconds(1);
        Quest.MainMenuInit();
        Assert.Equal((1, 0), (Run.Week, Run.StarsProgress));
        // The other two chests are promised although only 12 stars were collected: at the end of
        // the week, finished missions count even if their cards were not claimed. The first chest
        // is not paid again.
        Assert.Equal(2 + chests[1].Reward.Count + chests[2].Reward.Count, Promised.Count);
        // Opening the menu again within the new week must neither pay nor move on to week 2.
        Quest.MainMenuInit();
        Assert.Equal(1, Run.Week);
    }

    /// <summary>
    /// An empty configuration turns the feature off. All three chests were reached and none was
    /// claimed, so the first MainMenuInit promises their 7 rewards, and the second must not add to
    /// them.
    /// </summary>
    [Fact]
    public void Switched_off_it_pays_what_was_reached()
    {
        Quest.MainMenuInit();
        Quest.DebugCompleteAllMissions();
        Configure("{}");
        Quest.MainMenuInit();
        int promised = Promised.Count;
        Quest.MainMenuInit();
        Assert.Equal((7, 7, false), (promised, Promised.Count, Quest.IsFeatureActive));
    }

    [Fact]
    public void A_wrong_clock_changes_nothing()
    {
        Quest.MainMenuInit();
        string before = Quest.UserStateJson;
        _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(false);
        _game.Remote.ServerTimeSystem.SessionStart();
        _player.Time.Calendar = _player.Time.Calendar.AddYears(1);
        // Makes sure that the jump of a year really left the time unavailable; otherwise the
        // comparison below would not test a wrong clock.
        Assert.False(ServerTime.IsAvailable);
        Quest.MainMenuInit();
        Assert.Equal(before, Quest.UserStateJson.Value);

        // When it is right again, the week goes on that was there.
        _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(true);
        Quest.MainMenuInit();
        _player.Time.Calendar = _player.Time.Calendar.AddYears(-1);
        Quest.MainMenuInit();
        // The calendar is back at the moment it started from, so a whole week must be left.
        Assert.Equal((0, Week), (Run.Week, Run.ExpiryTime - ServerTime.NowEpoch));
    }

    [Fact]
    public void Whoever_has_two_devices_gets_nothing_twice()
    {
        Quest.MainMenuInit();
        // The state both devices shared before they went apart, needed as the base of the merge.
        string both = Quest.UserStateJson;
        Quest.DebugCompleteAllMissions();
        // There he has done the same, and taken nothing yet.
        string there = Quest.UserStateJson;
        Run.WeekUserData.ForEach(mission => Quest.CardClaimed(mission.MissionId));
        Quest.ClaimRewards(Quest.GetCurrentWeekRewards()[0]);
        // The base comes first, then this device and the other one. Loading the result replaces
        // the quest's state, so Run shows the merged week: 30 stars rather than 60, and the chest
        // paid here is still marked as paid.
        DBManager.LoadJsonData([new("WeeklyQuestUserState", Join.Run.Merge(both, Quest.UserStateJson.Value, there))]);
        Assert.Equal((30, 1), (Run.StarsCollected, Run.Paid.Count));
    }

    [Fact]
    public void Another_league_asks_for_more_and_an_unknown_one_for_something()
    {
        List<int> asked = [];
        foreach (int league in new[] { 0, 6, 7 })
        {
            _game.Quests.CurrentLeague.SetValue(league);
            // A week without missions makes MainMenuInit choose them again. Otherwise the count
            // fixed for the league before would stay.
            Quest.UserStateJson.Write(new WeeklyQuestSaveData { Week = 0 });
            Quest.MainMenuInit();
            asked.Add(Run.Find(CompleteLevel)!.RequiredCount);
        }
        // League 7 is unknown: it gets a count of 1, so that the mission can still be done, and an
        // error is logged.
        Assert.Equal([90, 130, 1], asked);
        Assert.Contains(_player.Errors, line => $"{line}".Contains("league 7"));
    }

    [Fact]
    public void Bad_tables_and_documents_leave_a_week_that_can_be_played()
    {
        const string text = """
            one
            two
            three
            1,3,1,A,complete level,none,5,1,50,40
            1,3,2,A,play chess,none,5,1
            1,3,3,A,use booster,hammer,5,1
            1,3,4,A,use booster,swap,5,1
            1,3,5,A,use booster,refresh,5,1
            1,3,6,A,collect coins,none,5,1

            2,3,7,A,collect hex tiles,blue,L3,2,10,0
            2,,3,8,A,gameplay time,none,30,1
            2,3,9,A,use booster,hammer,5,1
            2,3,10,A,use booster,swap,5,1
            2,3,11,A,collections,2-card pack,5,1
            2,3,12,A,collect coins,none,5,1
            """;
        // Three heading lines are skipped. The first block holds an unknown mission and is left
        // out as a whole, so just the second remains, in spite of the extra empty column in one of
        // its rows.
        var week = Assert.Single(WeeklyQuestMissionsList.Parse(text));
        // L3 is stored as -3: a count below zero names a target that depends on the league instead
        // of being one.
        Assert.Equal(new(3, 7, CollectHexTiles, Blue, -3, 2), week.WeekMissionData[0]);
        // 30 minutes become 1800 seconds. The row that ends in 10,0 opens the week from level 10
        // with no upper end, so level 5 is 5 away.
        Assert.Equal(
            (1800, TwoCardPack, 0, 5),
            (week.WeekMissionData[1].CountRequired, week.WeekMissionData[4].MissionSubType, week.DistanceTo(10), week.DistanceTo(5))
        );
        Assert.Contains(_player.Errors, line => $"{line}".Contains("play chess"));

        // The first reward list has one chest instead of three and the other 40 are empty. The
        // quest must still offer three chests, at 10, 20 and 30 stars.
        Configure(
            $$"""{"IsEnabled": true, "FeatureEnabled": true, "RewardsData": [{"RewardsList": [{"Reward": [{"Type": "Coin", "Amount": 9}]}]},{{string.Join(',', Enumerable.Repeat("{}", 40))}}]}"""
        );
        Quest.MainMenuInit();
        Assert.Equal([10, 20, 30], Quest.GetCurrentWeekRewards().Select(Run.StarsFor));
    }

    /// <summary>
    /// The older save has one finished mission and one at 1 of 3, which the report below brings to
    /// 2. If a mission id is unknown, the week cannot go on and week 1 begins.
    /// </summary>
    [Theory]
    [InlineData(1012, 0, "Claim:8 InProgress:2")]
    // It is in no catalog any more.
    [InlineData(999, 1, "")]
    public void A_week_from_an_older_version_goes_on(int mission, int week, string progress)
    {
        int end = ServerTime.NowEpoch + 1000;
        DBManager.SetInt(null, "WeeklyQuestExpirationTime", end);
        DBManager.SetString(
            null,
            "WeeklyQuestSaveString",
            $$"""
            {"MissionsList": [
              {"MissionId": 1011, "CollectedCount": 8, "RequiredCount": 8, "TimesRequired": 1, "StarsCount": 3, "CurrentState": 10},
              {"MissionId": {{mission}}, "CollectedCount": 1, "RequiredCount": 3, "StarsCount": 4}],
             "PendingRewards": [
              {"RewardAtStarsCount": 20, "IsCollected": true, "Reward": [{"Type": 0, "Amount": 5}]},
              {"RewardAtStarsCount": 40, "Reward": [{"Type": 0, "Amount": 7}]}]}
            """
        );
        // Called twice to show that the old data is taken over, and its reward promised, only
        // once.
        Quest.MainMenuInit();
        Quest.MainMenuInit();
        WeeklyQuestEvents.UpdateMission(UseBooster, Hammer, 1);
        // The chest at 20 stars was already collected, so only the 7 coins of the other are owed,
        // whether the old week goes on or not.
        Assert.Equal([new(7, "Coins")], Promised);
        Assert.Equal(week, Run.Week);
        if (progress.Length > 0)
            Assert.Equal((progress, end, 2), (Progress, Run.ExpiryTime, Run.Rewards.RewardsList.Count));
    }

    [Fact]
    public void What_cannot_be_done_yet_is_replaced()
    {
        WeeklyQuestMissionData[] others =
        [
            new(5, 21, CompleteLevel, WeeklyQuestMissionSubType.None, 7, 1),
            new(5, 22, UseBooster, Swap, 4, 1),
        ];
        bool isAvailable = false;
        // A quest of its own, so that the test decides which missions are known and which may
        // stand in for others.
        var quest = new WeeklyQuestSystem(_game.App, _game.Economy.RewardManager, new Int(), new Int())
        {
            MissionValidation = new() { MissionsList = others },
        };
        quest.RemoteConfig.RemoteJsonVariable.SetValue("""{"IsEnabled": true, "FeatureEnabled": true}""");
        quest.Add(
            MergeStack,
            WeeklyQuestMissionSubType.None,
            new(LocalizationKeywords.WeeklyQuestTitle, () => Plain.White) { IsAvailable = () => isAvailable }
        );
        quest.Add(LevelCompletionStreak, WeeklyQuestMissionSubType.None, new(LocalizationKeywords.WeeklyQuestTitle, () => Plain.White));
        List<WeeklyQuestMissionType> types = [];
        foreach (bool isThere in new[] { false, true })
        {
            isAvailable = isThere;
            quest.UserStateJson.Write(new WeeklyQuestSaveData { Week = 0 });
            quest.MainMenuInit();
            // Only the first two missions of the week have been added to this quest, so only they
            // are compared. While MergeStack is not available, the first of the others,
            // CompleteLevel, takes its place.
            types.AddRange(quest.SaveData.WeekUserData.Take(2).Select(mission => mission.MissionType));
        }
        Assert.Equal([CompleteLevel, LevelCompletionStreak, MergeStack, LevelCompletionStreak], types);
    }

    [Fact]
    public void The_catalogs_have_a_fair_week_for_every_player()
    {
        Assert.Equal(12, Quest.MissionsList.MissionsList.Count);
        foreach (var catalog in new[] { Quest.MissionsList, Quest.OldMissionsList })
        {
            // FindWeek is asked for every level from 1 to 399; a distance of 0 means that the
            // level lies inside the range of the week found, not merely near it.
            for (int level = 1; level < 400; level++)
                Assert.Equal(0, catalog.GetWeekData(catalog.FindWeek(0, level)).DistanceTo(level));
            foreach (var week in catalog.MissionsList)
            {
                // A full week must come to exactly 30 stars, the price of the last chest.
                Assert.Equal(30, week.WeekMissionData.Sum(mission => mission.StarsCount));
                foreach (var (i, mission) in week.WeekMissionData.Index())
                {
                    Assert.True(Quest.Knows(mission.MissionType, mission.MissionSubType), $"Nobody reports for {mission}.");
                    // A count that is not positive is really a subtype in disguise, as with L3 in
                    // the tables, and must lead to a target above 0.
                    Assert.True(
                        mission.CountRequired > 0
                            || Quest.MissionValidation.GetTargetForMission((WeeklyQuestMissionSubType)mission.CountRequired, 6) > 0
                    );
                    // One report never fits two missions.
                    Assert.DoesNotContain(
                        week.WeekMissionData.Take(i),
                        other =>
                            other.MissionType == mission.MissionType
                            && (
                                other.MissionSubType == mission.MissionSubType
                                || other.MissionSubType == Any
                                || mission.MissionSubType == Any
                            )
                    );
                }
            }
        }
        var all = Quest
            .MissionsList.MissionsList.Concat(Quest.OldMissionsList.MissionsList)
            .SelectMany(week => week.WeekMissionData)
            .ToList();
        // Saved weeks find their missions by id, so an id may not occur twice, not even once in
        // each catalog.
        Assert.Equal(all.Count, all.DistinctBy(mission => mission.MissionId).Count());
        foreach (string language in new[] { "English", "German", "Japanese", "Russian" })
        {
            LocalizeString.Load(language);
            // Each mission is described once and twice over, as the text may differ when it has to
            // be repeated. Brackets, an empty text or a double space would betray a missing word
            // or an unfilled place.
            foreach (var (mission, times) in all.SelectMany(static mission => new[] { (mission, 1), (mission, 2) }))
                Assert.DoesNotMatch(
                    @"[\[\]]|^$|  ",
                    Quest.GetDescription(
                        new()
                        {
                            MissionType = mission.MissionType,
                            MissionSubType = mission.MissionSubType,
                            RequiredCount = 5,
                            TimesRequired = times,
                        }
                    )
                );
        }
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// Progress is compared as a share: 75 of 100 coins beats 4 of 10 levels. The daily reward is
    /// further at 4 of 5 but is not earned in a level. A finished mission drops out, and null is
    /// returned when none is left.
    /// </summary>
    [Theory]
    // The one that is furthest, of those that can be done in a level.
    [InlineData(
        "CompleteLevel:None:10 CollectCoins:None:100 DailyReward:ClaimFree:5",
        "CompleteLevel:None:4 CollectCoins:None:75 DailyReward:ClaimFree:4",
        CollectCoins
    )]
    [InlineData("CompleteLevel:None:10 CollectCoins:None:100", "CollectCoins:None:100", CompleteLevel)]
    [InlineData("DailyReward:ClaimFree:5", "DailyReward:ClaimFree:4", null)]
    public void A_level_shows_the_mission_that_may_end_in_it(string missions, string reports, WeeklyQuestMissionType? expected)
    {
        Begin(missions);
        foreach (string report in reports.Split(' '))
        {
            var (type, subType, count, _) = Read(report);
            WeeklyQuestEvents.UpdateMission(type, subType, count);
        }
        Assert.Equal(expected, Quest.GetLevelMission()?.MissionType);
    }

    /// <summary>
    /// Gives state:count for each mission, in order. The number after x is how many times it was
    /// completed, unlike in the mission texts, where it is how many are required; it is left out
    /// when once is enough.
    /// </summary>
    string Progress =>
        string.Join(
            ' ',
            Run.WeekUserData.Select(mission =>
                $"{mission.CurrentState}:{mission.CollectedCount}{(mission.TimesRequired > 1 ? $"x{mission.TimesCompleted}" : "")}"
            )
        );

    /// <summary>
    /// CollectCoins:None:10x3 gives count 10 and times 3; without an x, times is 1. All three parts
    /// are needed, and a misspelt name throws instead of passing quietly.
    /// </summary>
    static (WeeklyQuestMissionType Type, WeeklyQuestMissionSubType SubType, int Count, int Times) Read(string text)
    {
        string[] parts = text.Split(':');
        string[] numbers = parts[2].Split('x');
        return (
            Enum.Parse<WeeklyQuestMissionType>(parts[0]),
            Enum.Parse<WeeklyQuestMissionSubType>(parts[1]),
            int.Parse(numbers[0]),
            numbers.Length > 1 ? int.Parse(numbers[1]) : 1
        );
    }

    /// <summary>
    /// Init has to follow SetValue, since it takes over the text that was just set.
    /// </summary>
    void Configure(string text)
    {
        Quest.RemoteConfig.RemoteJsonVariable.SetValue(text);
        Quest.RemoteConfig.Init();
    }

    /// <summary>
    /// Writes the state directly, so the missions are exactly those given and not chosen from a
    /// catalog. Ids are their positions from 0, each is worth 5 stars, and the week ends a full
    /// week from now, so opening the menu does not replace it.
    /// </summary>
    void Begin(string missions) =>
        Quest.UserStateJson.Write(
            new WeeklyQuestSaveData
            {
                ExpiryTime = ServerTime.NowEpoch + Week,
                QuestStartTimeInApp = _game.App.TotalAppTime.GetValue(),
                WeekUserData =
                [
                    .. missions
                        .Split(' ')
                        .Select(Read)
                        .Select(
                            (mission, i) =>
                                new WeeklyQuestMissionSaveData
                                {
                                    MissionId = i,
                                    MissionType = mission.Type,
                                    MissionSubType = mission.SubType,
                                    RequiredCount = mission.Count,
                                    TimesRequired = mission.Times,
                                    StarsCount = 5,
                                }
                        ),
                ],
            }
        );
}
