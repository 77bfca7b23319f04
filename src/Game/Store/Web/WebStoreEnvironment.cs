namespace TessaSort.Store;

/// <summary>Which of its web shops the game uses. Documents may also have the numbers.</summary>
public enum WebStoreEnvironment
{
    None = 0,

    /// <summary>Only for developers.</summary>
    Test = 1,
    Live = 2,
}
