namespace TessaSort.App;

/// <summary>How long the player waited for the game, in whole seconds.</summary>
public sealed class LoadingTimeInfo
{
    /// <summary>Of the first start that was measured; -1 until then.</summary>
    public int FirstSessionLoadingTime = -1;

    public int CurrentSessionLoadingTime;

    /// <summary>From the start of the program to its first picture.</summary>
    public int CurrentSessionSplash;
}
