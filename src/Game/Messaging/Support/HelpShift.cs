/*
 * Joins the game to its support service: it hands out the answers, keeps the draft of a letter,
 * and sends it with a ticket on the state of the game. Connect must run first, since it hooks up
 * the menu, the deep link, the analytics and the advertisement reports. From then on each
 * displayed advertisement is saved, and the version in use is noted. SupportView and
 * SupportLetterView work on this object; when the letter is sent, Send gathers the ticket from
 * SupportTicket and from these saved values.
 */
using TessaSort.Ads;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Engine;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;
using TessaSort.Store;

namespace TessaSort.Messaging;

/// <summary>The player's way to those who help him: answers to what is often asked, and letters, which say by themselves how his game stands.</summary>
public sealed class HelpShift
{
    readonly RemoteContent _remote;
    readonly SupportTicket _ticket;

    public HelpShift(
        Device device,
        RemoteContent remote,
        StoreContent store,
        OffersContent offers,
        AnalyticsContent analytics,
        SocialContent social,
        CollectionsContent collections
    )
    {
        _remote = remote;
        _ticket = new(
            device.World.Clock,
            remote,
            store.IAPStore,
            offers.Ads.MonetizationSdks,
            analytics.Tracker.Blocks,
            social.UserProfile,
            collections.CollectionsSystem
        );
    }

    /// <summary>The player has written to us.</summary>
    public static event Action? ConversationStarted;

    /// <summary>A <see cref="PreviousAppVersionData"/>.</summary>
    public DBString PreviousAppVersions { get; } = new("PreviousAppVersions", DBCollection.UserState);

    /// <summary>An <see cref="AdData"/>.</summary>
    public DBString AdDataSaveJson { get; } = new("SupportAdData", DBCollection.Local);

    /// <summary>What he has begun to write, and not sent.</summary>
    public DBString Draft { get; } = new("SupportDraft", DBCollection.Local);

    /// <summary>
    /// Read from the save at each call, so it also knows an advertisement from an earlier run of
    /// the game.
    /// </summary>
    public AdData LastAdData => AdDataSaveJson.Read<AdData>();

    /// <summary>
    /// Asked for in the language of the moment. A view that is already open keeps the answers it
    /// was built with.
    /// </summary>
    public IReadOnlyList<SupportAnswer> Answers => Support.GetAnswers(_remote.App.LocalizationSystem.CurrentLanguage.Language);

    ISupport Support => _remote.Outside.Support;

    /// <summary>
    /// To be called once. It adds handlers and takes none away, some of them to static events, so a
    /// second call would log each letter twice.
    /// </summary>
    public void Connect(AnalyticsSystem analytics, ScreensContent screens)
    {
        screens.OpenSupport = () =>
        {
            screens.UnreadMessages.SetValue(0);
            ShowFAQs();
        };
        _remote.App.DebuggerOptions.CreateAction("ShowFAQs", ShowFAQs, category: "Prompts");
        PauseGameView.SupportWebViewOpened += analytics.LogCSRTicketOpen;
        FullScreenAd.Reported += OnAdDisplayed;
        ConversationStarted += analytics.LogCSRTicketSent;
        var version = typeof(HelpShift).Assembly.GetName().Version!.ToString(3);
        PreviousAppVersions.Change<PreviousAppVersionData>(versions => versions.Add(version, ServerTime.Now));
        _remote.DeeplinkOfferSystem.Add("helpshiftsupport", () => new SupportView(this));
        screens.MainMenuState.Opened += () => UpdateUnreadMessageCount(screens.UnreadMessages);
    }

    public void ShowFAQs() => UIView.Open(() => new SupportView(this));

    /// <summary>
    /// Gathered anew for each letter, so that it tells how things stand at the moment of sending.
    /// </summary>
    public IReadOnlyDictionary<string, object> GetTicketConfigs() =>
        new Dictionary<string, object>
        {
            ["cifs"] = _ticket.GetCustomIssueFields(),
            ["customMetadata"] = _ticket.GetCustomMetadata(LastAdData, $"{PreviousAppVersions.Read<PreviousAppVersionData>()}"),
        };

    /// <summary>Sends what the player has written.</summary>
    /// <returns>False when it has not arrived. Then it stays as it is.</returns>
    public async Task<bool> Send()
    {
        try
        {
            // An IOException means that the letter has not arrived, and gives false. Any other
            // exception goes on to the caller.
            await Support.Send(Draft, GetTicketConfigs());
        }
        catch (IOException)
        {
            return false;
        }
        // Comes after the wait, so a letter that failed is still in the draft for another try.
        Draft.SetValue("");
        ConversationStarted.Tell();
        return true;
    }

    /// <summary>
    /// Nobody waits for this: the menu opens at once, and the number follows when the service has
    /// answered.
    /// </summary>
    async void UpdateUnreadMessageCount(Int unread) => unread.SetValue(await Support.GetUnreadCount());

    void OnAdDisplayed(AdReport report)
    {
        // Other reports, and those without an advertisement, change nothing. Each new one
        // overwrites the last.
        if (report is { What: AdEvent.Displayed, Ad: { } ad })
            AdDataSaveJson.Write(
                new AdData
                {
                    AdFormat = $"{ad.Format}",
                    NetworkName = ad.Network,
                    NetworkPlacement = ad.Placement,
                    CreativeIdentifier = ad.CreativeId,
                }
            );
    }
}
