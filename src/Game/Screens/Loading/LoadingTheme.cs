/*
 * Replaces the regular background with the one of the current theme, once, when the node starts.
 * The widgets are handed in by the owner and changed in place.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Screens;

/// <summary>Dresses the loading screen for the season, before it is first seen.</summary>
public sealed class LoadingTheme(LoadingThemeSystem loadingThemeSystem) : Node
{
    public required Widget RegularBg { get; init; }

    public required Widget RegularGlow { get; init; }

    public required Widget GameLogoShadow { get; init; }

    public required Widget BgContainer { get; init; }

    public required Widget GameLogoTransform { get; init; }

    protected override void Started()
    {
        // No data, the default theme or a missing template leaves the regular look as it is.
        if (loadingThemeSystem.GetCurrentThemeData() is not { Theme: not GameEventTheme.Default, ThemeTemplate: { } template } data)
            return;
        RegularBg.Visible = RegularGlow.Visible = false;
        GameLogoShadow.Visible = data.ShowGameLogoShadow;
        // The offset is meant along the logo's own axes, so it is turned with the logo first.
        GameLogoTransform.Position += Vector3.Transform(data.GameLogoOffset, GameLogoTransform.Rotation);
        World.Templates.Create<Widget>(template, BgContainer);
    }
}
