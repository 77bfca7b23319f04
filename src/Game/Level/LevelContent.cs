using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Mechanics;
using TessaSort.Offers;
using TessaSort.Store;

namespace TessaSort.Level;

/// <summary>What the parts of a level share, and what it keeps of its player.</summary>
public sealed class LevelContent
{
    readonly Device _device;
    readonly List<LevelGain> _gained = [];

    public LevelContent(Device device, BoardContent board, EconomyContent economy, UserStats userStats)
    {
        (_device, Board, Economy, UserStats) = (device, board, economy, userStats);
        economy.RewardHandler.Add(RewardTypes.PlayOn, PlayOns.ApplyChange, PlayOns.GetValue, purse: PlayOns);
        BoosterSystem = new(economy);
        TimedBoosters = new(BoosterSystem, economy);
        BoosterButtonRemoteConfig = new(App.Level);
        LevelContinueOnRelaunchConfig = new(LevelContinueOnRelaunchJson, this, device.World.Clock);
        ReviveConfig = new();
        PlayOnConfig = new(App.Level);
        LevelCompleteRemoteConfig = new(economy.EconomySystem);
        GameSettingsRemoteConfig = new(App.Level);
        ExtraSlotConfig = new(board.GridSystem, App.Level, economy.Coin, App.PremiumUser, economy.EconomySystem);
        MechanicsContent.AddTo(board.CellStateFactory);
        // An extra slot is the only special cell that sells something, and so it needs the whole level.
        board.CellStateFactory.Add(RvCellState.Settings, setup => new RvCellState(setup, this));
        DynamicRVSystem = new(this, device.World.Random);
        GameState = new(this, device);

        var options = App.DebuggerOptions;
        options.CreateIntOption("Level", App.Level.GetValue, GoToLevel, isCheating: true);
        options.CreateAction("LevelFail", () => Played?.Fail(FailReason.out_of_space), isCheating: true, "Gameplay", leadsAway: true);
        options.CreateAction("LevelComplete", () => Played?.Complete(), isCheating: true, "Gameplay", leadsAway: true);
        options.CreateAction("ClearTileFtue", () => GameHudGoalDataJson.Write(new GoalProgressInfo()), category: "Utilities");
        options.CreateAction("IncrementScore +45", () => Played?.AddScore(45), isCheating: true, "Gameplay");
    }

    public AppContent App => Board.App;

    // Also where a developer only tries out a level.
    GameLoop? Played => _device.World.Root.Find<GameLoop>();

    public BoardContent Board { get; }

    public EconomyContent Economy { get; }

    public BoosterSystem BoosterSystem { get; }

    public BoosterButtonRemoteConfig BoosterButtonRemoteConfig { get; }

    public TimedBoosterSystem TimedBoosters { get; }

    public DynamicRVSystem DynamicRVSystem { get; }

    public DBString LastLevelLoadedHash => Board.LastLevelLoadedHash;

    public DBInt RolodexLevelAttempts => Board.RolodexLevelAttempts;

    public DBInt LastLevelCompleteScore { get; } = new("LastLevelCompleteScore", DBCollection.UserState);

    /// <summary>The main menu has yet to hear of a win.</summary>
    public DBBool IsLevelComplete { get; } = new("IsLevelComplete", DBCollection.Local);

    public DBString LevelContinueOnRelaunchJson { get; } = new("LevelContinueOnRelaunch", DBCollection.RemoteConfig);

    public UserStats UserStats { get; }

    public LevelContinueOnRelaunchConfig LevelContinueOnRelaunchConfig { get; }

    public ReviveConfig ReviveConfig { get; }

    public PlayOnConfig PlayOnConfig { get; }

    /// <summary>How often the player can go on after a loss, and has paid for it already.</summary>
    public DBInt PlayOns { get; } = new("PlayOns", DBCollection.UserState) { Least = 0, Join = Join.Sum };

    /// <summary>The player has never gone on after a loss.</summary>
    public DBBool IsFirstRevive { get; } = new("IsFirstRevive", DBCollection.UserState, true) { Join = Join.Least };

    /// <summary>Why the level is lost, as long as the player may still go on.</summary>
    public DBString OpenLoss { get; } = new("OpenLoss", DBCollection.Local);

    /// <summary>Running events in which a lost level costs something, the most important first.</summary>
    public List<LiveOpsEventInfo> EventsWithFailPenalty { get; } = [];

    public ExtraSlotConfig ExtraSlotConfig { get; }

    /// <summary>The <see cref="GoalProgressInfo"/> of the player.</summary>
    public DBString GameHudGoalDataJson { get; } = new("GameHudGoalData", DBCollection.UserState);

    public LevelCompleteRemoteConfig LevelCompleteRemoteConfig { get; }

