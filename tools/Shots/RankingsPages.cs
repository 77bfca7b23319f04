/*
 * Registers pages for the leaderboard as reached from the main menu. Begin prepares the
 * preferences, starts a game and gives the player his wins and name. Open builds on it with two
 * timed steps: at 7 seconds it goes to the social tab, and at 8.5 it may change the leaderboard's
 * own tab and run a last step. It returns the game before either has run, so a page can still
 * alter what the leaderboard will find.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Screens;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>The rankings of a player who has won some levels this season. He opens them from the menu.</summary>
static class RankingsPages
{
    /// <summary>So long the game needs until the menu has come in.</summary>
    public const float MenuTime = 7;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["rankings"] = device => Open(device);
        pages["rankings-country"] = device => Open(device, tab: 1);
        pages["rankings-past"] = device => Open(device, tab: 2);
        // The player asks who somebody is.
        pages["rankings-popup"] = device =>
            Open(device, tab: 1, then: static view => view.FindAll<LeaderboardElement>().Skip(4).First().Clicked!());
        // The callback ignores the leaderboard and opens the explanation once the leaderboard is
        // up.
        pages["rankings-info"] = device => Open(device, then: static _ => LeaderboardInfoView.Create());
        // Switched off as soon as Open returns, seven seconds before the leaderboard is asked for.
        pages["rankings-offline"] = device => Open(device).Social.LeaderboardSystem.IsUserStateSavingEnabled.SetValue(false);
        // The first season still runs.
        pages["rankings-first"] = device =>
            RankingsPages
                .Open(device, tab: 2)
                .Remote.Outside.GameServer.Answer("/api/leaderboard/hall-of-fame", static _ => new { data = new { } });
        // He wants to see the last one.
        pages["rankings-flight"] = device =>
            Open(device, then: static view => view.Find<ScrollList>()!.RollTo(float.PositiveInfinity, 0.35f));
        // He is led there for the first time.
        pages["rankings-new"] = device =>
        {
            var game = Begin(device, isNew: true);
            // One second after the menu has come in, what lies open is closed first, so that
            // nothing covers the tab he is led to.
            device.World.Root.After(
                MenuTime + 1,
                () =>
                {
                    device.World.Root.CloseAll();
                    var menu = (MainMenuView)game.App.MainMenu.View!;
                    menu.LeadTo(game.App.MainMenu.Tabs.First(static tab => tab.Type == MainMenuTabType.Social));
                }
            );
        };
    }

    static Game Begin(Device device, int wins = 214, int level = 150, bool isNew = false)
    {
        device.Preferences.SetInt("Level", level);
        device.Preferences.SetInt("UserProfileFtueShown", 1);
        // 0 marks the introduction as not yet shown, which only the page for a newcomer asks for.
        device.Preferences.SetInt("GlobalLeaderboardFtueShown", isNew ? 0 : 1);
        Configure(device, "LeaderboardConfig");
        var game = new Game(device);
        var system = game.Social.LeaderboardSystem;
        // The key of the running season comes from the system itself, so the wins can be written
        // only once the game exists.
        system.SeasonWins.Write(new Dictionary<string, int> { [system.CurrentLeaderboardKey] = wins });
        game.Social.UserProfile.SetUserName("Robin");
        return game;
    }

    /// <param name="tab">Where the player goes after a second and a half.</param>
    static Game Open(Device device, int wins = 214, int tab = 0, Action<LeaderboardView>? then = null)
    {
        var game = Begin(device, wins);
        var root = device.World.Root;
        root.After(
            MenuTime,
            () =>
            {
                // Views that came up with the menu are closed before the tab is pressed.
                root.CloseAll();
                game.Social.LeaderboardSystem.SaveLeaderboard();
                game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Social);
            }
        );
        root.After(
            MenuTime + 1.5f,
            () =>
            {
                var view = root.Find<LeaderboardView>()!;
                // Tab 0 is left alone, as the view opens there. For another, the choice is set and
                // its handler then called by hand.
                if (tab > 0)
                {
                    var tabs = view.Find<TabBar>()!;
                    tabs.Chosen = tab;
                    tabs.Changed!(tab);
                }
                // Runs after the change of tab, so it finds the rows of the chosen one.
                then?.Invoke(view);
            }
        );
        return game;
    }
}
