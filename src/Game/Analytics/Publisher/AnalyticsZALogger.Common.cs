/*
 * Gathers what reports have in common about the game and the player, and turns it into the JSON
 * text that goes with them. AddCommonParameters reads the tracker anew at each call and fills an
 * ordered dictionary, partly through a method for each event of the game. Groups such as leagues
 * and ad revenue are left to the reports that want them. ValidateAdditionalData has to come last,
 * since it writes the text and closes it with its length. Prepare goes through such steps with
 * sample values and drops the result.
 */
using TessaSort.Economy;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Analytics;

public sealed partial class AnalyticsZALogger
{
    /// <summary>
    /// Builds a report that nobody gets, with what only levels have: the first takes a hundred times as long as all others, and would be seen
    /// in a game.
    /// </summary>
    public void Prepare()
    {
        var data = GetCommonParameters();
        // Each list gets one entry, since the JSON writer would pass an empty list without meeting
        // the type of its entries. The values themselves do not matter.
        data[ZAParamType.CurrentStatus] = new AnalyticsCurrentGameStatus { current_goals_breakdown = [new("", 0)] };
        data[ZAParamType.LevelInfo] = new AnalyticsLevelInfo { goals_breakdown = [new("", 0)], available_mechanics = [""] };
        // One coin is enough to run GetItems and to have the types of a reward written once.
        data[ZAParamType.Coin] = new Reward("", GetItems([new(1, RewardTypes.Coins)], GetItemType));
        AddOutcome(data);
        // The text that comes back is dropped: only the work of writing it is wanted, and nothing
        // here hands it to the publisher.
        ValidateAdditionalData(data);
    }

