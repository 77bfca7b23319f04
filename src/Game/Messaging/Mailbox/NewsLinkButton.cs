/*
 * Makes the button of a news card and decides where a tap on it leads. Of builds the button, or
 * returns null when there is nowhere to go; its tap switches it off for a while and calls Open.
 * Open gets the final link from GetModifiedLink and hands it to the game's own deep links, to the
 * web store or to the general link handler.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Messaging;

/// <summary>Leads from a piece of news to a page, or to a screen of the game.</summary>
static class NewsLinkButton
{
    // In seconds. Two quick taps open one page.
    const float CoolDownTime = 5;

    /// <summary>
    /// The colon belongs to it: a link that merely begins with the same letters is not one of the
    /// game's own.
    /// </summary>
    const string OwnScheme = "tessasort:";

    public static Button? Of(MailboxContent mailbox, News news)
    {
        if (news.LinkButtonImage == LinkButtonImage.None || string.IsNullOrWhiteSpace(news.Deeplink))
            return null;
        var button = new Button
        {
            Size = new(600, 140),
            TextSize = 56,
            Tone = Palette.Current.Blue,
            Icon = IconOf(news.LinkButtonImage) is { } icon ? new Art(icon) : null,
            IconSize = 66,
            KeyWord = news switch
            {
                { LinkButtonImage: LinkButtonImage.TallyForm } => MailBoxOpenSurvey,
                { LinkButtonImage: LinkButtonImage.Others } when IsOwn(news.Deeplink) => MainMenuOpen,
                { LinkButtonImage: LinkButtonImage.Others } => MailBoxVisitLink,
                _ => MailBoxVisit.With(news.LinkButtonImage),
            },
        };
        button.Clicked = () =>
        {
            // Switched off, and the way back arranged, before anything opens, so the button
            // returns even if opening fails.
            button.IsTouchable = false;
            button.AfterReal(CoolDownTime, () => button.IsTouchable = true);
            Open(mailbox, news);
        };
        return button;
    }

    /// <summary>Who fills in a form is asked nothing that the game knows already.</summary>
    public static string GetModifiedLink(MailboxContent mailbox, News news)
    {
        if (news.LinkButtonImage != LinkButtonImage.TallyForm)
            return news.Deeplink;
        var (app, region) = (mailbox.Remote.App, mailbox.Remote.IPAddressInfoSystem.UserRegionName.Value);
        // A link that already has a question mark gets further values after an ampersand: "form"
        // becomes "form?userID=...", and "form?a=1" becomes "form?a=1&userID=...". The texts are
        // escaped, or an ampersand in a region's name would begin a new value.
        char joint = news.Deeplink.Contains('?') ? '&' : '?';
        return $"{news.Deeplink}{joint}userID={Uri.EscapeDataString(app.UserId)}"
            + $"&iap_spend={Uri.EscapeDataString(GetPlayerSpendingCategory(app.TotalIAPRevenue))}"
            + $"&region={Uri.EscapeDataString(region)}&levelsplayed={app.Level.Value}";
    }

    /// <summary>
    /// The first match from above wins, so each limit belongs to the next group: 9.99 is a Minnow,
    /// 10 a Dolphin. Exactly 0 has its own name, while a negative sum falls under "below 10". Only
    /// NaN fails every comparison and reaches the last case.
    /// </summary>
    static string GetPlayerSpendingCategory(float spending) =>
        spending switch
        {
            0 => "Freemium",
            < 10 => "Minnow",
            < 50 => "Dolphin",
            < 100 => "Shark",
            < 500 => "Squid",
            < 1000 => "Whale",
            >= 1000 => "Super Whale",
            _ => "Undefined",
        };

    static void Open(MailboxContent mailbox, News news)
    {
        string link = GetModifiedLink(mailbox, news);
        // Asked before the web store, so a link of the game's own that happens to contain
        // "webstore" still goes to the deep links.
        if (IsOwn(link))
            mailbox.Remote.DeepLinkSystem.Open(link);
        else if (link.Contains("webstore", StringComparison.OrdinalIgnoreCase))
        {
            AnalyticsEvents.LogUIInteraction("webstore_news", "button_press", "remote_gift_view", "popup");
            // The link has only served to choose this way; it is not passed on.
            mailbox.WebStoreSystem.OpenWebStore();
        }
        else
            TextClickHandler.Open(link);
    }

    static bool IsOwn(string link) => link.StartsWith(OwnScheme, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Null means a button without an icon. Kinds not named here, such as Discord or Reddit, get
    /// the globe.
    /// </summary>
    static string? IconOf(LinkButtonImage kind) =>
        kind switch
        {
            LinkButtonImage.Facebook => "facebook",
            LinkButtonImage.AppStore => "apple",
            LinkButtonImage.PlayStore or LinkButtonImage.Youtube => "play",
            LinkButtonImage.Instagram => "heart",
            LinkButtonImage.TikTok => "music",
            LinkButtonImage.TallyForm => "pencil",
            LinkButtonImage.WebStore => "diamond",
            LinkButtonImage.Others => null,
            _ => "globe",
        };
}
