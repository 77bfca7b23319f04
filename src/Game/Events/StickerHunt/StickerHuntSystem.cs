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
    : TokenEventSystem<StickerHuntRemoteData, StickerHuntSaveData>(
        events,
        level,
        new StickerHuntRemoteConfig(),
        new("StickerHuntUserState", DBCollection.LiveoOps) { Join = Join.Run },
        new(RewardTypes.CardFlips, FlipTokensCollectibleText, "sticker_hunt", WeeklyQuestMissionType.StickerHunt)
        {
            Missing = StickerHuntOutOfFlipsTxt,
            Source = StickerHuntRvViewPlayLevelsTxt,
            Finished = StickerHuntBookCompletedTxt,
            Film = StickerHuntRvViewWatchRvTxt,
            FilmPlacement = "sticker_hunt_sticker_multiplier",
            Piece = static i => StickerHuntSpritesCollection.Stickers[5 * i + 1].StickerSprite,
        }
    )
{
    const string Category = "StickerHunt";

    readonly DBString _lifetimeJson = new("StickerHuntLifetime", DBCollection.UserState)
    {
        Join = Join.Of<StickerHuntLifetimeData>(StickerHuntLifetimeData.Join, isGrowing: true),
    };

    /// <summary>Developers see how many cards had nothing below them, in the stage and in all.</summary>
    public Bool ShowLevelFailedMoves { get; } = new(false);

    /// <inheritdoc cref="ShowLevelFailedMoves"/>
    public Bool ShowEventFailedMoves { get; } = new(false);

    /// <summary>Shows an advertisement that ends by itself, for players who want a hint. It says whether there was one.</summary>
    public Func<Task<bool>>? ShowInterstitial { get; set; }

    public override GameEventType Type => GameEventType.StickerHunt;

    public override GameEventLook Look { get; } =
        new(StickerHuntTitle, StickerHuntInviteViewDescTxt, RewardTypes.CardFlips.Icon, Color.Rgb(0xF7A8D8));

    /// <summary>A copy of what stays when a run is over.</summary>
    public StickerHuntLifetimeData Lifetime => _lifetimeJson.Read<StickerHuntLifetimeData>();

    /// <summary>All cards can be turned at once. Who is new to it should see how it is played.</summary>
    public bool CanShowRevealAll => UserData is { Rules.RevealAllEnabled: true } run && run.CanRevealAll() && !Lifetime.IsFirstRun;

    protected override Feature Feature => Feature.StickerHunt;

    Random Random => Content.App.World.Random;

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
        ReportMission(WeeklyQuestMissionSubType.UseStickerHuntHint, 1);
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
            run.AddTokens(run.Rules.FlipTokenPerRV);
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

    public void GiveCardFlips(int count) => GiveTokens(count);

    /// <summary>The player gets what his stages have won. It is his in this frame, and jumps out of a place on the screen.</summary>
    public IEnumerator<Wait> TakeStages(Vector2 start) =>
        Take(
            new(Feature)
            {
                AnimationType = RewardAnimationType.Fan,
                FloaterStartPos = start,
                CollectiveRewardsViewData = new() { Title = StickerHuntRewardsViewPageTxt },
            },
            OwedStages
        );

    public override void MainMenuInit(bool isLevelComplete) => CheckRvBoostersExpiration();

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quests)
    {
        var wins = Content.UserStats.LifetimeStickerHuntWins;
        Connect(remote, "stickerhunt", achievements, AchievementKey.StickerSeekerI, wins);
        Content.UserStats.Figures.Add(
            new(new Art("star"), StatsViewStickerHuntTxt, wins.GetValue, nameof(PlayerCounts.LifetimeStickerHuntWins))
        );
        analytics.Tracker.Blocks.Add(new StickerHuntValuesReader(this, Content.UserStats).Read);
        AddMission(quests, WeeklyQuestMissionSubType.CollectStickers, WeeklyQuestCollectStickers);
        AddMission(quests, WeeklyQuestMissionSubType.UseStickerHuntHint, WeeklyQuestStickerHuntHint, static rules => rules.RvHintEnabled);
        AddMission(quests, WeeklyQuestMissionSubType.CompleteStickerHunt, WeeklyQuestCompleteStickerHunt);
        var options = Content.App.DebuggerOptions;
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
    }

    protected override void Began(StickerHuntSaveData run)
    {
        run.StagesData = StickerHuntStagesCollection.GetCurrentStages(run.Rules);
        run.CardsCount = run.Rules.StartingTokensCount;
        run.EventJoinLevel = Content.App.Level;
        run.NewStageStarted(Random);
    }

    protected override UIView MakeMainView() => new StickerHuntView(this);

    static int EndOfDay => ServerTime.Now.EndOfDay().ToEpoch();

    void DealAnew(StickerHuntSaveData run)
    {
        if (run.HasCompletedAllStages)
            return;
        run.Pages.RemoveAt(run.StageIndex);
        run.LevelFailedMoves.RemoveAt(run.StageIndex);
        run.NewStageStarted(Random);
    }

    void CompleteStage() => Play(run => run.GetHintIndices(int.MaxValue, Random));

    void ChangeLifetime(Action<StickerHuntLifetimeData> change) => _lifetimeJson.Change(change);

    // Whatever has turned cards may have finished the stage. What that wins and the next stage are kept together.
    int Play(Action<StickerHuntSaveData> turn)
    {
        int stage = 0;
        List<int> found = [];
        bool isOver = false;
        Change(run =>
        {
            if (run.HasCompletedAllStages)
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
            isOver = run.HasCompletedAllStages;
            if (isOver && run.CardsCount > 0)
                Convert(run);
            else if (!isOver)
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
            Content.UserStats.IncrementLifetimeStickerHuntWins();
            ReportMission(WeeklyQuestMissionSubType.CompleteStickerHunt, 1);
        }
        return found.Count;
    }

    static int CardsLeft(StickerHuntSaveData run) => run.LevelGrid.Grid.Count(static type => type != StickerHuntGridSaveData.Turned);

    void ReportFound(int count)
    {
        if (count > 0)
            ReportMission(WeeklyQuestMissionSubType.CollectStickers, count);
    }
}
