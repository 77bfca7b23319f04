using TessaSort.App;

namespace TessaSort.Level;

public sealed class ReviveConfig() : FirebaseJsonRemoteConfig<ReviveConfigData>(new("ReviveConfig", DBCollection.RemoteConfig))
{
    static readonly ReviveConfigData Default = new();

    /// <summary>The last one was paid for. It is kept, for the game may be closed before there is room.</summary>
    public DBBool UserRevivedWithCoins { get; } = new("UserRevivedWithCoins", DBCollection.Local);

    /// <summary>How many stacks the player was promised when he last went on, whatever documents say since; 0 when nobody knows.</summary>
    public DBInt PromisedStacks { get; } = new("RevivePromisedStacks", DBCollection.Local) { Least = 0 };

    /// <summary>What counts: a document that is off changes nothing.</summary>
    public ReviveConfigData Values => Data.IsEnabled ? Data : Default;

    public int RewardedCellCount => Math.Max(1, Values.CellsToRemoveOnRV);

    public int CoinExtraTime => Values.ExtraTimeOnCoins;

    public int RvExtraTime => Values.ExtraTimeOnRV;

    int CoinCellCount => Math.Max(1, Values.CellsToRemoveOnCoins);

    /// <summary>How many stacks will go for coins.</summary>
    /// <param name="reviveCount">How often the player has gone on before in this try.</param>
    public int CoinPropellerCount(int reviveCount) =>
        Values.IsNewAlgoEnabled
            ? Math.Min(Math.Max(Values.MaxCellsToRemoveOnCoins, CoinCellCount), reviveCount + CoinCellCount)
            : CoinCellCount;

    /// <summary>How many stacks go now.</summary>
    public int GetCellsToRemoveCount() =>
        PromisedStacks > 0 ? PromisedStacks
        : UserRevivedWithCoins ? CoinPropellerCount(0)
        : RewardedCellCount;
}
