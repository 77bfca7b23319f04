/*
 * Checks how LeaderboardSystem counts wins by season and gets its country and global lists from a
 * simulated server, including bad replies and repeated questions. Fetch is the way in for most
 * tests: it calls FetchData, turns each list into an entry of _lists and waits until two lists and
 * the past seasons have come. Entries pile up over several fetches, so a test clears _lists before
 * it compares only the later ones. GoTo moves the clock to another day and with it possibly to
 * another season. Dispose requires errors exactly when _hasErrors is set.
 */
using TessaSort.Analytics;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Tests.Social;

public sealed class LeaderboardTests : IDisposable
{
    readonly Player _player;
    /// <summary>
    /// Place starts at 1 and is null when the player is not in the list. Score is then that of the
    /// first row, and null when there are no rows.
    /// </summary>
    readonly List<(string Season, bool IsCountry, int? Place, int? Score)> _lists = [];
    Game _game = null!;
    bool _hasErrors;

    public LeaderboardTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = Menus.Start(device, 130);
        });
        // The date is set before the menu is awaited. It lies in the fourth quarter, whose key is
        // 202604.
        GoTo(new(2026, 12, 30));
        _player.WaitForMenu(0);
    }

    LeaderboardSystem Leaderboards => _game.Social.LeaderboardSystem;

    GameServer Server => _game.Remote.Outside.GameServer;

    int Wins => Leaderboards.LevelsCompletedInCurrentLeaderboard;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Equal(_hasErrors, _player.Errors.Count > 0);
    }

    [Fact]
    public void A_won_level_counts_once_and_brings_the_player_into_both_lists()
    {
        var archery = new Archery(Leaderboards);
        Leaderboards.ArcheryEventSystem = archery;
        Fetch();
        // A rank of -1 means that the player is in no list yet.
        Assert.Equal((-1, -1, 0), (Leaderboards.CurrentUserLocalRank, Leaderboards.CurrentUserGlobalRank, Wins));
        Assert.False(_game.Achievements.IsAchievementCompleted(AchievementKey.RisingUp));

        _game.App.MainMenu.View!.PlayLevel();
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is not null);
        _player.Wait(1);
        _game.Level.GameState.GameLoop!.Complete();
        _player.WaitUntil(() => Wins > 0);
        _player.Wait(1);
        Assert.Equal((1, 1), (Wins, archery.Wins));
        // Without this the entries of the first fetch would still be there beside the new ones.
        _lists.Clear();
        Fetch();
        Assert.Contains(("202604", true, Leaderboards.CurrentUserLocalRank, 1), _lists);
        Assert.True(_game.Achievements.IsAchievementCompleted(AchievementKey.RisingUp));
    }

    [Fact]
    public void The_first_win_after_a_night_with_the_game_open_is_told_too()
    {
        // Nine hours after noon is 21:00 on the same day, so the season stays the same and the win
        // must appear with a score of 1.
        _player.Time.Advance(TimeSpan.FromHours(9));
        Leaderboards.LevelComplete();
        _player.Wait(2);
        Fetch();
        Assert.Contains(_lists, static list => list is { IsCountry: true, Place: > 0, Score: 1 });
    }

    [Fact]
    public void A_season_has_its_own_wins_whatever_the_clock_says_meanwhile()
    {
        Leaderboards.LevelComplete();
        Leaderboards.LevelComplete();
        GoTo(new(2027, 1, 1));
        Assert.Equal(0, Wins);
        Leaderboards.LevelComplete();
        // Going back finds the two wins of the old season again, since each season keeps its own
        // count.
        GoTo(new(2026, 12, 31));
        Assert.Equal(2, Wins);
        // Nobody says whether that is true.
        _hasErrors = true;
        _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        // Offline, a win in a season that the server has not confirmed is not counted, so Wins
        // stays 0 in April.
        GoTo(new(2027, 4, 1));
        Leaderboards.LevelComplete();
        Assert.Equal(0, Wins);
        GoTo(new(2027, 1, 1));
        Leaderboards.LevelComplete();
        // One frame is all the game gets before it is killed. The win of 1 January and this one
        // must both be stored by then, which makes 2.
        _player.Frame();
        _player.KillAndRestart();
        Assert.Equal(2, Wins);
    }

    [Theory]
    [InlineData(500, "{}")]
    [InlineData(200, "")]
    [InlineData(200, "<html>")]
    [InlineData(200, "{}")]
    [InlineData(200, """{"data": {"Users": null}}""")]
    [InlineData(200, """{"data": {"Users": "seven"}}""")]
    public void A_bad_reply_is_none_and_the_next_one_counts(int code, string text)
    {
        _hasErrors = true;
        // A known rank, to see that a bad reply leaves it alone instead of clearing it.
        Leaderboards.UserGlobalRank.SetValue(7);
        const string path = "/api/leaderboard/fetch";
        // Only the global list is spoilt. The country list is good but has a stranger in it, so
        // its 9 is recorded without a place.
        Server.Answer(path, question => question.Contains("global") ? new ServerReply(code, text) : Row("somebody", 9));
        Fetch();
        // The replies can come in either order, so the entries are sorted. False comes before
        // true, which puts the global list first.
        Assert.Equal([("202604", false, null, null), ("202604", true, null, 9)], _lists.Order());
        Assert.Equal((7, -1), (Leaderboards.CurrentUserGlobalRank, Leaderboards.CurrentUserLocalRank));

        // Only what is missing is asked for.
        Server.Answer(path, question => question.Contains("global") ? Row(_game.App.UserId, 8) : throw new InvalidOperationException());
        _lists.Clear();
        Fetch();
        // The country list is still there with its 9. Had it been asked for again, the reply would
        // have thrown.
        Assert.Equal([("202604", false, 1, 8), ("202604", true, null, 9)], _lists.Order());

        static object Row(string user, int score) => new { data = new { Users = new[] { new { UserId = user, Score = score } } } };
    }

    [Fact]
    public void A_list_is_good_for_some_minutes()
    {
        // Each request raises the number, and one fetch makes two, for the world and the country.
        // After nine minutes it is still 2, after eleven it is 4.
        int asked = 0;
        Server.Answer("/api/leaderboard/fetch", _ => new { data = new { Users = new[] { new { UserId = "a", Score = ++asked } } } });
        Fetch();
        _player.Time.Advance(TimeSpan.FromMinutes(9));
        Fetch();
        Assert.Equal(2, asked);
        _player.Time.Advance(TimeSpan.FromMinutes(2));
        Fetch();
        Assert.Equal(4, asked);
    }

    [Fact]
    public void One_player_who_cannot_be_read_takes_no_others_with_him()
    {
        _hasErrors = true;
        const string list =
            """{"data": {"Users": [{"UserId": "a", "Score": 9, "Level": null}, {"UserId": "b", "Score": "many"}, "c", {"UserId": "ME"}]}}""";
        Server.Answer("/api/leaderboard/fetch", _ => new ServerReply(200, list.Replace("ME", _game.App.UserId)));
        Fetch();
        // Player a keeps his 9 despite the null level and comes first. The player has no score,
        // reads as 0 and is second, so neither b nor c stands before him.
        Assert.All(_lists, static list => Assert.Equal((2, 0), (list.Place, list.Score)));
    }

    [Fact]
    public void Who_asks_for_others_hears_once_whatever_happens()
    {
        _hasErrors = true;
        var counts = new List<int?>();
        foreach (var failure in new[] { Failure.None, Failure.Offline, Failure.ErrorReply, Failure.Empty, Failure.WrongTypes })
        {
            _game.Remote.Outside.Settings.Failures.Server = failure;
            // A failure is told by null and not by silence. One entry for each call also shows
            // that nobody is answered twice.
            Leaderboards.FetchUserNames(people => counts.Add(people?.Count));
            _player.Wait(1);
        }
        Assert.Equal([100, null, null, null, null], counts);
    }

    [Fact]
    public void What_is_odd_in_a_rivals_record_stays_as_it_is()
    {
        const string map = """
            {
              "Points": 30, "Level": "many", "WinRate": 1e30, "CurrentWinStreak": "12.7", "LifetimeSpecialMetaCompleted": "-", "RacesWon": null,
              "MetaProgress": 3.5, "CountryCode": ["US"], "LifetimeWeeklyQuestMissionsCompleted": 4, "LifetimeWeeklyQuestMissionsCompletedCount": 5
            }
            """;
        var row = new LeaderboardRow(Json.Read<Dictionary<string, object?>>(map), "Points", "somebody");
        // Text that is no number, null and a number too large for an int become 0, while "12.7"
        // loses its fraction and becomes 12.
        Assert.Equal(
            (30, 0, 0, 12, 0, 0),
            (row.Score, row.Level, row.WinRate, row.CurrentWinStreak, row.LifetimeSpecialMetaCompleted, row.RacesWon)
        );
        // A list is no country code and gives an empty one. Of the two mission counts, the 5 under
        // the name that ends in Count is taken and not the 4.
        Assert.Equal(
            (3.5f, "", 5, "somebody", UserInfo.DefaultUserName),
            (row.MetaProgress, row.CountryCode, row.LifetimeWeeklyQuestMissionsCompleted, row.UserId, row.UserInfo.Name)
        );
    }

    void GoTo(DateTime day)
    {
        _player.Time.Calendar = new(day.AddHours(12), TimeSpan.Zero);
        _player.LookAway();
    }

    void Fetch()
    {
        int count = _lists.Count;
        bool hasPast = false;
        Leaderboards.FetchData(
            (rows, season, isCountry) =>
            {
                int place = rows?.ToList().FindIndex(row => row.UserId == _game.App.UserId) ?? -1;
                // Math.Max turns the -1 of a missing player into the first row, so that a test can
                // still tell which list it got.
                int? score = rows?.ElementAtOrDefault(Math.Max(0, place))?.Score;
                _lists.Add((season, isCountry, place < 0 ? null : place + 1, score));
            },
            _ => hasPast = true
        );
        // The count must be met exactly, so each fetch has to bring one entry for the country and
        // one for the world.
        _player.WaitUntil(() => hasPast && _lists.Count == count + 2);
    }

    sealed class Archery(ILeaderboardSystem leaderboards) : IArcheryEventSystem
    {
        public int Wins { get; private set; }

        public string CurrentEventDivision => "";

        public int CurrentScore => 0;

        public void LevelComplete()
        {
            Wins++;
            // It has just joined its group.
            leaderboards.SaveLeaderboard();
        }
    }
}
