using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Storage;
using static TessaSort.App.WeeklyQuestMissionSubType;
using static TessaSort.App.WeeklyQuestMissionType;

namespace TessaSort.Quests;

public delegate void WeeklyQuestAchievementDelegate(string achievementName, string achievementId, IReadOnlyList<IAPReward> rewardNames);

/// <summary>
/// Six missions for seven days that begin when the player first comes. Finished ones bring stars at his tap, and stars open chests. What he has
/// reached and not taken when a week is over comes to him with the next one.
/// </summary>
/// <param name="levelAttempts">How often the player has tried the level in which he is.</param>
/// <param name="currentLeague">The missions of some leagues ask for more.</param>
public sealed class WeeklyQuestSystem(AppContent app, IRewardManager rewards, Int levelAttempts, Int currentLeague)
{
    public const int DAY_TIME_SECONDS = 86_400;

    const int WeekTimeSeconds = 7 * DAY_TIME_SECONDS;
    const string Tag = "WeeklyQuestSystem";

    static readonly WeeklyQuestMissionKind Unknown = new(LocalizationKeywords.WeeklyQuestCompleteTask, static () => Stars.Plain);

    // In a level the player sees only what he can do there.
    static readonly WeeklyQuestMissionType[] LevelTypes =
    [
        CollectHexTiles,
        UseBooster,
        CollectCoins,
        MergeStack,
        LevelCompletionStreak,
        CompleteLevel,
        UsePlayOn,
        UseFeature,
        UnlockLockedSlots,
        MergeStacksTogether,
    ];

    static readonly WeeklyQuestMissionSubType[] LevelSubTypes =
    [
        WeeklyQuestMissionSubType.None,
        Any,
        Hammer,
        Swap,
        Refresh,
        Red,
        Blue,
        Purple,
    ];

    readonly Dictionary<(WeeklyQuestMissionType, WeeklyQuestMissionSubType), WeeklyQuestMissionKind> _kinds = [];

    /// <summary>A mission is done, and has yet to be taken.</summary>
    public event WeeklyQuestAchievementDelegate? MissionCompleted;

    public WeeklyQuestRemoteConfig RemoteConfig { get; } = new();

    public WeeklyQuestMissionsList MissionsList { get; } = new("WeeklyQuestMissions");

    public WeeklyQuestMissionsList OldMissionsList { get; } = new("WeeklyQuestOldMissions");

    public WeeklyQuestMissionValidation MissionValidation { get; init; } = new();

    /// <summary>A <see cref="WeeklyQuestSaveData"/>.</summary>
    public DBString UserStateJson { get; } = new("WeeklyQuestUserState", DBCollection.LiveoOps) { Join = Join.Run };

    /// <summary>Missions of all weeks together.</summary>
    public DBInt LifetimeMissionsCompleted { get; } =
        new("LifetimeWeeklyQuestMissionsCompletedCount", DBCollection.UserState) { Join = Join.Count };

    /// <summary>A copy of the player's week.</summary>
    public WeeklyQuestSaveData SaveData => UserStateJson.Read<WeeklyQuestSaveData>();

    /// <summary>The player has missions.</summary>
    public bool IsFeatureActive => IsOn && SaveData.WeekUserData.Count > 0;

    /// <summary>For developers: a tap on a mission advances it.</summary>
    public bool IsButtonCardDebugEnabled { get; private set; }

    QuestRemoteRewardData UsualRewards =>
        field ??= Json.Read<QuestRemoteRewardData>(File.ReadAllText(Assets.PathOf("quests/WeeklyQuestRewards.json")));

    bool IsOn => RemoteConfig.IsEnabled && RemoteConfig.Data.HasLevel(app.Level);

    /// <summary>A feature says what its missions are. Until then nobody can do them.</summary>
    public void Add(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType, WeeklyQuestMissionKind kind) =>
        _kinds.Add((type, subType), kind);

    /// <summary>Some feature reports for such missions.</summary>
    public bool Knows(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType) => _kinds.ContainsKey((type, subType));

