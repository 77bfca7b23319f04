/*
 * Keeps one stored CoinSinkInfo and adds to it at each spending, until ResetSinkData puts an empty
 * one in its place.
 */
namespace TessaSort.Analytics;

/// <summary>What the player's coins have gone for since he began the level.</summary>
public sealed class AnalyticsCoinBreakdown
{
    readonly DBString _data = new("CoinBreakdown", DBCollection.Local);

    public CoinSinkInfo GetData() => _data.Read<CoinSinkInfo>();

    /// <summary>
    /// The name decides which sum grows; one that fits no other goes to refresh, so GetCoinSink
    /// still has these coins in its total.
    /// </summary>
    public void BoosterUsed(string boosterName, int coinAmount) =>
        _data.Change<CoinSinkInfo>(sinks => sinks.PowerUpUsed(boosterName, coinAmount));

    public void UserRevived(int coinAmount) => _data.Change<CoinSinkInfo>(sinks => sinks.revive += coinAmount);

    public void LivesRefilled(int coinAmount) => _data.Change<CoinSinkInfo>(sinks => sinks.life_refill += coinAmount);

    public void ResetSinkData() => _data.Write(new CoinSinkInfo());

    public int GetCoinSink() => GetData().Total;
}
