/*
 * Checks how the main menu deals its side buttons out to left, right and drawer, what their cards
 * show, and when queued popups may open. One test calls the sharing rule directly; the others
 * register features with the running menu, then resize, tap and wait as a player would. The list
 * of opened names is the shared record: clicks and popups write to it, and the popup features also
 * read it to know what has been seen. Dispose fails a test whose player recorded errors.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort.Tests.Screens;

public sealed class MainMenuSidesTests : IDisposable
{
    readonly Player _player;
    readonly List<string> _opened = [];
    /// <summary>
    /// Assigned inside the callback given to the Player, so it is usable only once that has run.
    /// </summary>
    Game _game = null!;

    public MainMenuSidesTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = Menus.Start(device, 5);
        });

    MainMenuFeatures Menu => _game.App.MainMenu;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Theory]
    // Six have room, wherever they come from.
    [InlineData("Running Locked Running Running", "Running Running", "0 2 3|4 5 1|")]
    // What is owed finds a place on the other side; what is locked lies in the drawer.
    [InlineData("Running Over Reward Reward Reward Locked", "Running", "1 2 3|4 6|0 5")]
    [InlineData("Running New EndingSoon Running Running", "Reward Running Running", "2 1 0|5 6|3 4 7")]
    public void Each_has_the_place_that_it_deserves(string left, string right, string expected)
    {
        // Names are running numbers across both sides, left first. In the first row the left side
        // has 0 to 3 and the right side 4 and 5; the locked 1 moves over behind them, which gives
        // three on each side and an empty drawer. In the rows with more than six buttons the right
        // side gets only two, and the rest go to the drawer.
        MainMenuButton[] all =
        [
            .. $"{left} {right}"
                .Split(' ')
                .Select((state, i) => new MainMenuButton { Name = $"{i}", State = Enum.Parse<MainMenuButtonState>(state) }),
        ];
        int onLeft = left.Split(' ').Length;
        var places = MainMenuPlaces.Share(all[..onLeft], all[onLeft..]);
        Assert.Equal(expected, string.Join('|', new[] { places.Left, places.Right, places.Drawer }.Select(Names)));

        static string Names(IEnumerable<MainMenuButton> buttons) => string.Join(' ', buttons.Select(button => button.Name));
    }

    [Theory]
    [InlineData(1620)]
    [InlineData(2560)]
    public void No_text_leaves_its_card_in_a_wide_window(int width)
    {
        var button = new MainMenuButton
        {
            Title = LocalizationKeywords.GenericPlay,
            Sentence = LocalizationKeywords.DonutCrazeInviteViewDescriptionText,
        };
        Menu.Add(MainMenuSide.Left, () => button);
        _player.World.Screen.Resize(new(width, 1080));
        _player.WaitForMenu();
        var card = _player.World.Root.FindAll<MainMenuCard>().Single(card => card.Find<MainMenuButton>() == button);
        // A label whose picture is not Lettering passes, since only Lettering can report that its
        // text does not fit.
        Assert.All(card.FindAll<Label>(), label => Assert.True(label.Picture is not Lettering { Fits: false }, label.Text));
        // The sentence is expected only in the wider window; at 1620 the card has to do without
        // it.
        Assert.Equal(width > 2000, card.FindAll<Label>().Any(static label => label.Text.StartsWith("Which donut")));
    }

    [Theory]
    [InlineData(0, "Open")]
    [InlineData(7, "0/7")]
    public void Only_who_has_set_out_for_a_prize_reads_how_far_he_is(int most, string expected)
    {
        var button = new MainMenuButton { Prize = (new Art("gear"), "1"), Most = most };
        Menu.Add(MainMenuSide.Left, () => button);
        _player.World.Screen.Resize(new(1920, 1080));
        _player.WaitForMenu();
        var card = _player.World.Root.FindAll<MainMenuCard>().Single(card => card.Find<MainMenuButton>() == button);
        // The text may stand in a label or on a button, so both are searched. No progress is set,
        // hence 0 of 7; with nothing to reach, the card says "Open" instead.
        Assert.Contains(expected, card.FindAll<Widget>().Select(static part => part is Label label ? label.Text : (part as Button)?.Text));
    }

    [Fact]
    public void What_has_no_place_can_be_had_from_the_drawer_and_goes_on_there()
    {
        for (int i = 0; i < 10; i++)
        {
            // A copy for each round, because the lambdas run later and would otherwise all see the
            // last value of i.
            string name = $"{i}";
            Menu.Add(MainMenuSide.Left, () => new MainMenuButton { Name = name, Clicked = () => _opened.Add(name) });
        }
        foreach (string name in new[] { "A", "B" })
            Menu.Add(MainMenuSide.Right, () => new MainMenuButton { Name = name, Kind = MainMenuButtonKind.Offer });
        _player.WaitForMenu();
        // An impatient finger must not close it again.
        _player.Tap(_player.Find<MoreButton>());
        _player.Tap(_player.Find<MoreButton>());
        _player.Wait(1);
        var card = _player.World.Root.FindAll<MainMenuCard>().First();
        string inside = card.Find<MainMenuButton>()!.Name;
        _player.Tap(card);
        Assert.Equal([inside], _opened);
        // On its other page lie the offers; one of them stands at the side.
        var drawer = _player.Find<MainMenuDrawer>();
        _player.Tap(drawer.FindAll<Button>().Single(tab => tab.Text == "Offers"));
        _player.Wait(0.5f);
        // The tab lists only the offer that found no place at the side, so A is missing here.
        // Pausing and resuming the drawer must neither lose B nor list it twice.
        Assert.Equal(["B"], drawer.FindAll<MainMenuButton>().Select(button => button.Name));
        drawer.PauseView();
        drawer.ResumeView();
        Assert.Equal(["B"], drawer.FindAll<MainMenuButton>().Select(button => button.Name));
        drawer.Close();
        _player.Wait(1);
        Menu.Refill();
        _player.Wait(1);
        // Ten features on the left and two on the right make twelve. Their names have one
        // character, which tells them from the menu's other buttons; a refill must neither drop
        // nor double one.
        Assert.Equal(12, _player.World.Root.FindAll<MainMenuButton>().Count(button => button is { IsActive: true, Name.Length: 1 }));
        // A wide window needs no drawer.
        _player.World.Screen.Resize(new(1920, 1080));
        _player.Wait(1);
        Assert.Null(_player.World.Root.FindAll<MoreButton>().FirstOrDefault(more => more.IsActive));
        _player.Tap(_player.World.Root.FindAll<MainMenuButton>().Single(button => button.Name == inside));
        Assert.Equal([inside, inside], _opened);
    }

    [Fact]
    public void Between_two_popups_there_is_time_to_play_and_who_plays_sees_the_rest_next_time()
    {
        foreach (string name in new[] { "first", "second", "third" })
            Menu.Add(MainMenuPlace.LiveOps, _ => Menu.Show(() => _opened.Contains(name) ? null : new Card(_opened, name)));
        _player.WaitForMenu();
        Close();
        // Together with the next wait this pins the pause between two popups: nothing new after 1
        // second, the second popup after 1.5.
        _player.Wait(1);
        Assert.Equal(["first"], _opened);
        _player.Wait(0.5f);
        Assert.Equal(["first", "second"], _opened);
        Close();
        // Still within that pause, so the third popup is waiting when Play is tapped. It must not
        // open over the level, only in the menu that follows.
        _player.Wait(0.8f);
        _player.Tap(_player.Find<MainMenuPlayButton>());
        _player.WaitUntil(() => _player.World.Root.Find<GameHud>() is not null, atMost: 2);
        _player.Wait(3);
        Assert.Equal(["first", "second"], _opened);
        _game.Level.GameState.LevelPauseViewClose(ViewCloseReason.Home);
        _player.WaitUntil(() => _opened.Count == 3, atMost: 8);
        // Over a hidden menu nothing opens.
        Menu.View!.HideMainMenu();
        Menu.Queue.Add(() => new Card(_opened, "late"));
        // Closes the third popup, which would otherwise be reason enough for "late" to wait. Now
        // only the hidden menu holds it back.
        Close();
        _player.Wait(3);
        Assert.Equal(3, _opened.Count);
        Menu.View.ShowMainMenu();
        _player.WaitUntil(() => _opened.Contains("late"), atMost: 5);

        void Close() => _player.Find<Card>().Close();
    }

    sealed class Card : UIView
    {
        public Card(List<string> opened, string name)
        {
            // Written on construction, so the list shows the order in which popups were really
            // made, not when they were queued.
            opened.Add(name);
            Content = [new Label { Text = name }];
        }
    }
}
