using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Meta;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Store;

namespace TessaSort.Messaging;

/// <summary>What comes for the player from outside: gifts, news, and what his device has to tell him.</summary>
public sealed class MailboxContent
{
    const string Category = "Mailbox";

    readonly MetaContent _meta;

    public MailboxContent(Device device, ScreensContent screens, MetaContent meta)
    {
        (Remote, WebStoreSystem, _meta) = (screens.Remote, screens.Store.WebStoreSystem, meta);
        var (app, rewards) = (Remote.App, screens.Level.Economy.RewardManager);
        MailboxGiftSystem = new(Remote.UserProgress.Gifts, rewards);
        MailboxBulkGiftSystem = new(app, rewards);
        MailboxNewsSystem = new(
            app,
            Remote.IPAddressInfoSystem.CountryCode,
            screens.PromoCodeSystem.IsClaimed,
            () => CanConnect(screens.GameLogin)
        );
        NewsPictures = new(Path.Combine(device.DataFolder, "News"), Remote.Outside.Server);
    }

    public RemoteContent Remote { get; }

    public WebStoreSystem WebStoreSystem { get; }

    public MailboxGiftSystem MailboxGiftSystem { get; }

    public MailboxBulkGiftSystem MailboxBulkGiftSystem { get; }

    public MailboxNewsSystem MailboxNewsSystem { get; }

    public NewsPictures NewsPictures { get; }

    /// <summary>The player has got back what he had bought for good, and has not read it yet.</summary>
    public Bool IsPurchaseRestored { get; } = new();

    /// <summary>There was no room left for the last thing that was to be fetched.</summary>
    public Bool IsLowStorage => _meta.AddressableSystem.AddressableExceptionHandling.IsLowStorage;

    /// <summary>How many letters have something for him.</summary>
    public int GiftCount => MailboxGiftSystem.GetRemoteGifts().Count + MailboxBulkGiftSystem.GetBulkGifts().Count;

    /// <summary>How many wait for him to take something, or to answer.</summary>
    public int PendingRewardCount => GiftCount + (IsPurchaseRestored ? 1 : 0);

    public LanguageData Language => Remote.App.LocalizationSystem.CurrentLanguage;

    public void Connect(StoreContent store, OffersContent offers)
    {
        Remote.FirebaseRemoteData.Add(MailboxBulkGiftSystem.MailboxBulkGiftConfig);
        Remote.FirebaseRemoteData.Add<MailboxNewsData>(MailboxNewsSystem.MailboxNewsSystemRemoteConfig);
        Remote.App.MainMenu.Mail = () => new MailboxButton(this);
        Remote.DeeplinkOfferSystem.Add(
            "news",
            () => MailboxBulkGiftSystem.MailboxBulkGiftConfig.Data.IsEnabled ? MailboxView.Create(this) : null
        );
        TrackRestoredPurchases(store.IAPStore, offers.NoAdsBoosterSystem.RemoveAds);
        var options = Remote.App.DebuggerOptions;
        options.CreateAction("ResetAllRemoteGifts", MailboxGiftSystem.UndoClaim, isCheating: true, Category);
        options.CreateAction("UnClaimAllBulkGifts", MailboxBulkGiftSystem.UnClaimAllBulkGifts, isCheating: true, Category);
        options.CreateAction("RestoredPurchaseLetter", () => IsPurchaseRestored.SetValue(true), category: Category);
    }

    public void DeleteRemovedNewsCache() => NewsPictures.Delete(MailboxNewsSystem.GetRemovedNews());

    // He gets something for it.
    bool CanConnect(GameLogin login) =>
        Remote.AccountConnectConfig.IsEnabled
        && login.BannerConfig is { IsFeatureEnabled: true, IsValidUserType: true, HasLevel: true }
        && !login.HasClaimedConnectionsRewards
        && !Remote.AccountConnectAuthStatus.IsConnectedToAnySystem;

    // On a new device the shop remembers more than the game does.
    void TrackRestoredPurchases(IAPStore store, Bool removeAds)
    {
        bool had = removeAds;
        store.Restored += () => IsPurchaseRestored.SetValue(IsPurchaseRestored || removeAds && !had);
    }
}
