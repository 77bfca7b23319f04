/*
 * Carries the refresh price that HasOldCompany checks; the default 0 doesn't match.
 */
using TessaSort.App;

namespace TessaSort.Economy;

public sealed class GameplayEconomyData : FirebaseJsonData
{
    public BoostersInfo RefreshBoosterInfo = new(0, 0);
}

public sealed record BoostersInfo(int BoosterCoinCost, int BoosterUnlockLevel);
