using TessaSort.Engine.Drawing;

namespace TessaSort.Board;

/// <summary>
/// Says on a toy which colour it asks for: to players who want symbols on tiles, the same one. It looks at the player, however the toy turns.
/// </summary>
public sealed class ColorSymbol : Sprite
{
    // Half the thickness of the thickest toy.
    const float Out = 0.8f;

    /// <param name="hasTile">It comes on a little tile, where the toy itself is in many colours.</param>
    public ColorSymbol(HexType type, float size, bool hasTile = false)
    {
        Type = type;
        var style = BlockColorConfig.StyleOf(type);
        Picture = hasTile ? new SymbolTile(style) : style.SymbolSprite;
        if (!hasTile)
            Color = style.SymbolColor;
        (Size, FacesCamera, Ahead) = (new(size), true, Out);
    }

    public HexType Type { get; }

    /// <summary>The player wants symbols, or no longer.</summary>
    public void SymbolsToggled()
    {
        if (FindAbove<Cell>() is { } cell)
            Visible = cell.Content.ColorBlindEnabled;
    }

    protected override void Created() => SymbolsToggled();
}
