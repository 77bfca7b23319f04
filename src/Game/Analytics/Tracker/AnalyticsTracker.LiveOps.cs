/*
 * Answers what reports ask about live events, leagues, quests and leaderboards. Each getter
 * fetches a block of values from Blocks, often through a private property, and returns one value
 * of it or the whole block. The properties ask Blocks again at every use, so this code holds no
 * copy that could grow stale and needs no order of calls. Most values pass through unchanged;
 * Joined and Activity turn flags into the words that reports carry.
 */
namespace TessaSort.Analytics;

/// <summary>What reports say of events, and of the player among others.</summary>
public sealed partial class AnalyticsTracker
{
    public int GetRaceEventScore => Race.Score;

    public int GetRaceEventCurrentPosition => Race.Position;

    public int GetRaceEventLifetimePlayed => Race.LifetimePlayed;

    public int GetRaceEventLifetimeWon => Race.LifetimeWon;

    public int GetRaceEventLosingStreak => Race.LosingStreak;

    /// <summary>
    /// Sends a word where RaceEventGhostEnabled sends a plain bool, so the two cannot be compared
    /// alike by whoever reads the reports.
    /// </summary>
    public string GetRaceEventActivityStatus => Activity(Race.IsActive);

    public bool RaceEventGhostEnabled => Race.IsGhostEnabled;

    /// <summary>
    /// Not cached: two getters called one after the other each fetch the block anew, and so may see
    /// different states if it is replaced between them.
    /// </summary>
    LeaguesValues Leagues => Blocks.Get<LeaguesValues>();

    StackStreakValues StackStreak => Blocks.Get<StackStreakValues>();

    WeeklyQuestValues WeeklyQuest => Blocks.Get<WeeklyQuestValues>();

    RaceEventValues Race => Blocks.Get<RaceEventValues>();

    BattlePassValues BattlePass => Blocks.Get<BattlePassValues>();

    PinataValues Pinata => Blocks.Get<PinataValues>();

    LeaderboardValues Leaderboard => Blocks.Get<LeaderboardValues>();

    TreasureQuestValues TreasureQuest => Blocks.Get<TreasureQuestValues>();

    DonutCrazeValues DonutCraze => Blocks.Get<DonutCrazeValues>();

    LiveOpsValues LiveOps => Blocks.Get<LiveOpsValues>();

    /// <summary>The events in the main menu.</summary>
    public string[] GetRightSideIcons() => LiveOps.ActiveIcons;

    public IReadOnlyList<string> GetAvailableCollectionsDeals() => Blocks.Get<CollectionsDealsValues>().Available;

    public int GetLeaguesTrophiesCollected() => Leagues.Trophies;

    public int GetLeaguesCurrentRank() => Leagues.Rank;

    public string GetLeaguesCurrentName() => Leagues.Name;

    public int GetLeaguesBestRank() => Leagues.BestRank;

    public string GetLeaguesCurrentStatus() => Leagues.Status;

    public string GetLeaguesCurrentID() => Leagues.Id;

    public int GetLeaguesLifetimeBestLeague() => Leagues.BestLeague;

    public string GetCurrentLeagueStartTime() => Leagues.StartTime;

    /// <summary>
    /// Built from the active flag alone; the count plays no part, so an active streak of 0 is still
    /// "Joined".
    /// </summary>
    public string GetStackStreakState() => Joined(StackStreak.IsActive);

    public int GetCurrentStackStreakCount() => StackStreak.Count;

    public int LifetimeStackStreakBestCount() => StackStreak.LifetimeBestCount;

    public string LastStackStreakPlayedDate() => StackStreak.LastPlayedDate;

    /// <summary>
    /// The value is the level at which the streak was last played, whatever the method's name
    /// suggests.
    /// </summary>
    public int StackStreakAcceptLevel() => StackStreak.LastPlayedLevel;

    public int StackStreakCurrentDay() => StackStreak.CurrentDay;

    public bool HasUserInteractedWeeklyQuest() => WeeklyQuest.HasInteracted;

    /// <summary>
    /// Rests on whether the player has opened the quest, not on whether the quest is running. It is
    /// the same flag as HasUserInteractedWeeklyQuest, as a word, and GetCurrentWeeklyQuestWeek
    /// gives -1 exactly when this says "inactive".
    /// </summary>
    public string GetCurrentWeeklyQuestActivityState() => Activity(WeeklyQuest.HasInteracted);