    public GameSettingsRemoteConfig GameSettingsRemoteConfig { get; }

    /// <summary>What else a won level brings, by its score. Whoever hands it in gives it, too; none is fine.</summary>
    public List<Func<int, LevelGain?>> Gains { get; } = [];

    /// <summary>What the player may also reach in the level that begins; it is seen with the goals. None is fine.</summary>
    public Func<Widget?>? MakeQuestCard { get; set; }

    /// <summary>Where the player stands in his league now. It is seen on the card of a won level; none is fine.</summary>
    public Func<Widget?>? MakeLeague { get; set; }

    public GameState GameState { get; }

    /// <summary>How many worlds the player has built, with a part of the next one.</summary>
    public Func<float>? WorldProgress { get; set; }

    /// <summary>Whoever may ask the player what he thinks of the game.</summary>
    public InAppReview? InAppReview { get; set; }

    /// <summary>Figures over the level, for developers.</summary>
    public Func<string>? Stats { get; set; }

    /// <summary>Why the player comes to the main menu.</summary>
    public String MainMenuOpenIntent { get; } = new();

    /// <summary>The number of the level that the player last had. As long as it is his, he gets the same one again.</summary>
    public DBInt LastPlayedLevel { get; } = new("LastPlayedLevel", DBCollection.Local);

    /// <summary>Keeps the result of a win, with all that the features have made of it.</summary>
    public Action KeepWin { get; private set; } = static () => Unset.Call();

    /// <summary>A banner lies below the board.</summary>
    public Func<bool>? HasBanner { get; private set; }

    /// <summary>Shows what may come between two levels, and is over when the game can go on. It hears where the player is.</summary>
    public Func<string, Task> ShowInterstitial { get; private set; } = static _ => Unset.Answer(Task.CompletedTask);

    public void Connect(RemoteContent remote, OffersContent offers, AnalyticsContent analytics, AchievementSystem achievements)
    {
        App.GameState = GameState;
        App.Splash.Then.Add(new("Lost level", GameState.CloseLoss));
        _device.World.Scenes.Add(GameState.SCENE_INDEX, () => new LevelScene(Board));
        remote.FirebaseRemoteData.Add(LevelContinueOnRelaunchConfig);
        remote.FirebaseRemoteData.Add(ReviveConfig);
        remote.FirebaseRemoteData.Add(BoosterButtonRemoteConfig);
        BoosterSystem.Connect(remote, _device);
        TimedBoosters.Connect(remote, _device);
        TimedBoosterNotifications.Add(remote.LocalNotification, TimedBoosters);
        DynamicRVSystem.Connect(remote);
        remote.FirebaseRemoteData.Add(PlayOnConfig);
        remote.FirebaseRemoteData.Add(ExtraSlotConfig);
        remote.FirebaseRemoteData.Add(LevelCompleteRemoteConfig);
        remote.FirebaseRemoteData.Add(GameSettingsRemoteConfig);
        InAppReview = new(remote.Outside.Reviews, App.Level, remote.OpenStorePage);
        Stats = () => StatsFrom(remote);
        KeepWin = remote.UserProgress.SaveUserState;
        HasBanner = () => offers.Ads.BannerAd.CanShowBanner;
        ShowInterstitial = offers.Ads.InterstitialSystem.Show;
        offers.Ads.AppOpenAd.IsInLevel = () => GameState.GameLoop is not null;

        GameState.LevelStarted += LevelStarted;
        GameState.LevelStarted += _ => remote.TessaQualitySettings.ApplyInGameQualitySettings();
        GameState.LevelCompleted += UserStats.OnLevelComplete;
        GameState.LevelRevived += () => Economy.EconomySystem.RVRevivesShownCount.ApplyChange(1);
        GameState.LevelCompleted += Economy.EconomySystem.LevelCompleted;
        GameState.LevelCompleted += ExtraSlotConfig.UserData.LevelCompleted;
        GameState.LevelCompleted += offers.RevenueTests.RemoteRevenueTestSystem.LevelComplete;
        LevelContinueOnRelaunchConfig.GameRestarted += Economy.LifeSystem.SpendLife;
        LevelContinueOnRelaunchConfig.GameRestarted += remote.MMRConfig.LevelFailed;
        GameState.LevelStarted += _ => remote.MMRConfig.LevelStarted(GameState.LevelConfig?.Name ?? "");
        GameState.Abandoned += _ => remote.MMRConfig.LevelFailed();
        GameState.LevelFailed += _ => remote.MMRConfig.LevelFailed();
        GameState.LevelFailed += App.ApplicationUserState.LevelFailed;
        GameState.LevelCompleted += remote.MMRConfig.LevelCompleted;
        GameState.LevelCompleted += remote.FirebaseUserProperties.LevelCompleted;
        GameState.LevelCompleted += App.ApplicationUserState.LevelCompleted;
        GameState.LevelCompleted += offers.GameOffersConfig.StartOffers;
        achievements.LifetimeCounts[AchievementKey.SupremeSorterI] = () => App.Level - 1;
        achievements.Records[AchievementKey.StreakKingI] = UserStats.BestWinStreak.GetValue;
        achievements.LifetimeCounts[AchievementKey.AttemptSpeacilistI] = UserStats.LifetimeFirstAttemptLevelComplete.GetValue;
        GameState.LevelCompleted += AchievementEvents.LevelComplete;
        Gains.Add(_ => FillPiggyBank(offers.PiggyBankOffersSystem));
        new LevelReports().Connect(analytics);
        analytics.Tracker.Blocks.Add(new LevelInfoValues(this).Read);
        new LevelValuesReader(this).AddTo(analytics.Tracker.Blocks);
        if (Board.LevelTestingConfig is not { } tests)
            return;
        new LevelTestFigures(this, analytics.Tracker).AddTo(tests.LevelTestResult);
        GameState.LevelStarted += _ => tests.LevelStarted();
        GameState.LevelCompleted += tests.LevelComplete;
        GameState.LevelRestarted += tests.LevelRestarted;
        GameState.LevelRevived += tests.LevelRevived;
        GameState.ShopOpened += tests.ShopOpened;
        IAPGoods.IAPPurchasedEvent += (_, _, _, _, _, _, _) => tests.IAPPurchased();
    }

