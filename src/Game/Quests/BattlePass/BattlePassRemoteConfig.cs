using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Quests;

/// <summary>The document of the next season. What it leaves out of the track is as in the one that comes with the game.</summary>
public sealed class BattlePassRemoteConfig() : FirebaseJsonRemoteConfig<BattlePassRemoteData>(new(Name, DBCollection.RemoteConfig))
{
    const string Name = "BattlePassRemoteConfig";

    public bool IsFeatureEnabled => Data is { IsEnabled: true, FeatureEnabled: true };

    public bool HasNoAdsIAP => Data.NoAdsIAP.Length > 0 && !Data.NoAdsIAP.Equals("none", StringComparison.OrdinalIgnoreCase);

    protected override BattlePassRemoteData JsonDataForFirebase =>
        Json.Read<BattlePassRemoteData>(File.ReadAllText(Assets.PathOf($"remote/{Name}.json")));

    public override void Init()
    {
        base.Init();
        if (Data.CheckPoints.Count > 0)
            return;
        // The track and its changes for players who collect cards belong together.
        var shipped = JsonDataForFirebase;
        (Data.CheckPoints, Data.CollectionCheckPoints) = (shipped.CheckPoints, shipped.CollectionCheckPoints);
    }
}