    /// <summary>The player is in the main menu, and it is known what he has.</summary>
    public void MainMenuInit()
    {
        // Whoever has set his clock wins and loses nothing by it.
        if (!ServerTime.Look())
            return;
        if (!IsOn)
        {
            PayOut();
            return;
        }
        // What he has begun since counts.
        if (WeeklyQuestMigration.TakeOver(OldMissionsList, UsualRewards, rewards) is { } old && old.Run > SaveData.Run)
            UserStateJson.Write(old);
        int left = SaveData.ExpiryTime - ServerTime.NowEpoch;
        if (left < 0)
            StartNewQuest();
        else if (left > WeekTimeSeconds && !ServerTime.IsInDoubt)
            // The clock was ahead when it began.
            Change(static run => run.ExpiryTime = ServerTime.NowEpoch + WeekTimeSeconds);
        LoggedIn();
        CheckGamePlayTime();
    }

    public void OnMissionUpdated(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType, int count) =>
        Update(run => run.WeekUserData.Find(mission => mission.Fits(type, subType)), mission => mission.CollectedCount + count);

    /// <summary>Some stacks were cleared at the same moment.</summary>
    public void OnStacksMerged(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType, int count)
    {
        if (count > 0)
            Update(
                run => run.Find(MergeStacksTogether) is { } mission && count >= mission.RequiredCount ? mission : null,
                static mission => mission.RequiredCount
            );
    }

    /// <summary>So many tiles of a colour were cleared.</summary>
    public void OnCellMerged(Cell? cell, HexType type, int count)
    {
        // Colours have the same names there. Those without a mission of their own have none.
        Enum.TryParse($"{type}", out WeeklyQuestMissionSubType color);
        OnMissionUpdated(CollectHexTiles, color, count);
        Update(
            run => run.Find(MergeStack) is { } mission && count >= mission.RequiredCount ? mission : null,
            mission => mission.CollectedCount + count
        );
    }

    public void LevelCompleted()
    {
        OnMissionUpdated(CompleteLevel, WeeklyQuestMissionSubType.None, 1);
        if (levelAttempts == 1)
            OnMissionUpdated(LevelCompleteInOneAttempt, WeeklyQuestMissionSubType.None, 1);
        OnMissionUpdated(LevelCompletionStreak, WeeklyQuestMissionSubType.None, 1);
    }

    /// <summary>A level is lost, but the player may still go on.</summary>
    public void LevelFailStart()
    {
        if (SaveData.Find(LevelCompletionStreak) is { IsInProgress: true })
            Change(static run =>
            {
                var streak = run.Find(LevelCompletionStreak)!;
                (run.StreakBeforeFail, streak.CollectedCount) = (streak.CollectedCount, 0);
            });
    }

    /// <summary>It is lost for good. Nothing is left to be restored, nor to be lost with the next one.</summary>
    public void LevelFailed()
    {
        LevelFailStart();
        if (SaveData.StreakBeforeFail > 0)
            Change(static run => run.StreakBeforeFail = 0);
    }

    public void LevelRevived()
    {
        if (SaveData is { StreakBeforeFail: > 0 } && SaveData.Find(LevelCompletionStreak) is { IsInProgress: true })
            Change(static run => (run.Find(LevelCompletionStreak)!.CollectedCount, run.StreakBeforeFail) = (run.StreakBeforeFail, 0));
        OnMissionUpdated(UsePlayOn, WeeklyQuestMissionSubType.None, 1);
    }

    /// <summary>Time goes by while nothing happens, so whoever shows the missions asks for this now and then.</summary>
    public void CheckGamePlayTime()
    {
        if (SaveData.Find(GameplayTime) is not { IsInProgress: true } before)
            return;
        int played = app.TotalAppTime.GetValue() - SaveData.QuestStartTimeInApp - before.TimesCompleted * before.RequiredCount;
        // A minute is the least that anybody sees of it.
        if (played >= before.RequiredCount || played / 60 > before.CollectedCount / 60)
            Update(static run => run.Find(GameplayTime), _ => played);
    }

    /// <summary>The player takes the stars of a finished mission.</summary>
    /// <returns>False when there is nothing to take.</returns>
    public bool CardClaimed(int missionId)
    {
        if (SaveData.WeekUserData.Find(mission => mission.MissionId == missionId) is not { CurrentState: WeeklyQuestMissionState.Claim })
            return false;
        Change(run =>
        {
            var mission = run.WeekUserData.Find(mission => mission.MissionId == missionId)!;
            (mission.CurrentState, mission.FillBarProgress) = (WeeklyQuestMissionState.Completed, mission.Progress);
            run.Advance();
        });
        return true;
    }

