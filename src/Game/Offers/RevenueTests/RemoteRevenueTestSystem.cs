using TessaSort.Economy;

namespace TessaSort.Offers;

/// <summary>
/// A test of what players rather pay with, coins or films. Whoever buys something early belongs to one group, and whoever has played long
/// enough without to the other. Nothing changes for him in the middle of a world.
/// </summary>
public sealed class RemoteRevenueTestSystem(Int gameLevel, Bool isPayer)
{
    static readonly RevenueTestBucketData Everything = new();

    readonly DBInt _state = new("CurrentEconomyState", DBCollection.UserState);
    readonly DBInt _bucket = new("CurrentBucketIndex", DBCollection.UserState);

    public RemoteRevenueTestConfig Config { get; } = new();

    public RemoteRevenueStates CurrentEconomyState => (RemoteRevenueStates)_state.Value;

    public RemoteRevenueBuckets CurrentBucketIndex => (RemoteRevenueBuckets)_bucket.Value;

    /// <summary>The level that the player must have passed; 0 before the test has begun for him.</summary>
    public DBInt UserLevelDelta { get; } = new("UserLevelDelta", DBCollection.UserState);

    public bool SlotRVEnabled => Switches.SlotRVEnabled;

    public bool PlayOnRVEnabled => Switches.PlayOnRVEnabled;

    public bool BoosterRefillRVEnabled => Switches.BoosterRefillRVEnabled;

    public EconomyType UserEconomyType =>
        CurrentBucketIndex switch
        {
            RemoteRevenueBuckets.Freemium => EconomyType.FreeUsers,
            RemoteRevenueBuckets.Premium => EconomyType.PremiumUsers,
            _ => EconomyType.All,
        };

    public string AnalyticsEconomyState =>
        CurrentEconomyState switch
        {
            RemoteRevenueStates.Assigned => "economy_state_assigned",
            RemoteRevenueStates.WaitingToGetAssigned => "economy_state_waiting_to_assign",
            _ => "economy_unassigned",
        };

    public string AnalyticsEconomyName =>
        CurrentBucketIndex switch
        {
            RemoteRevenueBuckets.Freemium => "economy_rv",
            RemoteRevenueBuckets.Premium => "economy_coin",
            _ => "economy_default",
        };

    RevenueTestBucketData Switches =>
        (Config.Data.IsFeatureEnabled, CurrentEconomyState, CurrentBucketIndex) switch
        {
            (false, _, _) => Everything,
            (_, RemoteRevenueStates.Assigned, RemoteRevenueBuckets.Freemium) => Config.Data.DataAfterMetaCompletion,
            (_, RemoteRevenueStates.Assigned, RemoteRevenueBuckets.Premium) => Config.Data.DataIfUserIsConverted,
            _ => Config.Data.RevenueTestBucketDefaultData,
        };

    public void Init()
    {
        if (Config.Data.IsFeatureEnabled && UserLevelDelta == 0)
            UserLevelDelta.SetValue(Config.Data.LevelDelta + gameLevel);
    }

    public void LevelComplete()
    {
        if (!Config.Data.IsFeatureEnabled || CurrentEconomyState != RemoteRevenueStates.Unassigned)
            return;
        // The document may have come after the start.
        Init();
        if (gameLevel > UserLevelDelta)
            Assign(RemoteRevenueBuckets.Freemium);
        else if (isPayer)
            Assign(RemoteRevenueBuckets.Premium);
    }

    /// <summary>The player has finished a world.</summary>
    public void MetaCompleted()
    {
        if (CurrentEconomyState == RemoteRevenueStates.WaitingToGetAssigned)
            _state.SetValue((int)RemoteRevenueStates.Assigned);
    }

    void Assign(RemoteRevenueBuckets bucket)
    {
        _bucket.SetValue((int)bucket);
        _state.SetValue((int)RemoteRevenueStates.WaitingToGetAssigned);
    }
}
