/*
 * Carries one non-empty store section, as lowercased product names, into the purchase reports.
 */
namespace TessaSort.Store;

public sealed class StoreViewRowData
{
    /// <summary>Counted from 1.</summary>
    public int RowNum = -1;
    public List<string> RowData = [];
}
