namespace TessaSort.Board;

/// <summary>Tests in which players get a catalog of their own.</summary>
public interface ICatalogTests
{
    /// <summary>The catalog of the player's test.</summary>
    string? CurrentCatalogName { get; }

    void FetchComplete();
}
