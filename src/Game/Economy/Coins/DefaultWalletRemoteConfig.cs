using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>What a new player begins with. Who has had coins before keeps what he has, and takes part in no test of it.</summary>
public sealed class DefaultWalletRemoteConfig(DBString remoteJsonVariable, DBInt level, Coin coin)
    : FirebaseJsonRemoteConfig<DefaultWalletRemoteData>(remoteJsonVariable)
{
    readonly DBBool _hasAssignedWalletBucket = new("HasAssignedWalletBucket", DBCollection.Local);

    /// <summary>A new player is given what he begins with. Whoever keeps other things than coins does the same for them.</summary>
    public event Action<DefaultWalletRemoteData>? Opened;

    public override string FirebaseActivationEvent => Data.ActivationEvent;

    public override void Init()
    {
        base.Init();
        if (_hasAssignedWalletBucket || !Data.IsEnabled || !Data.HasLevel(level))
            return;
        coin.SetDefaultValue(Data.DefaultCoinValue);
        Opened.Tell(Data);
        if (coin.Balance != Data.DefaultCoinValue)
            return;
        _hasAssignedWalletBucket.SetValue(true);
        TriggerZAABCohort();
    }

    protected override void TriggerZAABCohort()
    {
        if (_hasAssignedWalletBucket)
            base.TriggerZAABCohort();
    }
}
