using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Quests;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// The donut craze. Won levels bring donuts, and with them the player guesses the order of a box, row by row. <see cref="DonutCrazeSaveData"/>
/// has the rules. What a row has come to is kept in the frame in which its last donut is laid; screens only show it.
/// </summary>
public sealed class DonutCrazeSystem(LiveOpsSystem events, LevelContent level)
    : AGameEventSystem<DonutCrazeRemoteData, DonutCrazeSaveData>(
        events,
        level.Economy,
        new DonutCrazeRemoteConfig(),
        new("DonutCrazeUserState", DBCollection.LiveoOps) { Join = Join.Run }
    )
{
    const string Category = "DonutCraze";

    // What the event owes for donuts that were left. All else it owes for boxes.
    const string Leftover = "donut_craze_chest";

    int _gain;

    public override GameEventType Type => GameEventType.DonutCraze;

    public override GameEventLook Look { get; } =
        new(donutcraze, DonutCrazeInviteViewDescriptionText, RewardTypes.Donuts.Icon, Color.Rgb(0xFFB0CF));

    /// <summary>Its ring fills with donuts, until there are enough for a row.</summary>
    public override GameEventStanding Standing
    {
        get
        {
            if (!IsActive)
                return base.Standing;
            var run = UserData;
            return base.Standing with
            {
                Collected = run.CollectedDonuts,
                Value = run.HasCompletedAllStages ? 0 : run.DonutsLeft,
                Most = run.HasCompletedAllStages ? 0 : run.DonutsToSpawn,
                Next = run.HasCompletedAllStages ? null : RewardsOf(run.CurrentLevel).FirstOrDefault(),
                Waiting = run.HasEnoughDonutsForStage ? run.DonutsCount : 0,
                Reached = run.CurrentLevel - 1,
                Steps = run.Rules.RemoteStageData.Count,
            };
        }
    }

    public override IReadOnlyList<IAPReward> Prizes =>
        Sum(Enumerable.Range(1, Rules.RemoteStageData.Count).Reverse().Select(stage => RewardOf(Rules, stage)));

    // Who has donuts left when it is over may still lay them, or gets something for them.
    public override bool IsOwing => base.IsOwing || HasStateTimeExpired && UserData is { DonutsLeft: > 0, CollectedDonuts: > 0 };

    /// <summary>The player has seen how it is played.</summary>
    public DBBool DonutCrazeTutorialSeen { get; } = new("DonutCrazeTutorialSeen", DBCollection.UserState) { Join = Join.Record };

    /// <summary>The most boxes that he has filled in a run.</summary>
    public DBInt LifetimeHighestStage { get; } = new("DonutCrazeLifetimeHighestStage", DBCollection.UserState) { Join = Join.Record };

    /// <summary>Developers see which donut belongs where, as far as that is decided.</summary>
    public Bool ShowSolution { get; } = new();

    public bool HasCompletedAllStages => UserData.HasCompletedAllStages;

    /// <summary>A won level counts more than at first.</summary>
    public bool IsRVMultiplierActive => Math.Max(UserData.MultiplierIndex, UserData.PreviousMultiplier) > 0;

    /// <summary>Boxes that he has filled and not been paid for.</summary>
    public IReadOnlyList<string> OwedStages => [.. UserData.Owed.Keys.Where(static name => name != Leftover)];

    protected override Feature Feature => Feature.DonutCraze;

    static Random Random => Statics.Device.World.Random;

    /// <summary>What a box of the player's run brings; the first one is 1.</summary>
    public IReadOnlyList<IAPReward> RewardsOf(int stage) =>
        level.Economy.RewardManager.GetGift(LiveOpsRewardData.GetRewardList(RewardOf(UserData.Rules, stage)), Feature);

    /// <summary>The player lays a donut. If it fills the row, that is judged at once, and what it has won is his.</summary>
    /// <returns>Its place, or -1 when it stays where it is.</returns>
    public (int Place, DonutCrazeVerdict Verdict) PiecePlaced(int type)
    {
        int place = DonutCrazeSaveData.None;
        var verdict = DonutCrazeVerdict.Open;
        Change(run =>
        {
            place = run.PiecePlaced(type, Random, isTutorial: !DonutCrazeTutorialSeen);
            if (place < 0)
                return;
            run.Progress++;
            verdict = run.CheckForCompletion();
            if (verdict == DonutCrazeVerdict.Solved)
                StageCompleted(run);
        });
        // Whatever his first row was, he knows now what rows are.
        if (verdict != DonutCrazeVerdict.Open)
            DonutCrazeTutorialSeen.SetValue(true);
        if (verdict == DonutCrazeVerdict.Solved)
            ReportStage();
        return (place, verdict);
    }

    /// <summary>He takes a donut back from the row.</summary>
    /// <returns>False when it stays there.</returns>
    public bool PieceReturned(int type)
    {
        bool isReturned = false;
        if (DonutCrazeTutorialSeen)
            Change(run =>
            {
                isReturned = run.PieceReturned(type);
                run.Progress += isReturned ? 1 : 0;
            });
        return isReturned;
    }

    public void GiveDonuts(int amount) =>
        Change(run =>
        {
            run.DonutsCount += amount;
            run.CollectedDonuts += amount;
            run.Progress += amount;
        });

    public override void GiveMultiplier()
    {
        base.GiveMultiplier();
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.DonutCraze, WeeklyQuestMissionSubType.DonutCrazeMultiplier, 1);
    }

    /// <summary>Donuts that were left have become a booster, which he takes now.</summary>
    /// <returns>What shows it, or nothing when there is nothing to take.</returns>
    public UIView? ConvertDonutsIntoFinalReward()
    {
        // Who has finished it needs no way in any more.
        level.App.MainMenu.Refill();
        if (!UserData.Owed.ContainsKey(Leftover))
            return null;
        _ = Take(new RewardOptions(Feature), Leftover);
        return new GameEventFinalRewardConversionView(
            UserData.ConvertedDonuts,
            RewardTypes.Donuts.Icon,
            DonutsCollectibleText,
            DonutCrazeFinalRewardViewSubtitleText
        );
    }

    /// <summary>The way into the next level, where there are more donuts.</summary>
    public void PlayGameLevel() => level.App.MainMenu.View?.PlayLevel();

    public override MainMenuButton? MakeButton(bool isLocked) =>
        State == GameEventState.Active && HasCompletedAllStages && !IsOwing ? null : base.MakeButton(isLocked);

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quests)
    {
        Connect(remote);
        remote.DeeplinkOfferSystem.Add("donutcraze", () => State == GameEventState.Active ? MakeMainView() : null);
        DonutCrazeNotifications.Add(remote.LocalNotification, this);
        level.Economy.RewardHandler.Add(
            RewardTypes.Donuts,
            GiveDonuts,
            () => UserData.DonutsCount,
            () => State == GameEventState.Active && !HasCompletedAllStages
        );
        level.Gains.Add(_ => GetGain());
        var wins = level.UserStats.LifetimeDonutCrazeWins;
        level.UserStats.Figures.Add(
            new(RewardTypes.Donuts.Icon, StatsViewDonutCrazeTxt, wins.GetValue, nameof(PlayerCounts.LifetimeDonutCrazeWins))
        );
        achievements.LifetimeCounts[AchievementKey.SweetToothI] = wins.GetValue;
        analytics.Tracker.Blocks.Add(GetAnalyticsData);
        AddMission(WeeklyQuestMissionSubType.CollectDonuts, WeeklyQuestCollectDonuts);
        AddMission(WeeklyQuestMissionSubType.CompleteOrders, WeeklyQuestCompleteDonutOrders);
        AddMission(WeeklyQuestMissionSubType.DonutCrazeMultiplier, WeeklyQuestDonutCrazeMultiplier);
        var options = level.App.DebuggerOptions;
        options.CreateAction("DonutCrazeAddDonuts", () => GiveDonuts(10), isCheating: true, Category);
        options.CreateAction(
            "DonutCrazeRestartStage",
            () => Change(static run => run.NewStageStarted(Random, isTutorial: false)),
            isCheating: true,
            Category
        );
        options.CreateAction("ResetDonutCrazeUserData", DebugResetData, isCheating: true, Category);
        options.CreateBoolOption("TutorialSeen", DonutCrazeTutorialSeen, Category);
        options.CreateBoolOption("ShowSolution", ShowSolution, Category);
        options.CreateAction(
            "DonutCrazeExpire",
            () => Change(static run => run.ExpirationTime = ServerTime.NowEpoch + 10),
            category: Category
        );

        void AddMission(WeeklyQuestMissionSubType what, LocalizationKeywords text) =>
            quests.Add(
                WeeklyQuestMissionType.DonutCraze,
                what,
                new(text, static () => RewardTypes.Donuts.Icon)
                {
                    UnlockLevel = () => UnlockLevel,
                    IsAvailable = () =>
                        RemoteConfig.Data is { FeatureEnabled: true } rules
                        && (
                            what != WeeklyQuestMissionSubType.DonutCrazeMultiplier
                            || rules.IsRvMultiplierEnabled
                            || rules.IsMultiplierOnStageCompletionEnabled
                        ),
                }
            );
    }

    protected override void Began(DonutCrazeSaveData run) => run.NewStageStarted(Random, isTutorial: !DonutCrazeTutorialSeen);

    protected override void Won()
    {
        if (HasCompletedAllStages)
            return;
        _gain += MultiplierValue;
        Collect(MultiplierValue);
    }

    protected override UIView MakeMainView() => new DonutCrazeView(this);

    protected override UIView? MakeEndView()
    {
        if (UserData is { HasHadFinalChance: false, HasEnoughDonutsForStage: true, CollectedDonuts: > 0 })
        {
            Change(static run => run.HasHadFinalChance = true);
            return MakeMainView();
        }
        Change(Settle);
        return base.MakeEndView();
    }

    protected override void Settle(DonutCrazeSaveData run)
    {
        if (run.DonutsLeft > 0 && (run.CollectedDonuts > 0 || run.Owed.Count > 0))
            Convert(run);
    }

    void Collect(int amount)
    {
        GiveDonuts(amount);
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.DonutCraze, WeeklyQuestMissionSubType.CollectDonuts, amount);
    }

    // The player gets something for what he can use no more.
    static void Convert(DonutCrazeSaveData run)
    {
        run.ReturnAllPieces();
        var reward = GameEventFinalRewardConversionView.RewardFor(run.DonutsCount);
        Owe(run, Leftover, new() { RewardsList = [LiveOpsRewardData.GetLiveOpsRewardItemFromIAPReward(reward)] });
        (run.ConvertedDonuts, run.DonutsCount) = (run.DonutsCount, 0);
    }

    // The next box, and what the event owes for this one, are kept together.
    void StageCompleted(DonutCrazeSaveData run)
    {
        Owe(run, $"donut_craze_reward_{run.CurrentLevel}", RewardOf(run.Rules, run.CurrentLevel));
        run.CurrentLevel++;
        if (run.HasCompletedAllStages)
            Convert(run);
        else
            run.NewStageStarted(Random, isTutorial: false);
    }

    void ReportStage()
    {
        var run = UserData;
        int solved = run.CurrentLevel - 1;
        LifetimeHighestStage.SetValue(Math.Max(LifetimeHighestStage, solved - 1));
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.DonutCraze, WeeklyQuestMissionSubType.CompleteOrders, 1);
        if (run.Rules.IsMultiplierOnStageCompletionEnabled && solved >= 2)
            GiveMultiplier();
        if (run.HasCompletedAllStages)
            level.UserStats.IncrementLifetimeDonutCrazeWins();
    }

    LiveOpsReward RewardOf(DonutCrazeRemoteData rules, int stage)
    {
        var withCards = rules.CollectionRewards.Find(other => other.Index == stage - 1);
        var rewards =
            withCards is not null && level.Economy.RewardManager.CanGiveCardPacks(Feature)
                ? withCards.Rewards
                : rules.RemoteStageData.ElementAtOrDefault(stage - 1)?.Rewards;
        var reward = new LiveOpsReward { RewardsList = rewards ?? [] };
        if (reward.RewardsList.Count == 0)
            reward.SetFallbackValue();
        return reward;
    }

    LevelGain? GetGain()
    {
        int gain = _gain;
        _gain = 0;
        bool isTwice = UserData.Rules.IsLevelCompleteMultiplierEnabled;
        return gain > 0
            ? new(RewardTypes.Donuts.Icon, gain) { More = isTwice ? gain : 0, Again = isTwice ? () => Collect(gain) : null }
            : null;
    }

    DonutCrazeValues GetAnalyticsData()
    {
        var run = UserData;
        int slots = run.HasCompletedAllStages ? 0 : run.BoardsData.Count;
        return new()
        {
            IsActive = IsActive,
            Stage = run.CurrentLevel,
            Donuts = run.DonutsCount,
            DonutsUsed = run.CurrentDonutsUsed,
            HighestStage = LifetimeHighestStage,
            StageProgress = slots > 0 ? 100 * (slots - run.DonutsToSpawn) / slots : 0,
            StageSlots = slots,
        };
    }
}
