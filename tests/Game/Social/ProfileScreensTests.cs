/*
 * Plays the profile screens as a finger and a keyboard would, then checks both the labels on the
 * screen and the stored profile. The constructor hands Player a factory that starts the game
 * through the menus and keeps it in _game. Profile, Face and Field look up their target at each
 * use, so they hold on to no widget from before a restart. Tests that edit the profile reach the
 * editor through OpenEditor and Write, with waits between taps so that views can come and go.
 * Dispose then demands that no error was recorded.
 */
using TessaSort.Analytics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Screens;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Tests.Social;

public sealed class ProfileScreensTests : IDisposable
{
    readonly Player _player;
    /// <summary>
    /// Filled by the factory given to Player and not by the constructor itself, so it is usable
    /// only after that factory has run.
    /// </summary>
    Game _game = null!;

    public ProfileScreensTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = Menus.Start(device, 20);
        });
    }

    UserProfile Profile => _game.Social.UserProfile;

    MainMenuProfileButton Face => _player.Find<MainMenuProfileButton>();

    TextField Field => _player.Find<TextField>();

    public void Dispose()
    {
        // The player goes first, so errors raised while it shuts down count too. A test that
        // provokes an error has to clear the list itself.
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void A_name_that_is_written_to_its_end_stays_and_any_other_leaves_the_old_one()
    {
        _player.WaitForMenu(4);
        OpenEditor();
        Write("Robin");
        // Neither keys nor the clipboard nor an input method bring what others could not read.
        _player.Device.Keyboard.Type("!");
        // The text is expected to stay "Robin" and not to become "RobinHood": input with a space
        // in it is refused whole, not stripped of the space.
        _player.Device.Keyboard.Type(" Hood");
        _player.Device.Keyboard.Type("、");
        Assert.Equal("Robin", Field.Text);
        _player.Device.Keyboard.Press(EditKey.Enter);
        Assert.Equal("Robin", Profile.Name);

        // Two letters are one short of the three demanded, so Done has to leave the view open with
        // its message. Closing the view then drops the draft, and the card beneath still reads
        // "Robin".
        Write("Ro");
        _player.Tap(ButtonOf("Done"));
        Assert.Contains("A name needs at least 3 characters.", Texts());
        Assert.True(_player.Find<UserProfileView>().IsOpen);
        _player.Find<UserProfileView>().Close();
        _player.Wait(0.5f);
        Assert.Equal(("Robin", true), (Profile.Name, _player.Find<UserStatsView>().FindAll<Label>().Any(label => label.Text == "Robin")));

        // After the kill the name can come only from what was stored.
        _player.KillAndRestart();
        _player.WaitForMenu(4);
        Assert.Contains(Face.FindAll<Label>(), label => label.Text == "Robin");
    }

    /// <summary>
    /// "王伟" has two characters, fewer than the editor accepts from a player who types. Pressing
    /// Done without typing must still close the view and keep the name.
    /// </summary>
    [Theory]
    [InlineData("王伟")]
    [InlineData("Hubertusmaximilian")]
    public void A_name_that_came_from_elsewhere_stays_unless_the_player_writes_another(string name)
    {
        Profile.SetUserName(name);
        _player.WaitForMenu(4);
        OpenEditor();
        _player.Tap(ButtonOf("Done"));
        _player.Wait(0.5f);
        Assert.Equal((name, false), (Profile.Name, _player.World.Root.FindAll<UserProfileView>().Any()));
    }

    [Fact]
    public void Neither_what_a_server_says_of_a_player_nor_a_figure_that_fails_spoils_his_card()
    {
        _game.Social.LeagueIcon = static _ => new Disc();
        // Put first, so the other figures come after the one that throws, and "271" appears only
        // if the card goes on past it.
        _game.Level.UserStats.Figures.Insert(
            0,
            new(new Disc(), StatsViewPlacedTxt, static () => throw new FormatException("Broken"), nameof(PlayerCounts.RacesWon))
        );
        const string country = "<size=300>Far away";
        _game.Social.OpenCard(
            new()
            {
                CurrentLeagueIndex = 99,
                CountryCode = country,
                FirstTryWins = 271,
            }
        );
        Assert.Contains("271", Texts());
        // The label has to be literal, or the size tag would be read as markup instead of being
        // shown as text.
        Assert.True(_player.Find<UserStatsView>().FindAll<Label>().Single(label => label.Text == country).IsLiteral);
        _player.Find<UserStatsView>().Close();
        _player.Wait(1);
        _game.Level.UserStats.LifetimeFirstAttemptLevelComplete.SetValue(314);
        // Without a profile the card shows the player's own statistics, hence the 314 set just
        // before.
        _game.Social.OpenCard(null);
        Assert.Contains("314", Texts());
        // Two cards were opened with the failing figure, yet exactly one error may be recorded. It
        // is cleared afterwards because Dispose wants an empty list.
        Assert.Contains("Broken", Assert.Single(_player.Errors).Message);
        _player.Errors.Clear();
    }

    [Fact]
    public void A_face_is_the_players_with_one_tap_and_what_is_locked_is_not()
    {
        _player.WaitForMenu(4);
        Profile.SetAvatarId(0);
        OpenEditor();
        // The view also holds items of other kinds, so these are filtered out. The position in the
        // list is then taken as the avatar's id: faces[3] has to give AvatarId 3.
        var faces = _player.World.Root.FindAll<UserAvatarSelectionItem>().Where(item => item.ProfileInfo is AvatarInfo).ToList();
        _player.Tap(faces[3]);
        // A second tap on the chosen face must not undo the choice, nor may the tap on a locked
        // one move it.
        _player.Tap(faces[3]);
        _player.Tap(faces.First(face => face.IsLocked));
        Assert.Equal((3, faces[3]), (Profile.AvatarId, faces.Single(face => face.IsSelected)));
    }

    [Fact]
    public void Who_opens_a_face_sees_it_once_and_finds_it_among_the_others()
    {
        // The first face that needs more than the 20 given at the start. Raising the level to
        // exactly its UnlockAmount is enough to open it.
        int level = _game.Social.UserProfileAvatars.AvatarInfo.First(face => face.UnlockAmount > 20).UnlockAmount;
        _game.App.Level.SetValue(level);
        // He is back in a level before the menu can tell him.
        _game.Level.IsLevelComplete.SetValue(true);
        _player.WaitForMenu(0);
        _player.Find<MainMenuView>().PlayLevel();
        _player.WaitUntil(() => _game.App.MainMenu.View is null);
        Assert.Equal(0, _game.Social.UserProfileAvatars.UnClaimedAvatars);

        _player.Restart();
        _game.Level.IsLevelComplete.SetValue(true);
        // The production was missed when the level began, so it has to come at the next start, and
        // the alert waits until it is over.
        _player.WaitUntil(() => _player.World.Root.FindAll<MainMenuAvatarsProduction>().Any());
        Assert.False(Face.Find<Alert>()!.Visible);
        _player.WaitUntil(() => !_player.World.Root.FindAll<MainMenuAvatarsProduction>().Any());
        Assert.Equal((true, 0), (Face.Find<Alert>()!.Visible, Face.Find<Alert>()!.Count));

        _player.Restart();
        _game.Level.IsLevelComplete.SetValue(true);
        _player.WaitForMenu(4);
        Assert.Empty(_player.World.Root.FindAll<MainMenuAvatarsProduction>());
        OpenEditor();
        // Exactly one label may read "New". Once the editor has shown it, closing the editor puts
        // out the alert.
        Assert.Single(Texts(), "New");
        _player.Find<UserProfileView>().Close();
        _player.Wait(0.5f);
        Assert.False(Face.Find<Alert>()!.Visible);
    }

    /// <summary>
    /// The two rows lie on either side of the 20 given at the start: leagues from 20 ask for a
    /// name, leagues from 21 do not yet.
    /// </summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(21, false)]
    public void Who_can_be_seen_by_others_is_asked_for_his_name_and_has_to_answer(int leaguesFrom, bool isAsked)
    {
        _game.Social.UserProfile.LeaguesUnlockLevel.SetValue(leaguesFrom);
        _game.Level.IsLevelComplete.SetValue(true);
        _player.WaitForMenu(4);
        Assert.Equal(isAsked, _player.World.Root.FindAll<ChangeNameView>().Any());
        if (!isAsked)
            return;
        // One press and release of the back button. The view has to survive it, since the name
        // typed next belongs in its field.
        _player.Device.SetBack(true);
        _player.Device.SetBack(false);
        _player.Wait(0.5f);
        _player.Type("Robin");
        _player.Tap(ButtonOf("That’s me"));
        _player.Wait(0.5f);
        Assert.Equal(("Robin", false), (Profile.Name, _player.World.Root.FindAll<ChangeNameView>().Any()));
    }

    // By the card that says what the player has done.
    void OpenEditor()
    {
        _player.Tap(Face);
        _player.Wait(0.5f);
        _player.Tap(_player.Find<UserStatsView>().FindAll<RoundButton>().First(button => button.IsActive && button.Anchor == Anchor.Right));
        _player.Wait(0.5f);
    }

    void Write(string name)
    {
        _player.Tap(Field);
        // Selecting everything first makes the typed name replace the old one instead of being
        // added to it.
        _player.Device.Keyboard.Press(EditKey.SelectAll);
        _player.Type(name);
    }

    IEnumerable<string> Texts() => _player.World.Root.FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text);

    /// <summary>
    /// Single makes the test fail when two active buttons share a text, so a tap cannot land on the
    /// wrong one unnoticed.
    /// </summary>
    Button ButtonOf(string text) => _player.World.Root.FindAll<Button>().Single(button => button.IsActive && button.Text == text);
}
