using TessaSort.App;

namespace TessaSort.Level;

public sealed class ReviveConfig(DBInt revivesShownCount)
    : FirebaseJsonRemoteConfig<ReviveConfigData>(new("ReviveConfig", DBCollection.RemoteConfig))
{
    static readonly ReviveConfigData Default = new();

    /// <summary>The last one was paid for. It is kept, for the game may be closed before there is room.</summary>
    public DBBool UserRevivedWithCoins { get; } = new("UserRevivedWithCoins", DBCollection.Local);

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

    /// <summary>How many stacks go now; the player has been promised as many.</summary>
    public int GetCellsToRemoveCount() => UserRevivedWithCoins ? CoinPropellerCount(Math.Max(0, revivesShownCount - 1)) : RewardedCellCount;
}
