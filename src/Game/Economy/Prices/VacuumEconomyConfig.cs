using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>The vacuum has a level and a price of its own, and may be left out.</summary>
public sealed class VacuumEconomyConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<VacuumEconomyInfo>(remoteJsonVariable)
{
    public bool IsBoosterEnabled => Data.IsBoosterEnabled;

    public BoosterEconomyInfo EconomyInfo => Data.EconomyInfo;
}