    /// <summary>The chests of the week, with what is in them for the player now.</summary>
    public IReadOnlyList<WeeklyQuestReward> GetCurrentWeekRewards() =>
        SaveData.Rewards.GetRewardsList(rewards.CanGiveCardPacks(Feature.WeeklyQuest));

    /// <summary>The player gets what is in a chest that he has reached.</summary>
    /// <returns>It is his, and yet to be shown; null when he has it already, or has not come so far.</returns>
    public RewardOptions? ClaimRewards(WeeklyQuestReward chest)
    {
        var run = SaveData;
        if (!run.IsPending(chest))
            return null;
        var look = new RewardOptions(Feature.WeeklyQuest)
        {
            Placement =
                $"weekly_quest_chest_{GetCurrentWeekRewards().Count(other => other.RewardAtStarsCount <= chest.RewardAtStarsCount)}",
            AnimationType = RewardAnimationType.Chest,
        };
        return rewards.Take(UserStateJson, run, look, [StepOf(chest)]);
    }

    /// <summary>What a week owes that is over.</summary>
    public IReadOnlyList<OwedStep> Settle(WeeklyQuestSaveData run)
    {
        run.TakeStars();
        return [.. run.Rewards.GetRewardsList(rewards.CanGiveCardPacks(Feature.WeeklyQuest)).Where(run.IsPending).Select(StepOf)];
    }

    /// <summary>The mission that the player is most likely to finish in his level.</summary>
    public WeeklyQuestMissionSaveData? GetLevelMission() =>
        IsFeatureActive
            ? SaveData
                .WeekUserData.Where(mission =>
                    mission.IsInProgress
                    && LevelTypes.Contains(mission.MissionType)
                    && LevelSubTypes.Contains(mission.MissionSubType)
                    && IsUnlocked(mission)
                )
                .MaxBy(static mission => (float)mission.Progress / mission.Goal)
            : null;

    public int GetUnlockLevel(WeeklyQuestMissionSaveData mission)
    {
        int level = 0;
        KindOf(mission).UnlockLevel.Tell(ask => level = ask());
        return level;
    }

    public bool IsUnlocked(WeeklyQuestMissionSaveData mission) => app.Level >= GetUnlockLevel(mission);

    public string GetDescription(WeeklyQuestMissionSaveData mission) =>
        WeeklyQuestMissionDescriptions.GetFinalText(
            LocalizeString.Get(KindOf(mission).Description),
            mission.MissionType,
            mission.MissionSubType,
            mission.RequiredCount,
            mission.TimesRequired
        );

    public Picture GetMissionSprite(WeeklyQuestMissionSaveData mission) => KindOf(mission).Icon();

    /// <summary>The player sees his missions.</summary>
    public void ViewOpened()
    {
        if (SaveData is { IsNewQuest: true } or { IsFirstRun: true })
            Change(static run => run.IsNewQuest = run.IsFirstRun = false);
    }

    /// <summary>He has seen how far a mission is.</summary>
    public void CardsUpdated(int missionId, int progress) =>
        Change(run => run.WeekUserData.Find(mission => mission.MissionId == missionId)?.FillBarProgress = progress);

    public void DebugToggleMissionCardButton()
    {
        IsButtonCardDebugEnabled = !IsButtonCardDebugEnabled;
        Log.Error(Tag, $"Weekly quest card debugger enabled: {IsButtonCardDebugEnabled}");
    }

    /// <summary>The next main menu begins another week.</summary>
    public void DebugStartNextWeek() => Change(static run => run.ExpiryTime = 0);

    public void DebugCompleteAllMissions()
    {
        foreach (var mission in SaveData.WeekUserData.Where(static mission => mission.IsInProgress))
            for (int times = mission.TimesCompleted; times < mission.TimesRequired; times++)
                Update(
                    run => run.WeekUserData.Find(other => other.MissionId == mission.MissionId),
                    static mission => mission.RequiredCount
                );
    }

    static OwedStep StepOf(WeeklyQuestReward chest) =>
        new(WeeklyQuestSaveData.NameOf(chest), LiveOpsRewardData.GetRewardList(chest.Reward));

    void Change(Action<WeeklyQuestSaveData> change) => UserStateJson.Change(change);

    WeeklyQuestMissionKind KindOf(WeeklyQuestMissionSaveData mission) =>
        _kinds.GetValueOrDefault((mission.MissionType, mission.MissionSubType), Unknown);

