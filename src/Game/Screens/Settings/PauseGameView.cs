/*
 * Builds the settings from three parts: the toggles, the large buttons of Ways, and the small
 * buttons with the version below them. Which buttons there are is decided while the constructor
 * runs, so a setting that arrives later shows at the next opening. Way logs the tap for the large
 * buttons, whereas a small one logs only if its own action does so. Actions that lead away from
 * the settings go through Leave.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>How the player wants the game to be, and what else can be done about it.</summary>
public sealed class PauseGameView : UIView
{
    const float Width = 846;
    const float Gap = 30;
    /// <summary>
    /// Log compares with this name, to report the button under "settings" instead of the name of
    /// the view.
    /// </summary>
    const string SaveProgress = "save_progress_button";

    /// <summary>The player wants help.</summary>
    public static event Action? SupportWebViewOpened;

    readonly ScreensContent _screens;
    readonly Button _restore;

    public PauseGameView(ScreensContent screens)
    {
        _screens = screens;
        this.KeyWord = SettingsTitleText;
        TitleTone = Palette.Current.Blue;
        HasClose = ClosesOutside = true;
        Spacing = 36;
        // Made before Content, because Small puts it into its grid, and kept in a field so that
        // Restore can lock it.
        _restore = SmallWay(
            SettingsRestorePurchaseText,
            () =>
            {
                Log("restore_purchases");
                Restore();
            }
        );
        Content = [new PauseToggleContainer(screens), Ways(), Small()];
    }

    Grid Ways()
    {
        var promo = _screens.PromoCodeSystem;
        var ways = new Grid { Columns = 2, Spacing = Gap };
        if (_screens.Remote.AccountConnectConfig.IsEnabled)
            ways.Add(Account());
        if (_screens.OpenSupport is { } support)
            ways.Add(Support(support));
        if (promo.IsPromoOffersEnabled)
            ways.Add(Way("ticket", PromoCodeBtn, Palette.Current.Card, "promo_offer", () => Leave(promo.ShowPromo)));
        // Needs both SupportContentCreatorEnabled and SettingsPromoCodeEnabled; the first alone
        // does not bring the button here.
        if (promo.IsContentCreatorBoostActive)
            ways.Add(
                Way("heart", ContentCreatorBoost, Palette.Current.Card, "content_creator_boost", () => Leave(promo.ShowContentCreatorBoost))
            );
        ways.Add(
            Way(
                "star",
                StatsViewLevelStatsTxt,
                Palette.Current.Card,
                "user_stats",
                () => Leave(() => Open(() => new UserStatsView(_screens)))
            )
        );
        // WorldSync and its answer may each be null, and either leaves the button out. The action
        // is not wrapped in Leave, so this button does not close the settings.
        if (_screens.WorldSync?.Invoke() is { } open)
            ways.Add(Way("island", MetaDownloadHistoryViewHeaderText, Palette.Current.Card, "world_sync", open));
        return ways;
    }

    Button Account() =>
        Way(
            "cloud",
            _screens.GameLogin.IsSignedIn ? AccountConnectViewTxt : UserProfileConnect,
            _screens.GameLogin.IsSignedIn ? Palette.Current.Card : Palette.Current.Blue,
            SaveProgress,
            () => Leave(() => Open(() => new GameLoginView(_screens.GameLogin, AccountConnectViewOpenSource.settings)))
        );

    Button Support(Action open)
    {
        var button = Way(
            "chat",
            SettingsSupportText,
            Palette.Current.Card,
            "support",
            () =>
            {
                SupportWebViewOpened.Tell();
                Leave(open);
            }
        );
        button.Add(new Alert { IsUnread = _screens.UnreadMessages > 0 });
        return button;
    }

    Column Small()
    {
        var version = GameVersion.Current.ToString(3);
        var ways = new Grid
        {
            Columns = 2,
            Spacing = Gap,
            Children = [_restore],
        };
        // An address that is missing or not absolute leaves the button out.
        if (Uri.TryCreate(_screens.Remote.Outside.Settings.PrivacyPage, UriKind.Absolute, out var page))
            ways.Add(SmallWay(SettingsPrivacyPolicyText, () => _screens.Device.Open(page)));
        ways.Add(
            SmallWay(
                SettingsDeleteMyAccText,
                () =>
                {
                    Log("delete_account");
                    Leave(() => _screens.AskToDelete());
                }
            )
        );
        var about = new Label
        {
            Text = $"{version}",
            Style = new(38, Palette.Current.Heading) { IsHeavy = false },
        };
        // Whoever helps the player asks for it.
        if (DeviceId.Value is { Length: > 0 } id)
        {
            // Shows at most eight characters, and Min keeps a shorter id from throwing. The copy
            // that a tap makes is of the whole id.
            about.Text += $"  ·  ID <link=id>{id[..Math.Min(8, id.Length)]}…</link>";
            about.LinkTapped += _ => CopyID(id);
        }
        return new() { Spacing = 20, Children = [ways, about] };
    }

    /// <summary>
    /// Two buttons and the gap fill the width: (846 - 30) / 2 = 408 for each. The tap is logged
    /// before the action, which may close the view.
    /// </summary>
    Button Way(string icon, LocalizationKeywords text, Tone tone, string name, Action clicked) =>
        new()
        {
            Size = new((Width - Gap) / 2, 150),
            Tone = tone,
            Icon = new Art(icon),
            IconSize = 58,
            IconColor = tone.Outline is null ? Palette.Current.Symbol : Color.White,
            KeyWord = text,
            TextSize = 42,
            Clicked = () =>
            {
                Log(name);
                clicked();
            },
        };

    /// <summary>
    /// Does not log, unlike Way, so an action that should be reported must call Log itself, as
    /// those for restoring and deleting do.
    /// </summary>
    static Button SmallWay(LocalizationKeywords text, Action clicked) =>
        new()
        {
            KeyWord = text,
            Tone = Palette.Current.Inlay,
            Size = new((Width - Gap) / 2, 96),
            Lip = 8,
            Shadow = 0,
            TextSize = 40,
            Clicked = clicked,
        };

    // The shop may take its time, and is asked once.
    async void Restore()
    {
        // The method returns to the tap at the await below, so it is the locked button that keeps
        // a second restore from starting meanwhile.
        _restore.IsEnabled = false;
        await _screens.Store.RestorePurchases();
        _restore.IsEnabled = true;
    }

    void Leave(Action next)
    {
        // Closing comes first, so that what next opens does not come up over the settings.
        Close();
        next();
    }

    void CopyID(string id)
    {
        Feedbacks.Instance.ButtonClick.Play();
        _screens.Device.Copy(id);
    }

    void Log(string name) => LogUIInteraction(name, UIViewAction.button_press, name == SaveProgress ? "settings" : GetUIName(), "button");
}