    /// <summary>-1 for a player who has never opened it.</summary>
    public int GetCurrentWeeklyQuestWeek() => WeeklyQuest is { HasInteracted: true, Week: var week } ? week : -1;

    public IReadOnlyList<int> GetWeeklyQuestMissionsCompletedList() => WeeklyQuest.MissionsCompleted;

    /// <summary>
    /// A number stored by itself, not the length of the list above, so the two need not agree.
    /// </summary>
    public int GetLifetimeWeeklyQuestMissionsCompletedCount() => WeeklyQuest.LifetimeMissionsCompleted;

    public int GetWeeklyQuestCurrentStarsProgress() => WeeklyQuest.StarsProgress;

    /// <summary>
    /// The block supplies this text itself; it does not go through Activity, so its words are not
    /// bound to "active" and "inactive".
    /// </summary>
    public string GetBattlePassActivityStatus() => BattlePass.Status;

    public int GetBattlePassBankFillPct() => BattlePass.BankFillPct;

    public int GetBattlePassCheckpoint() => BattlePass.Checkpoint;

    public string GetPinataState() => Joined(Pinata.IsActive);

    public int GetPinataOverallProgressPct() => Pinata.OverallProgressPct;

    public int GetPinataCheckpointProgressPct() => Pinata.CheckpointProgressPct;

    public int GetPinataCheckpoint() => Pinata.Checkpoint;

    public string GetPinataTheme() => Pinata.Theme;

    public int GetPinataRemoteMultiplier() => Pinata.RemoteMultiplier;

    public int GetPinataCurrentMultiplier() => Pinata.CurrentMultiplier;

    public int GetUserGlobalRank() => Leaderboard.GlobalRank;

    public int GetUserLocalRank() => Leaderboard.LocalRank;

    /// <summary>
    /// Gives "Joined" or "Not Joined" in spite of its name, so it cannot stand as a condition.
    /// </summary>
    public string IsTreasureQuestJoined() => Joined(TreasureQuest.IsActive);

    public int GetTreasureQuestLifetimeWins() => TreasureQuest.LifetimeWins;

    public int GetTreasureQuestLifetimeJoins() => TreasureQuest.LifetimeJoins;

    public int GetTreasureQuestCurrentStreak() => TreasureQuest.CurrentStreak;

    public int GetTreasureQuestJoinedStreak() => TreasureQuest.JoinedStreak;

    public int GetTreasureQuestWinStreak() => TreasureQuest.WinStreak;

    public string GetDonutCrazeState() => Joined(DonutCraze.IsActive);

    public int GetDonutCrazeStage() => DonutCraze.Stage;

    public int GetDonutCrazeDonuts() => DonutCraze.Donuts;

    public int GetDonutCrazeDonutsUsed() => DonutCraze.DonutsUsed;

    public int GetDonutCrazeHighestStage() => DonutCraze.HighestStage;

    public int GetDonutCrazeStageProgress() => DonutCraze.StageProgress;

    public int GetDonutCrazeStageSlots() => DonutCraze.StageSlots;

    /// <summary>
    /// Uses Get, and its type promises a value; GetRainbowLauncherData uses Find instead because
    /// its event may be unknown, and its callers must expect null.
    /// </summary>
    public StickerHuntAnalyticsData GetStickerHuntData() => Blocks.Get<StickerHuntAnalyticsData>();

    /// <summary>None where the event is unknown.</summary>
    public RainbowLauncherAnalyticsData? GetRainbowLauncherData() => Blocks.Find<RainbowLauncherAnalyticsData>();

    public AnalyticsCollectionsStatus GetCollectionsStatus() => Blocks.Get<AnalyticsCollectionsStatus>();

    public AnalyticsSpecialMetaStatus GetSpecialMetaStatus() => Blocks.Get<AnalyticsSpecialMetaStatus>();

    public AnalyticsArcheryEventStatus GetArcheryEventStatus() => Blocks.Get<AnalyticsArcheryEventStatus>();

    public AnalyticsAchievementsStatus GetAchievementsData() => Blocks.Get<AnalyticsAchievementsStatus>();

    /// <summary>
    /// These words go out as values, so a change of spelling or capitals here changes the reports
    /// of the stack streak, the piñata, the treasure quest and the donut event at once.
    /// </summary>
    static string Joined(bool isActive) => isActive ? "Joined" : "Not Joined";

    /// <summary>
    /// Shared by the race and the weekly quest, in small letters unlike Joined; swapping one helper
    /// for the other would change what reports say.
    /// </summary>
    static string Activity(bool isActive) => isActive ? "active" : "inactive";
}