    /// <summary>What every report says, in its order.</summary>
    void AddCommonParameters(OrderedDictionary<string, object?> data)
    {
        // The dictionary keeps the order in which keys are first set, so the order of these lines
        // is the order in the text. Setting a key again changes its value but not its place. A new
        // parameter goes where it should stand among the others.
        data[ZAParamType.LevelInfo] = tracker.GetLevelInfo();
        data[ZAParamType.BoosterBalance] = tracker.GetBoosterBalance();
        data[ZAParamType.CurrentStatus] = tracker.GetCurrentGameStatus();
        data[ZAParamType.RVUsed] = tracker.GetCurrentRVBreakdown();
        data[ZAParamType.LifetimeStatus] = tracker.GetLifetimeGameStatus();
        data[ZAParamType.DeviceTime] = tracker.GetDeviceTime();
        data[ZAParamType.InterAdLoaded] = tracker.IsInterReady();
        data[ZAParamType.RewardedAdLoaded] = tracker.IsRewardedReady();
        data[ZAParamType.TotalAdsRevenue] = tracker.GetTotalAdsRevenue();
        data[ZAParamType.TotalIAPSpending] = tracker.GetTotalIAPSpending();
        data[ZAParamType.IAPsPurchasedInLevel] = tracker.GetIAPPurchasedInLevel();
        data[ZAParamType.IAPPurchaseBreakdown] = tracker.GetPurchaseBreakdown();
        data[ZAParamType.CoinBreakdown] = tracker.GetCoinBreakdownForLevel();
        data[ZAParamType.LivesCount] = tracker.GetLivesCount();
        data[ZAParamType.ChainedOfferCurrentIndex] = tracker.PurchaseTreeOfferIndex();
        data[ZAParamType.CurrentLevelsCatalog] = tracker.GetCurrentLevelsCatalog();
        data[ZAParamType.LevelSequenceInCatalog] = tracker.GetLevelSequenceInCatalog();
        data[ZAParamType.LocalNotificationEnabled] = tracker.IsNotificationEnabled;
        data[ZAParamType.PushNotificationEnabled] = tracker.IsPushNotificationEnabled;
        data[ZAParamType.StarterPackTier] = tracker.StarterPackTier;
        // The game has no library for advertisements whose version it could tell.
        data[ZAParamType.MaxSdkVersion] = "";
        data[ZAParamType.Username] = tracker.Profile.Name;
        data[ZAParamType.ProgressRecovered] = tracker.WasStateRecovered;
        data[ZAParamType.EconomyName] = tracker.EconomyName;
        data[ZAParamType.EconomyState] = tracker.EconomyState;
        data[ZAParamType.GameplayEconomyTag] = tracker.GameplayEconomyTag;
        data[ZAParamType.TotalHexesCollected] = tracker.TotalHexesCollected;
        data[ZAParamType.UniqueDevicesInteracted] = tracker.GetUniqueDevicesInteracted();
        data[ZAParamType.ColorBlindModeEnabled] = tracker.BlockSymbolsEnabled;
        data[ZAParamType.InternetConnectivityStatus] = tracker.GetDeviceInternetConnectivityStatus();
        data[ZAParamType.AverageFps] = tracker.GetAverageFPS();
        data[ZAParamType.UserBadgeId] = tracker.Profile.BadgeId;
        data[ZAParamType.NumbersEnabled] = tracker.GetNumbersEnabled();
        data[ZAParamType.IsZephraPayer] = tracker.IsZephraPayer;
        data[ZAParamType.FirebaseRemoteConfigVersion] = tracker.FirebaseRemoteConfigVersion;
        data[ZAParamType.UserTag] = tracker.UserTag;
        data[ZAParamType.NoAdsBoosterActive] = tracker.NoAdsBoosterActive;
        data[ZAParamType.NoAdsBoosterExpiryTime] = tracker.NoAdsBoosterExpirationTime;
        data[ZAParamType.AvailableIconsLeft] = tracker.GetLeftSideIcons();
        data[ZAParamType.AvailableIconsRight] = tracker.GetRightSideIcons();
        // The dictionary takes any object, so nothing would turn a holder into what it holds.
        // Value is asked for outright here and for the versions below, so that the plain value is
        // written and not its holder.
        data[ZAParamType.IsTester] = tracker.IsTester.Value;
        data[ZAParamType.SessionCount] = tracker.GetSessionCount();
        data[ZAParamType.CurrentSessionLoadingTime] = tracker.CurrentSessionLoadingTime();
        data[ZAParamType.FirstSessionLoadingTime] = tracker.FirstSessionLoadingTime();
        data[ZAParamType.CurrentSessionSplash] = tracker.CurrentSessionSplash();
        data[ZAParamType.PiggyData] = tracker.GetPiggyBankData();
        data[ZAParamType.RemoteConfigVersion] = tracker.RemoteConfigVersion.Value;
        data[ZAParamType.EconomyVersion] = tracker.EconomyConfigVersion.Value;
        data[ZAParamType.CurrentMMR] = tracker.GetCurrentMMR();
        data[ZAParamType.UserProfile] = tracker.GetUserProfileStats();
        data[ZAParamType.IsTessaStar] = tracker.IsTessaStarUser.Value;
        data[ZAParamType.DeviceInfo] = tracker.GetDeviceInfoStats();
        data[ZAParamType.LastSessionTime] = tracker.GetLastSessionTime();
        // The groups write into the same dictionary, so their keys stand between the last session
        // time and the collections. Moving a call moves its whole group in the text.
        AddWeeklyQuestParameters(data);
        AddRaceEventParameters(data);
        AddBattlePassParameters(data);
        AddPinataParameters(data);
        AddTreasureQuestParameters(data);
        AddDonutCrazeParameters(data);
        data[ZAParamType.CollectionsStatus] = tracker.GetCollectionsStatus();
        data[ZAParamType.SpecialMetaStatus] = tracker.GetSpecialMetaStatus();
        data[ZAParamType.LevelStreak] = tracker.GetLevelStreakStatus();
        data[ZAParamType.ArcheryEventStatus] = tracker.GetArcheryEventStatus();
        data[ZAParamType.AccountConnectStatus] = tracker.GetAccountConnectAnalyticStats();
        data[ZAParamType.MetasDownloadStatus] = tracker.GetNext5WorldsStatus();
        data[ZAParamType.StickerHunt] = tracker.GetStickerHuntData();
        // Without launcher data the key is left out altogether, where the other parameters here
        // are set whatever their value. Whoever reads the reports must take a missing key as no
        // data.
        if (tracker.GetRainbowLauncherData() is { } launcher)
            data[ZAParamType.RainbowLauncher] = launcher;
        data[ZAParamType.Achievements] = tracker.GetAchievementsData();
        data[ZAParamType.TimedBoosters] = tracker.GetTimedBoosterData();
    }

    void AddWeeklyQuestParameters(OrderedDictionary<string, object?> data)
    {
        // Read once and used twice, so the list and its count agree within a report: three
        // missions in the list give a count of 3.
        var missions = tracker.GetWeeklyQuestMissionsCompletedList();
        data[ZAParamType.WeeklyQuestCurrentActivityStatus] = tracker.GetCurrentWeeklyQuestActivityState();
        data[ZAParamType.WeeklyQuestCurrentWeek] = tracker.GetCurrentWeeklyQuestWeek();
        data[ZAParamType.WeeklyQuestMissionsCompletedList] = missions;
        data[ZAParamType.WeeklyQuestMissionsCompletedCount] = missions.Count;
        data[ZAParamType.WeeklyQuestLifetimeMissionsCompleted] = tracker.GetLifetimeWeeklyQuestMissionsCompletedCount();
        data[ZAParamType.WeeklyQuestCurrentStarsProgress] = tracker.GetWeeklyQuestCurrentStarsProgress();
    }

