using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Economy;

/// <summary>
/// What things cost. Every player has one preset, by his level, by whether he has bought something, and by the prices that he knew before;
/// after each level he may go on with another one.
/// </summary>
public sealed class EconomySystem
{
    const string Tag = "ES";

    // Nobody finds other prices right after he has bought something.
    const int LevelsUntilConversion = 10;

    // Who has played no further has not got used to any prices.
    const int LastNewLevel = 5;

    readonly AppContent _app;
    (BoosterEconomyInfo Hammer, BoosterEconomyInfo Own, BoosterEconomyInfo Price) _vacuum = (new(), new(), new());
    bool _isInitialized;

    public EconomySystem(AppContent app)
    {
        _app = app;
        EconomyConfig.Fetched = FetchComplete;
    }

    public EconomyConfig EconomyConfig { get; } = new(new("EconomyConfig", DBCollection.RemoteConfig));

    public VacuumEconomyConfig VacuumEconomyConfig { get; } = new(new("VacuumEconomyConfig", DBCollection.RemoteConfig));

    public GameplayEconomyConfig GameplayEconomyConfig { get; } = new(new("GameplayEconomyConfig", DBCollection.RemoteConfig));

    public DBBool HasMigratedUserEconomy { get; } = new("HasMigratedUserEconomy", DBCollection.UserState);

    /// <summary>From this level on, a player who has bought something goes on with another preset; 0 for nobody.</summary>
    public DBInt EconomyPostConversionLevel { get; } = new("EconomyPostConversionLevel", DBCollection.UserState);

    /// <summary>How often the player has gone on in this try of his level.</summary>
    public DBInt RVRevivesShownCount { get; } = new("RVRevivesShownCount", DBCollection.Local) { Least = 0 };

    /// <summary>How many cells he has opened in it.</summary>
    public DBInt ExtraSlotsUnlockedInLevel { get; } = new("ExtraSlotsUnlockedInLevel", DBCollection.Local) { Least = 0 };

    /// <summary>The player's group in a test of what players are worth, which decides who gets other prices.</summary>
    public Func<EconomyType> UserEconomyType { get; set; } = static () => Unset.Answer(EconomyType.All);

    /// <summary>By the same test. Who is in none may see films everywhere.</summary>
    public Func<FilmPlaces> FilmPlaces { get; set; } = static () => new(Slots: true, PlayOn: true, BoosterRefills: true);

    public EconomyInfo CurrentEconomy => EconomyConfig.CurrentEconomy;

    public BoosterEconomyInfo Hammer => CurrentEconomy.Hammer;

    public BoosterEconomyInfo Replace => CurrentEconomy.Replace;

    public BoosterEconomyInfo Refresh => CurrentEconomy.Refresh;

    /// <summary>In all but its level and its price it goes with the hammer.</summary>
    public BoosterEconomyInfo Vacuum
    {
        get
        {
            var (hammer, own) = (Hammer, VacuumEconomyConfig.EconomyInfo);
            // Its button asks in every frame.
            if (_vacuum.Hammer != hammer || _vacuum.Own != own)
                _vacuum = (hammer, own, hammer with { LevelToUnlock = own.LevelToUnlock, CoinPrice = own.CoinPrice });
            return _vacuum.Price;
        }
    }

    /// <summary>What the next revive of this level takes.</summary>
    public ReviveEconomyInfo ReviveEconomyInfo => At(RVRevivesShownCount, static economy => economy.Revives);

    /// <summary>What the next cell of this level takes.</summary>
    public SlotUnlockEconomyInfo SlotUnlockEconomyInfo => At(ExtraSlotsUnlockedInLevel, static economy => economy.SlotUnlocks);

    public LivesEconomyInfo LivesEconomyInfo => CurrentEconomy.Lives;

    public LevelCompleteEconomyInfo LevelCompleteEconomyInfo => CurrentEconomy.LevelComplete;

    public int HammerPrice => Hammer.CoinPrice;

    public int ReplacePrice => Replace.CoinPrice;

    public int RefreshPrice => Refresh.CoinPrice;

    public int PlayOnPrice => ReviveEconomyInfo.CoinPrice;

    public int LivePrice => LivesEconomyInfo.CoinPricePerLife;

    int Level => _app.Level;

