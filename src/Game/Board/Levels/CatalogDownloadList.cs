/*
 * Holds the list in which CatalogDownloadManifest looks up catalogs by name.
 */
using TessaSort.App;

namespace TessaSort.Board;

public sealed class CatalogDownloadList : FirebaseJsonData
{
    public List<CatalogDownloadData> Catalogs = [];
}
