/*
 * Lists a button for each account system and turns a press into a sign-out view or a sign-in
 * attempt. The reward is fetched once at construction, and the same one is shown in the pill and
 * handed to the sign-in. GameLogin does the signing in and reports back through ShowBusy, which
 * swaps the buttons for the spinner. Cloud and RewardPill also serve the views that tell how it
 * went.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Offers to keep the player's progress by an account that he has already, and says by which it is kept.</summary>
public sealed class GameLoginView : UIView
{
    readonly GameLogin _login;
    readonly AccountConnectViewOpenSource _source;
    readonly RewardOptions _reward;
    readonly Column _buttons = new() { Spacing = 30 };
    readonly WaitingRing _loadingSpinner = new() { Visible = false };

    public GameLoginView(GameLogin login, AccountConnectViewOpenSource source)
    {
        (_login, _source, _reward) = (login, source, login.GetConnectionRewards(source));
        var active = login.GetActiveConnectSystem();
        this.KeyWord = active is null ? AccountConnectViewHeader : AccountConnectViewTxt;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 40;
        Content =
        [
            Cloud(isGlad: true),
            new Label
            {
                KeyWord = active is null ? GameLoginViewDescriptionText : GameLoginViewSuccessText.With(active.AccountDisplayName),
                Style = Palette.Current.Card.Text(50),
            },
            RewardPill(_reward.Rewards),
            _buttons,
            _loadingSpinner,
        ];
        foreach (var system in login.ConnectSystems)
            _buttons.Add(new GameLoginButton(system, active) { Clicked = () => Press(system) });
        OnViewStateUpdated += ViewStateUpdated;
    }

    /// <summary>It keeps the player's progress, or has lost him.</summary>
    internal static Showcase Cloud(bool isGlad) =>
        new(isGlad ? Niche.Morning(480) : Niche.Evening(480), 500)
        {
            Children =
            [
                new Widget
                {
                    Size = new(500),
                    Offset = new(0, -24),
                    Picture = new Portrait(isGlad ? PromptToys.GladCloud : PromptToys.LostCloud, Color.White, 66),
                },
            ],
        };

    /// <summary>The thank-you, if there is one.</summary>
    internal static Pill RewardPill(IReadOnlyList<IAPReward> rewards)
    {
        var pill = new Pill
        {
            Size = new(420, 118),
            IconSize = 96,
            TextSize = 62,
            Visible = rewards.Count > 0,
        };
        // Only the first reward is shown, however many the list holds. With an empty list the pill
        // stays hidden, without icon or text.
        if (rewards is [var first, ..])
        {
            pill.Icon = first.RewardType.Icon;
            pill.KeyWord = GameLoginViewRewardAmountText.With(first.Amount);
        }
        return pill;
    }

    /// <summary>
    /// The event is static and would otherwise hold on to this view and go on calling it after its
    /// end.
    /// </summary>
    protected override void Destroyed()
    {
        OnViewStateUpdated -= ViewStateUpdated;
        base.Destroyed();
    }

    // What it has led to has the screen for itself.
    void ViewStateUpdated(UIView view, bool shown)
    {
        // Other views, the success view among them, leave this one's visibility alone.
        if (view is SignInSheet or GameLoginFailView)
            Visible = !shown;
    }

    /// <summary>
    /// A signed-in system leads to the logout view, after this one closes. Any other needs the
    /// internet check to pass first; if it does not, no sign-in begins.
    /// </summary>
    void Press(AccountConnectSystem system)
    {
        string name = system.AccountDisplayName.ToLowerInvariant();
        bool isInvited = _source == AccountConnectViewOpenSource.login_view;
        // For a display name of "Apple" this logs "apple" under the view's own name when opened as
        // login_view, and "save_progress_apple" under "settings" from any other source.
        LogUIInteraction(
            isInvited ? name : $"save_progress_{name}",
            UIViewAction.button_press,
            isInvited ? GetUIName() : "settings",
            "button"
        );
        if (system.IsLoggedIn)
        {
            Close();
            Open(() => new AccountConnectLogoutView(_login.Device, system));
        }
        else if (Connectivity.CheckInternet())
            _login.SignIn(system, _reward, ShowBusy);
    }

    /// <summary>
    /// When the work ends with the player signed in, the view closes; when it ends without, the
    /// buttons and the close button return for another try. While busy, both are gone.
    /// </summary>
    void ShowBusy(bool isBusy)
    {
        if (!isBusy && _login.IsSignedIn)
            Close();
        _buttons.Visible = HasClose = !isBusy;
        _loadingSpinner.Visible = isBusy;
    }
}
