namespace TessaSort.Services;

/// <summary>
/// Advertisements of one kind that cover the screen. One at a time is fetched, and then waits to be shown. Whoever else bids for the place is
/// asked by the service itself.
/// </summary>
public interface IAdvertisements
{
    bool IsReady { get; }

    /// <summary>One of them covers the game now.</summary>
    bool IsOnScreen { get; }

    /// <returns>False when there is none to be had now.</returns>
    Task<bool> Load();

    /// <summary>Shows the one that waits. It is over when the screen is the game's again.</summary>
    /// <param name="happened">Hears what becomes of it, from <see cref="AdEvent.Displayed"/> to <see cref="AdEvent.Rewarded"/>.</param>
    /// <exception cref="IOException">It cannot be shown.</exception>
    Task Show(string placement, Action<AdEvent, AdInfo> happened);
}
