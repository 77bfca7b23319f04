using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.Mechanics;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>
/// Won levels bring a rainbow launcher into all that follow, and more of them a better one; a lost level takes it away. It has no end, and
/// nothing to be paid: what is won stands on the board.
/// </summary>
public sealed class RainbowLauncherEventSystem : IGameEvent
{
    const float Tilt = 36;

    /// <summary>The launcher of a player who has won one.</summary>
    public static readonly Portrait Launcher = new(new RainbowLauncherHex(isCharged: true), Tilt);

    /// <summary>The launcher as long as it is still to be won.</summary>
    public static readonly Portrait PaleLauncher = new(new RainbowLauncherHex(isCharged: false), Tilt);

    readonly LevelContent _level;
    readonly LiveOpsSystem _liveOps;
    readonly DBString _userStateJson = new("RainbowLauncherEvent", DBCollection.LiveoOps);
    GameEventButton? _eventButton;

    public RainbowLauncherEventSystem(LevelContent level, LiveOpsSystem liveOps)
    {
        (_level, _liveOps) = (level, liveOps);
        RemoteConfig = new(level.App.Level);
        var options = level.App.DebuggerOptions;
        options.CreateAction("LevelComplete", LevelComplete, isCheating: true, "RainbowLauncherEvent");
        options.CreateAction("LevelFail", DebugLevelFail, isCheating: true, "RainbowLauncherEvent");
    }

    public RainbowLauncherEventRemoteConfig RemoteConfig { get; }

    public GameEventType Type => GameEventType.RainbowLauncher;

    public Picture Icon => Launcher;

    public GameEventLook Look =>
        new(
            MultiGoalsRainbowLauncherTitle,
            RainbowLauncherEventInfoScreenBeatLevelsTxt,
            IsRainbowLauncherActive ? Launcher : PaleLauncher,
            Color.Rgb(0x6C8CF8)
        );

