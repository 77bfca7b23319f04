using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>How a colour looks, also to those who cannot tell it from the others.</summary>
public sealed record BlockStyleInfo(Color Color, Art SymbolSprite)
{
    public Color SymbolColor { get; init; } = Color.White.Fade(0.85f);

    /// <summary>Around the letters of a stack's number.</summary>
    public Color NumberColor => Color.Mix(Color, Color.Rgb(0x2A1F5C), 0.55f);
}
