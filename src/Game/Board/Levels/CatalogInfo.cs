/*
 * Carries the catalog name that CatalogConfig falls back on after a test's and the developer's.
 */
using TessaSort.App;

namespace TessaSort.Board;

public sealed class CatalogInfo : FirebaseJsonData
{
    public string CurrentCatalog = "";
}
