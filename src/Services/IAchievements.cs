namespace TessaSort.Services;

/// <summary>Where the player's achievements are kept by somebody who knows him, whatever becomes of the game.</summary>
public interface IAchievements
{
    /// <returns>How many steps he has made towards each, by its id. Null: nobody knows him, or nobody answers.</returns>
    Task<IReadOnlyDictionary<string, int>?> SignIn();

    /// <summary>
    /// So many steps he has made in all. Fewer than are known change nothing, so that it can be said again by whoever has heard no answer.
    /// </summary>
    /// <returns>They have arrived.</returns>
    Task<bool> Report(IReadOnlyDictionary<string, int> steps);

    /// <summary>The player is to be forgotten. Nothing arrives any more until the game starts again.</summary>
    void Forget();
}
