using TessaSort.App;

namespace TessaSort.Board;

/// <summary>Whether new levels follow on the catalog's last one.</summary>
public sealed class CatalogAILevelsConfig(DBString remoteJsonVariable)
    : FirebaseJsonRemoteConfig<CatalogAILevelsConfigData>(remoteJsonVariable)
{
    public bool IsAILevelEnabled => Data is { IsEnabled: true, IsAILevelEnabled: true };

    protected override CatalogAILevelsConfigData JsonDataForFirebase => new() { IsEnabled = true, IsAILevelEnabled = true };
}
