namespace TessaSort.Services;

/// <summary>The game's own words in the place of a banner.</summary>
public sealed class EmbeddedBanners(Failures failures) : IBanners
{
    /// <summary>How the game puts it up, and takes it down.</summary>
    public Action<bool>? Board { get; set; }

    public void Show(string placement) => Board?.Invoke(!failures.IsOffline && failures.Advertisements == Failure.None);

    public void Hide() => Board?.Invoke(false);
}
