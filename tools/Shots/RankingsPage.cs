using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>The rankings of a player who has won some levels this season. He opens them from the menu.</summary>
static class RankingsPage
{
    /// <summary>So long the game needs until the menu has come in.</summary>
    public const float MenuTime = 7;

    public static Game Begin(Device device, int wins = 214, int level = 150, bool isNew = false)
    {
        device.Preferences.SetInt("Level", level);
        device.Preferences.SetInt("UserProfileFtueShown", 1);
        device.Preferences.SetInt("GlobalLeaderboardFtueShown", isNew ? 0 : 1);
        device.Preferences.SetText("LeaderboardConfig", File.ReadAllText(Assets.PathOf("remote/LeaderboardConfig.json")));
        var game = new Game(device);
        var system = game.Social.LeaderboardSystem;
        system.SeasonWins.Write(new Dictionary<string, int> { [system.CurrentLeaderboardKey] = wins });
        game.Social.UserProfile.SetUserName("Robin");
        return game;
    }

    /// <param name="tab">Where the player goes after a second and a half.</param>
    public static Game Open(Device device, int wins = 214, int tab = 0, Action<LeaderboardView>? then = null)
    {
        var game = Begin(device, wins);
        var root = device.World.Root;
        root.After(
            MenuTime,
            () =>
            {
                foreach (var view in root.FindAll<UIView>().ToList())
                    view.Close();
                game.Social.LeaderboardSystem.SaveLeaderboard();
                game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Social);
            }
        );
        root.After(
            MenuTime + 1.5f,
            () =>
            {
                var view = root.Find<LeaderboardView>()!;
                if (tab > 0)
                {
                    var tabs = view.Find<TabBar>()!;
                    tabs.Chosen = tab;
                    tabs.Changed!(tab);
                }
                then?.Invoke(view);
            }
        );
        return game;
    }
}
