namespace TessaSort.Services;

/// <summary>Advertisements of one kind that cover the screen. One at a time is fetched, and then waits to be shown.</summary>
public interface IAdvertisements
{
    bool IsReady { get; }

    /// <returns>False when there is none to be had now.</returns>
    Task<bool> Load();

    /// <summary>Shows the one that waits. It is over when the screen is the game's again.</summary>
    /// <param name="earned">The player has seen what his reward asks for. This may come while he still looks at it.</param>
    /// <exception cref="IOException">It cannot be shown.</exception>
    Task Show(string placement, Action earned);
}
