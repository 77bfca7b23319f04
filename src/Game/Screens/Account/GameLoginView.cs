using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Offers to keep the player's progress by an account that he has already.</summary>
public sealed class GameLoginView : UIView
{
    readonly GameLogin _login;
    readonly RewardOptions _reward;
    readonly Column _buttons = new() { Spacing = 30 };
    readonly WaitingRing _loadingSpinner = new() { Visible = false };

    /// <param name="reward">What somebody else has promised for it.</param>
    public GameLoginView(GameLogin login, RewardOptions? reward = null)
    {
        (_login, _reward) = (login, reward ?? login.GetConnectionRewards());
        this.KeyWord = AccountConnectViewHeader;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 40;
        Content =
        [
            Cloud(isGlad: true),
            new Label { KeyWord = GameLoginViewDescriptionText, Style = Palette.Current.Card.Text(50) },
            RewardPill(_reward.Rewards),
            _buttons,
            _loadingSpinner,
        ];
        foreach (var system in login.ConnectSystems)
            _buttons.Add(new GameLoginButton(system) { Clicked = () => Press(system) });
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
        if (rewards is [var first, ..])
        {
            pill.Icon = first.RewardType.Icon;
            pill.KeyWord = GameLoginViewRewardAmountText.With(first.Amount);
        }
        return pill;
    }

    protected override void Destroyed()
    {
        OnViewStateUpdated -= ViewStateUpdated;
        base.Destroyed();
    }

    // What it has led to has the screen for itself.
    void ViewStateUpdated(UIView view, bool shown)
    {
        if (view is SignInSheet or GameLoginFailView)
            Visible = !shown;
    }

    void Press(AccountConnectSystem system)
    {
        LogUIInteraction(system.AccountDisplayName.ToLowerInvariant(), UIViewAction.button_press, GetUIName(), "button");
        if (Connectivity.CheckInternet())
            SignIn(system);
    }

    void SignIn(AccountConnectSystem system)
    {
        ShowBusy(true);
        system.Login((status, fetchRequired, isPrimaryDeviceUpdated) => Completed(system, status, fetchRequired, isPrimaryDeviceUpdated));
    }

    void Completed(AccountConnectSystem system, bool status, bool fetchRequired, bool isPrimaryDeviceUpdated)
    {
        Log.Info("ACC", $"{system.AccountDisplayName} login button callback Status: {status} Fetch: {fetchRequired}");
        ShowBusy(false);
        if (!status)
        {
            Open(() => new GameLoginFailView(system.AccountDisplayName) { TryAgain = () => SignIn(system) });
            return;
        }
        var reward = isPrimaryDeviceUpdated ? _reward with { Rewards = [] } : _reward;
        _login.SignedIn(reward);
        Open(() => new GameLoginSuccessView(_login, system.AccountDisplayName, reward, fetchRequired, isPrimaryDeviceUpdated));
        Close();
    }

    void ShowBusy(bool isBusy)
    {
        _buttons.Visible = HasClose = !isBusy;
        _loadingSpinner.Visible = isBusy;
    }
}
