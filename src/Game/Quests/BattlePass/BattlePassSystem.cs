using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Offers;
using TessaSort.Social;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>
/// The season pass. Each month brings a season with a look of its own, each won level a key, and keys open one checkpoint after the other.
/// When the season is over, the player is paid what he has not taken, and can begin the next one.
/// </summary>
public sealed partial class BattlePassSystem : IGameEvent
{
    // On the first of a month.
    const int FirstHour = 18;
    const int LongestMonth = 31 * 24 * 60 * 60;

    const string BonusBank = "battle_pass_bonus_bank";

    // By this name a season remembers that it has ended.
    const string End = "end";

    readonly LiveOpsContent _liveOps;
    readonly LevelContent _level;
    readonly SocialContent _social;
    readonly StoreContent _store;
    readonly OffersContent _offers;
    readonly DBString _recordJson = new("BattlePassRecord", DBCollection.LiveoOps) { Join = Join.Run };
    BattlePassRecord _season = new();
    string? _parsed;
    Routine? _payout;

    // What a level has just brought, until it has been said.
    LevelGain? _gain;

    public BattlePassSystem(LiveOpsContent liveOps, LevelContent level, SocialContent social, StoreContent store, OffersContent offers)
    {
        (_liveOps, _level, _social, _store, _offers) = (liveOps, level, social, store, offers);
        liveOps.LiveOpsSystem.Add(this);
        RewardManager.AddRuns<BattlePassRecord>(
            _recordJson,
            Feature.BattlePass,
            run => run.IsRunning ? [.. StepsOf(run, GetClaimableSlots(run)), .. BankOf(run)] : []
        );
        level.Gains.Add(_ =>
        {
            var gain = _gain;
            _gain = null;
            return gain;
        });
        AddPasses();
        AddOptions();
    }

    public BattlePassRemoteConfig RemoteConfig { get; } = new();

    public GameEventType Type => GameEventType.BattlePass;

    public string ButtonName => "battle_pass_mm_icon";

    public Picture Icon => GetTheme().CollectibleIcon;

    public GameEventLook Look => GetTheme().Look;

    public GameEventStanding Standing
    {
        get
        {
            var run = Season;
            if (!run.IsRunning)
                return new() { IsNew = true, ExpiryTime = GetExpirationTime() };
            bool isInBank = run.HasCompletedAllStages;
            return new()
            {
                ExpiryTime = run.LastTime,
                Collected = run.Progress,
                Value = isInBank ? run.KeysCountForBonusBank : run.KeysCountForCheckPoint,
                Most =
                    !isInBank ? GetKeysCount(run.CheckPointIndex)
                    : HasPremiumPass && !run.IsBonusBankFull ? run.Rules.BonusBankKeysPerStep
                    : 0,
                Next = isInBank ? null : GetRewards(new(run.CheckPointIndex, IsPaid: false)).FirstOrDefault(),
                Waiting = ClaimableSlots.Count(),
                Reached = run.CheckPointIndex - 1,
                Steps = run.CheckPointsCount - 1,
            };
        }
    }

    /// <summary>What everybody can win, that of the last checkpoints first.</summary>
    public IReadOnlyList<IAPReward> Prizes =>
        Filter(RemoteConfig.Data.CheckPoints.AsEnumerable().Reverse().SelectMany(static one => Convert(one.FreeRewardsList)).SumByType());

    /// <summary>All that can be taken now; when the season is over, also what is in the bank.</summary>
    public IReadOnlyList<IAPReward> OwedRewards =>
        Filter(StepsOf(Season, ClaimableSlots).Concat(IsOver ? BankOf(Season) : []).SelectMany(static step => step.Rewards).SumByType());

    /// <summary>The player's season. Only <see cref="Change"/> changes it.</summary>
    public BattlePassRecord Season
    {
        get
        {
            if (!ReferenceEquals(_parsed, _recordJson.Value))
                (_parsed, _season) = (_recordJson.Value, _recordJson.Read<BattlePassRecord>());
            return _season;
        }
    }

    public BattlePassMacroState State =>
        Season.IsRunning ? BattlePassMacroState.Active
        : IsEventAvailable && CanStartBattlePass ? BattlePassMacroState.InvitePending
        : BattlePassMacroState.Inactive;

    public bool IsActive => Season.IsRunning;

    public bool IsOwing => ClaimableSlots.Any() || IsOver && BankOf(Season).Count > 0;

    public int UnlockLevel => RemoteConfig.Data.MinLevel;

    /// <summary>What the player can take now.</summary>
    public IEnumerable<BattlePassSlot> ClaimableSlots => GetClaimableSlots(Season);

    MainMenuFeatures Menu => _level.App.MainMenu;

