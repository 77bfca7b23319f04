/*
 * Checks the rules of the leagues: who joins, how the table is sorted, who goes up or down, what
 * is paid and how the rivals win. The game starts at level 35, one short of the leagues, at 20:00
 * on 7 December 2026. Begin joins a league, Win adds wins without playing a level, and End closes
 * the league with the player in a chosen place. A change to _rules counts only after ReturnToMenu,
 * which starts the game with them again. The tests of balance leave the game aside and move
 * BotData along by the clock, with a fixed seed so that the results repeat.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.Screens;
using TessaSort.Social;

namespace TessaSort.Tests.Social;

/// <summary>The leagues that ship, and a player who reaches them with his next win.</summary>
public sealed class LeaguesTests : IDisposable
{
    static readonly DateTime Start = new(2026, 12, 7, 20, 0, 0);

    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Belongs to the single test and can be changed, since several tests replace the rules while a
    /// league is running.
    /// </summary>
    string _rules = File.ReadAllText(Assets.PathOf("remote/LeaguesConfig.json"))
        .Replace("\"FetchUserNamesFromServer\": true", "\"FetchUserNamesFromServer\": false");

    public LeaguesTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "LeaguesConfig", _rules);
            return _game = Menus.Start(device, 35);
        });
        _player.GoTo(Start, rest: 0);
    }

    LeaguesSystem Leagues => _game.Leagues;

    LeagueRankings Table => Leagues.Rankings!;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_win_that_reaches_them_is_the_first_of_a_league()
    {
        // At level 35 a win starts nothing. The same call at 36 does, and counts at once as the
        // first win.
        Win(1);
        Assert.Null(Leagues.Rankings);
        _game.App.Level.SetValue(36);
        Win(1);
        Assert.Equal((1, 50, false), (Leagues.UserProgress, Table.RankInfos.Count, Leagues.IsEventExpired));
        // Names must differ, also because Scores uses them as keys.
        Assert.Equal(Table.RankInfos.Count, Table.RankInfos.Select(static row => row.Name).Distinct().Count());
        Assert.Equal("Bronze League", Leagues.ActiveLeague!.Name);
        // Slightly less than seven days are left by now, which is told as 6D.
        Assert.Contains("6D", Leagues.LeaguesTimer.GetRemainingTime());
    }

    [Fact]
    public void The_player_meets_others_says_his_name_and_is_shown_the_way_once()
    {
        // Only this test asks the server for names, and the game has to start again to take up the
        // change.
        _rules = _rules.Replace("\"FetchUserNamesFromServer\": false", "\"FetchUserNamesFromServer\": true");
        _player.ReturnToMenu();
        _player.Tap(_player.Find<MainMenuPlayButton>());
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is not null);
        _player.Wait(0.5f);
        _game.Level.GameState.GameLoop!.Complete();
        // The level is really played here, from 35, and this win already belongs to the league.
        Assert.Equal(1, Leagues.UserProgress);
        Assert.DoesNotContain(Table.RankInfos, static row => !row.IsUser && row.Name.StartsWith("User", StringComparison.Ordinal));
        _player.WaitUntil(() => _player.World.Root.Find<LevelCompleteView>() is not null);
        _player.Wait(0.5f);
        _player.Tap(_player.Find<LevelCompleteView>().FindAll<Button>().First(static button => button.Text == "Continue"));
        _player.WaitUntil(() => _player.World.Root.Find<ChangeNameView>() is not null);
        _player.Wait(0.5f);
        _player.Type("Robin");
        _player.Tap(_player.Find<ChangeNameView>().FindAll<Button>().First(static button => button.Text == "That’s me"));
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuBarFtue>() is not null);
        _player.Wait(1);
        // Anywhere.
        _player.Tap(System.Numerics.Vector2.Zero);
        _player.Wait(1);
        Assert.NotNull(_player.Find<LeagueTabView>());
        Assert.Null(_player.World.Root.Find<MainMenuBarFtue>());
        // A second won level must not bring the hint back, even after the game has started again.
        _game.Level.IsLevelComplete.SetValue(true);
        _player.ReturnToMenu(6);
        Assert.Null(_player.World.Root.Find<MainMenuBarFtue>());
    }

    [Fact]
    public void Rivals_never_lose_a_win_and_in_the_last_second_nobody_gets_one()
    {
        Begin();
        var end = Leagues.LeaguesTimer.EndTime;
        var before = Scores();
        // Stops while at least one step is left, so that the last second can be looked at by
        // itself below.
        while (_player.Time.Calendar.DateTime.AddHours(7) < end)
        {
            _player.Time.Advance(TimeSpan.FromHours(7));
            // The hours run 3, 10, 17, 0, 7, 14, 21 and so on, so each third step also starts the
            // game again. Scores must not fall through saving and loading either.
            if (_player.Time.Calendar.Hour % 3 == 0)
                _player.ReturnToMenu(0);
            // He is ahead of them all, and they come after him.
            Win(9);
            var scores = Scores();
            // Looking a rival up by his name also fails if he has vanished or been renamed since
            // the last step.
            Assert.All(before, rival => Assert.True(scores[rival.Key] >= rival.Value));
            before = scores;
        }
        // The scores one second before the end are the final ones. Afterwards neither the passing
        // of the end nor three more wins may change a row, the player's own included.
        _player.Time.Calendar = new(end.AddSeconds(-1), default);
        Leagues.UpdateLeagueRankings();
        var last = Table.RankInfos.Select(static row => (row.Name, row.Score)).ToArray();
        _player.Time.Calendar = new(end, default);
        Assert.True(Leagues.IsEventExpired);
        Win(3);
        Assert.Equal(last, Table.RankInfos.Select(static row => (row.Name, row.Score)));
    }

    [Fact]
    public void A_win_takes_the_player_past_those_whom_it_has_overtaken()
    {
        // The rivals have 7, 9, 5, 4, 4 and 2. With 5 the player is behind 9 and 7 and before the
        // rival with 5, so he is third.
        var table = TableOf(7, player: 5, 9, 5, 4, 4, 2);
        Assert.Equal(3, table.CurrentRank);
        Assert.Equal([9, 7, 5, 5, 4, 4, 2], table.RankInfos.Select(static row => row.Score));
        var last = table.CreateLastRankings();
        // One win earlier he had 4 and stood behind all who had as many, at place 6.
        Assert.Equal((6, 4), (last.CurrentRank, last.RankInfos[5].Score));
        // Making the earlier table must leave this one as it was.
        Assert.Equal(5, table.RankInfos[2].Score);
    }

    [Theory]
    [InlineData(50, 15, 35)]
    [InlineData(30, 8, 21)]
    [InlineData(20, 5, 14)]
    public void Fixed_shares_of_all_go_up_and_down(int players, int lastPromoted, int lastStaying)
    {
        var ranks = Enumerable
            .Range(1, players)
            .ToLookup(rank =>
            {
                // Rival n gets the score -n and the player -rank, so he ends exactly in the place
                // that is being tried.
                var table = TableOf([.. Enumerable.Range(1, players).Where(other => other != rank).Select(other => -other)], -rank);
                return table.IsUserPromoted ? 1
                    : table.IsUserDemoted ? -1
                    : 0;
            });
        // The largest place in each group is its border. Of fifty, 1 to 15 go up, 16 to 35 stay
        // and the rest go down.
        Assert.Equal((lastPromoted, lastStaying), (ranks[1].Max(), ranks[0].Max()));
    }

    [Fact]
    public void Who_ends_second_gets_both_gifts_once_whenever_the_game_ends()
    {
        Begin();
        End(rank: 2);
        Assert.Equal((2, 1, true), (Leagues.UserRank, Leagues.NextLeagueId, Leagues.HasRewards));
        int before = Swaps;
        Leagues.RewardClaimed();
        // Claiming twice and starting the game again must still pay only once. The swaps rise by
        // one, and the endless lives are the other gift.
        Leagues.RewardClaimed();
        _player.Wait(0.3f);
        _player.ReturnToMenu();
        Assert.Equal((before + 1, false), (Swaps, Leagues.HasRewards));
        Assert.True(_game.Economy.LifeSystem.IsInfiniteLivesBoosterActive);
        Leagues.StartNewLeague(isFromLevelComplete: true);
        // The second call must change nothing. The league begins with one win because it is
        // started from a won level, and a repeated start would count again or move on.
        Leagues.StartNewLeague(isFromLevelComplete: true);
        Assert.Equal(("Mercury League", 1, 1), (Leagues.ActiveLeague!.Name, Leagues.UserProgress, (int)Leagues.LeagueLifetimeWins));
        Assert.Equal(1, (int)_game.Social.CurrentLeague);
    }

    [Fact]
    public void A_clock_that_is_put_back_keeps_nobody_in_his_league_and_brings_nobody_its_prizes()
    {
        // The league begins five years ahead. If its end stayed there, putting the clock back
        // would make it last for years.
        _player.Time.Calendar = new(Start.AddYears(5), default);
        Begin();
        Win(6);
        _player.Time.Calendar = new(Start, default);
        Leagues.UpdateLeagueRankings();
        Assert.Equal((false, false, 7), (Leagues.IsEventExpired, Leagues.HasRewards, Leagues.UserProgress));
        // The end is drawn in to one full league from the present, while the seven wins are kept.
        Assert.Equal(Start.AddDays(7), Leagues.LeaguesTimer.EndTime);
        End(rank: 1);
        Leagues.RewardClaimed();
        // Once the prizes are claimed, going back in time must neither open the league again nor
        // bring them a second time.
        _player.Time.Calendar = new(Start, default);
        Leagues.UpdateLeagueRankings();
        Assert.Equal((true, false), (Leagues.IsEventExpired, Leagues.HasRewards));
    }

    [Fact]
    public void Being_first_counts_with_each_win_and_not_with_each_visit()
    {
        int count = 0;
        WeeklyQuestEvents.MissionUpdated += (type, _, _) => count += type == WeeklyQuestMissionType.WinPosition ? 1 : 0;
        Begin();
        Win(40);
        int wins = count;
        // The first of the forty wins do not yet lead the table and the last ones do, so only a
        // part may count.
        Assert.InRange(wins, 1, 39);
        // Updating the table while he is first must not count as another win.
        Leagues.UpdateLeagueRankings();
        Win(1);
        Assert.Equal(wins + 1, count);
    }

    [Fact]
    public void The_last_league_is_played_to_its_end_and_pays()
    {
        Begin();
        // The leagues are switched off while one is running. It still takes wins and comes to its
        // end.
        _rules = _rules.Replace("\"IsEnabled\": true", "\"IsEnabled\": false");
        _player.ReturnToMenu(0);
        Win(1);
        Assert.Equal(2, Leagues.UserProgress);
        End(rank: 2);
        _player.ReturnToMenu(0);
        int before = Swaps;
        Leagues.StartNewLeague(isFromLevelComplete: false);
        // Going on pays the prize that was never claimed, but with the leagues off no new one
        // follows.
        Assert.Equal((before + 1, 1, false), (Swaps, Leagues.Record.Run, Leagues.IsLeagueUnlocked));
    }

    [Fact]
    public void A_league_keeps_its_rules_and_a_small_one_can_be_played()
    {
        _rules = _rules.Replace("\"TotalPlayers\": 50", "\"TotalPlayers\": 4");
        _player.ReturnToMenu(0);
        Begin();
        Win(30);
        Assert.Equal((4, 1), (Table.RankInfos.Count, Leagues.UserRank));
        _rules = """{"IsEnabled": true, "LeaguesInfos": [{"Name": "Bronze League", "Duration": 60, "TotalPlayers": 30}]}""";
        _player.ReturnToMenu(0);
        // The running league still has four players and seven leagues, because it keeps the rules
        // it began with.
        Assert.Equal((4, 7), (Table.RankInfos.Count, Leagues.Leagues.Count));
        End(rank: 1);
        Leagues.StartNewLeague(isFromLevelComplete: false);
        // The new rules apply from the next league on. They have only one league, so even the
        // winner stays at 0.
        Assert.Equal((30, 0), (Table.RankInfos.Count, Leagues.Record.CurrentLeague));
    }

    // Who wins so many levels a day ends in this place of the highest league.
    [Theory]
    [InlineData(6, 41)]
    [InlineData(12, 15)]
    [InlineData(18, 9)]
    [InlineData(24, 3)]
    public void Places_follow_from_wins_a_day(int wins, int place)
    {
        // Twelve wins a day make 84 in the week, and fourteen rivals have more, which gives place
        // 15.
        Assert.Equal(place, PlaceOf(Leagues.LeaguesConfig.Data.LeaguesInfos[^1], wins));
    }

    // Going up brings a prize.
    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(10)]
    [InlineData(11)]
    public void Who_plays_as_much_as_ever_goes_up_again_and_again(int wins)
    {
        var leagues = Leagues.LeaguesConfig.Data.LeaguesInfos;
        var (league, climbs) = (0, 0);
        for (int week = 0; week < 12; week++)
        {
            int place = PlaceOf(leagues[league], wins);
            // The first six weeks only bring him to the league that suits his pace. Climbs count
            // from then on, and two to four in the other six mean that he keeps moving.
            if (place <= LeagueZone.CountPromoted(50))
                (league, climbs) = (league + 1, climbs + (week < 6 ? 0 : 1));
            else if (place >= LeagueZone.FirstDemoted(50))
                league--;
        }
        Assert.InRange(climbs, 2, 4);
    }

    // With so many wins a day.
    int PlaceOf(LeaguesInfo league, int wins)
    {
        var timer = new LeaguesTimer(Start, Start.AddSeconds(league.Duration));
        // The fixed seed gives the same rivals each time. Without it the expected places would
        // change from run to run.
        var random = new Random(1);
        var bots = BotData.GenerateBots(league, timer.TotalDays, random);
        for (int won = 1; won <= 7 * wins; won++)
        {
            // Two hours each evening.
            var (day, level) = Math.DivRem(won - 1, wins);
            // With six wins a day, the eighth is level 1 of day 1, which falls about 24 minutes
            // after 20:00. The last one of a day stays within the two hours.
            _player.Time.Calendar = new(Start.AddDays(day).AddMinutes(5 + 115f * level / wins), default);
            // The rivals first get what the time brings them, and only then answer the player's
            // win.
            bots.UpdateScores(timer);
            bots.TemperRubberBanding(won, timer, league, random);
        }
        _player.Time.Calendar = new(timer.EndTime, default);
        bots.UpdateScores(timer);
        // Only rivals with more wins stand before him, as he wins a tie.
        return 1 + bots.BotDetails.Count(bot => bot.Score > 7 * wins);
    }

    [Fact]
    public void Rivals_win_at_their_own_times_and_three_of_them_follow_who_is_quicker_than_all()
    {
        var league = Leagues.LeaguesConfig.Data.LeaguesInfos[0];
        var timer = new LeaguesTimer(Start, Start.AddSeconds(league.Duration));
        var random = new Random(1);
        var bots = BotData.GenerateBots(league, timer.TotalDays, random);
        int[] before = Update();
        var (won, night, answers, days) = (0, 0, new int[before.Length], new int[7]);
        for (int minute = 1; minute < 7 * 24 * 60; minute++)
        {
            _player.Time.Calendar = new(Start.AddMinutes(minute), default);
            int[] now = Update();
            int others = now.Zip(before).Count(static pair => pair.First > pair.Second);
            // Rivals must not move in step, so at most seven may win within the same minute.
            Assert.InRange(others, 0, 7);
            // A day is counted from 20:00 here, because the minutes run from the start of the
            // league.
            days[minute / (24 * 60)] += others;
            night += _player.Time.Calendar.Hour is > 0 and < 6 ? others : 0;
            // He has thirty wins every evening.
            if (_player.Time.Calendar.Hour is > 18 and < 22 && minute % 6 == 0)
            {
                // Every sixth minute of three hours makes thirty wins on a full evening. The
                // league begins and ends at 20:00, so the first evening has 19 and the last 10,
                // together 209. What a rival gains in this call is noted as his answer.
                bots.TemperRubberBanding(++won, timer, league, random);
                foreach (var (i, bot) in bots.BotDetails.Index())
                    answers[i] += bot.Score - now[i];
            }
            // Taken again after the answers, so that these are not mistaken for wins of the next
            // minute.
            before = Update();
        }
        // At most a twentieth of all wins may fall between one and six in the morning.
        Assert.InRange(night, 0, before.Sum() / 20);
        // Nobody rests on the last day.
        Assert.InRange(days[^1], 0.85 * days.Average(), 1.15 * days.Average());
        Assert.All(answers, answered => Assert.InRange(answered, 0, won / 2));
        // From the fourth on, rivals stay within what they could win by themselves in seven days.
        Assert.All(bots.BotDetails.Skip(3), bot => Assert.InRange(bot.Score, 0, bot.GetMost(7)));
        // The first rival must go well beyond his own limit, by at least 209 / 5 = 41 wins, but
        // never past the player.
        Assert.InRange(bots.BotDetails[0].Score, bots.BotDetails[0].GetMost(7) + won / 5, won);

        int[] Update()
        {
            bots.UpdateScores(timer);
            return [.. bots.BotDetails.Select(static bot => bot.Score)];
        }
    }

    [Fact]
    public void Nobody_has_the_players_name_or_face_whatever_he_chooses()
    {
        Begin();
        var rival = Table.RankInfos.First(static row => !row.IsUser).User;
        // Capitals show that names are compared without regard to case.
        _game.Social.UserProfile.SetUserName(rival.Name.ToUpperInvariant());
        _game.Social.UserProfile.SetAvatarId(rival.AvatarId);
        // The name and face were changed after the rivals were made, so the next win has to give
        // the rival others.
        Win(1);
        var profile = _game.Social.UserProfile;
        Assert.DoesNotContain(
            Table.RankInfos,
            row =>
                !row.IsUser && (row.User.AvatarId == profile.AvatarId || row.Name.Equals(profile.Name, StringComparison.OrdinalIgnoreCase))
        );
    }

    [Fact]
    public void Rivals_of_an_earlier_version_stay_who_they_are_and_lose_nothing()
    {
        // The older form has the name, country and face beside the score and not in a user of
        // their own. They must all be found again in User.
        var bot = Json.Read<BotInfo>(
            """
            {"UserName":"Mia","CountryCode":"DE","Score":30,"Least":2,"LevelsPerDay":5.5,"HeadStartScore":1,"BehaviorInfoIndex":2,"AvatarType":2,
            "AvatarId":6,"ProfileImageURL":"","FrameId":3,"CurrentBadgeId":0,"UnlockedBadges":[{"CollectionType":4,"BadgeType":0}]}
            """
        );
        // The clock is at the start of the period, when a rival has had hardly any time to win.
        // The stored 30 must not drop for that.
        bot.UpdateScore(new(Start, Start.AddDays(7)));
        Assert.Equal(
            ("Mia", "DE", 6, 3, 0, 30),
            (bot.User.Name, bot.User.CountryCode, bot.User.AvatarId, bot.User.FrameId, bot.User.CurrentBadgeId, bot.Score)
        );
        Assert.Equal(CollectionType.Artisan, Assert.Single(bot.User.UnlockedBadges).CollectionType);
        var again = Json.Read<BotInfo>(Json.Write(bot));
        // Writing, reading and writing again must give the same text, now without the old fields.
        Assert.Equal(Json.Write(bot), Json.Write(again));
        Assert.DoesNotContain("UserName", Json.Write(bot));
    }

    /// <summary>
    /// Tells whether a prize was paid, since one of these boosters is among the gifts.
    /// </summary>
    int Swaps => _game.Level.BoosterSystem.ReplaceBooster.Count;

    /// <summary>
    /// Lets a test write the numbers in a row. The first is a rival too and is put before the
    /// others.
    /// </summary>
    static LeagueRankings TableOf(int first, int player, params int[] rivals) => TableOf([first, .. rivals], player);

    static LeagueRankings TableOf(int[] rivals, int player) =>
        new(rivals.Select(static score => new LeagueRankInfo(new(), 0, score, IsUser: false)), new(), player);

    Dictionary<string, int> Scores() =>
        Table.RankInfos.Where(static row => !row.IsUser).ToDictionary(static row => row.Name, static row => row.Score);

    void Begin()
    {
        // The level has to come first, because a win below 36 starts no league.
        _game.App.Level.SetValue(36);
        Win(1);
    }

    void Win(int times)
    {
        for (; times > 0; times--)
            Leagues.LevelCompleted();
    }

    // The period is over, with the player in a place.
    void End(int rank)
    {
        // The update must follow the clock and precede the choice of a score, or the rivals could
        // still win and push the player out of his place.
        _player.Time.Calendar = new(Leagues.LeaguesTimer.EndTime, default);
        Leagues.UpdateLeagueRankings();
        int score = Table.RankInfos.Where(static row => !row.IsUser).ElementAt(rank - 1).Score;
        Leagues.Change(run => run.LeagueProgress = score);
    }
}
