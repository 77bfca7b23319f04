/*
 * Checks the people who fill the leaderboards, the hall of fame, the visitors and the archery
 * groups, by asking the game's server and cloud as a client would. What they answer depends on the
 * calendar, so tests move it with GoTo before they ask. Questions go through Ask, or straight to
 * the cloud in Join and Group, and all of them end in Wait, which lets the game run until the task
 * is done. Win and Join bring the player himself into the lists.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Tests.Social;

public sealed class TownTests : IDisposable
{
    const string Me = "me_1";

    /// <summary>
    /// Lies in the fourth quarter of 2026, which is why the tests give Win the season "202604".
    /// </summary>
    static readonly DateTime Morning = new(2026, 11, 17, 8, 0, 0);

    readonly Player _player;
    Game _game = null!;

    public TownTests()
    {
        _player = new(device => _game = new(device));
        GoTo(Morning);
        _player.Wait(1);
    }

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Scores_only_rise_also_after_a_restart_and_when_the_clock_goes_back()
    {
        var before = Scores();
        bool hasRisen = false;
        // In hours; the clock is set back twice, once while the game does not run.
        foreach (int step in new[] { 1, 5, 12, -30, 31, 24 * 7, -24 * 3, 0 })
        {
            GoTo(_player.Time.Calendar.UtcDateTime.AddHours(step));
            if (step is -24 * 3 or 0)
                _player.Restart();
            var now = Scores();
            // Whoever is not on the list any more was overtaken.
            Assert.All(now, one => Assert.True(one.Value >= before.GetValueOrDefault(one.Key)));
            // When the clock goes back the list must stay exactly as it was, not merely avoid
            // falling.
            if (step < 0)
                Assert.Equal(before, now);
            // Without this a list that never changes would pass as well.
            hasRisen |= now.Values.Sum() > before.Values.Sum();
            before = now;
        }
        Assert.True(hasRisen);
        // Who once had a calendar of next year does not wait for it.
        GoTo(Morning.AddYears(1));
        // Asked only so that the game sees next year's date; the answer does not matter.
        Scores();
        GoTo(Morning.AddDays(20));
        // Back in December of the first year, the best score has to have gone on from where it
        // was, neither begun anew nor run away.
        Assert.InRange(Scores().Values.Max(), before.Values.Max(), 2 * before.Values.Max());
        // Nor does he see the next quarter for weeks, whose first days his clock has shown once.
        var end = new DateTime(2026, 9, 25);
        GoTo(end);
        int best = Scores().Values.Max();
        // October 5 belongs to the next quarter, where the best has at most half of the old score.
        // Going back to September 26 must bring the old quarter's scores again.
        GoTo(end.AddDays(10));
        Assert.InRange(Scores().Values.Max(), 1, best / 2);
        GoTo(end.AddDays(1));
        Assert.InRange(Scores().Values.Max(), best, 2 * best);
    }

    [Fact]
    public void The_lists_of_the_world_and_of_a_country_agree()
    {
        var (world, country) = (List("global"), List("local"));
        Assert.Equal(1000, world.Count);
        Assert.Equal(world.OrderByDescending(row => row.Score), world);
        Assert.InRange(country.Count, 300, 999);
        Assert.All(country, row => Assert.Equal("US", row.CountryCode));
        // Those of the country who made the world's list have to be the head of the country's own
        // list, in the same order and with the same scores. The country's list then goes on
        // further down.
        var scores = world.Where(row => row.CountryCode == "US").Select(row => (row.UserId, row.Score)).ToArray();
        Assert.Equal(scores, country.Take(scores.Length).Select(row => (row.UserId, row.Score)));
    }

    [Fact]
    public void When_a_quarter_ends_its_best_stay_and_all_begin_anew()
    {
        // The last second of the quarter, so the ten read here are its final ones.
        GoTo(new(2026, 12, 31, 23, 59, 59));
        Win("202604", 2000);
        var last = List("global").Take(10).Select(row => (row.UserId, row.Score)).ToArray();
        GoTo(new(2027, 1, 1, 1, 0, 0));
        Assert.InRange(List("global").Max(row => row.Score), 1, 12);
        var past = Ask<HallOfFameServerResponse>("/api/leaderboard/hall-of-fame", new()).data!;
        // All four quarters of the year are there, in order, though the game was only run in the
        // last.
        Assert.Equal(["202601", "202602", "202603", "202604"], past.Keys);
        Assert.Equal(last, past["202604"].Select(row => (row.UserId, row.Score)));
    }

    [Fact]
    public void Everybody_has_a_name_that_players_may_have_and_wears_what_he_may_wear()
    {
        var people = new List<UserProfileRow>(List("global"));
        var visitors = Visitors();
        Assert.Equal(100, visitors.Select(row => row.UserInfo.Name).Distinct().Count());
        // Most visitors come from the country that was asked for, but not all.
        Assert.InRange(visitors.Count(row => row.CountryCode == "US"), 51, 95);
        _player.Wait(1);
        // Asked again a second later, the server has to send entirely different people.
        Assert.Empty(visitors.Select(row => row.UserId).Intersect(Visitors().Select(row => row.UserId)));
        Assert.Equal(1000, people.Select(row => row.UserInfo.Name).Distinct().Count());
        people.AddRange(visitors);
        var (faces, frames) = (_game.Social.UserProfileAvatars.AvatarInfo, _game.Social.UserProfileAvatars.FramesInfo);
        Assert.All(
            people,
            row =>
            {
                Assert.True(
                    ProfanityCheck.IsValid(row.UserInfo.Name) && UsernameValidator.IsValidUsername(row.UserInfo.Name),
                    row.UserInfo.Name
                );
                // The UnlockAmount of the face is the least level its wearer may have; the same
                // goes for the frame below.
                Assert.InRange(row.Level, faces[row.UserInfo.AvatarId].UnlockAmount, int.MaxValue);
                Assert.InRange(row.Level, frames[row.UserInfo.FrameId].UnlockAmount, int.MaxValue);
            }
        );

        List<UserProfileRow> Visitors() =>
            Ask<UserProfileServerResponse>("/api/users/get-random-profiles", new() { ["CountryCode"] = "US" }).data!;
    }

    // Who wins four of five levels, with so many a day, and where he ends in a group of fifty.
    [Theory]
    [InlineData(3, 25, 42)]
    [InlineData(10, 7, 15)]
    [InlineData(20, 2, 6)]
    [InlineData(30, 1, 4)]
    public void An_archers_place_is_what_his_day_deserves(int levels, int best, int worst)
    {
        // Seeded with the row's own number, so each run plays the same games.
        var random = new Random(levels);
        var places = new List<int>();
        // Two levels, six days and twenty games each give 240 places, whose average is compared,
        // because a single game depends too much on luck.
        foreach (int level in new[] { 80, 3000 })
        foreach (int day in Enumerable.Range(0, 6))
        {
            GoTo(Morning.AddDays(2 * day));
            // Joined at eight in the morning and read a day later, when the group's day is over
            // and its scores are final.
            var scores = Group(Join($"{level}", level), Morning.AddDays(2 * day + 1)).ConvertAll(row => row.Score);
            Assert.InRange(scores.Count, 40, 60);
            Assert.All(scores, score => Assert.True(score >= 10 && score % 10 == 0));
            for (int game = 0; game < 20; game++)
            {
                int mine = ScoreOf(levels, random);
                // Only higher scores push him down, so a tie counts in his favour.
                places.Add(1 + scores.Count(score => score > mine));
            }
        }
        Assert.InRange(places.Average(), best, worst);
    }

    [Fact]
    public void A_group_plays_its_day_and_then_stands_still()
    {
        string id = Join(Me, 90);
        // Joining again on the same day gives the same group, even with another level.
        Assert.Equal(id, Join(Me, 95));
        var early = Group(id, Morning.AddHours(1));
        var late = Group(id, Morning.AddHours(14));
        // An hour after joining, the group may have at most a third of what it has at ten in the
        // evening.
        Assert.InRange(early.Sum(row => row.Score), 0, late.Sum(row => row.Score) / 3);
        var end = Group(id, Morning.Date.AddDays(1));
        Assert.All(late, row => Assert.Contains(end, other => other.UserId == row.UserId && other.Score >= row.Score));
        Win("202604", 3, id, 70);
        _player.Restart();
        var read = Group(id, Morning.AddDays(30));
        // A month and a restart later the others stand as they did at midnight, with the player
        // added at the end.
        Assert.Equal(end.Select(row => (row.UserId, row.Score)).Append((Me, 70)), read.Select(row => (row.UserId, row.Score)));
        Assert.Equal("Robin", read[^1].UserInfo.Name);
        // Asking for a group that nobody has joined must not bring one into being.
        Assert.False(Wait(_game.Remote.Outside.Cloud.Get("ArcheryEventLeaderboards", "archery_1_x")).Exists);
    }

    [Fact]
    public void Who_deletes_his_account_is_in_no_list_any_more()
    {
        string id = Join(Me, 90);
        Win("202604", 5000, id, 70);
        Assert.Equal(Me, List("global")[0].UserId);
        Assert.Contains(Group(id, Morning), row => row.UserId == Me);
        Ask<object>("/account/delete", new() { ["CurrentUserId"] = Me, ["OriginalDeviceId"] = Me });
        Assert.DoesNotContain(List("global"), row => row.UserId == Me);
        // The whole group is expected to be gone, not only his row in it.
        Assert.False(Wait(_game.Remote.Outside.Cloud.Get("ArcheryEventLeaderboards", id)).Exists);
    }

    /// <summary>
    /// Plays one day, losing one level in five on average. Wins in a row count 10, 20, 30 and then
    /// 50 each, and a loss starts the row again: five wins give 10 + 20 + 30 + 50 + 50 = 160.
    /// </summary>
    static int ScoreOf(int levels, Random random)
    {
        int[] multipliers = [1, 2, 3, 5];
        var (score, inARow) = (0, 0);
        for (int level = 0; level < levels; level++)
            if (random.Next(5) == 0)
                inARow = 0;
            else
                score += 10 * multipliers[Math.Min(3, inARow++)];
        return score;
    }

    void GoTo(DateTime time) => _player.Time.Calendar = new(time, TimeSpan.Zero);

    /// <summary>
    /// ToDictionary throws on a repeated key, so this also proves that nobody is listed twice.
    /// </summary>
    Dictionary<string, int> Scores() => List("global").ToDictionary(row => row.UserId, row => row.Score);

    List<LeaderboardRow> List(string type) =>
        Ask<LeaderboardServerResponse>("/api/leaderboard/fetch", new() { ["CountryCode"] = "US", ["Type"] = type }).data!.Users!;

    /// <summary>
    /// Reports a finished level for the player. ProfileSave is JSON text within the JSON question,
    /// and it is where the name in the lists comes from. Without a division only the season's score
    /// counts.
    /// </summary>
    void Win(string season, int score, string division = "", int points = 0) =>
        Ask<object>(
            "/api/level-complete",
            new()
            {
                ["UserId"] = Me,
                ["ProfileSave"] = """{"Name":"Robin"}""",
                ["CountryCode"] = "US",
                ["Score"] = score,
                ["CurrentLeaderboardKey"] = season,
                ["ArcheryEventDivision"] = division,
                ["ArcheryEventScore"] = points,
            }
        );

    string Join(string user, int level)
    {
        // The question for a group carries no level, so the level has to be in the cloud before it
        // is asked.
        Assert.True(
            Wait(_game.Remote.Outside.Cloud.Commit([new("UserState", user, new Dictionary<string, object?> { ["Level"] = level })]))
        );
        // The last second of the current day names the event, so all who join on one day ask for
        // the same one.
        int end = _player.Time.Calendar.UtcDateTime.Date.AddDays(1).AddSeconds(-1).ToEpoch();
        return Ask<Dictionary<string, string>>("/events/get-bucket", new() { ["event_id"] = $"archery_{end}", ["user_id"] = user })["uuid"];
    }

    List<LeaderboardRow> Group(string id, DateTime time)
    {
        // The clock stays at this time after the call, and whatever is asked next is answered for
        // it.
        GoTo(time);
        var group = Wait(_game.Remote.Outside.Cloud.Get("ArcheryEventLeaderboards", id));
        return
        [
            .. group.Fields.Select(entry => new LeaderboardRow((Dictionary<string, object?>)entry.Value!, "ArcheryEventScore", entry.Key)),
        ];
    }

    T Ask<T>(string path, Dictionary<string, object?> question)
    {
        var reply = Wait(_game.Remote.Outside.Server.Post(GameServer.Address + path, Json.Write(question), 1 << 22));
        // The path is compared along with the code so that a failure shows which question went
        // wrong.
        Assert.Equal((200, path), (reply.Code, path));
        return Json.Read<T>(reply.Text);
    }

    T Wait<T>(Task<T> work)
    {
        // The game has to go on running for the work to finish. Reading Result first would block
        // the very thread that runs it. If the work failed, Result throws its error here.
        _player.WaitUntil(() => work.IsCompleted);
        return work.Result;
    }
}
