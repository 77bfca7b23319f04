namespace TessaSort.Services;

/// <summary>The game's own words in the place of a banner.</summary>
public sealed class EmbeddedBanners(string unitId, Failures failures) : IBanners
{
    // What it would earn elsewhere, in dollars.
    const double Revenue = 0.0005;

    /// <summary>How the game puts it up, and takes it down.</summary>
    public Action<bool>? Board { get; set; }

    public void Show(string placement, Action<AdInfo> paid)
    {
        bool isThere = !failures.IsOffline && failures.Advertisements == Failure.None;
        Board?.Invoke(isThere);
        if (isThere)
            paid(new(unitId, AdFormat.Banner, "TessaSort", placement, "Word", Revenue, "estimated"));
    }

    public void Hide() => Board?.Invoke(false);
}
