namespace TessaSort.App;

/// <summary>The player's progress as it is kept beyond this device.</summary>
public static class UserProgress
{
    /// <summary>What was kept has been read, or will not come.</summary>
    public static event Action? OnFetchComplete;

    public static bool IsFetchComplete { get; private set; }

    public static void FetchComplete()
    {
        IsFetchComplete = true;
        OnFetchComplete?.Invoke();
    }
}
