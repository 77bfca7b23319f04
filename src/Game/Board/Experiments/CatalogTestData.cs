namespace TessaSort.Board;

/// <summary>A test in which players who have finished their catalog get another one.</summary>
public sealed class CatalogTestData
{
    public bool IsEnabled;

    /// <summary>It takes nobody more.</summary>
    public bool IsFull;
    public string TestName = "";
    public string ExperimentName = "";
    public string VariantName = "";
    public int MaxUsers;
    public string MinimumAppVersion = "";
    public string Platform = "";
    public string CatalogName = "";
}

/// <summary>Which tests the player has been offered, and which one he is in.</summary>
public sealed class CatalogTestUserData
{
    public List<string> Tests = [];
    public string CurrentTest = "";
    public string CatalogName = "";
}