    void AddRaceEventParameters(OrderedDictionary<string, object?> data)
    {
        // No condition stands before these, so the tracker is asked in every common report, also
        // when no race is on.
        data[ZAParamType.RaceEventActivityStatus] = tracker.GetRaceEventActivityStatus;
        data[ZAParamType.RaceEventScore] = tracker.GetRaceEventScore;
        data[ZAParamType.RaceEventPosition] = tracker.GetRaceEventCurrentPosition;
        data[ZAParamType.RaceEventLifetimeParticipated] = tracker.GetRaceEventLifetimePlayed;
        data[ZAParamType.RaceEventLifetimeWon] = tracker.GetRaceEventLifetimeWon;
        data[ZAParamType.RaceEventLifetimeLost] = tracker.GetRaceEventLosingStreak;
        data[ZAParamType.RaceEventGhostActive] = tracker.RaceEventGhostEnabled;
    }

    void AddBattlePassParameters(OrderedDictionary<string, object?> data)
    {
        // Kept in a variable because it is both reported and used to decide on the bank below;
        // both must speak of the same state.
        string status = tracker.GetBattlePassActivityStatus();
        data[ZAParamType.BattlePassActivityStatus] = status;
        data[ZAParamType.BattlePassCurrentCheckpoint] = tracker.GetBattlePassCheckpoint();
        // Looks for the words anywhere in the status, with case counting. The status text is thus
        // more than a label: renaming that part of it would silently take the bank's fill out of
        // the reports.
        if (status.Contains("gold_pass"))
            data[ZAParamType.BattlePassBonusBankFillPct] = tracker.GetBattlePassBankFillPct();
    }

    void AddPinataParameters(OrderedDictionary<string, object?> data)
    {
        // All of these are set whatever the state is, so the state has to be read together with
        // them to know whether progress and multipliers mean anything.
        data[ZAParamType.PinataCurrentState] = tracker.GetPinataState();
        data[ZAParamType.PinataOverallProgressPct] = tracker.GetPinataOverallProgressPct();
        data[ZAParamType.PinataCheckpointProgressPct] = tracker.GetPinataCheckpointProgressPct();
        data[ZAParamType.PinataCurrentCheckpoint] = tracker.GetPinataCheckpoint();
        data[ZAParamType.PinataCurrentTheme] = tracker.GetPinataTheme();
        data[ZAParamType.PinataCurrentMultiplier] = tracker.GetPinataCurrentMultiplier();
        data[ZAParamType.PinataRemoteMultiplier] = tracker.GetPinataRemoteMultiplier();
    }

    void AddTreasureQuestParameters(OrderedDictionary<string, object?> data)
    {
        // Set also for a player who has not joined, so the lifetime counts are in his reports too.
        data[ZAParamType.TreasureQuestState] = tracker.IsTreasureQuestJoined();
        data[ZAParamType.TreasureQuestCurrentStreak] = tracker.GetTreasureQuestCurrentStreak();
        data[ZAParamType.TreasureQuestLifetimeJoins] = tracker.GetTreasureQuestLifetimeJoins();
        data[ZAParamType.TreasureQuestLifetimeWins] = tracker.GetTreasureQuestLifetimeWins();
        data[ZAParamType.TreasureQuestJoinedStreak] = tracker.GetTreasureQuestJoinedStreak();
        data[ZAParamType.TreasureQuestWinStreak] = tracker.GetTreasureQuestWinStreak();
    }

    void AddDonutCrazeParameters(OrderedDictionary<string, object?> data)
    {
        // The stage, its progress and its slots are read one after another from the tracker, so
        // nothing may change the stage between these lines. They run in one go, without waiting
        // for anything.
        data[ZAParamType.DonutCrazeState] = tracker.GetDonutCrazeState();
        data[ZAParamType.DonutCrazeCurrentStage] = tracker.GetDonutCrazeStage();
        data[ZAParamType.DonutCrazeDonutsCount] = tracker.GetDonutCrazeDonuts();
        data[ZAParamType.DonutCrazeHighestStage] = tracker.GetDonutCrazeHighestStage();
        data[ZAParamType.DonutCrazeCurrentDonutsUsed] = tracker.GetDonutCrazeDonutsUsed();
        data[ZAParamType.DonutCrazeStageProgressPct] = tracker.GetDonutCrazeStageProgress();
        data[ZAParamType.DonutCrazeStageSlots] = tracker.GetDonutCrazeStageSlots();
    }

