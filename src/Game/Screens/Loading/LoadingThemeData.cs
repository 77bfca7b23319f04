using System.Numerics;
using TessaSort.App;

namespace TessaSort.Screens;

/// <summary>How the loading screen looks in a season.</summary>
/// <param name="ThemeTemplate">The name of the background's template; without one the regular background stays.</param>
/// <param name="GameLogoOffset">How far the game's name moves out of its way.</param>
public sealed record LoadingThemeData(
    GameEventTheme Theme,
    string? ThemeTemplate,
    Vector3 GameLogoOffset = default,
    bool ShowGameLogoShadow = false
);
