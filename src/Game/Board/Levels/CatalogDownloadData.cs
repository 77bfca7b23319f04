namespace TessaSort.Board;

/// <summary>Where a catalog can be had.</summary>
public sealed class CatalogDownloadData
{
    public string Name = "";
    public string URL = "";
    public string UploadedBy = "";
}
