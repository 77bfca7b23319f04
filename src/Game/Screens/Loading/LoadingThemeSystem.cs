/*
 * Picks the entry of a fixed list that matches the theme named by the remote config.
 */
using TessaSort.App;

namespace TessaSort.Screens;

/// <summary>Knows what the loading screen wears today.</summary>
public sealed class LoadingThemeSystem(GameThemeRemoteConfig gameThemeRemoteConfig)
{
    public IReadOnlyList<LoadingThemeData> ThemeData { get; init; } =
    [new(GameEventTheme.Default, null), new(GameEventTheme.Christmas, nameof(ChristmasBackground), ShowGameLogoShadow: true)];

    /// <summary>
    /// Null if either switch is off or no entry has the active theme; LoadingTheme then changes
    /// nothing.
    /// </summary>
    public LoadingThemeData? GetCurrentThemeData() =>
        gameThemeRemoteConfig is { FeatureEnabled: true, CanUpdateLoadingScreen: true }
            ? ThemeData.FirstOrDefault(data => data.Theme == gameThemeRemoteConfig.ActiveTheme)
            : null;
}