    /// <summary>
    /// AddCommonParameters does not call this, so the ranks are only in reports whose own builder
    /// adds them.
    /// </summary>
    void AddGlobalLeaderboardParameters(OrderedDictionary<string, object?> data)
    {
        data[ZAParamType.LeaderboardUserGlobalRank] = tracker.GetUserGlobalRank();
        data[ZAParamType.LeaderboardUserLocalRank] = tracker.GetUserLocalRank();
    }

    /// <summary>
    /// Left out of the common parameters like the ranks above. It has to be called before the text
    /// is made, and its keys then stand after those already set.
    /// </summary>
    void AddLeaguesParameters(OrderedDictionary<string, object?> data)
    {
        data[ZAParamType.LeaguesBestRank] = tracker.GetLeaguesBestRank();
        data[ZAParamType.LeaguesCurrentName] = tracker.GetLeaguesCurrentName();
        data[ZAParamType.LeaguesCurrentRank] = tracker.GetLeaguesCurrentRank();
        data[ZAParamType.LeaguesCurrentTrophiesCollected] = tracker.GetLeaguesTrophiesCollected();
        data[ZAParamType.LeaguesCurrentStatus] = tracker.GetLeaguesCurrentStatus();
        data[ZAParamType.LeaguesCurrentID] = tracker.GetLeaguesCurrentID();
        data[ZAParamType.LeaguesBestLeague] = tracker.GetLeaguesLifetimeBestLeague();
        data[ZAParamType.CurrentLeagueStartTime] = tracker.GetCurrentLeagueStartTime();
    }

    /// <summary>
    /// Also an extra group, for a builder to call by itself. Nothing here asks whether a streak is
    /// running; the state goes along to tell that.
    /// </summary>
    void AddStackStreakParameters(OrderedDictionary<string, object?> data)
    {
        data[ZAParamType.StackStreakState] = tracker.GetStackStreakState();
        data[ZAParamType.StackStreakCurrentCount] = tracker.GetCurrentStackStreakCount();
        data[ZAParamType.StackStreakLastPlayedDate] = tracker.LastStackStreakPlayedDate();
        data[ZAParamType.StackStreakLifetimeBestCount] = tracker.LifetimeStackStreakBestCount();
        data[ZAParamType.StackStreakAcceptLevel] = tracker.StackStreakAcceptLevel();
        data[ZAParamType.StackStreakCurrentDay] = tracker.StackStreakCurrentDay();
    }

    /// <summary>
    /// Splits the earnings by kind of advertisement, where the common parameters have only one
    /// total. The reports of showing, ending and collecting in this class add it.
    /// </summary>
    void AddRevenueParameters(OrderedDictionary<string, object?> data)
    {
        data[ZAParamType.TotalRvRevenue] = tracker.GetRvRevenue();
        data[ZAParamType.TotalInterRevenue] = tracker.GetInterRevenue();
        data[ZAParamType.TotalBannerRevenue] = tracker.GetBannerRevenue();
    }

    static void AddExternalAdditionalData(IReadOnlyDictionary<string, object?>? additionalData, OrderedDictionary<string, object?> data)
    {
        // Null is taken as an empty dictionary, so callers with nothing to add need no check.
        // TryAdd leaves a key alone that is already set: if both have a coin entry, that of the
        // report stays and the caller's is dropped without a word.
        foreach (var (key, value) in additionalData ?? new Dictionary<string, object?>())
            data.TryAdd(key, value);
    }

    /// <summary>The finished text with its own length, or nothing but that where it is longer than the publisher takes.</summary>
    JsonText ValidateAdditionalData(OrderedDictionary<string, object?> data)
    {
        // The last step, as the dictionary is not looked at again after this. Data needs at least
        // one entry, because the size is joined on with a comma.
        string text = Json.Write(data);
        // Holds the length of the text before this field is added, in characters and not in bytes.
        // It ends with the closing brace of the whole object, so it has to be the last piece in
        // both cases below.
        string size = $"\"{ZAParamType.AdditionalDataSize}\":{text.Length}}}";
        // A text exactly as long as the threshold still goes whole. With a threshold of 1000, a
        // text of 1001 characters is replaced by an object with just the full mark and the size
        // 1001. Where CanTrimData is false, the length does not matter. Otherwise the closing
        // brace is cut off and the size put in its place: a text of 7 characters keeps its first
        // 6, then come a comma, the size 7 and a new brace.
        return limit.CanTrimData && text.Length > limit.Threshold
            ? new($"{{\"{ZAParamType.EventPayloadFull}\":true,{size}")
            : new($"{text[..^1]},{size}");
    }
}