    RewardManager RewardManager => _level.Economy.RewardManager;

    bool IsEventAvailable => RemoteConfig.IsFeatureEnabled && RemoteConfig.Data.HasLevel(_level.App.Level);

    // One a month, and none in the first hours, in which the last one is paid.
    static bool IsSeasonTime => ServerTime.Now is not { Day: 1, Hour: < FirstHour };

    bool CanStartBattlePass =>
        ServerTime.IsSettled
        && IsSeasonTime
        && DateTime.UnixEpoch.AddSeconds(Season.LastPlayedDate) is var last
        && (last.Year, last.Month) != (ServerTime.Now.Year, ServerTime.Now.Month);

    // It has been switched off, or its time is over, which only a clock that can be relied on may say. No season is longer than a month: the
    // clock was ahead when such a one began.
    bool IsOver => Season.IsRunning && (!IsEventAvailable || ServerTime.IsSettled && GetRemainingTime() is <= 0 or > LongestMonth);

    // What the bank holds for who has a pass, unless another device has paid it.
    static IReadOnlyList<OwedStep> BankOf(BattlePassRecord run) =>
        run.BonusBankPendingReward > 0 && !run.Paid.Contains(run.BonusBank)
            ? [new(run.BonusBank, [new(run.BonusBankPendingReward, RewardTypes.Coins)])]
            : [];

    bool CanGiveCardPacks => RewardManager.CanGiveCardPacks(Feature.BattlePass);

    public bool CanStart(bool isItsDay) => State == BattlePassMacroState.InvitePending;

    public bool CanShowAsLocked(bool isItsDay) =>
        ServerTime.IsAvailable && RemoteConfig.IsFeatureEnabled && !RemoteConfig.Data.HasLevel(_level.App.Level);

    public MainMenuButton MakeButton(bool isLocked) => new GameEventButton(this, isLocked);

    /// <summary>Seconds until the season ends.</summary>
    public int GetRemainingTime() => Season.LastTime - ServerTime.NowEpoch;

    /// <summary>The looks of the running season, or of the next one.</summary>
    public BattlePassTheme GetTheme() =>
        Season.IsRunning
            ? BattlePassThemesConfig.ThemesList[Season.ThemeIndex % BattlePassThemesConfig.ThemesList.Count]
            : BattlePassThemesConfig.ThemesList[ThemeIndexOfToday];

    /// <summary>How many keys a checkpoint needs.</summary>
    public int GetKeysCount(int index) => Season.GetKeysCount(index, CanGiveCardPacks);

    /// <summary>What a slot holds now, or held when the player took it.</summary>
    public IReadOnlyList<IAPReward> GetRewards(BattlePassSlot slot) =>
        IsTaken(slot) ? RewardsOf(Season, slot) : Filter(RewardsOf(Season, slot));

    /// <summary>The player has reached it, and has not taken it.</summary>
    public bool IsClaimable(BattlePassSlot slot) => IsClaimable(Season, slot);

    public bool IsTaken(BattlePassSlot slot) => Season.Paid.Contains(slot.Name);

    /// <inheritdoc cref="Claim(Func{bool}, IReadOnlyList{BattlePassSlot})"/>
    public IReadOnlyList<IAPReward> Claim(params IReadOnlyList<BattlePassSlot> slots) => Claim(static () => true, slots);

    /// <summary>The player takes some of what he can take. It is his in this frame; whoever asks shows it.</summary>
    /// <param name="isShown">Card packs open when he has seen the rest.</param>
    /// <returns>What he has got.</returns>
    public IReadOnlyList<IAPReward> Claim(Func<bool> isShown, IReadOnlyList<BattlePassSlot> slots)
    {
        var gift = Promise(slots, slots is [var only] ? only.Name : "battle_pass");
        if (gift.Rewards.Count == 0)
            return [];
        var packs = RewardManager.PayRoutine(gift);
        Root.Run(Open());
        return Filter(gift.Rewards);

        IEnumerator<Wait> Open()
        {
            yield return Wait.Frame;
            yield return Wait.Until(isShown);
            yield return Wait.For(packs);
        }
    }

    /// <summary>The way into the next level, where there are more keys.</summary>
    public void Play() => Menu.View?.PlayLevel();

    /// <summary>Keeps what the player has seen.</summary>
    public void Change(Action<BattlePassRecord> change) => _recordJson.Change(change);