    /// <summary>Gives the player all that his win has brought, in the frame in which the level counts as won.</summary>
    public IReadOnlyList<LevelGain> CollectGains(int score)
    {
        List<LevelGain> gains = [];
        if (LevelCompleteRemoteConfig is { IsFreeCoinsEnabled: true, Data.IsNextEnabled: true, FreeCoinsAmount: var coins })
        {
            GiveCoins(coins, nameof(LevelCompleteView));
            gains.Add(new(RewardTypes.Coins.Icon, coins) { More = LevelCompleteRemoteConfig.VideoCoins });
        }
        foreach (var collect in Gains)
            _device.World.Tell(collect, collect => AddTo(gains, collect(score)));
        gains.AddRange(_gained);
        _gained.Clear();
        return gains;
    }

    /// <summary>Who hears that a level is won says what it has brought there.</summary>
    public void Gained(LevelGain gain) => _gained.Add(gain);

    public void GiveCoins(int amount, string placement)
    {
        Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(amount, RewardTypes.Coins)) { Placement = placement });
        WeeklyQuestEvents.CoinsWon(amount);
    }

    static void AddTo(List<LevelGain> gains, LevelGain? gain)
    {
        if (gain is not null)
            gains.Add(gain);
    }

    static LevelGain? FillPiggyBank(PiggyBankOffersSystem piggies)
    {
        int coins = piggies.AddCoins();
        if (piggies.CurrentOffer is not { MaxAmount: > 0 and var room } piggy)
            return null;
        return new(PiggyPictures.Of(piggy), coins)
        {
            More = piggy.IsLevelCompleteMultiplierEnabled ? Math.Min(PiggyBankOffersSystem.CoinsToAdd, room - piggy.Coins) : 0,
            Again = piggy.IsLevelCompleteMultiplierEnabled ? () => piggies.AddCoins() : null,
            Before = piggy.Coins - coins,
            Room = room,
        };
    }

    void LevelStarted(bool isResume)
    {
        _gained.Clear();
        if (!isResume)
        {
            Economy.EconomySystem.NewGameStarted();
            foreach (var booster in BoosterSystem.All)
                booster.NewGameStarted();
        }
    }

    // The levels before it count as played.
    void GoToLevel(int level)
    {
        App.Level.SetValue(level);
        Board.HighestLevelPlayed.SetValue(level);
    }

    string StatsFrom(RemoteContent remote)
    {
        if (!remote.FirebaseRemoteData.CanShowEventLogs)
            return "";
        var (spawning, difficulty, rating) = (Board.SpawningAlgorithm, Board.DDSystem, remote.MMRConfig);
        return $"Economy Name : {Economy.EconomySystem.EconomyConfig.EconomyNameCurrent}<br>"
            + $"Catalog : {Board.CatalogConfig.CurrentCatalog} || Layout : {difficulty.LayoutName}<br>"
            + $"MMR: {rating.CurrentMMR}, Level Fail Rate: {rating.LevelFailRate()}<br>"
            + $"Difficulty: {spawning.LastDifficulty} || Difficulty after change: {spawning.CurrentDifficulty}<br>"
            + $"FPS: {FPSTracker.Value}, Avg FPS: {FPSTracker.AverageFPS}, DD : {difficulty.IsValid} : {difficulty.AnalyticsDDValue}";
    }
}
