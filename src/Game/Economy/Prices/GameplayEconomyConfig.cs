using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>Tells players who still have the prices of long ago from all others.</summary>
public sealed class GameplayEconomyConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<GameplayEconomyData>(remoteJsonVariable)
{
    // What a shuffle cost then.
    const int OldPrice = 10;

    public bool HasOldCompany => Data.UserTag.Contains("1x") || Data.RefreshBoosterInfo.BoosterCoinCost == OldPrice;
}
