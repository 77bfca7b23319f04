/*
 * Drives the leaderboard page through a simulated player and checks the rows and labels he would
 * see, with the replies of the game server set by the tests. The constructor starts a game at
 * level 130 at noon on 30 December 2026 and waits for the menu. Most tests then set replies, go to
 * the page with Open, tap with Press and read Rows and Texts, which search the live tree anew at
 * each use. Replies have to be set before the page asks for them. Dispose ends each test by
 * comparing the recorded errors with _hasErrors.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Tests.Social;

public sealed class LeaderboardScreensTests : IDisposable
{
    const string List = "/api/leaderboard/fetch";
    const string Past = "/api/leaderboard/hall-of-fame";

    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// A test that provokes errors must set this. Dispose fails on unexpected errors and also when
    /// expected ones did not come.
    /// </summary>
    bool _hasErrors;
    bool _isNew;

    public LeaderboardScreensTests()
    {
        // The callback reads _isNew when it runs, so a test can change the field and restart to
        // get a game that has not yet pointed the player to the page.
        _player = new(device =>
        {
            Documents.Silence(device);
            device.Preferences.SetInt("GlobalLeaderboardFtueShown", _isNew ? 0 : 1);
            return _game = Menus.Start(device, 130);
        });
        _player.Time.Calendar = new(2026, 12, 30, 12, 0, 0, TimeSpan.Zero);
        _player.LookAway();
        _player.WaitForMenu();
    }

    LeaderboardView View => _player.Find<LeaderboardView>();

    GameServer Server => _game.Remote.Outside.GameServer;

    IReadOnlyList<LeaderboardElement> Rows => [.. _player.World.Root.FindAll<LeaderboardElement>().Where(static row => row.IsActive)];

    // The last one is pinned below the others.
    IEnumerable<LeaderboardElement> OwnRows => Rows.Where(static row => row.Tone == Palette.Current.Blue);

    public void Dispose()
    {
        _player.Dispose();
        Assert.Equal(_hasErrors, _player.Errors.Count > 0);
    }

    [Fact]
    public void The_player_stands_at_the_same_place_in_the_list_and_below_it_also_with_wins_that_the_server_does_not_know()
    {
        // Ten others have won more, and the eleventh as much.
        Answer(
            List,
            new { data = new { Users = Enumerable.Range(0, 40).Select(i => Player(i == 30 ? _game.App.UserId : $"{i}", 40 - i)) } }
        );
        // The server gives him 40 - 30 = 10 wins, but thirty are counted here. Ten rivals have 40
        // to 31 and one has exactly 30 and stays before him, so his place is 12.
        for (int i = 0; i < 30; i++)
            _game.Social.LeaderboardSystem.LevelComplete();
        Open();
        Press("Country");
        // The first text of a row is the place and the last one the score. Both rows are compared,
        // the one in the list and the pinned one.
        Assert.Equal(["12", "12"], OwnRows.Select(static row => TextsOf(row)[0]));
        Assert.Equal(["30", "30"], OwnRows.Select(static row => TextsOf(row)[^1]));
    }

    [Fact]
    public void Without_a_connection_the_page_says_so_and_fills_itself_when_there_is_one()
    {
        _hasErrors = true;
        _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        Open();
        _player.Wait(3);
        Assert.Contains("No internet", Texts);
        Assert.Empty(Rows);
        Press("Hall of Fame");
        Assert.Contains("No internet", Texts);
        Press("World");

        // Nothing is tapped after the connection returns, so the page has to ask again by itself.
        _game.Remote.Outside.Settings.Failures.Server = Failure.None;
        _player.WaitUntil(() => Rows.Count > 6, 10);
        Assert.DoesNotContain("No internet", Texts);
    }

    [Fact]
    public void A_tap_on_a_player_offers_his_profile_and_another_one_takes_it_back_however_it_was_closed_before()
    {
        Open();
        _player.Wait(1);
        Tap(Rows[2]);
        Assert.True(IsOffered);
        Tap(Rows[2]);
        Assert.False(IsOffered);
        Tap(Rows[2]);
        // Dragging the list must also take the offer back. If the row still counted as open
        // afterwards, the next tap would close it instead of offering the profile.
        _player.Drag(Rows[5], Rows[4]);
        _player.Wait(2);
        Assert.False(IsOffered);
        Tap(Rows[2]);
        Assert.True(IsOffered);
        // The name is the second text, after the place. It is read before the profile opens, to be
        // compared with the labels there.
        string name = TextsOf(Rows[2])[1];
        Press("Profile");
        Assert.Contains(_player.Find<UserStatsView>().FindAll<Label>(), label => label.Text == name);

        void Tap(LeaderboardElement row)
        {
            _player.Tap(row);
            _player.Wait(0.4f);
        }
    }

    [Theory]
    [InlineData("""{"data": {"202603": [{"UserId": "a", "Score": 2}, {"UserId": "b", "Score": 1}], "202602": []}}""", 2)]
    [InlineData("""{"data": {"202603": []}}""", 0)]
    [InlineData("""{"data": {}}""", 0)]
    public void Past_seasons_have_as_many_steps_as_players_and_can_always_be_left(string past, int steps)
    {
        // The season with two players gives two steps and the empty one beside it none. A season
        // without players and a reply without seasons both give zero.
        Server.Answer(Past, _ => new ServerReply(200, past));
        Open();
        Press("Hall of Fame");
        _player.Wait(1);
        Assert.Equal(steps, View.FindAll<LeaderboardHallOfFameCellElement>().Count());
        // From noon on 30 December to the new year is a day and a half, which is told as 1D. The
        // notice may stand there only when there are no steps.
        Assert.Equal(steps == 0, Texts.Any(static text => text.StartsWith("Positions will be revealed in 1D")));
        Press("World");
        _player.Wait(1);
        Assert.Contains("1", TextsOf(Rows[0]));
        Assert.False(View.Find<LeaderboardHallOfFameView>()!.Visible);
    }

    [Fact]
    public void Who_goes_on_before_a_list_has_left_sees_what_he_has_chosen()
    {
        // Nobody knows the players of his country.
        _hasErrors = true;
        var users = Enumerable.Range(0, 40).Select(static i => Player($"{i}", 40 - i));
        // The request for the country contains "local" and fails, which is why errors are
        // expected. The cast gives both branches of the choice a common type.
        Server.Answer(List, text => text.Contains("local") ? new ServerReply(500, "") : (object)new { data = new { Users = users } });
        Open();
        Press("Hall of Fame");
        // The short waits make the next tap fall into the movement of the lists.
        Press("World", 0.2f);
        Press("Country", 0.1f);
        Press("Hall of Fame");
        Assert.True(View.Find<LeaderboardHallOfFameView>()!.Visible);
        Press("World");
        Press("Country", 0.2f);
        Press("World");
        // A list whose movement was broken off must not keep a sideways offset.
        Assert.All(Rows, static row => Assert.Equal(0, row.Offset.X));
    }

    [Fact]
    public void Who_has_left_the_game_open_sees_the_new_season()
    {
        // Two days after noon on 30 December is 1 January 2027, in the next season, without a
        // restart in between.
        _player.Time.Advance(TimeSpan.FromDays(2));
        _player.Wait(1);
        Open();
        _player.Wait(1);
        Assert.Contains("Jan to Mar 2027", Texts);
        Assert.True(Rows.Count > 6);
    }

    [Fact]
    public void Who_looks_on_at_the_end_of_a_season_sees_the_next_one_begin()
    {
        Answer(List, new { data = new { Users = new[] { Player("old", 977) } } });
        Open();
        // The page is already open with the old list. One second and then thirteen carry the clock
        // over midnight, which is ten seconds away.
        _player.Time.Calendar = new(2026, 12, 31, 23, 59, 50, TimeSpan.Zero);
        _player.Wait(1);
        Assert.Contains("977", Texts);
        // This has to be set before midnight, or the new season would be filled with the old reply
        // and 977 would stay.
        Answer(List, new { data = new { Users = new[] { Player("new", 3) } } });
        _player.Wait(13);
        foreach (string tab in new[] { "World", "Country" })
        {
            Press(tab);
            Assert.Contains(Texts, static text => text.Contains("Jan to Mar 2027"));
            Assert.Contains("3", Texts);
            Assert.DoesNotContain("977", Texts);
        }
    }

    [Fact]
    public void The_page_opens_at_its_level_and_the_next_win_leads_there_once()
    {
        _game.App.Level.SetValue(120);
        _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Social);
        Assert.Contains("Rankings open at level 121.", Texts);
        Assert.Empty(_player.World.Root.FindAll<LeaderboardView>());

        // Must come before the restart, because the preference is written while the game starts.
        _isNew = true;
        _game.App.Level.SetValue(130);
        _player.Restart();
        _game.Social.UserProfile.FtueShown();
        _game.Level.IsLevelComplete.SetValue(true);
        _player.WaitUntil(() => _player.World.Root.FindAll<MainMenuBarFtue>().Any());
        _player.TapUntil(() => _player.World.Root.FindAll<LeaderboardView>().Any());
        Assert.DoesNotContain(_game.App.MainMenu.Tabs, static tab => tab.IsNew());
    }

    bool IsOffered => Texts.Contains("Profile");

    IEnumerable<string> Texts =>
        _player.World.Root.FindAll<Label>().Where(static label => label.IsActive).Select(static label => label.Text);

    void Open()
    {
        // The list is copied first because closing a view can change the tree that is being
        // searched.
        foreach (var view in _player.World.Root.FindAll<UIView>().ToList())
            view.Close();
        _player.Wait(0.5f);
        _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Social);
        _player.Wait(2);
    }

    void Press(string text, float seconds = 1)
    {
        // Takes the last active match in the tree when several buttons have the same text, and
        // throws when there is none.
        _player.Tap(_player.World.Root.FindAll<Button>().Last(button => button.IsActive && button.Text == text));
        _player.Wait(seconds);
    }

    void Answer(string path, object answer) => Server.Answer(path, _ => answer);

    static object Player(string id, int score) => new { UserId = id, Score = score };

    /// <summary>
    /// Inactive and empty labels are left out, so an index counts only texts that can be seen.
    /// </summary>
    static List<string> TextsOf(LeaderboardElement row) =>
        [.. row.FindAll<Label>().Where(static label => label is { IsActive: true, Text.Length: > 0 }).Select(static label => label.Text)];
}
