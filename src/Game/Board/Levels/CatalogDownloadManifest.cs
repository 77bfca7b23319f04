/*
 * Answers from the remote list, which counts as empty while it is not enabled; of two entries with
 * one name, the first gives the address.
 */
using TessaSort.App;

namespace TessaSort.Board;

/// <summary>The catalogs that do not come with the game.</summary>
public sealed class CatalogDownloadManifest(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<CatalogDownloadList>(remoteJsonVariable)
{
    List<CatalogDownloadData> Catalogs => Data.IsEnabled ? Data.Catalogs : [];

    public string? GetDownloadURLForCatalog(string catalog) => Catalogs.Find(entry => entry.Name == catalog)?.URL;

    public List<string> GetAllCatalogNames() => Catalogs.ConvertAll(entry => entry.Name);
}
