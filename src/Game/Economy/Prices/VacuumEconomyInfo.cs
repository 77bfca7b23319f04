/*
 * Holds the vacuum's switch, level and price; EconomySystem copies the rest from the hammer.
 */
using TessaSort.App;

namespace TessaSort.Economy;

public sealed class VacuumEconomyInfo : FirebaseJsonData
{
    public bool IsBoosterEnabled = true;
    public BoosterEconomyInfo EconomyInfo = new() { LevelToUnlock = 23, CoinPrice = 160 };
}