    bool IsPremiumUser => _app.PremiumUser;

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(GameplayEconomyConfig);
        remote.FirebaseRemoteData.Add(VacuumEconomyConfig);
        remote.FirebaseRemoteData.Add(EconomyConfig);
        _app.Splash.Then.Add(new("Prices", Init));

        _app.DebuggerOptions.CreateTextOption(
            "Economy",
            () => $"{CurrentEconomy.EconomyTag} of {EconomyConfig.Economies.Count}",
            "Economy"
        );
        _app.DebuggerOptions.CreateAction("Set1xEconomy", Temper1XEconomy, isCheating: true, "Utilities");
        _app.DebuggerOptions.CreateBoolOption("PremiumUser", _app.PremiumUser);
    }

    public void Init()
    {
        Migrate();
        RefreshEconomy();
    }

    public void LevelCompleted() => RefreshEconomy();

    /// <summary>The player begins a level anew, and with the first prices.</summary>
    public void NewGameStarted()
    {
        RVRevivesShownCount.SetValue(0);
        ExtraSlotsUnlockedInLevel.SetValue(0);
    }

    // Only the first documents of a run count at once. Later ones do so after the next level.
    void FetchComplete()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        Init();
    }

    T At<T>(int index, Func<EconomyInfo, List<T>> list)
    {
        var prices = list(CurrentEconomy) is { Count: > 0 } own ? own : list(EconomyConfig.DefaultEconomy);
        return prices[Math.Min(index, prices.Count - 1)];
    }

    void RefreshEconomy()
    {
        if (MustLeave(CurrentEconomy))
            Leave(CurrentEconomy);
        FindBetterEconomy();
    }

    bool MustLeave(EconomyInfo economy)
    {
        if (!economy.IsInLevelThreshold(Level))
            return true;
        if (!economy.HasInstantConversion || !IsPremiumUser)
            return false;
        if (EconomyPostConversionLevel == 0)
            EconomyPostConversionLevel.SetValue(Level + LevelsUntilConversion);
        return Level >= EconomyPostConversionLevel;
    }

    void Leave(EconomyInfo economy)
    {
        EconomyPostConversionLevel.SetValue(0);
        string next = economy.GetExitEconomy(IsPremiumUser);
        if (EconomyConfig.GetEconomy(next) is { } found)
            AssignNewEconomy(found);
        else if (economy.HasEndLevel)
            Log.Error(Tag, $"!!!!!!!Not Found exit Economy {next}");
    }

    // A preset with an end is left only by its exit. Who has bought something stays among those who have not, until an exit leads him out.
    void FindBetterEconomy()
    {
        var current = CurrentEconomy;
        if (current.HasEndLevel)
            return;
        bool isKept = IsPremiumUser && current.EconomyType == EconomyType.FreeUsers;
        var best = EconomyConfig
            .Economies.Where(economy => economy.IsMigrationEconomy == current.IsMigrationEconomy && economy.IsInLevelThreshold(Level))
            .Where(economy => isKept ? economy.EconomyType == EconomyType.FreeUsers : economy.IsFor(IsPremiumUser))
            .MaxBy(economy => economy.StartLevel);
        if (best is not null && best.EconomyTag != EconomyConfig.EconomyNameCurrent)
            AssignNewEconomy(best);
    }

    void Migrate()
    {
        // Before the presets are there, nobody can go anywhere.
        if (HasMigratedUserEconomy || Level < 2 || EconomyConfig.Economies.Count == 0)
            return;
        HasMigratedUserEconomy.SetValue(true);
        if (Level <= LastNewLevel || !GameplayEconomyConfig.HasOldCompany)
            return;
        var type = UserEconomyType();
        bool isMeant = IsPremiumUser || type == EconomyType.All ? type != EconomyType.FreeUsers : type == EconomyType.FreeUsers;
        if (
            isMeant
            && EconomyConfig.Economies.FirstOrDefault(economy => economy.IsMigrationEconomy && economy.IsInLevelThreshold(Level))
                is { } found
        )
            AssignNewEconomy(found);
    }

    void Temper1XEconomy()
    {
        if (EconomyConfig.Economies.FirstOrDefault(economy => economy.IsMigrationEconomy) is { } found)
            AssignNewEconomy(found);
    }

    void AssignNewEconomy(EconomyInfo economy)
    {
        Log.Info(Tag, $"New Economy {economy.EconomyTag}");
        EconomyConfig.SetNewEconomy(economy);
    }
}
