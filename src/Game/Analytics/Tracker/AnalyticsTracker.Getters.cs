using System.Globalization;
using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>What reports say of the player, his level and what he has. The live events are in a part of their own.</summary>
public sealed partial class AnalyticsTracker
{
    public bool IsRolodexLevel => Board.IsRolodexLevel;

    /// <summary>How long the level's steps last for this player, in percent.</summary>
    public int AnalyticsDDValue => Board.DDValue;

    /// <summary>The name of the player's prices.</summary>
    public string GameplayEconomyTag => Economy.GameplayEconomyTag;

    /// <summary>Whether the player pays with films or with coins.</summary>
    public string EconomyName => Offers.EconomyName;

    public string EconomyState => Offers.EconomyState;

    public int TotalHexesCollected => Meta.HexesCollected;

    public bool IsNotificationEnabled => remote.NotificationPermission.IsOn;

    /// <summary>One answer of the player's holds for all notices, wherever they come from.</summary>
    public bool IsPushNotificationEnabled => IsNotificationEnabled;

    /// <summary>The player's progress has come to this device from the cloud.</summary>
    public bool WasStateRecovered => remote.UserProgress.WasStateRecoveredInThisInstallation;

    public int FirebaseRemoteConfigVersion => remote.FirebaseRemoteData.FirebaseRemoteConfigVersion;

    /// <summary>What those who tune the game from afar call what they have made.</summary>
    public DBString RemoteConfigVersion { get; } = new("RemoteConfigVersion", DBCollection.RemoteConfig);

    public DBString EconomyConfigVersion { get; } = new("EconomyConfigVersion", DBCollection.RemoteConfig);

    /// <summary>The game's makers have chosen the player as one of their friends.</summary>
    public DBBool IsTessaStarUser { get; } = new("IsTessaStarUser", DBCollection.RemoteConfig);

    public string StarterPackTier => Offers.StarterPackTier;

    /// <summary>Tiles carry a symbol for their colour.</summary>
    public bool BlockSymbolsEnabled => Board.IsColorBlindEnabled;

    /// <summary>The publisher knows the player as one who buys.</summary>
    public bool IsZephraPayer => Ads.IsZephraPayer;

    /// <summary>The player has peace from advertisements for a while.</summary>
    public bool NoAdsBoosterActive => Ads.NoAdsBoosterActive;

    /// <summary>In seconds since 1970.</summary>
    public int NoAdsBoosterExpirationTime => Ads.NoAdsBoosterExpiryTime;

    public ProfileValues Profile => Blocks.Get<ProfileValues>();

    /// <summary>The group that the server counts the player among, or "no_tag".</summary>
    public string UserTag => remote.UserTagSystem.UserTag;

    BoardValues Board => Blocks.Get<BoardValues>();

    EconomyValues Economy => Blocks.Get<EconomyValues>();

    StoreValues Store => Blocks.Get<StoreValues>();

    OffersValues Offers => Blocks.Get<OffersValues>();

    RunningOffersValues RunningOffers => Blocks.Get<RunningOffersValues>();

    AdsValues Ads => Blocks.Get<AdsValues>();

    MetaValues Meta => Blocks.Get<MetaValues>();

    public int GetLevelAttempts() => CurrentLevelAttempts;

    public int GetLifetimeAttempts() => LifetimePlays;

    /// <summary>The number of the level that the reports are about.</summary>
    public int GetMaxLevelCompleted() => AnalyticsCurrentLevel;

    public int GetScore() => Board.Score;

    public string GetCurrentLevelsCatalog() => Board.Catalog;

    public int GetLevelSequenceInCatalog() => Board.LevelSequenceInCatalog;

    public float GetCurrentMMR() => remote.MMRConfig.CurrentMMR;

    public object? GetRetoolTestData() => Board.TestData;

    public AnalyticsLevelInfo GetLevelInfo() => LevelInfoAnalytics.GetLevelInfo();

    public LevelStreakAnalyticsObject GetLevelStreakStatus() => DailyLevelStreak.GetLevelStreakAnalyticsObject();

