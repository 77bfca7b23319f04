/*
 * Ties the weekly quest to the rest of the game. The constructor builds the quest system with its
 * debug actions, and Connect then hooks it to what the other contents offer: remote config,
 * rewards, notifications, analytics, level events and the main menu. From there control comes in
 * through those hooks: level events feed the missions, the menu starts and refreshes the week, and
 * the functions handed over read SaveData when they are called. The private members below Connect
 * answer such questions, and nearly all of them check IsFeatureActive first.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Level;
using TessaSort.LiveOps;
using static TessaSort.App.WeeklyQuestMissionType;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>What the player can do over many levels.</summary>
public sealed class QuestsContent
{
    const int OneDay = 24 * 60 * 60;

    readonly LevelContent _level;

    public QuestsContent(LevelContent level, Int currentLeague)
    {
        (_level, CurrentLeague) = (level, currentLeague);
        // Built here and not in Connect, because the debug actions below already take its methods.
        WeeklyQuestSystem = new(level.App, level.Economy.RewardManager, level.UserStats.CurrentLevelAttempts, CurrentLeague);
        var options = level.App.DebuggerOptions;
        options.CreateAction("DebugMissionStatus", WeeklyQuestSystem.DebugToggleMissionCardButton, category: "WeeklyQuest");
        options.CreateAction("DebugGoToNextWeek", WeeklyQuestSystem.DebugStartNextWeek, isCheating: true, "WeeklyQuest");
        options.CreateAction("DebugAllMissionsComplete", WeeklyQuestSystem.DebugCompleteAllMissions, isCheating: true, "WeeklyQuest");
    }

    /// <summary>The place of the player's league among all, for what depends on it.</summary>
    public Int CurrentLeague { get; }

    public WeeklyQuestSystem WeeklyQuestSystem { get; }

    public IRewardManager Rewards => _level.Economy.RewardManager;

    /// <summary>Nothing has come over the main menu by itself. What the player has opened there, such as the drawer, may lead here.</summary>
    public bool CanOpenView => _level.App.MainMenu.Queue.Shown is null;

    /// <summary>
    /// Call it once, after all five arguments exist. Most lines add a handler or an entry, so a
    /// second call would add them again and one merge would reach the quest system twice.
    /// </summary>
    public void Connect(
        RemoteContent remote,
        SpinWheelContent wheel,
        DailyRewardsContent gifts,
        LiveOpsSystem liveOps,
        AnalyticsContent analytics
    )
    {
        var (quest, menu) = (WeeklyQuestSystem, _level.App.MainMenu);
        LevelMissions.AddTo(quest, _level.BoosterSystem, wheel.SpinWheelData, gifts.Data);
        remote.FirebaseRemoteData.Add(quest.RemoteConfig);
        // Rewards of the feature are kept with the week's JSON, and quest.Settle is handed over
        // along with it.
        Rewards.AddRuns<WeeklyQuestSaveData>(quest.UserStateJson, Feature.WeeklyQuest, quest.Settle);
        remote.DeeplinkOfferSystem.Add("weeklyquest", () => quest.IsFeatureActive ? WeeklyQuestView.Create(this) : null);
        AddNotifications(remote);
        analytics.Tracker.Blocks.Add(ReadValues);
        _level.UserStats.Figures.Add(
            new(
                new Art("list"),
                StatsViewQuestsTxt,
                () => quest.LifetimeMissionsCompleted,
                nameof(PlayerCounts.LifetimeWeeklyQuestMissionsCompleted)
            )
        );
        quest.MissionCompleted += analytics.System.LogAchievement;

        WeeklyQuestEvents.MissionUpdated += quest.OnMissionUpdated;
        WeeklyQuestEvents.StacksMergedTogetherEvent += quest.OnStacksMerged;
        Cell.Merged += quest.OnCellMerged;
        GameState.LevelCompleted += quest.LevelCompleted;
        GameState.LevelFailStarted += quest.LevelFailStart;
        GameState.LevelFailed += _ => quest.LevelFailed();
        // A level that is given up counts as a failed one, and so does a restart of the game
        // below.
        GameState.Abandoned += _ => quest.LevelFailed();
        GameState.LevelRevived += quest.LevelRevived;
        LevelContinueOnRelaunchConfig.GameRestarted += quest.LevelFailed;

        // The same call serves opening and refilling, so MainMenuInit has to bear being called
        // many times.
        menu.Opening += _ => quest.MainMenuInit();
        menu.Refilling += quest.MainMenuInit;
        // The first menu may open before anybody knows what time it is.
        remote.ServerTimeSystem.ServerTimeInitialised.Handler += () =>
        {
            // With a menu that is not filled yet there is nothing to do, as Opening will call
            // MainMenuInit later.
            if (menu.IsFilled)
                quest.MainMenuInit();
        };
        menu.Add(MainMenuSide.Left, () => quest.IsFeatureActive ? new WeeklyQuestButton(this) : null);
        // Who has finished his first one is shown what it is good for.
        menu.Add(MainMenuPlace.LiveOps, _ => menu.Show(() => CanShowByItself && liveOps.TryInvite() ? WeeklyQuestView.Create(this) : null));
        // Null when no mission fits the level, and then there is no card.
        _level.MakeQuestCard = () => quest.GetLevelMission() is { } mission ? new GoalHudWeeklyQuestCard(quest, mission) : null;
        // GetStreak gives the larger of the running count and the streak kept from before a fail:
        // with 0 and 3 it says "x3". With 0 and 0, or with no streak mission in progress, it gives
        // an empty text.
        _level.EventsWithFailPenalty.Add(new(static () => MissionToys.Flame, GetStreak));
    }

    /// <summary>
    /// Seconds until the first moment after the expiry time: with an expiry at 1000 and the time at
    /// 400 it is 601. The result is negative once that moment has passed.
    /// </summary>
    int UntilNextWeek => WeeklyQuestSystem.SaveData.ExpiryTime + 1 - ServerTime.NowEpoch;

    // He has reached one, and not opened it.
    bool HasChest =>
        WeeklyQuestSystem.IsFeatureActive && WeeklyQuestSystem.GetCurrentWeekRewards().Any(WeeklyQuestSystem.SaveData.IsPending);

    /// <summary>
    /// Asked before liveOps.TryInvite, so that no invitation is tried for when there is nothing to
    /// claim.
    /// </summary>
    bool CanShowByItself => WeeklyQuestSystem.IsFeatureActive && WeeklyQuestSystem.SaveData is { IsFirstRun: true, ClaimsCount: > 0 };

    void AddNotifications(RemoteContent remote)
    {
        // The delay is worked out anew at each call: 86400 seconds while a reached chest is
        // unopened, otherwise NEVER.
        remote.LocalNotification.Add(
            new(9, "weekly_quest_rewards", () => HasChest ? OneDay : MobileNotification.NEVER)
            {
                Lines = static () => [(LocalNotificationsOpenChest, LocalNotificationsDontMissWeeklyQuestReward.With("🎁"))],
                Opened = OpenWeeklyQuest,
            }
        );
        remote.LocalNotification.Add(
            new(10, "weekly_quest_new_week", () => WeeklyQuestSystem.IsFeatureActive ? UntilNextWeek : MobileNotification.NEVER)
            {
                Lines = static () => [(LocalNotificationsNewQuestReady, LocalNotificationsNewQuestReadyComeAndGrab.With("📝"))],
                Opened = OpenWeeklyQuest,
            }
        );

        // In the main menu: a level goes on first.
        bool OpenWeeklyQuest()
        {
            // The name must stay the one that Connect gave to the offer. That offer yields no view
            // while the feature is off.
            remote.DeeplinkOfferSystem.Open("weeklyquest");
            return true;
        }
    }

    // What he would lose with a level.
    string GetStreak() =>
        WeeklyQuestSystem.IsFeatureActive
        && WeeklyQuestSystem.SaveData is var run
        && run.Find(LevelCompletionStreak) is { IsInProgress: true } mission
        && Math.Max(mission.CollectedCount, run.StreakBeforeFail) is > 0 and var streak
            ? $"x{streak}"
            : "";

    /// <summary>
    /// Makes a new snapshot at each call. A mission is listed as completed as soon as it is no
    /// longer in progress, and a week counts as touched when it has missions and is not new.
    /// </summary>
    WeeklyQuestValues ReadValues()
    {
        var run = WeeklyQuestSystem.SaveData;
        return new()
        {
            HasInteracted = run.WeekUserData.Count > 0 && !run.IsNewQuest,
            Week = run.Week,
            MissionsCompleted =
            [
                .. run.WeekUserData.Where(static mission => !mission.IsInProgress).Select(static mission => mission.MissionId),
            ],
            LifetimeMissionsCompleted = WeeklyQuestSystem.LifetimeMissionsCompleted,
            StarsProgress = run.StarsProgress,
        };
    }
}
