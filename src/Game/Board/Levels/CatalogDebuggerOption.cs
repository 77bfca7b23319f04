namespace TessaSort.Board;

/// <summary>Lets a developer choose among all catalogs by their place in a list.</summary>
public sealed class CatalogDebuggerOption(CatalogDownloadManifest manifest, String devCatalog)
{
    public List<string> AllAvailableCatalogsNames => field ??= [.. CatalogSystem.PackagedCatalogs, .. manifest.GetAllCatalogNames()];

    /// <summary>-1 when there is no such catalog. A place outside the list changes nothing.</summary>
    public int ActiveCatalogId
    {
        get => AllAvailableCatalogsNames.IndexOf(devCatalog);
        set
        {
            if (value >= 0 && value < AllAvailableCatalogsNames.Count)
                devCatalog.SetValue(AllAvailableCatalogsNames[value]);
        }
    }
}