    public AnalyticsBoosterBalance GetBoosterBalance() => Blocks.Get<AnalyticsBoosterBalance>();

    public AnalyticsTimedBoosterData GetTimedBoosterData() => Blocks.Get<AnalyticsTimedBoosterData>();

    public AnalyticsBoosterBreakdownData GetCurrentBoosterBreakdown() => BoosterBreakdown.GetData();

    public CoinSinkInfo GetCoinBreakdownForLevel() => CoinBreakdown.GetData();

    public AnalyticsVacuumUsageBreakdownData GetCurrentVacuumBreakdown() => VacuumUsageBreakdown.GetData();

    public int GetCoins() => Economy.Coins;

    public int GetLivesCount() => Economy.Lives;

    /// <summary>All boosters together, in all levels.</summary>
    public int GetTotalBoostersUsed() => Blocks.Get<BoosterUseValues>().Total;

    /// <summary>In percent.</summary>
    public int GetPiggyFillRate() => RunningOffers.PiggyFillRate;

    public object? GetPiggyBankData() => RunningOffers.PiggyBank;

    public bool IsInterReady() => Ads.IsInterReady;

    public bool IsRewardedReady() => Ads.IsRewardedReady;

    public float GetTotalAdsRevenue() => remote.App.TotalAdRevenue;

    /// <summary>What the last film has earned, in dollars.</summary>
    public float GetRvRevenue() => CurrentRvRevenue;

    public float GetInterRevenue() => CurrentInterRevenue;

    public float GetBannerRevenue() => CurrentBannerRevenue;

    public int GetTotalRVWatched() => TotalRVWatched;

    public int GetTotalInterWatched() => TotalInterWatched;

    public float GetTotalIAPSpending() => remote.App.TotalIAPRevenue;

    public IAPPurchasedInLevelInfo GetIAPPurchasedInLevel() => IAPPurchasedInLevel.GetData();

    public IAPPurchaseInfo GetPurchaseBreakdown() => IAPPurchasesRecord.GetData();

    /// <summary>The step of the gift tree at which the player stands.</summary>
    public int PurchaseTreeOfferIndex() => Offers.PurchaseTreeIndex;

    /// <summary>Which store is open: "store_compact", "store_full" or none.</summary>
    public string GetShopIntent() => Store.ShopIntent;

    public object? GetOnPurchaseShopViewState() => Store.ShopViewState;

    /// <summary>None when the player has not bought from a strip of cards.</summary>
    public object? GetOnPurchaseOfferCardsOrder() => Store.OfferCardsOrder;

    /// <summary>The offers in the main menu.</summary>
    public string[] GetLeftSideIcons() => RunningOffers.ActiveIcons;

    public int GetSessionCount() => remote.App.ApplicationUserState.SessionCount;

    /// <summary>When the player last left, by his own clock.</summary>
    public string GetLastSessionTime() =>
        DateTimeUtils.ToDateTime(remote.App.ApplicationUserState.GetUserData().LastSessionPauseTime).ToString(CultureInfo.InvariantCulture);

    public string GetCurrentVersion() => $"{typeof(AnalyticsTracker).Assembly.GetName().Version}";

    public string GetDeviceTime() => CurrentTimeStamp;

    public bool GetDeviceInternetConnectivityStatus() => ServerTime.IsAvailable;

    public int GetAverageFPS() => FPSTracker.AverageFPS;

    public bool GetNumbersEnabled() => Board.IsNumbersEnabled;

    public int CurrentSessionLoadingTime() => remote.App.LoadingTimeTracker.CurrentSessionLoadingTime;

    public int FirstSessionLoadingTime() => remote.App.LoadingTimeTracker.FirstSessionLoadingTime;

    public int CurrentSessionSplash() => remote.App.LoadingTimeTracker.CurrentSessionSplash;

    /// <summary>Which of the next worlds are on the player's device.</summary>
    public string GetNext5WorldsStatus() => Meta.Next5WorldsStatus;
}
