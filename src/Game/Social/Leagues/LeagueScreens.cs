using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>All that players see of the leagues.</summary>
public sealed class LeagueScreens(LeaguesSystem leagues, SocialContent social, LevelContent level)
{
    TapBubble? _bubble;
    LeagueTabView? _tab;

    public LeaguesSystem Leagues => leagues;

    public SocialContent Social => social;

    public UserProfileAvatars Avatars => social.UserProfileAvatars;

    public int CurrentLeague => leagues.Record.CurrentLeague;

    /// <summary>From here nobody moves up.</summary>
    public bool IsInHighest => CurrentLeague == leagues.Leagues.Count - 1;

    public string NameOf(int league) => new LeagueNamesLocalisation().GetLeagueNamesId(league);

    public void Connect()
    {
        social.LeagueIcon = LeagueTrophies.Of;
        level.MakeLeague = () => leagues is { IsLeagueUnlocked: true, Rankings: not null } ? new LeagueTabLevelCompleteView(this) : null;
        level.App.MainMenu.Add(
            new MainMenuTab(MainMenuTabType.Events, LeagueTrophies.Of(2), MainMenuTabLeagues, OpenTab)
            {
                News = () => leagues.HasRewards ? 1 : 0,
                IsUnread = () => leagues is { IsLeagueUnlocked: true, IsEventExpired: true },
                IsLocked = () => !leagues.IsLeagueUnlocked,
                // He is led there when others know him by his name.
                IsNew = () => leagues.IsLeagueUnlocked && !leagues.LeagueBarFtueShown && social.UserProfile.UserProfileFtueShown,
            }
        );
        level.App.MainMenu.Add(MainMenuPlace.Leagues, _ => AutoOpenView());
    }

    /// <summary>The way to the leagues says how many things wait there, or goes with the last of them.</summary>
    internal void Refill() => level.App.MainMenu.Refill();

    /// <summary>Says what is in a chest, or no longer when the player taps it again.</summary>
    internal void ShowRewards(Widget chest, IReadOnlyList<IAPReward> rewards)
    {
        if (rewards.Count > 0 && chest.FindAbove<UIView>() is { } view)
            TapBubble.Toggle(ref _bubble, view, chest, TapBubble.Of(rewards));
    }

    /// <summary>Paper all over the view in which something is, but not before what stands on a card.</summary>
    internal void Celebrate(Widget widget)
    {
        if (widget.FindAbove<UIView>() is not { } view)
            return;
        var paper = view.Add(new Confetti { Delay = 0 });
        if (view is not LeagueTabView)
            view.MoveChild(paper, 1);
    }

    UIView? OpenTab()
    {
        UIView.LogUIInteraction("leagues_tab", UIView.UIViewAction.button_press, "main_menu", "button");
        if (leagues.IsLeagueUnlocked)
        {
            leagues.LeagueBarFtueShown.SetValue(true);
            return _tab = new(this);
        }
        GenericFloaterView.Create(leagues.IsLeagueLocked ? LeagueCanJoin.With(leagues.GetLeagueUnlockLevel) : LevelCompleteLeagueJoinNow);
        return null;
    }

    // What somebody has won in a league that is over he sees without looking for it.
    IEnumerator<Wait> AutoOpenView()
    {
        var menu = level.App.MainMenu;
        // One greeting a visit is enough.
        if (!leagues.HasRewards || menu.Queue.HasShown)
            yield break;
        yield return Wait.For(
            menu.Show(() =>
            {
                _tab = null;
                menu.View?.OnTabButtonPressed(MainMenuTabType.Events);
                return _tab;
            })
        );
    }
}