    /// <summary>The way from the last step that the player has seen himself reach to the next one.</summary>
    public GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            if (!IsIn(run))
                return new() { IsNew = true };
            int reached = StepAt(run.ViewSaveData.MMIconLastSeenLevelsCount);
            int next = Math.Min(reached + 1, StepsConfigs.Count - 1);
            int start = next > 0 ? StepsConfigs[next - 1].LevelsRequired : 0;
            int way = StepsConfigs[next].LevelsRequired - start;
            int value = Math.Clamp(run.CurrentLevelsCompletedCount - start, 0, way);
            return new()
            {
                Collected = run.CurrentLevelsCompletedCount,
                Value = value,
                Most = way,
                Words = reached >= 0 && run.StepIndex >= 0 ? ShotsOf(reached) : $"{value}/{way}",
                Prize = (Launcher, ShotsOf(next)),
            };
        }
    }

    public IReadOnlyList<IAPReward> Prizes => [];

    public IReadOnlyList<IAPReward> OwedRewards => [];

    public IReadOnlyList<RainbowLauncherEventStepsConfigData> StepsConfigs => RemoteConfig.Data.StepsConfigs;

    /// <summary>A copy of the player's record.</summary>
    public RainbowLauncherEventSaveData UserData
    {
        get
        {
            var run = _userStateJson.Read<RainbowLauncherEventSaveData>();
            // There may be fewer steps than when he reached his.
            run.StepIndex = Math.Clamp(run.StepIndex, -1, StepsConfigs.Count - 1);
            return run;
        }
    }

    public bool IsActive => IsIn(UserData);

    // It never ends by itself, and is there as long as the schedule has it.
    bool ILiveOpsEvent.IsActive => false;

    public bool IsRainbowLauncherActive => UserData is { StepIndex: >= 0 } run && IsIn(run);

    public int UnlockLevel => RemoteConfig.Data.MinLevel;

    /// <summary>How often the player's launchers shoot.</summary>
    public int GetAvailableMaxShots =>
        UserData is { StepIndex: >= 0 and var step } run && IsIn(run) ? StepsConfigs[step].LaunchesAllowed : 0;

    /// <summary>His step of all steps; where every loss counts, his wins on the way to the next one.</summary>
    public string Stake
    {
        get
        {
            var run = UserData;
            if (!IsIn(run))
                return "";
            int step = Math.Max(run.StepIndex, run.PreviousStepIndex);
            int count = Math.Max(run.CurrentLevelsCompletedCount, run.PreviousLevelsCompletedCount);
            if (RemoteConfig.IsStreakBased && count > 0)
                return $"{count} / {StepsConfigs[Math.Min(step + 1, StepsConfigs.Count - 1)].LevelsRequired}";
            return step >= 0 ? $"{step + 1} / {StepsConfigs.Count}" : "";
        }
    }

    MainMenuFeatures Menu => _level.App.MainMenu;

    public void Connect(RemoteContent remote, AnalyticsContent analytics)
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.DeeplinkOfferSystem.Add("rainbowlauncher", MakeMainView);
        analytics.Tracker.Blocks.Add(GetAnalyticsData);
        // Also when it has been switched off meanwhile, and for who goes on in the level that he has left.
        Menu.Opening += _ => MenuOpened();
        _level.App.Splash.Then.Add(new("Rainbow launcher", SetupBoard));
    }

    public bool CanStart(bool isItsDay) => isItsDay && RemoteConfig.IsFeatureEnabled;

    public bool CanShowAsLocked(bool isItsDay) => isItsDay && RemoteConfig is { IsOn: true, HasLevel: false };

    public MainMenuButton MakeButton(bool isLocked) => _eventButton = new(this, isLocked);

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        if (!IsActive)
        {
            yield return Wait.For(Menu.Show(Invite));
            yield break;
        }
        // What the level has brought has just arrived in the button.
        var run = UserData;
        bool isFirst = run.StepIndex >= 0 && StepAt(run.ViewSaveData.MMIconLastSeenLevelsCount) < 0;
        Change(now => now.ViewSaveData.MMIconLastSeenLevelsCount = now.CurrentLevelsCompletedCount);
        if (isLevelComplete && isFirst && _eventButton is { } button)
            yield return Wait.For(Menu.Show(() => new RainbowLauncherMMActivationAnim(this, button.Place)));
    }

    public void MainMenuIconPressed()
    {
        // Who asks for it himself need not wait until he is shown it.
        if (!IsActive)
            ChangeTo(GameEventState.Active);
        UIView.Open(MakeMainView);
    }

    public void InviteAccepted() => ChangeTo(GameEventState.Active);

    public void EvenEnded() { }

    public void PlayGameLevel() => Menu.View?.PlayLevel();

    /// <summary>What a full board has taken is given back or lost for good, also when the time has become doubtful meanwhile.</summary>
    public bool HearsWithoutTime(LevelEnd end) =>
        end is LevelEnd.Revive or LevelEnd.Fail && UserData is { PreviousStepIndex: >= 0 } or { PreviousLevelsCompletedCount: > 0 };

    public void LevelComplete()
    {
        if (!IsActive)
            return;
        var before = Standing;
        Change(run =>
        {
            // From the last step on there is nothing to count.
            if (run.CurrentLevelsCompletedCount >= StepsConfigs[^1].LevelsRequired)
                return;
            run.CurrentLevelsCompletedCount++;
            int next = run.StepIndex + 1;
            if (next == StepsConfigs.Count || run.CurrentLevelsCompletedCount < StepsConfigs[next].LevelsRequired)
                return;
            run.StepIndex = next;
            run.LifetimeCheckpoint1Reached += next == 0 ? 1 : 0;
            run.LifetimeCheckpoint2Reached += next == 1 ? 1 : 0;
            run.LifetimeCheckpoint3Reached += next == 2 ? 1 : 0;
        });
        if (Standing.Collected > before.Collected)
            _level.Gained(new(Launcher, 1) { Before = before.Value, Room = before.Most });
    }

    public void LevelFailStart()
    {
        if (IsActive)
            Change(run =>
            {
                (run.PreviousStepIndex, run.PreviousLevelsCompletedCount) = (run.StepIndex, run.CurrentLevelsCompletedCount);
                Lose(run);
            });
    }

    public void LevelRevive()
    {
        if (IsActive)
            Change(run =>
            {
                run.StepIndex = Math.Max(run.StepIndex, run.PreviousStepIndex);
                run.CurrentLevelsCompletedCount = Math.Max(run.CurrentLevelsCompletedCount, run.PreviousLevelsCompletedCount);
                ForgetLoss(run);
            });
    }

    public void LevelFail()
    {
        if (!IsActive)
            return;
        Change(run =>
        {
            Lose(run);
            ForgetLoss(run);
            var view = run.ViewSaveData;
            view.MMIconLastSeenLevelsCount = Math.Min(view.MMIconLastSeenLevelsCount, run.CurrentLevelsCompletedCount);
        });
        SetupBoard();
    }

    /// <summary>The last step that so many wins reach, or -1.</summary>
    public int StepAt(int wins) => StepsConfigs.TakeWhile(step => step.LevelsRequired <= wins).Count() - 1;

    /// <summary>The player has seen his wins counted in the event's view.</summary>
    public void Seen() => Change(run => run.ViewSaveData.LastSeenLevelsCompletedCount = run.CurrentLevelsCompletedCount);

    /// <summary>As in "x2"; nothing for one that never stops.</summary>
    public string ShotsOf(int step) => StepsConfigs[step].LaunchesAllowed is > 0 and var shots ? $"x{shots}" : "";

    UIView? MakeMainView() => IsActive ? new RainbowLauncherEventView(this) : null;

    UIView? Invite()
    {
        if (IsActive || !_liveOps.TryInvite())
            return null;
        ChangeTo(GameEventState.Active);
        return MakeMainView();
    }

    void MenuOpened()
    {
        // A new device has yet to hear of it, which is not the same as its end.
        if (!RemoteConfig.IsFeatureEnabled && RemoteConfig.RemoteJsonVariable.GetValue().Length > 0)
            ChangeTo(GameEventState.Inactive);
        SetupBoard();
    }

    // Whoever begins or leaves it does so without a win, and keeps what he has done in all his life.
    void ChangeTo(GameEventState state)
    {
        if (UserData.StateId == (int)state)
            return;
        Change(run =>
        {
            (run.StateId, run.CurrentLevelsCompletedCount, run.StepIndex) = ((int)state, 0, -1);
            ForgetLoss(run);
            run.ViewSaveData = new();
        });
        SetupBoard();
        Menu.Refill();
    }

    bool IsIn(RainbowLauncherEventSaveData run) => RemoteConfig.IsFeatureEnabled && run.StateId == (int)GameEventState.Active;

    void Change(Action<RainbowLauncherEventSaveData> change)
    {
        var run = UserData;
        change(run);
        _userStateJson.Write(run);
    }

    void Lose(RainbowLauncherEventSaveData run)
    {
        if (RemoteConfig.IsStreakBased || RemoteConfig.IsLevelBased && run.StepIndex >= 0)
            run.CurrentLevelsCompletedCount = 0;
        run.StepIndex = -1;
    }

    static void ForgetLoss(RainbowLauncherEventSaveData run) => (run.PreviousStepIndex, run.PreviousLevelsCompletedCount) = (-1, 0);

    // The next level is built with it.
    void SetupBoard()
    {
        RainbowLauncherProperties.IsNewRainbowLauncherActive = IsRainbowLauncherActive;
        RainbowLauncherProperties.RainbowShots = GetAvailableMaxShots;
        var (rules, step) = (RemoteConfig.Data, UserData.StepIndex);
        RainbowLauncherProperties.IsSingleShotStart = rules.ActivationState == RainbowLauncherEventActivationState.InitiallyActivated;
        RainbowLauncherProperties.IsSingleShotAlways = rules.ActivationState == RainbowLauncherEventActivationState.AlwaysActivated;
        _level.Board.DDSystem.DDRainbowLauncherOverride.UpdateDD(
            rules.IsDDEnabled && IsActive,
            step >= 0 ? StepsConfigs[step].DDPercentage : 0
        );
    }

    void DebugLevelFail()
    {
        LevelFailStart();
        LevelFail();
    }

    RainbowLauncherAnalyticsData? GetAnalyticsData()
    {
        var run = UserData;
        if (run.StateId == (int)GameEventState.Inactive)
            return null;
        return new()
        {
            rainbow_launches_used_inlevel = _level.Board.RainbowLauncherUsedInLevel,
            current_rainbow_launcher_checkpoint = run.StepIndex,
            lifetime_rainbow_launcher_used = _level.Board.LifetimeRainbowLauncherUsed,
            rainbow_launcher_state = $"{(GameEventState)run.StateId}",
            dd_rainbow_launcher = _level.Board.DDSystem.DDRainbowLauncherOverride.GetDDPercentage(),
            lifetime_checkpoint1_reached = run.LifetimeCheckpoint1Reached,
            lifetime_checkpoint2_reached = run.LifetimeCheckpoint2Reached,
            lifetime_checkpoint3_reached = run.LifetimeCheckpoint3Reached,
        };
    }
}
