/*
 * Fills a dictionary with named builders, and nothing is built until a builder is called with a
 * device. Nearly all of them go through OverMenu, which makes the menu and the services behind it,
 * then calls the given lambda inside UIView.Open to make the view. A lambda can therefore set up
 * failures, known users or progress before the view exists. Steps that need an open view are
 * queued with Root.After, in seconds from the moment the page is built.
 */
using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>The player's account, what he agrees to and has achieved, and the codes that he types in.</summary>
static class AccountPages
{
    /// <summary>
    /// The indexer silently replaces a builder that already has the same name, where Add would
    /// throw, so a new page needs a name that nothing else in the dictionary uses.
    /// </summary>
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["settings"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    // An empty action, set before the view is made, so that asking for support
                    // from this page leads nowhere.
                    screens.OpenSupport = static () => { };
                    return new PauseGameView(screens);
                }
            );
        pages["login"] = device =>
            OverMenu(device, screens => new GameLoginView(screens.GameLogin, AccountConnectViewOpenSource.login_view));
        pages["login-known"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    // The id is set before the view is made, so the view starts with a player who
                    // is already known to the first system.
                    screens.GameLogin.ConnectSystems[0].AccountUserId.SetValue("robin");
                    return new GameLoginView(screens.GameLogin, AccountConnectViewOpenSource.settings);
                }
            );
        // Nobody answers, and after five seconds the player may try again.
        pages["login-wait"] = device =>
        {
            OverMenu(
                device,
                screens =>
                {
                    // This has to be set before the button below is pressed, half a second on, or
                    // the sign-in would begin without it.
                    screens.Remote.Outside.Settings.Failures.SignIn = Failure.Silent;
                    return new GameLoginView(screens.GameLogin, AccountConnectViewOpenSource.settings);
                }
            );
            // Presses the first button of the view as the player would. If the view is not there,
            // the rest of the chain is skipped and nothing happens, but a view without buttons
            // would make First throw.
            device.World.Root.After(0.5f, () => device.World.Root.Find<GameLoginView>()?.FindAll<Button>().First().Clicked?.Invoke());
        };
        pages["login-asks"] = device => OverMenu(device, screens => new SignInSheet("Google", screens.Social.UserProfile.Name));
        pages["login-done"] = device => OverMenu(device, screens => SignedIn(screens));
        pages["login-restart"] = device => OverMenu(device, _ => new AccountProgressView(level: 5, coins: 300));
        pages["login-back"] = device => OverMenu(device, screens => SignedIn(screens, isPrimaryDeviceUpdated: true));
        pages["login-failed"] = device => OverMenu(device, _ => new GameLoginFailView("Google"));
        pages["login-banner"] = device =>
        {
            // Menu alone is enough, for the banner takes its reward and nothing from a
            // ScreensContent. A popup on the root holds it.
            Menu(device);
            device.World.Root.Add(new Popup { Content = [new ConnectionsBanner(new(100, RewardTypes.Coins))] });
        };
        pages["achievements"] = ShowAchievements;
        // No progress is reported first, unlike in ShowAchievements, so the view shows the system
        // as OverMenu has left it.
        pages["achievements-new"] = device => OverMenu(device, screens => new AchievementsView(screens.Achievements));
        pages["achievements-end"] = device =>
        {
            ShowAchievements(device);
            device.World.Root.After(
                1,
                () =>
                {
                    // The end is read from the list as it is after a second, not when the page is
                    // built. The exclamation marks check nothing: if the view or its list is
                    // missing by then, this throws.
                    var list = device.World.Root.Find<AchievementsView>()!.Find<ScrollList>()!;
                    list.Place = list.End;
                }
            );
        };
        pages["achievement-reached"] = device =>
        {
            Menu(device);
            device.World.Root.After(0.1f, () => AchievementBanner.Show(AchievementKey.StreakKingII));
        };
        pages["logout"] = device =>
            OverMenu(device, screens => new AccountConnectLogoutView(device, screens.Remote.AccountConnectAuthStatus.ConnectSystems[1]));
        // The server says no, and the player may try again.
        pages["logout-failed"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    var view = new AccountConnectLogoutView(device, screens.Remote.AccountConnectAuthStatus.ConnectSystems[1]);
                    screens.Remote.Outside.Settings.Failures.Server = Failure.ErrorReply;
                    screens.Remote.UserProgress.PayBeforeLeaving = static () => { };
                    // Do runs 0.3 seconds later, when the server's refusal and the empty payment
                    // step are in place and OverMenu has opened the view.
                    device.World.Root.After(0.3f, view.Do);
                    return view;
                }
            );
        // The player has deleted his account on another device.
        pages["deleted"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    var view = new AccountDeletionView(device, screens.Remote.UserProgressDeletion);
                    // Called before UIView.Open gets the view, so it opens in this state. The
                    // delete page leaves the call out and opens the same view as it is first made.
                    view.ShowDeleted();
                    return view;
                }
            );
        pages["delete"] = device => OverMenu(device, screens => new AccountDeletionView(device, screens.Remote.UserProgressDeletion));
        pages["terms"] = device =>
            OverMenu(
                device,
                _ => new TermOfServiceView(
                    device,
                    new() { TermsPage = "https://tessasort.invalid/terms", PrivacyPage = "https://tessasort.invalid/privacy" },
                    new()
                    {
                        HeaderText = "New terms",
                        BodyText =
                            "From May on, players and makers of this game promise each other a little more. It takes two minutes to read.",
                        ShowTermButtons = true,
                        ShowPrivacyButton = true,
                    }
                )
            );
        // The end of a range is not included, so this takes gifts 0 to 2: 500 coins, 2 hammers and
        // 1800 of infinite lives.
        pages["web-order"] = device => OverMenu(device, _ => new CollectiveRewardsView(Gifts[..3], WebStoreSystem.PurchaseComplete));
        pages["promo-code"] = device => OverMenu(device, _ => new PromoCodeView(PromoCodeOpenedView.PromoOffer, ""));
        pages["promo-code-creator"] = device =>
            OverMenu(device, _ => new PromoCodeView(PromoCodeOpenedView.ContentCreatorBoost, "Robin10"));
        pages["promo-code-reward"] = device =>
            OverMenu(device, _ => new PromoCodeRewardView("hello", PromoCodeOpenedView.PromoOffer, Gifts[..2]));
        // Five gifts, from the coins to the shuffles. The chest page takes one more, the timed
        // replace, and is otherwise the same.
        pages["promo-code-rewards"] = device =>
            OverMenu(device, _ => new PromoCodeRewardView("hello", PromoCodeOpenedView.PromoOffer, Gifts[..5]));
        pages["promo-code-chest"] = device =>
            OverMenu(device, _ => new PromoCodeRewardView("hello", PromoCodeOpenedView.PromoOffer, Gifts[..6]));
        pages["promo-code-wrong"] = device => OverMenu(device, _ => PromoCodeFailView.Invalid("hallo", PromoCodeOpenedView.PromoOffer));
        pages["promo-code-used"] = device =>
            OverMenu(device, _ => PromoCodeFailView.AlreadyClaimed("hello", PromoCodeOpenedView.PromoOffer));
        pages["promo-code-early"] = device => OverMenu(device, _ => PromoCodeFailView.InactiveEvent("hello"));
    }

    // Each thing to do as far as the player may well be one day.
    static void ShowAchievements(Device device) =>
        OverMenu(
            device,
            screens =>
            {
                // Without a connection none is announced: all at once would cover the page.
                screens.Remote.Outside.Settings.Failures.Achievements = Failure.Offline;
                // The share of the last step runs from one to ten tenths and depends on the
                // family's place: places 0 to 4 give 1, 4, 7, 10 and 3 tenths. With a last step of
                // 200, the first four families reach 20, 80, 140 and 200. All keys of a family get
                // the same amount.
                foreach (var (place, family) in AchievementFamily.All.Index())
                foreach (var key in family.Keys)
                    AchievementEvents.ReportAchievementProgress(key, family.Steps[^1] * (3 * place % 10 + 1) / 10);
                return new AchievementsView(screens.Achievements);
            }
        );

    /// <summary>
    /// Makes the view but does not open it, since OverMenu does that with whatever its lambda
    /// returns.
    /// </summary>
    static GameLoginSuccessView SignedIn(ScreensContent screens, bool isPrimaryDeviceUpdated = false)
    {
        // The source decides which rewards are asked for below, so it has to go with the flag:
        // settings when the primary device is updated, the login view otherwise.
        var source = isPrimaryDeviceUpdated ? AccountConnectViewOpenSource.settings : AccountConnectViewOpenSource.login_view;
        return new(screens.GameLogin, "Google", screens.GameLogin.GetConnectionRewards(source), isPrimaryDeviceUpdated);
    }
}
