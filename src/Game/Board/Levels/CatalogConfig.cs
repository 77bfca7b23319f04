using TessaSort.App;

namespace TessaSort.Board;

/// <summary>Names the catalog that the player's levels come from.</summary>
public sealed class CatalogConfig(DBString remoteJsonVariable, DBBool enableTestCatalog, String devCatalog)
    : FirebaseJsonRemoteConfig<CatalogInfo>(remoteJsonVariable)
{
    /// <summary>The newest catalog that comes with the game.</summary>
    public const string DefaultCatalog = "Catalog_17.0.0";

    public CatalogSystem? CatalogSystem { get; set; }

    public CatalogTestConfig? CatalogTestConfig { get; set; }

    public string CurrentCatalog =>
        CatalogTestConfig?.CurrentCatalogName is { Length: > 0 } tested ? tested
        : enableTestCatalog ? devCatalog
        : Data.CurrentCatalog;

    /// <summary>The choice of the catalog is itself a test.</summary>
    public bool IsPartOfTest =>
        Data.IsEnabled
        && !string.IsNullOrWhiteSpace(Data.UserTag)
        && Data.UserTag != "NoTag"
        && !string.IsNullOrWhiteSpace(Data.ExperimentName)
        && Data.ExperimentName != "NoExperiment";

    protected override CatalogInfo JsonDataForFirebase => new() { CurrentCatalog = DefaultCatalog };

    public override void Init()
    {
        base.Init();
        CatalogTestConfig?.FetchComplete();
        CatalogSystem?.CatalogUpdated();
    }
}
