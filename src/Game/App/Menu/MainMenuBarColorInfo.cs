using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>Colours for the bar below the menu; white leaves everything as it is.</summary>
public sealed record MainMenuBarColorInfo
{
    public Color BackgroundColor { get; init; } = Color.White;

    public Color CircleImage { get; init; } = Color.White;

    public Color IconImage { get; init; } = Color.White;
}