    void Update(Func<WeeklyQuestSaveData, WeeklyQuestMissionSaveData?> find, Func<WeeklyQuestMissionSaveData, int> collect)
    {
        var run = SaveData;
        if (find(run) is not { IsInProgress: true } mission)
            return;
        mission.Collect(collect(mission));
        run.Advance();
        UserStateJson.Write(run);
        if (mission.IsInProgress)
            return;
        LifetimeMissionsCompleted.ApplyChange(1);
        var owed = GetCurrentWeekRewards().FirstOrDefault(run.IsPending);
        MissionCompleted.Tell(listener =>
            listener("weekly_quest", $"{mission.MissionId}", LiveOpsRewardData.GetRewardList(owed?.Reward ?? []))
        );
        if (run.IsWeekComplete)
            foreach (var key in AchievementFamily.Of(AchievementKey.QuestConquerorI).Keys)
                AchievementEvents.ReportAchievementProgress(key, 1);
    }

    void StartNewQuest()
    {
        PayOut();
        var last = SaveData;
        var catalog = RemoteConfig.Data.NewMissionsEnabled ? MissionsList : OldMissionsList;
        if (catalog.MissionsList.Count == 0)
            return;
        int week = catalog.FindWeek(last.Week + 1, app.Level);
        UserStateJson.Write(
            new WeeklyQuestSaveData
            {
                // On whatever device he begins it, it is the same one.
                Run = last.Run + 1,
                Week = week,
                WeekUserData = [.. catalog.GetWeekData(week).WeekMissionData.Select(Begin)],
                Rewards = RewardsOf(week % MissionsList.MissionsList.Count),
                QuestStartTimeInApp = app.TotalAppTime,
                ExpiryTime = ServerTime.NowEpoch + WeekTimeSeconds,
                IsFirstRun = last.IsFirstRun,
            }
        );
        app.MainMenu.Refill();
    }

    WeeklyQuestMissionSaveData Begin(WeeklyQuestMissionData mission)
    {
        if (!_kinds.TryGetValue((mission.MissionType, mission.MissionSubType), out var kind) || !IsAvailable(kind))
            mission = MissionValidation.MissionsList.FirstOrDefault(other => other.MissionId == mission.MissionId) ?? mission;
        int target =
            mission.CountRequired > 0
                ? mission.CountRequired
                : MissionValidation.GetTargetForMission((WeeklyQuestMissionSubType)mission.CountRequired, currentLeague);
        if (target < 1)
            Log.Error(Tag, $"Nobody knows how much mission {mission.MissionId} asks for in league {currentLeague}.");
        return new()
        {
            RequiredCount = Math.Max(1, target),
            TimesRequired = Math.Max(1, mission.TimesRequiredToComplete),
            MissionId = mission.MissionId,
            StarsCount = mission.StarsCount,
            MissionType = mission.MissionType,
            MissionSubType = mission.MissionSubType,
        };
    }

    static bool IsAvailable(WeeklyQuestMissionKind kind)
    {
        bool isAvailable = false;
        kind.IsAvailable.Tell(ask => isAvailable = ask());
        return isAvailable;
    }

    QuestRemoteRewardData RewardsOf(int week)
    {
        var remote = RemoteConfig.Data.RewardsData;
        if (remote.Count > MissionsList.MissionsList.Count || remote.Exists(static chests => !chests.IsUsable))
            Log.Error(Tag, "There are chests from afar without a week, or without anything in them. They do not count.");
        return remote.ElementAtOrDefault(week) is { IsUsable: true } chests ? chests : UsualRewards;
    }

    // What the player has reached is his, whether he has tapped it or not.
    public void PayOut()
    {
        if (SaveData.ClaimsCount > 0)
            Change(static run => run.TakeStars());
        foreach (var chest in GetCurrentWeekRewards())
            ClaimRewards(chest);
    }

    // Who was here yesterday, too, plays on in a row.
    void LoggedIn()
    {
        int today = ServerTime.Now.Date.ToEpoch();
        int days = (today - SaveData.LastLoginDate) / DAY_TIME_SECONDS;
        if (days == 0)
            return;
        Change(run =>
        {
            run.LastLoginDate = today;
            if (days != 1 && run.Find(PlaytimeStreak) is { IsInProgress: true } streak)
                streak.CollectedCount = 1;
        });
        if (days == 1)
            OnMissionUpdated(PlaytimeStreak, WeeklyQuestMissionSubType.None, 1);
    }
}
