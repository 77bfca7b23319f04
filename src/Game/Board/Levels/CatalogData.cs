namespace TessaSort.Board;

/// <summary>The file "catalog" of a catalog's folder.</summary>
public sealed class CatalogData
{
    public string Name = "";

    /// <summary>The files of the levels, in the order in which they are played.</summary>
    public List<string> Levels = [];
}
