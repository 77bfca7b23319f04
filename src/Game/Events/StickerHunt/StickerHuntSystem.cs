using System.Numerics;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Quests;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// The sticker hunt. Won levels bring flips, flips uncover stickers below cards, and the stickers of a stage fill a page of the album and win
/// something. <see cref="StickerHuntSaveData"/> has the rules.
/// </summary>
public sealed class StickerHuntSystem(LiveOpsSystem events, LevelContent level)
    : AGameEventSystem<StickerHuntRemoteData, StickerHuntSaveData>(
        events,
        level.Economy,
        new StickerHuntRemoteConfig(),
        new("StickerHuntUserState", DBCollection.LiveoOps) { Join = Join.Run }
    )
{
    const string Category = "StickerHunt";

    // What the event owes for flips that were left. All else it owes for stages, by their numbers.
    const string Leftover = "sticker_hunt_chest";

    readonly DBString _lifetimeJson = new("StickerHuntLifetime", DBCollection.UserState)
    {
        Join = Join.Of<StickerHuntLifetimeData>(StickerHuntLifetimeData.Join, isGrowing: true),
    };
    int _gain;

    /// <summary>Developers see how many cards had nothing below them, in the stage and in all.</summary>
    public Bool ShowLevelFailedMoves { get; } = new(false);

    /// <inheritdoc cref="ShowLevelFailedMoves"/>
    public Bool ShowEventFailedMoves { get; } = new(false);

    /// <summary>Shows an advertisement that ends by itself, for players who want a hint. It says whether there was one.</summary>
    public Func<Task<bool>>? ShowInterstitial { get; set; }

    public override GameEventType Type => GameEventType.StickerHunt;

    public override GameEventLook Look { get; } =
        new(StickerHuntTitle, StickerHuntInviteViewDescTxt, RewardTypes.CardFlips.Icon, Color.Rgb(0xF7A8D8));

    /// <summary>Its ring fills with flips, until there is one for each card that hides something.</summary>
    public override GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            if (!IsActive)
                return base.Standing;
            bool isComplete = run.HasCompletedAllStages();
            return base.Standing with
            {
                Collected = run.CollectedCardsCount,
                Value = run.CardsCount,
                Most = run.GetStickersOnGridCount(),
                Next = isComplete ? null : GetRewards(run.StageIndex).FirstOrDefault(),
                Waiting = HasEnoughStickersForStage ? run.CardsCount : 0,
                Reached = run.StageIndex,
                Steps = run.StagesData.Count,
            };
        }
    }

    public override IReadOnlyList<IAPReward> Prizes =>
        Sum(Enumerable.Range(0, StickerHuntStagesCollection.GetCurrentStages(Rules).Count).Reverse().Select(i => RewardOf(Rules, i)));

    // Who has flips left when it is over may still use them.
    public override bool IsOwing => base.IsOwing || HasStateTimeExpired && UserData is { CardsCount: > 0, CollectedCardsCount: > 0 };

    /// <summary>A copy of what stays when a run is over.</summary>
    public StickerHuntLifetimeData Lifetime => _lifetimeJson.Read<StickerHuntLifetimeData>();

    public bool HasCompletedAllStages => UserData.HasCompletedAllStages();

    public bool HasEnoughStickersForStage =>
        UserData is var run && !run.HasCompletedAllStages() && run.CardsCount >= run.GetStickersOnGridCount();

    /// <summary>All cards can be turned at once. Who is new to it should see how it is played.</summary>
    public bool CanShowRevealAll => UserData is { Rules.RevealAllEnabled: true } run && run.CanRevealAll() && !Lifetime.IsFirstRun;

    protected override Feature Feature => Feature.StickerHunt;

    static Random Random => Statics.Device.World.Random;

    /// <summary>What the event owes is for a stage.</summary>
    public static bool IsOfStage(string owed) => owed != Leftover;

    /// <summary>What a stage wins.</summary>
    public IReadOnlyList<IAPReward> GetRewards(int stage) =>
        UserData is var run && stage < run.StagesData.Count
            ? level.Economy.RewardManager.GetGift(LiveOpsRewardData.GetRewardList(RewardOf(run.Rules, stage)), Feature)
            : [];

    /// <summary>The sticker is found, and belongs to the album.</summary>
    public bool IsPieceRevealed(int type) => UserData.IsPieceCollected(type);

    /// <summary>The player turns a card. Its sticker, the stage and what that wins are his in this frame.</summary>
    /// <returns>The sticker below it, 0 for none, or -1 when it stays as it is.</returns>
    public int TryPieceReveal(int x, int y)
    {
        int type = -1;
        int found = Play(run =>
        {
            // Who has no flips has found nothing, but not in vain.
            bool isMove = run.CardsCount > 0;
            type = run.PieceRevealed(x, y);
            if (isMove)
                run.DeadMovesCount = type > 0 ? 0 : run.DeadMovesCount + 1;
            if (run.DeadMovesCount >= run.Rules.DeadMovesToShowHint && run.HintExpirationTime == 0 && run.Rules.RvHintEnabled)
                run.HintExpirationTime = EndOfDay;
            if (type < 0 && run.FlipRVExpirationTime == 0 && run.Rules.RvCardFlipsEnabled)
                run.FlipRVExpirationTime = EndOfDay;
        });
        ReportFound(found);
        return type;
    }

    /// <summary>Turns all cards of the stage.</summary>
    public void RevealAllStickers()
    {
        if (CanShowRevealAll)
            ReportFound(Play(static run => run.RevealAllPieces()));
    }

    /// <summary>The player has earned a hint. <see cref="GetHintIndices"/> shows it, now or later.</summary>
    public void HintEarned(int pieceCount)
    {
        Change(run =>
        {
            run.HintRVCount++;
            run.KeptHints += pieceCount;
        });
        ChangeLifetime(static life => life.TotalHintsUsedCount = Math.Max(0, life.TotalHintsUsedCount) + 1);
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.StickerHunt, WeeklyQuestMissionSubType.UseStickerHuntHint, 1);
    }

    /// <summary>Turns the cards of all hints that have not been shown yet.</summary>
    /// <returns>Their cells.</returns>
    public List<int> GetHintIndices()
    {
        List<int> cells = [];
        if (UserData.KeptHints > 0)
            Play(run =>
            {
                cells = run.GetHintIndices(run.KeptHints, Random);
                run.KeptHints = 0;
            });
        return cells;
    }

    /// <summary>The player knows what hints are.</summary>
    public void HintFTUEShown() => ChangeLifetime(static life => life.TotalHintsUsedCount = Math.Max(0, life.TotalHintsUsedCount));

    /// <summary>He knows how it is played.</summary>
    public void TutorialShown() => ChangeLifetime(static life => life.IsFirstRun = false);

    /// <summary>A film has brought flips.</summary>
    public void CardFlipsRvShown()
    {
        Change(run =>
        {
            run.FlipRVWatchedCount++;
            AddFlips(run, run.Rules.FlipTokenPerRV);
        });
        ChangeLifetime(static life => life.TotalFlipRvWatchedCount++);
    }

    /// <summary>Begins to count films anew when their day is over.</summary>
    /// <returns>False when nothing has changed.</returns>
    public bool CheckRvBoostersExpiration()
    {
        var run = UserData;
        int now = ServerTime.NowEpoch;
        bool isHintDayOver = run.HintExpirationTime > 0 && run.HintExpirationTime < now;
        bool isFlipDayOver = run.FlipRVExpirationTime > 0 && run.FlipRVExpirationTime < now;
        if (isHintDayOver)
            Change(static run => (run.HintExpirationTime, run.HintRVCount, run.DeadMovesCount) = (EndOfDay, 0, 0));
        if (isFlipDayOver)
            Change(static run => (run.FlipRVExpirationTime, run.FlipRVWatchedCount) = (EndOfDay, 0));
        return isHintDayOver || isFlipDayOver;
    }

    public void GiveCardFlips(int count) => Change(run => AddFlips(run, count));

    /// <summary>The player gets what his stages have won. It is his in this frame, and jumps out of a place on the screen.</summary>
    public IEnumerator<Wait> TakeStages(Vector2 start) =>
        Take(
            new(Feature)
            {
                AnimationType = RewardAnimationType.Fan,
                FloaterStartPos = start,
                CollectiveRewardsViewData = new() { Title = StickerHuntRewardsViewPageTxt },
            },
            [.. UserData.Owed.Keys.Where(IsOfStage)]
        );

    /// <summary>Flips that were left have become a booster, which he gets now.</summary>
    /// <returns>How many there were; 0 when there is nothing to get.</returns>
    public int TakeLeftover()
    {
        // Who has finished it needs no way in any more.
        if (HasCompletedAllStages)
            level.App.MainMenu.Refill();
        if (!UserData.Owed.ContainsKey(Leftover))
            return 0;
        _ = Take(new RewardOptions(Feature), Leftover);
        return UserData.ConvertedCardsCount;
    }

    /// <summary>The way into the next level, where there are more flips.</summary>
    public void StartGameLevel() => level.App.MainMenu.View?.PlayLevel();

    public override MainMenuButton? MakeButton(bool isLocked) =>
        State == GameEventState.Active && HasCompletedAllStages && !IsOwing ? null : base.MakeButton(isLocked);

    public override void MainMenuInit(bool isLevelComplete) => CheckRvBoostersExpiration();

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quests)
    {
        Connect(remote);
        remote.DeeplinkOfferSystem.Add("stickerhunt", () => State == GameEventState.Active ? MakeMainView() : null);
        level.Economy.RewardHandler.Add(
            RewardTypes.CardFlips,
            GiveCardFlips,
            () => UserData.CardsCount,
            () => State == GameEventState.Active && !HasCompletedAllStages
        );
        level.Gains.Add(_ => GetGain());
        level.UserStats.Figures.Add(
            new(
                new Art("star"),
                StatsViewStickerHuntTxt,
                level.UserStats.LifetimeStickerHuntWins.GetValue,
                nameof(PlayerCounts.LifetimeStickerHuntWins)
            )
        );
        achievements.LifetimeCounts[AchievementKey.StickerSeekerI] = level.UserStats.LifetimeStickerHuntWins.GetValue;
        analytics.Tracker.Blocks.Add(new StickerHuntValuesReader(this, level.UserStats).Read);
        AddMission(WeeklyQuestMissionSubType.CollectStickers, WeeklyQuestCollectStickers);
        AddMission(WeeklyQuestMissionSubType.UseStickerHuntHint, WeeklyQuestStickerHuntHint);
        AddMission(WeeklyQuestMissionSubType.CompleteStickerHunt, WeeklyQuestCompleteStickerHunt);
        var options = level.App.DebuggerOptions;
        options.CreateAction("AddCardFlips", () => GiveCardFlips(10), isCheating: true, Category);
        options.CreateBoolOption("ShowLevelFailedMoves", ShowLevelFailedMoves, Category);
        options.CreateBoolOption("ShowEventFailedMoves", ShowEventFailedMoves, Category);
        options.CreateAction(
            "Enable Rv Hint",
            () => Change(static run => (run.Rules.RvHintEnabled, run.HintExpirationTime) = (true, EndOfDay)),
            category: Category
        );
        options.CreateAction(
            "Enable Reveal All",
            () => Change(static run => (run.Rules.RevealAllEnabled, run.CardsCount) = (true, 999)),
            isCheating: true,
            Category
        );
        options.CreateAction("StickerHuntCompleteStage", CompleteStage, isCheating: true, Category);
        options.CreateAction("StickerHuntRestartStage", () => Change(DealAnew), isCheating: true, Category);
        options.CreateAction(
            "StickerHuntExpireEvent",
            () => Change(static run => run.ExpirationTime = ServerTime.NowEpoch + 10),
            category: Category
        );

        void AddMission(WeeklyQuestMissionSubType what, LocalizationKeywords text) =>
            quests.Add(
                WeeklyQuestMissionType.StickerHunt,
                what,
                new(text, static () => RewardTypes.CardFlips.Icon)
                {
                    UnlockLevel = () => UnlockLevel,
                    IsAvailable = () =>
                        RemoteConfig.Data is { FeatureEnabled: true } rules
                        && (what != WeeklyQuestMissionSubType.UseStickerHuntHint || rules.RvHintEnabled),
                }
            );
    }

    protected override void Began(StickerHuntSaveData run)
    {
        run.StagesData = StickerHuntStagesCollection.GetCurrentStages(run.Rules);
        run.CardsCount = run.Rules.StartingTokensCount;
        run.EventJoinLevel = level.App.Level;
        run.NewStageStarted(Random);
    }

    protected override void Won()
    {
        if (HasCompletedAllStages)
            return;
        _gain = MultiplierValue;
        GiveCardFlips(_gain);
    }

    protected override UIView MakeMainView() => new StickerHuntView(this);

    protected override UIView? MakeEndView()
    {
        if (UserData is { HasHadFinalChance: false, CardsCount: > 0 } run && !run.HasCompletedAllStages())
        {
            Change(static run => run.HasHadFinalChance = true);
            return MakeMainView();
        }
        Change(Settle);
        return base.MakeEndView();
    }

    protected override void Settle(StickerHuntSaveData run)
    {
        if (run.CollectedCardsCount > 0 || run.Owed.Count > 0)
            Convert(run);
    }

    static int EndOfDay => ServerTime.Now.EndOfDay().ToEpoch();

    static void AddFlips(StickerHuntSaveData run, int count)
    {
        run.CardsCount += count;
        run.CollectedCardsCount += count;
        run.Progress += count;
    }

    static void DealAnew(StickerHuntSaveData run)
    {
        if (run.HasCompletedAllStages())
            return;
        run.Pages.RemoveAt(run.StageIndex);
        run.LevelFailedMoves.RemoveAt(run.StageIndex);
        run.NewStageStarted(Random);
    }

    // The player gets something for what he can use no more.
    static void Convert(StickerHuntSaveData run)
    {
        if (run.CardsCount < 1)
            return;
        var reward = GameEventFinalRewardConversionView.RewardFor(run.CardsCount);
        Owe(run, Leftover, new() { RewardsList = [LiveOpsRewardData.GetLiveOpsRewardItemFromIAPReward(reward)] });
        (run.ConvertedCardsCount, run.CardsCount) = (run.CardsCount, 0);
    }

    void CompleteStage() => Play(static run => run.GetHintIndices(int.MaxValue, Random));

    void ChangeLifetime(Action<StickerHuntLifetimeData> change) => _lifetimeJson.Change(change);

    // Whatever has turned cards may have finished the stage. What that wins and the next stage are kept together.
    int Play(Action<StickerHuntSaveData> turn)
    {
        int stage = 0;
        List<int> found = [];
        bool isOver = false;
        Change(run =>
        {
            if (run.HasCompletedAllStages())
                return;
            stage = run.StageIndex;
            var hidden = run.PieceDataList.FindAll(static piece => !piece.IsCollected);
            int left = CardsLeft(run);
            turn(run);
            // A tap that turns nothing is no progress.
            run.Progress += left - CardsLeft(run);
            found = [.. hidden.Where(static piece => piece.IsCollected).Select(static piece => piece.Type)];
            if (!run.IsComplete())
                return;
            Owe(run, $"sticker_hunt_stage_reward_{run.StageIndex}", RewardOf(run.Rules, run.StageIndex));
            run.StageIndex++;
            isOver = run.HasCompletedAllStages();
            if (isOver)
                Convert(run);
            else
                run.NewStageStarted(Random);
        });
        if (found.Count > 0)
            ChangeLifetime(life =>
            {
                life.LifetimeStickersFound += found.Count;
                life.LifetimeUniqueStickersFound = [.. life.LifetimeUniqueStickersFound.Union(found)];
                life.LifetimeHighestStageCount = Math.Max(life.LifetimeHighestStageCount, UserData.StageIndex);
            });
        if (isOver)
        {
            level.UserStats.IncrementLifetimeStickerHuntWins();
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.StickerHunt, WeeklyQuestMissionSubType.CompleteStickerHunt, 1);
        }
        return found.Count;
    }

    static int CardsLeft(StickerHuntSaveData run) => run.LevelGrid.Grid.Count(static type => type != StickerHuntGridSaveData.Turned);

    static void ReportFound(int count)
    {
        if (count > 0)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.StickerHunt, WeeklyQuestMissionSubType.CollectStickers, count);
    }

    LiveOpsReward RewardOf(StickerHuntRemoteData rules, int stage)
    {
        var withCards = rules.CollectionRewards.Find(other => other.Index == stage);
        var rewards =
            withCards is not null && level.Economy.RewardManager.CanGiveCardPacks(Feature)
                ? withCards.Rewards
                : rules.StageRewards.ElementAtOrDefault(stage)?.RewardsForStage;
        var reward = new LiveOpsReward { RewardsList = rewards ?? [] };
        if (reward.RewardsList.Count == 0)
            reward.SetFallbackValue();
        return reward;
    }

    LevelGain? GetGain()
    {
        int gain = _gain;
        _gain = 0;
        return gain > 0 ? new(RewardTypes.CardFlips.Icon, gain) : null;
    }
}
