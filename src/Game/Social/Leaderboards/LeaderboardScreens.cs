using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>The rankings in the main menu: a page of their own, to which the player is led when it opens.</summary>
sealed class LeaderboardScreens(SocialContent social, AppContent app)
{
    LeaderboardSystem System => social.LeaderboardSystem;

    /// <summary>The player has been there.</summary>
    public DBBool GlobalLeaderboardFtueShown { get; } = new("GlobalLeaderboardFtueShown", DBCollection.UserState) { Join = Join.Record };

    public void Connect()
    {
        app.MainMenu.Add(
            new MainMenuTab(MainMenuTabType.Social, LeaderboardToys.Podium, LeaderBoardTitle, OpenTab)
            {
                IsLocked = () => !System.IsEnabled,
                // Who has no name yet is asked for it first.
                IsNew = () => System.IsEnabled && !GlobalLeaderboardFtueShown && social.UserProfile.UserProfileFtueShown,
            }
        );
        app.DebuggerOptions.CreateAction("LeaderboardTest", () => UIView.Open(Make), category: "Utilities");
    }

    UIView? OpenTab()
    {
        UIView.LogUIInteraction("leaderboard_tab", UIView.UIViewAction.button_press, "main_menu", "button");
        if (!System.IsEnabled)
        {
            GenericFloaterView.Create(LeaderboardLocked.With(System.LeaderboardConfig.UnlockLevel));
            return null;
        }
        return Make();
    }

    LeaderboardView Make()
    {
        bool isNew = !GlobalLeaderboardFtueShown;
        GlobalLeaderboardFtueShown.SetValue(true);
        return new(social, app.UserId) { IsNew = isNew };
    }
}
