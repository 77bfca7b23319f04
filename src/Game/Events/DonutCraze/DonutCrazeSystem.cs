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
    : TokenEventSystem<DonutCrazeRemoteData, DonutCrazeSaveData>(
        events,
        level,
        new DonutCrazeRemoteConfig(),
        new("DonutCrazeUserState", DBCollection.LiveoOps) { Join = Join.Run },
        new(RewardTypes.Donuts, DonutsCollectibleText, "donut_craze", WeeklyQuestMissionType.DonutCraze)
        {
            Missing = DonutCrazeRvViewOutOfDonutsSubtitleText,
            Source = DonutCrazeViewTutorialStep4Text,
            Finished = DonutCrazeFinalRewardViewSubtitleText,
            Film = DonutCrazeInfoViewRVMultiplierText,
            FilmPlacement = "donut_craze_donuts_multiplier",
            Piece = static i => DonutColorConfig.GetColorFromType(i + 2).Sprite,
        }
    )
{
    const string Category = "DonutCraze";

    public override GameEventType Type => GameEventType.DonutCraze;

    public override GameEventLook Look { get; } =
        new(donutcraze, DonutCrazeInviteViewDescriptionText, RewardTypes.Donuts.Icon, Color.Rgb(0xFFB0CF));

    /// <summary>The player has seen how it is played.</summary>
    public DBBool DonutCrazeTutorialSeen { get; } = new("DonutCrazeTutorialSeen", DBCollection.UserState) { Join = Join.Record };

    /// <summary>The most boxes that he has filled in a run.</summary>
    public DBInt LifetimeHighestStage { get; } = new("DonutCrazeLifetimeHighestStage", DBCollection.UserState) { Join = Join.Record };

    /// <summary>Developers see which donut belongs where, as far as that is decided.</summary>
    public Bool ShowSolution { get; } = new();

    /// <summary>A won level counts more than at first.</summary>
    public bool IsRVMultiplierActive => UserData.HighestMultiplier > 0;

    protected override Feature Feature => Feature.DonutCraze;

    Random Random => Content.App.World.Random;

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

    public void GiveDonuts(int amount) => GiveTokens(amount);

    public override void GiveMultiplier()
    {
        base.GiveMultiplier();
        ReportMission(WeeklyQuestMissionSubType.DonutCrazeMultiplier, 1);
    }

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quests)
    {
        var wins = Content.UserStats.LifetimeDonutCrazeWins;
        Connect(remote, "donutcraze", achievements, AchievementKey.SweetToothI, wins);
        DonutCrazeNotifications.Add(remote.LocalNotification, this);
        Content.UserStats.Figures.Add(
            new(RewardTypes.Donuts.Icon, StatsViewDonutCrazeTxt, wins.GetValue, nameof(PlayerCounts.LifetimeDonutCrazeWins))
        );
        analytics.Tracker.Blocks.Add(GetAnalyticsData);
        AddMission(quests, WeeklyQuestMissionSubType.CollectDonuts, WeeklyQuestCollectDonuts);
        AddMission(quests, WeeklyQuestMissionSubType.CompleteOrders, WeeklyQuestCompleteDonutOrders);
        AddMission(
            quests,
            WeeklyQuestMissionSubType.DonutCrazeMultiplier,
            WeeklyQuestDonutCrazeMultiplier,
            static rules => rules.IsRvMultiplierEnabled || rules.IsMultiplierOnStageCompletionEnabled
        );
        var options = Content.App.DebuggerOptions;
        options.CreateAction("DonutCrazeAddDonuts", () => GiveDonuts(10), isCheating: true, Category);
        options.CreateAction(
            "DonutCrazeRestartStage",
            () => Change(run => run.NewStageStarted(Random, isTutorial: false)),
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
    }

    protected override void Began(DonutCrazeSaveData run) => run.NewStageStarted(Random, isTutorial: !DonutCrazeTutorialSeen);

    protected override UIView MakeMainView() => new DonutCrazeView(this);

    protected override void Collect(int count)
    {
        base.Collect(count);
        ReportMission(WeeklyQuestMissionSubType.CollectDonuts, count);
    }

    // The next box, and what the event owes for this one, are kept together.
    void StageCompleted(DonutCrazeSaveData run)
    {
        Owe(run, $"donut_craze_reward_{run.CurrentLevel}", RewardOf(run.Rules, run.CurrentLevel - 1));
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
        ReportMission(WeeklyQuestMissionSubType.CompleteOrders, 1);
        if (run.Rules.IsMultiplierOnStageCompletionEnabled && solved >= 2)
            GiveMultiplier();
        if (run.HasCompletedAllStages)
            Content.UserStats.IncrementLifetimeDonutCrazeWins();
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
            StageProgress = slots > 0 ? 100 * (slots - run.TokensNeeded) / slots : 0,
            StageSlots = slots,
        };
    }
}
