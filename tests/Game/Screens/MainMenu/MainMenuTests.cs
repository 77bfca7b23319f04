/*
 * Drives the whole main menu through a simulated player: texts, features that plug into it, the
 * bar of tabs, popups and the way into a level and back. Features are registered through the Menu
 * property, mostly before the menu has appeared, and the tests then wait for its View before
 * touching anything. Waiting matters because the view comes only after some simulated time.
 * Dispose does not look at recorded errors here, unlike in the neighbouring test classes, as one
 * test provokes failures on purpose.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.Screens;
using TessaSort.Store;

namespace TessaSort.Tests.Screens;

public sealed class MainMenuTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public MainMenuTests() => _player = new(device => _game = Menus.Start(device, 5));

    MainMenuFeatures Menu => _game.App.MainMenu;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Everything_in_the_menu_follows_a_change_of_language_and_the_level_a_late_restore()
    {
        _player.WaitUntil(() => Menu.View is not null);
        _player.Wait(3);
        // ToList takes the views first, so closing them cannot disturb the search that finds them.
        _player.World.Root.FindAll<UIView>().ToList().ForEach(view => view.Close());
        foreach (int level in new[] { 2, 12, 42 })
        {
            var languages = _game.App.LocalizationSystem;
            languages.SetCurrentLanguage(languages.LanguageList[0]);
            // Sets the stored level while the menu is already open, as a late restore would. The
            // button has one frame to follow.
            _game.App.Level.SetValue(level);
            _player.Frame();
            Assert.Equal($"Level {level}", _player.Find<MainMenuPlayButton>().Text);

            var menu = _player.Find<MainMenuView>();
            menu.ShowMainMenu();
            _player.Wait(2);
            languages.SetCurrentLanguage(languages.LanguageList[3]);
            _player.Frame();
            // Words as they stand one frame after the switch, compared below with those of a menu
            // shown anew in the same language. A label that missed the change would differ between
            // the two.
            string[] words = Words();
            menu.ShowMainMenu();
            _player.Wait(2);
            Assert.Equal(Words(), words);
        }

        string[] Words() => [.. _player.Find<MainMenuView>().FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text)];
    }

    [Fact]
    public void Features_that_fail_or_never_end_keep_nobody_from_the_menu()
    {
        var shown = new List<string>();
        for (int i = 0; i < 30; i++)
        {
            string name = $"{i:00}";
            // False for 3, 10, 17 and 24, so 4 of the 30 features throw instead of giving a button
            // and 26 buttons remain.
            bool hasButton = i % 7 != 3;
            // Eighteen places for thirty features, so the first twelve places get two each. As 18
            // is a multiple of 6, both features of a place behave alike: two that fail or two that
            // hang can share one.
            var place = (MainMenuPlace)(i % 18);
            Menu.Add(
                (MainMenuSide)(i % 2),
                () => hasButton ? new MainMenuButton { Name = "mine" } : throw new InvalidOperationException("no button")
            );
            Menu.Add(
                place,
                (i % 6) switch
                {
                    4 => _ => throw new InvalidOperationException("fails"),
                    5 => _ => Hang(),
                    _ => _ => Menu.Show(() => Seen(name)),
                }
            );
        }
        _player.WaitUntil(() => Menu.View is not null);
        _player.Wait(2);
        var menu = _player.Find<MainMenuView>();
        Assert.Equal(26, menu.FindAll<MainMenuButton>().Count(button => button.Name == "mine"));
        // The condition also does the work: on each check it asserts that at most one card can be
        // touched and closes it to let the next one come. Of the 30 features 5 throw and 5 hang,
        // which leaves 20 to be shown.
        _player.WaitUntil(
            () =>
            {
                var open = _player.World.Root.FindAll<Card>().Where(card => card.IsTouchable).ToArray();
                Assert.True(open.Length < 2);
                if (open.Length > 0)
                    open[0].Close();
                return shown.Count == 20;
            },
            atMost: 60
        );
        _player.Wait(1);
        _player.Tap(menu.Find<MainMenuPlayButton>()!);
        _player.WaitUntil(() => _player.World.Root.Find<GameHud>() is not null, atMost: 1.5f);
        // The features above throw on purpose, so what was recorded on their account is dropped.
        _player.Errors.Clear();

        Card Seen(string name)
        {
            shown.Add(name);
            return new Card();
        }

        // A routine whose condition never holds, so it never ends. The menu has to go on without
        // it.
        static IEnumerator<Wait> Hang()
        {
            yield return Wait.Until(() => false);
        }
    }

    [Fact]
    public void What_had_no_turn_before_the_menu_was_hidden_has_one_when_it_comes_back()
    {
        int shown = 0;
        // Counts every turn it gets and opens a card each time, so a second turn would show up as
        // 2.
        Menu.Add(MainMenuPlace.PromoCodes, _ => Menu.Show(() => ++shown > 0 ? new Card() : null));
        _player.WaitForMenu(0);
        // Lies over the menu from the start and keeps the feature waiting. It is closed only after
        // the menu has been hidden, so the feature's turn cannot come before the menu returns.
        var open = UIView.Open(() => new Card())!;
        _player.Wait(2);
        Menu.View!.HideMainMenu();
        open.Close();
        _player.Wait(2);
        Assert.Equal(0, shown);
        Menu.View.ShowMainMenu();
        // Goes on closing cards well after the first, to give an unwanted repetition time to
        // appear.
        for (int i = 0; i < 4; i++)
        {
            _player.Wait(2);
            _player.World.Root.Find<Card>()?.Close();
        }
        Assert.Equal(1, shown);
    }

    [Fact]
    public void A_page_that_a_feature_brings_has_its_tab_opens_and_leads_home_again()
    {
        Menu.Add(new MainMenuTab(MainMenuTabType.Social, new Art("globe"), LocalizationKeywords.GenericFree, () => new Card()));
        _player.WaitUntil(() => Menu.View is not null);
        _player.Wait(1.5f);
        var items = _player.World.Root.FindAll<MainMenuBarItem>().ToArray();
        // The added page goes behind the fixed tabs: Shop, Collections and Home come first, and
        // Social is last.
        Assert.Equal([MainMenuTabType.Shop, MainMenuTabType.Collections, MainMenuTabType.Home], items.Take(3).Select(item => item.Type));
        Assert.Equal(MainMenuTabType.Social, items[^1].Type);
        _player.Tap(items[^1]);
        _player.Wait(0.5f);
        Assert.True(items[^1].IsSelected);
        Assert.NotNull(_player.Find<Card>());
        // From page to page, with the bar above both.
        _player.Tap(items[0]);
        _player.Wait(0.5f);
        Assert.Null(_player.World.Root.Find<Card>());
        // Closing the page itself, without a tap on the bar, must lead back to Home, the third
        // item.
        _player.Find<UIView>().Close();
        Assert.True(items[2].IsSelected);
    }

    [Fact]
    public void A_page_comes_to_the_bar_when_it_opens()
    {
        bool isLocked = true;
        Menu.Add(
            new MainMenuTab(MainMenuTabType.Social, new Art("globe"), LocalizationKeywords.GenericFree, () => new Card())
            {
                IsLocked = () => isLocked,
            }
        );
        _player.WaitForMenu(0);
        var (shop, social) = (ItemOf(MainMenuTabType.Shop), ItemOf(MainMenuTabType.Social));
        float before = shop.Middle.X;
        Assert.False(social.IsActive);
        isLocked = false;
        Menu.Refill();
        // The new tab stands right of the middle, and the shop's moves left to make room for it.
        Assert.True(social.IsActive && social.Middle.X > 0 && shop.Middle.X < before);

        MainMenuBarItem ItemOf(MainMenuTabType type) => _player.World.Root.FindAll<MainMenuBarItem>().Single(item => item.Type == type);
    }

    [Fact]
    public void In_a_very_high_window_no_counter_lies_over_the_store_and_its_tab_reaches_the_edge()
    {
        _player.World.Screen.Resize(new(1000, 2500));
        _player.WaitUntil(() => Menu.View is not null);
        _player.Wait(2);
        Menu.View!.OnTabButtonPressed(MainMenuTabType.Shop);
        _player.Wait(3);
        var (coins, card) = (_player.Find<CoinCounter>(), _player.Find<ItemView>());
        // Y grows upwards from the middle of the screen: the upper edge of the item must be below
        // the lower edge of the counter.
        Assert.True(card.Middle.Y + card.ActualSize.Y / 2 < coins.Middle.Y - coins.ActualSize.Y / 2);
        var tab = _player.World.Root.FindAll<MainMenuBarItem>().Single(item => item.IsSelected);
        // The lowest edge of all the tab's parts has to reach the bottom of the window, at minus
        // half its height.
        float lowest = tab.FindAll<Widget>().Min(part => part.Middle.Y - part.ActualSize.Y / 2);
        Assert.True(lowest <= -_player.World.Screen.Window.Y / 2);
    }

    [Fact]
    public void Nothing_stays_open_over_a_level_that_begins()
    {
        Menu.Add(new MainMenuTab(MainMenuTabType.Social, new Art("globe"), LocalizationKeywords.GenericFree, () => new Card()));
        _player.WaitUntil(() => Menu.View is not null);
        _player.Wait(2);
        Menu.View!.OnTabButtonPressed(MainMenuTabType.Social);
        _player.Wait(0.5f);
        // He presses Play in something that lies over the page and over something else.
        UIView.Open(() => new Card())!.Closed = () => UIView.Open(() => new Card());
        UIView.Open(() => new Card())!.PauseView();
        UIView.Open(() => new Card())!.IsTouchable = false;
        Menu.View.PlayLevel();
        // A tap on the menu straight after Play, while the level is still on its way; it must not
        // leave a view open either.
        _player.Tap(_player.Find<MainMenuView>().Find<RoundButton>()!);
        _player.WaitUntil(() => _player.World.Root.Find<GameHud>() is not null, atMost: 5);
        _player.Wait(0.5f);
        Assert.Null(_player.World.Root.Find<UIView>());
        // What wants to be seen meanwhile comes in the next menu.
        Menu.Queue.Add(() => new Card());
        _game.Level.GameState.LevelPauseViewClose(ViewCloseReason.Home);
        _player.WaitUntil(() => _player.World.Root.Find<Card>() is not null, atMost: 5);
        Assert.NotNull(Menu.View);
    }

    [Fact]
    public void Escape_asks_whether_to_leave_and_takes_the_question_back()
    {
        _player.WaitUntil(() => Menu.View is not null);
        _player.Wait(2);
        for (int i = 1; i <= 3; i++)
        {
            // Half a second held and then released makes one press. The presses alternate: the
            // first opens the question, the second takes it back, the third opens it again.
            _player.Device.SetBack(true);
            _player.Wait(0.5f);
            _player.Device.SetBack(false);
            Assert.Equal(i % 2, _player.World.Root.FindAll<GameQuitPopUp>().Count());
        }
        var question = _player.Find<GameQuitPopUp>();
        // He has left no board that could wait for him.
        Assert.Contains("See you soon!", question.FindAll<Label>().Select(static label => label.Text));
        _player.Tap(question.FindAll<Button>().First(button => button is not RoundButton));
        _player.Wait(0.5f);
        Assert.False(_player.Device.WantsToQuit);
        // The menu must react again once the question has been declined.
        _player.Tap(_player.Find<LivesCounter>());
        Assert.NotNull(_player.Find<RefillLivesView>());
    }

    sealed class Card : UIView
    {
        public Card() => Content = [new Label { Text = "News" }];
    }
}