    public void LevelComplete()
    {
        if (!Season.IsRunning)
            return;
        var before = Standing;
        bool isNew = false;
        Change(run => isNew = run.AddKey(HasPremiumPass, CanGiveCardPacks));
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.BattlePass, WeeklyQuestMissionSubType.BattlePassCollectible, 1);
        _gain = isNew ? new(Icon, 1) { Before = before.Value, Room = before.Most } : null;
    }

    public void MainMenuInit(bool isLevelComplete)
    {
        if (!Season.IsRunning || !Season.Paid.Contains(End))
            return;
        // It has ended by a clock that was ahead, and goes on: with its pass, and with a bank that fills anew.
        Change(static run =>
        {
            run.Paid.Remove(End);
            if (run.Paid.Contains(run.BonusBank))
                run.BonusBanksPaid++;
            run.BonusBankPendingReward = 0;
        });
        if (HasPremiumPass)
            WearPass();
    }

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        bool hasEnded = IsOver;
        if (IsOver && IsOwing)
            yield return Wait.For(Menu.Show(() => IsOver ? new GameEventEndView(this) : null));
        else if (IsOver)
            // Nobody needs to be told that he has won nothing.
            EvenEnded();
        yield return Wait.Until(() => _payout is not { IsOver: false });
        if (State != BattlePassMacroState.InvitePending)
            yield break;
        UIView? invite = null;
        yield return Wait.For(Menu.Show(() => invite = Invite(hasEnded)));
        if (invite is null)
            yield break;
        // Who has only closed it is in it, too.
        InviteAccepted();
        var view = UIView.Open(MakeMainView);
        yield return Wait.Until(() => !view.IsThere());
    }

    public void MainMenuIconPressed()
    {
        // Who asks for it himself need not wait for his invitation.
        InviteAccepted();
        UIView.Open<UIView>(() => IsOver ? new GameEventEndView(this) : MakeMainView());
    }

    /// <summary>The season begins.</summary>
    public void InviteAccepted()
    {
        if (State != BattlePassMacroState.InvitePending)
            return;
        int end = GetExpirationTime();
        _recordJson.Write(
            new BattlePassRecord
            {
                // On whatever device he begins it, it is the same one.
                Run = end,
                IsRunning = true,
                LastTime = end,
                LastPlayedDate = ServerTime.NowEpoch,
                CanShowBattlePassFTUE = Season.LastPlayedDate == 0,
                ThemeIndex = ThemeIndexOfToday,
                Rules = RemoteConfig.Data,
            }
        );
        GiveWaitingPass();
        Menu.Refill();
    }

    /// <summary>The player has seen that the season is over. All that he has won is his in this frame, and then shown.</summary>
    public void EvenEnded()
    {
        if (!IsOver)
            return;
        var run = _recordJson.Read<BattlePassRecord>();
        var look = new RewardOptions(Feature.BattlePass) { Placement = BonusBank, AnimationType = RewardAnimationType.Economy };
        var bank = RewardManager.Take(_recordJson, run, look, BankOf(run));
        var rest = Promise([.. ClaimableSlots], "battle_pass") with
        {
            AnimationType = RewardAnimationType.Collective,
            CollectiveRewardsViewData = new() { Title = GetTheme().Name, Description = BattlePassToolTipUnclaimedRewards },
        };
        TakePassBack();
        Change(static run => (run.IsRunning, run.Progress, run.Paid) = (false, EventRun.AtEnd, [.. run.Paid, End]));
        Menu.Refill();
        _payout = Root.Run(Pay(bank, rest));
    }

    public void Connect(RemoteContent remote, AnalyticsContent analytics, WeeklyQuestSystem quest)
    {
        quest.Add(
            WeeklyQuestMissionType.BattlePass,
            WeeklyQuestMissionSubType.BattlePassCollectible,
            new(WeeklyQuestCollectBattlepassCollectables, () => Icon) { UnlockLevel = () => UnlockLevel, IsAvailable = () => IsActive }
        );
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.DeeplinkOfferSystem.Add("battlepass", MakeMainView);
        remote.UserProgress.Joined += LetSecondPassWait;
        // Without the time nobody can be offered a season, and it may come when the menu is open.
        remote.ServerTimeSystem.ServerTimeInitialised.Handler += () =>
        {
            if (State == BattlePassMacroState.InvitePending)
                Menu.Refill();
        };
        analytics.Tracker.Blocks.Add(() =>
            new BattlePassValues
            {
                Status = ActivityStatus,
                Checkpoint = Season.IsRunning ? Season.CheckPointIndex : 0,
                BankFillPct = BonusBankFillPct,
            }
        );
    }

    Node Root => _level.App.World.Root;

    int ThemeIndexOfToday => BattlePassThemesConfig.GetIndex(_liveOps.GameEventsConfig.GetEventThemeForTypeIfAvailable(Type));

    int BonusBankFillPct =>
        Season is { IsRunning: true, Rules.BonusBankMaxReward: > 0 and var most } run ? run.BonusBankPendingReward * 100 / most : 0;

    // With the month.
    static int GetExpirationTime() => ServerTime.Now.Date.AddDays(1 - ServerTime.Now.Day).AddMonths(1).ToEpoch();

    static IEnumerable<IAPReward> Convert(IEnumerable<LiveOpsRewardItem> items) => LiveOpsRewardData.GetRewardList(items);

    // Who has just seen the old season off is asked at once.
    GameEventInviteView? Invite(bool hasEnded) =>
        CanStart(isItsDay: true) && (_liveOps.LiveOpsSystem.TryInvite() || hasEnded) ? new(this) : null;

    BattlePassView? MakeMainView() => Season.IsRunning && !IsOver ? new(this) : null;

    IReadOnlyList<IAPReward> Filter(IEnumerable<IAPReward> rewards) => RewardManager.GetFilteredRewards([.. rewards], Feature.BattlePass);

    // As the document has them.
    IReadOnlyList<IAPReward> RewardsOf(BattlePassRecord run, BattlePassSlot slot)
    {
        bool hasPacks = run.Paid.Contains(slot.Name) ? run.TakenWithPacks.Contains(slot.Name) : CanGiveCardPacks;
        var checkPoint = run.GetCheckPoint(slot.CheckPoint, hasPacks);
        return [.. Convert(slot.IsPaid ? checkPoint.PaidRewardsList : checkPoint.FreeRewardsList)];
    }

    IEnumerable<BattlePassSlot> GetClaimableSlots(BattlePassRecord run) =>
        Enumerable
            .Range(0, run.IsRunning ? run.CheckPointIndex : 0)
            .SelectMany(static index => new BattlePassSlot[] { new(index, IsPaid: false), new(index, IsPaid: true) })
            .Where(slot => IsClaimable(run, slot));

    bool IsClaimable(BattlePassRecord run, BattlePassSlot slot) =>
        slot.CheckPoint < run.CheckPointIndex
        && (!slot.IsPaid || HasPass(run))
        && !run.Paid.Contains(slot.Name)
        && RewardsOf(run, slot).Count > 0;

    IReadOnlyList<OwedStep> StepsOf(BattlePassRecord run, IEnumerable<BattlePassSlot> slots) =>
        [.. slots.Select(slot => new OwedStep(slot.Name, RewardsOf(run, slot)))];

    RewardOptions Promise(IReadOnlyList<BattlePassSlot> slots, string placement)
    {
        var run = _recordJson.Read<BattlePassRecord>();
        var steps = StepsOf(run, slots.Where(slot => IsClaimable(run, slot)));
        if (CanGiveCardPacks)
            run.TakenWithPacks.AddRange(steps.Select(static step => step.Name));
        return RewardManager.Take(_recordJson, run, new(Feature.BattlePass) { Placement = placement }, steps);
    }

    // On the root, since the menu may go meanwhile.
    IEnumerator<Wait> Pay(RewardOptions bank, RewardOptions rest)
    {
        if (bank.Rewards is [var coins])
        {
            var view = UIView.Open(() => new BattlePassBonusBankView(coins.Amount));
            yield return Wait.Until(() => !view.IsThere());
            yield return Wait.For(RewardManager.PayRoutine(bank));
        }
        if (rest.Rewards.Count > 0)
            yield return Wait.For(RewardManager.PayRoutine(rest));
    }

    void AddOptions()
    {
        const string category = "Z BattlePass";
        var options = _level.App.DebuggerOptions;
        options.CreateAction(
            "BattlePassChangeState",
            () => Change(static run => (run.LastTime, run.LastPlayedDate) = (ServerTime.NowEpoch + 10, 0)),
            category: category
        );
        options.CreateAction("BattlePassLevelComplete", LevelComplete, isCheating: true, category);
        options.CreateAction(
            "BattlePassCompleteAllStages",
            () => AddKeys(static run => !run.HasCompletedAllStages),
            isCheating: true,
            category
        );
        options.CreateAction(
            "BattlePassCompleteCurrentBonusBank",
            () => AddKeys(static run => !run.IsBonusBankFull),
            isCheating: true,
            category
        );
        options.CreateAction("BattlePassBuyGoldPass", () => Bought(RewardTypes.UltimateGoldPass), isCheating: true, category);
        options.CreateAction("BattlePassResetLastDate", () => Change(static run => run.LastPlayedDate = 0), isCheating: true, category);
    }

    void AddKeys(Func<BattlePassRecord, bool> isNeeded) =>
        Change(run =>
        {
            while (run.IsRunning && isNeeded(run) && run.AddKey(HasPremiumPass, CanGiveCardPacks)) { }
        });
}
