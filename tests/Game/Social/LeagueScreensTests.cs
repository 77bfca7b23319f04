/*
 * Plays through the screens of the leagues: the climb after a won level, the table and the end of
 * a league in its tab, and the alert in the menu bar. The constructor joins a league with one win
 * and lets three days pass, so that the rivals have scores when a test begins. Win then plays a
 * level up to its closing card, and End moves the clock to the end of the league and puts the
 * player in a wanted place. Given to Win as an action, End lets the league run out in the middle
 * of a level. Dispose accepts no errors, so a test that provokes some must remove them itself.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Screens;
using TessaSort.Social;

namespace TessaSort.Tests.Social;

/// <summary>The leagues as a player sees them, who has had his first one for three days.</summary>
public sealed class LeagueScreensTests : IDisposable
{
    /// <summary>
    /// Rivals' names do not come from the server here.
    /// </summary>
    static readonly string Rules = File.ReadAllText(Assets.PathOf("remote/LeaguesConfig.json"))
        .Replace("\"FetchUserNamesFromServer\": true", "\"FetchUserNamesFromServer\": false");

    readonly Player _player;
    Game _game = null!;

    public LeagueScreensTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "LeaguesConfig", Rules);
            _game = Menus.Start(device, 40);
            _game.Social.UserProfile.SetUserName("Robin");
            // Marks the explanation as seen, because the climb waits while it is open. Leagues
            // reads _game, so the field has to be set before this line.
            Leagues.LeagueInfoPopupShown.SetValue(true);
            return _game;
        });
        Restart();
        Leagues.LevelCompleted();
        _player.Time.Advance(TimeSpan.FromDays(3));
        // The table is brought up to date after the three days, not before, so that it has the
        // wins of that time.
        Leagues.UpdateLeagueRankings();
    }

    LeaguesSystem Leagues => _game.Leagues;

    Node Root => _player.World.Root;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    // Past three others, past many, onto the podium, up on it, from the last place, and past nobody.
    [Theory]
    [InlineData(8, 5)]
    [InlineData(40, 7)]
    [InlineData(6, 2)]
    [InlineData(2, 1)]
    [InlineData(50, 48)]
    [InlineData(50, 50)]
    public void The_player_climbs_from_the_old_table_into_the_new_one(int last, int current)
    {
        // So many have more wins than he, so many were level with him before, and all others have fewer.
        var table = new LeagueRankings(
            Enumerable
                .Range(1, 49)
                .Select(place => new LeagueRankInfo(
                    new() { Name = $"{place}" },
                    0,
                    place < current ? 90
                        : place < last ? 49
                        : 10,
                    IsUser: false
                )),
            new(),
            50
        );
        // For 8 and 5, places 1 to 4 have 90 wins, 5 to 7 have 49 and the rest 10. With 50 the
        // player is fifth. With 49, one win earlier, he stood behind the three who were level with
        // him and was eighth.
        var climb = new LeagueRankLevelCompleteView(new(Leagues, _game.Social, _game.Level), table);
        Root.Add(new Canvas { Children = [climb] });
        // No frame has passed yet, so the view must still have the table from before the win.
        Assert.Equal(Around(table.CreateLastRankings(), Seen(climb)), Seen(climb));
        var places = new List<int>();
        for (int i = 0; i < 400; i++)
        {
            _player.Frame();
            places.Add(climb.FindAll<LeagueRankCell>().Single(static row => row.Info.IsUser).Rank);
        }
        // The place is noted in each frame and may only get better, never jump back on the way.
        Assert.Equal(places.OrderDescending(), places);
        Assert.Equal((last, current), (places[0], places[^1]));
        Assert.Equal(Around(table, Seen(climb)), Seen(climb));
        // The comparisons cover only the rows in sight, so there must be enough of them to mean
        // something.
        Assert.True(Seen(climb).Length >= 4);

        static (string, int, int)[] Seen(Node climb) =>
            [
                .. climb
                    .FindAll<LeagueRankCell>()
                    .Where(static row => row.Visible)
                    .OrderByDescending(static row => row.Middle.Y)
                    .Select(static row => (row.Info.Name, row.Rank, row.Score)),
            ];

        // Cuts from the table the part that can be seen. If the top row has rank 3, two entries
        // are skipped and as many taken as there are rows.
        static (string, int, int)[] Around(LeagueRankings table, (string Name, int Rank, int Score)[] seen) =>
            [.. table.RankInfos.Skip(seen[0].Rank - 1).Take(seen.Length).Select(static row => (row.Name, row.Rank, row.Score))];
    }

    [Fact]
    public void Who_climbs_for_the_first_time_hears_why()
    {
        Leagues.LeagueInfoPopupShown.SetValue(false);
        var row = Win().FindAll<LeagueRankCell>().Single(static row => row.Info.IsUser);
        // The win is already counted, so the place before it has to be worked out from the table.
        int last = Leagues.Rankings!.CreateLastRankings().CurrentRank;
        _player.Wait(4);
        // The climb has not begun after four seconds, because the explanation is still open. It
        // starts once that is closed.
        Assert.Equal(last, row.Rank);
        _player.Find<LeaguesInfoView>().Close();
        _player.Wait(5);
        Assert.Equal(Leagues.UserRank, row.Rank);
        Assert.NotEqual(last, row.Rank);
    }

    [Fact]
    public void A_won_level_can_be_left_whatever_its_league_does()
    {
        // No league at all, one that fails while it is made, and one that is made but fails when
        // it starts.
        Func<Widget?>[] leagues = [static () => null, static () => throw new("on purpose"), static () => new Broken()];
        foreach (var make in leagues)
        {
            _game.Level.MakeLeague = make;
            var card = Win();
            _player.Tap(card.FindAll<Button>().First());
            _player.WaitUntil(() => Root.Find<MainMenuView>() is not null);
        }
        // Two of the three ways throw, so two errors are expected. They are taken out here because
        // Dispose wants the list empty.
        Assert.Equal(2, _player.Errors.RemoveAll(static line => $"{line}".Contains("on purpose")));
    }

    [Fact]
    public void What_was_won_is_seen_by_itself_and_taken_before_the_next_league_begins()
    {
        // The league ends while the level is played. With prizes waiting, the card may not offer
        // to start the next one.
        Assert.DoesNotContain(Win(() => End(rank: 2)).FindAll<Button>(), static button => button.Text == "Start");
        _player.Tap(_player.Find<LevelCompleteView>().FindAll<Button>().First());
        // Nobody taps the tab. It has to open by itself once the card is left.
        _player.WaitUntil(() => Root.Find<LeagueTabView>() is not null);
        _player.Wait(1);
        Press("Collect");
        Assert.False(Leagues.HasRewards);
        // The prizes have their own animations and chests, which must be tapped away before the
        // start button can be reached.
        _player.TapUntil(() => Root.Find<EconomyAnimationView>() is null && Root.Find<ChestView>() is null && Find("Start") is not null);
        Press("Start");
        // Second place leads one league up. Started from the tab, the new league begins without a
        // win.
        Assert.Equal((1, 0), (Leagues.Record.CurrentLeague, Leagues.UserProgress));
        Assert.NotNull(Root.Find<LeagueRankView>());
        // Nothing more to be seen by itself.
        Restart();
        _player.Wait(3);
        Assert.Null(Root.Find<LeagueTabView>());
    }

    [Fact]
    public void Who_looks_at_the_table_sees_the_end_when_it_comes()
    {
        _player.Wait(1);
        _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Events);
        _player.Wait(1);
        Assert.NotNull(Root.Find<LeagueRankView>());
        // The table is open while the league ends, so it must give way without being opened again.
        End(rank: 9);
        _player.Wait(0.5f);
        Assert.Null(Root.Find<LeagueRankView>());
        Press("Collect");
        Assert.False(Leagues.HasRewards);
    }

    [Fact]
    public void Who_goes_down_is_told_so_and_nothing_calls_him_once_he_has_gone_on()
    {
        Leagues.Change(static run => run.CurrentLeague = 3);
        // Place 45 of fifty is among those who go down, here from league 3 to 2.
        End(rank: 45);
        _player.Wait(1);
        _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Events);
        _player.Wait(1);
        Assert.Contains(Root.FindAll<Label>(), static label => label.Text.Contains("move down"));
        // The alert is held on to before the button is pressed, because afterwards it is no longer
        // unread and could not be found this way.
        var news = _player.Find<MainMenuBar>().FindAll<Alert>().Single(static news => news.IsUnread);
        Press("Start");
        Assert.Equal((2, false), (Leagues.Record.CurrentLeague, news.Visible));
    }

    // Just above the border, where others still pass him, and far above it.
    [Theory]
    [InlineData(0, false)]
    [InlineData(20, true)]
    public void Who_is_told_on_the_last_evening_that_he_goes_up_does(int ahead, bool isCertain)
    {
        _player.Time.Advance(Leagues.LeaguesTimer.EndTime - LeaguesTimer.CurrentTime - TimeSpan.FromHours(22));
        Leagues.UpdateLeagueRankings();
        // Index 14 is the fifteenth row, the last that goes up among fifty. With nothing ahead he
        // is promoted for now but will be overtaken, and with twenty more he stays above.
        Leagues.Change(run => run.LeagueProgress = Leagues.Rankings!.RankInfos[14].Score + ahead);
        Assert.True(Leagues.Rankings!.IsUserPromoted);
        _player.Wait(1);
        _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Events);
        _player.Wait(1);
        // The zone is shown only to the one who is far enough ahead, though both are promoted at
        // this moment.
        Assert.Equal(isCertain, Root.FindAll<LeagueZone>().Any(static zone => zone.Visible));
        // Twenty-two hours were left, so this ends the league.
        _player.Time.Advance(TimeSpan.FromHours(23));
        Leagues.UpdateLeagueRankings();
        Assert.Equal(isCertain, Leagues.Rankings.IsUserPromoted);
    }

    [Fact]
    public void Who_has_won_nothing_goes_on_from_his_won_level()
    {
        Win(() => End(rank: 30));
        _player.Wait(1);
        Press("Start");
        // Started from the card, the new league takes the level just won as its first win. The row
        // on the card still has the score before it, 0.
        Assert.Equal(1, Leagues.UserProgress);
        Assert.Equal(
            1,
            _player.Find<LeagueRankLevelCompleteView>().FindAll<LeagueRankCell>().Single(static row => row.Info.IsUser).Info.Score + 1
        );
    }

    /// <summary>
    /// Gives null when there is no such button, so that it can also be used to wait for one.
    /// </summary>
    Button? Find(string text) => Root.FindAll<Button>().FirstOrDefault(button => button.Text == text);

    void Press(string text)
    {
        _player.Tap(Find(text)!);
        _player.Wait(0.5f);
    }

    LevelCompleteView Win(Action? before = null)
    {
        _player.Wait(1);
        _player.Tap(_player.Find<MainMenuPlayButton>());
        _player.WaitUntil(() => Root.Find<GameHud>() is not null);
        _player.Wait(0.5f);
        // Runs after the level has begun and before it is won, which is when a test can end the
        // league.
        before?.Invoke();
        _game.Level.GameState.GameLoop!.Complete();
        _player.WaitUntil(() => Root.Find<LevelCompleteView>() is not null);
        _player.Wait(0.5f);
        return _player.Find<LevelCompleteView>();
    }

    // The period is over, with the player in a place.
    void End(int rank)
    {
        // The clock goes first, so that the update gives the rivals their final scores. The player
        // then gets the score of the rival in the wanted place and stands before him, since a tie
        // goes to the player.
        _player.Time.Calendar = new(Leagues.LeaguesTimer.EndTime, default);
        Leagues.UpdateLeagueRankings();
        int score = Leagues.Rankings!.RankInfos.Where(static row => !row.IsUser).ElementAt(rank - 1).Score;
        Leagues.Change(run => run.LeagueProgress = score);
    }

    void Restart()
    {
        _player.KillAndRestart();
        _player.WaitForMenu(0);
    }

    sealed class Broken : Widget
    {
        protected override void Started() => throw new("on purpose");
    }
}
