using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>All presets, and the one that is the player's. It stays as it was when it became his, whatever a newer document says of it.</summary>
public sealed class EconomyConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<EconomyRemoteConfigData>(remoteJsonVariable)
{
    EconomyInfo? _economy;

    public static EconomyInfo DefaultEconomy => field ??= new() { EconomyType = EconomyType.All };

    public DBString EconomyNameCurrent { get; } = new("EconomyNameCurrent", DBCollection.UserState);

    public IReadOnlyList<EconomyInfo> Economies => Data.Economies;

    public EconomyInfo CurrentEconomy
    {
        get
        {
            // It may have come back with the player's progress.
            if (_economy?.EconomyTag != EconomyNameCurrent.Value)
                _economy = GetEconomy(EconomyNameCurrent);
            return _economy ?? DefaultEconomy;
        }
    }

    /// <summary>The presets have come, or may have changed.</summary>
    public Action? Fetched { get; set; }

    public EconomyInfo? GetEconomy(string tag) =>
        string.IsNullOrWhiteSpace(tag) ? null : Data.Economies.Find(economy => economy.EconomyTag == tag);

    public void SetNewEconomy(EconomyInfo economy)
    {
        _economy = economy;
        EconomyNameCurrent.SetValue(economy.EconomyTag);
    }

    public override void FetchComplete()
    {
        base.FetchComplete();
        Fetched.Tell();
    }
}
